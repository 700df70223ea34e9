namespace Korvane.Services.UserData;

/// <summary>What collecting a reward or a perk chest gave.</summary>
public sealed class CollectableRewardParameters(JsonObject? answer)
{
    public Dictionary<string, int> Items { get; } = ParseItems(answer?["reward"]);

    public static CollectableRewardParameters Parse(JsonObject? answer) => new(answer);

    public void Cleanup() => Items.Clear();

    /// <summary>Reads an object that maps item ids to counts, and leaves out what would give nothing.</summary>
    internal static Dictionary<string, int> ParseItems(JsonNode? counts) =>
        RewardItem.ParseRewards(counts as JsonObject)
            .Where(item => item is { Id.Length: > 0, Count: > 0 })
            .ToDictionary(item => item.Id, item => item.Count);
}
