/*
 * Derives the whole island from one height function. HeightAt fills the height field Land, from
 * which the ground, the sea around it and the places of the props are taken, so a change to it
 * moves them all. Static initialisers run from top to bottom, so the colours and Land must stay
 * above the meshes that need them.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Platform.Tests;

/// <summary>The land of the test scene: a plateau with beaches in the south, cliffs and a hill in the north.</summary>
internal static class DioramaIsland
{
    public const float Plateau = 2;

    private const float WetSand = 0.2f;
    private const float GrassLine = 1.45f;

    private static readonly Color Grass = Color.Hex(0x7FB04F);
    private static readonly Color DarkGrass = Color.Hex(0x5E9440);
    private static readonly Color Sand = Color.Hex(0xE6D29A);
    private static readonly Color Rock = Color.Hex(0x8A8578);
    private static readonly HeightField Land = new(new(-64, -56, 128, 112), cellSize: 2, HeightAt);

    public static Mesh Ground { get; } = Terrain(Land, PaintOf, WetSand, GrassLine).Mottled(0.025f).Build();

    public static Mesh Water { get; } = new Sea().Around(Land);

    public static Mesh Props { get; } = Group(Enumerable.Range(0, 1100).Select(Prop)).Build();

    private static float HeightAt(Vector2 place)
    {
        // Positive on land and negative at sea. Without the noise, the shore lies 33 / 0.85 ≈ 39
        // from the centre in x and 33 / 1.15 ≈ 29 in z.
        var inland = 33 - (place * new Vector2(0.85f, 1.15f)).Length() + 7 * ValueNoise.Smooth(place, 18, seed: 4, octaves: 2);
        var beach = inland < 0 ? inland * 0.36f : inland * 0.14f + (Plateau - 0.7f) * Maths.SmoothStep((inland - 4.5f) / 2);
        var cliff = inland < 0 ? inland * 0.5f : inland * 2;
        var north = Maths.SmoothStep((place.Y + 0.3f * place.X - 4) / 12);
        var hill = Maths.SmoothStep(1 - Vector2.Distance(place, new(-12, 21)) / 15) * (9 + 2.7f * ValueNoise.Smooth(place, 4));
        // The cap makes the plateau flat: at inland 6.5 a beach would be 0.91 + 1.3 = 2.21 high
        // and is cut to 2, while a cliff gets there at inland 1.
        return MathF.Min(Maths.Lerp(beach, cliff, north), Plateau + hill);
    }

    /// <summary>
    /// Steep faces come first, or the foot of a cliff would turn to sand.
    /// </summary>
    private static Paint PaintOf(Face face) => face switch
    {
        { Normal.Y: < 0.72f, Center.Z: > 0 } => Rock,
        { Center.Y: < WetSand } => Sand.Darker(0.08f),
        { Center.Y: < GrassLine } => Sand,
        _ => Color.Lerp(DarkGrass, Grass, 0.65f + 0.6f * ValueNoise.Smooth(face.Center.XZ, 9, seed: 2, octaves: 2)),
    };

    private static MeshBuilder Prop(int seed)
    {
        var place = Land.Ground(new Vector2(ValueNoise.White(seed, 1) * 46, ValueNoise.White(seed, 2) * 38));
        var grove = ValueNoise.Smooth(place.XZ, 10, seed: 7);
        // An ellipse kept clear of trees and bushes, about 21.8 to either side in x and from -16.5
        // to 10.5 in z.
        var isBase = (place.XZ * new Vector2(0.62f, 1) - new Vector2(0, -3)).Length() < 13.5f;
        // The first match wins and heights overlap: off the base at height 2, seed 18 gives a bush
        // only where the pine's conditions fail.
        var prop = place.Y switch
        {
            >= Plateau - 0.01f and < 5 when !isBase && grove > 0 && place.Z > -8 => DioramaModels.Pine(seed),
            >= GrassLine and < 3 when !isBase && seed % 9 == 0 => DioramaModels.Bush(seed),
            > 0.4f and < 1.2f when grove > 0 && seed % 2 == 0 => DioramaModels.Palm(seed),
            > -0.5f and < 0.3f when grove < -0.15f => DioramaModels.Rock(seed),
            _ => Nothing,
        };
        return prop.Scaled(0.95f + 0.3f * ValueNoise.White(seed, 3)).Turned(0, 180 * ValueNoise.White(seed, 4), 0).At(place);
    }
}
