/*
 * Scales the ammo reload rate by the summed status effects. Working from the base keeps repeated
 * runs from compounding: base 10 and sum 0.2 give 12.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class AmmoReloadRateCurrentStateEffectUpdateSystem() : StateEffectUpdateSystem(
    GameMatcher.StatusEffectAmmoReloadRateCurrent, GameMatcher.AmmoReloadRate, GameMatcher.AmmoReloadRateCurrent)
{
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceAmmoReloadRateCurrent(target.ammoReloadRate.Value * (1 + values.Sum));
}
