/*
 * Visits the settings by tapping the HUD, then shows the name, profile and public profile windows
 * straight through WindowsService, and ends with the cheat window at the base and in a raid.
 * CloseToHud clears the open windows between scenes, so that the next starts from the HUD.
 */
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Options;
using Korvane.Meta.Windows.Profile;

namespace Korvane.Tour;

/// <summary>The settings, and the windows that nothing in the game opens: profiles, the name and the developer's.</summary>
internal sealed class PlayerLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), Options);
        var windows = WindowsService.Instance;

        game.Tap<MetaHudLayout>(hud => hud.SettingsButton);
        Shoot(game);
        game.Tap<GameSettingsLayout>(settings => settings.CloseButton);

        var name = windows.ShowWindow<EnterNameWindow>(WindowShowType.Default).Layout;
        game.Retype(name.InputName, "Skylark");
        Shoot(game);
        game.Tap(name.OkButton);
        game.WaitForAnswers();

        var profile = windows.ShowWindow<UserProfileWindow>(WindowShowType.Default).Layout;
        Shoot(game);
        game.Tap(profile.AvatarLayout.EditButton);
        // No name is given, so the file is called after whichever window is on top once the edit
        // button has been tapped.
        Shoot(game);
        windows.CloseToHud();

        windows.ShowWindow<PublicProfileWindow>(WindowShowType.Default, game.OnServer.League.Season.Rivals[0].Profile.Id);
        Shoot(game);
        windows.CloseToHud();

        game.Tap(game.OpenCheats().CheatItem.ItemsDropdown);
        Shoot(game);
        windows.CloseToHud();

        game.StartRaid();
        game.OpenCheats(inBattle: true);
        // The explicit name keeps the battle version apart from the cheat window pictured at the
        // base.
        Shoot(game, "CheatWindow.Battle");
    }
}
