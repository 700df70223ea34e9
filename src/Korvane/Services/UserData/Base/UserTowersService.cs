/*
 * Mirrors the player's towers from the PlayerTowers section, with a second index from a slot to
 * the tower on it. A notification runs its removals, then sends each entry to UpdateTower or
 * AddTower. The slot index is meant for towers on the map: AddTower enters only those, and
 * UpdateTower drops a tower from the slot it has left. An upgraded tower comes with a new id, so
 * it passes through AddTower, which evicts the old one.
 */
namespace Korvane.Services.UserData;

/// <summary>The player's towers, on the map and in the stash.</summary>
public sealed class UserTowersService : Service
{
    private readonly OrderedDictionary<int, UserTowerParameters> _userTowers = [];
    private readonly SortedDictionary<int, UserTowerParameters> _towerForSlotId = [];

    public event Action<UserTowerParameters>? EventUserTowerCreated;

    /// <summary>Raised while the tower can still be looked up.</summary>
    public event Action<int>? EventUserTowerRemoved;

    private static Dictionary<string, TowerParameters> Catalogue => StaticDataService.Instance.TowersService.Towers;

    private static IEnumerable<string?> VisualPaths => Catalogue.Values.Select(tower => tower.VisualParameters?.VisualKey);

    public IReadOnlyList<int> AllTowerId() => _userTowers.Keys;

    public UserTowerParameters? TowerForId(int towerId) => _userTowers.GetValueOrDefault(towerId);

    public UserTowerParameters? TowerParametersForSlotId(int slotId) => _towerForSlotId.GetValueOrDefault(slotId);

    /// <summary>
    /// Includes stashed towers. The list is a fresh copy, so it can be walked while towers come and
    /// go.
    /// </summary>
    public List<UserTowerParameters> TowersForType(string? type) =>
        [.. _userTowers.Values.Where(tower => tower.TowerType == type)];

    public int TowersInStash(string? type) =>
        _userTowers.Values.Count(tower => tower.TowerType == type && tower.Place == UserTowerPlace.inStash);

    public int GetMaxConstructionTime() =>
        TimedObject.LongestTimeLeft(_userTowers.Values.Where(tower => tower.State == UserTowerState.building));

    /// <summary>Loads the looks of all the game's towers: a raided base has some that the player does not.</summary>
    public void PreloadVisualSettings() => VisualAssets.PreloadModels<TowerVisualSettings>(VisualPaths);

    public void UnloadVisualSettings() => VisualAssets.UnloadModels<TowerVisualSettings>(VisualPaths);

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.PlayerTowers, OnUpdateTowers);

    protected override void CleanupImpl()
    {
        _towerForSlotId.Clear();
        _userTowers.Clear(tower => tower.Clear());
    }

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void OnUpdateTowers(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        section.Removed<int>().ForEach(RemoveTower);
        foreach (var entry in section.Upserted())
        {
            // Without an id the entry cannot be matched to a tower, so it is passed over.
            if (entry.Optional<int>("id") is not { } id)
                continue;

            if (TowerForId(id) is { } tower)
                UpdateTower(tower, entry);
            else
                AddTower(id, entry);
        }
    }

    private void RemoveTower(int towerId)
    {
        if (TowerForId(towerId) is not { } tower)
            return;

        EventUserTowerRemoved?.Invoke(towerId);
        // Does nothing when the key is absent, as for a stashed tower, whose SlotId is NoSlot.
        _towerForSlotId.Remove(tower.SlotId);
        _userTowers.Remove(towerId);
        tower.Clear();
    }

    private void AddTower(int towerId, JsonObject entry)
    {
        if (!Catalogue.ContainsKey(entry.Reference("tower_id")))
        {
            Log.Error($"Unknown tower {entry["tower_id"]}");
            return;
        }

        var tower = new UserTowerParameters(towerId, entry);
        // Stored ahead of the eviction below, so that handlers of EventUserTowerRemoved can
        // already find the successor by id.
        _userTowers.Add(towerId, tower);
        if (tower.Place == UserTowerPlace.inMap)
        {
            // If tower 4 on slot 9 is upgraded to tower 12, the entry for 12 finds 4 here and
            // removes it, event included, before 12 takes the slot. The order matters: RemoveTower
            // deletes the slot's key, and would delete the new tower's entry if that were written
            // first.
            if (TowerParametersForSlotId(tower.SlotId) is { } replaced)
                RemoveTower(replaced.Id);
            _towerForSlotId[tower.SlotId] = tower;
        }

        // Raised once the indexes are complete. BuildersService binds a builder here if the tower
        // is still being built.
        EventUserTowerCreated?.Invoke(tower);
    }

    private void UpdateTower(UserTowerParameters tower, JsonObject entry)
    {
        // Kept because UpdateData overwrites SlotId, and the old key is needed to clean the index.
        var formerSlotId = tower.SlotId;
        tower.UpdateData(entry);
        // The comparison leaves the slot alone if it is indexed to another tower. When a tower on
        // slot 5 is stashed, its SlotId goes from 5 to -1, so key 5 is dropped here, and its Place
        // then keeps it from being indexed again below.
        if (tower.SlotId != formerSlotId && TowerParametersForSlotId(formerSlotId) == tower)
            _towerForSlotId.Remove(formerSlotId);

        if (tower.Place == UserTowerPlace.inMap && entry.ContainsKey("slot_id"))
            _towerForSlotId.TryAdd(tower.SlotId, tower);
    }
}
