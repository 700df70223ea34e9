/*
 * Compares the distance the active helicopter has flown with the length of its way and raises
 * isHelicopterLeave on the player when it reaches the end.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Sends the helicopter away at the end of its route.</summary>
public sealed class GameEndCheckSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private PreCalculateWayParameters? _currentWay;

    public void Execute()
    {
        // The way is taken over only in frames with a ChangeWay entity and kept until the next
        // one. Before the first, the length counts as 0.
        if (_wayChanges.Count > 0)
            _currentWay = World.Way;

        if (World.Helicopter is { hasHelicopterMoveData: true, isHelicopterActive: true } helicopter
            && helicopter.helicopterMoveData.CurrentDistance >= (_currentWay?.FullDistance ?? 0))
        {
            World.Player.isHelicopterLeave = true;
        }
    }
}
