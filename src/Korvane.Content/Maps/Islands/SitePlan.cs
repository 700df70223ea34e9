namespace Korvane.Content.Maps;

/// <summary>The place of a slot or a dwelling: a square of a size, turned by a yaw.</summary>
internal sealed record Lot(int BlockId, Vector2 Place, float Size, float Yaw)
{
    /// <summary>Of a circle that all but covers it.</summary>
    public float Radius => 0.66f * Size;
}

/// <summary>What a level file puts on its island, and so what the land and the scenery must leave room for.</summary>
internal sealed class SitePlan
{
    /// <summary>From the middle of a causeway to where it meets the land.</summary>
    public const float RoadReach = 5;

    private const float BlockRadius = 18;
    private const float Verge = 2.6f;
    private const float DwellingSize = 5;
    private const float SurveyCampRadius = 3.5f;
    private const float RotorClearance = 5;
    private const float FlightCorridor = 9;

    private static readonly Vector3 ToBaseCamera = -Quaternion.Euler(40, BaseScene.CameraYaw, 0).Rotate(Vector3.Forward);

    private readonly (Vector2 Center, float Radius)[] _grounds;
    private readonly List<Sightline> _sightlines = [];

    private SitePlan(JsonObject level)
    {
        Blocks = [.. Objects(level, "blocks").Select(BlockParameters.Parse)];
        Slots =
        [
            .. from block in Objects(level, "blocks")
               from json in Objects(block, "slots")
               let slot = SlotParameters.Parse(json, block.GetValue<int>("id"))
               select new Lot(slot.BlockId, slot.Position.XZ, slot.Size.X, slot.Rotation.Y),
        ];
        Lots =
        [
            .. Slots,
            .. Objects(level, "dwellings").Select(DwellingParameters.Parse)
                .Select(dwelling => new Lot(dwelling.BlockId, dwelling.Position.XZ, DwellingSize, dwelling.Rotation.Y)),
        ];
        _grounds =
        [
            .. Blocks.Select(block => (block.Position.XZ, BlockRadius)),
            .. Lots.Select(lot => (lot.Place, lot.Radius + Verge)),
            .. Blocks.Skip(1).SelectMany(block => new[] { (OnRoad(block, -8), 4.5f), (OnRoad(block, 8), 4.5f) }),
        ];

        var camera = CameraParameters.Parse(level["camera_settings"] as JsonObject ?? []);
        foreach (var route in Objects(level, "waypoints").GroupBy(point => point.GetValue<int>("block_id")))
            KeepClear([.. route], route.Key, camera);
    }

    /// <summary>In the order in which they are unlocked; a road leads to each but the first.</summary>
    public IReadOnlyList<BlockParameters> Blocks { get; }

    public IReadOnlyList<Lot> Slots { get; }

    /// <summary>Those of the slots and the dwellings.</summary>
    public IReadOnlyList<Lot> Lots { get; }

    public static SitePlan Read(string levelFile) =>
        JsonNode.Parse(PackagedFiles.ReadText($"Levels/{levelFile}") ?? "null")?["level"] is JsonObject level
            ? new(level)
            : throw new InvalidDataException($"There is no level in {levelFile}.");

    /// <summary>A point on the line of the road that leads to a block, some way on from the middle of its causeway.</summary>
    public static Vector2 OnRoad(BlockParameters block, float along) =>
        (block.RoadPosition + block.RoadRotation.Rotate(Vector3.Forward) * along).XZ;

    /// <summary>How far a place lies outside the ground that must be level; negative within it.</summary>
    public float Beyond(Vector2 place)
    {
        var nearest = float.MaxValue;
        foreach (var (center, radius) in _grounds)
            nearest = MathF.Min(nearest, Vector2.Distance(place, center) - radius);
        return nearest;
    }

    public float DistanceToRoad(Vector2 place) => Blocks.Skip(1).Min(block => Vector2.Distance(place, block.RoadPosition.XZ));

    /// <summary>The circles in which the game itself puts things.</summary>
    public IEnumerable<(Vector2 Center, float Radius)> Reserved() =>
    [
        .. Lots.Select(lot => (lot.Place, lot.Radius + 0.4f)),
        .. Blocks.Skip(1).Select(block => (block.UnlockObjectPosition.XZ, SurveyCampRadius)),
        .. from block in Blocks.Skip(1) from step in Enumerable.Range(-1, 3) select (OnRoad(block, 4 * step), 3.6f),
    ];

    /// <summary>The height up to which something of a radius hides no lot and is out of the helicopter's way.</summary>
    public float Headroom(Vector2 place, float radius)
    {
        var headroom = float.MaxValue;
        foreach (var line in _sightlines)
            headroom = MathF.Min(headroom, line.HeightOver(place, radius));
        return headroom;
    }

    private static IEnumerable<JsonObject> Objects(JsonObject json, string key) =>
        (json[key] as JsonArray ?? []).OfType<JsonObject>();

    private void KeepClear(JsonObject[] route, int blockId, CameraParameters camera)
    {
        var points = Array.ConvertAll(route, point => point.GetVector3("position"));
        var below = RotorClearance * Vector3.Up;
        _sightlines.AddRange(points.Zip(points.Skip(1), (from, to) => new Sightline(from - below, to - below, FlightCorridor)));

        var stop = Array.FindIndex(route, point =>
            Objects(point, "modifiers").Any(modifier => modifier.GetValue<string>("type") == "StopPointBlock"));
        var heading = (points[stop] - points[stop - 1]).Flat.Normalized;
        var eye = points[stop] + camera.TargetPosition + camera.Height * Vector3.Up - camera.Distance * heading;
        foreach (var lot in Lots.Where(lot => lot.BlockId == blockId))
        {
            var foot = new Vector3(lot.Place.X, 0.4f, lot.Place.Y);
            _sightlines.AddRange(new(eye, foot, 0.35f * lot.Size), new(points[stop], foot, 0.5f));
            _sightlines.Add(new(foot + 20 * ToBaseCamera, foot, 0.4f * lot.Size));
        }
    }

    /// <summary>A line that nothing within <paramref name="Reach"/> to either side may rise above.</summary>
    private readonly record struct Sightline(Vector3 From, Vector3 To, float Reach)
    {
        public float HeightOver(Vector2 place, float radius)
        {
            var run = To.XZ - From.XZ;
            var share = Vector2.Dot(place - From.XZ, run) / run.LengthSquared();
            var nearest = Maths.Lerp(From, To, share);
            return Vector2.Distance(place, nearest.XZ) < Reach + radius
                ? MathF.Min(nearest.Y, Maths.Lerp(From.Y, To.Y, share + radius / run.Length()))
                : float.MaxValue;
        }
    }
}
