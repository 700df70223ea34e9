/*
 * Lets activated towers cast their ability at random intervals. Execute runs each cooldown down
 * and, when it ends, draws a new one and has StartCast create an ability entity that carries the
 * caster and the cast time.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Counts down the towers' ability cooldowns and starts their casts.</summary>
public sealed class EnemiesActivateAbilitySystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _towers = World.Game.GetGroup(GameMatcher
        .AllOf(GameMatcher.EnemyTower, GameMatcher.EnemyActivated, GameMatcher.AbilityId, GameMatcher.EnemyAbilityCooldown)
        .NoneOf(GameMatcher.Deactivation));

    public void Execute()
    {
        // Without a helicopter the cooldowns stand still and go on from the same value later.
        if (World.Helicopter is null)
            return;

        foreach (var tower in _towers)
        {
            var cooldown = tower.enemyAbilityCooldown.Value - World.DeltaTime;
            if (cooldown <= 0)
            {
                // The new cooldown is drawn before the cast is tried, so a tower whose ability is
                // not found also waits a full interval before the next attempt.
                cooldown = Rng.Range(World.Parameters.TowerAbilityCooldownMin, World.Parameters.TowerAbilityCooldownMax);
                StartCast(tower);
            }

            tower.ReplaceEnemyAbilityCooldown(cooldown);
        }
    }

    private static void StartCast(GameEntity tower)
    {
        if (World.Catalogues.AbilitiesService.AbilityForId(tower.abilityId.Value) is not { } ability)
            return;

        var cast = World.Game.CreateEntity();
        cast.isAbility = true;
        cast.isAbilityCasterEnemy = true;
        cast.ReplaceAbilityId(ability.Id);
        cast.ReplaceAbilityCasterId(tower.entityId.Id);
        cast.ReplaceAbilityDelay(new AbilityDelay(ability.CastTime));
        // Tells the tower's view, if it listens, how long the cast takes.
        if (tower.hasPlayAbilityCastEffectNotifier)
            tower.playAbilityCastEffectNotifier.Notifier.Notify(ability.CastTime);
    }
}
