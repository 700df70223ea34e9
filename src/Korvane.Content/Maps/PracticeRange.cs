/*
 * Builds the tutorial's islet as a single scene object. HeightAt defines the ground: Land is made
 * from it, the terrain and water meshes are made from Land, and Plant stands each object on Land.
 * Meshes are made on first use and kept, so repeated calls to Build create new objects around the
 * same meshes.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <summary>The islet on which the tutorial's films are shot, and the targets that are put up on it.</summary>
internal static class PracticeRange
{
    private const float SeaLevel = -2;
    private const int Tufts = 40;

    private static readonly Color Turf = Color.Hex(0x7FB04F);
    private static readonly Vector2 Middle = new(2, 4);
    private static readonly Vector2 Radii = new(25, 17);
    private static readonly Vector2[] Groves =
        [new(-19, 7), new(-15, 14), new(-3, 18), new(9, 17), new(13, 16), new(21, 10), new(23, 3)];

    /// <summary>
    /// HeightAt reads Middle and Radii, so both must stay declared above this field: static fields
    /// are initialised in textual order.
    /// </summary>
    private static readonly HeightField Land = new(new(-60, -50, 120, 110), cellSize: 2.5f, HeightAt) { SeaLevel = SeaLevel };

    public static Mesh Tower => field ??= Sentry.Marks.Light.EnemyShape.Build();

    public static Mesh Ruin => field ??= Sentry.Marks.Light.Ruin().Build();

    private static Mesh Ground => field ??= Terrain(Land, PaintOf, -0.4f).Mottled(0.025f).Build();

    private static Mesh[] Boulders => field ??= new Rocks(Color.Hex(0x8A8578), Turf).Boulders;

    private static Mesh Water => field ??= new Sea().Around(Land);

    public static SceneObject Build() => new SceneObject("PracticeRange")
        .Holding(Ground.ToScenery("Ground"), Water.ToScenery("Sea", Materials.Water))
        .Holding(Groves.SelectMany((place, i) => new[]
        {
            Plant(Flora.Palms, i, place),
            Plant(Flora.Bushes, i, place + new Vector2(1.5f, -1.5f)),
            Plant(Flora.Ferns, i, place + new Vector2(-1.5f, -2)),
        }))
        .Holding(Enumerable.Range(0, Tufts).Select(i => Plant(i % 2 == 0 ? Flora.Grass : Flora.Flowers, i / 2, Scattered(i))))
        .Holding(Enumerable.Range(0, 9).Select(i => Plant(Boulders, i, Middle + Radii * Emitters.Spiral(i).XZ * 1.12f)));

    /// <summary>
    /// The square root evens out the spread, as area grows with the square of the distance. Index 9
    /// gets a factor of 0.5, and the last index gets 1.
    /// </summary>
    private static Vector2 Scattered(int index) =>
        Middle + Radii * Emitters.Spiral(index).XZ * 0.75f * MathF.Sqrt((index + 1f) / Tufts);

    /// <summary>
    /// Any index of zero or more is valid, since it wraps around the kinds. It also sets the turn,
    /// so neighbours of one kind face different ways.
    /// </summary>
    private static SceneObject Plant(Mesh[] kinds, int index, Vector2 place) =>
        kinds[index % kinds.Length].ToObject().At(Land.Ground(place)).Turned(0, 100 * index, 0).Scaled(1.2f);

    /// <summary>Level within a wavy shore, and shelving beyond it.</summary>
    private static float HeightAt(Vector2 place)
    {
        var offset = (place - Middle) / Radii;
        var shore = 1 + 0.06f * MathF.Sin(5 * MathF.Atan2(offset.Y, offset.X));
        // Height is 0 up to 0.1 inside the shore, -0.6 on it, and no lower than -9. The sea's
        // level of -2 is met about 0.23 beyond the shore, in units of the radii.
        return -Maths.Clamp((offset.Length() - shore + 0.1f) * 6, 0, 9);
    }

    private static Paint PaintOf(Face face) => face.Center.Y > -0.4f ? Turf : Color.Hex(0xE6D29A);
}
