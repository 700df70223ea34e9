/*
 * Applies the damage requests to their targets and consumes them, whether or not they take effect.
 * Execute filters the targets, Resolve runs the damage through Reduce and PassShield and lowers
 * the structure, and what is left decides isDeath. For enemies it also leaves a Hit entity for
 * HitSystem to show. A separate path, from PredictDamage through ResistAgainst, estimates what the
 * effects on the target will still do, for its health display.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Resolves every damage request: first the resist, then the shield, then the structure.</summary>
public sealed class DoDamageSystem : IExecuteStep, ICleanupStep
{
    /// <summary>A prediction counts against the first of these kinds that its mask names.</summary>
    private static readonly ResistType[] PredictionOrder = [ResistType.kinetic, ResistType.explosive, ResistType.thermal];

    private readonly EntityGroup<GameEntity> _requests = World.Group(GameMatcher.DoDamage);
    private readonly EntityGroup<GameEntity> _damaged = World.Group(GameMatcher.DamageTaken);

    public void Execute()
    {
        var isContested = World.IsContested;
        foreach (var request in _requests)
        {
            // The target is looked up for each request, so once one request has killed it, the
            // rest of the same pass no longer touch it. Enemies must be activated to be hurt;
            // targets without an Enemy component need not be.
            if (isContested && World.Find(request.doDamage.TargetId) is { hasStructureCurrent: true, isDeath: false } target
                && !target.isImmortal && (!target.hasEnemy || target.isEnemyActivated))
            {
                Resolve(request, target);
            }

            request.DestroyView();
            request.Destroy();
        }
    }

    public void Cleanup()
    {
        foreach (var entity in _damaged)
            entity.isDamageTaken = false;
    }

    private static void Resolve(GameEntity request, GameEntity target)
    {
        // Direct damage skips the resist, and a target without a resist of this type takes the
        // full amount.
        var resist = request.isDamageDirection ? 0 : ResistOf(target, request.doDamage.DamageType) ?? 0;
        var damage = PassShield(target, Reduce(request.doDamage.Damage, resist));
        if (damage > 0)
        {
            target.ReplaceStructureCurrent(Math.Max(target.structureCurrent.Value - damage, 0));
            target.NotifyHealth(PredictDamage(target));
        }

        // Worked out even if the shield took everything. With 100 damage, a resist of 0.25 and a
        // shield of 30, 75 reach the shield and 45 the structure; a structure of 40 ends at 0 and
        // the target is dead.
        target.isDeath = target.structureCurrent.Value <= 0;
        if (target.hasEnemy && Camera.Main is { } camera)
        {
            var style = request.isDamageCritical ? HitLayout.HitState.Critical
                : request.isAbilityDamage ? HitLayout.HitState.Ability
                : HitLayout.HitState.Normal;
            // The number shown is what came through the shield, so a fully absorbed hit shows 0.
            World.Game.CreateEntity().ReplaceHit(damage, style, camera.WorldToScreen(target.positionCurrent.Value));
        }
    }

    /// <summary>
    /// Null means that the target has no such resist, which is not the same as 0: Resolve reads it
    /// as no protection, while a prediction moves on to the next type.
    /// </summary>
    private static float? ResistOf(GameEntity target, ResistType type) => type switch
    {
        ResistType.kinetic when target.hasKineticResistCurrent => target.kineticResistCurrent.Value,
        ResistType.thermal when target.hasThermalResistCurrent => target.thermalResistCurrent.Value,
        ResistType.explosive when target.hasExplosiveResistCurrent => target.explosiveResistCurrent.Value,
        _ => null,
    };

    /// <summary>
    /// The lower bound keeps a resist above 1 from healing the target.
    /// </summary>
    private static float Reduce(float damage, float resist) => Math.Max(damage - damage * resist, 0);

    /// <returns>The damage that gets through. An empty shield still reports the hit.</returns>
    private static float PassShield(GameEntity target, float damage)
    {
        if (damage <= 0 || !target.hasShield)
            return damage;

        var absorbed = Math.Min(target.shield.Value, damage);
        target.ReplaceShield(target.shield.Value - absorbed);
        target.isDamageTaken = true;
        // The fill level is divided by at least 1, so a missing or zero maximum cannot cause a
        // division by zero. A shield of 30 out of 120 reports 0.25.
        target.NotifyShield(target.shield.Value / Math.Max(target.hasShieldMaximum ? target.shieldMaximum.Value : 1, 1));
        if (target.hasHitNotifier)
            target.hitNotifier.Notifier.Notify();

        return damage - absorbed;
    }

    /// <summary>
    /// Sums the predicted damage of the effects on the target after resist. The shield is not taken
    /// into account.
    /// </summary>
    private static float PredictDamage(GameEntity target)
    {
        var total = 0f;
        foreach (var effect in World.Game.GetEntitiesWithEffectTargetId(target.entityId.Id))
        {
            if (effect.hasEffectDamagePrediction && ResistAgainst(effect.effectDamagePrediction, target) is { } resist)
                total += Reduce(effect.effectDamagePrediction.DamageValue, resist);
        }

        return total;
    }

    private static float? ResistAgainst(EffectDamagePredictionComponent prediction, GameEntity target)
    {
        if (prediction.HasDirectDamage)
            return 0;

        foreach (var type in PredictionOrder)
        {
            // A type in the mask counts only if the target has that resist. With kinetic and
            // thermal in the mask and only a thermal resist of 0.5 on the target, 0.5 is used;
            // with neither, the effect adds nothing to the prediction.
            if ((prediction.DamageMask & (byte)type) != 0 && ResistOf(target, type) is { } resist)
                return resist;
        }

        return null;
    }
}
