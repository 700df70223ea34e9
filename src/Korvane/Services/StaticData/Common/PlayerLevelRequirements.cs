/*
 * Reads a range of player levels from JSON and tests a level against it; PlayerLevelValues uses it
 * to pick and sort values.
 */
namespace Korvane.Services.StaticData;

/// <summary>A range of player levels, both bounds included.</summary>
public sealed record PlayerLevelRequirements(int MinPlayerLevel, int MaxPlayerLevel)
{
    public static PlayerLevelRequirements Parse(JsonObject json) =>
        new(json.GetValue<int>("min_level_of_player"), json.GetValue<int>("max_level_of_player"));

    /// <summary>
    /// A range of 5 to 5 holds only level 5.
    /// </summary>
    public bool Contains(int playerLevel) => MinPlayerLevel <= playerLevel && playerLevel <= MaxPlayerLevel;
}
