namespace Korvane.Services.StaticData;

/// <summary>The way that the helicopter flies from a start point on, measured so that it can be followed by distance.</summary>
public sealed record PreCalculateWayParameters(int BlockId, float FullDistance, List<PreCalculateWayPointParameters> Waypoints)
{
    public bool IsValid { get; private init; }

    public static PreCalculateWayParameters Create(
        int blockId, float fullDistance, List<PreCalculateWayPointParameters> waypoints) =>
        new(blockId, fullDistance, waypoints) { IsValid = true };

    public void Clear()
    {
        Waypoints.ForEach(point => point.Clear());
        Waypoints.Clear();
    }
}

/// <param name="Distance">The length of the way up to this point.</param>
/// <param name="DeltaDistance">The length of the segment that leaves it; 0 at the end.</param>
/// <param name="Direction">The unit direction of that segment; at the end, of the one that arrived.</param>
/// <param name="Rotation">The heading along <paramref name="Direction"/>, as Euler angles.</param>
/// <param name="Modifiers">Shared by every way that passes the point.</param>
public sealed record PreCalculateWayPointParameters(
    int Id,
    bool FinishPoint,
    bool StartPoint,
    int BlockId,
    int NextPointId,
    float Distance,
    float DeltaDistance,
    Vector3 Position,
    Vector3 Direction,
    Vector3 Rotation,
    List<Modifier> Modifiers)
{
    public static PreCalculateWayPointParameters Create(
        WayPointParameters point, float distance, float length, Vector3 direction) =>
        new(point.Id, point.FinishPoint, point.StartPoint, point.BlockId, point.NextPointId, distance, length, point.Position,
            direction, Heading(direction), point.Modifiers);

    public void Clear() => Modifiers.Clear();

    private static Vector3 Heading(Vector3 direction) =>
        new(Degrees(-MathF.Asin(Math.Clamp(direction.Y, -1, 1))), Degrees(MathF.Atan2(direction.X, direction.Z)), 0);

    private static float Degrees(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
}
