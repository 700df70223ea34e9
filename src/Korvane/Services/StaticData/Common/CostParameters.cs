namespace Korvane.Services.StaticData;

public sealed record ItemCost(string ItemId, int Cost)
{
    public static ItemCost Create(string itemId, int cost) => new(itemId, cost);

    public static ItemCost Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("cost"));
}

/// <summary>A price, written as a list of items.</summary>
public sealed class CostParameters(JsonObject? json)
{
    public List<ItemCost> Items { get; } = [.. json.Records("items", ItemCost.Parse)];

    public static CostParameters Parse(JsonObject? json) => new(json);

    /// <summary>The entry that windows show as the headline price.</summary>
    public ItemCost? GetMainCost() => Items.FirstOrDefault();

    public void Clear() => Items.Clear();
}

/// <summary>A price, written as one object from item id to amount.</summary>
public sealed class NewCostParameters(JsonObject? json)
{
    public List<ItemCost> Items { get; } = [.. json?.Select(item => new ItemCost(item.Key, json.GetValue<int>(item.Key))) ?? []];

    public static NewCostParameters Create(JsonObject? json) => new(json);

    public void Clear() => Items.Clear();
}
