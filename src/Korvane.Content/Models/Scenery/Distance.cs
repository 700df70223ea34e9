using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>What is seen only from afar, in the haze. The sea is at y = 0.</summary>
internal static class Distance
{
    /// <summary>A ring of islands and clouds, so that there is something on the horizon whichever way a raid heads.</summary>
    public static MeshBuilder Archipelago(Color shore, Color slopes, Color peaks, float height) => Group(
        Group(Enumerable.Range(0, 11).Select(i => Isle(i, shore, slopes, peaks, height)
            .At(0, 0, 330 + 90 * ValueNoise.White(i, 4)).Turned(0, 33 * i + 9 * ValueNoise.White(i, 5), 0))),
        Group(Enumerable.Range(0, 12).Select(i => Cloud(i)
            .At(0, 46 + 12 * ValueNoise.White(i, 6), 400 + 50 * ValueNoise.White(i, 7)).Turned(0, 30 * i + 12, 0))));

    private static MeshBuilder Isle(int seed, Color shore, Color slopes, Color peaks, float height)
    {
        var size = 1 + 0.45f * ValueNoise.White(seed, 1);
        return Group(Enumerable.Range(0, 3).Select(i => Hill(i == 0 ? 1 : 0.55f + 0.2f * ValueNoise.White(seed, i))
                .At((i == 2 ? -22 : 24 * i) * size, 0, 7 * ValueNoise.White(seed, i, 2))))
            .Jittered(1.3f, seed).Mottled(0.05f, seed).Without(face => face.Normal.Y < 0);

        MeshBuilder Hill(float share) => Lathe(shore, 7, (30, -0.15f), (25, 0.1f, slopes), (13, 0.6f, peaks), (3, 1))
            .Scaled(size * MathF.Sqrt(share), height * size * share, 0.7f * size * MathF.Sqrt(share));
    }

    private static MeshBuilder Cloud(int seed) => Group(Enumerable.Range(-1, 3).Select(i =>
            Boulder(i == 0 ? 15 : 10 + 2 * ValueNoise.White(seed, i), Paint.Glowing(Color.White, 0.6f)).At(16 * i, 0, 0)))
        .Jittered(1.5f, seed).Scaled(1.3f, 0.6f, 1).Warped(point => point with { Y = MathF.Max(point.Y, -1.5f) });
}
