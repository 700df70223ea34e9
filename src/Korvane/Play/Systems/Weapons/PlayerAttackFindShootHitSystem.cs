/*
 * Spends the pending shots of a helicopter that is cleared to fire, with one PlayerWeapon.Fire for
 * each shot counted while the aim has a target.
 */
namespace Korvane.Play.Systems;

/// <summary>Turns pending shots into bullets. A shot at open ground is spent without one.</summary>
public sealed class PlayerAttackFindShootHitSystem : IExecuteStep
{
    public void Execute()
    {
        if (PlayerWeapon.ClearedToFire is not { hasPlayerWeaponShootToDirection: true } helicopter)
            return;

        if (World.Player.hasAimReady)
        {
            var aim = World.Player.aimReady;
            var enemy = PlayerWeapon.AimedEnemy;
            helicopter.ReplaceHelicopterAim(enemy?.entityId.Id ?? World.NoId);
            for (var shot = 0; aim.CurrentTarget is not null && shot < helicopter.playerWeaponShootToDirection.Count; shot++)
                PlayerWeapon.Fire(helicopter, enemy, aim.HitPoint);
        }

        // Removed even without an aim, so that old shots do not go off at the next target.
        helicopter.RemovePlayerWeaponShootToDirection();
    }
}
