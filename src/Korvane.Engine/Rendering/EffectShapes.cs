namespace Korvane.Engine.Rendering;

public enum EffectShape
{
    /// <summary>A round light that fades from its centre.</summary>
    Glow,

    /// <summary>A lumpy, shaded cloud for smoke, dust and fireballs.</summary>
    Puff,

    /// <summary>A small hard core with a halo; stretched, a tracer.</summary>
    Spark,
    Ring,
    Star,

    /// <summary>A tongue of fire that points up, or along a streak.</summary>
    Flame,
    Solid,

    /// <summary>Soft at its sides and even along its length, for ribbons.</summary>
    Beam,
}

public readonly record struct EffectStyle(EffectShape Shape, bool Additive = false);

/// <summary>One texture with every <see cref="EffectShape"/> side by side, so that all effects are a single draw.</summary>
public static class EffectShapes
{
    private const int Count = 8;
    private const int CellSize = 96;

    // Filtering must not reach into the next cell.
    private const float Margin = 1f / CellSize;

    private static readonly (Vector2 Center, float Radius)[] Lumps =
    [
        (new(-0.36f, 0.3f), 0.46f), (new(0.16f, 0.46f), 0.44f), (new(0.5f, 0.06f), 0.42f),
        (new(-0.46f, -0.24f), 0.42f), (new(0.24f, -0.42f), 0.46f), (new(-0.04f, -0.02f), 0.6f),
    ];

    public static Texture Atlas => field ??= Texture.Painted(Count * CellSize, CellSize, uv =>
    {
        var cell = (int)(uv.X * Count);
        return Paint((EffectShape)cell, new Vector2(uv.X * Count - cell, uv.Y) * 2 - Vector2.One);
    });

    internal static Vector2 Uv(EffectShape shape, float u, float v) =>
        new(((int)shape + Maths.Lerp(Margin, 1 - Margin, u)) / Count, v);

    private static Color Paint(EffectShape shape, Vector2 point)
    {
        var radius = point.Length();
        return shape == EffectShape.Puff ? Puff(point) : Color.White.WithAlpha(shape switch
        {
            EffectShape.Glow => MathF.Pow(Edge(1, 0, radius), 1.5f),
            EffectShape.Spark => Edge(0.55f, 0.3f, radius) + 0.45f * Edge(1, 0.2f, radius),
            EffectShape.Ring => Edge(0.97f, 0.9f, radius) * MathF.Pow(Edge(0.45f, 0.92f, radius), 3),
            EffectShape.Star => Edge(1, 0.6f, Vector2.Sum(Vector2.SquareRoot(Vector2.Abs(point)))) + Edge(0.55f, 0, radius),
            EffectShape.Flame => Flame(point),
            EffectShape.Beam => 0.6f * Edge(0.45f, 0.15f, MathF.Abs(point.X)) + 0.4f * Edge(1, 0.1f, MathF.Abs(point.X)),
            _ => 1,
        });
    }

    private static Color Puff(Vector2 point)
    {
        var (shade, cover) = (0.8f, 0f);
        foreach (var (center, radius) in Lumps)
        {
            var offset = (point - center) / radius;
            var inside = Edge(1.1f, 0.7f, offset.Length());
            shade = Maths.Lerp(shade, 0.9f + 0.1f * (offset.Y - offset.X * 0.6f), inside);
            cover += inside * (1 - cover);
        }

        return new(shade, shade, shade, cover);
    }

    private static float Flame(Vector2 point)
    {
        var height = (point.Y + 1) / 2;
        var halfWidth = 2 * MathF.Sqrt(height) * MathF.Pow(1 - height, 1.3f);
        return Edge(1, 0.35f, MathF.Abs(point.X) / halfWidth) * Edge(0, 0.15f, height);
    }

    private static float Edge(float zeroAt, float oneAt, float value) =>
        Maths.SmoothStep(Maths.InverseLerp(zeroAt, oneAt, value));
}
