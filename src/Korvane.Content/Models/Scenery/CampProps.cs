/*
 * Models the small props of a camp from primitives, with y = 0 as the ground. Mesh properties
 * build on first read and keep the result, so later readers share the same meshes and arrays and
 * must not alter them. Kit groups the arrays into rows to pick from. Methods that return a
 * MeshBuilder leave Build to the caller, so their shapes can still be moved or combined.
 */
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>What a garrison leaves standing about. All of it is low, and none of it looks like something to shoot at.</summary>
internal static class CampProps
{
    /// <summary>What each block gets: one out of every row.</summary>
    public static Mesh[][] Kit => [Vehicles, Tents, Stores, Stores, Stores];

    public static Mesh[] Vehicles => field ??= [Jeep().Build(), Lorry().Build()];

    public static Mesh[] Tents => field ??= [Tent(Khaki).Build(), Tent(Paint.Lerp(Drab, Khaki, 0.45f)).Build()];

    /// <summary>
    /// Kit names this row three times, so a block takes three picks from it against one vehicle and
    /// one tent.
    /// </summary>
    public static Mesh[] Stores => field ??=
    [
        CratePile().Build(),
        Drums(Drab).Build(),
        Drums(Marine).Build(),
        Sandbags().Build(),
        Logs().Build(),
    ];

    /// <summary>
    /// The rod passes through (0, 0.55, 0) halfway along, on the axis of Around, so all three
    /// copies cross at that point.
    /// </summary>
    public static Mesh TankTrap => field ??=
        Rod(new(0, 0, -0.7f), new(0, 1.1f, 0.7f), 0.11f, Rust.Darker(0.2f), 3).Around(3).Build();

    public static Mesh Campfire => field ??= Group(
        Rocks.Lump(0, Stone).Scaled(0.2f).At(0, 0, 0.6f).Around(6),
        Cone(0.35f, 0.7f, Ember, 4).On(0, 0, 0),
        Cylinder(0.22f, 1.5f, DarkTimber, 5).AlongX().At(0, 0.2f, 1.5f).MirroredZ()).Build();

    /// <summary>
    /// The lamp's top at 3.15 reaches 0.01 into the arm, whose underside is at 3.14, so no gap
    /// shows.
    /// </summary>
    public static Mesh LampPost => field ??= Group(
        Post(0.14f, 3.2f, Zinc),
        Box(0.3f, 0.12f, 0.9f, Whitewash).At(0, 3.2f, 0.3f),
        Box(0.24f, 0.14f, 0.36f, WarmLight).At(0, 3.08f, 0.55f)).Grounded().Build();

    /// <summary>Like the other boundaries, one length of 3 from the origin along +Z.</summary>
    public static Mesh RailFence => field ??= Group(
        Post(0.2f, 1.15f, Whitewash),
        Rail(0.38f, 0.2f, Whitewash),
        Rail(0.8f, 0.2f, Whitewash)).Build();

    /// <summary>
    /// The wires hang at 0.6 and 1.2, and Rail gives them the same length of 3 along +Z.
    /// </summary>
    public static Mesh WireFence => field ??= Group(
        Post(0.18f, 1.5f, Concrete),
        Rail(0.6f, 0.07f, Zinc).Repeated(2, new(0, 0.6f, 0))).Build();

    /// <summary>
    /// At 3.1 long and centred on 1.5, the wall runs from -0.05 to 3.05. Neighbouring lengths
    /// therefore overlap by 0.1 before jitter moves their corners, and the base starts 0.1
    /// underground.
    /// </summary>
    public static Mesh StoneWall => field ??= Box(0.7f, 0.9f, 3.1f, Stone.Lighter(0.15f)).Tapered(0.7f, 1).On(0, -0.1f, 1.5f)
        .Grounded().Jittered(0.09f).Mottled(0.1f).Shaded().Build();

    public static MeshBuilder Post(float width, float height, Paint paint) =>
        Box(width, height, width, paint).Grounded().On(0, 0, 0);

    /// <summary>
    /// The third crate stands at 1.2, the height of the first, so those two numbers must change
    /// together.
    /// </summary>
    public static MeshBuilder CratePile() => Group(
        Crate(1.2f, Timber),
        Crate(1, Drab).Turned(0, 20, 0).At(1.25f, 0, 0.2f),
        Crate(0.8f, Timber.Lighter(0.12f)).Turned(0, 35, 0).At(0.1f, 1.2f, 0)).At(-0.5f, 0, 0);

    public static MeshBuilder TrafficCone() =>
        Lathe(Orange, 5, (0.3f, 0), (0.19f, 0.3f, Whitewash), (0.12f, 0.5f, Orange), (0, 0.85f)).Grounded();

    /// <summary>
    /// The cab is set to -X to leave room for the arm at x = 0.4. Heights stack: the body starts at
    /// 0.5 and is 0.6 tall, so the cab starts at 1.1.
    /// </summary>
    public static MeshBuilder Digger() => Group(
        Box(0.5f, 0.5f, 2.1f, Iron, bevel: 0.16f).On(0.65f, 0, 0).Mirrored(),
        Box(1.6f, 0.6f, 1.8f, Yellow, bevel: 0.1f).On(0, 0.5f, -0.15f),
        Box(0.85f, 0.85f, 0.95f, Yellow).Tapered(0.9f, 0.8f)
            .Inset(face => MathF.Abs(face.Normal.Y) < 0.5f, 0.1f, 0.02f, Glass)
            .On(-0.33f, 1.1f, 0.15f),
        Rod(new(0.4f, 1, 0.4f), new(0.4f, 2.4f, 1.7f), 0.19f, Yellow, 4),
        Rod(new(0.4f, 2.45f, 1.6f), new(0.4f, 1, 2.6f), 0.14f, Yellow, 4),
        ExtrudeSide(new((2.1f, 0.45f), (2.7f, 0.5f), (2.9f, 0.9f), (2.5f, 1.15f)), 0.7f, Iron).At(0.4f, 0, 0)).Grounded();

    /// <summary>
    /// The cut at x = 0.8 gives the cloth extra vertices to bend at. The wave is 0 at the pole,
    /// about 0.24 at the cut and about -0.25 at the outer points. A height below 1.4 would put the
    /// cloth's lower edge underground.
    /// </summary>
    public static MeshBuilder Pennant(float height, Paint cloth) => Group(
        Cone(0.09f, height, Whitewash, 4, 0.06f).On(0, 0, 0),
        Sphere(0.15f, Yellow, 4).At(0, height, 0),
        Extrude(new((0, 0), (1.9f, 0.1f), (1.45f, 0.6f), (1.9f, 1.1f), (0, 1.2f)), 0.04f, cloth).Sliced(Vector3.Right, 0.8f)
            .Warped(point => point + Vector3.Forward * 0.25f * MathF.Sin(2.4f * point.X)).At(0, height - 1.4f, 0));

    /// <summary>Its door, under an awning, is towards +Z.</summary>
    public static MeshBuilder Tent(Paint cloth) => Group(
        Extrude(Outline.Symmetric((1.45f, 0), (1.3f, 0.9f), (0, 1.8f)), 3, cloth.Darker(0.16f)).Grounded().Shaded(0.2f)
            .Without(face => face.Normal.Y > 0.5f),
        FlySheet(cloth),
        Rod(new(0, 2, -1.85f), new(0, 2, 1.85f), 0.07f, DarkTimber, 3),
        Fittings.Chevron(Marine).Scaled(0.9f).Turned(0, 0, -40).At(0.47f, 1.66f, 0).Mirrored(),
        Polygon(Soot, new(0.5f, 0, 1.52f), new(0.3f, 1.2f, 1.52f), new(-0.3f, 1.2f, 1.52f), new(-0.5f, 0, 1.52f)),
        Polygon(Whitewash, new(0.95f, 0, 1.85f), new(0.5f, 0, 1.53f), new(0.3f, 1.2f, 1.53f)).TwoSided().Mirrored(),
        Sheet(Outline.Rectangle(1.6f, 1.1f), Scarlet).Sliced(Vector3.Right, 0.4f).Sliced(Vector3.Right, -0.4f)
            .Painted(Whitewash, face => MathF.Abs(face.Center.X) < 0.3f).Turned(9, 0, 0).At(0, 1.42f, 2.15f),
        Rod(new(0.75f, 0, 2.65f), new(0.75f, 1.4f, 2.65f), 0.05f, DarkTimber, 3).Mirrored(),
        Rod(new(1.75f, 0.68f, 1.5f), new(2.4f, 0, 1.8f), 0.035f, Whitewash, 3).Mirrored());

    /// <summary>The outer roof: it sags between ridge and eaves, and has a darker hem.</summary>
    private static MeshBuilder FlySheet(Paint cloth) =>
        Extrude(Outline.Symmetric((0, 1.85f), (0.9f, 1.12f), (1.8f, 0.62f), (1.82f, 0.72f), (0.9f, 1.25f), (0, 2)), 3.4f, cloth)
            .Without(face => face.Normal.Y < -0.1f || MathF.Abs(face.Normal.X) > 0.9f)
            .Painted(cloth.Darker(0.17f), face => face.Center.Y < 1.1f);

    /// <summary>
    /// Dropping faces with little sideways normal removes the underside and both ends, leaving two
    /// sloping sides. A height of 0.07 gives those sides a normal X of 0.71, but below about 0.04
    /// it falls under 0.5 and they would vanish too.
    /// </summary>
    private static MeshBuilder Rail(float y, float height, Paint paint) =>
        Extrude(Outline.Symmetric((0.07f, 0), (0, height)), 3, paint)
            .Without(face => MathF.Abs(face.Normal.X) < 0.5f).At(0, y, 1.5f);

    /// <summary>
    /// Scaling comes last, so the gaps between the drums grow with them.
    /// </summary>
    private static MeshBuilder Drums(Paint paint) =>
        Group(Drum(paint).At(-0.35f, 0, 0), Drum(paint).At(0.35f, 0, -0.1f), Drum(Khaki).At(0.1f, 0, 0.55f))
            .Grounded().Scaled(1.25f);

    private static MeshBuilder Sandbags()
    {
        // Set 1.9 out from the origin, so that turning it about Y swings it along an arc.
        var bag = Box(1.05f, 0.36f, 0.6f, Khaki).Tapered(0.82f, 0.7f).Grounded().On(0, 0, 1.9f);
        // Angles run from -45 to 45 degrees. Even bags lie on the ground and odd ones 0.34 higher,
        // over the joints; a bag is 0.36 tall, so the rows sink into each other slightly. The last
        // move brings the middle of the arc to z = 0.4.
        return Group(Enumerable.Range(0, 7).Select(i => bag.Turned(0, 15 * (i - 3), 0).At(0, i % 2 * 0.34f, -1.5f)))
            .Mottled(0.07f);
    }

    private static MeshBuilder Logs()
    {
        // The sawn ends are painted while the log is upright and they face along Y. After AlongZ
        // this test would miss them.
        var log = Cylinder(0.3f, 2.6f, DarkTimber, 5).Painted(Khaki, face => MathF.Abs(face.Normal.Y) > 0.9f).AlongZ();
        // The lower logs touch at x = 0, and the third rests in the groove between them.
        return log.At(0.3f, 0.25f, 0).Mirrored() + log.At(0, 0.72f, 0.2f);
    }

    /// <summary>
    /// The hidden inner face is dropped before mirroring; afterwards the same test would strip the
    /// outer face of the wheels on -X.
    /// </summary>
    private static MeshBuilder Wheels(float track, params float[] axles) =>
        Group(axles.Select(z =>
            Cylinder(0.38f, 0.3f, Iron, 6).AlongX().Without(face => face.Normal.X < -0.5f).At(track, 0.34f, z))).Mirrored();

    /// <summary>
    /// Side profiles are pairs of z and y. The bonnet falls 0.13 over 0.95, nearly 8 degrees, which
    /// is why the white sheet is turned by 8 and floats just above it.
    /// </summary>
    private static MeshBuilder Jeep() => Group(
        Wheels(0.66f, -0.8f, 0.85f),
        ExtrudeSide(new((-1.3f, 0.35f), (1.35f, 0.35f), (1.35f, 0.85f), (0.4f, 0.98f), (-1.3f, 0.98f)), 1.3f, Drab)
            .Inset(face => face.Looks(Vector3.Up, 2), 0.13f, 0.2f, DarkTimber),
        Box(1.24f, 0.5f, 0.07f, Glass).Turned(-15, 0, 0).At(0, 1.2f, 0.38f),
        Box(1, 0.45f, 0.2f, Khaki).At(0, 1, -0.45f),
        Sheet(Outline.Round(5, 0.24f), Whitewash).Turned(8, 0, 0).At(0, 0.93f, 0.9f)).Grounded();

    /// <summary>
    /// The bed's top at 0.4 + 0.55 = 0.95 is where both the cab and the canvas start.
    /// </summary>
    private static MeshBuilder Lorry() => Group(
        Wheels(0.72f, -1.35f, -0.5f, 1.35f),
        Box(1.55f, 0.55f, 3.9f, Drab).On(0, 0.4f, 0),
        Box(1.45f, 0.7f, 1, Drab).Tapered(0.92f, 0.8f, lean: -0.1f).Banded(Vector3.Up, -0.2f, 0.2f, Glass).On(0, 0.95f, 1),
        Extrude(Outline.Symmetric((0.8f, 0.95f), (0.8f, 1.7f), (0.45f, 2.05f)), 2.3f, Khaki).At(0, 0, -0.8f)).Grounded();
}
