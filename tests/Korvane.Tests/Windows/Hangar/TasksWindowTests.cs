/*
 * Follows task slots through collecting, deleting, reloading and arriving, by comparing which
 * status objects are active in a slot. OpenWith puts a task into the first slot, has the client
 * fetch it and opens the window; Statuses then reduces a slot to its active states. Several checks
 * look at the middle of an animation, so the order of waits and assertions matters.
 */
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Tests.Windows;

public sealed class TasksWindowTests : NewPlayerTest
{
    private const string TwoWins = "task_double_tap";

    [Fact]
    public void A_collected_task_counts_up_the_reputation_that_opens_the_chest()
    {
        // The task is worth 30 and the chest takes 100: 75 becomes 105, and opening the chest
        // leaves 5.
        var window = OpenWith(progress: 2, reputation: 75);
        var (layout, slot) = (window.Layout, window.Slots["slot_1"].Layout);
        Assert.False(Game.CanTap(layout.CollectButton));

        Game.Tap(slot.CollectButton);
        Game.WaitForAnswers();
        Assert.Equal("75", layout.CurrentPoints.Text);
        // The server has answered, but the buttons stay shut until the counter has caught up with
        // the new total.
        Assert.False(Game.CanTap(layout.BackButton) || Game.CanTap(layout.CollectButton) || Game.CanTap(slot.CollectButton));

        // Only a value strictly between the two totals proves that the number climbs instead of
        // jumping.
        Game.WaitUntil(() => int.Parse(layout.CurrentPoints.Text) is > 75 and < 105, 3);
        Game.WaitUntil(() => Game.CanTap(layout.BackButton), 0.3f);
        Assert.Equal("105", layout.CurrentPoints.Text);
        Assert.Equal([slot.ReloadingStatus], Statuses(slot));

        Game.Tap(layout.CollectButton);
        Assert.NotEqual(0, Game.CollectRewards());
        Game.WaitForAnswers();
        Assert.Equal(("5", false), (layout.CurrentPoints.Text, layout.CollectButton.Interactable));
        Assert.NotNull(layout.ChestImage.Texture);
        Assert.Equal(["Task Done", "Case Opened"], TakeReports().Where(name => name is "Task Done" or "Case Opened"));
    }

    [Fact]
    public void A_deleted_task_is_followed_by_a_countdown_and_the_arrival_of_the_next()
    {
        var window = OpenWith(progress: 1);
        var (slot, locked) = (window.Slots["slot_1"].Layout, window.Slots["slot_3"].Layout);
        Assert.Equal([locked.LockedStatus], Statuses(locked));
        Assert.Equal(("1", "2", "Level 5"), (slot.CurrentProgress.Text, slot.TargetProgress.Text, locked.Require.Text));

        // Cancelling comes first, to show that no request leaves before the player confirms.
        Game.Tap(slot.CloseButton);
        Game.Tap<ConfirmLayout>(dialog => dialog.CancelButton);
        Assert.Equal(0, CountSent("/task-slots/slot_1"));

        Game.Tap(slot.CloseButton);
        Game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        Game.WaitForAnswers();
        var time = slot.Time.Text;
        Skip(30);
        Assert.Equal([slot.ReloadingStatus], Statuses(slot));
        Assert.NotEqual(time, slot.Time.Text);

        // The countdown has run out by now, and both states are active for a moment while the new
        // task moves in over the old display.
        Skip(600);
        Assert.Equal([slot.InProgressStatus, slot.ReloadingStatus], Statuses(slot));
        Assert.Equal("Ready", slot.Time.Text);
        Game.Wait(1);
        Assert.Equal([slot.InProgressStatus], Statuses(slot));
    }

    [Fact]
    public void New_tasks_arrive_one_after_another_and_only_once_even_if_the_window_is_closed_meanwhile()
    {
        // The third slot opens at level 5, so three tasks can arrive here.
        Arrange(player =>
        {
            player.Career.ReachLevel(5);
            player.CatchUp();
            player.SilencePopups();
        });
        WindowsService.Instance.CloseToHud();
        // The mask is taken with no window open, so the later comparison shows that closing the
        // window early gives the base camera its view back.
        var mask = Game.Base.CameraView.Layout?.Camera.CullingMask;
        var window = OpenWith(progress: 0);
        var cards = window.Slots.Values.Select(slot => slot.Layout.InfoInProgress).ToList();

        // Catches the moment when the second card has begun to arrive and the third has not.
        Game.WaitUntil(() => cards[1].Icon.IsRunning, 0.3f);
        Assert.Equal([true, true, false], cards.Select(card => card.Icon.IsRunning));
        Game.Tap(window.Layout.BackButton.Element.ScreenRect.Center);
        Assert.Equal((null, mask), (Game.Window, Game.Base.CameraView.Layout?.Camera.CullingMask));

        var slots = Game.OpenTasks().Slots.Values.Select(slot => slot.Layout).ToList();
        Game.Wait(0.3f);
        // A count of three also rules out slots left behind by the first window.
        Assert.Equal(3, Game.All<TaskSlotLayout>().Count);
        Assert.All(slots, slot =>
        {
            var card = slot.InfoInProgress.Icon.Owner;
            Assert.Equal([slot.InProgressStatus], Statuses(slot));
            Assert.Equal((true, 1), (card.IsActiveInHierarchy, card.FindInParents<UiGroup>()?.Alpha));
        });
    }

    /// <summary>
    /// The result keeps the order of this list, so expected arrays must name the states in the same
    /// order.
    /// </summary>
    private static SceneObject[] Statuses(TaskSlotLayout slot) =>
        Array.FindAll([slot.InProgressStatus, slot.CompleteStatus, slot.ReloadingStatus, slot.LockedStatus], s => s.Active);

    private TasksWindow OpenWith(int progress, int reputation = 0)
    {
        Arrange(player =>
        {
            player.Tasks.Assign("slot_1", TwoWins, progress);
            player.Wallet[StaticItems.Reputation] = reputation;
        });
        // The edited account has to be fetched before the window opens, or the slots would be
        // built from the earlier tasks.
        Await(() => UserTasksService.Instance.UpdateTasks());
        return Game.OpenTasks();
    }
}
