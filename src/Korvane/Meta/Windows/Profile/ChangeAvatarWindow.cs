/*
 * Lets the player pick an avatar from a scrolling row and sends the choice to the server. OnShow
 * builds a view for each avatar from pooled layouts, a click moves the selection, and OnOk submits
 * it. The views and the selection last until the next OnShow or OnCleanup releases them.
 */
namespace Korvane.Meta.Windows.Profile;

public sealed class ChangeAvatarLayout : Behaviour
{
    public required Button OkButton { get; init; }
    public required RowLayout AvatarsLayout { get; init; }
    public required ScrollView Scroll { get; init; }
}

public sealed class ChangeAvatarWindow : BoundWindow<ChangeAvatarLayout>
{
    private readonly List<AvatarView> _avatars = [];
    private AvatarView? _selected;

    protected override (Button, Action)[] Bindings => [(Layout.OkButton, OnOk)];

    private static string? CurrentAvatarId => PlayerStateService.Instance.UserService.Avatar;

    protected override string GetPrefabPath() => ResourcesList.UiChangeAvatarWindow;

    protected override void OnShow()
    {
        Layout.OkButton.Interactable = true;
        CreateAvatars();
        base.OnShow();
        // Scrolls towards the current avatar by its place in the row: the third of five has
        // sibling index 2, which gives 3 / 5 = 0.6. Without a selection the row starts at 0.
        Layout.Scroll.HorizontalPosition = _selected is null ? 0 : (_selected.Layout.Owner.SiblingIndex + 1f) / _avatars.Count;
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Only the click handlers go here; the layouts return to the pool in ReleaseAvatars.
        _avatars.ForEach(avatar => avatar.Cleanup());
    }

    protected override void OnCleanup() => ReleaseAvatars();

    private void CreateAvatars()
    {
        ReleaseAvatars();
        var pool = ResourceManager.PoolOf(ResourcesList.UiAvatar300);
        // The bot's avatar is not offered to players.
        foreach (var avatar in AvatarService.Instance.Avatars.Values.Where(avatar => avatar.Id != AvatarService.BotKey))
        {
            var view = new AvatarView(pool.Take<AvatarLayout>(Layout.AvatarsLayout.Owner), avatar);
            view.ShowAvatar();
            view.HideLevel();
            view.Unselect();
            view.Layout.ActionButton.Clicked += () => SelectAvatar(view);
            // Follows Unselect, which would otherwise wipe the mark of the current avatar.
            if (avatar.Id == CurrentAvatarId)
                SelectAvatar(view);
            _avatars.Add(view);
        }
    }

    private void ReleaseAvatars()
    {
        foreach (var avatar in _avatars)
        {
            avatar.Cleanup();
            ResourceManager.Release(avatar.Layout.Owner);
        }

        _avatars.Clear();
        _selected = null;
    }

    private void SelectAvatar(AvatarView view)
    {
        _selected?.Unselect();
        _selected = view;
        view.Select();
    }

    private void OnOk()
    {
        // With nothing chosen, or the avatar the player already has, no request is needed.
        if (_selected?.Avatar?.Id is not { } chosen || chosen == CurrentAvatarId)
        {
            Close();
            return;
        }

        Layout.OkButton.Interactable = false;
        NetworkService.Instance.ChangePlayerAvatar(chosen, Answers.OnSuccess(_ =>
        {
            if (IsOpen)
                Close();
        }));
    }
}
