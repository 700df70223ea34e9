/*
 * Tests each trigger against its target's health or energy, or against the battle's counters. A
 * trigger that fires creates its effect on the target, with the target as source and receiver
 * alike. One that fires once is then destroyed, while others stay and are tested again in the next
 * run. Counters are shared between triggers, so the order of the triggers can decide which of them
 * fires.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Casts the conditional effects of passive abilities when their conditions are met.</summary>
public sealed class UpdateTriggerSystem(GameContext context) : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _triggers = context.GetGroup(GameMatcher.Trigger);

    /// <summary>
    /// Called by InitPlayerSystem at the start and by BlocksActivateSystem whenever a block is
    /// switched off.
    /// </summary>
    public static void ResetCounters()
    {
        var counters = World.TriggerCounters;
        counters.ReplaceTriggerNumberOfCrit(0);
        counters.ReplaceTriggerNumberOfDestroyedTowers(0);
        counters.ReplaceTriggerNumberOfDestroyedDwellings(0);
    }

    public void Execute()
    {
        foreach (var trigger in _triggers)
        {
            var target = World.Find(trigger.triggerTargetId.TargetId);
            if (!Fires(trigger, target))
                continue;

            // Counter conditions can be met without a target. Then no effect is created, but a
            // trigger that repeats once is still used up below.
            if (target is not null && EffectEntities.Record(trigger.trigger.EffectId) is { } effect)
                EffectEntities.Create(effect, target.entityId.Id, target.entityId.Id);

            if (trigger.triggerRepeatBehaviour.Value == EffectRequirementsRepeatBehaviour.Once)
                trigger.Destroy();
        }
    }

    /// <summary>
    /// The scale turns a fraction into an absolute threshold: for health, a value of 0.3 and a
    /// maximum of 200 give 60, so a current value of 50 meets Less. Other conditions keep the scale
    /// of 1. An unlisted behaviour counts as met.
    /// </summary>
    private static bool IsMet(GameEntity trigger, float current, float scale = 1)
    {
        var threshold = trigger.triggerValue.Value * scale;
        return trigger.triggerBehaviour.Value switch
        {
            EffectRequirementsBehaviour.Less => current < threshold,
            EffectRequirementsBehaviour.Equal => Math.Abs(current - threshold) <= float.Epsilon,
            EffectRequirementsBehaviour.Greater => current > threshold,
            EffectRequirementsBehaviour.LessOrEqual => current <= threshold,
            EffectRequirementsBehaviour.GreaterOrEqual => current >= threshold,
            _ => true,
        };
    }

    /// <summary>
    /// A missing target, component or counter means that the trigger does not fire. For
    /// DestroyEnemies the two counts are tested separately, not added, and if the towers meet the
    /// condition the dwellings' count is left alone.
    /// </summary>
    private bool Fires(GameEntity trigger, GameEntity? target)
    {
        var counters = context.triggerActiveBlockEntity;
        return trigger.triggerType.Value switch
        {
            EffectRequirementsType.HealthPercent =>
                target is { hasStructureCurrent: true, hasStructureMaximum: true }
                && IsMet(trigger, target.structureCurrent.Value, target.structureMaximum.Value.Maximum),
            EffectRequirementsType.EnergyCurrent =>
                target is { hasHelicopterEnergyCurrent: true } && IsMet(trigger, target.helicopterEnergyCurrent.EnergyCurrent),
            EffectRequirementsType.DestroyTowers => TakeTowers(),
            EffectRequirementsType.DestroyDwellings => TakeDwellings(),
            EffectRequirementsType.DestroyEnemies => TakeTowers() || TakeDwellings(),
            EffectRequirementsType.NumberOfCrit =>
                counters is { hasTriggerNumberOfCrit: true } && Take(ref counters.triggerNumberOfCrit.Value),
            _ => false,
        };

        bool TakeTowers() =>
            counters is { hasTriggerNumberOfDestroyedTowers: true } && Take(ref counters.triggerNumberOfDestroyedTowers.Value);

        bool TakeDwellings() =>
            counters is { hasTriggerNumberOfDestroyedDwellings: true }
            && Take(ref counters.triggerNumberOfDestroyedDwellings.Value);

        // A counter that meets the condition starts again.
        bool Take(ref int counter)
        {
            // The counter is passed by reference, so the reset is written into the shared
            // component. With GreaterOrEqual 3, a count of 3 fires and becomes 0, and the next
            // trigger in the same run sees 0.
            var met = IsMet(trigger, counter);
            counter = met ? 0 : counter;
            return met;
        }
    }
}
