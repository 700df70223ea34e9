/*
 * Keeps the making and ending of effect entities in one place. AbilityApplySystem looks up an
 * ability's effects with RecordsOf and passes each to Cast, which ends older copies and builds the
 * entity through Create. EffectUpdateSystem then counts down its delay, tick and duration, and
 * calls DestroyEffect when it is over.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Makes and destroys the entities of running effects.</summary>
internal static class EffectEntities
{
    public static EffectParameters? Record(string effectId) =>
        World.Catalogues.EffectServices.Effects.GetValueOrDefault(effectId);

    /// <summary>
    /// An id without a record gives null, which OfType drops; a null ability gives an empty
    /// sequence.
    /// </summary>
    public static IEnumerable<EffectParameters> RecordsOf(AbilityParameters? ability) =>
        ability?.EffectIdList.Select(Record).OfType<EffectParameters>() ?? [];

    public static GameEntity Create(EffectParameters effect, int casterId, int targetId)
    {
        var entity = World.Game.CreateEntity();
        entity.isEffect = true;
        entity.ReplaceEffectId(effect.Id);
        entity.ReplaceEffectType(effect.Id);
        entity.ReplaceEffectDelay(effect.Delay ?? 0);
        entity.ReplaceEffectCasterId(casterId);
        entity.ReplaceEffectTargetId(targetId);
        entity.ReplaceEffectBehaviour(effect.Behaviour);
        entity.ReplaceEffectStatusType(effect.StatusEffect);
        entity.ReplaceEffectValue(effect.StatusEffectValue.Value);
        // Without a duration the effect has no time limit of its own. Without a tick time, below,
        // it applies in every frame, unless its behaviour is Once.
        if (effect.Duration is { } duration)
        {
            entity.ReplaceEffectDurationBase(duration);
            entity.ReplaceEffectDurationCurrent(duration);
        }

        if (effect.TickTime is { } tick)
        {
            entity.ReplaceEffectTick(tick);
            entity.ReplaceEffectTickCurrent(tick);
        }

        return entity;
    }

    /// <summary>The effect of an active ability. Unless it stacks, it ends the copies that run on its target.</summary>
    public static GameEntity Cast(EffectParameters effect, int casterId, int targetId)
    {
        // Runs before Create, so the new entity cannot mark itself. Copies are only flagged here,
        // and EffectUpdateSystem destroys them when it next reaches them.
        foreach (var running in World.Game.GetEntitiesWithEffectTargetId(targetId))
        {
            if (running.effectId.Value == effect.Id)
                running.isDeath = !effect.StacksUp;
        }

        var entity = Create(effect, casterId, targetId);
        entity.isEffectBuff = effect.ActionType == EffectActionTypes.Buff;
        entity.isEffectDeBuff = effect.ActionType == EffectActionTypes.DeBuff;
        return entity;
    }

    public static void DestroyEffect(GameEntity effect)
    {
        // Comes before Destroy because it reads the view id from the entity.
        RemoveView(effect);
        effect.Destroy();
    }

    /// <summary>Takes the effect's stack off the unit that shows it.</summary>
    public static void RemoveView(GameEntity effect)
    {
        if (!effect.hasEffectViewId)
            return;

        if (ViewService.Instance.GetView<EffectView>(effect.effectViewId.EffectViewId) is { } view)
            EffectService.Instance.RemoveEffect(new RemoveEffectData(effect.effectType.Type, view.TargetViewId));

        // Dropped even if the view was not found. EffectUpdateSystem makes a view only while no id
        // is set, so this also lets the effect be shown again.
        effect.RemoveEffectViewId();
    }
}
