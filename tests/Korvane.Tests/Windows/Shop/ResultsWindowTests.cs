/*
 * Shows the result windows for battles that were never flown. Judge builds a battle with a ready
 * verdict and makes it the current one; a window then shows the stars, and the gains as the
 * difference between the amounts before and those the player holds. The order matters: the account
 * is set up first, then the battle is judged, then the window is shown. Leaving a window must end
 * the battle, which JudgedBattle counts in Endings.
 */
using Korvane.Play.Battles;
using Korvane.Play.Windows;

namespace Korvane.Tests.Windows;

public sealed class ResultsWindowTests : NewPlayerTest
{
    private const string Kestrel = "kestrel_1";

    [Fact]
    public void A_league_victory_lists_the_stars_then_the_gains_but_not_what_paid_for_the_raid()
    {
        Fund(coins: 250, gems: 0);
        // Coins rose from 100 to 250, which makes the 150 expected below. Fuel and ticket are
        // listed as held before but did not grow, so they get no card.
        var battle = Judge(
            win: true, stars: 2, itemsBefore: [new(StaticItems.Fuel, 10), new(Coins, 100), new("league_ticket", 5)]);

        // The account goes on living during the victory lap.
        Fund(coins: 70, gems: 0);
        // The account has fallen to 70 coins by now, so a gain worked out only at this point would
        // be wrong.
        var window = WindowsService.Instance.ShowWindow<ResultsLeagueWindow>(WindowShowType.Default);
        Assert.False(Game.CanTap(window.Layout.ContinueButton));

        Assert.Equal(["2", "150"], AmountsIn(Game.SkipToAllRewards()));
        Game.CollectRewards();

        Assert.Equal((1, false), (battle.Endings, window.IsOpen));
        Assert.Single(TakeReports(), "Reward Skipped");
    }

    [Fact]
    public void A_player_in_a_hurry_reads_every_reward_and_collects_once()
    {
        Fund(coins: 250, gems: 0);
        var battle = Judge(win: true, itemsBefore: [new(Coins, 100)]);
        var reveal = WindowsService.Instance.ShowWindow<ResultsWindow>(WindowShowType.Default).Layout.RewardScreenLayout;
        Game.Wait(0.1f);
        Game.Tap(reveal.NextButton);
        Game.Wait(0.15f);
        var banner = Game.Find<Label>(label => label.Text == LocalizationService.StringWithKey("results_victory"));
        // Y grows upwards: the lower edge of the banner must be above the upper edge of the icon,
        // even after a hasty tap.
        Assert.True(banner.Element.ScreenRect.Min.Y > reveal.RewardLayout.Icon.Element.ScreenRect.Max.Y);

        Game.Tap(reveal.SkipButton);
        Assert.True(Game.CanTap(reveal.NextButton));
        Game.Tap(reveal.NextButton);
        // The second tap meets a window that is already closing and must not end the battle again.
        Game.TapAgainAtOnce();
        Game.Wait(0.5f);
        Assert.Equal((1, null), (battle.Endings, Game.Window));
    }

    /// <summary>
    /// The helicopter starts with 10 experience: 30 gives +20 and 160 gives +150, though the bar
    /// then starts at 50 and not at 160. With 10 nothing was gained, so no card is expected.
    /// </summary>
    [Theory]
    [InlineData(30, "+20", "30/")]
    [InlineData(160, "+150", "50/")]
    [InlineData(10, null, null)]
    public void Without_loot_only_experience_that_was_gained_gets_a_card(int experience, string? gain, string? bar)
    {
        Arrange(player => player.Account.Helicopters.Single(owned => owned.RecordId == Kestrel).Experience = experience);
        Judge(win: true, helicopterBefore: new(Kestrel, 10));
        var reveal = WindowsService.Instance.ShowWindow<ResultsWindow>(WindowShowType.Default).Layout.RewardScreenLayout;
        Game.Wait(3);

        // The notice of no rewards is shown in all three cases; the card appears only with a gain.
        Assert.Equal((true, gain is not null), (reveal.NoRewards.Active, reveal.Reward.Active));
        if (gain is not null)
        {
            Assert.Equal(gain, reveal.RewardLayout.CountText.Text);
            Assert.StartsWith(bar, reveal.RewardLayout.ProgressValueText.Text);
        }

        Game.SkipToAllRewards();
        Game.Wait(1);
        var summary = Game.Find<HelicopterNormalItemLayout>().Unselected;
        Assert.Equal(gain is not null, summary.ExperienceAchievedPlate?.Active);
        // Without a gain the plate is hidden, but its text is still set to +0.
        Assert.Equal(gain ?? "+0", summary.ExperienceAchievedValue?.Text);
        Game.Tap<HelicopterNormalItemLayout>(card => card.Unselected.ActionButton);
        Assert.Null(Game.Window);
    }

    [Fact]
    public void A_tutorial_defeat_is_left_only_at_its_step_and_does_not_lock_the_next_result()
    {
        // Places the tutorial one step before the battle result, where the window may neither be
        // left nor start its rewards.
        var tutorial = TutorialService.Instance;
        (tutorial.TutorialAct, tutorial.Step) = (TutorialAct.ThirdFlight, (int)Acts.ThirdFlight.BattleResult - 1);
        var battle = Judge(win: false);
        var layout = WindowsService.Instance.ShowWindow<ResultsTutorialWindow>(WindowShowType.Default).Layout;
        Assert.Equal((false, false), (Game.CanTap(layout.ContinueButton), layout.RewardScreenLayout.IsRunning));

        // Set to one step before and then advanced, so that the closing step is entered through
        // NextStep like in play.
        tutorial.SetStep((int)Acts.ThirdFlight.CloseResultWindow - 1);
        tutorial.NextStep();
        Game.Tap(layout.ContinueButton);
        Assert.Equal(1, battle.Endings);
        // Leaving the window has to carry the tutorial past this step.
        Assert.False(tutorial.IsAt(Acts.ThirdFlight.CloseResultWindow));

        WindowsService.Instance.DestroyAllWindow();
        Game.Tap(WindowsService.Instance.ShowWindow<ResultsWindow>(WindowShowType.Default).Layout.ContinueButton);
        // The same battle is still the current one, so the ordinary window raises its count from 1
        // to 2.
        Assert.Equal(2, battle.Endings);
    }

    /// <summary>
    /// Omitted items or helicopter mean that nothing was recorded before the battle. Ids must
    /// differ within itemsBefore, as ToDictionary throws on a duplicate.
    /// </summary>
    private static JudgedBattle Judge(
        bool win, int stars = 0, ResultItemParameters[]? itemsBefore = null, ResultHelicopterParameters? helicopterBefore = null)
    {
        ResultHelicopterParameters[] flown = helicopterBefore is null ? [] : [helicopterBefore];
        var battle = new JudgedBattle(
            new(win, flown.ToDictionary(before => before.Id), (itemsBefore ?? []).ToDictionary(before => before.Id), stars));
        BattlesService.Instance.Begin(battle);
        return battle;
    }

    /// <summary>
    /// Carries only the verdict and counts its endings; the other members return fixed values or do
    /// nothing, so no result is sent and no window opens by itself.
    /// </summary>
    private sealed record JudgedBattle(BattleResultParameters BattleResultParameters) : IPlayBattle
    {
        public int Endings { get; private set; }

        public BattleParameters? BattleParameters => null;

        public string? EnemyId => null;

        public int EnemyDefence => 0;

        public int Difficulty => 0;

        public BattleType BattleType => BattleType.Simple;

        public bool Begin() => true;

        public void GameEnd() => Endings++;

        public void SendPlayResult(bool hasEnemyBaseDestroyed) { }

        public void ShowPlayResult() { }
    }
}
