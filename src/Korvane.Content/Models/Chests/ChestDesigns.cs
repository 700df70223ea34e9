/*
 * Builds the chests' designs from a few shared shapes. Trunk makes the domed chests and Case the
 * flat-lidded ones; both take their box from Tub and return a Chest whose lid is drawn shut with
 * its underside near y = 0, in coordinates of its own. Chest later moves that lid onto the box and
 * hinges it at the back, so lid parts must not include the height of the box.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class ChestDesigns
{
    /// <summary>
    /// The paints and goods must stay above the chests: static initializers run from top to bottom,
    /// and a chest declared earlier would read them while they are still unset.
    /// </summary>
    private static readonly Paint Olive = Paint.Glossy(Color.Hex(0x6F8F45), 0.15f);
    private static readonly Paint Navy = Paint.Glossy(Color.Hex(0x27508F), 0.25f);
    private static readonly Paint Brass = new(Color.Hex(0xF5B82E), Glow: 0.15f, Gloss: 0.5f);

    /// <summary>
    /// Reaches from -0.5 to 0.5, the size that Chest expects of its goods; the badge of the field
    /// kit uses it at half that.
    /// </summary>
    private static readonly MeshBuilder Cartridge =
        Lathe(Gold, 8, (0.2f, -0.5f), (0.2f, 0.15f, Copper), (0.14f, 0.35f), (0, 0.5f));

    private static readonly MeshBuilder Spanner = Extrude(
        Outline.Symmetric((0.09f, -0.3f), (0.09f, 0.2f), (0.28f, 0.34f), (0.28f, 0.6f), (0.12f, 0.6f), (0.12f, 0.42f)),
        0.14f, White, bevel: 0.02f);

    /// <summary>
    /// The case, dial and hand are 0.2, 0.22 and 0.24 thick, so each stands 0.01 proud of the one
    /// before on both faces.
    /// </summary>
    private static readonly MeshBuilder Stopwatch = Group(
        Cylinder(0.46f, 0.2f, Gold, 12, bevel: 0.04f),
        Cylinder(0.34f, 0.22f, White, 12),
        Box(0.05f, 0.24f, 0.3f, Soot).At(0, 0, 0.12f),
        Box(0.16f, 0.14f, 0.2f, Gunmetal).At(0, 0, 0.52f));

    /// <summary>An olive footlocker with steel corners.</summary>
    public static Chest Small { get; } = Trunk(new(3, 1.35f, 1.9f), lidHeight: 0.75f, Olive, Alloy, Gold, WarmLight);

    /// <summary>A high-domed navy chest with gold trim and a gem for a lock.</summary>
    public static Chest Big { get; } = Trunk(new(3.4f, 1.6f, 2.2f), lidHeight: 1.15f, Navy, Brass, VioletLight, WarmLight);

    /// <summary>A grey flight case full of drawings.</summary>
    public static Chest SchematicsCase { get; } = Case(
        Alloy, Gunmetal, BlueLight, Fittings.Roundel(0.27f).Turned(90, 0, 0),
        Drawing(Red), Drawing(Paint.Glossy(Color.Hex(0x3FA34D), 0.1f)), Drawing(Blue));

    /// <summary>A green ammunition box.</summary>
    public static Chest FieldKit { get; } = Case(
        Olive, Olive.Lighter(0.25f), WarmLight, Cartridge.Scaled(0.5f).Repeated(3, new(0.3f, 0, 0)).At(-0.3f, 0, 0),
        Cartridge.Build(), Cylinder(0.28f, 0.9f, Blue, 8, bevel: 0.06f).Banded(Vector3.Up, 0.3f, 0.6f, Alloy).Build());

    /// <summary>A red toolbox.</summary>
    public static Chest CrewKit { get; } = Case(
        Paint.Glossy(Red.Color, 0.2f), Gunmetal, WarmLight, Spanner.Scaled(0.55f).Turned(0, 0, 90),
        Spanner.Build(), Stopwatch.Build());

    // The trim of a lid hangs a little lower than its shell, because two undersides in one plane would flicker.
    private static Chest Trunk(Vector3 size, float lidHeight, Paint shell, Paint trim, Paint badge, Paint light)
    {
        var (side, front) = (size.X / 2, size.Z / 2);
        // The second turn carries the grip from +Z to +X, for the right side of the chest; Body
        // mirrors it to the left.
        var handle = Handle(0.7f, trim).Turned(60, 0, 0).Turned(0, 90, 0).At(side, size.Y * 0.62f, 0);
        // Each layer is smaller but thicker than the one before, so plate, dark field and badge
        // all show from the front.
        var hasp = Group(
            Extrude(Outline.Symmetric((0, -0.56f), (0.42f, -0.26f), (0.42f, 0.34f), (0, 0.42f)), 0.2f, trim, bevel: 0.05f),
            Extrude(Outline.Symmetric((0, -0.42f), (0.3f, -0.2f), (0.3f, 0.24f), (0, 0.3f)), 0.24f, Gunmetal),
            Extrude(Star(0.27f), 0.34f, badge, bevel: 0.03f).At(0, -0.02f, 0));
        // Larger than the arch of the shell by 0.08 at front and back and 0.09 at the top. The
        // inner pair, scaled by 0.97, still clears the shell: with a lid height of 0.75 its top is
        // at about 0.79.
        var strap = ExtrudeSide(Arch(size.Z + 0.16f, lidHeight + 0.09f), 0.36f, trim, bevel: 0.04f);

        // The underside of the shell is inset before the trim joins the group, so the trim keeps
        // its own faces. The outer straps, inner straps and edge bars hang by 0.03, 0.02 and 0.01,
        // which keeps their undersides apart from one another too.
        return new()
        {
            Size = size,
            Light = light.Color,
            Body = Group(Tub(size, shell, trim, light), handle.Mirrored(), Rivets(side - 0.1f, front + 0.09f, size.Y)),
            Lid = Group(
                ExtrudeSide(Arch(size.Z, lidHeight), size.X, shell).Mottled(0.06f)
                    .Inset(Underside, 0.2f, 0.1f, shell.Darker(0.3f)),
                strap.At(side - 0.1f, -0.03f, 0).Mirrored(),
                strap.Scaled(0.6f, 0.97f, 0.97f).At(side * 0.42f, -0.02f, 0).Mirrored(),
                Box(size.X, 0.16f, 0.12f, trim, bevel: 0.03f).On(0, -0.01f, front).MirroredZ(),
                hasp.At(0, 0, front + 0.12f)),
        };
    }

    /// <param name="badge">Faces +Z, about 0.6 high.</param>
    private static Chest Case(Paint shell, Paint trim, Paint light, MeshBuilder badge, params Mesh[] goods)
    {
        const float lidHeight = 0.42f;
        // Fixed for all cases, which differ only in their paints, badge and goods.
        var size = new Vector3(3, 0.95f, 2.1f);
        var (side, front) = (size.X / 2, size.Z / 2);
        // Goods replaces the default coins, even when no goods are passed, which leaves an empty
        // list. The corner blocks are 0.05 taller than the lid and start 0.02 lower, so they stand
        // out by 0.03 above and 0.02 below.
        return new()
        {
            Size = size,
            Light = light.Color,
            Goods = goods,
            Body = Group(Tub(size, shell, trim, light), badge.At(0, size.Y * 0.48f, front)),
            Lid = Group(
                Box(size.X, lidHeight, size.Z, shell, bevel: 0.08f).On(0, 0, 0).Inset(Underside, 0.14f, 0.1f, Rubber),
                Box(0.42f, lidHeight + 0.05f, 0.42f, trim, bevel: 0.1f)
                    .On(side - 0.13f, -0.02f, front - 0.13f).Mirrored().MirroredZ(),
                Box(0.16f, 0.14f, size.Z - 0.5f, shell.Darker(0.15f), bevel: 0.04f).At(0.8f, lidHeight, 0).Mirrored(),
                Box(0.3f, 0.5f, 0.18f, Gold, bevel: 0.04f).At(side * 0.55f, 0, front + 0.06f).Mirrored(),
                Handle(0.9f, Rubber).Turned(-90, 0, 0).At(0, lidHeight, 0)),
        };
    }

    /// <summary>An open box with panelled walls and corner posts, lit from within.</summary>
    private static MeshBuilder Tub(Vector3 size, Paint shell, Paint trim, Paint light) => Group(
        Box(size.X, size.Y - 0.1f, size.Z, shell).On(0, 0.06f, 0)
            .Inset(face => !Top(face) && !Underside(face), 0.28f, 0.07f, shell.Darker(0.22f)).Shaded(0.2f),
        Box(size.X + 0.1f, 0.2f, size.Z + 0.1f, trim).On(0, 0.04f, 0),
        Box(size.X + 0.1f, 0.16f, size.Z + 0.1f, trim).On(0, size.Y - 0.17f, 0).Inset(Top, 0.22f, 0.02f, light),
        Box(0.38f, size.Y, 0.38f, trim, bevel: 0.06f).On(size.X / 2 - 0.1f, 0, size.Z / 2 - 0.1f).Mirrored().MirroredZ());

    /// <summary>
    /// Three in a column at a quarter, half and three quarters of the height, then mirrored to the
    /// other side.
    /// </summary>
    private static MeshBuilder Rivets(float x, float z, float height) =>
        Boulder(0.07f, Gunmetal).At(x, height * 0.25f, z).Repeated(3, new(0, height * 0.25f, 0)).Mirrored();

    /// <summary>A grip that stands out along +Z.</summary>
    private static MeshBuilder Handle(float width, Paint paint) =>
        Tube([new(-width / 2, 0, 0), new(-width * 0.42f, 0, 0.34f), new(width * 0.42f, 0, 0.34f), new(width / 2, 0, 0)],
            0.07f, paint);

    /// <summary>
    /// The white bars are 0.02 thicker than the sheet, so they show on both faces while it tumbles.
    /// They lie at -0.28, 0 and 0.28.
    /// </summary>
    private static Mesh Drawing(Paint paint) => Group(
        Box(0.9f, 0.06f, 1.1f, paint), Box(0.5f, 0.08f, 0.12f, White).Repeated(3, new(0, 0, 0.28f)).At(0, 0, -0.28f)).Build();

    /// <summary>
    /// Eight points over a half circle, from +X to -X. The power 0.7 fills out the shoulders: the
    /// second point has a sine of 0.43 but stands at 0.56 of the height. The sine of the last point
    /// can round to just below zero, for which Pow would return NaN, hence the Max. No point falls
    /// on the middle, so the top is flat at about 0.98 of the height.
    /// </summary>
    private static Outline Arch(float width, float height) => new(Enumerable.Range(0, 8)
        .Select(step => MathF.SinCos(step * MathF.PI / 7))
        .Select(angle => new Vector2(angle.Cos * width / 2, MathF.Pow(MathF.Max(0, angle.Sin), 0.7f) * height)));

    /// <summary>
    /// Ten points 36 degrees apart, tips at the full radius and notches at 0.48 of it. Point 0 is a
    /// tip at the top, so the star stands upright.
    /// </summary>
    private static Outline Star(float radius) => new(Enumerable.Range(0, 10).Select(point =>
        new Vector2(MathF.Sin(point * MathF.PI / 5), MathF.Cos(point * MathF.PI / 5)) * radius * (point % 2 == 0 ? 1 : 0.48f)));

    private static bool Top(Face face) => face.Looks(Vector3.Up, 5);

    private static bool Underside(Face face) => face.Looks(-Vector3.Up, 5);
}
