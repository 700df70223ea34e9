/*
 * Builds the perk slots of one branch from its catalogue record and passes server progress and new
 * catalogue records on to them. The constructor creates the slots in the record's order, and later
 * updates find them by index without adding any. The dictionary and SlotsSequence hold the same
 * slot objects, so a change reached through one shows in the other.
 */
namespace Korvane.Services.UserData;

/// <summary>A chain of perk slots, each of which opens once the one before it is researched.</summary>
public sealed class UserHelicopterPerkBranch : PerkTreeNode
{
    private readonly Dictionary<int, UserHelicopterPerkSlot> _slots = [];
    private PerkBranchParameters _staticData;

    public UserHelicopterPerkBranch(string helicopterId, string perkTreeId, int branchIndex, PerkBranchParameters staticData)
        : base(helicopterId)
    {
        PerkTreeId = perkTreeId;
        BranchIndex = branchIndex;
        _staticData = staticData;
        PresetSlots();
    }

    public string PerkTreeId { get; }

    public int BranchIndex { get; }

    public List<UserHelicopterPerkSlot> SlotsSequence { get; } = [];

    public PerkBranchParameters GetStaticData() => _staticData;

    public UserHelicopterPerkSlot? GetSlotForIndex(int slotIndex) => _slots.GetValueOrDefault(slotIndex);

    public void RefreshStaticData(PerkBranchParameters staticData)
    {
        _staticData = staticData;
        foreach (var record in staticData.Slots)
            GetSlotForIndex(record.SlotIndex)?.RefreshStaticData(record);
    }

    public void UpdateData(JsonObject dataObject)
    {
        foreach (var entry in dataObject["slots"].Objects())
        {
            var index = entry.GetValue<int>("slot_index");
            // An index without a slot is logged and skipped, and the rest of the entries still
            // apply.
            if (GetSlotForIndex(index) is { } slot)
                slot.UpdateData(entry);
            else
                Log.Warning($"Unknown slot {index}");
        }
    }

    public void Clear()
    {
        _slots.Clear();
        SlotsSequence.Clear();
    }

    private void PresetSlots()
    {
        foreach (var record in _staticData.Slots)
        {
            // LastOrDefault gives the slot added just before, or null for the first one, which
            // therefore has nothing to wait for. The order of the records thus decides the chain.
            var slot = new UserHelicopterPerkSlot(
                HelicopterId, PerkTreeId, BranchIndex, record.SlotIndex, SlotsSequence.LastOrDefault(), record);
            _slots.Add(slot.SlotIndex, slot);
            SlotsSequence.Add(slot);
        }
    }
}
