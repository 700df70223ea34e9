/*
 * Gathers what is known of one tower level from its JSON record, with a nullable part for each
 * nested section. TowersService keys these objects by Id, sets PrevLevelTypeKey after all of them
 * are loaded, and calls Clear before it loads the next set. The using directive selects the tower
 * version of VisualParameters.
 */
using Korvane.Services.StaticData.Towers;

namespace Korvane.Services.StaticData;

/// <summary>One level of one kind of tower.</summary>
public sealed class TowerParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public string Type { get; } = json.Reference("type");

    /// <summary>The id of the level below; none at the first level.</summary>
    public string? PrevLevelTypeKey { get; internal set; }

    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public ShotParameters? ShotParameters { get; } = json.Record("shoot", ShotParameters.Parse);
    public TowerHealthParameters? HealthParameters { get; } = json.Record("health", TowerHealthParameters.Parse);
    public bool DeleteEffectsAfterDeath { get; } = json.GetValue<bool>("delete_effects_after_death");
    /// <summary>
    /// The key is plural, but a single record is kept, so a tower level has at most one ability
    /// here.
    /// </summary>
    public Common.AbilityParameters? AbilityParameters { get; } = json.ArrayRecord("abilities", Common.AbilityParameters.Parse);
    public LevelingParameters? LevelingParameters { get; } = json.Record("leveling", LevelingParameters.Parse);

    public TowerRequirementParameters? RequirementParameters { get; } =
        json.Record("requirements", TowerRequirementParameters.Parse);

    /// <summary>
    /// Its presence decides whether TowersService puts the tower in ConstructionSequence; null
    /// keeps it out.
    /// </summary>
    public ConstructionParameters? ConstructionParameters { get; } = json.Record("construction", ConstructionParameters.Parse);

    /// <summary>None at the last level.</summary>
    public UpgradingParameters? UpgradingParameters { get; } = json.Record("upgrading", UpgradingParameters.Parse);

    public TowerDamageAfterDeathParameters? TowerDamageAfterDeathParameters { get; } =
        json.Record("damage_after_death", TowerDamageAfterDeathParameters.Parse);

    public static TowerParameters Parse(JsonObject json) => new(json);

    /// <summary>Damage per second, averaged over a burst and its pause.</summary>
    public float GetDps() =>
        ShotParameters is { } shot && shot.AttackDelay + shot.AttackDuration != 0
            ? shot.AttackDuration * (shot.RateOfFire * shot.Damage / (shot.AttackDelay + shot.AttackDuration))
            : 0;

    /// <summary>
    /// A missing leveling section counts as power 0, so callers need no null check.
    /// </summary>
    public int GetPower() => LevelingParameters?.Power ?? 0;

    /// <summary>
    /// Empties the nested parts but keeps the references to them, so code still holding this tower
    /// after a reload sees emptied parts. Visual, shot, leveling and after-death data are not
    /// touched.
    /// </summary>
    public void Clear()
    {
        HealthParameters?.Clear();
        AbilityParameters?.Clear();
        RequirementParameters?.Clear();
        ConstructionParameters?.Clear();
        UpgradingParameters?.Clear();
    }
}
