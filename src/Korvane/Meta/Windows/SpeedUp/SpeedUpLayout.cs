/*
 * Holds the widgets of the speed-up window, which shows either the free or the paid container,
 * depending on whether finishing now costs anything.
 */
namespace Korvane.Meta.Windows.SpeedUp;

public sealed class SpeedUpLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }

    public required SceneObject FreeContainer { get; init; }
    public required Slider FreeProgress { get; init; }
    public required Button FreeButton { get; init; }

    public required SceneObject PaidContainer { get; init; }
    public required Slider PaidProgress { get; init; }
    public required Button PaidButton { get; init; }
    public required ButtonBuyLayout ButtonBuyLayout { get; init; }

    public required SceneObject Time { get; init; }
    public required Label TimeValue { get; init; }
    /// <summary>
    /// Parent of the booster cards, which the window creates when it is initialised.
    /// </summary>
    public required UiObject BoostContainer { get; init; }
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
}
