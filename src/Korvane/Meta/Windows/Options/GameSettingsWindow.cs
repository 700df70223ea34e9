/*
 * Lets the player switch music, sounds and the frame rate setting, and open the terms and privacy
 * pages. OnShow copies the values from GameSettingsService into the switches and attaches handlers
 * that write each change straight back. OnHide detaches them, so the service is the only place
 * where state is kept.
 */
namespace Korvane.Meta.Windows.Options;

public sealed class GameSettingsLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }
    public required SwitchLayout MusicSwitch { get; init; }
    public required SwitchLayout SoundsSwitch { get; init; }
    public required SwitchLayout FpsSwitch { get; init; }
    public required Button TermsButton { get; init; }
    public required Button PrivacyButton { get; init; }
}

/// <summary>Each switch takes effect at once: there is nothing to confirm.</summary>
public sealed class GameSettingsWindow : BoundWindow<GameSettingsLayout>
{
    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, Close),
        (Layout.CloseBack, Close),
        (Layout.TermsButton, OnTermsClick),
        (Layout.PrivacyButton, OnPrivacyClick),
    ];

    protected override bool HidesHud => false;

    private static GameSettingsService Service => GameSettingsService.Instance;

    protected override string GetPrefabPath() => ResourcesList.UiGameSettingsWindow;

    protected override void OnShow()
    {
        // Each value is set before its handler is attached, so filling in the switch can't be
        // taken for a change by the player and written back.
        Layout.MusicSwitch.IsOn = Service.Music;
        Layout.MusicSwitch.OnChange = OnMusicClick;
        Layout.SoundsSwitch.IsOn = Service.Sounds;
        Layout.SoundsSwitch.OnChange = OnSoundsClick;
        Layout.FpsSwitch.IsOn = Service.FpsMax;
        Layout.FpsSwitch.OnChange = OnFpsClick;
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Clearing the handlers also keeps the order in OnShow meaningful: the next show starts
        // again with switches that report to nobody.
        Layout.MusicSwitch.OnChange = Layout.SoundsSwitch.OnChange = Layout.FpsSwitch.OnChange = null;
    }

    private static void OnMusicClick(bool value) => Service.Music = value;

    private static void OnSoundsClick(bool value) => Service.Sounds = value;

    private static void OnFpsClick(bool value) => Service.FpsMax = value;

    private static void OnTermsClick() => Device.OpenUrl(GameSettingsService.TermsUrl);

    private static void OnPrivacyClick() => Device.OpenUrl(GameSettingsService.PrivacyUrl);
}
