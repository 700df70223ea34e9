using Korvane.Play.Model;
using Korvane.Services.StaticData.Towers;

namespace Korvane.Play.Systems;

/// <summary>A tower in reach alternates a pause and a burst. What one of them overshoots is taken off the other.</summary>
public sealed class EnemiesShootSystem : IExecuteStep
{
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
            else if (AdvanceToBurst(tower))
            {
                Fire(tower, gun, helicopter);
                if (tower.attackDurationCurrent.Value <= 0)
                    Pause(tower, tower.attackDelayDefault.Value + tower.attackDurationCurrent.Value);
            }
        }
    }

    /// <returns>Whether the tower is in its burst now.</returns>
    private static bool AdvanceToBurst(GameEntity tower)
    {
        var pause = tower.attackDelayCurrent.Value;
        SetShooting(tower, pause <= 0);
        if (pause <= 0)
        {
            tower.ReplaceAttackDurationCurrent(tower.attackDurationCurrent.Value - World.DeltaTime);
            return true;
        }

        pause -= World.DeltaTime;
        if (pause > 0)
        {
            Pause(tower, pause);
            return false;
        }

        tower.ReplaceAttackDelayCurrent(pause);
        tower.ReplaceAttackDurationCurrent(tower.attackDurationCurrent.Value + pause);
        return true;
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

    private static void Fire(GameEntity tower, ShotParameters gun, GameEntity helicopter)
    {
        var time = tower.timeSinceLastShot.Value + World.DeltaTime;
        var shots = Maths.FloorToInt(time / tower.oneShotTime.Value);
        for (var shot = 0; shot < shots; shot++)
            tower.Shoot(helicopter, helicopter.ModelPosition, gun.DamageAreaSqr, gun.DamageType);

        tower.ReplaceTimeSinceLastShot(time - shots * tower.oneShotTime.Value);
    }
}
