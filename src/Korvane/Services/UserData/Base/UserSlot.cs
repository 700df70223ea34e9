/*
 * Holds one slot of the map: its state, its unlock timer and the requests that unlock it, hurry it
 * or start a tower on it. News from the server enters through UpdateData, which sets the state,
 * then the timer, then raises the event. The request methods leave State alone and only send a
 * call, with the caller's callback wrapped by one of the LockUntil methods. Place, requirements
 * and duration come from the static record for the id.
 */
namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the player state spells them.</summary>
public enum UserSlotState
{
    none = -1,
    locked = 0,
    unlocking = 1,
    unlocked = 2,
    /// <summary>
    /// The numbers do not follow the order of the lines: unconfirmed is 5, above built at 4, so a
    /// test such as State &gt;= built would take it in too.
    /// </summary>
    unconfirmed = 5,
    building = 3,
    built = 4,
}

/// <summary>The place of one tower or building.</summary>
public sealed class UserSlot : TimedObject
{
    public const int NoSlot = -1;

    public UserSlot(int id, UserSlotState state) : base(id, NoTimer)
    {
        // Throws if no map has this id, so a slot cannot be made without its record.
        var record = GetStaticData();
        State = state;
        Position = record.Position;
        Rotation = record.Rotation;
    }

    /// <summary>Raised when the state changes.</summary>
    public event Action<UserSlot>? EventUserSlotUpdated;

    public UserSlotState State { get; private set; }

    public Vector3 Rotation { get; }

    public SlotParameters GetStaticData() =>
        Maps.SlotParametersForSlotId(Id) ?? throw new KeyNotFoundException($"No map has a slot {Id}.");

    public override int GetTimingDuration() => GetStaticData().UnlockingTime;

    /// <summary>
    /// True when there is no requirement, when it names NoSlot, or when the required slot is in any
    /// state but locked and unlocking. A required slot that is missing from UserSlots gives null,
    /// which fails the pattern and counts as not unlocked.
    /// </summary>
    public bool IsRequirementSlotUnlocked() =>
        GetStaticData().SlotRequirement is not { UnlockSlotId: not NoSlot and var required }
        || PlayerStateService.Instance.UserSlotsService.UserSlots.GetValueOrDefault(required)
            is { State: not (UserSlotState.locked or UserSlotState.unlocking) };

    /// <summary>
    /// Without a requirement the level needed is 0.
    /// </summary>
    public bool IsAvailable() =>
        PlayerStateService.Instance.UserService.Level >= (GetStaticData().SlotRequirement?.PlayerLevel ?? 0)
        && IsRequirementSlotUnlocked();

    public void UpdateData(JsonObject entry)
    {
        var before = State;
        // An entry without a state keeps the present one.
        State = entry.OptionalEnum<UserSlotState>("state") ?? State;
        // Needs the new state, since the timer runs only while the slot is unlocking. It also has
        // to precede the event, because BuildersService reads the timer as soon as it hears of the
        // change.
        UpdateTimer(entry, isStopped: State != UserSlotState.unlocking);
        if (State != before)
            EventUserSlotUpdated?.Invoke(this);
    }

    public void Unlock(Action? callback = null) =>
        BuildersService.Instance.UnlockSlot(Id, LockUntilAnswered(succeeded: _ => callback?.Invoke()));

    public void Complete(Action? callback = null)
    {
        // Read now, because the report runs later, when the time left may differ.
        var timeLeft = GetTimeLeft();
        Server.CompleteUnlockingSlot(Id, LockUntilAnswered(
            report: () => StatisticEvents.BlockSlotUnlockCompleted(this, isSpeedUp: false, costs: [], timeLeft),
            succeeded: _ => callback?.Invoke(),
            refreshesTasks: true));
    }

    /// <summary>
    /// The callback gets the outcome and the slot's id. Unlike the one of Complete, it is called on
    /// failure too.
    /// </summary>
    public override void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null)
    {
        var timeLeft = GetTimeLeft();
        Server.SpeedUpAndCompleteSlot(Id, itemId, LockUntilAnswered(
            report: () => StatisticEvents.BlockSlotUnlockCompleted(this, isSpeedUp: true, [(itemId, cost)], timeLeft),
            succeeded: _ => callback?.Invoke(true, Id),
            failed: () => callback?.Invoke(false, Id),
            refreshesTasks: true));
    }

    public override void SpeedUp(string itemId, Action? callback = null) =>
        Server.SpeedUpSlot(Id, itemId, LockUntilAnswered(
            report: () => StatisticEvents.SlotSpeedUp(Id, [(itemId, 1)]),
            succeeded: _ => callback?.Invoke()));

    /// <summary>Starts building a tower here. The callback gets the new tower's id.</summary>
    public void CreateTower(string towerId, Action<bool, int>? callback = null) =>
        BuildersService.Instance.CreateTower(Id, towerId, LockUntilTowerArrives(callback));
}
