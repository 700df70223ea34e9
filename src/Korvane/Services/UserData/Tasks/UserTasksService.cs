namespace Korvane.Services.UserData;

/// <summary>The task slots. They are no part of the player state: whoever may have advanced a task asks for them again.</summary>
public sealed class UserTasksService : Service<UserTasksService>
{
    /// <summary>Raised after every recount of <see cref="Notifications"/>.</summary>
    public event Action? EventTaskNotification;

    /// <summary>The slots that want attention, and the chests that the player's reputation would pay for.</summary>
    public int Notifications { get; private set; }

    public Dictionary<string, UserTaskSlotParameters> TaskSlots { get; } = [];

    public List<UserTaskSlotParameters> TaskSlotsSequence { get; } = [];

    /// <param name="callback">Runs only on success, after the slots are merged.</param>
    public void UpdateTasks(Action<INetworkResponse>? callback = null) => NetworkService.Instance.GetTaskSlots(response =>
    {
        if (response.Error == ErrorType.Ok)
        {
            foreach (var entry in response.DataAsJson["slots"].Objects())
                TaskSlots.Find(entry.GetValue<string>("slot_id"))?.UpdateData(entry);

            callback?.Invoke(response);
        }

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    });

    /// <summary>Counts only the slots that are open at the player's level.</summary>
    public int GetSlotStateCount(TaskSlotState state) =>
        TaskSlotsSequence.Count(slot => slot.IsAvailable() && slot.State == state);

    /// <summary>The longest cooldown that is still running.</summary>
    public (bool Found, int Seconds) GetTimeToLastTaskUnlock()
    {
        var seconds = TaskSlotsSequence
            .Where(slot => slot.State == TaskSlotState.COOLDOWN)
            .Select(slot => Maths.CeilToInt(slot.GetCooldownTimeLeft()))
            .Append(0)
            .Max();
        return (seconds > 0, seconds);
    }

    /// <summary>Recounts, with new tasks taken as seen.</summary>
    public void RefreshNotification()
    {
        foreach (var slot in TaskSlotsSequence)
            slot.RefreshNotificate();
        Notificate();
    }

    public void Notificate()
    {
        var chestCost = StaticDataService.Instance.StaticParametersService.TaskChestCost;
        var chests = chestCost == 0 ? 0 : UserItemsService.Instance.AmountOf(StaticItems.Reputation) / chestCost;
        Notifications = TaskSlotsSequence.Count(slot => slot.HasNotificate) + chests;
        EventTaskNotification?.Invoke();
    }

    public void Update(float dt)
    {
        foreach (var slot in TaskSlotsSequence)
            slot.Update(dt);
    }

    protected override bool InitImpl()
    {
        UserItemsService.Instance.EventItemChanged += OnItemChanged;
        TasksService.Instance.EventStaticDataUpdated += PresetTaskSlots;
        return true;
    }

    protected override void CleanupImpl()
    {
        foreach (var slot in TaskSlotsSequence)
        {
            slot.EventCooldownFinished -= OnTaskSlotCooldownFinished;
            slot.EventNotificate -= Notificate;
            slot.Cleanup();
        }

        TaskSlots.Clear();
        TaskSlotsSequence.Clear();
    }

    protected override void TearDownImpl()
    {
        UserItemsService.Current?.EventItemChanged -= OnItemChanged;
        TasksService.Current?.EventStaticDataUpdated -= PresetTaskSlots;
    }

    private void PresetTaskSlots()
    {
        foreach (var record in TasksService.Instance.TaskSlotsSequence.Where(record => !TaskSlots.ContainsKey(record.Id)))
        {
            var slot = new UserTaskSlotParameters(record);
            slot.EventCooldownFinished += OnTaskSlotCooldownFinished;
            slot.EventNotificate += Notificate;
            TaskSlots.Add(slot.Id, slot);
            TaskSlotsSequence.Add(slot);
        }
    }

    private void OnItemChanged(string itemId)
    {
        if (itemId == StaticItems.Reputation)
            RefreshNotification();
    }

    private void OnTaskSlotCooldownFinished() => UpdateTasks();
}
