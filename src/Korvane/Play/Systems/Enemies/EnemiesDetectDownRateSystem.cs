/*
 * Lets an unfinished lock fade: while the helicopter has the target weapon, enemies that are no
 * longer targeted lose the step's time from their detecting value.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class EnemiesDetectDownRateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _released =
        World.Game.GetGroup(GameMatcher.AllOf(GameMatcher.Enemy, GameMatcher.EnemyDetecting).NoneOf(GameMatcher.EnemyTarget));

    public void Execute()
    {
        if (World.Helicopter?.HasWeapon(ShotBehavior.target) != true)
            return;

        foreach (var enemy in _released)
            enemy.ReplaceEnemyDetecting(enemy.enemyDetecting.Value - World.DeltaTime);
    }
}
