/*
 * Checks two helicopter cards: the one that shows experience after a battle and the one that
 * counts blueprints for a helicopter not yet built. Both views are created directly under the
 * windows container instead of through a window, so the tests call their methods themselves. The
 * account or stock is changed first, and the texts, bars and active state layouts are read
 * afterwards.
 */
namespace Korvane.Tests.Windows;

public sealed class HelicopterCardTests
{
    [Fact]
    public void After_a_battle_the_bar_shows_what_was_earned_towards_the_next_level()
    {
        using var game = TestGame.AtBase(player => player.Hangar.Add("goliath_10"));
        var helicopters = PlayerStateService.Instance.UserHelicoptersService.Helicopters;
        var needed = helicopters["wasp_2"].GetStaticData().UpgradingParameters?.Experience ?? 0;
        game.EditAccount(player => player.Hangar["wasp_2"].Experience = needed + 5);
        game.Synchronise();
        var card = new HelicopterNormalItemView(game.Ui.WindowsContainer);
        var look = card.Layout.Unselected;
        (string Id, int Before, float Bar, string? Gain, bool LevelUp)[] cases =
        [
            ("wasp_2", needed / 2, (float)(needed / 2) / needed, $"+{needed - needed / 2 + 5}", true),
            ("wasp_2", needed, 1, null, true),
            ("goliath_10", 0, 1, null, false),
        ];

        foreach (var (id, before, bar, gain, levelUp) in cases)
        {
            card.RefreshBattleResultView(helicopters[id], new(id, before));
            var shownGain = look.ExperienceAchievedPlate?.Active == true ? look.ExperienceAchievedValue?.Text : null;
            Assert.Equal((bar, gain, levelUp), (look.ExperienceSlider.Value, shownGain, look.LevelUpContainer?.Active));
        }
    }

    [Fact]
    public void The_card_of_an_unbuilt_helicopter_follows_the_blueprints_until_it_is_cleaned_up()
    {
        using var game = TestGame.AtBase();
        var record = StaticDataService.Instance.HelicoptersService.Helicopters["mantis_1"];
        var (blueprint, cost) = record.CostParameters!.Items[0];
        var card = new HelicopterConstructionItemView(record, game.Ui.WindowsContainer);
        card.Init();
        card.Select();

        game.Hold(blueprint, cost - 1);
        var look = Assert.Single(game.All<HelicopterConstructionItemStateLayout>());
        Assert.Same(card.Layout.NotEnoughSelected, look);
        Assert.Equal($"{cost - 1}/{cost}", look.ItemCurrent.Text + look.ItemRequired.Text);

        game.Hold(blueprint, cost);
        Assert.Same(card.Layout.EnoughSelected, Assert.Single(game.All<HelicopterConstructionItemStateLayout>()));

        card.Cleanup();
        game.Hold(blueprint, 0);
        // This layout belongs to the state with too few blueprints, but it still took in the last
        // change before Cleanup. A 0 here would mean the card was still listening.
        Assert.Equal($"{cost}", look.ItemCurrent.Text);
    }
}
