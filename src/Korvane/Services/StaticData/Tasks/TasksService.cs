/*
 * Keeps the tasks and task slots of the last tasks post, and loads or unloads the visual assets
 * they name. OnTasksData empties both collections, refills them from the post and then raises
 * EventStaticDataUpdated.
 */
namespace Korvane.Services.StaticData;

public sealed class TasksService : CatalogueService<TasksService>
{
    public event Action? EventStaticDataUpdated;

    public Dictionary<string, TaskParameters> Tasks { get; } = [];
    public List<TaskSlotParameters> TaskSlotsSequence { get; } = [];

    /// <summary>What <see cref="StaticParametersService.TaskChestCost"/> was when the tasks last came.</summary>
    public int ChestCost { get; private set; }

    private IEnumerable<string?> VisualKeys => Tasks.Values.Select(task => task.VisualParameters?.VisualSettings);

    public void PreloadVisualSettings() => VisualAssets.Preload(VisualKeys);

    /// <summary>
    /// The keys are worked out from Tasks at the moment of the call, so unload before a new post
    /// replaces the tasks; afterwards the paths are those of the new ones.
    /// </summary>
    public void UnloadVisualSettings() => VisualAssets.Unload(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.Tasks, OnTasksData);

    protected override void CleanupImpl()
    {
        Tasks.Clear();
        TaskSlotsSequence.Clear();
    }

    private void OnTasksData(Notification<ConfigEvents> notification)
    {
        // Clearing comes first, so a post without an object leaves both collections empty.
        // ChestCost is not reset.
        CleanupImpl();
        if (notification.Data is JsonObject json)
        {
            ChestCost = StaticDataService.Instance.StaticParametersService.TaskChestCost;
            TaskSlotsSequence.AddRange(json.Records("task_slots", TaskSlotParameters.Parse));
            Tasks.AddAll(json.Records("tasks", TaskParameters.Parse), task => task.Id);
        }

        EventStaticDataUpdated?.Invoke();
    }
}
