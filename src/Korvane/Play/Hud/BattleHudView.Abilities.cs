/*
 * Turns the ability buttons and keys into flags on the ability entities. UpdateAbilities stores
 * the helicopter's abilities and binds them to the buttons in order; button events and
 * UpdateAbilityKeys then lead to the same three methods. OnSelectAbility starts the aiming and
 * swaps the cross, OnActivateAbility marks the ability for use, and OnCancelSelectAbility gives
 * the weapon its cross back. Both selecting and activating have to pass CheckCanUseEnergy.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Systems;

namespace Korvane.Play.Hud;

// An ability is aimed while its button or key is held, and used when that is released. The HUD only raises the flags.
public partial class BattleHudView
{
    /// <summary>
    /// Paired with the abilities by position, so Q is the first; an ability past the third has no
    /// key.
    /// </summary>
    private static readonly Key[] AbilityKeys = [Key.Q, Key.W, Key.E];

    private List<GameEntity> _abilityEntities = [];

    /// <summary>In the order of the buttons.</summary>
    protected List<int> AbilityViewIds { get; } = [];

    protected GameEntity? CurrentHelicopter { get; private set; }

    public void UpdateAbilities(
        List<GameEntity> abilities, GameEntity currentHelicopter, EnergyChangedNotifier energyChangedNotifier)
    {
        _abilityEntities = abilities;
        CurrentHelicopter = currentHelicopter;
        Layout.EnergyContainer.Active = abilities.Count > 0 && Layout.AbilitiesContainer.Active;

        // Runs over the buttons, not the abilities, so that a button left without an ability loses
        // the listeners of its last one. AbilityViewIds was filled in the same order, which lets
        // one index serve both.
        for (var i = 0; i < Layout.Abilities.Count; i++)
        {
            var ability = abilities.ElementAtOrDefault(i);
            Bind(Layout.Abilities[i], ability);
            ViewService.Instance.GetView<AbilityView>(AbilityViewIds[i])
                ?.Setup(energyChangedNotifier, ability?.abilityId.Value ?? "");
        }
    }

    protected virtual void OnActivateAbility(GameEntity ability)
    {
        // One use in a frame: the energy is paid later, so a second would be checked against what the first spends.
        if (!CheckCanUseEnergy(ability)
            || _abilityEntities.Exists(static other => other.isAbilityApply || other.isAbilitySelected))
        {
            return;
        }

        // A self ability applies at once. An area ability needs no target, while a target ability
        // also needs hasAimAbilityReady and otherwise only brings up the message.
        if (ability.isAbilityBehaviourSelf)
        {
            ability.isAbilityApply = true;
        }
        else if (ability.isAbilityBehaviourArea || ability.isAbilityBehaviourTarget && World.Player.hasAimAbilityReady)
        {
            ability.isAbilitySelected = true;
            // While this is raised, CheckCanUseEnergy refuses any further ability.
            World.Input.isInputAbilitySelected = true;
        }
        else if (ability.isAbilityBehaviourTarget)
        {
            AimView.ShowMessage();
        }
    }

    /// <summary>
    /// The widest area effect counts: radii of 3 and 5 give 5. Without an area effect, or without a
    /// radius on one, the result is 0.
    /// </summary>
    private static float AreaRadius(GameEntity ability) =>
        EffectEntities.RecordsOf(World.Catalogues.AbilitiesService.AbilityForId(ability.abilityId.Value))
            .Where(effect => effect.Target == AbilityBehaviourTypes.Area)
            .Max(effect => effect.Radius) ?? 0;

    private void Bind(AbilityLayout button, GameEntity? ability)
    {
        // The handlers below capture the ability, so old ones would go on acting on an earlier
        // entity.
        button.Button.ClearListeners();
        button.EventTrigger.ClearListeners();
        if (ability is null)
            return;

        button.Button.Clicked += () => OnActivateAbility(ability);
        button.EventTrigger.Down += _ => OnSelectAbility(ability);
        button.EventTrigger.Up += _ => OnCancelSelectAbility(ability);
    }

    private void UpdateAbilityKeys()
    {
        var count = Math.Min(AbilityKeys.Length, _abilityEntities.Count);
        // Presses go first, so a key that goes down and up within one frame is aimed before its
        // release is judged.
        for (var i = 0; i < count; i++)
        {
            if (Input.WasPressed(AbilityKeys[i]))
                OnSelectAbility(_abilityEntities[i]);
        }

        for (var i = 0; i < count; i++)
        {
            if (!Input.WasReleased(AbilityKeys[i]))
                continue;

            var ability = _abilityEntities[i];
            // Has to precede the cancelling below, which clears isAimingAbility. Self abilities
            // are never aimed, so they are let through by their kind.
            if (!Input.WasCancelled && (ability.isAimingAbility || ability.isAbilityBehaviourSelf) && CheckCanUseEnergy(ability))
                OnActivateAbility(ability);

            OnCancelSelectAbility(ability);
        }
    }

    /// <summary>
    /// Without a helicopter the comparison is with null, which is false, so nothing can be used.
    /// </summary>
    private bool CheckCanUseEnergy(GameEntity ability) =>
        !World.Input.isInputAbilitySelected
        && ability.hasAbilityEnergy
        && CurrentHelicopter?.helicopterEnergyCurrent.EnergyCurrent >= ability.abilityEnergy.Energy;

    private void OnSelectAbility(GameEntity ability)
    {
        if (!CheckCanUseEnergy(ability) || _abilityEntities.Exists(static other => other.isAimingAbility))
            return;

        if (ability.isAbilityBehaviourTarget || ability.isAbilityBehaviourArea)
        {
            ability.isAimingAbility = true;
            AimView.ChangeAim(Weapon?.ShotBehavior, useAbility: true);
        }

        AimView.ShowAoeAim(ability.isAbilityBehaviourArea);
        // The marker is one unit across, so its scale is the diameter: a radius of 5 needs 10.
        if (ability.isAbilityBehaviourArea)
            AimView.SetScaleAoeAim(2 * AreaRadius(ability));
    }

    private void OnCancelSelectAbility(GameEntity ability)
    {
        // The cross and the marker may be another ability's.
        if (!ability.isAimingAbility)
            return;

        ability.isAimingAbility = false;
        ShowWeaponAim();
        AimView.ShowAoeAim(false);
    }

    private void ShowWeaponAim() => AimView.ChangeAim(Weapon?.ShotBehavior, useAbility: false);
}
