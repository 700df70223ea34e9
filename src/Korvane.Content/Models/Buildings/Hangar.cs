/*
 * Supplies the hangar's design to Facility: one function draws the fixed parts in a given livery,
 * the other makes the windsock and the two roof vents that move. Shed and Pad are drawn about
 * their own origins and moved into place by Design, while Clutter uses the building's coordinates
 * directly. The moving parts are placed separately, so their positions must be kept in step with
 * the fixed parts that carry them.
 */
using static Korvane.Content.Models.BuildingParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>An arched shed with its doors slid open, a landing pad and a windsock.</summary>
internal static class Hangar
{
    private const float SockLength = 0.55f;

    private static readonly Vector3 SockPole = new(-3.3f, 0, 3.7f);
    private static readonly LiveryMesh[] Sock = [SockPiece(0, Orange), SockPiece(1, White), SockPiece(2, Orange)];
    private static readonly Mesh Vent = Group(
        Cylinder(0.14f, 0.4f, Steel, 5),
        Box(0.24f, 0.04f, 0.42f, White).Turned(0, 0, 20).At(0, 0.16f, 0.26f).Around(4)).Build();

    /// <summary>
    /// The vents sit over the cylinders on the shed roof: those are at z = 1.1 and -1.4 in Shed,
    /// which the shift of -1.9 brings to -0.8 and -3.3. Move the shed and these must follow.
    /// </summary>
    public static Facility Design { get; } = new(
        livery => Group(Shed(livery).At(0, 0, -1.9f), Pad().At(0.3f, 0, 2.5f), Clutter(livery)),
        () =>
        [
            Fluttering(Sock, SockLength, 12).At(SockPole + Vector3.Up * 3.5f).Turned(0, 160, -8),
            Vent.ToObject("Vent").At(0, 4.4f, -0.8f).With(new Spinner(Vector3.Up, 200)),
            Vent.ToObject("Vent").At(0, 4.4f, -3.3f).With(new Spinner(Vector3.Up, 170)),
        ]);

    /// <summary>
    /// Each piece begins as wide as the last one ends: 0.34 to 0.27, 0.27 to 0.2, 0.2 to 0.13. The
    /// shift by half its length puts the joint at x = 0, where Fluttering turns it.
    /// </summary>
    private static LiveryMesh SockPiece(int index, Paint paint) =>
        new(_ => Cone(0.34f - 0.07f * index, SockLength, paint, 6, 0.27f - 0.07f * index).AlongX().At(SockLength / 2, 0, 0));

    private static MeshBuilder Shed(Livery livery)
    {
        var arch = Outline.Symmetric((3.9f, 0), (3.9f, 1.3f), (3.45f, 2.6f), (2.4f, 3.6f), (0.9f, 4.15f));
        // The steps build on each other. The front is sunk before the low faces are painted, so
        // the recess gets its floor colour too. The last step picks the roof slope between heights
        // 2.6 and 3.6, whose centre is at 3.1, for skylights.
        var shell = Extrude(arch, 4.7f, livery.Armour)
            .Painted(Alloy.Darker(0.12f), face => face.Center.Y > 1.3f && face.Normal.Y > 0.1f)
            .Painted(Plaster, face => face.Looks(-Vector3.Forward, 5))
            .Inset(face => face.Looks(Vector3.Forward, 5), 0.1f, 2, Soot)
            .Painted(Asphalt.Darker(0.3f), face => face.Center.Y < 0.2f)
            .Inset(face => face.Center.Y is > 3 and < 3.2f && face.Normal.Y > 0.5f, 0.36f, 0.04f, Glass);
        var rib = Extrude(arch, 0.24f, livery.Armour).Scaled(1.025f, 1.025f, 1).Grounded();
        var portal = Extrude(arch, 0.5f, livery.Trim).Scaled(1.05f, 1.05f, 1);
        // Ribs and portal are slightly larger than the shell, so they stand proud of it. The
        // portal keeps only its part above the doors, which are 2.75 high.
        return Group(
            shell.Shaded(0.2f),
            Cylinder(0.62f, 0.2f, Gunmetal).At(0, 4.22f, 1.1f).Repeated(2, new(0, 0, -2.5f)),
            rib.At(0, 0, -2.25f).Repeated(2, new(0, 0, 2.1f)),
            portal.Cut(-Vector3.Up, -2.75f).At(0, 0, 2.25f),
            Box(1.9f, 2.75f, 0.2f, Plaster).Banded(Vector3.Up, -1.4f, -0.8f, Yellow).On(3.05f, 0, 2.5f).Mirrored(),
            Box(8.2f, 0.16f, 0.34f, Gunmetal).At(0, 2.78f, 2.5f),
            Windows(2, 0.8f, 0.5f, 0.4f, Glass).At(3.05f, 1.85f, 2.6f).Mirrored(),
            Windows(3, 0.8f, 0.55f, 0.3f, WarmLight).At(0, 3.45f, 2.5f),
            Windows(3, 1.5f, 1, 0.7f, Glass).At(0, 2.2f, 2.35f).Turned(0, 180, 0),
            Crate(0.9f, Timber).At(-1.3f, 0.1f, 1.6f),
            Drum(Red).At(1.4f, 0.1f, 1.7f));
    }

    /// <summary>
    /// The layers lie at slightly different heights so that they do not flicker. The bars of the H
    /// have their inner edges at 0.4, just where the crosspiece ends.
    /// </summary>
    private static MeshBuilder Pad() => Group(
        Disc(2, Asphalt, 16).At(0, 0.04f, 0),
        Disc(1.8f, Yellow, 16, innerRadius: 1.6f).At(0, 0.07f, 0),
        Group(Marking(0.3f, 1.7f, White).At(0.55f, 0, 0).Mirrored(), Marking(0.8f, 0.3f, White)).At(0, 0.03f, 0),
        Lamp(0.14f, WarmLight).At(0, 0.1f, 2.15f).Around(4).Turned(0, 45, 0));

    private static MeshBuilder Clutter(Livery livery) => Group(
        Pole(3.8f).At(SockPole),
        Drum(livery.Trim).At(3.7f, 0, 1.6f).Repeated(2, new(0.1f, 0, 0.72f)),
        Crate(0.8f, Timber).Turned(0, 20, 0).At(3.6f, 0, 3.5f));
}
