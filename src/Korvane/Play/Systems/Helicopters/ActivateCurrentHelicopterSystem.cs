/*
 * Makes a helicopter that has just become current ready to fight. Execute gives it a fresh entity
 * id, combat, weapon and energy values, and notifiers, then replaces the ability and trigger
 * entities in the world with its own, shows the model, and only at the end marks it active and
 * spends an attempt. The order matters: the abilities read the entity id and the energy, and the
 * view needs the weapon behaviour and the notifiers.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

/// <summary>Turns the helicopter that has become current into a fighting unit, with a view and its abilities.</summary>
public sealed class ActivateCurrentHelicopterSystem() : CurrentHelicopterSystem(GroupChange.Added)
{
    private static readonly int Hangar = Animator.Hash("hangar");

    private readonly BattleParameters _battle = World.BattleData;
    private readonly EntityGroup<GameEntity> _abilities = World.Group(GameMatcher.Ability);
    private readonly EntityGroup<GameEntity> _triggers = World.Group(GameMatcher.Trigger);
    /// <summary>
    /// Counts the activations handled by this instance, so the first helicopter gets order 0 and
    /// the second gets 1.
    /// </summary>
    private int _selectedOrder;

    protected override void Execute(GameEntity helicopter)
    {
        var player = World.Player;
        var owned = PlayerStateService.Instance.UserHelicoptersService.Helicopters[helicopter.helicopterId.Id];
        var parameters = owned.Parameters;

        // The id must be replaced before anything is installed, since passive effects, triggers
        // and active abilities store it.
        helicopter.ReplaceEntityId(World.NextId());
        SetUpCombat(helicopter, parameters);
        SetUpWeapon(helicopter);
        SetUpEnergy(helicopter, parameters);
        var (hudNotifiers, modelNotifiers) = SetUpNotifiers(helicopter);
        World.Hud.OnHelicopterChanged(hudNotifiers);
        player.ReplaceCurrentHelicopterId(helicopter.helicopterId.Id);

        // Both groups are emptied before the installing, because afterwards these calls would also
        // destroy the new helicopter's abilities and triggers.
        _abilities.DestroyAll();
        _triggers.DestroyAll();
        // This has to follow SetUpEnergy, since a start-energy bonus is added to the current
        // energy and capped at the maximum set there.
        HelicopterAbilities.InstallConsumables(helicopter, _battle.PlayerParameters.ConsumableItems);
        var abilities = HelicopterAbilities.InstallPerks(helicopter, owned.PerkTree?.GetAvailableAbilities() ?? []);
        World.Hud.UpdateAbilities(abilities, helicopter, hudNotifiers.EnergyChangedNotifier);

        ShowModel(helicopter, modelNotifiers);
        World.Hud.UpdateHelicopter(parameters);
        player.isBattleControlsTutorial = true;
        // Sent last, once the HUD and, if one was created, the view have been given the shared
        // health notifier; any sooner and there would be no view to receive it.
        hudNotifiers.HealthChangedNotifier.Notify(0, 1);

        // Movement and energy recovery skip a helicopter without this flag, so it is raised only
        // after its values are in place.
        helicopter.isHelicopterActive = true;
        player.ReplaceAttempts(player.attempts.Count - 1);
        helicopter.ReplaceHelicopterSelectedOrder(_selectedOrder++);
    }

    internal static void SetUpWeapon(GameEntity helicopter)
    {
        var shot = helicopter.Weapon;
        helicopter.ReplacePlayerWeaponShootBehavior(shot.ShotBehavior);
        helicopter.ReplacePlayerWeaponTargetCount(shot.TargetCount);

        helicopter.ReplacePlayerWeaponAmmoPool(shot.AmmoPool);
        helicopter.ReplaceAmmoReloadRate(shot.AmmoReloadRate);
        helicopter.ReplaceAmmoReloadRateCurrent(shot.AmmoReloadRate);
        helicopter.isPlayerWeaponCharged = true;

        helicopter.ReplaceOverheatPoolMaximum(shot.OverheatPool);
        helicopter.ReplaceOverheatPoolCurrent(0);
        helicopter.ReplaceOverheatRate(shot.OverheatRate);
        helicopter.ReplaceOverheatDownRate(shot.OverheatDownRate);
        helicopter.ReplaceOverheatDownRateCurrent(shot.OverheatDownRate);
        helicopter.ReplaceOverheatBorder(shot.OverheatBorder);
        helicopter.isOverheated = false;
    }

    private static void SetUpCombat(GameEntity helicopter, HelicopterParameters parameters)
    {
        helicopter.SetUpGun(
            parameters.Damage, parameters.RateOfFire, parameters.BulletSpeed, parameters.CritChance, parameters.CritMult);
        helicopter.SetUpHealth(
            parameters.MaxStructure,
            parameters.ResistForType(ResistType.kinetic),
            parameters.ResistForType(ResistType.thermal),
            parameters.ResistForType(ResistType.explosive));
        helicopter.ReplaceShieldMaximum(0);
    }

    private static void SetUpEnergy(GameEntity helicopter, HelicopterParameters parameters)
    {
        var energy = World.Parameters.HelicopterEnergyParameters;
        helicopter.ReplaceHelicopterEnergyMaximum(HelicopterEnergyMaximum.Create(energy.EnergyMaximum));
        helicopter.ReplaceHelicopterEnergyCurrent(parameters.StartEnergy);
        helicopter.ReplaceHelicopterEnergyTimeByOne(new HelicopterEnergyRecoveryTime(energy.RecoveryTimeByOneEnergy));
        // The recovery clock starts at zero, so the first step needs a full interval. A point
        // value of 0 still yields one energy per step, because HelicopterEnergyRecoverySystem adds
        // 1 to it.
        helicopter.ReplaceHelicopterEnergyRecoveryTime(0);
        helicopter.ReplaceHelicopterEnergyPoint(HelicopterEnergyPoint.Create(0));
    }

    internal static (HelicopterNotifiers Hud, HelicopterParentNotifiers Model) SetUpNotifiers(GameEntity helicopter)
    {
        var hud = new HelicopterNotifiers(new(), new(), new());
        // The death and health notifiers are taken from the HUD set instead of being created anew,
        // so one Notify on the helicopter's component serves both the HUD and the model.
        var model = new HelicopterParentNotifiers(
            new(), new(), new(), new(), new(), new(), new(), new(), new(), hud.DeathNotifier, hud.HealthChangedNotifier);
        helicopter.ReplaceHealthChangedNotifier(hud.HealthChangedNotifier);
        helicopter.ReplaceEnergyChangedNotifier(hud.EnergyChangedNotifier);
        helicopter.ReplaceDeathNotifier(hud.DeathNotifier);
        helicopter.ReplacePositionChangedNotifier(model.PositionNotifier);
        helicopter.ReplaceRotationChangedNotifier(model.RotationNotifier);
        helicopter.ReplaceAnimationChangedNotifier(model.AnimationNotifier);
        helicopter.ReplaceShotNotifier(model.ShotNotifier);
        helicopter.ReplaceAimingNotifier(model.AimingNotifier);
        helicopter.ReplaceParentChangedNotifier(model.ParentNotifier);
        helicopter.ReplaceHitNotifier(model.HitNotifier);
        helicopter.ReplaceEnemyDetectedNotifier(model.EnemyDetectedNotifier);
        helicopter.ReplaceEnemyDeadNotifier(model.EnemyDeadNotifier);
        return (hud, model);
    }

    private void ShowModel(GameEntity helicopter, HelicopterParentNotifiers notifiers)
    {
        if (HelicopterVisuals.Of(helicopter) is { } visual)
        {
            var weapon = helicopter.playerWeaponShootBehavior.Value;
            helicopter.ReplaceViewId(ViewService.Instance.CreateHelicopterView(
                _battle.MapId, weapon, visual, World.Layout.HelicopterContainer, notifiers));
        }
        else
        {
            Log.Error($"Helicopter with id = {helicopter.helicopterId.Id} has no visual settings");
        }

        // Reached with or without a view: a missing visual is only logged, and the entry phase
        // still begins, to be ended by HelicopterEnterSystem.
        notifiers.AnimationNotifier.Notify(AnimationType.BoolValue, Hangar, false, 0);
        World.Player.isHelicopterEnter = true;
    }
}
