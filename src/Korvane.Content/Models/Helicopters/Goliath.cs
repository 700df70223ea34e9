/*
 * Describes the Goliath as data for Airframe, which turns it into meshes and a scene object. Body,
 * Pylons, Side and the lamps merge into one hull, while the rotors and the turret stay separate so
 * that they can move. Side draws the +X half only and is mirrored in Design. The parts share one
 * set of coordinates and meet by matching numbers, so a change to one often needs its partner
 * changed too.
 */
using static Korvane.Content.Models.AirframeParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The lifter: two rotors in tandem over a long armoured box, with a tank's cannon under its belly.</summary>
internal static class Goliath
{
    private static readonly Paint Navy = Paint.Glossy(Color.Hex(0x587799), 0.25f);
    private static readonly Paint Deep = Paint.Glossy(Color.Hex(0x364A63), 0.25f);
    private static readonly Paint Plate = Paint.Glossy(Color.Hex(0xA9B6C2), 0.25f);
    private static readonly Paint Armourglass = new(Color.Hex(0x35C4C4), Glow: 0.35f, Gloss: 0.4f);
    /// <summary>
    /// Half of the hull's cross-section at unit size, from belly to roof; Symmetric supplies the
    /// other half. Loft scales it at each station, so 0.5 here becomes 1 where the hull is 2 wide.
    /// </summary>
    private static readonly Outline Section =
        Outline.Symmetric((0.36f, -0.5f), (0.5f, -0.3f), (0.5f, 0.05f), (0.44f, 0.34f), (0.24f, 0.5f));

    /// <summary>
    /// Static initialisers run in the order they are written, so the paints and Section must stay
    /// above this property, whose parts read them. The rear hub stands 0.7 higher than the front
    /// one. The beacon's 1.9 is the height of the rear pylon's top at that distance.
    /// </summary>
    public static Airframe Design { get; } = new()
    {
        Hull = Group(Body(), Pylons(), Side().Mirrored(), NavigationLights(1.52f, -0.3f, 1.5f)),
        Rotors =
        [
            new(new(0, 1.75f, 2), 2.85f, 3, Yellow) { Chord = 0.32f },
            new(new(0, 2.45f, -2.55f), 2.85f, 3, Yellow) { Chord = 0.32f, IsReversed = true },
        ],
        Beacon = new(0, 1.9f, -3.4f),
        Turret = new(new(0, -1.15f, 1.5f), Cylinder(0.62f, 0.5f, Deep, 8, 0.14f).At(0, 0.05f, 0), Cannon(), Reach: 2.7f),
    };

    /// <summary>
    /// Each loft station gives distance along the hull, width, height and height of its centre.
    /// Glazed picks panels by where their centres fall between stations, such as 2.75 to 3.35 for
    /// the windscreen, so moving a station means moving those limits as well.
    /// </summary>
    private static MeshBuilder Body() => Group(
        Loft(
                Section, Deep,
                new(3.75f, 0.8f, 0.5f, -0.36f), new(3.35f, 1.6f, 1.1f, -0.28f, Navy), new(2.75f, 1.9f, 1.72f, -0.03f),
                new(2.05f, 2, 1.85f, 0), new(-2.2f, 2, 1.85f, 0), new(-3.5f, 1.6f, 1.05f, 0.4f))
            .WithBelly(Deep)
            .Glazed(
                face => face.Center is { Z: > 2.75f and < 3.35f, Y: > 0 } or { Z: > 2.05f and < 2.75f, Y: > 0.2f and < 0.55f },
                Armourglass, frame: 0.05f)
            .Seamed(Navy, 0.35f, -1.7f, -2.7f)
            .Inset(face => face.Looks(-Vector3.Forward, 5), 0.14f, 0.08f, Gunmetal)
            .Banded(Vector3.Forward, 1.65f, 1.9f, Yellow),
        Box(1.2f, 0.2f, 0.06f, Yellow).Striped(new(1, 1, 0), -0.5f, 0.11f, 5, Soot).At(0, 0.15f, -3.47f),
        Cylinder(0.09f, 0.06f, WarmLight).AlongZ().At(0.2f, -0.36f, 3.76f).Mirrored());

    /// <summary>
    /// The yellow band on the front pylon uses the same 1.65 to 1.9 as the one on Body, so the two
    /// read as one stripe. The box between the pylons runs from -1.7 to 1.1 and buries its ends in
    /// both, which hides the joints.
    /// </summary>
    private static MeshBuilder Pylons()
    {
        var section = Outline.Symmetric((0.5f, -0.5f), (0.42f, 0.36f), (0.25f, 0.5f));
        return Group(
            Loft(
                    section, Navy,
                    new(2.75f, 0.6f, 0.2f, 0.85f), new(2.4f, 0.9f, 0.6f, 1.05f), new(1.6f, 0.9f, 0.6f, 1.05f),
                    new(0.8f, 0.5f, 0.25f, 0.95f))
                .Banded(Vector3.Forward, 1.65f, 1.9f, Yellow),
            Box(0.5f, 0.2f, 2.8f, Deep, 0.07f).At(0, 0.98f, -0.3f),
            Grille(0.3f, 1.2f, 6).At(0, 1.085f, -0.2f),
            Loft(
                    section, Navy,
                    new(-1.2f, 0.5f, 0.25f, 0.95f), new(-2.05f, 0.9f, 1.25f, 1.4f), new(-2.95f, 0.85f, 1.25f, 1.4f),
                    new(-3.6f, 0.2f, 1, 1.35f))
                .Banded(Vector3.Up, 1.68f, 1.85f, Yellow));
    }

    /// <summary>
    /// Three armour slabs, each 0.96 long and set 1.04 apart, leave gaps of 0.08. The wheels reach
    /// down to -1.55, which keeps the turret, whose lowest part at rest is near -1.36, off the
    /// ground.
    /// </summary>
    private static MeshBuilder Side() => Group(
        Turbine(0.42f, 1.75f, Plate, Yellow).At(0.95f, 1.1f, -2.3f),
        Loft(
                Outline.Rectangle(chamfer: 0.25f), Deep,
                new(2, 0.2f, 0.4f, -0.55f), new(1.4f, 0.8f, 0.75f, -0.52f), new(-1.9f, 0.8f, 0.75f, -0.52f),
                new(-2.5f, 0.2f, 0.4f, -0.45f))
            .At(1.08f, 0, 0),
        Slab().Turned(0, 0, 8).At(1.5f, -0.45f, -1.3f).Repeated(3, new(0, 0, 1.04f)),
        Box(0.12f, 0.62f, 1, Plate, 0.04f).At(1.02f, 0.22f, 0.95f),
        SideRoundel(0.25f).At(1.085f, 0.22f, 0.95f),
        Lathe(Gunmetal, 8, (0.2f, 0), (0.2f, 0.07f), (0.15f, 0.07f, Glass), (0, 0.1f))
            .AlongX().At(0.95f, 0.25f, -1.3f).Repeated(3, new(0, 0, 0.65f)),
        Leg(new(1.1f, -0.7f, 0.75f), new(1.15f, -1.25f, 0.75f), 0.3f).Repeated(2, new(0, 0, -2.5f)));

    /// <summary>
    /// The one cone is doubled upwards and then mirrored along Z, which puts a bolt near each
    /// corner of the plate.
    /// </summary>
    private static MeshBuilder Slab() => Group(
        Box(0.16f, 0.62f, 0.96f, Plate, 0.05f),
        Cone(0.045f, 0.04f, Deep, 5).AlongX().At(0.1f, -0.18f, 0.35f).Repeated(2, new(0, 0.36f, 0)).MirroredZ());

    /// <summary>
    /// Drawn from the turret's pivot, with the barrel along +Z. The block at the muzzle ends at
    /// 2.65, just short of the Reach of 2.7 where Airframe puts the shoot point; lengthen both
    /// together.
    /// </summary>
    private static MeshBuilder Cannon() => Group(
        Box(0.62f, 0.42f, 0.9f, Plate, 0.1f).At(0, 0, 0.5f),
        GunBarrel(0.12f, 1.9f, 8).At(0, 0, 0.8f),
        Cylinder(0.2f, 0.14f, Yellow).AlongZ().At(0, 0, 1.3f),
        Box(0.5f, 0.2f, 0.2f, Gunmetal, 0.04f).At(0, 0, 2.55f));
}
