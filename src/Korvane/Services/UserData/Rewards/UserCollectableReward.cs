namespace Korvane.Services.UserData;

/// <summary>A reward that waits to be collected by hand. Unlike the other sections, its keys are in camel case.</summary>
public sealed record UserCollectableReward(string Id, int CreatedAt, Dictionary<string, int> Rewards)
{
    public static UserCollectableReward Parse(JsonObject json) => new(
        json.Reference("collectableRewardId"),
        json.GetValue<int>("createdAt"),
        CollectableRewardParameters.ParseItems(json["rewards"]));

    public void Clear() => Rewards.Clear();
}
