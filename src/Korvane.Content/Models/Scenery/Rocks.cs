using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The rocks of one kind of stone.</summary>
/// <param name="turf">What grows on their flat tops.</param>
internal sealed class Rocks(Color stone, Color turf)
{
    public Mesh[] Boulders { get; } = Few(seed => Lump(seed, stone));

    /// <summary>Buttresses for cliffs: 2 across, with the top at y = 0 and the foot at -1, to be stretched to the drop.</summary>
    public Mesh[] Crags { get; } = Few(seed => Lathe(stone, 5, (1.2f, -1), (1.02f, -0.45f), (0.9f, 0))
        .Grounded()
        .Warped(point => point + ValueNoise.Offset(point, seed) * new Vector3(0.2f, point.Y < 0 ? 0.14f : 0.015f, 0.2f))
        .Shaded(0.22f)
        .Painted(seed == 0 ? stone : turf, face => face.Looks(Vector3.Up))
        .Mottled(0.05f, seed));

    public static MeshBuilder Lump(int seed, Paint paint) =>
        Boulder(1, paint).Jittered(0.24f, seed).Scaled(1.2f, 0.8f, 1).Without(face => face.Normal.Y < -0.6f)
            .Shaded().Mottled(0.06f, seed).At(0, 0.15f, 0);

    private static Mesh[] Few(Func<int, MeshBuilder> model) => [.. Enumerable.Range(0, 4).Select(seed => model(seed).Build())];
}
