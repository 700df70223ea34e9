/*
 * Plays the hangar's perk tree through taps and compares popup, tree, wallet and reports with the
 * expected outcome. A test usually stocks the wallet with Arrange, opens the hangar, taps a perk
 * by branch and slot, and waits for the answers before it reads the result. The popup layout that
 * TapPerk returns is read again after later taps, so the assertions rely on it being updated in
 * place. One test reads the static data instead of the screen.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Shop;
using Korvane.Play.Systems;

namespace Korvane.Tests.Windows;

public sealed class PerkTests : NewPlayerTest
{
    private const string Weapons = "blueprint_equip_01";
    private const string Avionics = "blueprint_equip_03";

    [Fact]
    public void A_researched_ability_is_cast_in_the_next_raid()
    {
        Arrange(player => player.Wallet[Avionics] = 100);
        var hangar = Game.OpenHangar().Layout;
        var (perk, popup) = (Game.Perk(3, 1), Game.TapPerk(3, 1));
        // The cost is read before the tap, because the button quotes the next level once this one
        // is researched.
        var price = popup.ResearchEnoughButton.Cost;
        Assert.Equal((PerkSlotItemLayout.UnresearchedTint, true), (perk.Available.Icon.Color, popup.LockObject.Active));
        Assert.Equal((true, false), (popup.ResearchableMark.Active, popup.BarredMark.Active));

        Game.Tap(popup.ResearchEnoughButton.Button);
        Game.WaitForAnswers();
        Assert.Equal((Color.White, false), (perk.Available.Icon.Color, popup.LockObject.Active));
        Assert.Equal((1, 100 - price), (FullPips(perk.Available.AbilityLevelsLayout), Items.AmountOf(Avionics)));
        Assert.Equal("3/46", hangar.PerkTreeLayout.extraBonusLayout.Inactive.Value.Text);
        Assert.Contains("Ability Level Up", TakeReports());

        // The raid shows that the research reaches the battle and not only the hangar: the wait
        // ends when the ability turns up in the statistics.
        Game.Tap(hangar.BackButton);
        Game.AttackByTaps();
        Game.FlyUntil(() => World.Statistic.abilitiesUsed.Value.Contains("overdrive_1"), 90);
    }

    [Fact]
    public void No_two_perks_of_a_helicopter_look_alike()
    {
        Arrange(_ => { });
        var data = StaticDataService.Instance;
        // Several helicopters can share a type, and the tree belongs to the type, so Distinct
        // keeps a tree from being checked twice.
        foreach (var type in data.HelicoptersService.Helicopters.Values.Select(helicopter => helicopter.Type).Distinct())
        {
            var perks = data.PerksTreeService.GetPerkTreeForHelicopterType(type)!.Branches.SelectMany(branch => branch.Slots);
            // A missing visual becomes null, and two nulls count as equal, so two perks without a
            // picture fail as well.
            var looks = perks.Select(perk => data.AbilitiesService.AbilityForId(perk.GetFirstLevelData()?.AbilityId)?.Visual);
            Assert.Distinct(looks);
        }
    }

    [Fact]
    public void A_perk_at_its_last_level_has_no_price_and_no_button()
    {
        // The perk starts with one full pip; 15 buys the second and 35 the third, which leaves
        // nothing over.
        Arrange(player => player.Wallet[Weapons] = 15 + 35);
        Game.OpenHangar();
        var (perk, popup) = (Game.Perk(1, 1), Game.TapPerk(1, 1));

        Game.Tap(popup.ResearchEnoughButton.Button);
        Game.WaitForAnswers();
        Assert.Equal((35, true), (perk.Available.Price?.Cost, perk.Available.EnoughResourceContainer?.Active));
        Game.Tap(popup.ResearchEnoughButton.Button);
        Game.WaitForAnswers();

        Assert.Equal((true, true, 3), (perk.Max.IsRunning, popup.MaxLevelState.Active, FullPips(popup.AbilityLevelsLayout)));
        Assert.False(popup.ResearchEnoughButton.IsRunning || popup.ResearchNotEnoughButton.IsRunning);
    }

    /// <summary>
    /// The next level costs 15 and 5 are held, so the missing 10 are offered for 20 gems, two
    /// apiece. The first case opens the dialog with no gems and has 20 on confirming; the second
    /// opens it with 20 and has 19, so nothing is spent.
    /// </summary>
    [Theory]
    [InlineData(0, 20, true)]
    [InlineData(20, 19, false)]
    public void Lacking_blueprints_are_bought_if_the_gems_suffice_on_confirming(int gemsBefore, int gemsAfter, bool bought)
    {
        Game.ExpectError("Unsupported item");
        Arrange(player => (player.Wallet[Weapons], player.Wallet[Gems]) = (5, gemsBefore));
        Game.OpenHangar();
        var popup = Game.TapPerk(1, 1);
        Game.Tap(popup.ResearchNotEnoughButton.Button);
        var dialog = Game.WaitForWindow<ConfirmWindow>().Layout;
        Assert.Equal("<b>20</b>", dialog.ItemValue.Text);

        // The balance changes while the shop lies over the dialog, so the outcome hangs on the
        // gems held at the confirming tap, not on those held when the dialog opened.
        Game.Tap(dialog.ItemsPlateLayout.GoldButton);
        Fund(coins: 0, gemsAfter);
        Game.Tap(Game.WaitForWindow<ShopWindow>().Layout.CloseButton);
        Game.Tap(dialog.ConfirmButton);
        Game.WaitForAnswers();

        Assert.IsType(bought ? typeof(HangarWindow) : typeof(AdditionalPurchaseWindow), Game.Window);
        Assert.Equal(
            bought ? (0, 0, 2) : (5, gemsAfter, 1),
            (Items.AmountOf(Weapons), Items.AmountOf(Gems), FullPips(popup.AbilityLevelsLayout)));
        Assert.True(popup.AbilityName.IsRunning);
    }

    /// <summary>
    /// The dialog opens with 5 of 15 blueprints. With 18 on confirming, 15 are spent and the 20
    /// gems stay; with 12, the missing 3 cost 6 gems, which leaves 14.
    /// </summary>
    [Theory]
    [InlineData(18, "[15]", 20)]
    [InlineData(12, "[12,6]", 14)]
    public void Blueprints_that_arrive_while_the_dialog_is_open_are_not_reported_as_bought(int held, string spent, int gemsLeft)
    {
        Arrange(player => (player.Wallet[Weapons], player.Wallet[Gems]) = (5, 20));
        Game.OpenHangar();
        Game.Tap(Game.TapPerk(1, 1).ResearchNotEnoughButton.Button);

        Arrange(player => player.Wallet[Weapons] = held);
        Game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        Game.WaitForAnswers();

        var report = Game.TakeEvents().Single(envelope => $"{envelope["event"]}" == "Ability Level Up");
        Assert.Equal(spent, report["properties"]?["spend_resources_count"]?.ToJsonString());
        Assert.Equal(gemsLeft, Game.Gems);
    }

    [Fact]
    public void Blueprints_without_a_rate_of_exchange_are_asked_for_themselves()
    {
        Game.ExpectError("Unsupported item");
        Arrange(player => player.Wallet[Weapons] = 0);
        // With no rate the lack can't be turned into gems, so the tap bypasses the confirm dialog
        // and logs one error that ends in the item's id.
        Configure("'exchanges_rate': []");
        Game.OpenHangar();

        Game.Tap(Game.TapPerk(1, 1).ResearchNotEnoughButton.Button);

        Assert.IsType<AdditionalPurchaseWindow>(Game.Window);
        Assert.EndsWith(Weapons, Assert.Single(Game.LoggedErrors));
    }

    [Fact]
    public void The_popup_says_why_a_perk_is_locked_and_closes_when_the_tree_changes()
    {
        Game.OpenHangar();
        var popup = Game.TapPerk(1, 2);
        Assert.True(Game.Shows("Needs helicopter level 3"));
        AssertBarred();

        // The popup is still open on the second perk, so this also checks that the old reason and
        // the old selection are cleared.
        Game.TapPerk(1, 3);
        Assert.True(Game.Shows("Research Heavy Rounds first"));
        AssertBarred();
        Assert.False(popup.RestrictionHelicopterLevel.IsRunning || Game.Perk(1, 2).Selected.Active);

        Game.TapHangarCard("mantis");
        Game.Wait(0.5f);
        Assert.False(popup.AbilityName.IsRunning);

        Game.TapPerk(1, 3);
        Assert.True(popup.AbilityName.IsRunning);
        Assert.False(popup.RestrictionAbility.IsRunning);
        Assert.False(popup.ResearchEnoughButton.IsRunning || popup.ResearchNotEnoughButton.IsRunning);
        AssertBarred();

        void AssertBarred() => Assert.Equal(
            (true, true, false), (popup.LockObject.Active, popup.BarredMark.Active, popup.ResearchableMark.Active));
    }

    [Fact]
    public void Every_perk_of_every_helicopter_has_its_picture_and_fits_the_popup()
    {
        var hangar = Game.OpenHangar();
        foreach (var type in hangar.Helicopters.Keys)
        {
            Game.TapHangarCard(type);
            Assert.Equal(12, Game.All<PerkSlotItemLayout>().Count);
            for (var perk = 0; perk < 12; perk++)
            {
                // The tree has three branches of four slots, both counted from 1: index 7 is
                // branch 2, slot 4.
                var (branch, slot) = (perk / 4 + 1, perk % 4 + 1);
                var picture = Assert.IsType<Sprite>(Game.Perk(branch, slot).Max.Icon.Sprite);
                // This tap fills the popup, so it has to come before the search for clipped
                // labels.
                Assert.Same(picture, Game.TapPerk(branch, slot).AbilityIcon.Sprite);
                Assert.Empty(Game.ClippedLabels);
            }
        }
    }

    private static int FullPips(AbilityLevelsLayout pips) => pips.Levels.Count(pip => pip.Full is { Active: true });
}
