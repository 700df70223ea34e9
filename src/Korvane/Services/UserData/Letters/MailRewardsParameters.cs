/*
 * Reads a message's rewards once, at construction; Mail takes a new instance when an update brings
 * rewards.
 */
namespace Korvane.Services.UserData;

/// <summary>The items attached to a message.</summary>
public sealed class MailRewardsParameters(JsonObject data)
{
    public List<RewardItemParameters> Items { get; } = [.. data.Records("items", RewardItemParameters.Parse)];

    public bool Consumed { get; } = Mail.Flag(data, "consumed");

    public static MailRewardsParameters Parse(JsonObject data) => new(data);
}
