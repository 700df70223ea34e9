namespace Korvane.Services.UserData;

public sealed record RewardItem(string Id, int Count)
{
    /// <summary>Reads an object that maps item ids to counts.</summary>
    public static List<RewardItem> ParseRewards(JsonObject? data) =>
        data is null ? [] : [.. data.Select(reward => new RewardItem(reward.Key, reward.Value.To<int>()))];
}
