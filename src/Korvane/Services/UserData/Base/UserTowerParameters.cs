namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the player state spells them.</summary>
public enum UserTowerPlace
{
    none = -1,
    inMap,
    inStash,
}

/// <summary>The state of a tower or a building, spelled as the player state spells it.</summary>
public enum UserTowerState
{
    none = -1,
    building,
    built,
}

/// <summary>One of the player's towers, at one level: an upgrade arrives as a new tower with a new id.</summary>
public sealed class UserTowerParameters : TimedObject, IUpgradable
{
    public UserTowerParameters(int id, JsonObject entry) : base(id, finishTs: 0)
    {
        TowerId = entry.Reference("tower_id");
        var record = GetStaticData();
        TowerType = record.Type;
        CanUpgrade = record.UpgradingParameters is not null;
        UpdateData(entry);
    }

    /// <summary>Raised when the slot, the place or the state changes.</summary>
    public event Action? EventUserTowerUpdated;

    /// <summary>The key of its level in the catalogue.</summary>
    public string TowerId { get; }

    public string TowerType { get; }

    public bool CanUpgrade { get; }

    public UserTowerPlace Place { get; private set; } = UserTowerPlace.none;

    public UserTowerState State { get; private set; } = UserTowerState.none;

    public int SlotId { get; private set; } = UserSlot.NoSlot;

    public Vector3 Rotation { get; set; }

    private static Dictionary<string, TowerParameters> Catalogue => StaticDataService.Instance.TowersService.Towers;

    public TowerParameters GetStaticData() => Catalogue[TowerId];

    /// <summary>The level below, or the tower's own at the first level.</summary>
    public TowerParameters GetPrevStaticData() => Catalogue.Find(GetStaticData().PrevLevelTypeKey) ?? GetStaticData();

    public TowerParameters? GetNextStaticData() => Catalogue.Find(GetUpgradingParameters()?.To);

    public UpgradingParameters? GetUpgradingParameters() => GetStaticData().UpgradingParameters;

    public override int GetTimingDuration() =>
        string.IsNullOrEmpty(GetStaticData().PrevLevelTypeKey)
            ? GetStaticData().ConstructionParameters?.Time ?? 0
            : GetPrevStaticData().UpgradingParameters?.Time ?? 0;

    public void UpdateData(JsonObject entry)
    {
        var before = (SlotId, Place, State);
        if (entry.Optional<int>("slot_id") is { } slotId && slotId != SlotId)
            MoveTo(slotId);

        if (entry.TryGetEnum("place", out UserTowerPlace place))
        {
            Place = place;
            if (place == UserTowerPlace.inStash)
                SlotId = UserSlot.NoSlot;
        }

        State = entry.OptionalEnum<UserTowerState>("state") ?? State;
        UpdateTimer(entry, isStopped: State == UserTowerState.built);
        if ((SlotId, Place, State) != before)
            EventUserTowerUpdated?.Invoke();
    }

    public void Complete(Action<bool, int>? callback = null)
    {
        var timeLeft = GetTimeLeft();
        Server.CompleteBuildingTower(Id, LockUntilTowerArrives(
            callback,
            report: () => StatisticEvents.TowerBuildCompleted(this, speedUp: false, costs: [], timeLeft),
            refreshesTasks: true));
    }

    public override void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null)
    {
        var timeLeft = GetTimeLeft();
        Server.SpeedUpAndCompleteTower(Id, itemId, LockUntilTowerArrives(
            callback,
            report: () => StatisticEvents.TowerBuildCompleted(this, speedUp: true, [(itemId, cost)], timeLeft),
            refreshesTasks: true));
    }

    public override void SpeedUp(string itemId, Action? callback = null) =>
        Server.SpeedUpTower(Id, itemId, LockUntilAnswered(
            report: () => StatisticEvents.TowerSpeedUp(TowerId, GetStaticData().LevelingParameters?.Level ?? 0, [(itemId, 1)]),
            succeeded: _ => callback?.Invoke()));

    /// <summary>The callback gets the id of the tower that takes this one's place.</summary>
    public void Upgrade(Action<bool, int>? callback = null) =>
        BuildersService.Instance.UpgradeTower(Id, LockUntilTowerArrives(callback));

    public void StashTower(Action<bool, int>? callback = null) => Server.StashTower(Id, LockUntilTowerArrives(callback));

    public void UnstashTower(UserSlot slot, Action<bool, int>? callback = null)
    {
        // Ahead of the answer, so that the waiting marker stands where the tower is going.
        (Position, Rotation) = (slot.Position, slot.Rotation);
        Server.UnstashTower(Id, slot.Id, LockUntilTowerArrives(callback));
    }

    private void MoveTo(int slotId)
    {
        SlotId = slotId;
        if (Maps.SlotParametersForSlotId(slotId) is { } slot)
            (Position, Rotation) = (slot.Position, slot.Rotation);
    }
}
