/*
 * Carries out the casts that AbilitySelectedSystem has prepared: that system sets a target or a
 * point and raises isAbilityApply, and Execute consumes the flag. For each ability it takes the
 * energy, counts the use, starts the visuals through AbilityService and then makes one effect
 * entity per effect and target through EffectEntities. EffectUpdateSystem runs those entities
 * afterwards, so no damage is dealt here, only predicted.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Pays for an ability of the player, shows it and casts its effects.</summary>
public sealed class AbilityApplySystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _abilities =
        World.Group(GameMatcher.AbilityApply, GameMatcher.Ability, GameMatcher.AbilityCasterPlayer);

    private readonly EntityGroup<GameEntity> _enemies = World.Group(GameMatcher.Enemy, GameMatcher.EnemyActivated);

    public void Execute()
    {
        foreach (var ability in _abilities)
        {
            if (World.Helicopter is { } helicopter)
            {
                helicopter.ReplaceHelicopterEnergyCurrent(
                    helicopter.helicopterEnergyCurrent.EnergyCurrent - ability.abilityEnergy.Energy);
            }

            // Lowering the flag makes the cast happen once; left up, the ability would match the
            // group again in the next frame and be paid for again.
            ability.isAbilityApply = false;
            UpdateBattleStatistic(ability);

            var casterId = ability.hasAbilityCasterId ? ability.abilityCasterId.CasterId : World.NoId;
            var targetId = ability.hasAbilityTargetId ? ability.abilityTargetId.TargetId : World.NoId;
            // An area cast brings its own point. A target cast has only an id, so the point is
            // where that entity stands now, or the origin if it cannot be found.
            var point = ability.hasAbilityTargetPosition
                ? ability.abilityTargetPosition.Value
                : World.Find(targetId)?.positionCurrent.Value ?? Vector3.Zero;
            Present(ability, casterId, targetId, point);
            CastEffects(ability.abilityId.Value, casterId, targetId, point);
        }
    }

    private static void UpdateBattleStatistic(GameEntity ability) =>
        World.Statistic.abilitiesUsed.Value.Add(ability.abilityId.Value);

    /// <summary>
    /// Self and target abilities are shown on views and get the caster's death notifier, while an
    /// area ability is shown at a point and gets none. Other behaviours return early, without
    /// visuals or a statistic, but their effects are still cast.
    /// </summary>
    private static void Present(GameEntity ability, int casterId, int targetId, Vector3 point)
    {
        var presenter = AbilityService.Instance;
        var id = ability.abilityId.Value;
        if (ability.isAbilityBehaviourSelf || ability.isAbilityBehaviourTarget)
        {
            presenter.StartAbility(
                id, World.GetEntityViewId(casterId), [World.GetEntityViewId(targetId)], World.DeathNotifierOf(casterId));
        }
        else if (ability.isAbilityBehaviourArea)
        {
            presenter.StartAbility(id, World.GetEntityViewId(casterId), point, null);
        }
        else
        {
            return;
        }

        if (World.Helicopter is { } helicopter)
            presenter.SendStatistic(id, helicopter.helicopterId.Id, helicopter.helicopterLevel.Level);
    }

    private static void ApplyEffect(EffectParameters effect, int casterId, int targetId)
    {
        var entity = EffectEntities.Cast(effect, casterId, targetId);
        // An effect with neither duration nor tick time is a single blow, so one number can
        // predict it.
        if (effect is { Duration: null, TickTime: null })
            CheckPredictionDamage(entity);
    }

    /// <summary>Announces a single blow, so that the target's health bar can show it before it lands.</summary>
    private static void CheckPredictionDamage(GameEntity effect)
    {
        if (EffectDamage.Of(effect.effectStatusType.Value) is { } kind)
        {
            var value = effect.effectValue.Value;
            // A relative value is multiplied by the caster's damage and rate of fire: 0.5 with
            // damage 20 and rate 3 predicts 30.
            var damage = kind.IsRelative ? EffectDamage.CalculateRelativeDamage(value, effect.effectCasterId.CasterId) : value;
            effect.ReplaceEffectDamagePrediction(damage, (byte)kind.Type, kind.IsDirect);
        }
    }

    private void CastEffects(string abilityId, int casterId, int targetId, Vector3 point)
    {
        foreach (var effect in EffectEntities.RecordsOf(World.Catalogues.AbilitiesService.AbilityForId(abilityId)))
        {
            // Each effect picks its own targets, so one ability can act on its caster and on an
            // area. A missing squared radius counts as 0.
            IEnumerable<int> targets = effect.Target switch
            {
                AbilityBehaviourTypes.Self => [casterId],
                AbilityBehaviourTypes.Target => [targetId],
                AbilityBehaviourTypes.Area =>
                    _enemies.Where(enemy => enemy.IsInArea(point, effect.RadiusSqr ?? 0)).Select(enemy => enemy.entityId.Id),
                _ => [],
            };
            foreach (var target in targets)
                ApplyEffect(effect, casterId, target);
        }
    }
}
