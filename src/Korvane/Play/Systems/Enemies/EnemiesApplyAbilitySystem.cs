/*
 * Carries out the enemy casts that are marked for applying. Each effect of the ability is cast on
 * the targets its type selects, and the ability is then started once for the views of all those
 * affected. A cast entity is used up in one pass.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class EnemiesApplyAbilitySystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _casts =
        World.Group(GameMatcher.AbilityApply, GameMatcher.Ability, GameMatcher.AbilityCasterEnemy);

    private readonly EntityGroup<GameEntity> _allies = World.Game.GetGroup(GameMatcher
        .AllOf(GameMatcher.EnemyTower, GameMatcher.EnemyActivated, GameMatcher.EntityId)
        .NoneOf(GameMatcher.Deactivation));

    public void Execute()
    {
        foreach (var cast in _casts)
        {
            if (World.Helicopter is { } helicopter
                && World.Catalogues.AbilitiesService.AbilityForId(cast.abilityId.Value) is { } ability)
            {
                Apply(ability, cast.abilityCasterId.CasterId, helicopter.entityId.Id);
            }

            // Outside the check above, so a cast with no helicopter or an unknown ability is
            // dropped and not tried again on the next step.
            cast.Destroy();
        }
    }

    private void Apply(AbilityParameters ability, int casterId, int helicopterId)
    {
        List<int> affected = [];
        foreach (var effect in EffectEntities.RecordsOf(ability))
        {
            var targets = effect.Target switch
            {
                AbilityBehaviourTypes.Self => [casterId],
                AbilityBehaviourTypes.Target => [helicopterId],
                AbilityBehaviourTypes.Allies => AlliesOf(casterId, effect.Radius ?? 0),
                _ => [],
            };
            foreach (var target in targets)
            {
                EffectEntities.Cast(effect, casterId, target);
                affected.Add(target);
            }
        }

        // Two effects may hit the same target, which is then listed once: ids 7, 7 and 9 give the
        // views of 7 and 9.
        int[] targetViewIds = [.. affected.Distinct().Select(World.GetEntityViewId)];
        AbilityService.Instance.StartAbility(
            ability.Id, World.GetEntityViewId(casterId), targetViewIds, World.DeathNotifierOf(casterId));
    }

    /// <summary>
    /// Leaves out the caster itself. Squares are compared, so a radius of 5 admits squared
    /// distances up to 25.
    /// </summary>
    private IEnumerable<int> AlliesOf(int casterId, float radius)
    {
        var centre = World.Find(casterId)?.positionCurrent.Value ?? Vector3.Zero;
        return _allies
            .Where(tower => tower.entityId.Id != casterId && tower.DistanceSquaredTo(centre) <= radius * radius)
            .Select(tower => tower.entityId.Id);
    }
}
