namespace Korvane.Services.UserData;

/// <summary>An amount of an item, as a price or as a reward.</summary>
public sealed record ProductItemParameters(string Id, int Value)
{
    /// <summary>The amount's key is "cost" in a reward too.</summary>
    public static ProductItemParameters Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("cost"));

    /// <summary>Reads an object that maps item ids to counts.</summary>
    internal static IEnumerable<ProductItemParameters> ParseCounts(JsonNode? counts) =>
        RewardItem.ParseRewards(counts as JsonObject).Select(item => new ProductItemParameters(item.Id, item.Count));
}
