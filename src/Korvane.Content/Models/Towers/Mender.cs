using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A workshop crane that holds out a green-lit dish, fed from two tanks.</summary>
internal static class Mender
{
    private static readonly Paint Serum = Paint.Glowing(Color.Hex(0x25BD62), 0.6f);
    private static readonly Vector3 Elbow = new(0, 2.3f, -1.1f);
    private static readonly Vector3 Wrist = new(0, 3.05f, 0.7f);

    public static Emplacement Design { get; } = new()
    {
        Base = new(Workshop),
        Head = new(Crane),
        HeadHeight = 1.9f,
        Gun = new(Projector),
        Trunnion = Wrist,
        Elevation = 6,
        Muzzles = [new(0, 0, 1.15f)],
        Recoil = (0.08f, 0.2f),
    };

    private static MeshBuilder Workshop(Livery livery)
    {
        var cross = Sheet(Outline.Rectangle(0.7f, 0.24f), GreenLight) + Sheet(Outline.Rectangle(0.24f, 0.7f), GreenLight);
        var tank = Lathe(
            Gunmetal, 8, (0.62f, 0), (0.62f, 0.3f, Serum), (0.52f, 0.32f), (0.52f, 0.9f, GreenLight), (0.52f, 1.15f, White),
            (0.62f, 1.17f), (0.62f, 1.45f), (0.3f, 1.72f));
        return Group(
            Footing(2.65f),
            Box(2.2f, 1.15f, 2.9f, livery.Armour, 0.16f).On(0, Floor, 0).Shaded(),
            (Sheet(Outline.Rectangle(1, 0.8f), livery.Panel) + cross.At(0, 0.02f, 0)).AlongZ().At(0, 0.98f, 1.46f).MirroredZ(),
            Group(
                tank,
                Tube([new(0, 1.65f, 0), new(-0.18f, 1.95f, 0), new(-0.53f, 1.8f, 0), new(-0.73f, 1.1f, 0)], 0.08f, Rubber, 4))
                .At(1.78f, Floor, 0).Mirrored(),
            Bearing(0.95f, 1.9f, livery)).Grounded();
    }

    private static MeshBuilder Crane(Livery livery) => Group(
        Box(1.3f, 0.8f, 1.7f, livery.Armour, 0.14f).Banded(Vector3.Forward, -0.65f, -0.35f, livery.Trim).On(0, 0, -0.15f),
        Rod(new(0, 0.6f, 0), Elbow, 0.36f, Yellow, 4, 0.28f),
        Rod(Elbow, Wrist, 0.28f, Yellow, 4, 0.2f).Striped(new(0, 0.6f, 1), 1.05f, 0.18f, 2, Soot),
        Cylinder(0.36f, 0.62f, livery.Panel).AlongX().At(Elbow),
        Rod(new(0, 1.15f, -0.3f), new(0, 2.7f, -0.05f), 0.07f, Alloy, 4));

    private static MeshBuilder Projector(Livery livery) => Group(
        Cylinder(0.3f, 0.55f, livery.Panel).AlongX(),
        Dish(1.1f, livery.Trim, Serum, Paint.Glowing(Color.Hex(0xDFFFE8))).At(0, 0, 0.28f));
}
