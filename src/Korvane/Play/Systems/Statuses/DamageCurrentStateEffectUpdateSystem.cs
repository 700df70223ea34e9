/*
 * Works status effects into the damage, starting from the base value, which Cleanup puts back.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class DamageCurrentStateEffectUpdateSystem()
    : RestoringStateEffectUpdateSystem(GameMatcher.StatusEffectDamage, GameMatcher.Damage, GameMatcher.DamageCurrent)
{
    /// <summary>
    /// Weakening effects cannot push the damage below 1.
    /// </summary>
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceDamageCurrent(Math.Max(1, values.ApplyTo(target.damage.Value)));

    protected override void Restore(GameEntity target) => target.ReplaceDamageCurrent(target.damage.Value);
}
