/*
 * Whole numbers by item key; the dictionary starts empty and can be filled but not replaced.
 */
namespace Korvane.Services.UserData;

public sealed class CollectableRewardParameters
{
    public Dictionary<string, int> Items { get; } = [];
}
