/*
 * Repeat rule of an effect requirement; an unset value reads as Once.
 */
namespace Korvane.Services.StaticData;

public enum EffectRequirementsRepeatBehaviour
{
    Once,
}
