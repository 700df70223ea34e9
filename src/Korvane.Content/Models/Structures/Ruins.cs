using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Makes ruins out of the shapes of intact structures.</summary>
internal static class Ruins
{
    private static readonly Color Char = Color.Hex(0x2A2624);
    private static readonly Paint Ash = Color.Hex(0x5C5650);

    /// <summary>The shape torn off at about a height and burnt, with rubble and embers in and round it.</summary>
    public static MeshBuilder Stump(MeshBuilder shape, float height)
    {
        var stump = shape.Cut(Vector3.Up, height).Warped(point => Torn(point, height));
        var hollow = stump.Without(face => face.Center.Y < height * 0.4f).InsideOut().Painted(Soot);
        return Group(Charred(stump), hollow, Rubble(shape.Bounds.Size * 0.36f));
    }

    /// <summary>Blackens in patches, and puts every light out.</summary>
    public static MeshBuilder Charred(MeshBuilder shape) => shape
        .Tinted((point, paint) => Color.Lerp(
            paint.Color, Char, 0.6f + 0.3f * paint.Glow + 0.4f * ValueNoise.Smooth(point.XZ + point.XY, 1.6f)))
        .Mottled(0.12f);

    private static Vector3 Torn(Vector3 point, float height)
    {
        var strain = MathF.Pow(Maths.InverseLerp(0, height, point.Y), 2);
        return point + ValueNoise.Offset(point, 3) * new Vector3(0.15f, 0.4f * height, 0.15f) * strain;
    }

    private static MeshBuilder Rubble(Vector3 reach) => Group(Enumerable.Range(0, 4 + (int)(reach.X * 4)).Select(i =>
    {
        var dice = ValueNoise.Offset(new(i, 1, 2), 5);
        var piece = (i % 4) switch
        {
            0 => Box(1.5f, 0.14f, 1, Ash.Darker(0.3f)).Turned(25, 0, 10),
            1 => Boulder(0.5f, Ash).Jittered(0.14f, i).Painted(Ember, face => ValueNoise.White(face.Center, i) > 0.72f),
            2 => Box(0.14f, 2, 0.14f, Soot).Turned(40, 0, 0),
            _ => Boulder(0.65f, Ash.Darker(0.2f)).Jittered(0.18f, i),
        };
        return piece.Turned(0, 180 * dice.Y, 0).At(dice.X * reach.X, 0.5f, dice.Z * reach.Z);
    }));
}
