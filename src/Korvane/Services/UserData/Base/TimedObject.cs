namespace Korvane.Services.UserData;

/// <summary>
/// The timer and the lock of a block, slot, tower or building. Its actions only ask: what they change comes back in the
/// player state, which is merged before their callbacks run.
/// </summary>
public abstract class TimedObject(int id, int finishTs) : ITiming, ILockable
{
    public const int NoTimer = -1;

    protected const int NoTower = -1;

    public event Action? EventLockChanged;

    public event Action? EventTimingChanged;

    /// <summary>The account no longer holds this object, so its timer will never be heard of again.</summary>
    public event Action? EventDiscarded;

    public bool Locked
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            EventLockChanged?.Invoke();
        }
    }

    public int Id => id;

    public int FinishTs { get; private set; } = finishTs;

    public Vector3 Position { get; set; }

    protected static NetworkService Server => NetworkService.Instance;

    protected static MapsService Maps => StaticDataService.Instance.MapsService;

    /// <summary>Seconds until the last of the timers ends; 0 when all have.</summary>
    public static int LongestTimeLeft(IEnumerable<TimedObject> objects) =>
        objects.Select(timed => timed.GetTimeLeft()).Append(0).Max();

    public int GetTimeLeft() => FinishTs == NoTimer ? 0 : FinishTs - Server.ServerTime;

    public bool IsTimingFree() => GetTimeLeft() < StaticDataService.Instance.StaticParametersService.FinishNowFreeBorder;

    public bool IsTimingReady() => GetTimeLeft() <= 0;

    public virtual Vector3 GetWaitPosition() => Position;

    public abstract int GetTimingDuration();

    public abstract void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null);

    public abstract void SpeedUp(string itemId, Action? callback = null);

    public void Clear() => EventDiscarded?.Invoke();

    /// <summary>Takes an entry's finish time, unless the object's state is one without a timer.</summary>
    protected void UpdateTimer(JsonObject entry, bool isStopped)
    {
        var sent = entry.Optional<int>("finish_ts") ?? FinishTs;
        var finishTs = isStopped ? NoTimer : sent;
        if (sent == FinishTs && finishTs == FinishTs)
            return;

        FinishTs = finishTs;
        EventTimingChanged?.Invoke();
    }

    /// <summary>
    /// Locks the object and makes the callback of its request. An error leaves the object locked, since the request stays in
    /// the queue and the callback runs again when it is resent.
    /// </summary>
    /// <param name="report">Queues the analytics event of a success, before the object is unlocked.</param>
    /// <param name="succeeded">Gets the answer's body, after the object is unlocked.</param>
    /// <param name="failed">Runs for every failed answer.</param>
    /// <param name="refreshesTasks">Whether a success can advance a task.</param>
    protected ResultCallback LockUntilAnswered(
        Action? report = null, Action<JsonObject>? succeeded = null, Action? failed = null, bool refreshesTasks = false)
    {
        Locked = true;
        return response =>
        {
            if (response.Error == ErrorType.Ok)
            {
                report?.Invoke();
                Locked = false;
                succeeded?.Invoke(response.DataAsJson);
                if (refreshesTasks)
                    UserTasksService.Instance.UpdateTasks();
            }
            else
            {
                failed?.Invoke();
            }

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        };
    }

    /// <summary>The same for a request whose caller is told the id of the tower in the answer.</summary>
    protected ResultCallback LockUntilTowerArrives(
        Action<bool, int>? callback, Action? report = null, bool refreshesTasks = false) =>
        LockUntilAnswered(
            report,
            succeeded: answer => callback?.Invoke(true, GetTowerId(answer)),
            failed: () => callback?.Invoke(false, NoTower),
            refreshesTasks);

    private static int GetTowerId(JsonObject answer) =>
        answer["player_state"] is JsonObject state
        && state["towers"] is JsonObject towers
        && towers["upset"] is JsonArray and [JsonObject first, ..]
            ? first.Optional<int>("id") ?? NoTower
            : NoTower;
}
