/*
 * Describes the Kestrel as data for Airframe: a merged hull, a main and a tail rotor, and a turret
 * that turns apart from the hull. Cabin, Engine and Tail are drawn about the centre line and
 * mirror their own paired parts, while Skid and Stores draw one side and are mirrored in Design.
 * Several mounts repeat numbers worked out from other parts, so parts that touch have to be moved
 * together.
 */
using static Korvane.Content.Models.AirframeParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The scout: a glass egg on skids, with a chain gun under its chin.</summary>
internal static class Kestrel
{
    private static readonly Paint Olive = Paint.Glossy(Color.Hex(0x5F8553), 0.25f);
    private static readonly Paint Cowling = Paint.Glossy(Color.Hex(0x415E42), 0.25f);
    private static readonly Paint Ivory = Paint.Glossy(Color.Hex(0xE6E9DC), 0.2f);

    /// <summary>
    /// The paints must stay above this property, because static initialisers run in written order.
    /// The navigation lights sit at the tips of the stub wings in Stores: 0.58 + 0.95 gives 1.53
    /// across, and a sweep of 0.05 sets the tip back from 0.2 to 0.15. The beacon likewise tops the
    /// tail fin, which ends at 1.6 high and -4.17 along. The tail rotor is tilted by 90 degrees to
    /// spin upright, and stands 0.24 to one side to clear the boom.
    /// </summary>
    public static Airframe Design { get; } = new()
    {
        Hull = Group(Cabin(), Engine(), Tail(), (Skid() + Stores()).Mirrored(), NavigationLights(1.55f, -0.2f, 0.15f)),
        Rotors =
        [
            new(new(0, 1.55f, 0.1f), 3.1f, 4, Yellow),
            new(new(-0.24f, 0.68f, -3.75f), 0.6f, 2, Yellow) { Tilt = new(0, 0, 90), Chord = 0.12f },
        ],
        Beacon = new(0, 1.66f, -4.2f),
        Turret = new(new(0, -0.82f, 1.7f), Sphere(0.24f, Gunmetal), ChainGun(), Reach: 1.3f),
    };

    /// <summary>
    /// The glazing limits match the loft stations at 0, 0.85 and 2.2. The upper limit of 0.5 on the
    /// side windows keeps the roof behind the windscreen painted. The bands along (0, 0.35, 1) lean
    /// back by 0.35 for each unit of height, and the white one trails the blue by a gap.
    /// </summary>
    private static MeshBuilder Cabin() => Group(
        Loft(
                Outline.Round(10, 0.52f), Olive,
                new(2.42f, 0.3f, 0.26f, -0.26f), new(2.2f, 0.86f, 0.78f, -0.2f), new(1.65f, 1.3f, 1.36f, -0.05f),
                new(0.85f, 1.48f, 1.66f, 0.03f), new(0, 1.48f, 1.7f, 0.05f), new(-0.85f, 1.2f, 1.38f, 0.16f),
                new(-1.6f, 0.52f, 0.6f, 0.42f), new(-3.9f, 0.2f, 0.26f, 0.66f))
            .WithBelly(Ivory)
            .Glazed(face => face.Center is { Z: > 0.85f and < 2.2f, Y: > -0.3f } or { Z: > 0 and < 0.85f, Y: > -0.2f and < 0.5f })
            .Seamed(Olive, -0.1f, -1.62f, -3.4f)
            .Banded(new(0, 0.35f, 1), -0.62f, -0.3f, Blue).Banded(new(0, 0.35f, 1), -0.76f, -0.68f, White)
            .Banded(Vector3.Forward, -2.9f, -2.5f, Blue).Banded(Vector3.Forward, -3.05f, -2.96f, White),
        Cylinder(0.08f, 0.06f, WarmLight).AlongZ().At(0, -0.26f, 2.43f),
        Rod(new(0, 0.8f, 0.95f), new(0, 1.12f, 1.25f), 0.03f, Gunmetal, 4, 0.01f));

    private static MeshBuilder Engine() => Group(
        Loft(
            Outline.Rectangle(chamfer: 0.28f), Ivory,
            new(0.75f, 0.4f, 0.2f, 0.85f), new(0.4f, 0.62f, 0.5f, 0.95f), new(-0.6f, 0.62f, 0.55f, 0.92f),
            new(-1.5f, 0.25f, 0.25f, 0.7f)).Banded(Vector3.Right, -0.09f, 0.09f, Blue),
        Turbine(0.26f, 1.35f, Ivory, Blue).At(0.44f, 0.85f, -0.65f).Mirrored(),
        Grille(0.26f, 0.36f, 3).At(0, 1.215f, -0.38f),
        Rod(new(0, 0.76f, -1.4f), new(0, 0.8f, -3.6f), 0.06f, Ivory),
        Rod(new(0, 0.6f, -2.1f), new(0, 1.1f, -2.4f), 0.015f, Gunmetal, 4));

    /// <summary>
    /// The lower fin is the upright one flipped by a scale of -1. The end plates stand at 0.85, the
    /// span of the tailplane, and 0.08 back, its sweep, so they stay on its tips.
    /// </summary>
    private static MeshBuilder Tail() => Group(
        Fin(1, 0.62f, 0.36f, 0.42f, Olive, Blue).At(0, 0.6f, -3.75f),
        Fin(0.62f, 0.5f, 0.24f, 0.3f, Olive, Blue).Scaled(1, -1, 1).At(0, 0.62f, -3.75f),
        Group(
            Wing(0.85f, 0.5f, 0.36f, 0.08f, Ivory, 0.07f).Banded(Vector3.Right, 0.5f, 0.72f, Blue),
            Wing(0.42f, 0.44f, 0.26f, 0.16f, Blue, 0.06f).Turned(0, 0, 90).At(0.85f, -0.14f, -0.08f))
            .At(0, 1.58f, -4.15f).Mirrored());

    /// <summary>
    /// The struts end at 0.88 across and -1.25 high, the line on which the skid tube is laid.
    /// Moving one without the other leaves the skid hanging free.
    /// </summary>
    private static MeshBuilder Skid() => Group(
        Tube([new(0, 0, -0.95f), new(0, 0, 1.5f), new(0, 0.08f, 1.8f), new(0, 0.25f, 1.98f)], 0.06f, Gunmetal)
            .Banded(Vector3.Forward, 1.65f, 2.1f, Blue).At(0.88f, -1.25f, 0),
        Tube([new(0.35f, -0.6f, -0.4f), new(0.74f, -0.82f, -0.4f), new(0.88f, -1.25f, -0.4f)], 0.05f, Steel)
            .Repeated(2, new(0, 0, 1.45f)));

    /// <summary>
    /// The pod hangs at -0.44 with a radius of 0.2, so its top just meets the underside of the
    /// wing.
    /// </summary>
    private static MeshBuilder Stores() => Group(
        Wing(0.95f, 0.75f, 0.62f, 0.05f, Cowling, 0.1f).Banded(Vector3.Right, 0.86f, 1, Ivory).At(0.58f, -0.2f, 0.2f),
        Roundel(0.19f).At(1.2f, -0.15f, 0.19f),
        Lathe(Olive, 8, (0, -0.75f), (0.17f, -0.4f), (0.2f, 0.2f, Blue), (0.19f, 0.42f, Ivory), (0.12f, 0.65f), (0, 0.75f))
            .AlongZ().At(1.25f, -0.44f, 0.25f));

    /// <summary>
    /// Around circles the upright axis, so the three barrels are grouped while standing and only
    /// then laid along Z. They end at 0.85 + 0.45 = 1.3, which is the turret's Reach.
    /// </summary>
    private static MeshBuilder ChainGun() => Group(
        Box(0.26f, 0.24f, 0.55f, Gunmetal, 0.05f).At(0, 0, 0.2f),
        Cylinder(0.03f, 0.9f, Steel, 5).At(0.055f, 0.85f, 0).Around(3).AlongZ(),
        Cylinder(0.1f, 0.07f, Gunmetal).AlongZ().At(0, 0, 0.8f).Repeated(2, new(0, 0, 0.4f)));
}
