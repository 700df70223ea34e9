/*
 * Checks the timers that hang over blocks and towers while something is being unlocked or built. A
 * timer passes through three states, in progress, free and done, and the tests get there by
 * skipping time and then tapping it. Most start from an account prepared by UnlockingABlock, in
 * which a block is already being unlocked. The others cover a timer shown again while it closes
 * and a tower that comes out of the stash.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Server.Rules;

namespace Korvane.Tests.Base;

public sealed class TimerTests
{
    private const int Block = 3;

    [Fact]
    public void A_timer_counts_down_turns_free_then_done_and_closes_when_tapped()
    {
        using var game = TestGame.AtBase(UnlockingABlock);
        var timer = game.Base.TimingViews[game.Block(Block)];
        var bubble = Assert.IsType<TimingLayout>(timer.Layout);
        Assert.StartsWith("3m", bubble.ProgressStateLayout.TimeText?.Text);

        // While time is still running, a tap offers to speed it up. The window is hidden again so
        // that it does not stand in the way of the later tap.
        game.TapTimer(game.Block(Block));
        WindowsService.Instance.HideWindow(game.WaitForWindow<SpeedUpWindow>());

        // With 30 seconds left the timer is free. Skipping 31 more goes one second past the end,
        // and it is done.
        game.Skip(TimeSpan.FromSeconds(game.Block(Block).GetTimeLeft() - 30));
        Assert.Equal((false, true, false), States(bubble));
        game.Skip(TimeSpan.FromSeconds(31));
        Assert.Equal((false, false, true), States(bubble));

        game.TapTimer(game.Block(Block));
        game.WaitUntil(() => timer.AnimationPlay);
        Assert.Same(bubble, timer.Layout);
        // The wait ends early if the done state grows beyond its full size. The layout would then
        // still be there and the next check would fail, so the timer has to shrink away without
        // swelling first.
        game.WaitUntil(() => bubble.DoneStateLayout.Owner.LocalScale.X > 1 || timer.Layout is null, seconds: 1);
        Assert.Null(timer.Layout);
        Assert.Equal(UserBlockState.unlock, game.Block(Block).State);
    }

    [Fact]
    public void The_last_minute_is_free_and_a_waiting_object_takes_no_second_tap()
    {
        using var game = TestGame.AtBase(UnlockingABlock);
        var (gems, requests) = (game.Gems, 0);
        game.Skip(TimeSpan.FromSeconds(game.Block(Block).GetTimeLeft() - 40));
        // The event is raised for locking and for unlocking alike, so only the changes that leave
        // the block locked are counted as requests.
        game.Block(Block).EventLockChanged += () => requests += game.Block(Block).Locked ? 1 : 0;

        // No answer comes in while traffic is held, so the second tap falls on a block that still
        // waits for the first. One waiting sign and, later, one counted request show that it was
        // ignored.
        using (HttpTraffic.Hold(_ => true))
        {
            game.TapTimer(game.Block(Block));
            game.TapTimer(game.Block(Block));
            Assert.Single(game.All<WaitingLayout>());
        }

        game.WaitForAnswers();
        // With 40 seconds left the unlocking costs no gems and asks nothing.
        Assert.Equal((UserBlockState.unlock, gems, 1), (game.Block(Block).State, game.Gems, requests));
        Assert.Empty(game.All<WaitingLayout>());
        Assert.Null(game.Window);
    }

    [Fact]
    public void A_timer_shown_again_while_it_closes_stays_and_is_seen()
    {
        using var game = TestGame.AtBase(UnlockingABlock);
        var timer = game.Base.TimingViews[game.Block(Block)];

        timer.Hide();
        // Short enough for the closing to be under way still. The wait after Show is longer, so a
        // closing animation that was not stopped would have hidden the timer by then.
        game.Wait(0.2f);
        timer.Show(game.Block(Block), game.Block(Block).Position, 4, () => { });
        game.Wait(1);

        Assert.False(timer.AnimationPlay);
        Assert.Equal(1, timer.Layout?.ProgressStateLayout.Owner.Get<UiGroup>().Alpha);
    }

    [Fact]
    public void A_tower_that_leaves_the_stash_unfinished_shows_its_timer_on_its_new_slot()
    {
        using var game = TestGame.AtBase(player => player.Base.Stash(player.Account.Towers[0].Id));
        var (view, slot) = (game.Base.TowerViews.Values.Single(), game.Slot(game.FirstEmptySlot));
        Assert.Null(view.Layout);

        // The update puts the tower on a slot with 500 seconds still to go. The timer belongs to
        // the slot, and the tower's own model is made but stays inactive until the building is
        // done.
        view.UserTower.UpdateData(new()
        {
            ["slot_id"] = slot.Id,
            ["place"] = "inMap",
            ["state"] = "building",
            ["finish_ts"] = NetworkService.Instance.ServerTime + 500,
        });

        Assert.NotNull(game.Base.TimingViews[slot].Layout);
        Assert.False(view.Layout?.Owner.Active);
    }

    /// <summary>
    /// In a healthy timer exactly one of the three is true, so comparing all of them also catches
    /// two states shown at once.
    /// </summary>
    private static (bool Progress, bool Free, bool Done) States(TimingLayout bubble) =>
        (bubble.ProgressStateLayout.IsRunning, bubble.FreeStateLayout.IsRunning, bubble.DoneStateLayout.IsRunning);

    /// <summary>
    /// Level, currency and the block before are set first, and only then is the unlocking of block
    /// 3 started.
    /// </summary>
    private static void UnlockingABlock(Player player)
    {
        player.Career.ReachLevel(6);
        player.Wallet["currency_soft"] = 2000;
        player.Base.Furnish([Block - 1], [], [], []);
        player.Base.UnlockBlock(Block);
        player.CatchUp();
        player.SilencePopups();
    }
}
