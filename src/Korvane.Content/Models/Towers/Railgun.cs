using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A long split rail on a massive turntable, between two banks of capacitors.</summary>
internal static class Railgun
{
    private static readonly Paint Charge = Paint.Glowing(Color.Hex(0x45BEFF));

    public static Emplacement Design { get; } = new()
    {
        Base = new(Turntable),
        Head = new(Banks),
        HeadHeight = 1.6f,
        Gun = new(Rails),
        Trunnion = new(0, 1.45f, -0.5f),
        Elevation = 20,
        Muzzles = [new(0, 0, 5.3f)],
        Recoil = (0.9f, 0.9f),
    };

    private static MeshBuilder Turntable(Livery livery) => Group(
        Footing(3.3f),
        Lathe(livery.Panel, 16, (2.8f, Floor), (2.7f, 0.85f, Yellow), (2.4f, 1.18f, livery.Panel), (0, 1.18f))
            .Painted(Soot, face => face.Paint == Yellow && MathF.Sin(8 * MathF.Atan2(face.Center.X, face.Center.Z) + 1.5f) > 0),
        Box(0.9f, 0.85f, 0.9f, livery.Armour).Tapered(0.8f, 0.6f, -0.15f).On(0, Floor, 2.6f).Around(4).Turned(0, 45, 0),
        Bearing(2.1f, 1.6f, livery)).Grounded();

    private static MeshBuilder Banks(Livery livery) => Group(
        Box(3.9f, 0.5f, 3.3f, livery.Armour, 0.18f).On(0, 0, -0.3f),
        Yoke(1.4f, 1.45f, 2.2f, livery).At(0, 0, -0.5f),
        Lathe(
                Gunmetal, 6,
                (0.38f, 0.5f), (0.38f, 0.8f, Charge), (0.3f, 0.82f), (0.3f, 1.25f, Alloy), (0.38f, 1.27f), (0.34f, 1.5f))
            .At(1.55f, 0, -1.35f).Repeated(3, new(0, 0, 0.9f)).Mirrored());

    private static MeshBuilder Rails(Livery livery) => Group(
        Box(1.35f, 1.2f, 2.6f, livery.Armour, 0.2f).Tapered(0.85f, 0.85f).Banded(Vector3.Forward, -0.8f, -0.4f, livery.Trim),
        ExtrudePlan(new((0.15f, 1), (0.62f, 1), (0.5f, 4.6f), (0.15f, 5.5f)), 0.5f, Steel, 0.06f)
            .Banded(Vector3.Up, 0.19f, 0.31f, Charge).Banded(Vector3.Forward, 4.2f, 4.55f, livery.Trim)
            .At(0, -0.25f, 0).Mirrored(),
        Box(0.28f, 0.22f, 3.4f, Charge).At(0, 0, 2.8f),
        Box(1.35f, 0.72f, 0.24f, Alloy).At(0, 0, 1.9f).Repeated(3, new(0, 0, 0.8f)));
}
