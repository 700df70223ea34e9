/*
 * Pairs an item's id with the number granted as a reward.
 */
namespace Korvane.Services.StaticData;

public sealed record RewardItemParameters(string ItemId, int Count)
{
    public static RewardItemParameters Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("count"));
}
