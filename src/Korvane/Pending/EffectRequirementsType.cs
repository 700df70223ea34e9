/*
 * Type of an effect requirement; HealthPercent is zero and therefore the default.
 */
namespace Korvane.Services.StaticData;

public enum EffectRequirementsType
{
    HealthPercent,
}
