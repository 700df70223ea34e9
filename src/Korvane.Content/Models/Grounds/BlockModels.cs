/*
 * Models two things that belong to map blocks, a survey camp and a bridge. Each mesh is built when
 * its property is first read and then kept for later reads. The bridge extrudes the outline from
 * Span, and both its arch and its side piers reach down to PierDepth.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class BlockModels
{
    /// <summary>How far the piers of a causeway reach down: past the sea of the map with the highest cliffs.</summary>
    public const float PierDepth = 10;

    /// <summary>Marks a block that can be claimed.</summary>
    public static Mesh SurveyCamp => field ??= Group(
        Rocks.Lump(2, Stone).Scaled(0.8f),
        CampProps.Pennant(5.4f, Orange).Scaled(1.5f).Turned(0, 215, 0),
        CampProps.CratePile().Turned(0, 30, 0).At(-1.7f, 0, -1.3f),
        Fittings.Drum(Marine).Scaled(1.2f).At(1.3f, 0, -1.7f),
        Signboard().Turned(0, 25, 0).At(1.3f, 0, 1.9f),
        Theodolite().At(-1.8f, 0, 1.5f)).Build();

    /// <summary>An arched bridge along Z with its deck just above y = 0.</summary>
    public static Mesh Causeway => field ??= Group(
        ExtrudeSide(Span(), 4.6f, Concrete.Darker(0.08f)).Painted(Asphalt, face => face.Normal.Y > 0.5f),
        Sheet(Outline.Rectangle(0.22f, 1.1f), Whitewash).At(0, 0.33f, -3).Repeated(4, new(0, 0, 2)),
        Group(
            Box(0.4f, 0.65f, 8.6f, Concrete.Lighter(0.25f)).On(2.3f, 0.1f, 0),
            Box(0.7f, 1.3f, 0.7f, Concrete.Lighter(0.25f)).Banded(Vector3.Up, 0.3f, 0.5f, Yellow)
                .On(2.3f, -0.1f, 4.4f).MirroredZ(),
            Box(0.5f, PierDepth, 1.1f, Concrete).At(2.4f, -PierDepth / 2, 3.6f).MirroredZ()).Grounded().Mirrored()).Build();

    /// <summary>
    /// Half of the section, mirrored across x = 0: from under the crown down the inside of the
    /// pier, then up its outside to the deck. The last point joins its mirror image in a flat deck
    /// at 0.3, so the road markings at 0.33 lie just above it.
    /// </summary>
    private static Outline Span() => Outline.Symmetric(
        (0, -0.6f), (1.6f, -0.9f), (2.6f, -1.8f), (3, -3.2f), (3, -PierDepth), (5.6f, -PierDepth), (5.6f, 0.06f), (4.2f, 0.3f));

    /// <summary>
    /// The arrow is thicker than the board, so it shows on both faces.
    /// </summary>
    private static MeshBuilder Signboard() => Group(
        CampProps.Post(0.18f, 2.3f, DarkTimber).At(0.8f, 0, 0).Mirrored(),
        Box(2.2f, 1.3f, 0.12f, Timber).Inset(face => MathF.Abs(face.Normal.Z) > 0.5f, 0.14f, 0, Whitewash).At(0, 1.6f, 0.12f),
        Extrude(Outline.Symmetric((0.12f, -0.7f), (0.12f, 0.15f), (0.36f, 0.15f), (0, 0.7f)), 0.16f, Orange)
            .AlongX().At(0, 1.6f, 0.12f));

    /// <summary>
    /// One leg leans from 0.65 out to the axis at 1.5, and its three copies meet there, inside the
    /// box that spans 1.45 to 1.85.
    /// </summary>
    private static MeshBuilder Theodolite() => Group(
        Rod(new(0, 0, 0.65f), new(0, 1.5f, 0), 0.06f, Yellow, 3).Around(3),
        Box(0.35f, 0.4f, 0.35f, Yellow).At(0, 1.65f, 0),
        Cylinder(0.11f, 0.7f, Iron, 5).AlongZ().At(0, 1.75f, 0));
}
