/*
 * Drives the reward reveal by simulated taps and waits, and checks what the cards, the closing
 * list and the chest window show at each moment. Start opens the window without a chest and waits
 * until the next button runs, while Open returns at once, with a chest's opening still in
 * progress. The tests then tap their way from card to card until the list of all rewards appears.
 * CardCelebrates has to be called while a card's show animation is playing, because it finds the
 * card by that state.
 */
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Tests.Windows;

public sealed class RewardRevealTests : NewPlayerTest
{
    /// <summary>
    /// Looked up anew at each read, so after a window is closed and reopened the tests see the
    /// current layout.
    /// </summary>
    private RewardScreenLayout Reveal => Game.Find<RewardScreenLayout>();

    private RewardLayout Card => Reveal.RewardLayout;

    [Fact]
    public void Cards_wait_for_the_player_and_an_empty_entry_is_only_listed()
    {
        // The middle reward has amount 0 and gets no card, so the tap after Coins leads straight
        // to Gems, yet the list at the end still holds its "0".
        Start(new(Coins, 12345), new(StaticItems.Fuel, 0), new(Gems, 25));

        // One press ends the opening and the first card's entrance at once.
        Game.Tap(Reveal.NextButton);
        Assert.Equal(("Coins", "+12.3k", 1f), (Card.Title.Text, Card.CountText.Text, Card.CountCanvasGroup.Alpha));
        // Five seconds without a tap show that a card does not move on by itself.
        Game.Wait(5);
        Assert.Equal("Coins", Card.Title.Text);

        Game.Tap(Reveal.NextButton);
        Game.Wait(2);
        Assert.Equal(("Gems", "+25"), (Card.Title.Text, Card.CountText.Text));

        Game.Tap(Reveal.NextButton);
        Game.Wait(2);
        Assert.Equal(["12.3k", "0", "25"], AmountsIn(Reveal));
        Assert.Equal((false, false), (Card.IsRunning, Reveal.SkipButton.IsRunning));

        // Closing after every reward has been seen must not count as a skip.
        Game.Tap(Reveal.NextButton);
        Assert.Null(Game.Window);
        Assert.DoesNotContain("Reward Skipped", TakeReports());
    }

    [Theory]
    [InlineData("blueprint_mantis", 12, "12/20", false)]
    [InlineData("blueprint_mantis", 20, "20/20", true)]
    [InlineData("blueprint_wasp", 3, "10/10", true)]
    [InlineData(StaticItems.Star, 2, "2/5", false)]
    [InlineData(StaticItems.Reputation, 99, null, false)]
    [InlineData(StaticItems.Reputation, 100, null, true)]
    [InlineData(Coins, 900_000, null, false)]
    public void A_card_celebrates_only_what_it_has_filled(string item, int held, string? bar, bool celebrates)
    {
        // The bar is expected to show the held amount without the 2 being rewarded: 12 held gives
        // "12/20", not "14/20".
        Arrange(player => player.Wallet[item] = held);
        Start(new RewardItem(item, 2));

        // This goes first because it needs the show animation still playing. It also waits that
        // animation out before the bar is read.
        Assert.Equal(celebrates, CardCelebrates());
        // A hidden bar is read as null, so text left in an inactive bar cannot pass for a shown
        // one.
        Assert.Equal(bar, Card.Progress.Active ? Card.ProgressValueText.Text : null);
        Assert.Equal(item.StartsWith("blueprint"), Card.HelicopterRender.IsRunning);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(198)]
    public void The_blueprint_bar_of_an_owned_helicopter_is_full_from_the_start(int held)
    {
        Arrange(player => player.Wallet["blueprint_wasp"] = held);
        Start(new RewardItem("blueprint_wasp", 2));
        Game.WaitUntil(() => Card.IsRunning);

        // Checked as soon as the card runs, so a bar that filled up gradually would fail. Holding
        // 3 or 198 gives the same "10/10" and a slider at 1.
        Assert.Equal(("10/10", 1f), (Card.ProgressValueText.Text, Card.ProgressSlider.Value));
    }

    [Fact]
    public void A_full_bar_does_not_make_the_next_card_celebrate()
    {
        Start(new("blueprint_wasp", 1), new(LeaguesService.Instance.LeagueConfigParameters.GeneratorTicketItem ?? "", 1));
        Assert.True(CardCelebrates());
        Game.Wait(1);

        // The second card comes from the tap, so its show animation is the one that CardCelebrates
        // picks up next.
        Game.Tap(Reveal.NextButton);
        Assert.False(CardCelebrates());
    }

    [Fact]
    public void Skipping_while_the_last_card_fades_lists_the_rewards_once()
    {
        Start(new RewardItem(Coins, 5)).SetStatisticValues(SkipType.chest_task);
        Game.Tap(Reveal.NextButton);
        Game.Tap(Reveal.NextButton);

        // The tap before this one has sent the last card away, so the skip arrives while the list
        // is already due. The 3 seconds leave time for a second list or report to turn up.
        Game.Tap(Reveal.SkipButton);
        Game.Wait(3);

        Assert.Equal(["5"], AmountsIn(Reveal));
        Assert.Single(TakeReports(), "Reward Skipped");
    }

    [Fact]
    public void An_empty_chest_says_so()
    {
        Start();
        Assert.Equal((true, false), (Reveal.NoRewards.Active, Reveal.SkipButton.IsRunning));

        Game.Tap(Reveal.ContinueButton);
        Assert.Null(Game.Window);
    }

    [Theory]
    [InlineData(ResourcesList.SmallChestPrefab)]
    [InlineData(ResourcesList.BigChestPrefab)]
    [InlineData(ResourcesList.CaseChestPrefab)]
    public void A_chest_opens_before_its_rewards_show_unless_it_is_tapped(string path)
    {
        var window = Open(path, new RewardItem(Coins, 5));
        // After 1.5 seconds the open clip is still playing, so the rewards cannot be advanced yet.
        Game.Wait(1.5f);
        Assert.Equal(
            (BonusCaseWindow.OpenClip, false), (Game.Find<ChestLayout>().Animator.StateName, Reveal.NextButton.IsRunning));

        // The tap cuts the opening short: the chest image stops and the next button runs with no
        // wait in between.
        Game.Tap(window.Layout.OverButton);
        Assert.Equal((false, true), (window.Layout.ChestImage.IsRunning, Reveal.NextButton.IsRunning));
        Assert.Equal(1, Game.CollectRewards());
        Assert.Empty(Game.All<ChestLayout>());
    }

    [Theory]
    [InlineData("opening")]
    [InlineData("card")]
    [InlineData("list")]
    [InlineData("closing pause")]
    public void A_chest_window_closed_in_mid_animation_is_right_the_next_time(string moment)
    {
        var first = Open(ResourcesList.SmallChestPrefab, new(Coins, 1), new(Gems, 2), new(StaticItems.Fuel, 3));
        // Each case leaves the first window at a different point, so that different animations are
        // cut off by the close.
        switch (moment)
        {
            case "opening":
                Game.Wait(2);
                break;
            case "card":
                Game.WaitUntil(() => Card.IsRunning);
                break;
            case "list":
                // Taps until the list is active instead of counting taps, then waits for the rows,
                // which may come later than their container.
                while (!Reveal.AllRewards.Active)
                    Game.Tap(Reveal.NextButton);
                Game.WaitUntil(() => AmountsIn(Reveal).Count > 0);
                break;
            default:
                Game.SkipToAllRewards();
                break;
        }

        Game.Tap(first.Layout.ContinueButton);
        var second = Open(ResourcesList.SmallChestPrefab, new RewardItem(Gems, 7));
        Game.Wait(0.3f);

        // Shortly after reopening, nothing of the first run may remain: no faded chest image, no
        // card, no list and no turned lid.
        Assert.Equal((1f, false, false), (second.Layout.ChestImage.Alpha, Card.IsRunning, Reveal.AllRewards.Active));
        Assert.Equal(Quaternion.Identity, Game.Find<ChestLayout>().Owner.FindNamed("Lid")?.LocalRotation);
        Game.WaitUntil(() => Card.IsRunning);
        Assert.True(Game.CanTap(Reveal.NextButton));
        Assert.Equal(["7"], AmountsIn(Game.SkipToAllRewards()));
    }

    [Fact]
    public void The_tutorial_chest_cannot_be_hurried_and_passes_a_step_at_each_end()
    {
        // The tutorial is put at the chest step before the window opens, so that collecting the
        // rewards can move it on to CloseTaskWindow.
        var tutorial = TutorialService.Instance;
        (tutorial.TutorialAct, tutorial.Step) = (TutorialAct.CompleteTask, (int)Acts.CompleteTask.OpenChest);
        var window = WindowsService.Instance.ShowWindow<BonusCaseTutorialWindow>(WindowShowType.Default);
        Assert.False(Game.CanTap(window.Layout.ContinueButton));

        window.Show([new RewardItem(Coins, 5)], ResourcesList.SmallChestPrefab);
        Assert.Equal((false, true), (Game.CanTap(window.Layout.OverButton), Game.CanTap(window.Layout.ContinueButton)));
        Game.CollectRewards();
        Assert.True(tutorial.IsAt(Acts.CompleteTask.CloseTaskWindow));

        // An ordinary chest opened afterwards must accept both taps, so the tutorial's limits do
        // not carry over.
        var ordinary = Open(ResourcesList.SmallChestPrefab, new RewardItem(Coins, 5)).Layout;
        Assert.True(Game.CanTap(ordinary.OverButton) && Game.CanTap(ordinary.ContinueButton));
    }

    /// <summary>
    /// A null chest leads to the rewards without a chest to open. The window is returned while its
    /// animations are still running.
    /// </summary>
    private static BonusCaseWindow Open(string? chest, params RewardItem[] rewards)
    {
        var window = BonusCaseWindow.Open(SkipType.none);
        window.Show(rewards, chest);
        return window;
    }

    private BonusCaseWindow Start(params RewardItem[] rewards)
    {
        var window = Open(chest: null, rewards);
        Game.WaitUntil(() => Reveal.NextButton.IsRunning);
        return window;
    }

    /// <summary>
    /// Keeps the animator found in the show state, since the lookup would no longer match once that
    /// state ends. The state that follows decides: the collect animation means a celebration.
    /// </summary>
    private bool CardCelebrates()
    {
        var animator = Game.Find<RewardLayout>(card => card.Animator.StateName == RewardView.ShowRewardAnimationKey).Animator;
        Game.WaitUntil(() => animator.StateName != RewardView.ShowRewardAnimationKey);
        return animator.StateName == RewardView.CollectRewardAnimationKey;
    }
}
