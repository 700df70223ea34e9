using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class CalculateMoveSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private PreCalculateWayParameters? _way;
    private float _distance;

    public void Execute()
    {
        if (_wayChanges.Count > 0)
        {
            _way = World.Way;
            _distance = 0;
        }

        if (World.Helicopter is { isHelicopterActive: true, isHelicopterStop: false } helicopter)
        {
            _distance = Math.Min(_distance + World.DeltaTime * World.Game.helicopterSpeed.Speed, FindNextStop());
            helicopter.ReplaceHelicopterMoveData(FindSegment(), _distance);
        }
    }

    private static bool HoldsHelicopter(PreCalculateWayPointParameters waypoint) =>
        waypoint.Modifiers.FindLast(static modifier => modifier is StopPointBlockModifier) is StopPointBlockModifier stop
        && World.IsBlockAlive(stop.BlockId);

    /// <summary>
    /// The farthest that the helicopter may get. A stop point acts only in the frame after it was passed, and by then
    /// long frames could have carried the helicopter on to the waypoint that closes the block.
    /// </summary>
    private float FindNextStop()
    {
        var waypoints = _way?.Waypoints;
        for (var i = 0; i < waypoints?.Count; i++)
        {
            // A waypoint fires once the helicopter is beyond it, by however little.
            var justPast = MathF.BitIncrement(waypoints[i].Distance);
            if (_distance <= justPast && HoldsHelicopter(waypoints[i]))
                return justPast;
        }

        return float.PositiveInfinity;
    }

    private int FindSegment()
    {
        var waypoints = _way?.Waypoints;
        for (var i = 0; i < waypoints?.Count; i++)
        {
            if (_distance <= waypoints[i].Distance + waypoints[i].DeltaDistance)
                return i;
        }

        return 0;
    }
}
