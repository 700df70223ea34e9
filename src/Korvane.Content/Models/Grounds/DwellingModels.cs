/*
 * Models four small buildings and their ruins. Each property builds its DwellingModel on first
 * read and keeps it, pairing a shape method with a ruin method. The ruins reuse parts or
 * measurements of the intact shapes, such as Footing, Bund and Vault, so that they stand where the
 * building stood; a change to one of these shows in both states. Charred parts and a ring of
 * Cinders complete every ruin.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.Ruins;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>
/// The intact shape serves twice: it is built into a mesh for display, and handed on unbuilt, with
/// the ruin, to the Structure.
/// </summary>
internal sealed class DwellingModel(MeshBuilder shape, MeshBuilder ruin)
{
    public Mesh Intact { get; } = shape.Build();

    public Structure Structure { get; } = new(shape, ruin);
}

/// <summary>The small buildings that a level puts on its blocks, each with its ruin. Their doors are towards +Z.</summary>
internal static class DwellingModels
{
    private static readonly Paint Cinder = Color.Hex(0x35312F);
    private static readonly Paint Tiles = Color.Hex(0xBF5840);
    private static readonly Paint Corrugated = Paint.Glossy(Color.Hex(0x86957A), 0.15f);
    private static readonly Paint TankRed = Paint.Glossy(Color.Hex(0xE5483C), 0.3f);

    public static DwellingModel Cottage => field ??= new(CottageShape(), CottageRuin());

    public static DwellingModel Barracks => field ??= new(BarracksShape(), BarracksRuin());

    public static DwellingModel FuelTank => field ??= new(FuelTankShape(), FuelTankRuin());

    public static DwellingModel AmmoDump => field ??= new(AmmoDumpShape(), AmmoDumpRuin());

    /// <summary>
    /// The ridge runs along X. The underside of the roof meets the tip of the gable at 3.25, so the
    /// heights here and in CottageWalls must change together.
    /// </summary>
    private static MeshBuilder CottageShape() => Group(
        Footing(4.2f, 3.4f),
        CottageWalls(),
        ExtrudeSide(Outline.Symmetric((0, 3.25f), (1.95f, 1.8f), (1.95f, 2), (0, 3.5f)), 4.3f, Tiles)
            .Sliced(Vector3.Up, 2.45f).Sliced(Vector3.Up, 2.95f).Mottled(0.06f),
        Chimney(),
        Box(0.75f, 1.4f, 0.1f, Marine).On(-0.7f, 0.2f, 1.52f),
        Window().At(0.85f, 1.2f, 1.5f),
        Window().At(0.9f, 1.2f, -1.5f).Mirrored(),
        Window().Turned(0, 90, 0).At(1.9f, 1.3f, 0).Mirrored());

    /// <summary>
    /// The plan of the shell, 3.8 by 3, is that of the cottage's walls.
    /// </summary>
    private static MeshBuilder CottageRuin() => Group(
        Charred(Footing(4.2f, 3.4f) + Chimney().Scaled(1, 0.7f, 1)),
        Shell(Outline.Rectangle(3.8f, 3), 1.3f, Whitewash),
        Charred(Box(2.2f, 0.15f, 1.7f, Tiles).Turned(22, 20, 0).At(-0.5f, 0.7f, 0.2f)),
        Rod(new(-1.6f, 0.3f, -0.9f), new(0.6f, 1.9f, -1.3f), 0.1f, Cinder, 4),
        Cinders());

    /// <summary>
    /// The end walls, 0.14 thick and centred at 2.42, close the vault just inside its ends at 2.45.
    /// One dormer becomes four through the two mirrorings.
    /// </summary>
    private static MeshBuilder BarracksShape() => Group(
        Footing(3.7f, 5.3f),
        Vault(4.9f),
        Extrude(Arch(1.62f), 0.14f, Khaki).At(0, 0, 2.42f).MirroredZ(),
        Box(0.8f, 1.4f, 0.12f, Scarlet).On(0, 0.2f, 2.5f),
        Window().Scaled(0.6f).At(0.95f, 1.1f, 2.5f).Mirrored(),
        Window().At(0, 1.3f, -2.5f),
        Group(Box(0.7f, 0.6f, 0.8f, Corrugated), Window().Scaled(0.65f).Turned(0, 90, 0).At(0.35f, 0, 0))
            .At(1.4f, 1.3f, 1.1f).MirroredZ().Mirrored(),
        Lathe(Iron, 5, (0.13f, 2), (0.13f, 2.8f), (0.26f, 2.8f), (0, 3)).At(0.4f, 0, -1.4f));

    private static MeshBuilder BarracksRuin() => Group(
        Charred(Footing(3.7f, 5.3f)),
        Charred(Vault(1.6f).Scaled(1, 0.7f, 1).Turned(8, 0, 7).At(0, 0, -1.6f).Jittered(0.12f)),
        Tube([new(-1.6f, 0.2f, 0), new(-1.3f, 1.5f, 0.1f), new(0, 2, 0.4f), new(0.7f, 1.5f, 0.7f)], 0.08f, Cinder, 3)
            .Repeated(2, new(0, -0.15f, 1.4f)),
        Charred(Box(1.6f, 0.1f, 1.9f, Corrugated).Turned(10, 25, 18).At(0.8f, 0.5f, 1.2f)),
        Cinders());

    /// <summary>
    /// The pipe starts inside the cap on the roof and comes down at 1.85, between the tank at 1.65
    /// and the inner face of the bund at 1.9.
    /// </summary>
    private static MeshBuilder FuelTankShape() => Group(
        Bund(),
        Lathe(TankRed, 12, (1.65f, 0.2f), (1.65f, 2.3f, Whitewash), (1.65f, 2.55f, TankRed), (1.65f, 2.8f), (0.4f, 3.3f))
            .Shaded(),
        Cylinder(0.4f, 0.25f, Zinc, 6).On(0, 3.3f, 0),
        FlameSign().At(0, 1.35f, 1.64f).Around(3),
        Tube([new(0, 3.4f, 0), new(0, 3.4f, -1.5f), new(0, 3, -1.85f), new(0, 0.2f, -1.85f)], 0.11f, Zinc, 4));

    private static MeshBuilder FuelTankRuin() => Group(
        Charred(Bund()),
        Shell(Outline.Round(10, 1.65f), 1.4f, Rust.Darker(0.3f)).Tapered(1.25f, 1.25f),
        Charred(Cone(1.2f, 0.4f, Rust, 7, 0.3f).Jittered(0.12f).Turned(35, 60, 0).At(1.5f, 0.6f, 1)),
        Cinders());

    /// <summary>
    /// Boxes are 0.6 high but stacked 0.62 apart, so no two faces share a plane. Chained repeats
    /// multiply: the second stack is 2 by 2 boxes and the shells are 3 by 2.
    /// </summary>
    private static MeshBuilder AmmoDumpShape() => Group(
        Footing(4.2f, 3.8f).Painted(Timber),
        AmmoBox().At(-1.25f, 0.2f, 0.9f).Repeated(2, new(0.05f, 0.62f, -0.1f)),
        AmmoBox().At(-1.1f, 0.2f, -0.9f).Repeated(2, new(1.7f, 0, 0)).Repeated(2, new(0.1f, 0.62f, 0)),
        Lathe(Yellow, 5, (0.19f, 0.2f), (0.19f, 1, Scarlet), (0.17f, 1.15f), (0, 1.55f)).Grounded()
            .At(0.3f, 0, 1.4f).Repeated(3, new(0.52f, 0, 0)).Repeated(2, new(0.1f, 0, -0.55f)),
        CampProps.Post(0.13f, 2.3f, DarkTimber).At(1.9f, 0, -1.7f).Repeated(2, new(0, 0, 1.9f)).Mirrored(),
        Netting());

    /// <summary>
    /// Each box is tilted, pushed out to 1.6 and only then turned by 100 degrees times its index,
    /// so the last turn spreads the boxes around the crater instead of spinning them on the spot.
    /// </summary>
    private static MeshBuilder AmmoDumpRuin() => Group(
        Lathe(Cinder, 8, (2.4f, 0), (1.8f, 0.45f), (1.1f, 0.12f)).Grounded().Jittered(0.1f).Mottled(0.15f),
        Charred(Group(Enumerable.Range(0, 4).Select(i =>
            AmmoBox().Scaled(0.75f).Turned(25, 50 * i, 12).At(0, 0.2f, 1.6f).Turned(0, 100 * i, 0)))),
        Rod(new(1.8f, 0, -1.6f), new(2.2f, 1.5f, -1.9f), 0.09f, Cinder, 3),
        Cinders());

    /// <summary>
    /// Spans -0.1 to 0.2 in height. Walls, doors and boxes start at 0.2, so they rest on its top.
    /// </summary>
    private static MeshBuilder Footing(float width, float depth) => Box(width, 0.3f, depth, Concrete).Grounded().At(0, 0.05f, 0);

    /// <summary>
    /// Both Z faces get glass, so a window set into a front or back wall needs no turning to face
    /// outwards.
    /// </summary>
    private static MeshBuilder Window() =>
        Box(0.8f, 0.7f, 0.12f, Whitewash).Inset(face => MathF.Abs(face.Normal.Z) > 0.5f, 0.08f, 0, Glass);

    private static MeshBuilder CottageWalls() =>
        ExtrudeSide(Outline.Symmetric((1.5f, 0.2f), (1.5f, 2.15f), (0, 3.25f)), 3.8f, Whitewash).Grounded().Shaded(0.15f);

    private static MeshBuilder Chimney() =>
        CampProps.Post(0.55f, 3.9f, Stone).Painted(Cinder, face => face.Normal.Y > 0.5f).At(1.2f, 0, -0.5f);

    /// <summary>
    /// Only the width follows the radius; the heights are fixed, so the end walls of the barracks
    /// are as tall as the vault before its scaling.
    /// </summary>
    private static Outline Arch(float radius) =>
        Outline.Symmetric((radius, 0.2f), (radius, 0.9f), (0.8f * radius, 1.7f), (0.35f * radius, 2.25f));

    /// <summary>
    /// Draws one darker rib for each whole unit of length, centred and 1.1 apart: 4.9 gives five,
    /// from -2.2 to 2.2, and 1.6 gives one in the middle. The 1.04 lifts the top from 2.25 to 2.34,
    /// clear of the end walls, which use the same Arch.
    /// </summary>
    private static MeshBuilder Vault(float length) =>
        Enumerable.Range(0, (int)length).Select(rib => rib - ((int)length - 1) / 2f).Aggregate(
            Extrude(Arch(1.7f), length, Corrugated).Scaled(1, 1.04f, 1).Grounded(),
            (vault, z) => vault.Banded(Vector3.Forward, 1.1f * z - 0.1f, 1.1f * z + 0.1f, Corrugated.Darker(0.2f)));

    private static MeshBuilder Bund() =>
        Lathe(Concrete, 8, (2.25f, -0.1f), (2.15f, 0.45f), (1.9f, 0.45f), (1.9f, 0.2f)).Grounded();

    /// <summary>
    /// The flame is thicker than its plate and so stands out on both faces. It is lopsided, so its
    /// outline is given in full.
    /// </summary>
    private static MeshBuilder FlameSign() => Group(
        Extrude(Outline.Symmetric((0, -0.75f), (0.75f, 0), (0, 0.75f)), 0.08f, Yellow),
        Extrude(
            new((-0.14f, -0.36f), (0.14f, -0.36f), (0.27f, -0.1f), (0.05f, 0.45f),
                (-0.08f, 0.05f), (-0.22f, 0.16f), (-0.27f, -0.1f)),
            0.12f, Iron));

    /// <summary>
    /// The stripe is measured from the middle of the box; On comes last and sets the underside at y
    /// = 0, so callers place a box by its foot.
    /// </summary>
    private static MeshBuilder AmmoBox() =>
        Box(1.4f, 0.6f, 0.9f, Drab).Grounded().Banded(Vector3.Right, -0.14f, 0.14f, Yellow).Mottled(0.06f).On(0, 0, 0);

    private static MeshBuilder Netting()
    {
        // The first of 4 by 3 patches, centred on X: -1.575 is one and a half widths to the left.
        // Along Z they cover -1.875 to 0.375, which leaves the front of the dump open.
        var patch = Sheet(Outline.Rectangle(1.05f, 0.75f), Drab).At(-1.575f, 0, -1.5f);
        // Warped replaces Y, so the jitter has to follow it or its vertical part would be lost.
        // The net is 2.6 high in the middle and about 2.31 at x = 1.9, where the posts stand.
        // Noise at the centre of each face then picks one of three paints, and the faces are
        // doubled last so that the net is also seen from below.
        return patch.Repeated(4, new(1.05f, 0, 0)).Repeated(3, new(0, 0, 0.75f))
            .Warped(point => point with { Y = 2.6f - 0.08f * point.X * point.X })
            .Jittered(0.1f)
            .Painted(face => ValueNoise.White(face.Center) switch { > 0.4f => Khaki, < -0.3f => Drab.Darker(0.25f), _ => Drab })
            .TwoSided();
    }

    /// <summary>Roofless walls with a ragged top.</summary>
    private static MeshBuilder Shell(Outline plan, float height, Paint paint) => Charred(
        ExtrudePlan(plan, height, paint).Without(face => MathF.Abs(face.Normal.Y) > 0.5f)
            .Sliced(Vector3.Right, 0.3f).Sliced(Vector3.Forward, -0.2f)
            .Warped(point => point with { Y = point.Y * (1 + 0.6f * ValueNoise.White(point)) })
            .TwoSided());

    /// <summary>
    /// Six lumps on a spiral: each is 137 degrees further round and 0.17 further out than the last,
    /// from 0.4 to 1.25. Lumps 0 and 3 are the small embers.
    /// </summary>
    private static MeshBuilder Cinders() => Group(Enumerable.Range(0, 6).Select(i =>
        Rocks.Lump(i, i % 3 == 0 ? Ember : Cinder).Scaled(i % 3 == 0 ? 0.28f : 0.55f)
            .At(0, 0.25f, 0.4f + 0.17f * i).Turned(0, 137 * i, 0)));
}
