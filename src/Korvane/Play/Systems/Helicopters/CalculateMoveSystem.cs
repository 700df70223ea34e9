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
            _distance += World.DeltaTime * World.Game.helicopterSpeed.Speed;
            helicopter.ReplaceHelicopterMoveData(FindSegment(), _distance);
        }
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
