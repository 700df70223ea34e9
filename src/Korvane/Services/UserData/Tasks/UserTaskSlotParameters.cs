namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the server spells them.</summary>
public enum TaskSlotState
{
    EMPTY,
    IN_PROGRESS,
    COOLDOWN,
}

/// <summary>A place for one task. After each task it cools down until the server has the next.</summary>
public sealed class UserTaskSlotParameters(TaskSlotParameters staticData)
{
    // Whether the end of this cooldown has been reported.
    private bool _timeEnd;

    public event Action? EventCooldownFinished;

    public event Action? EventSlotUpdated;

    public event Action? EventNotificate;

    public string Id => staticData.Id;

    public TaskSlotState State { get; private set; }

    /// <summary>The server time at which the cooldown ends.</summary>
    public int NextTaskGenerationTime { get; private set; }

    public UserTaskParameters? UserTask { get; private set; }

    /// <summary>Whether the slot wants the player's attention, for a task that is new or complete.</summary>
    public bool HasNotificate { get; private set; }

    public TaskSlotParameters GetStaticData() => staticData;

    public bool IsAvailable() => staticData.Requirements?.Contains(PlayerStateService.Instance.UserService.Level) ?? true;

    /// <summary>Whole seconds; negative once the time has passed.</summary>
    public float GetCooldownTimeLeft() => NextTaskGenerationTime - NetworkService.Instance.ServerTime;

    public void UpdateData(JsonObject data)
    {
        UpdateState(data.GetEnum<TaskSlotState>("state"));
        if (IsAvailable() && data["task"] is JsonObject task)
            UpdateTask(task.Reference("task_id"), task);

        NextTaskGenerationTime = data.GetValue<int>("next_task_generation_time");
        EventSlotUpdated?.Invoke();
    }

    public void UpdateState(TaskSlotState state)
    {
        State = state;
        _timeEnd = false;
        if (state is TaskSlotState.EMPTY or TaskSlotState.COOLDOWN)
            RemoveTask();
    }

    public void Update(float dt)
    {
        if (State == TaskSlotState.COOLDOWN && !_timeEnd)
            UpdateTime();
    }

    public void Notificate()
    {
        HasNotificate = true;
        EventNotificate?.Invoke();
    }

    /// <summary>Forgets that a task was new: only a complete one goes on asking for attention.</summary>
    public void RefreshNotificate() => HasNotificate = State == TaskSlotState.IN_PROGRESS && UserTask?.IsComplete() == true;

    public void Cleanup() => UserTask?.Cleanup();

    private void UpdateTime()
    {
        if (GetCooldownTimeLeft() >= 0)
            return;

        _timeEnd = true;
        EventCooldownFinished?.Invoke();
    }

    private void UpdateTask(string taskId, JsonObject taskObject)
    {
        if (UserTask?.Id == taskId)
        {
            UserTask.UpdateData(taskObject);
            return;
        }

        RemoveTask();
        if (TasksService.Instance.Tasks.ContainsKey(taskId))
        {
            AddTask(taskId, taskObject);
            Notificate();
        }
        else
        {
            Log.Error($"Unknown task {taskId}");
        }
    }

    private void AddTask(string taskId, JsonObject taskObject)
    {
        UserTask = new UserTaskParameters(taskId);
        UserTask.UpdateData(taskObject);
        UserTask.EventCompleteTask += OnTaskComplete;
    }

    private void RemoveTask()
    {
        UserTask?.EventCompleteTask -= OnTaskComplete;
        UserTask?.Cleanup();
        UserTask = null;
    }

    private void OnTaskComplete() => Notificate();
}
