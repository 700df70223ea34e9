/*
 * Puts a helicopter that becomes current at the start of the route, facing the second waypoint,
 * with its travelled distance set back to zero.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class InitWayCurrentHelicopterSystem() : CurrentHelicopterSystem(GroupChange.Added)
{
    private readonly int _mapId = World.BattleData.MapId;

    protected override void Execute(GameEntity helicopter)
    {
        var (position, rotation) = (Vector3.Zero, Vector3.Zero);
        // Without a route, or with an empty one, position and rotation stay zero.
        if (World.Way?.Waypoints is [var first, ..] waypoints)
        {
            position = first.Position;
            var ahead = waypoints.Count > 1 ? waypoints[1].Position : Vector3.Zero;
            rotation = HelicopterVisuals.LimitPitch(
                Quaternion.LookAlong(ahead - position).EulerAngles, World.Maps.PlayerParametersForMapId(_mapId));
        }

        // Index and distance restart together, since HelicopterMoveSystem subtracts the waypoint's
        // distance from the travelled one.
        helicopter.ReplaceHelicopterMoveData(0, 0);
        helicopter.ReplacePositionCurrent(position);
        helicopter.ReplaceRotation(rotation);
    }
}
