/*
 * Keeps a building's production running between server answers. The constructor reads the rates
 * for the player's level and schedules a TaskPeriod on server time, which reports ended periods to
 * the subclass through PeriodComplete. UpdateData moves the end of the running period when the
 * server sends one, and a level-up swaps the rates. Cleanup must be called when the generator is
 * dropped, as it stops the task and leaves the profile's event.
 */
namespace Korvane.Services.UserData;

/// <summary>What both kinds of generator share: a period of server time, and rates that follow the player's level.</summary>
public abstract class PeriodicGenerator : IGenerator
{
    private const float SecondsPerHour = 3600;

    private readonly GeneratorParameters _generatorParameters;
    private GeneratorValue _generatorValue;
    /// <summary>
    /// Set from the constructor until Cleanup; while it is null, both time getters return 0 and
    /// updates of the finish time are ignored.
    /// </summary>
    private TaskPeriod? _task;

    protected PeriodicGenerator(int generatorId, GeneratorParameters parameters, JsonObject entry)
    {
        GeneratorId = generatorId;
        BuildingId = entry.GetValue<int>("building_id");
        _generatorParameters = parameters;
        _generatorValue = parameters.GetValueForPlayerLevel(Profile.Level);
        Profile.EventUserLevelUp += OnUserLevelUp;
        // Has to follow the reading of the rates, because NewTask takes the period's length from
        // them.
        NewTask(entry.GetValue<int>("finish_ts"));
    }

    public event Action? EventValueChanged;

    public event Action? EventCollect;

    public int GeneratorId { get; }

    public int BuildingId { get; }

    public bool Locked { get; protected set; }

    public string ItemType => _generatorParameters.ItemId;

    public abstract int ItemValue { get; set; }

    public abstract int Capacity { get; }

    protected GeneratorValue Rates => _generatorValue;

    private static UserService Profile => PlayerStateService.Instance.UserService;

    public abstract bool CanCollect();

    public abstract int GetCollectedValue();

    public abstract bool ShowCollectProgress();

    public abstract void Collect(Action<INetworkResponse>? callback = null);

    public bool IsFull() => ItemValue >= Capacity;

    public int GetTimeLeft()
    {
        if (_task is null)
            return 0;

        // The running period is already partly over, so only the periods after it count in full.
        // With 35 of 100 held, 20 per period, 60 seconds each and 15 left, 65 / 20 rounds up to 4
        // periods, which gives 15 + 3 * 60 = 195 seconds.
        var periods = MathF.Ceiling((float)(Capacity - ItemValue) / Rates.Quantity);
        return Maths.CeilToInt(GetPeriodTimeLeft() + (periods - 1) * Rates.Period);
    }

    public float GetPeriodTimeLeft() => _task?.GetTimeLeft() ?? 0;

    public int GetQuantityPerHour() => GetQuantityPerHour(Rates);

    public int GetQuantityPerHourInLevel(int level) => GetQuantityPerHour(_generatorParameters.GetValueForPlayerLevel(level));

    public virtual void UpdateData(JsonObject nodeObject)
    {
        if (nodeObject.Optional<int>("finish_ts") is { } finishTs)
            _task?.SetFinishTs(finishTs);
    }

    public virtual void Cleanup()
    {
        SchedulerService.Instance.StopTask(_task);
        _task = null;
        Profile.EventUserLevelUp -= OnUserLevelUp;
    }

    /// <summary>The running period keeps its end; the new length applies from the next one.</summary>
    protected virtual void OnUserLevelUp()
    {
        // Must be replaced before RefreshPeriod, which is given the new length through Rates.
        _generatorValue = _generatorParameters.GetValueForPlayerLevel(Profile.Level);
        _task?.RefreshPeriod(Rates.Period);
    }

    /// <param name="count">How many periods have ended since the last call.</param>
    protected abstract void PeriodComplete(int count);

    /// <summary>The amount after that many periods, before any cap. A long absence must not overflow it.</summary>
    protected int AmountAfter(int periods) => int.CreateSaturating(ItemValue + (long)periods * Rates.Quantity);

    protected void RaiseValueChanged() => EventValueChanged?.Invoke();

    protected void RaiseCollect() => EventCollect?.Invoke();

    /// <summary>
    /// Rounds the number of periods up before multiplying: 5 per 1000 seconds counts as 4 periods,
    /// so 20 an hour and not 18.
    /// </summary>
    private static int GetQuantityPerHour(GeneratorValue rates) =>
        (int)(MathF.Ceiling(SecondsPerHour / rates.Period) * rates.Quantity);

    private void NewTask(int finishTs)
    {
        _task = new TaskPeriod(Rates.Period, NetworkService.Instance.ServerTime, PeriodComplete);
        _task.SetFinishTs(finishTs);
        SchedulerService.Instance.NewTask(_task);
    }
}
