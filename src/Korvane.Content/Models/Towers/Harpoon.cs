/*
 * Designs the three marks of a missile tower. Design combines a foot, a carriage sized to the
 * trunnion and a launcher, and hangs a spinning radar on the head. Launchers are drawn level along
 * +Z about their pivot, and Emplacement raises them by the elevation. Two muzzles serve each mark,
 * however many missiles are shown.
 */
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Two long missiles on a steep rack, then four in canisters, then six in pods, and a radar to guide them.</summary>
internal static class Harpoon
{
    /// <summary>
    /// Shared by the three marks, which works because a mark leaves the livery's light unchanged.
    /// As an ornament it takes no part in the tower's collider or ruin, and Emplacement.Prepare
    /// does not build its meshes.
    /// </summary>
    private static readonly LiveryMesh Radar = new(livery => Dish(0.55f, Steel, Alloy, livery.Light, 8).Turned(-20, 0, 0));

    public static Marks Marks { get; } = new(
        Design(Mark.Light, Outriggers, Rack, trunnion: 1.25f, muzzle: new(0.55f, 0.55f, 2.4f), radar: new(1.6f, 1.75f, -0.6f)),
        Design(Mark.Plated, Outriggers, Canisters, trunnion: 1.5f, muzzle: new(0.5f, 1.4f, 2.6f), radar: new(1.8f, 1.8f, -0.6f)),
        Design(Mark.Elite, Bastion, Pods, trunnion: 1.9f, muzzle: new(1.6f, 0.3f, 2.6f), radar: new(0, 3.9f, -1.2f)));

    /// <summary>
    /// The same radar point ends the pole and places the dish, so they stay joined and turn with
    /// the head. HeadHeight must match the 1.6 given to Bearing in both feet. Only the right muzzle
    /// is passed in; the left is its mirror image.
    /// </summary>
    private static Emplacement Design(Mark mark, Part foot, Part launcher, float trunnion, Vector3 muzzle, Vector3 radar) => new()
    {
        Base = new(foot, mark),
        Head = new(livery => Carriage(trunnion, livery) + Rod(radar with { Y = 0.4f }, radar, 0.08f, Steel, 4), mark),
        HeadHeight = 1.6f,
        Gun = new(launcher, mark),
        Trunnion = new(0, trunnion, -0.3f),
        Elevation = 40,
        Muzzles = [muzzle, muzzle with { X = -muzzle.X }],
        Recoil = (0.35f, 0.6f),
        Ornament = () => Radar.ToObject("Radar").At(radar).With(new Spinner(Vector3.Up, 140)),
    };

    /// <summary>
    /// A leg and its jack are drawn along +Z, copied four times and turned by 45 degrees, which
    /// puts them on the diagonals.
    /// </summary>
    private static MeshBuilder Outriggers(Livery livery) => Group(
        Footing(2.65f, livery),
        Cone(1.6f, 0.8f, livery.Plate, 8, 1.3f).On(0, Floor, 0).Shaded(),
        Group(
            Box(0.44f, 0.34f, 1.1f, livery.Panel).Turned(12, 0, 0).At(0, 0.95f, 1.6f),
            Lathe(
                    Gunmetal, 5,
                    (0.36f, Floor), (0.3f, 0.55f, Alloy), (0.12f, 0.56f), (0.12f, 0.7f, Yellow), (0.3f, 0.7f), (0.28f, 1.15f))
                .At(0, 0, 2.1f)).Around(4).Turned(0, 45, 0),
        Bearing(1.2f, 1.6f, livery)).Grounded();

    private static MeshBuilder Bastion(Livery livery) => Group(
        Footing(2.65f, livery),
        Cone(2.1f, 0.8f, livery.Armour, 8, 1.7f).Banded(Vector3.Up, 0.05f, 0.25f, livery.Light).On(0, Floor, 0),
        Buttresses(2.5f, 1, livery),
        Bearing(1.2f, 1.6f, livery)).Grounded();

    /// <summary>
    /// The yoke and the ram take their height from the trunnion, so both reach the gun in each
    /// mark. The ram belongs to the head and does not move as the gun tilts.
    /// </summary>
    private static MeshBuilder Carriage(float trunnion, Livery livery) => Group(
        Box(2.1f, 0.45f, 2.1f, livery.Armour, 0.12f).On(0, 0, 0),
        Yoke(1.3f, trunnion, 1.5f, livery).At(0, 0, -0.3f),
        Grille(1.2f, 0.5f, 3).At(0, 0.46f, 0.6f),
        Rod(new(0, 0.4f, 0.15f), new(0, trunnion + 0.25f, 0.45f), 0.12f, Alloy, 5),
        Box(1, 0.7f, 1, livery.Panel, 0.08f).On(1.5f, 0.1f, -0.5f));

    /// <summary>
    /// The missile's underside, at 0.58 - 0.31 = 0.27, dips just into the rail's top at 0.28, so no
    /// gap shows.
    /// </summary>
    private static MeshBuilder Rack(Livery livery) => Group(
        Box(1.25f, 0.35f, 2, livery.Panel).At(0, -0.05f, 0.2f),
        Group(
            Box(0.24f, 0.2f, 3.3f, Gunmetal).Banded(Vector3.Forward, 1.3f, 1.7f, Yellow).At(0.55f, 0.18f, 0.5f),
            Missile(0.31f, 4.3f, livery.Trim, 8).Banded(Vector3.Forward, 2.7f, 2.85f, Gunmetal)
                .At(0.55f, 0.58f, -1.35f)).Mirrored());

    /// <summary>
    /// A canister 3.6 long centred at 0.4 ends at 2.2, where its warhead starts. Two are stacked
    /// before mirroring, which makes four, and the clamps are centred at 0.96, midway between the
    /// rows at 0.5 and 1.42.
    /// </summary>
    private static MeshBuilder Canisters(Livery livery) => Group(
        Box(1.25f, 0.35f, 2, livery.Panel).At(0, -0.05f, 0.2f),
        Group(Cylinder(0.5f, 3.6f, livery.Plate, 6).AlongZ().At(0, 0, 0.4f), Warhead(livery).At(0, 0, 2.2f))
            .At(0.5f, 0.5f, 0).Repeated(2, new(0, 0.92f, 0)).Mirrored(),
        Box(2.1f, 2, 0.4f, livery.Armour).At(0, 0.96f, -0.6f).Repeated(2, new(0, 0, 2)));

    /// <summary>
    /// Warheads start on the pod's front face, at half its depth of 3.4. The middle one lies at the
    /// pod's own height of 0.3, which is the muzzle height given in Marks.
    /// </summary>
    private static MeshBuilder Pods(Livery livery) => Group(
        Box(1.25f, 1.1f, 2.2f, livery.Armour, 0.15f).Banded(Vector3.Forward, 0.5f, 0.75f, livery.Light),
        Group(
            Box(1.2f, 2.8f, 3.4f, livery.Plate, 0.18f)
                .Banded(Vector3.Forward, -0.9f, -0.1f, livery.Armour).Banded(Vector3.Forward, 1.4f, 1.8f, livery.Panel),
            Warhead(livery).At(0, -0.88f, 1.7f).Repeated(3, new(0, 0.88f, 0))).At(1.6f, 0.3f, 0.6f).Mirrored());

    /// <summary>
    /// Turned upright and then laid along +Z, so its base is at the origin and callers place it by
    /// the face it sticks out of.
    /// </summary>
    private static MeshBuilder Warhead(Livery livery) =>
        Lathe(livery.Trim, 6, (0.38f, 0), (0.34f, 0.45f), (0, 1.05f)).Grounded().AlongZ();
}
