/*
 * Replaces each BulletCreate entity with a flying bullet that takes over its view.
 * BulletMoveSystem runs next and relies on the values set here: the remaining lifetime, the full
 * lifetime and the target.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Turns requests into bullets. The flight time and the critical hit are settled here, once.</summary>
public sealed class BulletCreateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _requests = World.Group(GameMatcher.BulletCreate);

    public void Execute()
    {
        foreach (var request in _requests)
        {
            var shot = request.bulletCreate;
            // A shot of 50 units at speed 100 flies for 0.5 seconds. If start and target coincide
            // the time is 0, and BulletMoveSystem lands the bullet without ever dividing by it.
            var flightTime = Vector3.Distance(shot.StartPosition, shot.TargetPosition) / shot.Speed;
            var isCritical = RollCritical(request);
            var factor = isCritical ? request.critMultCurrent.Value : 1;

            var bullet = World.Game.CreateEntity();
            bullet.isBullet = true;
            bullet.isDamageCritical = isCritical;
            bullet.ReplaceBulletTarget(shot.TargetEntityId, shot.TargetPosition);
            bullet.ReplaceBulletCurrentLifetime(flightTime);
            // The full flight time is kept beside the one that counts down, because the position
            // is worked out from their ratio. A critical factor of 1.5 turns 40 damage into 60 and
            // scales DamageArea as well.
            bullet.ReplaceBulletParameters(
                shot.StartPosition, flightTime, factor * shot.Damage, factor * shot.DamageArea, shot.DamageType, shot.WhoShot);
            bullet.ReplacePositionCurrent(shot.StartPosition);
            request.HandViewTo(bullet);
            request.Destroy();

            // The towers' critical hits count towards the player's triggers too.
            if (isCritical)
                World.TriggerCounters.ReplaceTriggerNumberOfCrit(World.TriggerCounters.triggerNumberOfCrit.Value + 1);
        }
    }

    /// <summary>
    /// The lower bound on the roll keeps a chance of 0 from ever succeeding: a roll of 0 becomes
    /// float.Epsilon, which is still above 0. A chance of 0.25 succeeds on a roll of 25 or less.
    /// </summary>
    private static bool RollCritical(GameEntity request) =>
        request is { hasCritChanceCurrent: true, hasCritMultCurrent: true }
        && request.critChanceCurrent.Value >= Math.Max(float.Epsilon, Rng.Range(0, 100) / 100f);
}
