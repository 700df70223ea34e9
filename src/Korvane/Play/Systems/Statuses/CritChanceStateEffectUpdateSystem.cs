/*
 * Adds status effects to the current crit chance, which Cleanup returns to its base.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class CritChanceStateEffectUpdateSystem() : RestoringStateEffectUpdateSystem(
    GameMatcher.StatusEffectCritChance, GameMatcher.CritChanceBase, GameMatcher.CritChanceCurrent)
{
    /// <summary>
    /// This builds on the current value, so without the restore the sum would pile up each frame.
    /// 0.9 plus 0.3 gives 1.
    /// </summary>
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceCritChanceCurrent(Maths.Clamp01(target.critChanceCurrent.Value + values.Sum));

    protected override void Restore(GameEntity target) => target.ReplaceCritChanceCurrent(target.critChanceBase.Value);
}
