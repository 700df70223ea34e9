/*
 * Builds up locks: while the helicopter has the target weapon, each targeted enemy gains the
 * frame's time, starting from 0 if it has none.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class EnemiesDetectRateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _targeted = World.Group(GameMatcher.Enemy, GameMatcher.EnemyTarget);

    public void Execute()
    {
        if (World.Helicopter?.HasWeapon(ShotBehavior.target) != true)
            return;

        foreach (var enemy in _targeted)
            enemy.ReplaceEnemyDetecting((enemy.hasEnemyDetecting ? enemy.enemyDetecting.Value : 0) + Frame.DeltaTime);
    }
}
