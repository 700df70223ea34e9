/*
 * Adds status effects to the current crit multiplier, which Cleanup returns to its base.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class CritMultStateEffectUpdateSystem()
    : RestoringStateEffectUpdateSystem(GameMatcher.StatusEffectCritMult, GameMatcher.CritMultBase, GameMatcher.CritMultCurrent)
{
    /// <summary>
    /// Adding to the current value relies on that restore; a negative total becomes 0.
    /// </summary>
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceCritMultCurrent(Math.Clamp(target.critMultCurrent.Value + values.Sum, 0, float.MaxValue));

    protected override void Restore(GameEntity target) => target.ReplaceCritMultCurrent(target.critMultBase.Value);
}
