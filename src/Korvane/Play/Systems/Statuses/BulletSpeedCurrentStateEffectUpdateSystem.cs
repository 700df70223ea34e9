/*
 * Works status effects into the bullet speed, starting from the base value, which Cleanup puts
 * back.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class BulletSpeedCurrentStateEffectUpdateSystem() : RestoringStateEffectUpdateSystem(
    GameMatcher.StatusEffectBulletSpeed, GameMatcher.BulletSpeed, GameMatcher.BulletSpeedCurrent)
{
    /// <summary>
    /// The result stays between 1 and 10,000, however strong the effects are.
    /// </summary>
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceBulletSpeedCurrent(Math.Clamp(values.ApplyTo(target.bulletSpeed.Value), 1, 10_000));

    protected override void Restore(GameEntity target) => target.ReplaceBulletSpeedCurrent(target.bulletSpeed.Value);
}
