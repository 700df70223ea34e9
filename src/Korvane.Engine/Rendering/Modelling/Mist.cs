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
    public static Mesh Sheet(float radius)
    {
        var lattice = new HeightField(new(-radius, -radius, 2 * radius, 2 * radius), 2 * radius / Cells, _ => 0);
        var density = Array.ConvertAll(lattice.Points, point => Maths.InverseLerp(0.98f, 0.78f, point.Length() / radius));
        return new(
            [.. lattice.Points.Select((point, i) => new Vertex(point, Vector3.Up, Color.White.WithAlpha(density[i]).Pack()))],
            [.. lattice.Triangles().Where(corners => corners.Any(corner => density[corner] > 0)).SelectMany(corners => corners)]);
    }
}
