/*
 * Supplies the headquarters' design to Facility, split into fixed parts drawn for a livery and two
 * moving ones, the radar and the flag. Block, ControlRoom and Mast are drawn about their own
 * origins, while Porch uses the building's coordinates. The moving parts rest on fixed ones, the
 * radar on a cone in Block and the flag on a pole in Porch, so a change to either support must be
 * matched in Design.
 */
using static Korvane.Content.Models.BuildingParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The command block: two storeys, a glazed control room, a radar, a mast and the flag.</summary>
internal static class Headquarters
{
    private const float FlagLength = 0.6f;

    private static readonly Vector3 FlagPole = new(3.7f, 0, 3.6f);
    /// <summary>
    /// The tilt is part of the mesh, so the spinner can turn the dish about an upright axis while
    /// it keeps looking upwards.
    /// </summary>
    private static readonly LiveryMesh Radar = new(livery => Dish(1.25f, Steel, White, livery.Trim).Turned(-28, 0, 0));
    /// <summary>
    /// In order from the pole outwards. Only the chevron is mirrored, which puts one on each face
    /// of the cloth, and the last length ends in a swallowtail.
    /// </summary>
    private static readonly LiveryMesh[] Flag =
    [
        new(livery => Cloth(livery) + Chevron(White).Scaled(0.5f).Turned(-90, 0, 0).At(FlagLength / 2, 0, -0.03f).MirroredZ()),
        new(Cloth),
        new(livery => Extrude(new((0, -0.55f), (0.9f, -0.55f), (0.35f, 0), (0.9f, 0.55f), (0, 0.55f)), 0.03f, livery.Trim)),
    ];

    /// <summary>
    /// The radar's cone is at z = 0.7 in Block, which is then moved by -0.9, hence -0.2 here. Its
    /// top is at 2.45 + 1.4 = 3.85, just under the dish.
    /// </summary>
    public static Facility Design { get; } = new(
        livery => Group(
            Block(livery), ControlRoom(livery).At(-1.6f, 2.5f, -0.9f), Mast(livery).At(2.6f, 2.5f, -2.9f), Porch(livery)),
        () =>
        [
            Radar.ToObject("Radar").At(1.9f, 4, -0.2f).With(new Spinner(Vector3.Up, 45)),
            Fluttering(Flag, FlagLength, 22).At(FlagPole + Vector3.Up * 5.2f).Turned(0, 160, 0),
        ]);

    private static MeshBuilder Cloth(Livery livery) => Box(FlagLength, 1.1f, 0.03f, livery.Trim).At(FlagLength / 2, 0, 0);

    /// <summary>
    /// Windows are set at half the storey's size, 2.8 for front and back and 3.8 for the sides, so
    /// they must change along with it.
    /// </summary>
    private static MeshBuilder Block(Livery livery) => Group(
        Storey(7.6f, 2.4f, 5.6f, livery),
        Cooler().At(1, 2.55f, -1.9f),
        Windows(2, 1.1f, 0.7f, 0.7f, Glass).At(2.5f, 1.45f, 2.8f).Mirrored(),
        Windows(5, 1.4f, 0.8f, 0.7f, Glass).At(0, 1.45f, 2.8f).Turned(0, 180, 0),
        Windows(3, 1.6f, 0.9f, 0.7f, Glass).At(0, 1.45f, 3.8f).Turned(0, 90, 0).Mirrored(),
        Cone(0.7f, 1.4f, livery.Panel, 6, 0.22f).On(1.9f, 2.45f, 0.7f)).At(0, 0, -0.9f);

    /// <summary>
    /// The glazed band is found by height: the flared wall from 1.85 to 3 has its centre at about
    /// 2.43, and no other ring of the profile falls between 2.2 and 2.7.
    /// </summary>
    private static MeshBuilder ControlRoom(Livery livery) => Group(
        Box(3.4f, 1.5f, 3.8f, Plaster).On(0, 0, 0).Shaded(0.2f),
        Windows(3, 0.95f, 0.55f, 0.5f, WarmLight).At(0, 0.8f, 1.9f).MirroredZ(),
        Windows(3, 1.05f, 0.55f, 0.5f, WarmLight).At(0, 0.8f, 1.7f).Turned(0, -90, 0),
        Box(3.6f, 0.14f, 4, Roofing).At(0, 1.5f, 0),
        Lathe(
                livery.Armour, 8, (1.55f, 1.5f), (1.55f, 1.85f, White), (1.8f, 3, livery.Trim), (1.92f, 3.02f),
                (1.92f, 3.2f, livery.Armour), (1.1f, 3.5f))
            .Inset(face => face.Center.Y is > 2.2f and < 2.7f, 0.09f, 0.04f, Glass),
        Sphere(0.55f, White).At(0, 3.8f, 0));

    private static MeshBuilder Mast(Livery livery) => Group(
        Rod(Vector3.Zero, new(0, 4.6f, 0), 0.26f, White, 4, 0.06f).Striped(Vector3.Up, 0.75f, 0.75f, 3, Red),
        Box(1.2f, 0.07f, 0.07f, Steel).At(0, 3.3f, 0).Repeated(2, new(0, 0.5f, 0)),
        Lamp(0.16f, livery.Light).At(0, 4.65f, 0));

    /// <summary>
    /// The porch reaches back to z = 1.8, just inside the front wall, which stands at 1.9 once
    /// Block has been moved.
    /// </summary>
    private static MeshBuilder Porch(Livery livery) => Group(
        Box(2.3f, 2, 1, livery.Armour).On(0, 0, 2.3f),
        Windows(2, 0.75f, 0.6f, 1.35f, WarmLight).At(0, 0.95f, 2.8f),
        Box(2.7f, 0.2f, 1.3f, livery.Trim, 0.06f).At(0, 2.1f, 2.45f),
        Chevron(White).Scaled(0.85f, 1, -0.85f).At(0, 2.22f, 2.6f),
        Box(2.3f, 0.18f, 0.7f, Concrete).On(0, 0, 3.1f),
        Marking(1.7f, 1, Asphalt).At(0, 0, 3.9f),
        Pole(5.9f).At(FlagPole),
        Cone(0.45f, 0.3f, White, 6, 0.35f).On(FlagPole.X, 0, FlagPole.Z),
        Crate(0.9f, Timber).Turned(0, 15, 0).At(-3.3f, 0, 3.2f),
        Crate(0.7f, livery.Armour).At(-2.35f, 0, 3.4f));
}
