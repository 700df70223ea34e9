using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A tall coil hung with rings, whose orb throws lightning.</summary>
internal static class Spire
{
    private static readonly Mesh Corona = Halo(1.4f, VioletLight);
    private static readonly Mesh Orbit = Group(
        Torus(1.2f, 0.05f, VioletLight, 12, 3),
        Boulder(0.14f, Paint.Glowing(Color.White)).At(1.2f, 0, 0)).Turned(0, 0, 18).Build();

    public static Emplacement Design { get; } = new()
    {
        Base = new(Coil),
        Head = new(Claws),
        HeadHeight = 5.3f,
        Gun = new(_ => Boulder(0.72f, VioletLight, 1).Painted(face => Paint.Glowing(
            Color.Lerp(Color.Hex(0x8A3CF0), Color.Hex(0xF0DAFF), 0.45f + 0.5f * face.Normal.Y)))),
        Trunnion = new(0, 1.05f, 0),
        Muzzles = [new(0, 0, 0.5f)],
        Recoil = (0.12f, 0.2f),
        Ornament = () => Orbit.ToObject("Orbit").At(0, 1.05f, 0).With(new Spinner(Vector3.Up, 220))
            .Holding(Corona.ToObject("Corona", Materials.Additive)),
    };

    private static MeshBuilder Coil(Livery livery) => Group(
        Footing(2.5f, 6),
        Lathe(
            livery.Armour, 6, (1.65f, Floor), (1.3f, 1.3f, livery.Trim), (1.22f, 1.6f, livery.Panel), (0.65f, 1.95f, Copper),
            (0.4f, 4.9f, livery.Panel), (0.6f, 5.3f)).Striped(Vector3.Up, 2.35f, 0.45f, 3, VioletLight).Shaded(),
        Group(Enumerable.Range(0, 3).Select(i =>
            Torus(1.15f - 0.2f * i, 0.19f, i == 1 ? Copper : Alloy, 10).At(0, 2.6f + 0.9f * i, 0))),
        Group(
            Box(0.5f, 1.3f, 1.1f, livery.Panel).Tapered(0.7f, 0.4f, -0.2f).On(0, Floor, 1.6f),
            Lathe(White, 5, (0.2f, 1.7f), (0.1f, 1.9f), (0.2f, 1.92f), (0.08f, 2.15f, VioletLight), (0, 2.4f))
                .At(0, 0, 1.4f)).Around(3));

    private static MeshBuilder Claws(Livery livery) => Group(
        Cone(0.6f, 0.3f, livery.Trim, 6, 0.75f).On(0, 0, 0),
        Tube([new(0, 0.2f, 0.55f), new(0, 0.8f, 1), new(0, 1.5f, 0.92f), new(0, 2.1f, 0.5f)], 0.18f, livery.Armour, 4, 0.03f)
            .Around(3).Turned(0, 60, 0));
}
