/*
 * Describes a random reward as a tree of nodes, built recursively by Parse, and answers whether a
 * given item can come out of it by searching down to the item leaves.
 */
namespace Korvane.Services.StaticData;

public sealed record ItemDropTreeParameters(string Id, DropParameters? Drop)
{
    public static ItemDropTreeParameters Parse(JsonObject json) =>
        new(json.Identifier("id"), json.Record("drop", DropParameters.Parse));

    public bool CanDropItem(string itemId) => Drop?.CanDropItem(itemId) ?? false;

    public void Clear() => Drop?.Clear();
}

/// <summary>A node of a drop tree: an item, or a list of possible outcomes.</summary>
public sealed record DropParameters(DropTypes Type, List<DropParameters> Drops, string? ItemId)
{
    public static DropParameters Parse(JsonObject json) => json.GetEnum<DropTypes>("type") switch
    {
        DropTypes.Drop => new(DropTypes.Drop, [.. json.Records("nodes", Parse)], null),
        DropTypes.Item => new(DropTypes.Item, [], json.GetValue<string>("item_id")),
        var other => new(other, [], null),
    };

    /// <summary>
    /// An item node compares its own id; other nodes ask their children and stop at the first
    /// match, so a node without children gives false.
    /// </summary>
    public bool CanDropItem(string itemId) =>
        Type == DropTypes.Item ? ItemId == itemId : Drops.Exists(drop => drop.CanDropItem(itemId));

    public void Clear()
    {
        // Children go first, because they can no longer be reached once the list is empty.
        Drops.ForEach(drop => drop.Clear());
        Drops.Clear();
    }
}

public enum DropTypes
{
    None,
    Drop,
    Item,
}
