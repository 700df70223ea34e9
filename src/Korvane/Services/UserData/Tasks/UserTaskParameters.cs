namespace Korvane.Services.UserData;

/// <summary>A task that the player has been given, and how far it has come.</summary>
public sealed class UserTaskParameters
{
    private TaskParameters _staticData;

    public UserTaskParameters(string id)
    {
        Id = id;
        _staticData = TasksService.Instance.Tasks[id];
        TasksService.Instance.EventStaticDataUpdated += RefreshStaticData;
    }

    /// <summary>Raised by every update that finds the task complete.</summary>
    public event Action? EventCompleteTask;

    public string Id { get; }

    public int CurrentProgress { get; private set; }

    /// <summary>Whether the tasks window has played this task's arrival.</summary>
    public bool ShownInSession { get; set; }

    public TaskParameters GetStaticData() => _staticData;

    public bool IsComplete() => CurrentProgress >= _staticData.TaskGoalParameters?.Count;

    public void UpdateData(JsonObject data)
    {
        CurrentProgress = data.GetValue<int>("current_progress");
        if (IsComplete())
            EventCompleteTask?.Invoke();
    }

    public void Cleanup() => TasksService.Current?.EventStaticDataUpdated -= RefreshStaticData;

    private void RefreshStaticData() => _staticData = TasksService.Instance.Tasks.Find(Id) ?? _staticData;
}
