/*
 * Builds three marks of a tower whose coil carries an orb between claws. Design joins the common
 * footing, coil, claws and orb with a dressing for the mark. One factor, orb, scales the claws,
 * orb, trunnion, muzzle and ornament together, so they stay aligned at each size. Corona and Orbit
 * are meshes held once and shared, while their objects are made whenever the Ornament lambda runs.
 */
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A tall coil hung with rings, whose orb throws lightning. It gains white pylons, and at last golden horns.</summary>
internal static class Spire
{
    /// <summary>
    /// The orb's centre before scaling, halfway up claws that reach 2.1. Design multiplies it by
    /// orb: at 1.15 the centre lies at 1.2075.
    /// </summary>
    private const float OrbHeight = 1.05f;

    private static readonly Mesh Corona = Halo(1.4f, VioletLight);
    /// <summary>
    /// The tilt of 18 degrees is baked into the mesh, while the spinner turns about the upright
    /// axis, so the ring wobbles as it goes round.
    /// </summary>
    private static readonly Mesh Orbit = Group(
        Torus(1.2f, 0.05f, VioletLight, 12, 3),
        Boulder(0.14f, Paint.Glowing(Color.White)).At(1.2f, 0, 0)).Turned(0, 0, 18).Build();

    public static Marks Marks { get; } = new(
        Design(Mark.Light, Rings, height: 5.3f, orb: 1),
        Design(Mark.Plated, Pylons, height: 5.8f, orb: 1.15f),
        Design(Mark.Elite, Horns, height: 6.1f, orb: 1.45f));

    private static Emplacement Design(Mark mark, Part dressing, float height, float orb) => new()
    {
        Base = new(livery => Group(Footing(2.5f, livery, 6), Coil(height, livery), dressing(livery)), mark),
        Head = new(livery => Claws(livery).Scaled(orb), mark),
        HeadHeight = height,
        Gun = new(_ => Orb().Scaled(orb)),
        Trunnion = new(0, OrbHeight * orb, 0),
        Muzzles = [new(0, 0, 0.5f * orb)],
        Recoil = (0.12f, 0.2f),
        Ornament = () => Orbit.ToObject("Orbit").At(0, OrbHeight * orb, 0).Scaled(orb).With(new Spinner(Vector3.Up, 220))
            .Holding(Corona.ToObject("Corona", Materials.Additive)),
    };

    private static MeshBuilder Coil(float height, Livery livery) => Lathe(
        livery.Armour, 6, (1.65f, Floor), (1.3f, 1.3f, livery.Trim), (1.22f, 1.6f, livery.Panel), (0.65f, 1.95f, Copper),
        (0.4f, height - 0.4f, livery.Panel), (0.6f, height)).Striped(Vector3.Up, 2.35f, 0.45f, 3, VioletLight).Shaded();

    /// <summary>
    /// The rings shrink with the coil's taper: radii 1.15, 0.95 and 0.75 at heights 2.6, 3.5 and
    /// 4.4. The white posts stand at 1.4, not 1.6, because the taper shifts the top of the box
    /// beneath them back by 0.2.
    /// </summary>
    private static MeshBuilder Rings(Livery livery) => Group(
        Group(Enumerable.Range(0, 3).Select(i =>
            Torus(1.15f - 0.2f * i, 0.19f, i == 1 ? Copper : Alloy, 10).At(0, 2.6f + 0.9f * i, 0))),
        Group(
            Box(0.5f, 1.3f, 1.1f, livery.Panel).Tapered(0.7f, 0.4f, -0.2f).On(0, Floor, 1.6f),
            Lathe(White, 5, (0.2f, 1.7f), (0.1f, 1.9f), (0.2f, 1.92f), (0.08f, 2.15f, VioletLight), (0, 2.4f))
                .At(0, 0, 1.4f)).Around(3));

    private static MeshBuilder Pylons(Livery livery) => Group(
        Torus(1.35f, 0.2f, Copper, 9).At(0, 2.7f, 0),
        Torus(1.3f, 0.2f, livery.Trim, 9).At(0, 3.9f, 0),
        Group(
            Box(0.95f, 4.2f, 1.05f, livery.Plate).Tapered(0.55f, 0.5f, -0.15f).On(0, Floor, 1.6f).Grounded(),
            Lathe(VioletLight, 4, (0.1f, 4.6f), (0.3f, 4.95f), (0, 5.6f)).At(0, 0, 1.45f)).Around(3));

    private static MeshBuilder Horns(Livery livery) => Group(
        Torus(1.15f, 0.24f, livery.Trim, 9).At(0, 3.1f, 0),
        Torus(1.75f, 0.16f, VioletLight, 12, 3).At(0, 4.9f, 0),
        Tube(
            [new(0, Floor, 1.65f), new(0, 1.6f, 1.5f), new(0, 3.1f, 1.2f), new(0, 4.9f, 1.8f), new(0, 6.6f, 2.5f)],
            0.65f, livery.Plate, 4, 0.1f).Around(3));

    /// <summary>
    /// The turn by 60 degrees sets the claws between the directions of the base's three dressings.
    /// </summary>
    private static MeshBuilder Claws(Livery livery) => Group(
        Cone(0.6f, 0.3f, livery.Trim, 6, 0.75f).On(0, 0, 0),
        Tube([new(0, 0.2f, 0.55f), new(0, 0.8f, 1), new(0, 1.5f, 0.92f), new(0, 2.1f, 0.5f)], 0.18f, livery.Plate, 4, 0.03f)
            .Around(3).Turned(0, 60, 0));

    /// <summary>
    /// Shades each face by its slope: the mix is 0.95 for a face that looks up, 0.45 at the sides
    /// and -0.05 underneath.
    /// </summary>
    private static MeshBuilder Orb() => Boulder(0.72f, VioletLight, 1).Painted(face =>
        Paint.Glowing(Color.Lerp(Color.Hex(0x8A3CF0), Color.Hex(0xF0DAFF), 0.45f + 0.5f * face.Normal.Y)));
}
