/*
 * Handles the enemies marked as dead: counts them, raises the player's efficiency, tells the
 * listeners, ends their abilities and destroys the entity. Destroy has to come last, because the
 * steps before it read the enemy's key, records, notifiers and view. The check for the end of the
 * game follows, and a subclass can replace it.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Credits the player with each destroyed enemy and removes it. Its views stay, as the ruin.</summary>
public class EnemiesDeathSystem(GameContext context) : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _dead = context.GetGroup(GameMatcher.AllOf(GameMatcher.Enemy, GameMatcher.Death));
    private readonly EntityGroup<GameEntity> _buildings = context.GetGroup(GameMatcher.EnemyBuilding.NoneOf(GameMatcher.Death));
    private readonly EntityGroup<GameEntity> _helicopters =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.Helicopter, GameMatcher.HelicopterCurrent));

    public void Execute()
    {
        foreach (var enemy in _dead)
        {
            Count(enemy);
            World.Player.ReplaceEfficiency(World.Player.efficiency.Value + EfficiencyOf(enemy));
            enemy.deathNotifier.Notifier.Notify();
            World.Helicopter?.enemyDeadNotifier.Notifier.Notify(enemy.View<ActorView>());
            EndAbilities(enemy);
            enemy.Destroy();
        }

        // Runs on every step, even when nothing has died.
        CheckGameEnd();
    }

    /// <summary>The base falls with its last building. The helicopter's sortie then ends as it does by death.</summary>
    protected virtual void CheckGameEnd()
    {
        // The group leaves out buildings marked as dead, so one stops counting as soon as it has
        // the mark.
        if (_buildings.Count == 0)
        {
            World.Player.isEnemyBaseDestroyed = true;
            _helicopters.Oldest?.isDeath = true;
        }
    }

    private static float EfficiencyOf(GameEntity enemy)
    {
        var worth = World.Player.efficiencyParameters;
        // The first match decides. A dwelling with a structure of 200 and a factor of 0.5 is worth
        // 100, by its catalogue structure without the level bonus; a building is worth a flat sum,
        // and an enemy without a record nothing.
        return enemy.TowerRecord is { } tower ? worth.TowerPowerEfficiency * tower.GetPower()
            : enemy.DwellingRecord?.HealthParameters is { } health ? worth.DwellingStructureEfficiency * health.Structure
            : enemy.BuildingRecord is not null ? worth.BuildingEfficiency
            : 0;
    }

    /// <summary>
    /// Buildings that are not dwellings enter neither counter.
    /// </summary>
    private void Count(GameEntity enemy)
    {
        var counters = World.TriggerCounters;
        if (enemy.isEnemyTower)
        {
            context.CreateEntity().ReplaceHelicopterAddEnergy(World.Parameters.EnergyForTowerDestroy);
            counters.ReplaceTriggerNumberOfDestroyedTowers(counters.triggerNumberOfDestroyedTowers.Value + 1);
            World.Statistic.towersDestroyed.Value.Add(enemy.enemy.Key);
        }
        else if (enemy.isDwelling)
        {
            counters.ReplaceTriggerNumberOfDestroyedDwellings(counters.triggerNumberOfDestroyedDwellings.Value + 1);
            World.Statistic.dwellingsDestroyed.Value.Add(enemy.enemy.Key);
        }
    }

    private void EndAbilities(GameEntity enemy)
    {
        if (enemy.hasStopAbilityCastEffectNotifier)
            enemy.stopAbilityCastEffectNotifier.Notifier.Notify();

        context.GetEntitiesWithAbilityCasterId(enemy.entityId.Id).DestroyAll();
        // Effects already cast outlive the tower unless its record asked for their removal.
        if (enemy.isEnemyTowerDeleteEffectsAfterDeath)
        {
            foreach (var effect in context.GetEntitiesWithEffectCasterId(enemy.entityId.Id))
                EffectEntities.DestroyEffect(effect);
        }
    }
}
