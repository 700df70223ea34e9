/*
 * Writes a helicopter's name and power on a plate that is handed in, not taken from a pool, so
 * Cleanup just forgets the helicopter. The view does not listen to the helicopter: after a change
 * RefreshHelicopter has to be called again.
 */
namespace Korvane.Views;

public sealed class HelicopterInfoPlateLayout : Behaviour
{
    public required Label HelicopterName { get; init; }
    public required Label HelicopterPower { get; init; }
}

/// <summary>The name and the power of the chosen helicopter.</summary>
public sealed class HelicopterInfoPlateView(HelicopterInfoPlateLayout layout) : IView<HelicopterInfoPlateLayout>
{
    public HelicopterInfoPlateLayout Layout => layout;

    public UserHelicopter? Helicopter { get; private set; }

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup() => Helicopter = null;

    public void RefreshHelicopter(UserHelicopter helicopter)
    {
        Helicopter = helicopter;
        layout.HelicopterPower.Text = UiUtils.GetValueString(helicopter.Parameters.Power);
        // Falls back to an empty text, so the previous helicopter's name does not stay on the
        // plate.
        layout.HelicopterName.Text = helicopter.GetStaticData().VisualParameters?.Name ?? "";
    }
}
