/*
 * Builds the airframe of a ship with two coaxial rotors, once, when the static class initialises,
 * and hands out that one instance through Design. Private methods make the parts as MeshBuilders
 * in hull space, with +Z forward, and Design groups them. Side covers +X alone and is mirrored by
 * Design, whereas Tail and the turbines in Spine mirror themselves. The paints must stay declared
 * above Design, because static initialisers run in textual order and the hull would otherwise be
 * built with unset paints.
 */
using static Korvane.Content.Models.AirframeParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The beam ship: a stout hull under two rotors on one shaft, shedding its heat through glowing fins.</summary>
internal static class Salamander
{
    private static readonly Paint Crimson = Paint.Glossy(Color.Hex(0xC0402F), 0.3f);
    private static readonly Paint Basalt = Paint.Glossy(Color.Hex(0x4B4446), 0.25f);
    private static readonly Paint Cream = Color.Hex(0xF0DFC0);
    private static readonly Paint WhiteHot = Paint.Glowing(Color.Hex(0xFFE9A0));

    /// <summary>
    /// The rotors share x and z and sit 0.5 apart in height. IsReversed on the upper one makes them
    /// turn against each other.
    /// </summary>
    public static Airframe Design { get; } = new()
    {
        Hull = Group(Body(), Spine(), Tail(), Side().Mirrored(), NavigationLights(1.9f, -0.2f, 0.75f)),
        Rotors =
        [
            new(new(0, 1.6f, 0.1f), 2.9f, 3, Orange) { Chord = 0.27f },
            new(new(0, 2.1f, 0.1f), 2.9f, 3, Orange) { Chord = 0.27f, IsReversed = true },
        ],
        Beacon = new(0, 0.72f, -3.45f),
        Turret = new(new(0, -0.5f, 2.3f), Sphere(0.4f, Basalt, 10), Emitter(), Reach: 1.1f),
    };

    /// <summary>
    /// Loft stations run from nose to tail, the first number being z. The glazing limits 0.7 and
    /// 2.1 match two of those stations, so moving either station means moving its limit too.
    /// </summary>
    private static MeshBuilder Body() => Group(
        Loft(
                Outline.Symmetric((0.26f, -0.5f), (0.46f, -0.3f), (0.5f, 0.05f), (0.36f, 0.38f), (0.14f, 0.5f)), Crimson,
                new(2.5f, 0.7f, 0.45f, -0.2f), new(2.1f, 1.45f, 0.95f, -0.18f), new(1.4f, 1.8f, 1.6f, 0.02f),
                new(0.7f, 1.9f, 1.75f, 0.05f), new(-0.9f, 1.8f, 1.65f, 0.08f), new(-1.9f, 0.95f, 0.9f, 0.3f),
                new(-3.6f, 0.4f, 0.36f, 0.5f))
            .WithBelly(Basalt)
            .Glazed(face => face.Center is { Z: > 0.7f and < 2.1f, Y: > 0.1f }, frame: 0.045f)
            .Seamed(Crimson, 2.25f, -0.4f, -1.9f)
            .Banded(Vector3.Forward, 0.35f, 0.6f, Cream).Banded(Vector3.Forward, -2.9f, -2.65f, Cream),
        Leg(new(0, -0.6f, 1.5f), new(0, -1.15f, 1.55f), 0.18f));

    /// <summary>
    /// Turning a radiator by 90 about Z stands its +X span upright. From i = 0 to 3 the spans
    /// shrink from 0.55 to 0.34 while z goes from -1.45 to -2.8.
    /// </summary>
    private static MeshBuilder Spine() => Group(
        Loft(
            Outline.Rectangle(chamfer: 0.28f), Basalt,
            new(0.75f, 0.5f, 0.2f, 0.92f), new(0.4f, 0.75f, 0.5f, 1), new(-0.5f, 0.75f, 0.5f, 1),
            new(-1.2f, 0.3f, 0.2f, 0.8f)),
        Turbine(0.34f, 1.6f, Cream, Crimson).At(0.72f, 0.72f, -0.45f).Mirrored(),
        Group(Enumerable.Range(0, 4).Select(i =>
            Radiator(0.55f - 0.07f * i, 0.5f).Turned(0, 0, 90).At(0, 0.76f - 0.035f * i, -1.45f - 0.45f * i))));

    /// <summary>
    /// The fins stand at x = 1.15, the span of the wing. The negative Y scale hangs the smaller fin
    /// below it.
    /// </summary>
    private static MeshBuilder Tail() => Group(
        Wing(1.15f, 0.7f, 0.55f, 0.1f, Basalt, 0.09f),
        Fin(0.85f, 0.8f, 0.42f, 0.35f, Crimson, Cream).At(1.15f, 0, -0.1f),
        Fin(0.42f, 0.8f, 0.42f, 0.22f, Crimson, Crimson).Scaled(1, -1, 1).At(1.15f, 0, -0.1f),
        SideRoundel(0.17f).At(1.215f, 0.2f, -0.14f)).At(0, 0.5f, -3.3f).Mirrored();

    /// <summary>
    /// The radiators fan out at 22, -2 and -26 degrees. Radiator tints by its own X before being
    /// turned, so the hot end stays at the tip at any angle.
    /// </summary>
    private static MeshBuilder Side() => Group(
        Wing(0.85f, 1.1f, 0.85f, 0, Basalt, 0.18f).At(0.8f, -0.2f, 0.2f),
        Lathe(
                Basalt, 8, (0.12f, -0.85f), (0.3f, -0.6f, Ember), (0.26f, -0.55f), (0.26f, 0.3f, Crimson), (0.33f, 0.35f),
                (0.3f, 0.7f, Cream), (0.12f, 0.95f))
            .AlongZ().At(1.6f, -0.22f, 0.2f),
        Cylinder(0.35f, 0.07f, Basalt).AlongZ().At(1.6f, -0.22f, -0.25f).Repeated(4, new(0, 0, 0.2f)),
        Group(Enumerable.Range(0, 3).Select(i =>
            Radiator(0.85f, 0.6f).Turned(0, 0, 22 - 24 * i).At(0.62f - 0.03f * i, 0.3f - 0.22f * i, -1.2f))),
        Leg(new(0.65f, -0.55f, -0.3f), new(1, -1.1f, -0.45f), 0.24f));

    /// <summary>A fin along +X that is hotter the further out it reaches.</summary>
    private static MeshBuilder Radiator(float span, float chord) => Wing(span, chord, chord * 0.3f, chord * 0.8f, Ember, 0.08f)
        .Tinted((point, _) => Paint.Glowing(Color.Lerp(Color.Hex(0xF0481A), Color.Hex(0xFFC845), point.X / span)));

    /// <summary>
    /// Modelled upright, since Around turns about Y, and laid along +Z last. The tip at 1.12 goes
    /// with the turret's Reach of 1.1 in Design.
    /// </summary>
    private static MeshBuilder Emitter() => Group(
        Lathe(Steel, 8, (0.24f, 0.2f), (0.24f, 0.45f, Ember), (0.13f, 0.5f), (0.13f, 0.95f, WhiteHot), (0, 1.12f)),
        Cylinder(0.2f, 0.05f, Copper).At(0, 0.58f, 0).Repeated(3, new(0, 0.14f, 0)),
        Box(0.07f, 0.85f, 0.06f, Basalt).Tapered(0.5f, 0.5f, -0.06f).At(0, 0.72f, 0.26f).Around(3)).AlongZ();
}
