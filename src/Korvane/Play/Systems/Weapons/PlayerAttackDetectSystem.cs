/*
 * Works out the locks left and the enemy to lock next, and writes both to the helicopter, where
 * PlayerAimSystem reads them.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Marks the enemy under the aim for the lock-on launcher, while it has locks left.</summary>
public sealed class PlayerAttackDetectSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _enemies = World.Group(GameMatcher.Enemy);
    private readonly EntityGroup<GameEntity> _detected = World.Group(GameMatcher.Enemy, GameMatcher.EnemyDetected);

    public void Execute()
    {
        if (PlayerWeapon.InFlight is not { } launcher || !launcher.HasWeapon(ShotBehavior.target))
            return;

        // With a TargetCount of 4 and 3 enemies detected, one lock is left. At 0 the target is
        // null and the aim becomes NoId.
        var locksLeft = launcher.Weapon.TargetCount - _detected.Count;
        var target =
            locksLeft > 0 && PlayerWeapon.AimedEnemy is { isEnemyActivated: true, isEnemyDetected: false } aimed ? aimed : null;
        launcher.ReplaceHelicopterTargetCount(locksLeft);
        launcher.ReplaceHelicopterAim(target?.entityId.Id ?? World.NoId);
        // Going over all enemies also unmarks the previous target.
        foreach (var enemy in _enemies)
            enemy.isEnemyTarget = enemy == target;
    }
}
