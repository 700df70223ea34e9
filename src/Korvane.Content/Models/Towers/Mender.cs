/*
 * Builds the three marks of a tower, each an Emplacement with a base, a head and a gun. Marks
 * calls Design once per mark, and Design wraps the mesh functions in lambdas, so the colours come
 * in with the Livery when a part is built. Foot and projectors change with the mark, while Crane
 * serves all three. Design and Crane share Wrist, which keeps the gun's pivot on the boom's tip.
 */
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A workshop crane that holds out a green-lit dish, fed from two tanks. Later marks have more of both.</summary>
internal static class Mender
{
    private static readonly Paint Serum = Paint.Glowing(Color.Hex(0x25BD62), 0.6f);
    private static readonly Vector3 Elbow = new(0, 2.3f, -1.1f);
    /// <summary>
    /// Must stand above Marks: static initialisers run from top to bottom, and Design copies this
    /// into Trunnion at once. Below Marks it would still be zero then.
    /// </summary>
    private static readonly Vector3 Wrist = new(0, 3.05f, 0.7f);

    public static Marks Marks { get; } = new(
        Design(Mark.Light, Workshop, 1.9f, boom: Yellow, livery => Projector(1.1f, 10, livery)),
        Design(Mark.Plated, TankFarm, 2.3f, boom: White, TwinProjectors),
        Design(Mark.Elite, Vat, 2.8f, boom: Gold, Trefoil));

    /// <summary>
    /// The height goes both to the bearing's top and to HeadHeight, so the head rests on the ring:
    /// at 1.9 the ring spans 1.48 to 1.9.
    /// </summary>
    private static Emplacement Design(Mark mark, Part foot, float height, Paint boom, Part projectors) => new()
    {
        Base = new(livery => Group(Footing(2.65f, livery), foot(livery), Bearing(0.95f, height, livery)).Grounded(), mark),
        Head = new(livery => Crane(boom, livery), mark),
        HeadHeight = height,
        Gun = new(livery => Cylinder(0.3f, 0.55f, livery.Panel).AlongX() + projectors(livery), mark),
        Trunnion = Wrist,
        Elevation = 6,
        Muzzles = [new(0, 0, 1.15f)],
        Recoil = (0.08f, 0.2f),
    };

    private static MeshBuilder Workshop(Livery livery)
    {
        var tank = Lathe(
            Gunmetal, 8, (0.62f, 0), (0.62f, 0.3f, Serum), (0.52f, 0.32f), (0.52f, 0.9f, GreenLight), (0.52f, 1.15f, White),
            (0.62f, 1.17f), (0.62f, 1.45f), (0.3f, 1.72f));
        // Runs from the tank's top into the workshop. Its end at x -0.73 becomes 1.05 after the
        // shift by 1.78, just inside the wall at 1.1.
        var hose = Tube([new(0, 1.65f, 0), new(-0.18f, 1.95f, 0), new(-0.53f, 1.8f, 0), new(-0.73f, 1.1f, 0)], 0.08f, Rubber, 4);
        return Group(
            Box(2.2f, 1.15f, 2.9f, livery.Armour, 0.16f).On(0, Floor, 0).Shaded(),
            Sign(livery).At(0, 0.98f, 1.46f).MirroredZ(),
            (tank + hose).At(1.78f, Floor, 0).Mirrored());
    }

    /// <summary>
    /// Turned by 45 degrees, the tanks stand at the corners and leave the walls to the signs.
    /// </summary>
    private static MeshBuilder TankFarm(Livery livery) => Group(
        Box(2.6f, 1.55f, 2.6f, livery.Plate, 0.16f).On(0, Floor, 0).Shaded(),
        Sign(livery).At(0, 1.2f, 1.31f).Around(4),
        Lathe(livery.Panel, 6, (0.6f, 0), (0.6f, 0.4f, Serum), (0.6f, 1.6f, livery.Plate), (0.6f, 2), (0.25f, 2.35f))
            .At(0, Floor, 1.9f).Around(4).Turned(0, 45, 0));

    /// <summary>
    /// The profile gives heights above the ground and so starts at Floor, while Buttresses adds
    /// Floor itself: its height of 2 ends at 2.4, level with the vat's top.
    /// </summary>
    private static MeshBuilder Vat(Livery livery) => Group(
        Lathe(
            livery.Armour, 8, (2.1f, Floor), (2, 0.9f, Serum), (1.8f, 0.92f), (1.8f, 1.5f, GreenLight),
            (1.8f, 1.9f, livery.Armour), (2, 1.92f), (1.5f, 2.4f)),
        Buttresses(2.55f, 2, livery));

    private static MeshBuilder Sign(Livery livery) => Group(
        Sheet(Outline.Rectangle(1, 0.8f), livery.Panel),
        Sheet(Outline.Rectangle(0.7f, 0.24f), GreenLight).At(0, 0.02f, 0),
        Sheet(Outline.Rectangle(0.24f, 0.7f), GreenLight).At(0, 0.02f, 0)).AlongZ();

    private static MeshBuilder Crane(Paint boom, Livery livery) => Group(
        Box(1.3f, 0.8f, 1.7f, livery.Armour, 0.14f).Banded(Vector3.Forward, -0.65f, -0.35f, livery.Trim).On(0, 0, -0.15f),
        Rod(new(0, 0.6f, 0), Elbow, 0.36f, boom, 4, 0.28f),
        Rod(Elbow, Wrist, 0.28f, boom, 4, 0.2f).Striped(new(0, 0.6f, 1), 1.05f, 0.18f, 2, Soot),
        Cylinder(0.36f, 0.62f, livery.Panel).AlongX().At(Elbow),
        Rod(new(0, 1.15f, -0.3f), new(0, 2.7f, -0.05f), 0.07f, Alloy, 4));

    /// <summary>
    /// Mirrored binds to the projector alone, as the beam is already centred. Dishes of radius 1 at
    /// 1.05 leave a gap of 0.1.
    /// </summary>
    private static MeshBuilder TwinProjectors(Livery livery) =>
        Box(2.2f, 0.3f, 0.3f, livery.Plate).At(0, 0, 0.1f) + Projector(1, 8, livery).At(1.05f, 0, 0).Mirrored();

    private static MeshBuilder Trefoil(Livery livery) => Group(Enumerable.Range(0, 3).Select(i =>
        Group(Box(0.3f, 1.2f, 0.3f, livery.Plate).At(0, 0.6f, 0.1f), Projector(1.05f, 6, livery).At(0, 1.15f, 0))
            .Turned(0, 0, 120 * i)));

    private static MeshBuilder Projector(float radius, int sides, Livery livery) =>
        Dish(radius, livery.Trim, Serum, Paint.Glowing(Color.Hex(0xDFFFE8)), sides).At(0, 0, 0.28f);
}
