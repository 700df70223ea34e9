/*
 * Describes one level of a perk slot and works out its neighbours from its own index and the
 * slot's number of levels, without looking them up.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkSlotLevelParameters(JsonObject json, int levelsCount)
{
    /// <summary>Counted from 1.</summary>
    public int LevelIndex { get; } = json.GetValue<int>("level_index");

    public NewCostParameters Cost { get; } = NewCostParameters.Create(json.Nested("cost"));
    public string AbilityId { get; } = json.Reference("ability_id");

    /// <summary>
    /// Of three levels, 1 has no previous, 2 lies between 1 and 3, and 3 has no next.
    /// </summary>
    public int? PreviousLevelIndex => LevelIndex >= 2 ? LevelIndex - 1 : null;
    public int? NextLevelIndex => LevelIndex < levelsCount ? LevelIndex + 1 : null;
    public bool IsFirstLevel => PreviousLevelIndex is null;
    public bool IsLastLevel => NextLevelIndex is null;

    public static PerkSlotLevelParameters Parse(JsonObject json, int levelsCount) => new(json, levelsCount);
}
