/*
 * Keeps one UserConsumablesSlot for each slot record in the consumables configuration. PresetSlots
 * rebuilds them when the catalogue loads and at cleanup, and the Consumables section then works on
 * them by id: a removal locks a slot, and an entry opens it and sets its item. No event is raised
 * here, so readers have to look at the slots again through ForeachSlots.
 */
namespace Korvane.Services.UserData;

/// <summary>The consumable slots. Each load of the catalogue makes them anew, locked, until a player state opens them.</summary>
public sealed class UserConsumablesService : Service<UserConsumablesService>
{
    private readonly Dictionary<string, UserConsumablesSlot> _slots = [];

    /// <summary>Visits the slots in the catalogue's order.</summary>
    public void ForeachSlots(Action<string, UserConsumablesSlot>? action)
    {
        foreach (var (slotId, slot) in _slots)
            action?.Invoke(slotId, slot);
    }

    public void PresetSlots()
    {
        _slots.Clear();
        // A repeated SlotId replaces the earlier slot instead of throwing.
        foreach (var record in ConsumablesService.Current?.ConsumablesConfigParameters.Slots ?? [])
            _slots[record.SlotId] = new UserConsumablesSlot(record);
    }

    /// <summary>
    /// Changes only the lock; ItemId stays as it was. An unknown id is ignored.
    /// </summary>
    public void LockSlot(string slotId) => _slots.Find(slotId)?.IsLocked = true;

    public void UpdateSlot(UserConsumableSlotParameters parameters)
    {
        if (_slots.Find(parameters.SlotId) is not { } slot)
            return;

        slot.IsLocked = false;
        slot.UpdateData(parameters);
    }

    protected override bool InitImpl()
    {
        ConsumablesService.Instance.EventSlotsLoaded += PresetSlots;
        return SectionHubs.Observe(PlayerStateEvents.Consumables, Update);
    }

    /// <summary>
    /// Leaves fresh slots, locked and without items, for the next player state. Only TearDownImpl
    /// drops them altogether.
    /// </summary>
    protected override void CleanupImpl() => PresetSlots();

    protected override void TearDownImpl()
    {
        _slots.Clear();
        ConsumablesService.Current?.EventSlotsLoaded -= PresetSlots;
        SectionHubs.Leave(this);
    }

    private void Update(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        section.Removed<string>().ForEach(LockSlot);
        foreach (var entry in section.Upserted())
            UpdateSlot(UserConsumableSlotParameters.Parse(entry));
    }
}
