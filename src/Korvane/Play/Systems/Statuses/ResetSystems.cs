/*
 * Writes base values over current ones, so that status effects start afresh. The derived classes
 * only name the two components and the copy to make; the base class runs it over the matching
 * entities. They must run before the status effect systems of the same frame, or they would wipe
 * out their results.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Puts a current value back to its base at the start of a frame.</summary>
public abstract class ResetSystem(Matcher<GameEntity> baseValue, Matcher<GameEntity> current, Action<GameEntity> reset)
    : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _targets = World.Group(baseValue, current);

    public void Execute()
    {
        foreach (var target in _targets)
            reset(target);
    }
}

/// <summary>
/// The matching effect system has no Cleanup of its own, so this reset is what ends an expired
/// effect.
/// </summary>
public sealed class AmmoReloadRateCurrentResetSystem() : ResetSystem(
    GameMatcher.AmmoReloadRate, GameMatcher.AmmoReloadRateCurrent,
    target => target.ReplaceAmmoReloadRateCurrent(target.ammoReloadRate.Value));

/// <summary>
/// As with ammo reload, an expired effect ends only through this reset.
/// </summary>
public sealed class OverheatDownRateCurrentResetSystem() : ResetSystem(
    GameMatcher.OverheatDownRate, GameMatcher.OverheatDownRateCurrent,
    target => target.ReplaceOverheatDownRateCurrent(target.overheatDownRate.Value));

public sealed class BulletSpeedCurrentResetSystem() : ResetSystem(
    GameMatcher.BulletSpeed, GameMatcher.BulletSpeedCurrent,
    target => target.ReplaceBulletSpeedCurrent(target.bulletSpeed.Value));
