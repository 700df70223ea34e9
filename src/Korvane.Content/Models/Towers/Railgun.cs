/*
 * Builds three marks of a gun tower on one shared turntable. Marks gives Design a flank, a gun, a
 * trunnion height and a muzzle distance, and Design joins them to the common Deck and Breech.
 * Flank functions model the right side only, because Design mirrors them, whereas gun functions
 * return the whole gun. Gun parts are measured from the trunnion, with Z running towards the
 * muzzle.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A long split rail on a massive turntable: between capacitors, then in a casemate, then fourfold and winged.</summary>
internal static class Railgun
{
    private static readonly Paint Charge = Paint.Glowing(Color.Hex(0x45BEFF));

    public static Marks Marks { get; } = new(
        Design(Mark.Light, Capacitors, Rails, trunnion: 1.45f, length: 5.3f),
        Design(Mark.Plated, Casemate, ShroudedRails, trunnion: 1.7f, length: 5.8f),
        Design(Mark.Elite, Wings, Lance, trunnion: 2.1f, length: 6.3f));

    /// <summary>
    /// HeadHeight repeats the bearing's top in Turntable, and the trunnion's Z of -0.5 repeats the
    /// yoke's shift in Deck, so each pair has to change together. The length puts the muzzle 0.2
    /// behind the gun's tip: 5.3 against rails of 5.5.
    /// </summary>
    private static Emplacement Design(Mark mark, Part flank, Part gun, float trunnion, float length) => new()
    {
        Base = new(Turntable, mark),
        Head = new(livery => Deck(trunnion, livery) + flank(livery).Mirrored(), mark),
        HeadHeight = 1.6f,
        Gun = new(livery => Breech(livery) + gun(livery), mark),
        Trunnion = new(0, trunnion, -0.5f),
        Elevation = 20,
        Muzzles = [new(0, 0, length)],
        Recoil = (0.9f, 0.9f),
    };

    /// <summary>
    /// With 16 sides, neighbouring faces lie 22.5 degrees apart, which moves the sine by half a
    /// turn, so yellow and soot alternate round the ring. Another number of sides needs another
    /// factor than 8.
    /// </summary>
    private static MeshBuilder Turntable(Livery livery) => Group(
        Footing(3.3f, livery),
        Lathe(livery.Panel, 16, (2.8f, Floor), (2.7f, 0.85f, Yellow), (2.4f, 1.18f, livery.Panel), (0, 1.18f))
            .Painted(Soot, face => face.Paint == Yellow && MathF.Sin(8 * MathF.Atan2(face.Center.X, face.Center.Z) + 1.5f) > 0),
        Box(0.9f, 0.85f, 0.9f, livery.Plate).Tapered(0.8f, 0.6f, -0.15f).On(0, Floor, 2.6f).Around(4).Turned(0, 45, 0),
        Bearing(2.1f, 1.6f, livery)).Grounded();

    private static MeshBuilder Deck(float trunnion, Livery livery) =>
        Box(3.9f, 0.5f, 3.3f, livery.Armour, 0.18f).On(0, 0, -0.3f) + Yoke(1.4f, trunnion, 2.2f, livery).At(0, 0, -0.5f);

    private static MeshBuilder Capacitors(Livery livery) => Lathe(
        Gunmetal, 6, (0.38f, 0.5f), (0.38f, 0.8f, Charge), (0.3f, 0.82f), (0.3f, 1.25f, Alloy), (0.38f, 1.27f), (0.34f, 1.5f))
        .At(1.55f, 0, -1.35f).Repeated(3, new(0, 0, 0.9f));

    private static MeshBuilder Casemate(Livery livery) =>
        ExtrudeSide(new((-2.1f, 0.3f), (1.9f, 0.3f), (0.5f, 2.3f), (-1.7f, 2.3f)), 1.3f, livery.Plate, 0.18f)
            .Banded(Vector3.Forward, -1.1f, -0.55f, livery.Trim).Banded(Vector3.Up, 0.75f, 0.95f, Charge).At(1.5f, 0, 0);

    private static MeshBuilder Wings(Livery livery) => Group(
        Lathe(livery.Panel, 6, (0.3f, -1.9f), (0.6f, -1.5f, Charge), (0.6f, 0.6f, livery.Trim), (0.6f, 1), (0.25f, 1.5f))
            .AlongZ().At(1.6f, 1, 0),
        ExtrudeSide(new((-1.7f, 0), (1, 0), (-1.2f, 2.3f), (-2.6f, 2.8f)), 0.3f, livery.Plate)
            .Turned(0, 0, -24).At(1.6f, 1.3f, 0));

    /// <summary>
    /// The width of 1.35 fits the yoke's gap of 1.4 with 0.025 to spare on each side.
    /// </summary>
    private static MeshBuilder Breech(Livery livery) =>
        Box(1.35f, 1.2f, 2.6f, livery.Armour, 0.2f).Tapered(0.85f, 0.85f).Banded(Vector3.Forward, -0.8f, -0.4f, livery.Trim);

    private static MeshBuilder Rails(Livery livery) => Group(
        Rail(5.5f, livery).Mirrored(),
        Box(0.28f, 0.22f, 3.4f, Charge).At(0, 0, 2.8f),
        Box(1.35f, 0.72f, 0.24f, Alloy).At(0, 0, 1.9f).Repeated(3, new(0, 0, 0.8f)));

    /// <summary>
    /// The shroud is wider than the yoke's gap, so it starts at 1.1, where the yoke's plates end.
    /// </summary>
    private static MeshBuilder ShroudedRails(Livery livery) => Group(
        Rail(6, livery).Mirrored(),
        Box(0.28f, 0.22f, 2, Charge).At(0, 0, 4.2f),
        Box(1.45f, 1.05f, 2.6f, livery.Plate, 0.2f).Striped(Vector3.Forward, -0.2f, 0.25f, 2, Charge).At(0, 0, 2.4f));

    /// <summary>
    /// Modelled upright and laid forward by AlongZ at the end, so Y here is the distance from the
    /// trunnion.
    /// </summary>
    private static MeshBuilder Lance(Livery livery) => Group(
        Box(0.4f, 4.4f, 0.55f, livery.Plate).Tapered(0.6f, 0.3f).Banded(Vector3.Up, 0.9f, 1.3f, livery.Trim)
            .At(0, 4.3f, 0.55f).Around(4),
        Cylinder(0.26f, 4.4f, Charge, 5).At(0, 3.4f, 0),
        Cylinder(1, 0.45f, livery.Armour).At(0, 2.1f, 0).Repeated(2, new(0, 1.1f, 0)),
        Cylinder(0.6f, 1, livery.Panel, 6).At(0, 1.5f, 0)).AlongZ();

    /// <summary>
    /// One rail of a pair, lowered by half its thickness at the end. The bands are cut before that
    /// and count from the underside: 0.19 to 0.31 becomes -0.06 to 0.06, centred on the bore.
    /// </summary>
    private static MeshBuilder Rail(float length, Livery livery) =>
        ExtrudePlan(new((0.15f, 1), (0.62f, 1), (0.5f, length - 0.9f), (0.15f, length)), 0.5f, Steel, 0.06f)
            .Banded(Vector3.Up, 0.19f, 0.31f, Charge).Banded(Vector3.Forward, length - 1.3f, length - 0.95f, livery.Trim)
            .At(0, -0.25f, 0);
}
