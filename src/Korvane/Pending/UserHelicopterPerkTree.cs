/*
 * Holds one list of ability ids, empty at first, that callers change in place.
 */
namespace Korvane.Services.UserData;

public sealed class UserHelicopterPerkTree
{
    public List<string> availableAbilities { get; } = [];
}
