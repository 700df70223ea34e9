/*
 * Announces the death of the active current helicopter, asks for its exit through
 * isHelicopterLeave, and resets the ability cooldown of living towers that have one.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class HelicopterDeathSystem : IExecuteStep
{
    /// <summary>
    /// HelicopterLeaveSystem clears HelicopterActive when the exit starts, which takes the
    /// helicopter out of this group.
    /// </summary>
    private readonly EntityGroup<GameEntity> _downed =
        World.Group(GameMatcher.Helicopter, GameMatcher.HelicopterCurrent, GameMatcher.Death, GameMatcher.HelicopterActive);

    private readonly EntityGroup<GameEntity> _casters = World.Game.GetGroup(
        GameMatcher.AllOf(GameMatcher.EnemyTower, GameMatcher.EnemyAbilityCooldown).NoneOf(GameMatcher.Death));

    public void Execute()
    {
        if (_downed.Oldest is not { } helicopter)
            return;

        helicopter.deathNotifier.Notifier.Notify();
        World.Player.isHelicopterLeave = true;
        foreach (var tower in _casters)
            tower.ReplaceEnemyAbilityCooldown(World.Parameters.TowerAbilityCooldownInit);
    }
}
