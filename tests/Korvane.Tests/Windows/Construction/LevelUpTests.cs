/*
 * Checks the window that follows a rise in player level and the windows that present a new tower,
 * ability or film. LevelUp raises the level on the account and synchronises, upon which the client
 * opens the level-up window by itself. The other presentations are opened directly through
 * WindowsService with what they are to show. Catalogue, account and configuration are altered
 * first where a test needs a known set of towers, buildings or abilities.
 */
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Tests.Windows;

public sealed class LevelUpTests() : BuilderTest(level: 5)
{
    [Fact]
    public void A_level_up_shows_the_gains_and_leads_on_only_when_it_unlocks_a_tower()
    {
        // The harpoon stays the only tower that these two levels open, whatever the catalogue gains.
        var towers = StaticDataService.Instance.TowersService;
        foreach (var tower in towers.ConstructionSequence.Where(tower => tower.Id != "harpoon_1"))
        {
            if (tower.RequirementParameters?.PlayerLevel is 6 or 7)
                towers.Towers.Remove(tower.Id);
        }

        var window = LevelUp(6);
        Assert.Equal(("6", "5"), (window.Levels[0].Text, window.Towers.Text));
        Assert.Equal(("160", "+10"), (window.FuelMaxStoradePrevious.Text, window.FuelMaxStoradeGained.Text));
        Assert.Equal(("960", "+120"), (window.MoneyProductionPrevious.Text, window.MoneyProductionGained.Text));
        // No tower is left that opens at level 6, so there is nothing to lead on to. The harpoon
        // comes with level 7 below.
        Assert.False(window.NextButton.Owner.Active);
        Game.Tap(window.OkButton);

        Game.Tap(LevelUp(7).NextButton);
        Assert.Equal("Harpoon Launcher", Game.Find<UnlockedNewTowerLayout>().HelicopterName.Text);
        Assert.NotNull(Game.Base.MetaLayout.ObjectRender.Object);
        Game.Tap<UnlockedNewTowerLayout>(reveal => reveal.OkButton);
        // Closing the reveal must also take the model off the stage, or it would linger behind the
        // base.
        Assert.Equal((null, null), (Game.Window, Game.Base.MetaLayout.ObjectRender.Object));
    }

    [Fact]
    public void A_level_up_without_generators_shows_no_production()
    {
        Game.EditAccount(player => player.Account.Buildings.Clear());
        Game.Relaunch();
        Game.WaitForBase();

        var window = LevelUp(6);

        // Without generators the previous figure is a plain zero, and the gain is hidden instead
        // of being shown as an empty plus.
        Assert.Equal(("0", "0"), (window.MoneyProductionPrevious.Text, window.FuelProductionPrevious.Text));
        Assert.False(window.MoneyProductionGained.Owner.Active || window.FuelProductionGained.Owner.Active);
    }

    [Fact]
    public void New_towers_are_presented_one_after_the_other()
    {
        var catalogue = StaticDataService.Instance.TowersService.Towers;
        List<TowerParameters> towers = [catalogue["flak_1"], catalogue["spire_1"]];
        var names = towers.ConvertAll(tower => tower.VisualParameters?.Name);

        var window = WindowsService.Instance.ShowWindow<UnlockedNewTowerWindow>(WindowShowType.Default, towers);
        // One window goes through the whole list: each tap on OK moves on to the next name in the
        // order given, and the tap on the last one closes it.
        foreach (var name in names)
        {
            Assert.Equal(name, window.Layout.HelicopterName.Text);
            Game.Tap(window.Layout.OkButton);
        }

        Assert.False(window.IsOpen);
    }

    [Fact]
    public void A_new_ability_holds_its_film_until_play_is_pressed_and_without_one_shows_its_icon()
    {
        // Registered under the path that the video configuration names. The id "trial" then ties
        // the film to overdrive_1, while bulwark_1 names none and falls back to its icon.
        Assets.Library.Add("Films/trial", () => new VideoClip(5, _ => new SceneObject().With(new Camera())));
        var config = ConfigService.Instance.NotificationCenter;
        config.PostNotification(ConfigEvents.Video, JsonNode.Parse("""[{ "id": "trial", "path": "Films/trial" }]"""));
        config.PostNotification(ConfigEvents.Abilities, JsonNode.Parse("""
            [
              { "id": "overdrive_1", "visual": "ScriptableObjects/Abilities/overdrive", "video_id": "trial" },
              { "id": "bulwark_1", "visual": "ScriptableObjects/Abilities/bulwark" }
            ]
            """));

        // Film, icon and film again: the later rounds show that nothing of the previous ability
        // carries over, and that a film already played once is prepared but halted when it is
        // shown anew.
        foreach (var (ability, hasFilm) in new[] { ("overdrive_1", true), ("bulwark_1", false), ("overdrive_1", true) })
        {
            var window = WindowsService.Instance.ShowWindow<UnlockedNewAbilityWindow>(WindowShowType.Default, ability).Layout;
            var film = window.VideoPlayer;
            Assert.Equal((hasFilm, false, !hasFilm), (film.IsPrepared, film.IsPlaying, window.ImageAbility.Active));
            if (hasFilm)
                Game.Tap(window.PlayVideoButton);
            Assert.Equal(hasFilm, film.IsPlaying);
            Game.Tap(window.OkButton);
        }
    }

    private PlayerLevelUpLayout LevelUp(int level)
    {
        Game.EditAccount(player => player.Career.ReachLevel(level));
        Game.Synchronise();
        return Game.WaitForWindow<PlayerLevelUpWindow>().Layout;
    }
}
