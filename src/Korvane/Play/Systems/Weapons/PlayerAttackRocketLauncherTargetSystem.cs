/*
 * Counts the launcher's time since its last salvo and fires at the whole group of detected enemies
 * once an interval is complete.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Fires a salvo at every enemy that is locked. Without one, the salvo stays due.</summary>
public sealed class PlayerAttackRocketLauncherTargetSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _detected = World.Group(GameMatcher.Enemy, GameMatcher.EnemyDetected);

    public void Execute()
    {
        if (PlayerWeapon.ClearedToFire is not { } launcher || !launcher.HasWeapon(ShotBehavior.target))
            return;

        var time = launcher.timeSinceLastShot.Value + World.DeltaTime;
        if (time < launcher.oneShotTime.Value)
        {
            launcher.ReplaceTimeSinceLastShot(time);
        }
        else if (_detected.Count > 0)
        {
            foreach (var enemy in _detected)
                PlayerWeapon.Fire(launcher, enemy, enemy.positionCurrent.Value);

            // Keeps the remainder: 0.52 against an interval of 0.5 leaves 0.02. Time is not stored
            // while the group is empty, so waiting earns no second salvo.
            launcher.ReplaceTimeSinceLastShot(time - launcher.oneShotTime.Value);
        }
    }
}
