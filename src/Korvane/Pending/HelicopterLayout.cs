/*
 * Holds the helicopter's animator, which can be set only at creation and may be null.
 */
namespace Korvane.Play.Views;

public sealed class HelicopterLayout : Behaviour
{
    public Animator? Animator { get; init; }
}
