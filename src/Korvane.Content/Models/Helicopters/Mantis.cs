/*
 * Describes the Mantis as data for Airframe, with a merged hull and two rotors but no turret.
 * Without one, Airframe puts the shoot points on the hull itself, at the places in Launchers, and
 * the sight only glows there instead of casting a beam. Foreleg draws one wing with its rail and
 * missiles and is mirrored in Design, so its numbers, the launchers and the navigation lights have
 * to agree.
 */
using static Korvane.Content.Models.AirframeParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The missile hunter: all facets, with a radar over its rotor and its rails folded like forelegs.</summary>
internal static class Mantis
{
    private static readonly Paint Teal = Paint.Glossy(Color.Hex(0x2F8C80), 0.3f);
    private static readonly Paint Slate = Paint.Glossy(Color.Hex(0x35565F), 0.3f);
    private static readonly Paint Lime = Color.Hex(0xB5E84A);
    private static readonly Paint Visor = new(Color.Hex(0xF09A28), Glow: 0.45f, Gloss: 0.3f);
    private static readonly Outline Diamond = Outline.Symmetric((0.2f, -0.5f), (0.5f, -0.08f), (0.19f, 0.5f));
    /// <summary>
    /// Hub of the tail fan, shared by the rotor and the ring round it so that they move together.
    /// The fins and the beacon have numbers of their own and don't follow. Like the paints and
    /// Diamond, it must stay above Design, which reads it while statics are being initialised.
    /// </summary>
    private static readonly Vector3 Fan = new(0, 0.5f, -3.85f);

    /// <summary>
    /// The launchers lie at the missiles' 1.28 and 1.72 across, at 0.35 + 1.55 = 1.9 along. The
    /// first in the list also becomes the layout's ShootPoint, so their order matters. The lights
    /// sit on the wing tips: a span of 1.2 raised by 17 degrees from 0.62 reaches about 1.77 across
    /// and 0.35 up.
    /// </summary>
    public static Airframe Design { get; } = new()
    {
        Hull = Group(Body(), Mast(), Tail(), Foreleg().Mirrored(), NavigationLights(1.8f, 0.36f, -0.4f)),
        Rotors =
        [
            new(new(0, 1.35f, 0), 3.25f, 5, Lime),
            new(Fan, 0.4f, 6, Lime) { Tilt = new(0, 0, 90), Chord = 0.09f },
        ],
        Beacon = new(0, 1.16f, -3.95f),
        Launchers = [new(1.72f, -0.62f, 1.9f), new(-1.72f, -0.62f, 1.9f), new(1.28f, -0.62f, 1.9f), new(-1.28f, -0.62f, 1.9f)],
    };

    /// <summary>
    /// Glass goes to the facets between the stations at 0.65 and 2.45 that face upwards; the normal
    /// test keeps the lower flanks painted.
    /// </summary>
    private static MeshBuilder Body() => Group(
        Loft(
                Diamond, Teal,
                new(3.3f, 0.08f, 0.06f, -0.3f), new(2.45f, 0.95f, 0.62f, -0.22f), new(1.55f, 1.4f, 1.26f, 0),
                new(0.65f, 1.6f, 1.5f, 0.08f), new(-0.9f, 1.6f, 1.4f, 0.12f), new(-1.9f, 0.7f, 0.66f, 0.3f),
                new(-3.4f, 0.3f, 0.38f, 0.42f))
            .WithBelly(Slate)
            .Glazed(face => face.Center.Z is > 0.65f and < 2.45f && face.Normal.Y > 0.1f, Visor, 0.05f)
            .Seamed(Teal, 2.8f, 0.3f, -1.9f).Striped(Vector3.Forward, -2.9f, 0.14f, 2, Lime),
        Sensor(0.19f, Visor).At(0, -0.58f, 2.2f),
        Loft(Diamond, Teal, new(0.5f, 0.46f, 0.42f, 0.42f), new(-0.9f, 0.62f, 0.56f, 0.42f), new(-1.6f, 0.5f, 0.2f, 0.36f))
            .Inset(face => face.Looks(Vector3.Forward, 5), 0.04f, 0.05f, Soot)
            .Inset(face => face.Looks(-Vector3.Forward, 5), 0.03f, 0.02f, BlueLight)
            .Banded(Vector3.Forward, 0.1f, 0.3f, Lime).At(0.55f, 0.08f, 0).Mirrored());

    /// <summary>
    /// The stem passes up through the main rotor's hub at 1.35, and the radar starts to widen at
    /// 1.62, above it.
    /// </summary>
    private static MeshBuilder Mast() => Group(
        Loft(
            Diamond, Slate,
            new(0.65f, 0.5f, 0.1f, 0.82f), new(0.25f, 0.8f, 0.5f, 0.85f), new(-0.6f, 0.8f, 0.5f, 0.85f),
            new(-1.7f, 0.2f, 0.1f, 0.66f)).Banded(Vector3.Right, -0.05f, 0.05f, Lime),
        Lathe(
            Gunmetal, 8,
            (0.07f, 1.3f), (0.07f, 1.62f, Slate), (0.46f, 1.72f, Lime), (0.48f, 1.8f, Teal), (0.3f, 1.98f), (0, 2.02f)));

    /// <summary>
    /// The ring is scaled while it still lies flat, so the stretch of 1.3 runs along its axis and
    /// deepens the duct without making it wider. The upper fin leans 42 degrees outwards, and its
    /// mirror image completes a V.
    /// </summary>
    private static MeshBuilder Tail() => Group(
        Torus(0.52f, 0.15f, Teal, 8).Scaled(1, 1.3f, 1).AlongX().At(Fan),
        Fin(1.1f, 0.7f, 0.3f, 0.6f, Teal, Lime).Turned(0, 0, -42).At(0.04f, 0.95f, -3.9f).Mirrored(),
        Fin(0.45f, 0.6f, 0.2f, 0.3f, Slate, Slate).Scaled(1, -1, 1).At(0, 0.02f, -3.85f));

    /// <summary>
    /// The wing is tilted about its root before it is moved out to the hull. The tapered strut then
    /// drops from it at 1.5 across to the rail, midway between the two missiles.
    /// </summary>
    private static MeshBuilder Foreleg() => Group(
        Group(
            Wing(1.2f, 1.15f, 0.6f, 0.25f, Teal).Banded(Vector3.Right, 1.02f, 1.3f, Lime),
            Roundel(0.2f).At(0.72f, 0.06f, -0.1f)).Turned(0, 0, 17).At(0.62f, 0, -0.15f),
        Rod(new(1.5f, 0.22f, -0.3f), new(1.5f, -0.42f, 0.55f), 0.2f, Teal, 4, 0.12f),
        Loft(
            Diamond, Teal,
            new(0.1f, 0.14f, 0.1f, -0.44f), new(0.6f, 0.56f, 0.24f, -0.42f), new(1.6f, 0.36f, 0.16f, -0.44f, Lime),
            new(2.25f, 0.04f, 0.04f, -0.62f)).At(1.5f, 0, 0),
        Missile(0.1f, 1.55f, Red).At(1.28f, -0.62f, 0.35f).Repeated(2, new(0.44f, 0, 0)));
}
