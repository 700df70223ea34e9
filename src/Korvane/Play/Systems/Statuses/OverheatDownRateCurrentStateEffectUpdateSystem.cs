/*
 * Scales the overheat down rate by the summed status effects, from the base value: base 4 and sum
 * 0.5 give 6.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class OverheatDownRateCurrentStateEffectUpdateSystem() : StateEffectUpdateSystem(
    GameMatcher.StatusEffectOverheatDownRateCurrent, GameMatcher.OverheatDownRate, GameMatcher.OverheatDownRateCurrent)
{
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceOverheatDownRateCurrent(target.overheatDownRate.Value * (1 + values.Sum));
}
