/*
 * Works status effects into the rate of fire and keeps the time per shot in step with it, both
 * when applying and when restoring.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class RateOfFireCurrentStateEffectUpdateSystem()
    : RestoringStateEffectUpdateSystem(GameMatcher.StatusEffectRateOfFire, GameMatcher.RateOfFire, GameMatcher.RateOfFireCurrent)
{
    /// <summary>
    /// Keeps the divisor in SetRate above zero under effects, so a shot takes at most 10 seconds.
    /// </summary>
    private const float Slowest = 0.1f;

    protected override void Apply(GameEntity target, StatusValues values) =>
        SetRate(target, Math.Max(Slowest, values.ApplyTo(target.rateOfFire.Value)));

    protected override void Restore(GameEntity target) => SetRate(target, target.rateOfFire.Value);

    /// <summary>
    /// Both values change together: 4 shots per second give 0.25 seconds.
    /// </summary>
    private static void SetRate(GameEntity target, float shotsPerSecond)
    {
        target.ReplaceRateOfFireCurrent(shotsPerSecond);
        target.ReplaceOneShotTime(1 / shotsPerSecond);
    }
}
