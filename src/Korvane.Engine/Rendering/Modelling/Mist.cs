namespace Korvane.Engine.Rendering;

/// <summary>Low cloud over the land that parts wherever a mask, drawn from the same camera, is white.</summary>
public static class Mist
{
    private const int Cells = 24;

    /// <summary>A soft patch for the mask, 1 across in the XY plane.</summary>
    public static Mesh Clearing => field ??= MeshBuilder.Group(
        MeshBuilder.Disc(0.38f, Color.White, sides: 24),
        MeshBuilder.Disc(0.5f, Color.White, sides: 24, innerRadius: 0.38f, rim: Color.White.WithAlpha(0)))
        .Turned(-90, 0, 0).Build();

    public static Material Over(RenderTarget mask, Color color) => new("mist") { MainTexture = mask, Color = color };

    /// <summary>A level, round sheet of cloud that thins out over the last fifth of its radius.</summary>
    public static Mesh Sheet(float radius) => Banks([Vector2.Zero], radius);

    /// <summary>Round sheets about several places of the ground, which run together where they meet.</summary>
    public static Mesh Banks(Vector2[] centers, float radius)
    {
        var min = centers.Aggregate(Vector2.Zero, Vector2.Min) - new Vector2(radius);
        var max = centers.Aggregate(Vector2.Zero, Vector2.Max) + new Vector2(radius);
        var lattice = new HeightField(Rect.Between(min, max), 2 * radius / Cells, _ => 0);
        var density = Array.ConvertAll(lattice.Points, point =>
            Maths.Clamp01(centers.Sum(center => Maths.InverseLerp(0.98f, 0.78f, Vector2.Distance(point.XZ, center) / radius))));
        return new(
            [.. lattice.Points.Select((point, i) => new Vertex(point, Vector3.Up, Color.White.WithAlpha(density[i]).Pack()))],
            [.. lattice.Triangles().Where(corners => corners.Any(corner => density[corner] > 0)).SelectMany(corners => corners)]);
    }
}
