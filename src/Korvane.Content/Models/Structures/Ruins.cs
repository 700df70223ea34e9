using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Makes ruins out of the shapes of intact structures.</summary>
internal static class Ruins
{
    private const float WidestUndivided = 7;

    private static readonly Color Char = Color.Hex(0x2A2624);
    private static readonly Paint Ash = Color.Hex(0x7A736B);

    /// <summary>The shape torn off at about a height and burnt, with rubble and embers in and round it.</summary>
    public static MeshBuilder Stump(MeshBuilder shape, float height)
    {
        var stump = Diced(shape.Cut(Vector3.Up, height)).Warped(point => Torn(point, height));
        var hollow = stump.Without(face => face.Center.Y < height * 0.3f).InsideOut().Painted(Ash);
        return Group(Charred(stump + hollow), Rubble(stump.Bounds.Size * 0.36f));
    }

    /// <summary>Blackens in patches, and puts every light out.</summary>
    public static MeshBuilder Charred(MeshBuilder shape) => shape
        .Tinted((point, paint) => Color.Lerp(
            paint.Color, Char, 0.5f + 0.4f * paint.Glow + 0.45f * ValueNoise.Smooth(point.XZ + point.XY, 1.6f)))
        .Mottled(0.12f);

    /// <summary>Divides long walls, which gives their torn edge some corners to be ragged with.</summary>
    private static MeshBuilder Diced(MeshBuilder shape)
    {
        var width = shape.Bounds.Size.X;
        var diagonal = Vector3.Right + Vector3.Forward;
        return width < WidestUndivided
            ? shape
            : Enumerable.Range(-4, 9).Aggregate(shape, (diced, i) => diced.Sliced(diagonal, i * width / 9));
    }

    private static Vector3 Torn(Vector3 point, float height)
    {
        var strain = Maths.InverseLerp(MathF.Min(0.5f, height / 2), height, point.Y);
        var slump = 0.25f * ValueNoise.Smooth(point.XZ, 2.5f) + 0.2f * ValueNoise.Smooth(point.XZ, 0.6f, seed: 1);
        return point + (ValueNoise.Offset(point, 3) * 0.06f + Vector3.Up * slump * height * 1.6f) * strain;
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
