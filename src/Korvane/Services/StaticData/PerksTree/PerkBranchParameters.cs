/*
 * Holds one branch of a perk tree, with its slots in a dictionary by index and a sorted list of
 * the same indices that sets the order in which they are walked.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkBranchParameters
{
    private readonly Dictionary<int, PerkSlotParameters> _slots;

    private PerkBranchParameters(JsonObject json)
    {
        Index = json.GetValue<int>("branch_index");
        Visual = json.GetValue<string>("visual");
        // ToDictionary throws on a repeated slot_index, so the indices must be unique within the
        // branch.
        _slots = json.Records("slots", PerkSlotParameters.Parse).ToDictionary(slot => slot.SlotIndex);
        SlotsSequence = [.. _slots.Keys.Order()];
    }

    public int Index { get; }

    /// <summary>The path of its <see cref="PerkTreeBranchVisualSettings"/>.</summary>
    public string? Visual { get; }

    /// <summary>The indices of the slots, ascending.</summary>
    public List<int> SlotsSequence { get; }

    /// <summary>
    /// Runs anew on each enumeration and needs every listed index in _slots, so both must change
    /// together.
    /// </summary>
    public IEnumerable<PerkSlotParameters> Slots => SlotsSequence.Select(index => _slots[index]);

    public static PerkBranchParameters Parse(JsonObject json) => new(json);

    public PerkSlotParameters? GetSlotForIndex(int index) => _slots.GetValueOrDefault(index);

    public void Clear()
    {
        _slots.Clear(slot => slot.Clear());
        SlotsSequence.Clear();
    }
}
