/*
 * Designs the three marks of an anti-aircraft tower from one recipe. Design joins a shared bunker
 * to the head and breech of each mark and derives barrels and muzzles from the same list of
 * positions. Shapes are handed over as functions of a livery and drawn only when a mesh is needed,
 * once in each side's colours. Head parts are drawn above the bearing, gun parts about the
 * trunnion.
 */
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A squat bunker with barrels pointing at the sky: two, then four behind a shield, then six in two batteries.</summary>
internal static class Flak
{
    private static readonly Outline Cheek =
        new((-1.3f, 0), (1.25f, 0), (1.15f, 0.6f), (0.4f, 1.4f), (-0.8f, 1.4f), (-1.3f, 0.8f));

    public static Marks Marks { get; } = new(
        Design(Mark.Light, Cupola, Breech, trunnion: 0.8f, length: 2, new Vector2(0.42f, 0)),
        Design(Mark.Plated, ShieldedCupola, Breech, trunnion: 1.1f, length: 2.7f, new(0.42f, 0.32f), new(0.42f, -0.32f)),
        Design(Mark.Elite, Citadel, Batteries, trunnion: 1.4f, length: 2.9f, new(1.5f, 0.6f), new(1.5f, 0), new(1.5f, -0.6f)));

    /// <param name="barrels">Those of the right half, as seen from behind.</param>
    private static Emplacement Design(Mark mark, Part head, Part breech, float trunnion, float length, params Vector2[] barrels)
    {
        // Each barrel is paired with its half turn about the gun's axis, not its mirror image:
        // (0.42, 0.32) brings (-0.42, -0.32). A barrel off the axis therefore needs its opposite
        // height listed too, or the two sides will not match.
        Vector3[] roots = [.. barrels.SelectMany(at => new[] { at.WithZ(0.7f), new(-at.X, -at.Y, 0.7f) })];
        // HeadHeight must agree with the height of 2 given to Bearing in Bunker. Muzzles add the
        // barrel length to the same roots, so they stay at the barrel ends when either changes.
        return new()
        {
            Base = new(livery => Bunker(livery) + Ribs(mark == Mark.Light ? Concrete.Darker(0.1f) : livery.Plate), mark),
            Head = new(head, mark),
            HeadHeight = 2,
            Gun = new(livery => breech(livery) + Group(roots.Select(GunBarrel(0.17f, length, 5).At)), mark),
            Trunnion = new(0, trunnion, 0.2f),
            Elevation = 40,
            Muzzles = [.. roots.Select(root => root + Vector3.Forward * length)],
            Recoil = (0.4f, 0.3f),
        };
    }

    /// <summary>
    /// The inset finds the wall ring by its centre, (0.85 + 1.4) / 2 = 1.125, to cut the dark
    /// slits. If the profile's heights change, this range must follow.
    /// </summary>
    private static MeshBuilder Bunker(Livery livery) => Group(
        Footing(2.75f, livery),
        Lathe(livery.Masonry, 8, (2.45f, Floor), (2.35f, 0.85f), (2.2f, 1.4f, livery.Panel), (2.36f, 1.42f), (2.25f, 1.66f))
            .Inset(face => face.Center.Y is > 0.9f and < 1.35f, 0.17f, 0.12f, Soot).Grounded().Shaded(),
        Bearing(1.65f, 2, livery));

    private static MeshBuilder Ribs(Paint paint) =>
        Box(0.34f, 1.05f, 0.5f, paint).Tapered(0.8f, 0.5f, -0.14f).On(0, Floor, 2.36f).Grounded().Around(8).Turned(0, 22.5f, 0);

    private static MeshBuilder Cupola(Livery livery) => Group(
        ExtrudeSide(Cheek, 0.65f, livery.Plate, 0.12f)
            .Banded(Vector3.Forward, -0.5f, -0.1f, livery.Trim).At(1.12f, 0, 0).Mirrored(),
        Cylinder(0.3f, 0.14f, Steel, 6).AlongX().At(1.48f, 0.75f, 0.35f).Mirrored(),
        Box(1.7f, 1.05f, 1.1f, livery.Panel, 0.1f).On(0, 0, -1),
        Grille(1.1f, 0.6f, 3).At(0, 1.06f, -1.05f),
        Lamp(0.16f, livery.Light).At(1.12f, 1.45f, 0.15f).Mirrored());

    private static MeshBuilder ShieldedCupola(Livery livery) => Group(
        Group(
            ExtrudeSide(Cheek, 0.65f, livery.Plate).Scaled(1, 1.25f, 1).At(1.12f, 0, 0),
            Box(1.35f, 2.3f, 0.2f, livery.Plate).Tapered(0.7f, 1).Banded(Vector3.Up, 0.35f, 0.75f, livery.Trim)
                .Turned(-18, 28, 0).At(1.5f, 1.15f, 0.8f)).Mirrored(),
        Box(1.7f, 1.3f, 1.1f, livery.Panel, 0.1f).On(0, 0, -1),
        Aerial(1.4f, livery).At(0.5f, 1.3f, -1.2f));

    /// <summary>
    /// The band is measured from the middle of the box, so it ends up between 1.55 and 1.85 above
    /// the bearing.
    /// </summary>
    private static MeshBuilder Citadel(Livery livery) => Group(
        Box(2.1f, 2.2f, 2.6f, livery.Armour, 0.2f).Tapered(0.85f, 0.6f, -0.2f)
            .Banded(Vector3.Up, 0.45f, 0.75f, livery.Light).On(0, 0, 0),
        Dome(0.7f, livery.Trim, 8).At(0, 2.2f, -0.2f));

    /// <summary>
    /// At 1.55 wide it just fits the gap of 1.59 between the cheeks.
    /// </summary>
    private static MeshBuilder Breech(Livery livery) =>
        Box(1.55f, 1.25f, 1.4f, livery.Panel, 0.18f).Banded(Vector3.Forward, 0.3f, 0.5f, Yellow).At(0, 0, 0.15f);

    private static MeshBuilder Batteries(Livery livery) =>
        Box(1, 2, 2, livery.Plate, 0.2f).Banded(Vector3.Forward, -0.5f, -0.15f, livery.Trim).At(1.5f, 0, 0).Mirrored();
}
