using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>An enemy takes part in the fight while it is in range, on an open block and seen by the camera.</summary>
public sealed class EnemiesActivatedSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _enemies = World.Group(GameMatcher.Enemy);

    public void Execute()
    {
        var helicopter = World.Helicopter;
        foreach (var enemy in _enemies)
        {
            enemy.isEnemyActivated = IsInRange(enemy, helicopter)
                && (enemy.isDwelling || World.IsBlockActive(enemy.enemy.BlockId))
                && enemy.View<EnemyView>()?.IsVisibleForCamera() == true;
            enemy.activatedChangedNotifier.Notifier.Notify(enemy.isEnemyActivated);
        }
    }

    private static bool IsInRange(GameEntity enemy, GameEntity? helicopter) =>
        !enemy.hasAttackDistance
        || helicopter is { isHelicopterActive: true }
        && enemy.DistanceSquaredTo(helicopter.positionCurrent.Value) <= enemy.attackDistance.SqrAttackDistance;
}
