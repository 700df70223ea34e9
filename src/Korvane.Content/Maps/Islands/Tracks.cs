/*
 * Works out where people walk on an island and meshes those ways. The constructor does the routing
 * block by block: Wind picks one wide track, then Bow runs a narrow path from each lot to the
 * nearest way laid so far. The results stay in _ways, with the tracks also in Through, and both
 * Reserved and Draw read them without routing again.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <summary>The ways worn into the turf: a track across each block from road to road, and a path from it to every lot.</summary>
internal sealed class Tracks
{
    private const float TrackWidth = 3;
    private const float PathWidth = 1.5f;

    private readonly SitePlan _plan;
    private readonly List<(Vector2[] Points, float Width)> _ways = [];

    public Tracks(SitePlan plan)
    {
        _plan = plan;
        foreach (var (index, block) in plan.Blocks.Index())
        {
            var lots = plan.Lots.Where(lot => lot.BlockId == block.Id).ToList();
            Vector2? entry = index > 0 ? SitePlan.OnRoad(block, SitePlan.RoadReach) : null;
            Vector2? exit = index + 1 < plan.Blocks.Count ? SitePlan.OnRoad(plan.Blocks[index + 1], -SitePlan.RoadReach) : null;

            // At either end of the island the track runs on past the middle of the block.
            var center = block.Position.XZ;
            // The dead end lies past the centre by 0.65 of the distance from the road point. With
            // the centre at (0, 0) and an entry at (0, -10), it falls at (0, 6.5).
            var deadEnd = center + 0.65f * (center - (entry ?? exit ?? center));
            var track = Wind(entry ?? deadEnd, exit ?? deadEnd, center, lots);
            _ways.Add((track, TrackWidth));
            Through.Add(track);

            // Each path joins the nearest way, so that those to the far lots branch off the others.
            List<Vector2> joints = [.. track];
            // Nearest lots go first, so that their paths are already among the joints when the
            // farther lots look for one.
            foreach (var lot in lots.OrderBy(lot => track.Min(point => Vector2.Distance(point, lot.Place))))
            {
                var path = Bow(lot.Place, joints.MinBy(point => Vector2.Distance(point, lot.Place)));
                _ways.Add((path, PathWidth));
                joints.AddRange(path);
            }
        }
    }

    /// <summary>The track across each block.</summary>
    public List<Vector2[]> Through { get; } = [];

    /// <summary>
    /// One disc for each curve point, not a continuous band: 1.7 in radius along a track, 0.95
    /// along a path.
    /// </summary>
    public IEnumerable<(Vector2 Center, float Radius)> Reserved() =>
        _ways.SelectMany(way => way.Points.Select(point => (point, way.Width / 2 + 0.2f)));

    /// <summary>Bare earth within a fringe of trodden grass. Each is one colour, so that overlaps do not show.</summary>
    public Mesh Draw(Color earth, Color fringe) =>
        (Layer(fringe, 0.55f).At(0, 0.025f, 0) + Layer(earth, 0).At(0, 0.05f, 0)).Build();

    private static Vector2[] Wind(Vector2 from, Vector2 to, Vector2 center, List<Lot> lots)
    {
        var along = (to - from).Normalized;
        var across = new Vector2(along.Y, -along.X);
        // Nine sideways offsets from -16 to 16. Either control point may take any of them, which
        // makes 81 candidate curves.
        var bends = Enumerable.Range(-4, 9).Select(step => 4f * step * across).ToList();
        var curves =
            from first in bends
            from second in bends
            select Bezier(@from, Vector2.Lerp(@from, center, 0.6f) + first, Vector2.Lerp(to, center, 0.6f) + second, to, 18);
        // The cheapest curve wins, by its length plus the penalty for crossing lots, so a detour
        // is taken only where it costs less than the trespass.
        return curves.MinBy(curve => curve.Sum(Trespass) + curve.Zip(curve.Skip(1), Vector2.Distance).Sum()) ?? [from, to];

        float Trespass(Vector2 point)
        {
            // A lot of radius 4 whose middle is 5 from the point gives 4 + 1.5 - 5 = 0.5 of depth,
            // and so a penalty of 1.5.
            var depth = 0f;
            foreach (var lot in lots)
                depth += MathF.Max(0, lot.Radius + TrackWidth / 2 - Vector2.Distance(point, lot.Place));
            return 3 * depth;
        }
    }

    private static Vector2[] Bow(Vector2 from, Vector2 to)
    {
        var run = to - from;
        var bend = new Vector2(run.Y, -run.X) * 0.16f * ValueNoise.White(from.WithZ());
        // A run of 10 gives 6 steps. The added 1 keeps a run of zero length from dividing by zero
        // in Bezier.
        return Bezier(from, from + run / 3 + bend, to - run / 3 + bend, to, Maths.CeilToInt(run.Length() / 2.2f) + 1);
    }

    private static Vector2[] Bezier(Vector2 a, Vector2 b, Vector2 c, Vector2 d, int steps)
    {
        var points = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var (t, u) = ((float)i / steps, 1 - (float)i / steps);
            points[i] = u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
        }

        return points;
    }

    private static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);

    private static Outline Yard(float size) => Outline.Rectangle(size, size, 0.17f * size);

    /// <summary>
    /// The margin is added on both sides, so a track's fringe is 3 + 1.1 = 4.1 wide. Warping
    /// happens before Draw lifts the layers, so that earth and fringe shift together.
    /// </summary>
    private MeshBuilder Layer(Color color, float margin) => Group(
            Group(_ways.Select(way => Strip(Array.ConvertAll(way.Points, OnGround), way.Width + 2 * margin, color))),
            Group(Through.SelectMany(track => new[] { track[0], track[^1] })
                .Select(end => Sheet(Outline.Round(8, 2.3f + margin), color).At(OnGround(end)))),
            Group(_plan.Lots.Select(lot =>
                Sheet(Yard(lot.Size + 1.2f + 2 * margin), color).Turned(0, lot.Yaw, 0).At(OnGround(lot.Place)))))
        .Warped(point => point + 0.2f * ValueNoise.Offset(point).Flat);
}
