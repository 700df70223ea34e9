using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A squat bunker with four short barrels pointing at the sky.</summary>
internal static class Flak
{
    private static readonly Vector3[] Breeches =
        [new(0.42f, 0.3f, 0.7f), new(-0.42f, -0.3f, 0.7f), new(-0.42f, 0.3f, 0.7f), new(0.42f, -0.3f, 0.7f)];

    private static readonly Outline Cheek =
        new((-1.3f, 0), (1.25f, 0), (1.15f, 0.6f), (0.4f, 1.4f), (-0.8f, 1.4f), (-1.3f, 0.8f));

    public static Emplacement Design { get; } = new()
    {
        Base = new(Bunker),
        Head = new(Cupola),
        HeadHeight = 2,
        Gun = new(Battery),
        Trunnion = new(0, 0.8f, 0.2f),
        Elevation = 30,
        Muzzles = [.. Breeches.Select(breech => breech + Vector3.Forward * 1.7f)],
        Recoil = (0.4f, 0.3f),
    };

    private static MeshBuilder Bunker(Livery livery) => Group(
        Footing(2.75f),
        Lathe(Concrete, 8, (2.45f, Floor), (2.35f, 0.85f), (2.2f, 1.4f, livery.Panel), (2.36f, 1.42f), (2.25f, 1.66f))
            .Inset(face => face.Center.Y is > 0.9f and < 1.35f, 0.17f, 0.12f, Soot).Grounded().Shaded(),
        Box(0.34f, 1.05f, 0.5f, Concrete.Darker(0.1f)).Tapered(0.8f, 0.5f, -0.14f).On(0, Floor, 2.36f).Grounded()
            .Around(8).Turned(0, 22.5f, 0),
        Bearing(1.65f, 2, livery));

    private static MeshBuilder Cupola(Livery livery) => Group(
        ExtrudeSide(Cheek, 0.65f, livery.Armour, 0.12f)
            .Banded(Vector3.Forward, -0.5f, -0.1f, livery.Trim).At(1.12f, 0, 0).Mirrored(),
        Cylinder(0.3f, 0.14f, Steel, 6).AlongX().At(1.48f, 0.75f, 0.35f).Mirrored(),
        Box(1.7f, 1.05f, 1.1f, livery.Panel, 0.1f).On(0, 0, -1),
        Grille(1.1f, 0.6f, 3).At(0, 1.06f, -1.05f),
        Lamp(0.16f, livery.Light).At(1.12f, 1.45f, 0.15f).Mirrored());

    private static MeshBuilder Battery(Livery livery) => Group(
        Box(1.55f, 1.25f, 1.4f, livery.Panel, 0.18f).Banded(Vector3.Forward, 0.3f, 0.5f, Yellow).At(0, 0, 0.15f),
        Group(Breeches.Select(GunBarrel(0.16f, 1.7f).At)));
}
