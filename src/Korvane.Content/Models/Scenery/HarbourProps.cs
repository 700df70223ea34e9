/*
 * Models a pier, boats, a wreck, a buoy and a stilt hut. Each property builds its mesh on first
 * read and returns that same one from then on, so callers share it. The private helpers return
 * unbuilt shapes in a space of their own, which the properties place, join and build. Fittings on
 * a deck take their heights from the freeboard passed to Hull, so the two must change together.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>What stands in the water or floats on it: the waterline is y = 0, and bows point along +Z.</summary>
internal static class HarbourProps
{
    /// <summary>
    /// Half-widths and heights of a unit section, 0.6 wide at the keel and 1 at the top, so that
    /// Hull can scale it directly by beam.
    /// </summary>
    private static readonly Outline HullSection = Outline.Symmetric((0.3f, -0.5f), (0.5f, 0.5f));
    private static readonly Paint Navy = Color.Hex(0x8796A3);

    /// <summary>Runs 12 out from the origin and ends in a landing stage.</summary>
    public static Mesh Pier => field ??= Group(
        Boards(2.4f, 12).At(0, 1, -1.5f),
        Boards(2.4f, 3).Turned(14, 180, 0).At(0, 0.9f, -2.45f),
        Boards(2.6f, 6).Turned(0, 90, 0).At(-2.5f, 1, 11.3f),
        Pile().At(1.25f, 0, 0.5f).Repeated(3, new(0, 0, 3.6f)).Mirrored(),
        Pile().At(3, 0, 10.1f).Repeated(2, new(0, 0, 2.4f)).Mirrored(),
        Fittings.Crate(0.9f, Drab).Turned(0, 15, 0).At(-2, 1.08f, 11.4f),
        Fittings.Drum(Marine).Scaled(1.2f).At(-1, 1.08f, 11.9f)).Grounded().Build();

    public static Mesh Dinghy => field ??= Group(
        Hull(3.6f, 1.5f, 0.45f, Whitewash, Timber).Banded(Vector3.Up, 0.25f, 0.38f, Scarlet),
        Box(1.3f, 0.1f, 0.35f, DarkTimber).At(0, 0.52f, -0.8f).Repeated(2, new(0, 0, 1.1f)),
        Box(0.35f, 0.55f, 0.4f, Iron).At(0, 0.55f, -1.9f)).Grounded().Build();

    public static Mesh Trawler => field ??= Group(
        Hull(7, 2.6f, 0.9f, Marine, Timber).Banded(Vector3.Up, 0.6f, 0.8f, Whitewash),
        Cabin(1.6f, 1.4f, 1.8f, Whitewash).At(0, 0.9f, -1),
        Box(1.8f, 0.14f, 2, Scarlet).At(0, 2.35f, -1),
        Rod(new(0, 0.9f, 1.1f), new(0, 4.4f, 1.1f), 0.08f, Whitewash, 3),
        Rod(new(0, 1.6f, 1.1f), new(0, 3.3f, 2.9f), 0.06f, Orange, 3),
        Fittings.Crate(0.6f, Orange).At(0.4f, 0.9f, -2.7f)).Grounded().Build();

    public static Mesh Yacht => field ??= Group(
        Hull(5.5f, 1.9f, 0.6f, Whitewash, Timber).Banded(Vector3.Up, 0.3f, 0.45f, Marine),
        Rod(new(0, 0.6f, 0.5f), new(0, 6.4f, 0.5f), 0.07f, DarkTimber, 3),
        Polygon(Whitewash, new(0, 1.3f, 0.4f), new(0, 6.2f, 0.4f), new(0.9f, 1.3f, -2.4f)).TwoSided(),
        Polygon(Orange, new(0.6f, 1.1f, 0.6f), new(0, 5.4f, 0.6f), new(0, 0.9f, 2.7f)).TwoSided()).Grounded().Build();

    /// <summary>
    /// The iron band starts at -1, below the keel at -0.4, so it covers the hull's sides from the
    /// bottom up to 0.25.
    /// </summary>
    public static Mesh PatrolBoat => field ??= Group(
        Hull(11, 3.2f, 1, Navy, Navy.Darker(0.25f)).Banded(Vector3.Up, -1, 0.25f, Iron),
        Cabin(2.2f, 1.3f, 3.6f, Navy.Lighter(0.4f)).At(0, 1, -0.4f),
        Box(1.3f, 0.6f, 1.5f, Navy.Lighter(0.2f)).Tapered(0.8f, 0.7f).On(0, 2.3f, -0.8f),
        Rod(new(0, 2.9f, -0.8f), new(0, 4.8f, -1.1f), 0.08f, Iron, 3),
        Box(1.3f, 0.14f, 0.2f, Whitewash).At(0, 4, -0.95f),
        Cylinder(0.32f, 1.5f, Orange, 5).AlongZ().At(0.7f, 1.3f, -3.8f).Mirrored(),
        Dome(0.65f, Navy.Lighter(0.3f), 6).At(0, 1.05f, 2.7f)).Grounded().Build();

    /// <summary>
    /// Containers stand in two columns and three rows on the deck at 2.6. Integer division picks
    /// the row: i = 3 gives x = 1.35, z = 1 * 5.4 - 6.5 = -1.1 and a height of 2 + 0.
    /// </summary>
    public static Mesh Freighter => field ??= Group(
        Hull(34, 7.5f, 2.6f, Iron.Lighter(0.08f), Rust).Banded(Vector3.Up, -2, 0.8f, Scarlet),
        Cabin(5.4f, 4.6f, 4.4f, Whitewash).At(0, 2.6f, -12.5f),
        Cylinder(0.9f, 2.4f, Yellow, 6).On(0, 7.2f, -13.4f),
        Group(new[] { Marine, Orange, Drab, Whitewash, Scarlet, Marine }.Select((paint, i) =>
            Box(2.5f, 2 + i % 3, 5, paint).On(i % 2 * 2.7f - 1.35f, 2.6f, i / 2 * 5.4f - 6.5f)))).Grounded().Build();

    /// <summary>
    /// Parts are set on an upright hull with its deck at 2.4, and only then is the whole tilted and
    /// sunk by 0.7. Anything added outside the group would stand level.
    /// </summary>
    public static Mesh Wreck => field ??= Group(
            Hull(20, 5.4f, 2.4f, Rust, Rust.Darker(0.35f)).Banded(Vector3.Up, 1.5f, 1.9f, Khaki),
            Cabin(3.8f, 2.8f, 3.6f, Khaki).At(0, 2.4f, -4),
            Cylinder(0.8f, 2.6f, Iron, 6).Turned(-14, 0, 0).On(0, 4.8f, -4.6f),
            Box(3, 0.4f, 4, Iron).On(0, 2.4f, 1.4f),
            Rod(new(0, 2.4f, 5.5f), new(0.6f, 7.5f, 5), 0.14f, Iron, 3))
        .Mottled(0.1f).Turned(-9, 0, 17).At(0, -0.7f, 0).Build();

    public static Mesh Buoy => field ??= Lathe(
        Scarlet, 5, (0.6f, -0.2f), (0.6f, 0.25f), (0.3f, 0.4f, Whitewash), (0.2f, 1, Scarlet), (0.1f, 1.6f)).Grounded().Build();

    /// <summary>
    /// Lowering the piles by 0.4 ends them at y = 1.2, inside the floor. The inset takes only faces
    /// that are close to upright, so walls get windows and the top and bottom do not.
    /// </summary>
    public static Mesh StiltHut => field ??= Group(
        Pile().At(1.8f, -0.4f, 1.8f).Around(4),
        Box(4.4f, 0.2f, 4.4f, Timber).At(0, 1.2f, 0),
        Box(2.8f, 1.7f, 2.8f, Timber.Lighter(0.3f)).Inset(face => MathF.Abs(face.Normal.Y) < 0.5f, 0.55f, 0.1f, Iron)
            .On(0, 1.3f, 0),
        Cone(3.1f, 1.7f, Color.Hex(0xD9B25F), 4, 0.15f).Mottled(0.06f).On(0, 2.8f, 0)).Grounded().Build();

    /// <summary>
    /// Planks lie at z = 0 to count - 1, each 0.88 deep on a step of 1, which leaves gaps. The beam
    /// is centred under them, and its top at 0.06 stays just below their surface at 0.08.
    /// </summary>
    private static MeshBuilder Boards(float width, int count) =>
        Sheet(Outline.Rectangle(width, 0.88f), Timber.Lighter(0.1f)).At(0, 0.08f, 0)
            .Repeated(count, Vector3.Forward).Mottled(0.09f)
        + Box(width - 0.1f, 0.2f, count, DarkTimber).At(0, -0.04f, (count - 1) / 2f);

    private static MeshBuilder Pile() => Cylinder(0.19f, 2.2f, DarkTimber, 4).On(0, -0.6f, 0);

    /// <summary>
    /// The glass is banded while the box is still centred on its origin, so the fractions count
    /// from mid-height. Moving it onto y = 0 afterwards lets callers pass the deck height.
    /// </summary>
    private static MeshBuilder Cabin(float width, float height, float depth, Paint paint) =>
        Box(width, height, depth, paint).Tapered(0.9f, 0.85f)
            .Banded(Vector3.Up, 0.08f * height, 0.34f * height, Glass).On(0, 0, 0);

    /// <summary>
    /// Stations run from stern to bow as position, width, height and lift. The first three put the
    /// top at 0.5 * 1.4 + 0.3 = 1, which is the freeboard once scaled, and the bow rises to 1.25.
    /// Scaling comes before the callers' bands, so those are in final units.
    /// </summary>
    private static MeshBuilder Hull(float length, float beam, float freeboard, Paint side, Paint deck) =>
        Loft(
                HullSection, side,
                new(-0.5f, 0.85f, 1.4f, 0.3f), new(-0.1f, 1, 1.4f, 0.3f),
                new(0.25f, 0.82f, 1.4f, 0.3f), new(0.5f, 0.04f, 1.3f, 0.6f))
            .Scaled(beam, freeboard, length)
            .Painted(deck, face => face.Looks(Vector3.Up));
}
