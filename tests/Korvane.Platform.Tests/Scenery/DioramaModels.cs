/*
 * Holds the shapes of the scene at three stages of completion. Parts that are drawn as objects of
 * their own are static meshes, built once, and Helicopter and Tower assemble new objects from them
 * at each call. The hangar, the helipad and the plants stay mesh builders, so that the caller can
 * still place them and merge many into one mesh. Models face +Z and stand at about height 0, which
 * callers rely on when they place and turn them. The paints come first because the static meshes
 * below read them while the type is initialised.
 */
using Korvane.Engine.Animation;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Platform.Tests;

/// <summary>The models of the test scene, which between them use most of the mesh builder.</summary>
internal static class DioramaModels
{
    private static readonly Paint Olive = Paint.Glossy(Color.Hex(0x5F8256), 0.25f);
    private static readonly Paint Blue = Color.Hex(0x2E9BE6);
    private static readonly Paint Red = Color.Hex(0xE5483C);
    private static readonly Paint Armour = Paint.Glossy(Color.Hex(0x6A6C74), 0.25f);
    private static readonly Paint Steel = Color.Hex(0x33373D);
    private static readonly Paint Concrete = Color.Hex(0xB9BCB8);
    private static readonly Paint Glass = Paint.Glossy(Color.Hex(0x1D4E73));
    private static readonly Paint Lamp = Paint.Glowing(Color.Hex(0xFFD66B));
    private static readonly Paint Bark = Color.Hex(0x85613F);
    /// <summary>
    /// A Color and not a Paint, like Leaves, because Pine blends the two.
    /// </summary>
    private static readonly Color Pines = Color.Hex(0x3F8A4A);
    private static readonly Color Leaves = Color.Hex(0x68AE45);

    /// <summary>
    /// Other code relies on two points here: the mast ends at (0, 2.5, -0.2), where Helicopter puts
    /// the rotor, and the gun ends at (0, 0.4, 2.8), where Diorama starts its line of fire. The
    /// last group is one side only, and Mirrored adds the other.
    /// </summary>
    private static readonly Mesh Airframe = Group(
        Loft(
            Outline.Round(8), Olive,
            new(2.5f, 0.3f, 0.25f, 0.8f), new(2.1f, 0.95f, 0.75f, 0.88f), new(1.1f, 1.45f, 1.2f, 1),
            new(-0.7f, 1.55f, 1.4f, 1.1f), new(-1.7f, 0.65f, 0.7f, 1.35f), new(-4.3f, 0.26f, 0.34f, 1.55f))
            .Banded(Vector3.Forward, -2.9f, -2.4f, Blue),
        Loft(Outline.Round(6), Glass, new(2.1f, 0.5f, 0.2f, 1.15f), new(1.3f, 1.1f, 0.95f, 1.4f), new(0.2f, 1.1f, 1, 1.5f)),
        Box(0.95f, 0.55f, 1.9f, Olive, bevel: 0.14f).Tapered(0.8f, 0.8f).On(0, 1.6f, -0.5f),
        Rod(new(0, 2, -0.2f), new(0, 2.5f, -0.2f), 0.1f, Steel),
        ExtrudeSide(new((-3.7f, 1.5f), (-4.3f, 1.1f), (-4.5f, 1.6f), (-4.85f, 2.7f), (-4.5f, 2.7f)), 0.12f, Olive)
            .Banded(Vector3.Up, 2.3f, 3, Blue),
        Box(1.6f, 0.07f, 0.45f, Olive).At(0, 1.55f, -3.6f),
        Rod(new(0, 0.42f, 1.6f), new(0, 0.4f, 2.8f), 0.06f, Steel),
        Group(
            Box(1, 0.1f, 0.7f, Olive).Turned(0, 0, -8).At(1.1f, 1.05f, -0.1f),
            Lathe(Steel, 8, (0.18f, -0.6f), (0.26f, -0.4f), (0.26f, 0.35f, Blue), (0.26f, 0.55f, Steel), (0.16f, 0.7f))
                .AlongZ().At(1.35f, 0.75f, 0),
            Cylinder(0.26f, 1.2f, Olive, bevel: 0.08f).AlongZ().At(0.62f, 1.68f, -0.7f),
            Tube([new(0.8f, 0.06f, -1.2f), new(0.8f, 0.06f, 1.3f), new(0.8f, 0.28f, 1.75f)], 0.06f, Steel),
            Rod(new(0.8f, 0.06f, -0.7f), new(0.45f, 0.6f, -0.7f), 0.05f, Steel).Repeated(2, new(0, 0, 1.5f))).Mirrored()).Build();

    /// <summary>
    /// A blade reaches from 1.8 - 1.65 = 0.15, inside the hub, to 3.45. It is banded before Around
    /// copies it, so that all four get a yellow tip.
    /// </summary>
    private static readonly Mesh Blades = Group(
        Cylinder(0.25f, 0.16f, Steel, bevel: 0.05f),
        Box(0.24f, 0.04f, 3.3f, Steel).At(0, 0, 1.8f).Banded(Vector3.Forward, 3.1f, 4, Color.Hex(0xFFC933)).Around(4)).Build();

    /// <summary>
    /// As wide as the blades, whose tips are at 3.45; its partial alpha is why Helicopter gives it
    /// the translucent material.
    /// </summary>
    private static readonly Mesh Blur = Disc(3.45f, Color.White.WithAlpha(0), 24, 1.2f, Color.White.WithAlpha(0.16f)).Build();

    private static readonly Mesh TowerBase = Group(
        Box(4.6f, 0.3f, 4.6f, Concrete, bevel: 0.1f).On(0, -0.05f, 0),
        Lathe(Armour, 8, (1.8f, 0.2f), (1.7f, 0.7f), (1.25f, 1.1f), (1.15f, 1.7f, Red), (1.15f, 1.95f, Steel), (0.8f, 2.2f))
            .Shaded(),
        Box(0.5f, 1, 1, Armour, bevel: 0.08f).Tapered(0.8f, 0.4f, lean: -0.3f)
            .On(0, 0.2f, 1.7f).Around(4).Turned(0, 45, 0)).Build();

    /// <summary>
    /// The origin is at the middle of the underside, so that the head turns on the spot. A barrel
    /// is turned upright on the lathe and then tipped 76 degrees forward, which leaves it pointing
    /// 14 degrees above the horizon.
    /// </summary>
    private static readonly Mesh TowerHead = Group(
        Box(1.9f, 1.1f, 2.1f, Armour, bevel: 0.2f).Tapered(0.8f, 0.75f, lean: -0.15f).On(0, 0, 0)
            .Banded(Vector3.Right, -0.2f, 0.2f, Red),
        Lathe(Steel, 6, (0.2f, 0), (0.2f, 0.8f), (0.12f, 0.9f), (0.12f, 1.9f), (0.18f, 1.95f), (0.18f, 2.3f))
            .Turned(76, 0, 0).At(0.45f, 0.5f, 0.6f).Mirrored(),
        Sphere(0.12f, Paint.Glowing(Red.Color)).At(-0.5f, 1.15f, -0.6f)).Build();

    /// <summary>
    /// The stripe is measured before At moves the hall by 1, so it ends up at z -2.2 to -1.5. The
    /// windows sit at x 4, the hall's half width, and must move with it.
    /// </summary>
    public static MeshBuilder Hangar { get; } = Group(
        Box(11, 0.3f, 12, Concrete, bevel: 0.1f).On(0, -0.05f, 0),
        Extrude(Outline.Symmetric((4, 0), (4, 2.2f), (3.1f, 3.7f), (1.2f, 4.5f)), 8, Olive, bevel: 0.15f)
            .Inset(face => face.Looks(-Vector3.Forward, 5), 0.7f, 0.4f, Steel)
            .Banded(Vector3.Forward, -3.2f, -2.5f, Blue).Shaded().At(0, 0.2f, 1),
        Box(0.2f, 0.7f, 1, Steel).Inset(face => face.Looks(Vector3.Right), 0.1f, 0.05f, Lamp)
            .At(4, 1.5f, -0.5f).Repeated(3, new(0, 0, 1.7f)).Mirrored(),
        Cylinder(0.4f, 1, Red, bevel: 0.08f).Banded(Vector3.Up, -0.1f, 0.1f, Concrete)
            .On(3.7f, 0.25f, -4.6f).Repeated(2, new(0.9f, 0, 0.3f)));

    /// <summary>
    /// The sheet is a quarter of the letter H, and the two mirrorings complete it to 2.6 by 3.4
    /// with a bar 0.5 thick. The slab's top is at 0.35 - 0.05 = 0.3, and the markings lie 0.02
    /// higher so that they don't flicker against it.
    /// </summary>
    public static MeshBuilder Helipad { get; } = Group(
        Cylinder(4.6f, 0.35f, Concrete.Darker(0.35f), sides: 8, bevel: 0.12f).On(0, -0.05f, 0),
        Disc(3.6f, Color.Hex(0xFFC933), 24, innerRadius: 3.25f).At(0, 0.32f, 0),
        Sheet(new((0, 0), (1.3f, 0), (1.3f, 1.7f), (0.8f, 1.7f), (0.8f, 0.25f), (0, 0.25f)), Color.White)
            .At(0, 0.32f, 0).Mirrored().MirroredZ(),
        Dome(0.16f, Lamp, 6).At(0, 0.3f, 3.95f).Around(8));

    /// <summary>
    /// The blur hangs on the rotor, and the rotor on the airframe, so moving the helicopter moves
    /// them all.
    /// </summary>
    public static SceneObject Helicopter() => Airframe.ToObject("Helicopter").Holding(
        Blades.ToObject("Rotor").At(0, 2.5f, -0.2f).With(new Spinner(Vector3.Up, 900))
            .Holding(Blur.ToObject("Blur", Materials.Translucent)));

    /// <summary>
    /// Only the head turns with aim. It sits at 2.15, just below the base's top at 2.2, so no gap
    /// shows.
    /// </summary>
    public static SceneObject Tower(float aim) =>
        TowerBase.ToObject("Tower").Holding(TowerHead.ToObject().At(0, 2.15f, 0).Turned(0, aim, 0));

    /// <summary>
    /// Each tier is smaller and starts inside the one below: the first spans heights 0.8 to 2.7,
    /// the second 1.75 to 3.45 and the third 2.7 to 4.2. The trunk starts at -0.2 so that it
    /// doesn't hover on a slope.
    /// </summary>
    public static MeshBuilder Pine(int seed) => Group(
        Cone(0.25f, 1.2f, Bark, 5, 0.18f).On(0, -0.2f, 0),
        Group(Enumerable.Range(0, 3).Select(tier =>
                Cone(1.45f - 0.36f * tier, 1.9f - 0.2f * tier, Pines, 6).Turned(0, 30 * tier, 0).On(0, 0.8f + 0.95f * tier, 0)))
            .Painted(Color.Lerp(Pines, Leaves, 0.6f * ValueNoise.White(seed, 9)))
            .Without(face => face.Looks(-Vector3.Up)).Shaded(0.3f).Mottled(0.06f, seed));

    /// <summary>
    /// The sine shapes a straight strip into a leaf: its width factor is 0.3 at the stem, 1 near z
    /// 1.06 and 0.08 at the tip. Warping has to come before Around, while the leaf still lies along
    /// z. The crown is put at the trunk's last point.
    /// </summary>
    public static MeshBuilder Palm(int seed) => Group(
        Tube([new(0, -0.3f, 0), new(0.15f, 1.4f, 0), new(0.5f, 2.7f, 0), new(1, 3.7f, 0)], 0.24f, Bark, 5, 0.14f),
        Strip([new(0, 0, 0), new(0, 0.4f, 0.8f), new(0, 0.2f, 1.6f), new(0, -0.5f, 2.3f)], 0.9f, Leaves)
            .Warped(point => point with { X = point.X * MathF.Sin(0.3f + point.Z * 1.2f) })
            .Around(7).Mottled(0.1f, seed).TwoSided().At(1, 3.7f, 0));

    /// <summary>
    /// The two lumps are joined before the jitter, and raised by only half the larger radius so
    /// that the bush is rooted in the ground.
    /// </summary>
    public static MeshBuilder Bush(int seed) =>
        (Boulder(0.9f, Leaves) + Boulder(0.6f, Leaves).At(0.9f, -0.2f, 0)).Jittered(0.12f, seed).Shaded(0.4f).At(0, 0.45f, 0);

    /// <summary>
    /// Centred on the origin, so a rock on the land is half buried; the explosion also throws this
    /// model as debris.
    /// </summary>
    public static MeshBuilder Rock(int seed) =>
        Boulder(1, Color.Hex(0x9A9588)).Jittered(0.22f, seed).Scaled(1.2f, 0.85f, 1).Shaded().Mottled(0.06f, seed);
}
