/*
 * Wraps the helicopter's own layout, which must be supplied at creation.
 */
namespace Korvane.Play.Views;

public sealed class HelicopterParentLayout : Behaviour
{
    public required HelicopterLayout HelicopterLayout { get; init; }
}
