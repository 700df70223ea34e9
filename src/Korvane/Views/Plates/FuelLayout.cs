/*
 * Draws the fuel along two paths. RefreshFuel sets the number and the slider and has to be called
 * when the amount changes, while OnUpdate keeps the countdown going from the generator looked up
 * on enabling.
 */
namespace Korvane.Views;

/// <summary>The fuel gauge, with the time until the refinery next adds to it.</summary>
public sealed class FuelLayout : Behaviour
{
    private IGenerator? _generator;

    public required Slider Fuel { get; init; }
    public required Label FuelValue { get; init; }
    public required SceneObject Timer { get; init; }
    public required Label TimerText { get; init; }

    /// <summary>
    /// Minutes wrap at the hour: 125 seconds read 02:05, and so do 3725.
    /// </summary>
    private Readout Countdown => field ??= new(TimerText, seconds => $"{seconds / 60 % 60:D2}:{seconds % 60:D2}");

    public void RefreshFuel()
    {
        if (UserItemsService.Instance.ItemForType(StaticItems.Fuel) is not { } fuel)
            return;

        var level = PlayerStateService.Instance.UserService.Level;
        var maximum = fuel.GetStaticData()?.GetValueForPlayerLevel(level).MaxCount ?? 0;
        FuelValue.Text = UiUtils.GetValueString(fuel.Value);
        // The cast keeps the fraction, so 30 of 120 gives 0.25. Without a known maximum the gauge
        // stays empty.
        Fuel.Value = maximum > 0 ? (float)fuel.Value / maximum : 0;
    }

    protected override void OnEnabled() => _generator = GeneratorBuildingService.Current?.GeneratorForItemType(StaticItems.Fuel);

    protected override void OnDisabled() => _generator = null;

    protected override void OnUpdate(float dt)
    {
        if (_generator is null)
            return;

        Timer.Active = !_generator.IsFull();
        Countdown.Show((int)_generator.GetPeriodTimeLeft());
    }
}
