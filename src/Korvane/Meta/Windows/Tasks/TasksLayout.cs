/*
 * Holds the scene references that TasksWindow binds and fills: its two main buttons, the container
 * that slot cards are placed in, and the labels and slider of the reputation count.
 */
namespace Korvane.Meta.Windows.Tasks;

public sealed class TasksLayout : Behaviour
{
    public required Button BackButton { get; init; }

    /// <summary>Opens the reputation chest.</summary>
    public required Button CollectButton { get; init; }

    public required SceneObject TasksContainer { get; init; }
    public required Label CurrentPoints { get; init; }
    public required Label MaxPoints { get; init; }
    public required Slider PointsSlider { get; init; }
    public required TargetImage ChestImage { get; init; }
    public Button? ReputationTooltipButton { get; init; }
}
