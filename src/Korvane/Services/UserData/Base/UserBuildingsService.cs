/*
 * Mirrors the player's buildings from the PlayerBuildings section of the player state, with one
 * index by building id and one by slot id. A notification first drops the removed ids, then
 * updates the known buildings in place and creates the others, and the two events announce what
 * came and went. Both indexes hold the same objects, so code that adds or removes a building has
 * to keep the two in step.
 */
namespace Korvane.Services.UserData;

public sealed class UserBuildingsService : Service
{
    private readonly OrderedDictionary<int, UserBuildingParameters> _userBuildings = [];
    private readonly SortedDictionary<int, UserBuildingParameters> _buildingForSlotId = [];

    public event Action<UserBuildingParameters>? EventUserBuildingCreated;

    /// <summary>Raised while the building can still be looked up.</summary>
    public event Action<int>? EventUserBuildingRemoved;

    private static Dictionary<string, BuildingParameters> Catalogue => StaticDataService.Instance.BuildingsService.Buildings;

    /// <summary>
    /// Runs over the whole catalogue, not just the player's buildings, and is evaluated afresh at
    /// each enumeration. A record without visual parameters yields null.
    /// </summary>
    private static IEnumerable<string?> VisualPaths => Catalogue.Values.Select(building => building.VisualParameters?.VisualKey);

    public IReadOnlyList<int> AllBuildingId() => _userBuildings.Keys;

    public UserBuildingParameters? BuildingForId(int buildingId) => _userBuildings.GetValueOrDefault(buildingId);

    public UserBuildingParameters? BuildingParametersForSlotId(int slotId) => _buildingForSlotId.GetValueOrDefault(slotId);

    public UserBuildingParameters? BuildingForType(string? type) =>
        _userBuildings.Values.FirstOrDefault(building => building.BuildingType == type);

    /// <summary>
    /// Only buildings still under construction count; the others are filtered out before their
    /// timers are compared.
    /// </summary>
    public int GetMaxConstructionTime() =>
        TimedObject.LongestTimeLeft(_userBuildings.Values.Where(building => building.State == UserTowerState.building));

    public void PreloadVisualSettings() => VisualAssets.PreloadModels<BuildingVisualSettings>(VisualPaths);

    public void UnloadVisualSettings() => VisualAssets.UnloadModels<BuildingVisualSettings>(VisualPaths);

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.PlayerBuildings, OnUpdateBuildings);

    protected override void CleanupImpl()
    {
        _buildingForSlotId.Clear();
        _userBuildings.Clear(building => building.Clear());
    }

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void OnUpdateBuildings(Notification<PlayerStateEvents> notification)
    {
        // Data of another kind, null included, leaves the buildings as they are.
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        // Removals come first so that a freed slot can be taken in the same section. If building 7
        // leaves slot 3 and building 8 arrives there, slot 3 is empty when 8 is added; the other
        // way round, TryAdd would find 7 and not index 8.
        section.Removed<int>().ForEach(RemoveBuilding);
        foreach (var entry in section.Upserted())
        {
            var id = entry.GetValue<int>("id");
            if (BuildingForId(id) is { } building)
                building.UpdateData(entry);
            else
                AddBuilding(id, entry);
        }
    }

    private void RemoveBuilding(int buildingId)
    {
        if (BuildingForId(buildingId) is not { } building)
            return;

        EventUserBuildingRemoved?.Invoke(buildingId);
        _buildingForSlotId.Remove(building.SlotId);
        _userBuildings.Remove(buildingId);
        building.Clear();
    }

    // Unlike a tower, a new building does not displace the one on its slot.
    private void AddBuilding(int buildingId, JsonObject entry)
    {
        // Checked before anything is stored, so an unknown key costs only its own entry and the
        // loop goes on with the next.
        if (!Catalogue.ContainsKey(entry.Reference("building_id")))
        {
            Log.Error($"Unknown building {entry["building_id"]}");
            return;
        }

        var building = new UserBuildingParameters(buildingId, entry);
        _userBuildings.Add(buildingId, building);
        _buildingForSlotId.TryAdd(building.SlotId, building);
        // Raised last, so that a handler can already find the building by its id.
        EventUserBuildingCreated?.Invoke(building);
    }
}
