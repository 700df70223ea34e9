using Korvane.Services.StaticData.Buildings;

namespace Korvane.Services.StaticData;

/// <summary>One level of one kind of building.</summary>
public sealed class BuildingParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public string Type { get; } = json.Reference("type");

    /// <summary>None at the first level.</summary>
    public string? PrevLevelId { get; internal set; }

    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public BuildingHealthParameters? HealthParameters { get; } = json.Record("health", BuildingHealthParameters.Parse);
    public Common.AbilityParameters? AbilityParameters { get; } = json.ArrayRecord("abilities", Common.AbilityParameters.Parse);
    public LevelingParameters? LevelingParameters { get; } = json.Record("leveling", LevelingParameters.Parse);
    public RequirementParameters? RequirementParameters { get; } = json.Record("requirements", RequirementParameters.Parse);

    /// <summary>None at the last level.</summary>
    public UpgradingParameters? UpgradingParameters { get; } = json.Record("upgrading", UpgradingParameters.Parse);

    public CapacitiesParameters? CapacitiesParameters { get; } = json.ArrayRecord("capacities", CapacitiesParameters.Parse);

    public SecuredCapacitiesParameters? SecuredCapacitiesParameters { get; } =
        json.ArrayRecord("secured_capacities", SecuredCapacitiesParameters.Parse);

    public BuildingAction Action { get; } = json.GetEnum<BuildingAction>("action");

    public BuildingDamageAfterDeathParameters? BuildingDamageAfterDeathParameters { get; } =
        json.Record("damage_after_death", BuildingDamageAfterDeathParameters.Parse);

    public static BuildingParameters Parse(JsonObject json) => new(json);

    public void Clear()
    {
        RequirementParameters?.Clear();
        HealthParameters?.Clear();
        AbilityParameters?.Clear();
        UpgradingParameters?.Clear();
    }
}

/// <summary>The window that a tap on the building opens.</summary>
public enum BuildingAction
{
    None,

    /// <summary>Production of soft currency.</summary>
    ShowMine,

    /// <summary>Tasks.</summary>
    ShowMain,

    ShowHangar,

    /// <summary>Production of fuel.</summary>
    ShowWorkshop,
}
