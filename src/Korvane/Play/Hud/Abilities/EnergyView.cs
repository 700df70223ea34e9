/*
 * Draws energy on two layers of sliders. The front one jumps to each new value, while the one
 * behind drains slowly to show what was spent. Setup attaches a notifier and resets the rear
 * layer, and OnEnergyChanged updates both from then on. The remembered energy and last full bar
 * are what tell a loss from a gain and a newly filled bar from an old one.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Hud;

/// <summary>The helicopter's energy, as a row of bars that fill one after another.</summary>
public sealed class EnergyView(int id, IReadOnlyList<EnergySlotLayout> energyLayouts) : View(id), IEnergyChangedObserver
{
    public const string BlickAnimState = "Blick";

    private readonly int _blickState = Animator.Hash(BlickAnimState);
    private EnergyChangedNotifier? _energyChangedNotifier;
    /// <summary>
    /// Holds the index of the last full bar, not a count; -1 means that none is full.
    /// </summary>
    private int _lastActiveSlotsCount;
    private float _lastEnergy;
    /// <summary>
    /// What the rear layer shows now; the tween reads it as its current value.
    /// </summary>
    private float _currentVisionEnergy;
    private Tween? _sequence;

    /// <summary>The energy of one bar.</summary>
    internal static int EnergySlot => StaticDataService.Instance.StaticParametersService.HelicopterEnergyParameters.EnergySlot;

    /// <summary>The index of the last full bar.</summary>
    public static int GetCount(float energy, int energySlot) => energySlot > 0 ? Maths.FloorToInt(energy / energySlot) - 1 : 0;

    public override void Init() => _lastActiveSlotsCount = -1;

    public override void Cleanup()
    {
        // A running tween would otherwise go on writing to the sliders after the view is gone.
        _sequence?.Kill();
        _energyChangedNotifier?.Unregister(this);
    }

    public override void Update(float dt) { }

    public void Setup(EnergyChangedNotifier? notifier)
    {
        _energyChangedNotifier?.Unregister(this);
        _energyChangedNotifier = notifier;
        notifier?.Register(this);

        // What the last helicopter had left is not something that this one has spent.
        _sequence?.Kill();
        // From zero, the first value of the new helicopter counts as a gain and starts no drain.
        _lastEnergy = 0;
        UpdateEnergyVisionBar(0);
    }

    public void OnEnergyChanged(float energy)
    {
        UpdateEnergyBar(energy);
        // A drop from 30 to 20 sets the rear layer to 30 and lets it sink to 20. A gain leaves
        // that layer as it is.
        if (energy < _lastEnergy)
        {
            UpdateEnergyVisionBar(_lastEnergy);
            var seconds = GameApplication.Instance.GameSettings.BattleVisualSettings.StructureChangeDelay;
            // Only one tween may drive the rear layer, so a second loss replaces the first drain.
            _sequence?.Kill();
            _sequence = Tween.To(() => _currentVisionEnergy, UpdateEnergyVisionBar, energy, seconds).Eased(Ease.InQuad);
        }

        _lastEnergy = energy;
    }

    /// <summary>
    /// Each bar shows its own share: with bars of 10 and energy 25, bars 0 to 3 show 1, 1, 0.5 and
    /// 0.
    /// </summary>
    private static float FillOf(int bar, float energy) => EnergySlot > 0 ? Maths.Clamp01(energy / EnergySlot - bar) : 0;

    private void UpdateEnergyBar(float energy)
    {
        var lastFull = GetCount(energy, EnergySlot);
        for (var i = 0; i < energyLayouts.Count; i++)
        {
            var bar = energyLayouts[i];
            bar.Progress.Value = FillOf(i, energy);
            bar.Full.Active = i <= lastFull;
            bar.Shadow.Active = bar.Progress.Value > 0;
            // Only bars that have just become full flash: going from -1 to 1 plays bars 0 and 1,
            // and staying at 1 plays none.
            if (i <= lastFull && i > _lastActiveSlotsCount)
                bar.FullAnimator.Play(_blickState);
        }

        _lastActiveSlotsCount = lastFull;
    }

    private void UpdateEnergyVisionBar(float energy)
    {
        for (var i = 0; i < energyLayouts.Count; i++)
            energyLayouts[i].ProgressVision.Value = FillOf(i, energy);

        // Kept in step with the sliders, as this method is also the tween's setter.
        _currentVisionEnergy = energy;
    }
}
