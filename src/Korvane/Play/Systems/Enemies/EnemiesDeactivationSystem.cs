/*
 * Works out each tower's deactivation mark afresh from the status effects that target it, so the
 * mark goes by itself once the last such status is gone.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A tower under a deactivation status neither shoots nor casts, but stays activated and can be damaged.</summary>
public sealed class EnemiesDeactivationSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _towers = World.Group(GameMatcher.EnemyTower, GameMatcher.EntityId);

    public void Execute()
    {
        foreach (var tower in _towers)
        {
            var isTargeted = IsTargeted(tower.entityId.Id);
            // True just on the step where the mark is first set, which is when the tower's pending
            // casts are destroyed.
            if (isTargeted && !tower.isDeactivation)
                World.Game.GetEntitiesWithAbilityCasterId(tower.entityId.Id).DestroyAll();

            tower.isDeactivation = isTargeted;
        }
    }

    private static bool IsTargeted(int towerId)
    {
        foreach (var status in World.Game.GetEntitiesWithStatusEffectTargetId(towerId))
        {
            if (status.isStatusEffectDeactivation)
                return true;
        }

        return false;
    }
}
