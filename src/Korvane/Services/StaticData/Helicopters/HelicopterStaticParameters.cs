/*
 * Gathers everything known about one helicopter level, with each section of the JSON parsed by its
 * own type. Most sections can be null, so callers test them before use. Levels of one helicopter
 * share Type and differ in Id, and UpgradingParameters leads from one level to the next.
 */
using Korvane.Services.StaticData.Helicopters;

namespace Korvane.Services.StaticData;

/// <summary>One level of one type of helicopter.</summary>
public sealed class HelicopterStaticParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public string Type { get; } = json.Reference("type");
    /// <summary>
    /// This type comes from the Helicopters namespace imported above; consumables and dwellings
    /// have their own classes of the same name.
    /// </summary>
    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public ShotParameters? ShotParameters { get; } = json.Record("shoot", ShotParameters.Parse);
    public HelicopterHealthParameters? HealthParameters { get; } = json.Record("health", HelicopterHealthParameters.Parse);
    public LevelingParameters? LevelingParameters { get; } = json.Record("leveling", LevelingParameters.Parse);
    public RequirementParameters? RequirementParameters { get; } = json.Record("requirements", RequirementParameters.Parse);

    /// <summary>The blueprints that building the helicopter takes.</summary>
    public CostParameters? CostParameters { get; } = json.Nested("construction").Record("cost", CostParameters.Parse);

    /// <summary>None at the last level.</summary>
    public UpgradingParameters? UpgradingParameters { get; } = json.Record("upgrading", UpgradingParameters.Parse);

    public int FuelPerBattle { get; } = json.GetValue<int>("fuel_per_battle");

    public static HelicopterStaticParameters Parse(JsonObject json) => new(json);

    /// <summary>
    /// Empties the collections inside the sections but keeps the sections themselves, so properties
    /// do not turn null. The construction cost and the upgrade cost are separate objects, and each
    /// is cleared.
    /// </summary>
    public void Clear()
    {
        HealthParameters?.Clear();
        RequirementParameters?.Clear();
        CostParameters?.Clear();
        UpgradingParameters?.Clear();
    }
}
