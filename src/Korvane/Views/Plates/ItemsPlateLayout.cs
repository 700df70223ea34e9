/*
 * Holds the controls of the plate for fuel, coins and gold; a plate may lack the nullable ones, so
 * code that uses them must allow for null.
 */
namespace Korvane.Views;

public sealed class ItemsPlateLayout : Behaviour
{
    public Button? FuelIconButton { get; init; }
    public FuelLayout? FuelLayout { get; init; }
    public Button? FuelButton { get; init; }

    public Button? CoinsIconButton { get; init; }
    public required Button CoinsButton { get; init; }
    public required Label CoinsValueText { get; init; }
    public required Slider CoinsSlider { get; init; }

    public Button? GoldIconButton { get; init; }
    public required Button GoldButton { get; init; }
    public required Label GoldValueText { get; init; }
}
