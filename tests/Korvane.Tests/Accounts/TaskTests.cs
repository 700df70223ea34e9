/*
 * Follows a task from its arrival in a slot through completion and cooldown to the next one, and
 * checks what the tooltip lists. The constructor gives slot_1 the tower task and the player coins,
 * then waits for UpdateTasks, so the tests start with the task known to the client. Building on
 * site 106 fulfils it, and TaskSlotComplete hands it in.
 */
namespace Korvane.Tests.Accounts;

public sealed class TaskTests : AccountTest
{
    private const string BuildATower = "task_breaking_ground";

    public TaskTests()
    {
        Arrange(player =>
        {
            player.Tasks.Assign("slot_1", BuildATower);
            player.Wallet[Coins] = 1000;
            // Starting at zero lets the later check compare the whole amount with the task's
            // award.
            player.Wallet[StaticItems.Reputation] = 0;
        });
        Await(() => Tasks.UpdateTasks());
    }

    private static UserTasksService Tasks => UserTasksService.Instance;

    private static UserTaskSlotParameters Slot => Tasks.TaskSlots["slot_1"];

    [Fact]
    public void A_task_asks_for_attention_when_new_and_when_done_and_its_slot_refills_after_the_cooldown()
    {
        Assert.Equal((1, 1), (Tasks.Notifications, Tasks.GetSlotStateCount(TaskSlotState.IN_PROGRESS)));
        Tasks.RefreshNotification();
        Assert.Equal(0, Tasks.Notifications);

        var site = Account.UserSlotsService.UserSlots[106];
        Await(() => site.CreateTower("sentry_1", (_, id) => Tower(id).SpeedUpAndComplete(Gems, 0)));
        Assert.Equal((true, 1), (Slot.UserTask?.IsComplete(), Tasks.Notifications));

        Await(() => NetworkService.Instance.TaskSlotComplete(Slot.Id, null));
        Await(() => Tasks.UpdateTasks());
        Assert.Equal(TasksService.Instance.Tasks[BuildATower].ReputationAward, Items.AmountOf(StaticItems.Reputation));
        Assert.Equal((TaskSlotState.COOLDOWN, null), (Slot.State, Slot.UserTask));
        Game.AssertAgreesWithServer();

        // Cleared so that the count covers the wait alone: no request when the cooldown reaches
        // zero, and a single one a second later brings the new task.
        Sent.Clear();
        Skip(Tasks.GetTimeToLastTaskUnlock().Seconds);
        Assert.Equal(((false, 0), 0), (Tasks.GetTimeToLastTaskUnlock(), CountSent("/task-slots")));
        Skip(1);
        Assert.Equal((TaskSlotState.IN_PROGRESS, 1), (Slot.State, CountSent("/task-slots")));
    }

    [Fact]
    public void The_tooltip_lists_only_the_tasks_of_slots_that_are_open_at_the_players_level()
    {
        var tooHigh = Tasks.TaskSlots["slot_3"];
        tooHigh.UpdateData(JsonOf("{'state': 'IN_PROGRESS', 'task': {'task_id': 'task_refit'}}"));

        TooltipsService.Instance.ShowTaskTooltip(Place(Align.Bottom, new Button()).Element, showProgress: true);

        var row = Assert.Single(Game.All<TaskTooltipValueLayout>());
        Assert.Equal(("0", "1"), (row.Current.Text, row.Target.Text));
        // The slot holds no task although its data named one, which is why the tooltip has a
        // single row.
        Assert.Null(tooHigh.UserTask);
    }
}
