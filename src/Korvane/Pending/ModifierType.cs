/*
 * Modifier kinds; Animation is zero, so an unset value reads as Animation.
 */
namespace Korvane.Services.StaticData;

public enum ModifierType
{
    Animation,
}
