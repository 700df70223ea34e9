/*
 * Builds low-poly plants in several colours and shapes. Each property makes its array of meshes on
 * first read and keeps it, so readers share the meshes and must not alter them. Most go through
 * Kinds, which calls a model method once per colour and passes the colour's index as the seed.
 * Rosette, Tuft, Trunk and Bough are the pieces that the plants are put together from.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Trees and smaller plants, a few of each kind. An island has hundreds, so each has fifty triangles at most.</summary>
internal static class Flora
{
    private static readonly Color Bark = Color.Hex(0x85613F);
    private static readonly Color PalmBark = Color.Hex(0xAD8659);
    private static readonly Color Ash = Color.Hex(0xB5A898);

    public static Mesh[] Palms => field ??= Kinds(Palm, 0x4FA83F, 0x6DBB45, 0x3E9A48, 0x86C445);

    public static Mesh[] Pines => field ??= Kinds(Pine, 0x2F7A4C, 0x3F8A4A, 0x2B6C4D, 0x55994A);

    public static Mesh[] Broadleaves => field ??= Kinds(Broadleaf, 0x4E9E42, 0x6CB243, 0x3F8F48);

    public static Mesh[] FlameTrees => field ??= Kinds(Broadleaf, 0xEE8A45, 0xE8B23F);

    public static Mesh[] ThornTrees => field ??= Kinds(ThornTree, 0x77893A, 0x5F7D3E, 0x93963A);

    /// <summary>
    /// Built without Kinds because the colour is fixed and the seed alone tells the two apart.
    /// </summary>
    public static Mesh[] Snags => field ??= [Snag(0).Build(), Snag(1).Build()];

    public static Mesh[] Bushes => field ??= Kinds(Bush, 0x4C9B44, 0x6CB043, 0x3E8A45);

    public static Mesh[] Gorse => field ??= Kinds(Bush, 0x4A8A45, 0xD9C23F, 0x5F9A44, 0xA678B4);

    public static Mesh[] Scrub => field ??= Kinds(Bush, 0x7D8A3E, 0xA85F35, 0x66793F);

    /// <summary>
    /// The seed is ignored, so the two ferns differ in colour alone. Without a droop argument the
    /// tips end 0.3 above the root.
    /// </summary>
    public static Mesh[] Ferns => field ??= Kinds((_, color) => Rosette(color, 5, reach: 1.2f, rise: 0.7f), 0x4FA83F, 0x86C445);

    public static Mesh[] Agaves => field ??= Kinds((_, color) => Tuft(color, 7, 1.4f), 0x6FA58C, 0x86A877);

    public static Mesh[] Grass => field ??= Kinds((_, color) => Tuft(color, 3, 0.75f), 0x9CCB5A, 0x62A044);

    public static Mesh[] DryGrass => field ??= Kinds((_, color) => Tuft(color, 3, 0.85f), 0xE3C878, 0xA88C43);

    public static Mesh[] Flowers => field ??= Kinds(FlowerBed, 0xFFFFFF, 0xFFD84A, 0xFF8FA8);

    /// <summary>
    /// The centre is only 0.35 up, so the bush sits partly in the ground and its downward faces can
    /// go.
    /// </summary>
    public static MeshBuilder Bush(int seed, Color color) =>
        Boulder(0.9f, color).Jittered(0.14f, seed).Scaled(1.15f, 0.85f, 1).Without(face => face.Normal.Y < -0.5f)
            .Shaded(0.35f).Mottled(0.05f, seed).At(0, 0.35f, 0);

    /// <summary>Blades that lean outwards, each one triangle with a back.</summary>
    public static MeshBuilder Tuft(Color color, int blades, float height) =>
        Polygon(color, new(-0.2f, 0, 0.1f), new(0, 1, 0.6f), new(0.2f, 0, 0.1f)).TwoSided().Around(blades).Scaled(height);

    /// <summary>
    /// The seed is the position in the list, so reordering colours also changes which shape each
    /// one gets.
    /// </summary>
    private static Mesh[] Kinds(Func<int, Color, MeshBuilder> model, params uint[] colors) =>
        [.. colors.Select((color, seed) => model(seed, Color.Hex(color)).Build())];

    /// <summary>
    /// Six fronds of five triangles and a trunk of sixteen make 46, so a seventh frond would break
    /// the limit of fifty.
    /// </summary>
    private static MeshBuilder Palm(int seed, Color leaves)
    {
        // Higher seeds lean further and stand lower: seed 0 gives (0.5, 5, 0) and seed 3 gives
        // (1.55, 4.1, 0). The trunk's middle point has moved just a fifth of the way sideways,
        // which bends it.
        var crown = new Vector3(0.5f + 0.35f * seed, 5 - 0.3f * seed, 0);
        return Group(
            Tube([new(0, -0.4f, 0), new(0.2f * crown.X, 0.5f * crown.Y, 0), crown], 0.3f, PalmBark, 4, 0.16f)
                .Without(face => MathF.Abs(face.Normal.Y) > 0.8f).Shaded(),
            Rosette(leaves, 6, reach: 2.7f, rise: 0.55f, droop: 0.75f).Mottled(0.09f, seed).Turned(0, 0, -4 * seed).At(crown));
    }

    /// <summary>Fronds that are folded along their ribs.</summary>
    private static MeshBuilder Rosette(Color color, int fronds, float reach, float rise, float droop = -0.3f)
    {
        // A positive droop puts the tip below the root.
        var (rib, tip) = (new Vector3(0, rise, 0.48f * reach), new Vector3(0, -droop, reach));
        // The edges lie 0.11 of the reach below the rib, which makes the fold.
        var (left, right) = (rib + reach * new Vector3(-0.2f, -0.11f, 0), rib + reach * new Vector3(0.2f, -0.11f, 0));
        // Two triangles form the inner half and two the outer; the last winds the other way to
        // give the outer half a dark underside.
        var frond = Group(
            Polygon(color, Vector3.Zero, left, rib) + Polygon(color, Vector3.Zero, rib, right),
            Polygon(color.Lighter(0.06f), left, tip, rib) + Polygon(color.Lighter(0.06f), rib, tip, right),
            Polygon(color.Darker(0.15f), left, right, tip));
        // Fronds pitch by -8 and 8 degrees in turn. With an odd count the first and last are
        // neighbours with the same pitch.
        return Group(Enumerable.Range(0, fronds).Select(i => frond.Turned(i % 2 * 16 - 8, 360f * i / fronds, 0)));
    }

    /// <summary>
    /// For seed 0 the tiers start at 0.9, 2.05 and 3.2, each below the tip of the one before, so a
    /// trunk of 1.4 is enough. Turning by 30 sets the corners of one six-sided tier over the sides
    /// of the next.
    /// </summary>
    private static MeshBuilder Pine(int seed, Color needles) => Group(
        Trunk(1.4f),
        Group(Enumerable.Range(0, 3).Select(tier => Cone(1.7f - 0.42f * tier, 2.4f - 0.2f * tier, needles, 6)
                .Turned(0, 30 * tier, 0).On(0, 0.9f + (1.15f + 0.08f * seed) * tier, 0)))
            .Grounded().Shaded(0.3f).Mottled(0.06f, seed));

    private static MeshBuilder Broadleaf(int seed, Color leaves) => Group(
        Trunk(2),
        (Boulder(1.8f, leaves).At(0, 3, 0) + Boulder(1.25f, leaves.Lighter(0.06f)).At(1.3f, 2.3f, 0.4f))
            .Jittered(0.2f, seed).Grounded().Shaded(0.3f).Mottled(0.05f, seed));

    /// <summary>
    /// The second bough starts on the first, which has x of about 0.16 at y = 1. Both end just
    /// inside their crowns.
    /// </summary>
    private static MeshBuilder ThornTree(int seed, Color leaves) => Group(
        Bough(Vector3.Zero, new(0.5f, 3.2f, 0), 0.26f, Bark),
        Bough(new(0.15f, 1, 0), new(-1.3f, 2.4f, 0.4f), 0.16f, Bark),
        (Crown(2).At(0.5f, 3.1f, 0) + Crown(1.3f).At(-1.4f, 2.3f, 0.4f)).Jittered(0.13f, seed).Mottled(0.06f, seed)
            .Painted(face => leaves.Lighter(0.12f * face.Normal.Y)));

    private static MeshBuilder Crown(float radius) => Cone(radius, 0.7f, Color.White, 6, 0.55f * radius).Grounded().On(0, 0, 0);

    /// <summary>
    /// The third bough starts at 1.7 - seed, so it fits seeds 0 and 1; a seed of 2 would start it
    /// underground.
    /// </summary>
    private static MeshBuilder Snag(int seed) => Group(
        Bough(new(0, -0.3f, 0), new(0.3f, 3.8f - seed, 0), 0.3f, Ash),
        Bough(new(0.1f, 1.2f, 0), new(1.4f, 2.6f, 0.3f * seed), 0.16f, Ash),
        Bough(new(0.1f, 1.7f - seed, 0), new(-1, 3 - seed, 0.5f), 0.14f, Ash));

    private static MeshBuilder Bough(Vector3 from, Vector3 to, float radius, Color color) =>
        Rod(from, to, radius, color, 3, 0.3f * radius);

    /// <summary>
    /// The extra 0.4 is buried, so the top still ends at the given height. Both end caps are
    /// dropped because soil and leaves hide them.
    /// </summary>
    private static MeshBuilder Trunk(float height) =>
        Cone(0.32f, height + 0.4f, Bark, 4, 0.2f).Without(face => MathF.Abs(face.Normal.Y) > 0.8f).On(0, -0.4f, 0);

    /// <summary>
    /// Each flower is turned before it is moved, so it spins about its own centre and not round the
    /// bed.
    /// </summary>
    private static MeshBuilder FlowerBed(int seed, Color petals) => Group(Enumerable.Range(0, 5).Select(i =>
        Sheet(Outline.Round(4, 0.17f), petals).Turned(0, 25 * i, 0)
            .At(0.9f * ValueNoise.White(i, 1, seed), 0.14f, 0.9f * ValueNoise.White(i, 2, seed))));
}
