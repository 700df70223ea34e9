/*
 * Gives game entities the lookups and actions that the systems share. Static records are found by
 * the entity's key, and views by its view id. The set-up methods write base and current values
 * together, so they start out equal. Shoot and the Notify methods check for optional components,
 * while other members expect theirs to be present.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

internal static class GameEntityExtensions
{
    extension(GameEntity entity)
    {
        /// <summary>Where a helicopter's model is, which the camera rig and the animations set off from its route.</summary>
        public Vector3 ModelPosition =>
            entity.View<HelicopterView>()?.ParentLayout.HelicopterLayout.Owner.Position ?? entity.positionCurrent.Value;

        // Read with the indexer, so the id must be in the catalogue, whereas the enemy records
        // below give null for an unknown key.
        public HelicopterStaticParameters HelicopterRecord =>
            World.Catalogues.HelicoptersService.Helicopters[entity.helicopterId.Id];

        // For armed helicopters only; without shot parameters it throws.
        public Services.StaticData.Helicopters.ShotParameters Weapon =>
            entity.HelicopterRecord.ShotParameters ?? throw new InvalidOperationException("An unarmed helicopter was let in.");

        // Null for an enemy of another kind as well as for a key that the catalogue lacks.
        // EnemiesDeathSystem relies on this to tell the kinds apart.
        public TowerParameters? TowerRecord =>
            entity.isEnemyTower ? World.Catalogues.TowersService.Towers.GetValueOrDefault(entity.enemy.Key) : null;

        public BuildingParameters? BuildingRecord =>
            entity.isEnemyBuilding ? World.Catalogues.BuildingsService.Buildings.GetValueOrDefault(entity.enemy.Key) : null;

        public DwellingStaticParameters? DwellingRecord =>
            entity.isDwelling ? World.Catalogues.DwellingsService.Dwellings.GetValueOrDefault(entity.enemy.Key) : null;

        // Null while the entity has no view id, so callers go on with a null check and need not
        // test the id themselves.
        public T? View<T>() where T : View => entity.hasViewId ? ViewService.Instance.GetView<T>(entity.viewId.ViewId) : null;

        // Reads the player's weapon component without a check, so it is meant for entities that
        // carry one, such as the helicopter.
        public bool HasWeapon(ShotBehavior weapon) => entity.playerWeaponShootBehavior.Value == weapon;

        // Compare it with a squared radius: points 3 apart give 9. Height counts here, while
        // EnemiesShootSystem measures in the XZ plane.
        public float DistanceSquaredTo(Vector3 point) => Vector3.DistanceSquared(entity.positionCurrent.Value, point);

        /// <summary>Whether an area effect reaches this enemy. A large tower is caught from further off.</summary>
        public bool IsInArea(Vector3 centre, float radiusSqr) =>
            entity.isEnemyActivated
            && entity.DistanceSquaredTo(centre) - (entity.hasEnemyRadius ? entity.enemyRadius.RadiusSqr : 0) <= radiusSqr;

        /// <summary>Ties the root of the entity's view back to the entity. A pooled model may carry an old tie.</summary>
        public void LinkView()
        {
            // Reuses a layout that is already on the root and overwrites its id, so a pooled model
            // does not point to its former entity.
            if (entity.View<View>()?.GetTransform() is { } root)
                (root.Find<GameEntityLayout>() ?? root.Add<GameEntityLayout>()).EntityId = entity.entityId.Id;
        }

        /// <summary>Removed before it is set, because no two entities may hold one view id.</summary>
        public void HandViewTo(GameEntity heir)
        {
            // Without a view id nothing happens, and the heir keeps what it has.
            if (entity.hasViewId)
            {
                var viewId = entity.viewId.ViewId;
                entity.RemoveViewId();
                heir.ReplaceViewId(viewId);
            }
        }

        public void DestroyView()
        {
            if (entity.hasViewId)
            {
                ViewService.Instance.DestroyView(entity.viewId.ViewId);
                // With the id gone, View gives null and a second call does nothing.
                entity.RemoveViewId();
            }
        }

        // Starts with no shield and with full structure, since the same figure serves as current
        // value and maximum.
        public void SetUpHealth(float structure, float kineticResist, float thermalResist, float explosiveResist)
        {
            entity.ReplaceShield(0);
            entity.ReplaceKineticResist(kineticResist);
            entity.ReplaceKineticResistCurrent(kineticResist);
            entity.ReplaceThermalResist(thermalResist);
            entity.ReplaceThermalResistCurrent(thermalResist);
            entity.ReplaceExplosiveResist(explosiveResist);
            entity.ReplaceExplosiveResistCurrent(explosiveResist);
            entity.ReplaceStructureCurrent(structure);
            entity.ReplaceStructureMaximum(StructureMaximum.Create(structure));
        }

        /// <summary>The first shot is due at once.</summary>
        public void SetUpGun(float damage, float rateOfFire, float bulletSpeed, float critChance, float critMult)
        {
            entity.ReplaceDamage(damage);
            entity.ReplaceDamageCurrent(damage);
            entity.ReplaceRateOfFire(rateOfFire);
            entity.ReplaceRateOfFireCurrent(rateOfFire);
            // The interval is the inverse of the rate, so the rate must be above zero: 4 shots a
            // second give 0.25. The time since the last shot starts at the same figure, which
            // makes one shot due.
            entity.ReplaceOneShotTime(1 / rateOfFire);
            entity.ReplaceTimeSinceLastShot(1 / rateOfFire);
            entity.ReplaceBulletSpeed(bulletSpeed);
            entity.ReplaceBulletSpeedCurrent(bulletSpeed);
            entity.ReplaceCritChanceBase(critChance);
            entity.ReplaceCritChanceCurrent(critChance);
            entity.ReplaceCritMultBase(critMult);
            entity.ReplaceCritMultCurrent(critMult);
        }

        // EnemiesShootSystem calls this in each pause, so that a burst opens with a shot. It reads
        // the interval, so SetUpGun must have run.
        public void MakeShotDue() => entity.ReplaceTimeSinceLastShot(entity.oneShotTime.Value);

        /// <summary>Asks for one bullet from this shooter, and has its view show the shot when there is a target.</summary>
        public void Shoot(GameEntity? target, Vector3 point, float damageAreaSqr, ResistType damageType)
        {
            // Takes the current speed and damage, not the base ones, so changes to them count from
            // the next shot on.
            var speed = entity.bulletSpeedCurrent.Value;
            var request = World.Game.CreateEntity();
            // The bullet is only requested here, through an entity of its own. Without a target it
            // carries World.NoId and still gets the point to fly to.
            request.ReplaceBulletCreate(
                entity.isHelicopter ? WhoShot.Player : WhoShot.Enemy, entity.entityId.Id, target?.entityId.Id ?? World.NoId,
                entity.positionCurrent.Value, point, speed, entity.damageCurrent.Value, damageAreaSqr, damageType);
            // Crit values are passed on only if the shooter has them, so the request may lack
            // either.
            if (entity.hasCritChanceCurrent)
                request.ReplaceCritChanceCurrent(entity.critChanceCurrent.Value);

            if (entity.hasCritMultCurrent)
                request.ReplaceCritMultCurrent(entity.critMultCurrent.Value);

            if (target is not null && entity.hasShotNotifier)
                entity.shotNotifier.Notifier.Notify(target.View<ActorView>(), speed);
        }

        public void NotifyShield(float fraction)
        {
            if (entity.hasArmorChangedNotifier)
                entity.armorChangedNotifier.Notifier.Notify(fraction);
        }

        // Sends two fractions, the health after the predicted damage and the present health. With
        // a structure of 150 and a predicted damage of 50 they stand for 100 and 150. Damage above
        // the structure gives FractionOf a negative amount. The stored structure is not changed.
        public void NotifyHealth(float predictedDamage = 0)
        {
            if (entity is { hasHealthChangedNotifier: true, hasStructureCurrent: true })
            {
                var (maximum, structure) = (entity.structureMaximum.Value, entity.structureCurrent.Value);
                entity.healthChangedNotifier.Notifier.Notify(
                    maximum.FractionOf(structure - predictedDamage), maximum.FractionOf(structure));
            }
        }
    }
}
