/*
 * Keeps a UserSlot for each slot of the current map, keyed by slot id. A change of map in
 * UserLevelService rebuilds the set through PresetSlots, and the PlayerSlots section then updates
 * the slots in it, so the map has to be known before slot entries can take effect. A rebuild makes
 * new objects, so whoever listens to single slots must subscribe again on EventSlotsSet.
 */
namespace Korvane.Services.UserData;

/// <summary>The slots of the player's map. They all start locked, and the player state lists those that are not.</summary>
public sealed class UserSlotsService : Service
{
    public event Action? EventSlotsSet;

    /// <summary>Raised after every section, whether or not it changed a slot.</summary>
    public event Action? EventUserSlotUpdated;

    public Dictionary<int, UserSlot> UserSlots { get; } = [];

    private static UserLevelService Level => PlayerStateService.Instance.UserLevelService;

    public int GetMaxUnlockingTime() =>
        TimedObject.LongestTimeLeft(UserSlots.Values.Where(slot => slot.State == UserSlotState.unlocking));

    protected override bool InitImpl()
    {
        Level.EventUserLevelUpdated += PresetSlots;
        return SectionHubs.Observe(PlayerStateEvents.PlayerSlots, OnUpdateSlots);
    }

    protected override void CleanupImpl() => UserSlots.Clear(slot => slot.Clear());

    protected override void TearDownImpl()
    {
        Level.EventUserLevelUpdated -= PresetSlots;
        SectionHubs.Leave(this);
    }

    private void PresetSlots()
    {
        CleanupImpl();
        // A map without slots gives an empty set, and EventSlotsSet is raised all the same.
        foreach (var record in StaticDataService.Instance.MapsService.AllSlotsForMapId(Level.MapId) ?? [])
            UserSlots.Add(record.Id, new UserSlot(record.Id, UserSlotState.locked));

        EventSlotsSet?.Invoke();
    }

    private void OnUpdateSlots(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonArray section)
            return;

        foreach (var entry in section.Objects())
        {
            // Entries without an id, or for a slot that is not on the current map, are skipped.
            if (entry.Optional<int>("slot_id") is { } id)
                UserSlots.GetValueOrDefault(id)?.UpdateData(entry);
        }

        EventUserSlotUpdated?.Invoke();
    }
}
