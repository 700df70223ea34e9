/*
 * Reads the reward items and the drop id from an answer; the list of items may be null.
 */
namespace Korvane.Services.UserData;

/// <summary>What the reputation chest gave.</summary>
public sealed record TaskCompleteResponseParameters(List<RewardItem>? Rewards, string DropId)
{
    public static TaskCompleteResponseParameters Parse(JsonObject? data) =>
        new(data.Record("reward", RewardItem.ParseRewards), data.Reference("drop_id"));
}
