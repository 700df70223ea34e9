/*
 * Creates the enemy's towers from the battle data in two stages: Arm gives the entity its combat
 * values from the catalogue record, then Show adds notifiers and views. Entries without a slot,
 * record or visual settings are logged and skipped. Gun and ability are both optional, and the
 * components set here decide which systems take up the tower.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class EnemiesInitTowersSystem : IInitializeStep
{
    private readonly EnemyTowers _towers = World.BattleData.EnemyParameters.EnemyTowers;

    public void Initialize()
    {
        var catalogue = World.Catalogues.TowersService.Towers;
        foreach (var entry in _towers.Towers)
        {
            if (EnemySetup.FindSlot(entry.SlotId) is { } slot
                && EnemySetup.Expect(catalogue.GetValueOrDefault(entry.Id), "Tower", entry.Id) is { } record
                && EnemySetup.FindVisual<TowerVisualSettings>(record.VisualParameters?.VisualKey) is { } visual)
            {
                var tower = EnemySetup.Create(entry.Id, slot.BlockId, slot.Position, slot.Rotation);
                Arm(tower, record);
                Show(tower, visual);
            }
        }
    }

    /// <summary>
    /// Sets components only and needs no view or notifier, so it does not depend on Show.
    /// </summary>
    internal static void Arm(GameEntity tower, TowerParameters record)
    {
        tower.isEnemyTower = true;
        tower.isEnemyAim = true;
        tower.ReplaceEnemyLevel(record.LevelingParameters?.Level ?? 0);
        tower.ReplaceEnemyTowerPower(record.GetPower());
        EnemySetup.AddHealth(tower, record.HealthParameters);

        // Without shot parameters the tower gets no attack distance either, and
        // EnemiesActivatedSystem then counts it as in range however far away the helicopter is.
        if (record.ShotParameters is { } shot)
        {
            tower.isCanShoot = true;
            tower.ReplaceAttackDistance(shot.AttackRadius, shot.AttackRadiusSqr);
            tower.ReplaceAttackDelayDefault(shot.AttackDelay);
            // The current delay starts at its full length, so a tower opens with a pause and not
            // with a burst.
            tower.ReplaceAttackDelayCurrent(shot.AttackDelay);
            tower.ReplaceAttackDurationDefault(shot.AttackDuration);
            tower.ReplaceAttackDurationCurrent(shot.AttackDuration);
            tower.SetUpGun(shot.Damage, shot.RateOfFire, shot.BulletSpeed, shot.CritChance, shot.CritMult);
        }

        // Only the first listed ability is looked at. If it is not an active one, the tower gets
        // none, even if a later one is active.
        if (record.AbilityParameters?.Abilities is [var abilityId, ..]
            && World.Catalogues.AbilitiesService.AbilityForId(abilityId) is { ActivationType: AbilityActivationTypes.Active })
        {
            tower.isEnemyTowerDeleteEffectsAfterDeath = record.DeleteEffectsAfterDeath;
            tower.ReplaceAbilityId(abilityId);
            tower.ReplaceEnemyAbilityCooldown(World.Parameters.TowerAbilityCooldownInit);
        }
    }

    private static void Show(GameEntity tower, TowerVisualSettings visual)
    {
        tower.ReplaceEnemyRadius(visual.TowerRadius, visual.TowerRadius * visual.TowerRadius);

        var notifiers = EnemySetup.AddNotifiers(tower);
        // Shares the activation notifier that AddNotifiers has just put on the entity, so that
        // call must come first. The three new ones are stored on the entity below, so that systems
        // and view hold the same objects.
        var gun = new TowerNotifiers(new(), tower.activatedChangedNotifier.Notifier, new(), new());
        tower.ReplaceAimingNotifier(gun.AimingNotifier);
        tower.ReplaceShotNotifier(gun.ShotNotifier);
        tower.ReplaceShootActivateNotifier(gun.ShootActivateNotifier);
        tower.ReplacePlayAbilityCastEffectNotifier(new());
        tower.ReplaceStopAbilityCastEffectNotifier(new());
        // Reads the two cast effect notifiers back from the entity, so they have to be set before
        // this.
        var bar = new HealthBarNotifiers(
            notifiers.HealthChangedNotifier, notifiers.PositionChangedNotifier, notifiers.DeathNotifier,
            tower.playAbilityCastEffectNotifier.Notifier, tower.stopAbilityCastEffectNotifier.Notifier);

        var views = ViewService.Instance;
        EnemySetup.Show(
            tower,
            views.CreateTowerView(visual, World.Layout.BuildingsContainer, notifiers, gun, true),
            views.CreateHealthBarView(EnemySetup.MarkerContainer, bar, visual.HealthBarOffsetY, true));
        // Works only after EnemySetup.Show, because View finds nothing until the entity has its
        // view id.
        tower.View<TowerView>()?.SetEntityId(tower.entityId.Id);
    }
}
