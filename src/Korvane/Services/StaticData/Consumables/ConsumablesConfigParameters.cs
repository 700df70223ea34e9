/*
 * Holds the whole consumables section: items and groups indexed by id, and slots as a list. An
 * item names its group by GroupId, which GroupById resolves. ConsumablesService starts with an
 * instance built from null and puts a new one in its place whenever the section arrives, so a
 * reference kept from before goes stale.
 */
using Korvane.Services.StaticData.Consumables;

namespace Korvane.Services.StaticData;

public sealed class ConsumablesConfigParameters(JsonObject? json)
{
    /// <summary>
    /// ToDictionary throws on a repeated item_id, so ids must be unique within the section; the
    /// same holds for group_id in Groups.
    /// </summary>
    private readonly Dictionary<string, ConsumablesItemParameters> _items =
        json.Records("items", ConsumablesItemParameters.Parse).ToDictionary(item => item.ItemId);

    public List<ConsumablesSlotParameters> Slots { get; } = [.. json.Records("slots", ConsumablesSlotParameters.Parse)];

    public Dictionary<string, ConsumablesGroupParameters> Groups { get; } =
        json.Records("groups", ConsumablesGroupParameters.Parse).ToDictionary(group => group.GroupId);

    public static ConsumablesConfigParameters Parse(JsonObject? json) => new(json);

    public ConsumablesItemParameters? ItemById(string? itemId) => _items.Find(itemId);

    public ConsumablesGroupParameters? GroupById(string? groupId) => Groups.Find(groupId);

    /// <summary>
    /// Visits the items in dictionary order, which callers should not rely on.
    /// </summary>
    public void ForeachConsumablesItem(Action<string, ConsumablesItemParameters> action)
    {
        foreach (var (itemId, item) in _items)
            action(itemId, item);
    }

    public void Clear()
    {
        Slots.Clear();
        _items.Clear();
        Groups.Clear();
    }
}

/// <summary>
/// Requirement can be null, so test it before reading the player level.
/// </summary>
public sealed record ConsumablesSlotParameters(string SlotId, ConsumablesSlotRequirementParameters? Requirement)
{
    public static ConsumablesSlotParameters Parse(JsonObject json) =>
        new(json.Reference("slot_id"), json.Record("requirements", ConsumablesSlotRequirementParameters.Parse));
}

public sealed record ConsumablesSlotRequirementParameters(int PlayerLevel)
{
    public static ConsumablesSlotRequirementParameters Parse(JsonObject json) => new(json.GetValue<int>("player_level"));
}

public sealed record ConsumablesItemParameters(string ItemId, string GroupId, string AbilityId)
{
    public static ConsumablesItemParameters Parse(JsonObject json) =>
        new(json.Identifier("item_id"), json.Reference("group_id"), json.Reference("ability_id"));
}

public sealed record ConsumablesGroupParameters(string GroupId, VisualParameters VisualParameters)
{
    /// <summary>
    /// The visual part is created even when its JSON is null, which lets ConsumablesService read
    /// VisualKey without a null test.
    /// </summary>
    public static ConsumablesGroupParameters Parse(JsonObject json) =>
        new(json.Identifier("group_id"), VisualParameters.Parse(json.Nested("visual")));
}
