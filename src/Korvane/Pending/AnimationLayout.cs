/*
 * Carries a clip player that may be null, so callers check it as TowerPreview does.
 */
namespace Korvane.Play.Effects;

public sealed class AnimationLayout : Behaviour
{
    public ClipPlayer? Animation { get; init; }
}
