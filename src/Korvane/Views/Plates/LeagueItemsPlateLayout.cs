/*
 * Holds the labels, sliders and buttons that LeagueItemsPlateView fills with ticket and reputation
 * values; the reputation bar and both buttons may be absent, so its users must tolerate null
 * there.
 */
namespace Korvane.Views;

public sealed class LeagueItemsPlateLayout : Behaviour
{
    public required Label LeagueTicketsValueText { get; init; }
    public required Label LeagueTicketsTimeText { get; init; }
    public required SceneObject LeagueTicketsTimer { get; init; }
    public required Slider LeagueTicketsSlider { get; init; }
    public Button? LeagueTicketsButton { get; init; }

    public required Label ReputationValueText { get; init; }
    public Slider? ReputationSlider { get; init; }
    public Button? ReputationButton { get; init; }
}
