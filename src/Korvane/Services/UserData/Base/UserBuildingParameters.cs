/*
 * Joins a building's catalogue record, its slot's place on the map and its state and timer from
 * the player state. The constructor fixes the identity and place, then hands the same entry to
 * UpdateData, which takes all later changes. Requests only lock the building until a successful
 * answer.
 */
namespace Korvane.Services.UserData;

/// <summary>One of the player's buildings. It never moves, takes no builder and reports nothing to analytics.</summary>
public sealed class UserBuildingParameters : TimedObject, IUpgradable
{
    /// <summary>
    /// BuildingId has to be set before the type is read, as the lookup uses it and throws for an
    /// unknown key. An unknown slot leaves position and rotation at zero.
    /// </summary>
    public UserBuildingParameters(int id, JsonObject entry) : base(id, finishTs: 0)
    {
        BuildingId = entry.Reference("building_id");
        SlotId = entry.GetValue<int>("slot_id");
        BuildingType = GetStaticData().Type;
        if (Maps.SlotParametersForSlotId(SlotId) is { } slot)
            (Position, Rotation) = (slot.Position, slot.Rotation);

        UpdateData(entry);
    }

    /// <summary>Raised when the state changes.</summary>
    public event Action? EventUserBuildingUpdated;

    /// <summary>The key of its level in the catalogue.</summary>
    public string BuildingId { get; }

    /// <summary>
    /// Copied once from the record, like the id: UpdateData reads neither, so another level needs a
    /// new object.
    /// </summary>
    public string BuildingType { get; }

    public UserTowerState State { get; private set; } = UserTowerState.none;

    public Vector3 Rotation { get; }

    public int SlotId { get; }

    private static Dictionary<string, BuildingParameters> Catalogue => StaticDataService.Instance.BuildingsService.Buildings;

    public BuildingParameters GetStaticData() => Catalogue[BuildingId];

    /// <summary>The level below, or the building's own at the first level.</summary>
    public BuildingParameters GetPrevStaticData() => Catalogue.Find(GetStaticData().PrevLevelId) ?? GetStaticData();

    public UpgradingParameters? GetUpgradingParameters() => GetStaticData().UpgradingParameters;

    /// <summary>
    /// Follows the upgrade step's target key and reads that record's requirements, not those of the
    /// current level. Null when no such record is found.
    /// </summary>
    public RequirementParameters? GetNextRequirements() => Catalogue.Find(GetUpgradingParameters()?.To)?.RequirementParameters;

    /// <summary>
    /// A step's time is stored with the level it starts from. If the level 1 record upgrades in 300
    /// seconds, a level 2 building reports 300.
    /// </summary>
    public override int GetTimingDuration() => GetPrevStaticData().UpgradingParameters?.Time ?? 0;

    public void UpdateData(JsonObject entry)
    {
        // Only the built state stops the timer; any other, none included, keeps the finish time.
        var before = State;
        State = entry.OptionalEnum<UserTowerState>("state") ?? State;
        UpdateTimer(entry, isStopped: State == UserTowerState.built);
        if (State != before)
            EventUserBuildingUpdated?.Invoke();
    }

    /// <summary>
    /// The callback runs after unlocking and only on success.
    /// </summary>
    public void Complete(Action? callback = null) =>
        Server.CompleteBuilding(Id, LockUntilAnswered(succeeded: _ => callback?.Invoke()));

    /// <summary>
    /// No tower is involved, so the callback gets NoTower on success and failure alike, and only
    /// the flag tells them apart.
    /// </summary>
    public override void SpeedUpAndComplete(string itemId, int cost, Action<bool, int>? callback = null) =>
        Server.SpeedUpAndCompleteBuilding(Id, itemId, LockUntilAnswered(
            succeeded: _ => callback?.Invoke(true, NoTower),
            failed: () => callback?.Invoke(false, NoTower)));

    public override void SpeedUp(string itemId, Action? callback = null) =>
        Server.SpeedUpBuilding(Id, itemId, LockUntilAnswered(succeeded: _ => callback?.Invoke()));

    /// <summary>
    /// Nothing changes here but the lock; the outcome is seen through UpdateData.
    /// </summary>
    public void Upgrade() => Server.UpgradeBuilding(Id, LockUntilAnswered());
}
