/*
 * Shows the player's own data straight from the user service, so the loader is off from the start.
 * OnShow subscribes to user updates and draws once; each later update redraws the avatar and the
 * labels until OnHide unsubscribes.
 */
namespace Korvane.Meta.Windows.Profile;

/// <summary>The player's own profile, from which the avatar is changed.</summary>
public sealed class UserProfileWindow : BoundWindow<PublicProfileLayout>
{
    private AvatarView? _avatar;

    public UserService User { get; } = PlayerStateService.Instance.UserService;

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, Close),
        (Layout.CloseBack, Close),
        (Layout.AvatarLayout.EditButton, OnAvatarChange),
    ];

    /// <summary>
    /// Built on first use, because a field initialiser could not reach the instance's Layout.
    /// </summary>
    private AvatarView Avatar => _avatar ??= new(Layout.AvatarLayout, AvatarLooks.Find(User.Avatar));

    protected override string GetPrefabPath() => ResourcesList.UiPublicProfileWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        Layout.ShowLoading(false);
        Avatar.Init();
    }

    protected override void OnShow()
    {
        Avatar.ShowEditButton();
        User.EventUserUpdated += OnUserUpdated;
        // The event tells only of later changes, so the present values are drawn by hand.
        OnUserUpdated();
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Without this, showing the window again would leave two subscriptions and draw each
        // update twice.
        User.EventUserUpdated -= OnUserUpdated;
    }

    private static void OnAvatarChange() => WindowsService.Instance.ShowWindow<ChangeAvatarWindow>(WindowShowType.HidePreview);

    private void OnUserUpdated()
    {
        Avatar.RefreshAvatar(AvatarLooks.Find(User.Avatar));
        Layout.ShowData(User.Nick, User.Level, User.DefencePower);
    }
}
