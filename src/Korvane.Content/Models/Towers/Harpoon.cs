using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Two long missiles on a steep rack, and the radar that guides them.</summary>
internal static class Harpoon
{
    private static readonly LiveryMesh Radar = new(livery => Dish(0.55f, Steel, Alloy, livery.Light, 8).Turned(-20, 0, 0));

    public static Emplacement Design { get; } = new()
    {
        Base = new(Outriggers),
        Head = new(Carriage),
        HeadHeight = 1.6f,
        Gun = new(Rack),
        Trunnion = new(0, 1.25f, -0.3f),
        Elevation = 40,
        Muzzles = [new(0.55f, 0.55f, 2.4f), new(-0.55f, 0.55f, 2.4f)],
        Recoil = (0.35f, 0.6f),
        Ornament = () => Radar.ToObject("Radar").At(1.6f, 1.75f, -0.6f).With(new Spinner(Vector3.Up, 140)),
    };

    private static MeshBuilder Outriggers(Livery livery) => Group(
        Footing(2.65f),
        Cone(1.6f, 0.8f, livery.Armour, 8, 1.3f).On(0, Floor, 0).Shaded(),
        Group(
            Box(0.44f, 0.34f, 1.1f, livery.Panel).Turned(12, 0, 0).At(0, 0.95f, 1.6f),
            Lathe(
                    Gunmetal, 5,
                    (0.36f, Floor), (0.3f, 0.55f, Alloy), (0.12f, 0.56f), (0.12f, 0.7f, Yellow), (0.3f, 0.7f), (0.28f, 1.15f))
                .At(0, 0, 2.1f)).Around(4).Turned(0, 45, 0),
        Bearing(1.2f, 1.6f, livery)).Grounded();

    private static MeshBuilder Carriage(Livery livery) => Group(
        Box(2.1f, 0.45f, 2.1f, livery.Armour, 0.12f).On(0, 0, 0),
        Yoke(1.3f, 1.25f, 1.5f, livery).At(0, 0, -0.3f),
        Grille(1.2f, 0.5f, 3).At(0, 0.46f, 0.6f),
        Rod(new(0, 0.4f, 0.15f), new(0, 1.5f, 0.45f), 0.12f, Alloy, 5),
        Box(0.8f, 0.7f, 1, livery.Panel, 0.08f).On(1.45f, 0.1f, -0.5f),
        Rod(new(1.6f, 0.8f, -0.6f), new(1.6f, 1.7f, -0.6f), 0.08f, Steel, 4));

    private static MeshBuilder Rack(Livery livery) => Group(
        Box(1.25f, 0.35f, 2, livery.Panel).At(0, -0.05f, 0.2f),
        Group(
            Box(0.24f, 0.2f, 3.3f, Gunmetal).Banded(Vector3.Forward, 1.3f, 1.7f, Yellow).At(0.55f, 0.18f, 0.5f),
            Missile(0.31f, 4.3f, livery.Trim, 8).Banded(Vector3.Forward, 2.7f, 2.85f, Gunmetal)
                .At(0.55f, 0.58f, -1.35f)).Mirrored());
}
