/*
 * Effect behaviour kinds; None is zero, so an unset value reads as None.
 */
namespace Korvane.Services.StaticData;

public enum EffectBehaviourTypes
{
    None,
}
