/*
 * Parses one slot of a perk branch into levels keyed by index, with a sorted list of the same
 * indices from which the first level is found.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkSlotParameters
{
    private readonly Dictionary<int, PerkSlotLevelParameters> _levels;

    private PerkSlotParameters(JsonObject json)
    {
        SlotIndex = json.GetValue<int>("slot_index");
        Requirement = PerkSlotRequirementParameters.Parse(json.Nested("requirements"));
        // A missing member, or one that is not an array, counts as no levels.
        var levels = json.Member("levels") as JsonArray ?? [];
        // Each level gets the number of raw array entries and tells from it whether it is the
        // last. Level indices must be unique, since ToDictionary throws on a repeated one.
        _levels = levels.Records(level => PerkSlotLevelParameters.Parse(level, levels.Count))
            .ToDictionary(level => level.LevelIndex);
        LevelsSequence = [.. _levels.Keys.Order()];
    }

    public int SlotIndex { get; }
    public PerkSlotRequirementParameters Requirement { get; }

    /// <summary>The indices of the levels, ascending.</summary>
    public List<int> LevelsSequence { get; }

    public static PerkSlotParameters Parse(JsonObject json) => new(json);

    public int GetLevelsCount() => _levels.Count;

    /// <summary>
    /// Takes the lowest index present, whether or not that is 1, and gives null when there are no
    /// levels.
    /// </summary>
    public PerkSlotLevelParameters? GetFirstLevelData() => LevelsSequence is [var first, ..] ? _levels[first] : null;

    public PerkSlotLevelParameters? GetLevelParametersForLevelIndex(int levelIndex) => _levels.GetValueOrDefault(levelIndex);

    public void Clear()
    {
        _levels.Clear(level => level.Cost.Clear());
        LevelsSequence.Clear();
    }
}

public sealed record PerkSlotRequirementParameters(int HelicopterLevel)
{
    public static PerkSlotRequirementParameters Parse(JsonObject? json) => new(json.GetValue<int>("helicopter_level"));
}
