/*
 * Behaviour of an effect requirement; an unset value reads as Less.
 */
namespace Korvane.Services.StaticData;

public enum EffectRequirementsBehaviour
{
    Less,
}
