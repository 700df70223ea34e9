/*
 * Reads one condition of an effect trigger: which quantity to watch, the threshold, how to compare
 * them and whether it may repeat. The three enums name the choices, and the comparison is left to
 * the reader of the record.
 */
namespace Korvane.Services.StaticData;

/// <summary>A quantity of the battle, compared with a threshold.</summary>
public sealed record EffectRequirementsParameter(
    EffectRequirementsType Type,
    float Value,
    EffectRequirementsBehaviour Behaviour,
    EffectRequirementsRepeatBehaviour RepeatBehaviour)
{
    public static EffectRequirementsParameter Parse(JsonObject json) => new(
        json.GetEnum<EffectRequirementsType>("type"),
        json.GetValue<float>("value"),
        json.GetEnum<EffectRequirementsBehaviour>("behaviour"),
        json.GetEnum<EffectRequirementsRepeatBehaviour>("repeat_behaviour"));
}

/// <summary>
/// The type decides how Value is read: 0.3 with HealthPercent means 30 percent of the maximum
/// structure.
/// </summary>
public enum EffectRequirementsType
{
    /// <summary>A share of the maximum structure, from 0 to 1.</summary>
    HealthPercent,
    EnergyCurrent,
    DestroyTowers,
    DestroyDwellings,
    DestroyEnemies,
    NumberOfCrit,
}

public enum EffectRequirementsBehaviour
{
    Less,
    Equal,
    Greater,
    LessOrEqual,
    GreaterOrEqual,
}

/// <summary>
/// Separate from EffectBehaviourTypes, which belongs to the effect rather than to its condition.
/// </summary>
public enum EffectRequirementsRepeatBehaviour
{
    Once,
    Always,
}
