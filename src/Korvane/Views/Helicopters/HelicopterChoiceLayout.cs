namespace Korvane.Views;

/// <summary>What every window has in which the player picks the helicopter for a flight.</summary>
public abstract class HelicopterChoiceLayout : Behaviour
{
    public required ScrollView HelicopterScroll { get; init; }
    public required HelicopterInfoPlateLayout HelicopterInfoPlateLayout { get; init; }
    public required Button InfoButton { get; init; }

    public required Button ActiveTasksButton { get; init; }
    public required Label ActiveTasksCount { get; init; }
    public required SceneObject ActiveTasksNotif { get; init; }

    /// <summary>Counts the running tasks on their button, and makes it list them.</summary>
    public void RefreshActiveTasks()
    {
        var count = UserTasksService.Instance.GetSlotStateCount(TaskSlotState.IN_PROGRESS);
        ActiveTasksNotif.Active = ActiveTasksButton.Interactable = count > 0;
        ActiveTasksCount.Text = count.ToString();
        if (count > 0)
            TooltipsService.Instance.SubscribeTaskTooltip(ActiveTasksButton, showProgress: true);
    }
}
