/*
 * Requests a player's profile on opening and shows it once the answer is in. OnInit raises the
 * loader and sends the request, OnUpdate spins the loader meanwhile, and the response handler
 * fills the layout before it lowers the loader.
 */
namespace Korvane.Meta.Windows.Profile;

/// <summary>Another player's profile. Its argument is that player's id.</summary>
public sealed class PublicProfileWindow : BoundWindow<PublicProfileLayout>
{
    private const float LoaderDegreesPerSecond = 450;

    private PlayerProfileParameters? _profile;
    private bool _loading;

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, Close), (Layout.CloseBack, Close)];

    protected override string GetPrefabPath() => ResourcesList.UiPublicProfileWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        SetLoading(true);
        NetworkService.Instance.GetPublicProfile(args[0] as string, Answers.OnSuccess(GetPublicProfileResponse));
    }

    protected override void OnUpdate(float dt)
    {
        // A frame of 0.02 s turns the loader by 450 * 0.02 = 9 degrees, so its speed does not hang
        // on the frame rate.
        if (_loading)
            Layout.Loader.Owner.LocalRotation *= Quaternion.Euler(0, 0, -LoaderDegreesPerSecond * dt);
    }

    private void SetLoading(bool loading)
    {
        _loading = loading;
        Layout.ShowLoading(loading);
    }

    private void GetPublicProfileResponse(INetworkResponse response)
    {
        // The answer can arrive after the player has closed the window.
        if (!IsOpen)
            return;

        _profile = PlayerProfileParameters.Parse(response.DataAsJson);
        Layout.AvatarLayout.Avatar.ShowAvatar(AvatarLooks.Find(_profile.Avatar));
        Layout.ShowData(_profile.Nick, _profile.Level, _profile.DefencePower);
        SetLoading(false);
    }
}
