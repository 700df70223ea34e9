/*
 * Gives effects access to their template's animator, which must be set at creation.
 */
namespace Korvane.Effects;

public sealed class AnimatorLayout : Behaviour
{
    public required Animator Animator { get; init; }
}
