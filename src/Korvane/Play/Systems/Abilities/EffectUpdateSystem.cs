using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>
/// Runs the effects. Each application (once, at every tick or in every frame) makes a status effect, which the later
/// systems of the frame read and the clean-up destroys.
/// </summary>
public sealed class EffectUpdateSystem : IExecuteStep, ICleanupStep
{
    private readonly EntityGroup<GameEntity> _effects = World.Group(GameMatcher.Effect);
    private readonly EntityGroup<GameEntity> _statuses = World.Group(GameMatcher.StatusEffect);

    public void Execute()
    {
        foreach (var effect in _effects)
        {
            if (effect.isDeath || World.Find(effect.effectTargetId.TargetId) is not { } target || UpdateEffect(effect, target))
                EffectEntities.DestroyEffect(effect);
        }
    }

    public void Cleanup() => _statuses.DestroyAll();

    /// <returns>Whether the effect is over.</returns>
    private static bool UpdateEffect(GameEntity effect, GameEntity target)
    {
        var dt = World.DeltaTime;
        if (effect.hasEffectDelay)
        {
            if (effect.effectDelay.Value > dt)
            {
                effect.ReplaceEffectDelay(effect.effectDelay.Value - dt);
                return false;
            }

            effect.RemoveEffectDelay();
        }

        if (effect.effectBehaviour.Value == EffectBehaviourTypes.Once)
        {
            StatusEffects.ApplyStateEffect(effect);
            return true;
        }

        if (!effect.hasTickNotifier)
            effect.ReplaceTickNotifier(new TickNotifier());

        // A helicopter on its way out is still a target, but its last flight is not to be hidden behind a shield. After the
        // battle's end its model is back in the pool, for the rewards to show.
        if (target is { isHelicopter: true, isHelicopterActive: false } || target.View<ActorView>() is null)
            EffectEntities.RemoveView(effect);
        else if (!effect.hasEffectViewId && EffectService.IsShown(effect.effectType.Type))
            CreateView(target, effect);

        if (effect.hasEffectTickCurrent)
            Tick(effect, dt);
        else
            StatusEffects.ApplyStateEffect(effect);

        if (!effect.hasEffectDurationCurrent)
            return false;

        effect.ReplaceEffectDurationCurrent(effect.effectDurationCurrent.Value - dt);
        return effect.effectDurationCurrent.Value <= 0;
    }

    private static void Tick(GameEntity effect, float dt)
    {
        var left = effect.effectTickCurrent.Value - dt;
        if (left <= 0)
        {
            StatusEffects.ApplyStateEffect(effect);
            effect.tickNotifier.Notifier.Notify();
            left += effect.effectTick.Value;
        }

        effect.ReplaceEffectTickCurrent(left);
    }

    private static void CreateView(GameEntity target, GameEntity effect)
    {
        var viewId = EffectService.Instance.AddEffect(new AddEffectData(
            effect.effectType.Type,
            target.viewId.ViewId,
            target.isHelicopter,
            target.hasHealthBarViewId ? target.healthBarViewId.HealthBarViewId : World.NoId,
            effect.tickNotifier.Notifier));
        if (viewId >= 0)
            effect.ReplaceEffectViewId(viewId);
    }
}
