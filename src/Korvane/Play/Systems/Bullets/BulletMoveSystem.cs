/*
 * Moves each bullet along the line from its start to its target and turns its arrival into damage
 * requests. Execute picks one of three paths per bullet: Fly while lifetime is left, Land once it
 * has run out, or removal without damage when the enemy base is already destroyed. Hurt files the
 * requests, which DoDamageSystem resolves later in the same frame.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A bullet follows its target and always arrives on time; it deals its damage in the frame after.</summary>
public sealed class BulletMoveSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _bullets = World.Group(GameMatcher.Bullet);
    private readonly EntityGroup<GameEntity> _enemies = World.Group(GameMatcher.Enemy, GameMatcher.StructureCurrent);

    public void Execute()
    {
        foreach (var bullet in _bullets)
        {
            var target = World.Find(bullet.bulletTarget.TargetEntityId);
            if (World.Player.isEnemyBaseDestroyed)
                bullet.isDeath = true;
            else if (bullet.bulletCurrentLifetime.Lifetime > 0)
                Fly(bullet, target);
            else
                Land(bullet, target);
        }
    }

    private static void Fly(GameEntity bullet, GameEntity? target)
    {
        var flight = bullet.bulletParameters;
        var left = bullet.bulletCurrentLifetime.Lifetime - World.DeltaTime;
        // A target that no longer exists leaves the bullet heading for the last point stored, so
        // it still arrives and can deal area damage there.
        var point = target switch
        {
            null => bullet.bulletTarget.TargetPosition,
            { isHelicopterCurrent: true } => target.ModelPosition,
            _ => target.positionCurrent.Value,
        };
        bullet.ReplaceBulletCurrentLifetime(left);
        bullet.ReplaceBulletTarget(target?.entityId.Id ?? World.NoId, point);
        // Interpolates from the start to the target's present place, so the path bends with a
        // moving target. With a lifetime of 2 and 0.5 left, the bullet is at 1 - 0.25 = 0.75 of
        // the way.
        bullet.ReplacePositionCurrent(Maths.Lerp(flight.StartPosition, point, 1 - left / flight.Lifetime));
    }

    private static void Hurt(GameEntity bullet, GameEntity victim)
    {
        var request = World.RequestDamage(victim.entityId.Id, bullet.bulletParameters.Damage, bullet.bulletParameters.DamageType);
        request.isDamageCritical = bullet.isDamageCritical;
        // The view goes with the request, and DoDamageSystem destroys it there.
        bullet.HandViewTo(request);
    }

    private void Land(GameEntity bullet, GameEntity? target)
    {
        // Only the player's shots do area damage. The radius is compared squared, and an enemy
        // exactly on the edge is hit.
        if (bullet.bulletParameters is { WhoShot: WhoShot.Player, DamageAreaSqr: > 0 and var radiusSqr })
        {
            foreach (var enemy in _enemies)
            {
                // The target itself is left out, since it is hurt below and would otherwise take
                // the damage twice.
                if (enemy != target && enemy.DistanceSquaredTo(bullet.bulletTarget.TargetPosition) <= radiusSqr)
                    Hurt(bullet, enemy);
            }
        }

        if (target is not null)
            Hurt(bullet, target);

        bullet.isDeath = true;
    }
}
