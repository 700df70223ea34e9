/*
 * Places the current helicopter on its route in each frame. The route is picked up from World.Way
 * in a frame that holds a ChangeWay entity and is kept until the next one. The waypoint index and
 * the distance in the move data give a point on a segment, and near a waypoint the rotation blends
 * from the previous one. Position and rotation are then stored and sent to the notifiers.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Turns the distance flown into a position and a rotation on the route.</summary>
public sealed class HelicopterMoveSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private readonly Services.StaticData.PlayerParameters? _limits = World.Maps.PlayerParametersForMapId(World.BattleData.MapId);
    private readonly float _turnDistance = World.Parameters.HelicopterRotateInterpolationDistance;
    private PreCalculateWayParameters? _way;

    public void Execute()
    {
        if (_wayChanges.Count > 0)
            _way = World.Way;

        // Until a route with waypoints has been picked up, the helicopter stays untouched.
        if (World.Helicopter is not { hasHelicopterMoveData: true } helicopter || _way is not { Waypoints.Count: > 0 } way)
            return;

        var (index, distance) = (helicopter.helicopterMoveData.WaypointIndex, helicopter.helicopterMoveData.CurrentDistance);
        var segment = way.Waypoints[index];
        var along = distance - segment.Distance;
        // From FullDistance onwards the last waypoint holds, so the helicopter cannot overshoot
        // the route.
        var (position, rotation) = distance < way.FullDistance
            ? (segment.Position + along * segment.Direction, segment.Rotation)
            : (way.Waypoints[^1].Position, way.Waypoints[^1].Rotation);
        if (index > 0)
        {
            // The cap keeps the turn inside a short segment: a turn distance of 20 and a
            // DeltaDistance of 8 give 8.
            var turned = World.Progress(along, Math.Min(_turnDistance, segment.DeltaDistance));
            var previous = Quaternion.Euler(way.Waypoints[index - 1].Rotation);
            rotation = Maths.Slerp(previous, Quaternion.Euler(rotation), turned).EulerAngles;
        }

        rotation = HelicopterVisuals.LimitPitch(rotation, _limits);
        helicopter.ReplacePositionCurrent(position);
        helicopter.ReplaceRotation(rotation);
        helicopter.positionChangedNotifier.Notifier.Notify(position);
        helicopter.rotationChangedNotifier.Notifier.Notify(Quaternion.Euler(rotation));
    }
}
