namespace Korvane.Engine.Rendering;

/// <summary>Low cloud over the land that parts wherever a mask, drawn from the same camera, is white.</summary>
public static class Mist
{
    private const int Cells = 24;

    /// <summary>A soft patch for the mask, 1 across in the XY plane.</summary>
    public static Mesh Clearing => field ??= MeshBuilder.Group(
        MeshBuilder.Disc(0.35f, Color.White, sides: 24),
        MeshBuilder.Disc(0.5f, Color.White, sides: 24, innerRadius: 0.35f, rim: Color.White.WithAlpha(0)))
        .Turned(-90, 0, 0).Build();

    /// <summary>A tile of heaped cloud seen from above: red is how much sun a point gets, green how high it lies.</summary>
    private static Texture Billows => field ??= Texture.Painted(256, 256, Billow, repeats: true);

    /// <summary>Paints the cloud now, on any thread.</summary>
    public static void Prepare() => _ = Billows;

    public static Material Over(RenderTarget mask, Color color)
    {
        var material = new Material("mist") { MainTexture = mask, Color = color };
        material.SetTexture("_Billows", Billows);
        return material;
    }

    /// <summary>Level, round sheets of cloud that thin out towards their rims, and run together where they meet.</summary>
    public static Mesh Banks(Vector2[] centers, float radius)
    {
        var min = centers.Aggregate(Vector2.Zero, Vector2.Min) - new Vector2(radius);
        var max = centers.Aggregate(Vector2.Zero, Vector2.Max) + new Vector2(radius);
        var lattice = new HeightField(Rect.Between(min, max), 2 * radius / Cells, _ => 0);
        var density = Array.ConvertAll(lattice.Points, point =>
            Maths.Clamp01(centers.Sum(center => Maths.InverseLerp(0.98f, 0.66f, Vector2.Distance(point.XZ, center) / radius))));
        return new(
            [.. lattice.Points.Select((point, i) => new Vertex(point, Vector3.Up, Color.White.WithAlpha(density[i]).Pack()))],
            [.. lattice.Triangles().Where(corners => corners.Any(corner => density[corner] > 0)).SelectMany(corners => corners)]);
    }

    private static Color Billow(Vector2 uv)
    {
        var (large, small) = (Heap(uv, across: 5), Heap(uv, across: 13));
        var top = large.Height > small.Height * 0.9f ? large : small;
        return new(Maths.Clamp01(0.25f + 0.45f * top.Sun + 0.35f * large.Height), 0.7f * large.Height + 0.3f * small.Height, 0);
    }

    // The highest of the domes that stand, one to a cell, on a grid that wraps round the tile.
    private static (float Height, float Sun) Heap(Vector2 uv, int across)
    {
        var point = uv * across;
        (float Height, float Sun) top = default;
        for (var neighbour = 0; neighbour < 9; neighbour++)
        {
            var (x, y) = ((int)point.X + neighbour % 3 - 1, (int)point.Y + neighbour / 3 - 1);
            var chance = ValueNoise.Offset(new((x + across) % across, (y + across) % across, across));
            var offset = (point - new Vector2(x + 0.5f, y + 0.5f) - chance.XY * 0.4f) / (0.75f + 0.2f * chance.Z);
            var height = MathF.Sqrt(MathF.Max(0, 1 - offset.LengthSquared()));
            if (height > top.Height)
                top = (height, Vector3.Dot(new(offset.X, height, offset.Y), Lighting.Day.ToSun.Normalized));
        }

        return top;
    }
}
