/*
 * Follows the timing of one tower and shows one of three states, each with its own button, slider
 * and time label. Show stores the timing and draws at once; from then on Update picks the state
 * and refreshes the time and progress until the timing is ready.
 */
namespace Korvane.Meta.Windows.Towers;

public sealed class TowerSpeedUpLayout : Behaviour
{
    public required Button Button { get; init; }
    public required Slider Progress { get; init; }
    public required Label Time { get; init; }
}

public sealed class TowerUpgradingLayout : Behaviour
{
    public required TowerSpeedUpLayout SpeedUpState { get; init; }
    public required TowerSpeedUpLayout SpeedUpFreeState { get; init; }
    public required TowerSpeedUpLayout CompleteState { get; init; }
}

/// <summary>The timer of a tower that is being built: first it can be sped up, then finished for free, then it is done.</summary>
public sealed class TowerUpgradingView : IView<TowerUpgradingLayout>
{
    private ITiming? _timing;
    private TowerSpeedUpLayout? _currentVisualState;
    private Readout? _timeLeft;

    public TowerUpgradingView(TowerUpgradingLayout layout)
    {
        Layout = layout;
        layout.SpeedUpState.Owner.Active = layout.SpeedUpFreeState.Owner.Active = layout.CompleteState.Owner.Active = false;
    }

    public TowerUpgradingLayout Layout { get; }

    public void Init() { }

    public void Cleanup() { }

    public void Show(UserTowerParameters userTower)
    {
        Layout.Owner.Active = true;
        _timing = userTower;
        Update(0);
    }

    public void Update(float dt)
    {
        // Update may be called before Show has given the view a tower.
        if (_timing is null)
            return;

        UpdateVisualState(_timing);
        // The finished state has just been brought out, and there is no remaining time to draw.
        if (_timing.IsTimingReady())
            return;

        var left = _timing.GetTimeLeft();
        _timeLeft?.Show(left);
        // With 50 of 200 left, the bar stands at 0.75.
        _currentVisualState?.Progress.Value = 1 - (float)left / _timing.GetTimingDuration();
    }

    private void UpdateVisualState(ITiming timing)
    {
        // Ready is tested first, so a finished timing is never offered as a free speed-up.
        var wanted = timing.IsTimingReady() ? Layout.CompleteState
            : timing.IsTimingFree() ? Layout.SpeedUpFreeState
            : Layout.SpeedUpState;
        if (wanted == _currentVisualState)
            return;

        _currentVisualState?.Owner.Active = false;
        wanted.Owner.Active = true;
        _currentVisualState = wanted;
        // Each state has its own time label, so the readout must be remade when the state changes.
        _timeLeft = Readout.TimeLeft(wanted.Time);
    }
}
