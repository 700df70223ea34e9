/*
 * Builds the airframe of a gunship with a main and a tail rotor, once, when the static class
 * initialises, and exposes it as Design. The part methods return MeshBuilders in hull space, +Z
 * forward, which Design groups; Side models the +X half and is mirrored there. Pod ties the rocket
 * drum, its strut and both launch points together. It and the paints must stay above Design, whose
 * initialiser reads them in textual order.
 */
using static Korvane.Content.Models.AirframeParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The gunship: two seats in a row, a pinched waist, a banded tail and two drums of rockets.</summary>
internal static class Wasp
{
    private static readonly Paint Black = Paint.Glossy(Color.Hex(0x474D57), 0.3f);
    private static readonly Paint Amber = Paint.Glossy(Color.Hex(0xFFBE1F), 0.3f);
    /// <summary>
    /// The centre of the drum on the +X side. Design gets the other side by adding -2 * Pod.X, so
    /// 1.42 becomes -1.42.
    /// </summary>
    private static readonly Vector3 Pod = new(1.42f, -0.5f, 0.2f);

    /// <summary>
    /// A Tilt of 90 about Z lays the tail rotor's shaft sideways, and its small Chord shrinks the
    /// hub as well as the blades.
    /// </summary>
    public static Airframe Design { get; } = new()
    {
        Hull = Group(Body(), Cockpit(), Engines(), Tail(), Side().Mirrored(), NavigationLights(1.9f, -0.14f, 0)),
        Rotors =
        [
            new(new(0, 1.5f, 0), 3.2f, 4, Amber),
            new(new(-0.22f, 1.3f, -4.25f), 0.62f, 4, Amber) { Tilt = new(0, 0, 90), Chord = 0.11f },
        ],
        Beacon = new(0, 1.72f, -4.42f),
        Launchers = [Pod + new Vector3(0, 0, 0.8f), Pod + new Vector3(-2 * Pod.X, 0, 0.8f)],
    };

    /// <summary>
    /// The equal sections at -1.3 and -1.5 keep the waist straight for a short length before the
    /// hull widens again.
    /// </summary>
    private static MeshBuilder Body() => Group(
        Loft(
                Outline.Rectangle(chamfer: 0.27f), Amber,
                new(3.05f, 0.3f, 0.24f, -0.36f), new(2.7f, 0.72f, 0.58f, -0.32f), new(2.1f, 0.95f, 0.78f, -0.28f, Black),
                new(0.7f, 1.12f, 1.1f, -0.14f), new(-0.5f, 1.12f, 1.25f, 0), new(-1.3f, 0.4f, 0.46f, 0.2f),
                new(-1.5f, 0.4f, 0.46f, 0.2f), new(-2.05f, 0.82f, 0.84f, 0.2f), new(-2.9f, 0.66f, 0.68f, 0.27f),
                new(-4.1f, 0.18f, 0.26f, 0.42f))
            .Seamed(Black, 1.4f, 0.7f, -0.5f).Striped(Vector3.Forward, -3.6f, 0.27f, 4, Amber),
        Sensor(0.22f, Glass).At(0, -0.68f, 2.5f),
        Rod(new(0.2f, -0.3f, 2.8f), new(0.3f, -0.2f, 3.5f), 0.025f, Steel, 4, 0.008f).Mirrored());

    /// <summary>
    /// Glazing is chosen by normal: the outline narrows upwards, so the side walls face slightly up
    /// and pass the test along with the roof. Vertical walls would have a normal Y of 0 and stay
    /// Black.
    /// </summary>
    private static MeshBuilder Cockpit() => Loft(
            Outline.Symmetric((0.5f, -0.5f), (0.32f, 0.5f)), Black,
            new(2.45f, 0.5f, 0.1f, -0.02f), new(1.95f, 0.78f, 0.52f, 0.26f), new(1.4f, 0.84f, 0.52f, 0.33f),
            new(1.1f, 0.86f, 0.72f, 0.5f), new(0.45f, 0.86f, 0.68f, 0.58f))
        .Glazed(face => face.Normal.Y > 0.05f, frame: 0.03f);

    private static MeshBuilder Engines() => Group(
        Loft(
            Outline.Rectangle(chamfer: 0.25f), Amber,
            new(0.46f, 0.66f, 0.6f, 0.66f), new(0.2f, 0.66f, 0.74f, 0.72f), new(-0.5f, 0.6f, 0.7f, 0.7f),
            new(-1.25f, 0.22f, 0.2f, 0.45f)).Seamed(Amber, -0.45f, -0.85f),
        Turbine(0.31f, 1.55f, Black, Amber).At(0.64f, 0.52f, -0.42f).Mirrored());

    /// <summary>
    /// The wing alone is mirrored, because the other pieces lie on the centre plane.
    /// </summary>
    private static MeshBuilder Tail() => Group(
        Fin(1.35f, 0.85f, 0.42f, 0.55f, Black, Amber).At(0, 0.35f, -3.85f),
        Wing(0.95f, 0.55f, 0.32f, 0.22f, Black, 0.07f).Banded(Vector3.Right, 0.68f, 1, Amber).At(0, 0.4f, -3.75f).Mirrored(),
        Cone(0.1f, 0.7f, Alloy, 6).Turned(-96, 0, 0).At(0, 0.39f, -4.4f),
        Leg(new(0, 0.1f, -3.2f), new(0, -0.45f, -3.5f), 0.14f));

    /// <summary>
    /// The wing is tilted about its root before being moved out, so it droops by about 0.08 at
    /// Pod.X, where the strut's top meets it.
    /// </summary>
    private static MeshBuilder Side() => Group(
        Group(
            Wing(1.42f, 0.95f, 0.66f, 0.12f, Black).Banded(Vector3.Right, 1.2f, 1.5f, Amber),
            Roundel(0.21f).At(0.88f, 0.058f, -0.04f)).Turned(0, 0, -5).At(0.46f, 0, 0.12f),
        Box(0.1f, 0.2f, 0.5f, Gunmetal).At(Pod.X, -0.18f, 0.1f),
        RocketDrum().At(Pod),
        Box(0.3f, 0.42f, 1.6f, Black, 0.12f).Banded(Vector3.Up, -0.04f, 0.05f, Amber).At(0.52f, -0.36f, 1.2f),
        Leg(new(0.5f, -0.5f, 1.15f), new(0.8f, -1.05f, 0.85f), 0.22f));

    private static MeshBuilder RocketDrum()
    {
        // One warhead and vent sit on the axis and six pairs surround them, which makes seven
        // tubes. Around turns about Y, so AlongZ has to come last.
        var warhead = Cone(0.075f, 0.2f, Red, 5).At(0, 0.76f, 0);
        // Turned inside out to face the rear, and set 0.01 beyond the drum's end at -0.7 so that
        // the two don't share a plane.
        var vent = Disc(0.06f, Soot, 5).InsideOut().At(0, -0.71f, 0);
        return Group(
            Lathe(
                Steel, 10, (0.28f, -0.7f), (0.36f, -0.52f, Black), (0.36f, 0.22f, Amber), (0.36f, 0.56f, Steel),
                (0.32f, 0.68f, Soot), (0, 0.68f)),
            warhead + vent,
            (warhead.At(0.2f, 0, 0) + vent.At(0.17f, 0, 0)).Around(6)).AlongZ();
    }
}
