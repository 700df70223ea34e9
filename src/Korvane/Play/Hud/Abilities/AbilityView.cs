/*
 * Shows whether an ability can be paid for. Setup looks up the ability, sets the number of cost
 * markers and the icons, and registers for energy changes. OnEnergyChanged then lights the markers
 * and enables the button. EnergyView supplies the size of a bar, so both views count alike.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Hud;

/// <summary>The button of an ability, with its cost in bars of energy.</summary>
public sealed class AbilityView(int id, AbilityLayout layout) : View(id), IEnergyChangedObserver
{
    private EnergyChangedNotifier? _energyChangedNotifier;
    private int _energyCost;

    /// <summary>While false, the button stays disabled whatever the energy.</summary>
    public bool Interactable { get; set; } = true;

    public override void Init() { }

    public override void Cleanup() => _energyChangedNotifier?.Unregister(this);

    public override void Update(float dt) { }

    public override SceneObject GetTransform() => layout.Owner;

    /// <summary>An empty or unknown id hides the button.</summary>
    public void Setup(EnergyChangedNotifier? notifier, string abilityId)
    {
        var ability = StaticDataService.Instance.AbilitiesService.AbilityForId(abilityId);
        // Done before the early return, so a hidden button no longer follows the old notifier.
        _energyChangedNotifier?.Unregister(this);
        layout.Owner.Active = ability is not null;
        if (ability is null)
            return;

        _energyChangedNotifier = notifier;
        notifier?.Register(this);
        _energyCost = ability.Energy;
        // Whole bars only: with bars of 10, a cost of 25 shows two markers. A bar size of zero
        // shows none.
        var bars = EnergyView.EnergySlot > 0 ? _energyCost / EnergyView.EnergySlot : 0;
        foreach (var (index, marker) in layout.AbilityEnergySlotsLayout.Index())
            marker.Owner.Active = index < bars;

        // If the settings cannot be loaded, the three images keep their previous sprites.
        if (Assets.Load<AbilitySettings>(ability.Visual) is { Icon: var icon })
            layout.IconNormal.Sprite = layout.IconUnavailable.Sprite = layout.IconDown.Sprite = icon;
    }

    public void OnEnergyChanged(float energy)
    {
        // An index, not a count: with bars of 10, energy 15 gives 0, so only the first marker is
        // lit.
        var lastFull = EnergyView.GetCount(energy, EnergyView.EnergySlot);
        for (var i = 0; i < layout.AbilityEnergySlotsLayout.Count; i++)
            layout.AbilityEnergySlotsLayout[i].FullSlot.Active = i <= lastFull;

        // Compares with the exact cost, not the markers: at cost 25, energy 20 lights both markers
        // but leaves the button disabled.
        layout.Button.Interactable = Interactable && energy >= _energyCost;
    }
}
