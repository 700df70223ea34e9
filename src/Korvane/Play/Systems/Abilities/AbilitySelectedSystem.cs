/*
 * Turns a released ability into an order for AbilityApplySystem. The input flag gates the pass;
 * each selected ability then gets an enemy's id or the aimed point, and isAbilityApply is raised
 * only once that is set.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Finds the target or the point of an ability that the player has released. Finding none costs nothing.</summary>
public sealed class AbilitySelectedSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _selected = World.Group(GameMatcher.AbilitySelected);
    private readonly EntityGroup<GameEntity> _enemies = World.Group(GameMatcher.Enemy, GameMatcher.EnemyActivated);

    public void Execute()
    {
        if (!World.Input.isInputAbilitySelected)
            return;

        // This flag and the selection are dropped before the search, so a release that finds
        // nothing is forgotten, not retried in the next frame.
        World.Input.isInputAbilitySelected = false;
        foreach (var ability in _selected)
        {
            ability.isAbilitySelected = false;
            if (World.Find(ability.abilityCasterId.CasterId) is not { isHelicopter: true } || !World.Player.hasAimAbilityReady)
                continue;

            if (ability.isAbilityBehaviourTarget)
                FindTarget(ability);
            else if (ability.isAbilityBehaviourArea)
                FindAreaPoint(ability);
        }
    }

    private static void FindAreaPoint(GameEntity ability)
    {
        ability.ReplaceAbilityTargetPosition(World.Player.aimAbilityReady.HitPoint);
        ability.isAbilityApply = true;
    }

    private void FindTarget(GameEntity ability)
    {
        // The aim yields a transform, not an id, so the enemy is found by comparing view
        // transforms; one not yet activated is outside the group.
        if (World.Player.aimAbilityReady.CurrentTarget is { } aimed
            && _enemies.FirstOrDefault(enemy => enemy.View<View>()?.GetTransform() == aimed) is { } target)
        {
            ability.ReplaceAbilityTargetId(target.entityId.Id);
            ability.isAbilityApply = true;
        }
    }
}
