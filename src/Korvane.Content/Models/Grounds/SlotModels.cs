/*
 * Builds the ground meshes for a building slot in five states, for three pad sizes held as static
 * instances. Each mesh property assembles its parts in a MeshBuilder on the first read and keeps
 * the built result. Vacant, Scaffolded and Occupied start from the same Slab, so their fittings
 * stand at its surface height; Overgrown and BeingCleared lay ground of their own. Positions
 * mostly follow from size and chamfer, which lets one recipe serve pads 6, 7 and 10 across.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A pad of one size in each of its states, from a ruin in the weeds to the foundation of a tower.</summary>
/// <param name="chamfer">How much is cut off its corners.</param>
internal sealed class SlotModels(float size, float chamfer, bool hasHazardStripes = false)
{
    /// <summary>
    /// Height of the finished slab's rim. Markings, posts, formwork and crate are placed from it,
    /// so a change moves them together with the slab.
    /// </summary>
    private const float Top = 0.22f;

    private static readonly Color Weeds = Color.Hex(0x5FA244);

    public static SlotModels Apron { get; } = new(10, chamfer: 0.5f);

    public static SlotModels Pad { get; } = new(6, chamfer: 0.4f);

    public static SlotModels HeavyPad { get; } = new(7, chamfer: 2, hasHazardStripes: true);

    public float Size => size;

    public Mesh Overgrown => field ??= Group(
        BrokenSlabs(),
        Strewn(5, seed: 1, i => Rocks.Lump(i, Stone).Scaled(0.5f + 0.13f * i)),
        Strewn(3, seed: 2, i => Flora.Bush(i, Weeds).Scaled(0.9f)),
        Strewn(8, seed: 3, _ => Flora.Tuft(Weeds.Lighter(0.2f), 3, 0.9f)),
        Box(0.3f, 0.3f, 3, Rust).Turned(-14, 50, 0).At(-0.1f * size, 0.7f, 0)).Build();

    public Mesh BeingCleared => field ??= Group(
        ExtrudePlan(Plan(0.3f), 0.14f, Soil).Grounded(),
        Cone(1.3f, 1.1f, Soil.Darker(0.12f), 7, 0.2f).Grounded().Jittered(0.12f).Mottled().On(0.22f * size, 0, 0.22f * size),
        Rocks.Lump(1, Stone).Scaled(0.6f).At(0.28f * size, 0.15f, -0.2f * size),
        CampProps.Digger().Turned(0, 35, 0).At(-0.14f * size, 0.14f, -0.12f * size),
        AtCorners(CampProps.TrafficCone(), margin: 0.5f)).Build();

    /// <summary>
    /// The markings lie 0.02 above the slab's floor, since surfaces in one plane would flicker. The
    /// ring's outer radius, 0.27 of the size, is also that of Formwork, so it marks where that will
    /// stand.
    /// </summary>
    public Mesh Vacant => field ??= Group(
        Slab(),
        Disc(0.27f * size, Blue, 16, innerRadius: 0.23f * size).At(0, Top + 0.03f, 0),
        Sheet(Outline.Rectangle(0.05f * size, 0.24f * size), Whitewash).At(0, Top + 0.03f, 0),
        Sheet(Outline.Rectangle(0.24f * size, 0.05f * size), Whitewash).At(0, Top + 0.03f, 0),
        AtCorners(Cylinder(0.2f, 0.14f, Iron, 6).Grounded().On(0, Top, 0), margin: 0.95f)).Build();

    public Mesh Scaffolded => field ??= Group(
        Slab(),
        Scaffold(),
        Formwork(),
        Fittings.Crate(0.9f, Timber).At(0.42f * size, Top, 0.1f * size)).Build();

    public Mesh Occupied => field ??= Slab().Build();

    /// <summary>
    /// The margin comes off both ends of a side, while the corner cut shrinks by half of it. For
    /// Pad, a margin of 0.3 gives a square of 5.4 with a cut of 0.25. A margin above twice the
    /// chamfer would turn the cut negative.
    /// </summary>
    private Outline Plan(float margin = 0) => Outline.Rectangle(size - 2 * margin, size - 2 * margin, chamfer - 0.5f * margin);

    private MeshBuilder Slab()
    {
        // The kerb is 0.42 high and sunk by 0.2, which leaves its rim at Top and its foot below
        // the ground.
        var kerb = ExtrudePlan(Plan(), Top + 0.2f, Concrete.Darker(0.16f), bevel: 0.07f).Grounded().At(0, -0.2f, 0);
        var floor = Sheet(Plan(0.55f), Concrete.Lighter(0.12f))
            .Sliced(Vector3.Right, 0).Sliced(Vector3.Forward, 0).Mottled(0.035f);
        // Stripes go on before the floor is added, so the floor stays plain. Their start, width
        // and count don't scale with size; HeavyPad is the one pad that asks for them.
        if (hasHazardStripes)
            kerb = kerb.Painted(Yellow).Striped(new(1, 0, 0.4f), from: -3.6f, width: 0.55f, count: 7, Iron);
        return kerb + floor.At(0, Top + 0.01f, 0);
    }

    private MeshBuilder BrokenSlabs()
    {
        var side = (size - 0.5f * chamfer) / 3;
        // i % 3 gives the column and i / 3 the row; cells 2 and 3 are left out as gaps. On Pad a
        // cell is 1.93 wide and its block 1.70, so cracks show between neighbours.
        return Group(Enumerable.Range(0, 9).Where(i => i is not (2 or 3)).Select(i =>
            Box(0.88f * side, 0.3f, 0.88f * side, Concrete.Darker(0.16f)).Grounded()
                .Turned(5 * ValueNoise.White(i, 1), 9 * ValueNoise.White(i, 2), 5 * ValueNoise.White(i, 3))
                .At((i % 3 - 1) * side, 0.04f, (i / 3 - 1) * side))).Mottled(0.08f);
    }

    private MeshBuilder Scaffold()
    {
        // Comes to 2.42 on Pad, whose edge is at 3. The chamfer term draws the posts in from
        // corners that are cut deeper.
        var reach = size / 2 - 0.5f - 0.2f * chamfer;
        var height = 2.4f + 0.2f * size;
        // One side has an upright at one end only, because the four turned copies supply each
        // other's second post.
        var side = Group(
            Rod(new(reach, Top, reach), new(reach, height + 0.5f, reach), 0.1f, Orange, 4),
            Rod(new(-reach, height / 2, reach), new(reach, height / 2, reach), 0.07f, Orange, 3),
            Rod(new(-reach, height, reach), new(reach, height, reach), 0.07f, Orange, 3),
            Rod(new(-reach, Top, reach), new(reach, height / 2, reach), 0.05f, Zinc, 3),
            Rod(new(reach, height / 2, reach), new(-reach, height, reach), 0.05f, Zinc, 3));
        var boards = Box(2 * reach, 0.1f, 0.7f, Timber);
        return Group(
            side.Around(4),
            boards.At(0, height + 0.1f, -reach),
            boards.Turned(0, 90, 0).At(-reach, height / 2 + 0.1f, 0));
    }

    private MeshBuilder Formwork()
    {
        var radius = 0.27f * size;
        return Lathe(Timber, 8, (radius, Top), (radius, 1.2f), (radius - 0.15f, 1.2f, Concrete), (radius - 0.15f, 1))
            + Rod(new(0, 1, 0.6f * radius), new(0, 2.3f, 0.6f * radius), 0.06f, Rust, 3).Around(6);
    }

    private MeshBuilder AtCorners(MeshBuilder part, float margin)
    {
        var reach = size / 2 - margin - 0.35f * chamfer;
        return part.At(reach, 0, reach).Around(4);
    }

    /// <summary>
    /// Moves a part outwards first and turns it afterwards, so the turn swings it round the pad's
    /// centre. Steps of 137 degrees keep successive parts well apart: with seed 1 the first three
    /// land at 70, 207 and 344 degrees. The seed shifts both the angle and the noise, so the layers
    /// don't share one pattern.
    /// </summary>
    private MeshBuilder Strewn(int count, int seed, Func<int, MeshBuilder> part) => Group(Enumerable.Range(0, count).Select(i =>
        part(i).At(0, 0.1f, size * (0.26f + 0.13f * ValueNoise.White(i, seed))).Turned(0, 137 * i + 70 * seed, 0)));
}
