/*
 * Keeps the state, the timer and the neighbours of one map block, while its fixed data is looked
 * up by id on each use. The player actions lock the block and send a request without touching
 * State. The new state and finish time arrive through UpdateData, which raises the events that
 * listeners redraw from.
 */
namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the player state spells them.</summary>
public enum UserBlockState
{
    /// <summary>
    /// With this at -1, locked is 0 and so the enum's default value.
    /// </summary>
    none = -1,
    locked,
    unlocking,
    unlock,
}

public sealed class UserBlock : TimedObject
{
    public const int NoBlock = -1;

    /// <summary>
    /// Throws KeyNotFoundException for an id that no map has. The finish time of 0 differs from
    /// NoTimer, so the first entry in a state other than unlocking sets it to -1 and raises
    /// EventTimingChanged.
    /// </summary>
    public UserBlock(int id, UserBlockState state) : base(id, finishTs: 0)
    {
        State = state;
        Position = GetStaticData().Position;
    }

    /// <summary>Raised when the state changes.</summary>
    public event Action<UserBlock>? EventUserBlockUpdated;

    public int NextBlockId { get; private set; } = NoBlock;

    public int PrevBlockId { get; private set; } = NoBlock;

    public UserBlockState State { get; private set; }

    public BlockParameters GetStaticData() =>
        Maps.BlockParametersForBlockId(Id) ?? throw new KeyNotFoundException($"No map has a block {Id}.");

    public override int GetTimingDuration() => GetStaticData().UnlockingTime;

    public override Vector3 GetWaitPosition() => GetStaticData().UnlockObjectPosition;

    public int GetLevelRequired() => GetStaticData().BlockRequirement?.PlayerLevel ?? 0;

    /// <summary>
    /// True without a requirement or when it names NoBlock. A required block missing from the
    /// player's dictionary counts as not unlocked.
    /// </summary>
    public bool IsRequirementBlockUnlocked() =>
        GetStaticData().BlockRequirement is not { UnlockBlockId: not NoBlock and var required }
        || PlayerStateService.Instance.UserBlocksService.UserBlocks.GetValueOrDefault(required)?.State == UserBlockState.unlock;

    public bool IsAvailable() =>
        PlayerStateService.Instance.UserService.Level >= GetLevelRequired() && IsRequirementBlockUnlocked();

    public void BindPrevBlock(int blockId) => PrevBlockId = blockId;

    public void BindNextBlock(int blockId) => NextBlockId = blockId;

    public void UpdateData(JsonObject entry)
    {
        // State is set before the timer because only unlocking keeps one, so listeners to
        // EventTimingChanged already see the new state. An entry without a state leaves it as it
        // was.
        var before = State;
        State = entry.OptionalEnum<UserBlockState>("state") ?? State;
        UpdateTimer(entry, isStopped: State != UserBlockState.unlocking);
        if (State != before)
            EventUserBlockUpdated?.Invoke(this);
    }

    public void Unlock() => BuildersService.Instance.UnlockBlock(Id, LockUntilAnswered());

    public void Complete(Action? callback = null)
    {
        // Read before sending, since the merged answer has ended the timer by the time the report
        // runs. With a finish at 1000 and a server time of 940, the report gets 60 and not 0.
        var timeLeft = GetTimeLeft();
        Server.CompleteUnlockingBlock(Id, LockUntilAnswered(
            report: () => StatisticEvents.BlockUnlockCompleted(this, isSpeedUp: false, costs: [], timeLeft),
            succeeded: _ => callback?.Invoke(),
            refreshesTasks: true));
    }

    /// <summary>
    /// The callback gets this block's id either way. After a failure it can run again, because the
    /// request is resent and the block stays locked until one succeeds.
    /// </summary>
    public override void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null)
    {
        var timeLeft = GetTimeLeft();
        Server.SpeedUpAndCompleteBlock(Id, itemId, LockUntilAnswered(
            report: () => StatisticEvents.BlockUnlockCompleted(this, isSpeedUp: true, [(itemId, cost)], timeLeft),
            succeeded: _ => callback?.Invoke(true, Id),
            failed: () => callback?.Invoke(false, Id),
            refreshesTasks: true));
    }

    public override void SpeedUp(string itemId, Action? callback = null) =>
        Server.SpeedUpBlock(Id, itemId, LockUntilAnswered(
            report: () => StatisticEvents.BlockSpeedUp(Id, [(itemId, 1)]),
            succeeded: _ => callback?.Invoke()));
}
