/*
 * Rewards of a mail; the list starts empty and can be filled but not replaced.
 */
namespace Korvane.Services.UserData;

public sealed class MailRewardsParameters
{
    public List<RewardItemParameters> Items { get; } = [];
}
