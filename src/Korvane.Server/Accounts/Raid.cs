namespace Korvane.Server.Accounts;

/// <summary>The battle that was started last and has not been reported.</summary>
/// <param name="Prize">What a win brings, as it was forecast when the battle began.</param>
internal sealed record Raid(
    string Id,
    Match Match,
    int StartedAt,
    string HelicopterId,
    IReadOnlyList<string> Helicopters,
    IReadOnlyList<string> Consumables,
    Prize Prize);

/// <summary>The opponent that the last search found.</summary>
internal sealed record Match(RaidKind Kind, int Difficulty, Profile Opponent, BaseLayout Base);

internal enum RaidKind
{
    Ordinary,
    League,
    Tutorial,
}

internal sealed record Prize(int Coins, int Experience);

/// <summary>What others see of a player or a rival.</summary>
internal sealed record Profile(string Id, string Name, string AvatarId, int Level, int Experience, int Attack, int Defence);
