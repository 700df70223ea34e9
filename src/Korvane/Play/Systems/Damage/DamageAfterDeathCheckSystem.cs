/*
 * Makes a delayed damage entity for each activated enemy within reach of one that is dying.
 * DamageAfterDeathUpdateSystem counts these entities down and turns them into damage requests. The
 * targets are settled here, at the moment of death, and not when the delay ends.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Schedules the blast of each dying enemy against the activated enemies around it.</summary>
public sealed class DamageAfterDeathCheckSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _dying = World.Group(GameMatcher.Enemy, GameMatcher.EntityId, GameMatcher.Death);
    private readonly EntityGroup<GameEntity> _exposed = World.Group(GameMatcher.Enemy, GameMatcher.EnemyActivated);

    public void Execute()
    {
        foreach (var enemy in _dying)
        {
            if (BlastOf(enemy) is { } blast)
            {
                // Only dwellings add a level bonus to the damage of their record.
                var bonus = enemy.isDwelling ? EnemiesInitDwellingsSystem.LevelBonus(World.Parameters.DwellingDamageFactor) : 0;
                Schedule(blast, bonus + blast.Damage, enemy.positionCurrent.Value);
            }
        }
    }

    /// <summary>
    /// Anything that is neither tower nor building is taken for a dwelling. A missing record or
    /// blast gives null, and the enemy then dies without harming its neighbours.
    /// </summary>
    private static DamageAfterDeathParameters? BlastOf(GameEntity enemy) =>
        enemy.isEnemyTower ? enemy.TowerRecord?.TowerDamageAfterDeathParameters
        : enemy.isEnemyBuilding ? enemy.BuildingRecord?.BuildingDamageAfterDeathParameters
        : enemy.DwellingRecord?.DwellingDamageAfterDeathParameters;

    private void Schedule(DamageAfterDeathParameters blast, float damage, Vector3 centre)
    {
        foreach (var neighbour in _exposed)
        {
            // The dying enemy can itself be in this group, at distance 0; DoDamageSystem ignores
            // requests against a target that is marked dead.
            if (neighbour.DistanceSquaredTo(centre) <= blast.RadiusSqr)
            {
                var pending = World.Game.CreateEntity();
                pending.isDamageAfterDeath = true;
                pending.ReplaceDamageAfterDeathDelay(blast.Delay);
                pending.ReplaceDamageAfterDeathDamage(damage);
                pending.ReplaceDamageAfterDeathTargetId(neighbour.entityId.Id);
            }
        }
    }
}
