/*
 * Builds three marks of a rapid-firing gun tower. Design takes a foot, a head and a gun function
 * for each mark and sets them into one frame, with trunnion, elevation and recoil common to all.
 * The heights and muzzles in Marks repeat numbers held in the mesh functions, such as a bearing's
 * top or a barrel's end, so both places have to change together.
 */
using Korvane.Content.Effects;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A twin machine gun in a ring of sandbags, which grows into a rotary cannon on a pillbox, and two on a keep.</summary>
internal static class Sentry
{
    /// <summary>
    /// The lone muzzle names Vector3 because a bare new(...) there would be matched to the params
    /// array itself.
    /// </summary>
    public static Marks Marks { get; } = new(
        Design(Mark.Light, Nest, 1.75f, Mount, TwinGuns, new(0.32f, 0, 2.6f), new(-0.32f, 0, 2.6f)),
        Design(Mark.Plated, Pillbox, 2.1f, Turret, livery => RotaryCannon(0.42f, livery), new Vector3(0, 0, 3.1f)),
        Design(Mark.Elite, Keep, 2.8f, Helm, TwinCannons, new(1.45f, 0, 3.1f), new(-1.45f, 0, 3.1f)));

    /// <summary>
    /// In the Blaze lambda, Muzzles is the class from Effects, not the property of the same name
    /// that is set above it.
    /// </summary>
    private static Emplacement Design(Mark mark, Part foot, float height, Part head, Part gun, params Vector3[] muzzles) => new()
    {
        Base = new(foot, mark),
        Head = new(head, mark),
        HeadHeight = height,
        Gun = new(gun, mark),
        Trunnion = new(0, 0.85f, 0.1f),
        Elevation = 10,
        Muzzles = muzzles,
        Recoil = (0.2f, 0.12f),
        Blaze = () => Muzzles.Flicker(),
    };

    private static MeshBuilder Nest(Livery livery)
    {
        var bag = Loft(
            Outline.Round(5, 0.56f), Burlap,
            new(-0.66f, 0.4f, 0.24f), new(-0.42f, 0.72f, 0.48f), new(0.42f, 0.72f, 0.48f), new(0.66f, 0.4f, 0.24f));
        // A bag is 1.32 long, and ten of them share a ring of about 12.25, or 1.23 each, so
        // neighbours overlap. The upper course is turned by 18 degrees, half the step between
        // bags, so that it covers the joints below.
        var course = bag.At(1.95f, 0, 0).Around(10).Grounded();
        return Group(
            Footing(2.6f, livery),
            Group(course.At(0, Floor + 0.2f, 0), course.Scaled(0.95f, 1, 0.95f).Turned(0, 18, 0).At(0, Floor + 0.6f, 0))
                .Shaded(0.3f).Mottled(0.04f),
            Cone(1.05f, 1, livery.Panel, 8, 0.7f).On(0, Floor, 0),
            Bearing(0.85f, 1.75f, livery));
    }

    /// <summary>
    /// The aerial stays outside the mirrored group, so there is just one.
    /// </summary>
    private static MeshBuilder Mount(Livery livery) => Group(
        Box(1.5f, 0.4f, 1.6f, livery.Panel, 0.1f).On(0, 0, -0.1f),
        Group(
            Box(0.85f, 1.45f, 0.14f, livery.Armour).Tapered(0.75f, 1).Banded(Vector3.Up, 0.3f, 0.55f, livery.Trim)
                .Turned(-14, 24, 0).At(0.92f, 0.85f, 0.62f),
            Box(0.45f, 0.6f, 0.85f, livery.Armour).Banded(Vector3.Forward, -0.1f, 0.1f, Yellow)
                .At(0.88f, 0.65f, -0.4f)).Mirrored(),
        Aerial(1.6f, livery).At(-0.55f, 0.4f, -0.8f));

    private static MeshBuilder TwinGuns(Livery livery) => Group(
        Box(1.2f, 0.75f, 1.6f, livery.Armour, 0.14f).Tapered(0.85f, 0.8f, -0.1f)
            .Banded(Vector3.Right, -0.15f, 0.15f, livery.Trim).At(0, 0.05f, -0.05f),
        GunBarrel(0.11f, 2).At(0.32f, 0, 0.6f).Mirrored(),
        Box(0.32f, 0.24f, 0.5f, Gunmetal).Painted(livery.Light, face => face.Looks(Vector3.Forward)).At(0, 0.52f, 0.2f));

    /// <summary>
    /// The inset picks the lower wall by height. That wall runs from 0.4 to 1.35, so its faces
    /// centre on 0.875, inside the window, while the next ones centre on 1.36 and above. New
    /// profile heights may need a new window.
    /// </summary>
    private static MeshBuilder Pillbox(Livery livery) => Group(
        Footing(2.6f, livery),
        Lathe(livery.Armour, 8, (2.35f, Floor), (2, 1.35f, livery.Plate), (2.1f, 1.37f), (1.75f, 1.7f, livery.Panel), (0, 1.7f))
            .Inset(face => face.Center.Y is > 0.6f and < 1.2f, 0.3f, 0.1f, Soot).Grounded().Shaded(),
        Bearing(1.3f, 2.1f, livery));

    private static MeshBuilder Turret(Livery livery) => Group(
        Box(2.5f, 1.5f, 2.5f, livery.Plate, 0.2f).Tapered(0.7f, 0.65f, -0.15f)
            .Banded(Vector3.Right, -0.3f, 0.3f, livery.Trim).On(0, 0, -0.2f),
        Cylinder(0.55f, 0.5f, livery.Panel).AlongX().At(1.3f, 0.65f, -0.4f).Mirrored(),
        Aerial(1.3f, livery).At(-0.55f, 1.4f, -0.9f));

    private static MeshBuilder Keep(Livery livery) => Group(
        Footing(2.6f, livery),
        Lathe(livery.Armour, 8, (2, Floor), (1.5f, 1.9f, livery.Light), (1.47f, 2.1f, livery.Panel), (1.7f, 2.12f), (1.6f, 2.4f))
            .Grounded(),
        Buttresses(2.45f, 1.6f, livery),
        Bearing(1.2f, 2.8f, livery));

    private static MeshBuilder Helm(Livery livery) => Group(
        Box(1.8f, 1.8f, 2.3f, livery.Armour, 0.2f).Tapered(0.8f, 0.6f, -0.2f)
            .Banded(Vector3.Up, 0.15f, 0.45f, livery.Light).On(0, 0, -0.1f),
        ExtrudeSide(new((-1.2f, 0), (0.4f, 0), (-0.7f, 0.7f), (-1.4f, 0.8f)), 0.25f, livery.Trim).At(0, 1.75f, 0));

    /// <summary>
    /// At 1.45 the housing's inner side lies at 0.925, just clear of the helm's side at 0.9.
    /// </summary>
    private static MeshBuilder TwinCannons(Livery livery) => Group(
        Box(1.05f, 1.15f, 2.2f, livery.Plate, 0.2f).Banded(Vector3.Forward, -0.6f, -0.25f, livery.Trim),
        RotaryCannon(0.34f, livery)).At(1.45f, 0, 0).Mirrored();

    /// <summary>
    /// Modelled upright, so that Around can set five barrels about the Y axis before AlongZ lays
    /// them forward. The radius scales thickness alone: the barrels end at 3.1 in both sizes, as
    /// the muzzles in Marks expect.
    /// </summary>
    private static MeshBuilder RotaryCannon(float radius, Livery livery) => Group(
        Cylinder(radius * 1.25f, 1.2f, livery.Panel, 6).At(0, 1, 0),
        Rod(new(radius * 0.65f, 1.5f, 0), new(radius * 0.65f, 3.1f, 0), radius * 0.3f, Steel, 4).Around(5),
        Cylinder(radius * 1.15f, 0.22f, livery.Trim, 6).At(0, 2.7f, 0)).AlongZ();
}
