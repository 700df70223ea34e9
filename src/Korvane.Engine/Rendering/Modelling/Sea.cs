namespace Korvane.Engine.Rendering;

/// <summary>The water round an island, out to the horizon. Draw its mesh with <see cref="Materials.Water"/>.</summary>
public sealed record Sea
{
    /// <summary>The waves rise and fall by less than this.</summary>
    public const float WaveHeight = 0.3f;

    private const float FoamReach = 12;
    private const float Horizon = 900;
    private const float RingGrowth = 1.3f;

    /// <summary>Where the sand still shows through.</summary>
    public Color Shore { get; init; } = Color.Hex(0x9BE8D2);

    public Color Shallows { get; init; } = Color.Hex(0x4FD0CF);

    public Color Deep { get; init; } = Color.Hex(0x1B6FA8);

    /// <summary>The depth at which the water has turned wholly <see cref="Deep"/>.</summary>
    public float DeepAt { get; init; } = 5;

    /// <summary>The vertices' u is the distance from the shore, which the shader draws its foam from.</summary>
    public Mesh Around(HeightField land)
    {
        var bed = Array.ConvertAll(land.Points, point => point - Vector3.Up * land.SeaLevel);
        List<int[]> triangles = [.. land.Triangles().Where(corners => corners.Any(corner => bed[corner].Y < WaveHeight))];
        var shore = Shoreline(bed, triangles);
        List<Vertex> vertices =
            [.. bed.Select(point => At(point with { Y = land.SeaLevel }, -point.Y, DistanceTo(shore, point)))];

        // Rings of ever larger facets lead from the rim to the horizon.
        var inner = land.Rim();
        var step = Vector3.Distance(bed[inner[0]].Flat, bed[inner[1]].Flat);
        for (var spread = 0f; spread < Horizon; step *= RingGrowth)
        {
            spread += step;
            var ring = Ring(Rect.Between(land.Area.Min - new Vector2(spread), land.Area.Max + new Vector2(spread)), step);
            int[] outer = [.. Enumerable.Range(vertices.Count, ring.Count)];
            vertices.AddRange(ring.Select(point => At(point with { Y = land.SeaLevel }, DeepAt, FoamReach)));
            triangles.AddRange(Stitch(inner, outer, vertices));
            inner = outer;
        }

        return new([.. vertices], [.. triangles.SelectMany(corners => corners)]);
    }

    private static List<Vector2> Shoreline(Vector3[] bed, List<int[]> triangles) =>
    [
        .. from corners in triangles
           from side in Enumerable.Range(0, 3)
           let dry = bed[corners[side]]
           let wet = bed[corners[(side + 1) % 3]]
           where dry.Y > 0 && wet.Y <= 0
           select Vector2.Lerp(dry.XZ, wet.XZ, dry.Y / (dry.Y - wet.Y)),
    ];

    /// <summary>Negative on land.</summary>
    private static float DistanceTo(List<Vector2> shore, Vector3 point)
    {
        var place = point.XZ;
        var nearest = FoamReach * FoamReach;
        foreach (var other in shore)
            nearest = float.MinNative(nearest, Vector2.DistanceSquared(place, other));
        return MathF.CopySign(MathF.Sqrt(nearest), -point.Y);
    }

    private static List<Vector3> Ring(Rect box, float step)
    {
        Vector2[] corners = [box.Min, new(box.X, box.Max.Y), box.Max, new(box.Max.X, box.Y), box.Min];
        return
        [
            .. from side in corners.Zip(corners.Skip(1))
               let count = Maths.CeilToInt(Vector2.Distance(side.First, side.Second) / step)
               from i in Enumerable.Range(0, count)
               let point = Vector2.Lerp(side.First, side.Second, (float)i / count)
               select new Vector3(point.X, 0, point.Y) + ValueNoise.Offset(point.WithZ()).Flat * (step / 5),
        ];
    }

    /// <summary>Fills the gap between two rings that start at the same corner, always by the shorter of two cuts.</summary>
    private static IEnumerable<int[]> Stitch(int[] inner, int[] outer, List<Vertex> vertices)
    {
        for (var (i, o) = (0, 0); i < inner.Length || o < outer.Length;)
        {
            var (near, nextNear) = (inner[i % inner.Length], inner[(i + 1) % inner.Length]);
            var (far, nextFar) = (outer[o % outer.Length], outer[(o + 1) % outer.Length]);
            var takesInner = o == outer.Length
                || i < inner.Length && Cost(near, far, nextNear, far) < Cost(near, far, nextFar, near);
            yield return [near, far, takesInner ? nextNear : nextFar];
            (i, o) = takesInner ? (i + 1, o) : (i, o + 1);
        }

        // The length of the new cut, unless its triangle would fold over.
        float Cost(int near, int far, int next, int cutFrom) =>
            Vector3.Cross(Place(far) - Place(near), Place(next) - Place(near)).Y > 0
                ? Vector3.Distance(Place(next), Place(cutFrom))
                : float.PositiveInfinity;

        Vector3 Place(int index) => vertices[index].Position;
    }

    private Vertex At(Vector3 point, float depth, float fromShore)
    {
        var share = depth / DeepAt;
        var color = Color.Lerp(Color.Lerp(Shore, Shallows, share / 0.16f), Deep, Maths.SmoothStep((share - 0.1f) / 0.9f));
        return new(point, Vector3.Up, color.Pack(), new(fromShore, 0));
    }
}
