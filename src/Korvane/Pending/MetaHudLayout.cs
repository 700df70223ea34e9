/*
 * Two containers, for timings and for health bars, both required at creation.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class MetaHudLayout : Behaviour
{
    public required UiObject TimingContainer { get; init; }
    public required UiObject HealthBarsContainer { get; init; }
}
