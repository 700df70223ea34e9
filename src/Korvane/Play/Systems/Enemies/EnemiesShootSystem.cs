using Korvane.Play.Model;
using Korvane.Services.StaticData.Towers;

namespace Korvane.Play.Systems;

/// <summary>A tower in reach alternates a pause and a burst. What one of them overshoots is taken off the other.</summary>
public sealed class EnemiesShootSystem : IExecuteStep
{
    /// <summary>The share of an interval by which a shot may come early, so that rounding costs a burst none.</summary>
    private const float Slack = 0.01f;

    private readonly EntityGroup<GameEntity> _towers = World.Game.GetGroup(
        GameMatcher.AllOf(GameMatcher.Enemy, GameMatcher.CanShoot, GameMatcher.EnemyReadyShoot).NoneOf(GameMatcher.Deactivation));

    public void Execute()
    {
        if (World.Helicopter is not { isHelicopterActive: true, isNonTarget: false } helicopter)
            return;

        foreach (var tower in _towers)
        {
            if (tower.TowerRecord?.ShotParameters is not { } gun)
                continue;

            var distanceSqr = Vector2.DistanceSquared(tower.positionCurrent.Value.XZ, helicopter.positionCurrent.Value.XZ);
            if (!tower.isEnemyActivated || distanceSqr > gun.AttackRadiusSqr)
            {
                Pause(tower, tower.attackDelayDefault.Value);
            }
            else if (AdvanceToBurst(tower) is { } time)
            {
                // Only the burst's own time counts, or long frames would add shots to it.
                var overshoot = Math.Min(tower.attackDurationCurrent.Value, 0);
                Fire(tower, gun, helicopter, time + overshoot);
                if (tower.attackDurationCurrent.Value <= 0)
                    Pause(tower, tower.attackDelayDefault.Value + overshoot);
            }
        }
    }

    /// <returns>How much of the frame is left after the pause, or null if the pause goes on.</returns>
    private static float? AdvanceToBurst(GameEntity tower)
    {
        var pause = tower.attackDelayCurrent.Value;
        SetShooting(tower, pause <= 0);
        var time = World.DeltaTime - Math.Max(pause, 0);
        if (time < 0)
        {
            Pause(tower, -time);
            return null;
        }

        tower.ReplaceAttackDelayCurrent(0);
        tower.ReplaceAttackDurationCurrent(tower.attackDurationCurrent.Value - time);
        return time;
    }

    private static void Pause(GameEntity tower, float seconds)
    {
        tower.ReplaceAttackDelayCurrent(seconds);
        tower.ReplaceAttackDurationCurrent(tower.attackDurationDefault.Value);
        tower.MakeShotDue();
    }

    private static void SetShooting(GameEntity tower, bool isShooting)
    {
        if (tower.isShooting == isShooting)
            return;

        tower.isShooting = isShooting;
        if (tower.hasShootActivateNotifier)
            tower.shootActivateNotifier.Notifier.Notify(isShooting);
    }

    private static void Fire(GameEntity tower, ShotParameters gun, GameEntity helicopter, float seconds)
    {
        var time = tower.timeSinceLastShot.Value + seconds;
        var shots = Maths.FloorToInt(time / tower.oneShotTime.Value + Slack);
        for (var shot = 0; shot < shots; shot++)
            tower.Shoot(helicopter, helicopter.ModelPosition, gun.DamageAreaSqr, gun.DamageType);

        tower.ReplaceTimeSinceLastShot(time - shots * tower.oneShotTime.Value);
    }
}
