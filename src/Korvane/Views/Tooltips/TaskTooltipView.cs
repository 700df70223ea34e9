/*
 * Lists the player's running tasks, one row each, with optional progress numbers. The constructor
 * picks the slots and Fill writes each row from the task's static record and the player's
 * progress.
 */
namespace Korvane.Views;

public sealed class TaskTooltipLayout : RowsTooltipLayout;

public sealed class TaskTooltipValueLayout : Behaviour
{
    public required Label Description { get; init; }
    public required Label Current { get; init; }
    public required Label Target { get; init; }
    public required SceneObject Progress { get; init; }
}

/// <summary>Lists the tasks in progress.</summary>
public sealed class TaskTooltipView : RowsTooltipView
{
    public TaskTooltipView(TaskTooltipLayout layout, bool showProgress)
        : base(TooltipType.Task, layout, ResourcesList.UiTaskTooltipValue, ResourcesList.UiTaskTooltipSeparator)
    {
        foreach (var slot in UserTasksService.Instance.TaskSlots.Values)
        {
            // A slot needs a task in progress and must also be available; the others add no row.
            if (slot is { State: TaskSlotState.IN_PROGRESS, UserTask: { } task } && slot.IsAvailable())
                Fill(AddRow<TaskTooltipValueLayout>(), task, showProgress);
        }

        LimitWidth();
    }

    private static void Fill(TaskTooltipValueLayout row, UserTaskParameters task, bool showProgress)
    {
        var record = TasksService.Instance.Tasks[task.Id];
        var goal = record.TaskGoalParameters?.Count ?? 0;
        row.Description.Text = record.VisualParameters?.Description ?? "";
        // Progress is held between 0 and the goal: with a goal of 5, 7 reads 5 and -1 reads 0. A
        // task without goal parameters has a goal of 0.
        row.Current.Text = showProgress ? Math.Max(0, Math.Min(task.CurrentProgress, goal)).ToString() : "";
        row.Target.Text = showProgress ? goal.ToString() : "";
        row.Progress.Active = showProgress;
    }
}
