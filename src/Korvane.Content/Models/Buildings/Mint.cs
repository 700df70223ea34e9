/*
 * Supplies the mint's design to Facility, with fixed parts drawn for a livery and two moving ones,
 * the coin and the ore on the belt. Vault and BeltFoot tie the two sets together: the strongroom
 * and coin share the first, the belt, hopper and ore the second. The belt only seems endless, as
 * one mesh of four lumps slides a single spacing and starts again.
 */
using static Korvane.Content.Models.BuildingParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Ore rides a belt from a hopper into a vault, on whose roof a great coin turns.</summary>
internal static class Mint
{
    private const float OreSpacing = 0.8f;
    private const float BeltSlope = -28;

    private static readonly Paint Rock = Color.Hex(0x77706A);
    private static readonly Vector3 Vault = new(1.6f, 0, -0.6f);
    private static readonly Vector3 BeltFoot = new(-3.4f, 0.7f, -2);
    /// <summary>
    /// The lump is roughened before it is repeated, so that all four are alike and the loop can
    /// restart unnoticed.
    /// </summary>
    private static readonly Mesh Ore =
        Boulder(0.27f, Gold).Jittered(0.06f).At(0, 0.28f, 0).Repeated(4, new(0, 0, OreSpacing)).Build();

    /// <summary>
    /// Drawn lying flat, then stood upright. Both faces are sunk by 0.06 while the star keeps the
    /// full thickness of 0.36, so it stands out from each face, level with the rim.
    /// </summary>
    private static readonly Mesh Coin = Group(
        Cylinder(1.3f, 0.36f, Gold, 14, 0.06f)
            .Inset(face => MathF.Abs(face.Normal.Y) > 0.99f, 0.17f, 0.06f, Gold.Darker(0.12f) with { Glow = 0.6f }),
        ExtrudePlan(Star(0.85f), 0.36f, WarmLight).At(0, -0.18f, 0)).Turned(-90, 0, 0).Build();

    public static Facility Design { get; } = new(
        livery => Group(Strongroom(livery).At(Vault), Works(livery), Yard()),
        () => [Coin.ToObject("Coin").At(Vault + Vector3.Up * 5.5f).With(new Spinner(Vector3.Up, 60)), Conveyor()]);

    /// <summary>
    /// Ten points, 36 degrees apart, alternate between the full radius and 0.45 of it, which gives
    /// five tips with the first at +Y.
    /// </summary>
    private static Outline Star(float radius) => new(Enumerable.Range(0, 10)
        .Select(i => new Vector2(float.SinPi(i / 5f), float.CosPi(i / 5f)) * radius * (i % 2 == 0 ? 1 : 0.45f)));

    private static SceneObject Conveyor()
    {
        var ore = Ore.ToObject("Ore");
        // Steady motion over exactly one spacing brings each lump to where the next one began, so
        // the jump back does not show. Any other distance or an eased motion would make the belt
        // stutter.
        return new SceneObject("Conveyor").At(BeltFoot).Turned(BeltSlope, 90, 0).Holding(ore)
            .With(new ClipPlayer(new Clip { Loops = true, Linear = true }.MoveZ(ore, (0, 0), (1.1f, OreSpacing))));
    }

    /// <summary>
    /// Drawn about the vault's own middle. The round door is built lying flat, then turned to face
    /// +Z and set on the front wall at 2.9, half the storey's depth.
    /// </summary>
    private static MeshBuilder Strongroom(Livery livery) => Group(
        Storey(4.6f, 3.2f, 5.8f, livery),
        Cooler().At(-1.2f, 3.35f, -1.9f).Repeated(2, new(1.2f, 0, 0)),
        Windows(2, 1.2f, 0.6f, 0.9f, WarmLight).At(1.2f, 1.9f, 2.3f).Turned(0, -90, 0),
        Box(0.7f, 3.1f, 0.7f, livery.Armour).Tapered(0.7f, 0.7f).On(2.25f, 0, 2.85f).Mirrored().MirroredZ().Grounded(),
        Windows(3, 1.4f, 0.6f, 0.9f, WarmLight).At(0, 1.9f, 2.3f).Turned(0, 90, 0),
        Windows(2, 1.5f, 0.6f, 0.9f, WarmLight).At(0, 1.9f, 2.9f).Turned(0, 180, 0),
        Lathe(livery.Panel, 8, (1.3f, 3.2f), (1.1f, 3.8f, Gold), (0.5f, 3.95f), (0.15f, 4.3f)),
        Group(
            Lathe(Gunmetal, 12, (1.3f, 0), (1.25f, 0.2f), (1.05f, 0.2f, Alloy), (1, 0.35f), (0, 0.35f)),
            Torus(0.5f, 0.08f, Gold, 8, 3).At(0, 0.5f, 0),
            Box(0.1f, 0.1f, 0.7f, Gold).At(0, 0.5f, 0.3f).Around(3)).AlongZ().At(0, 1.45f, 2.9f));

    /// <summary>
    /// The belt is shifted along its length before it is tilted, so that it pivots at its foot as
    /// the ore does. It runs from -0.4 to 3.2, where the last lump ends its slide inside the
    /// panelled box.
    /// </summary>
    private static MeshBuilder Works(Livery livery) => Group(
        Group(Box(0.8f, 0.16f, 3.6f, Rubber), Box(0.1f, 0.3f, 3.6f, Yellow).At(0.45f, 0, 0).Mirrored())
            .At(0, 0, 1.4f).Turned(BeltSlope, 90, 0).At(BeltFoot),
        Box(0.5f, 1.3f, 1.3f, livery.Panel).Painted(Soot, face => face.Looks(-Vector3.Right)).At(-0.75f, 2.3f, BeltFoot.Z),
        Group(
            Lathe(livery.Armour, 4, (0.5f, 1.3f), (1.45f, 2.6f, Yellow), (1.45f, 3.1f), (1.25f, 3.1f, Soot), (0, 2.8f)),
            Rod(new(0.95f, 0, 0.95f), new(0.9f, 2.6f, 0.9f), 0.11f, Gunmetal, 4).Around(4),
            OreHeap(0.85f).At(0, 2.95f, 0)).At(BeltFoot.X, 0, BeltFoot.Z));

    /// <summary>
    /// Three rocks and three gold lumps alternate around the heap, 60 degrees apart. The argument
    /// scales the whole heap, roughness included.
    /// </summary>
    private static MeshBuilder OreHeap(float radius) => Group(
        Boulder(0.62f, Rock).At(0, 0.4f, 0),
        Boulder(0.42f, Rock).At(0, 0.2f, 0.62f).Around(3),
        Boulder(0.33f, Gold).At(0, 0.2f, -0.66f).Around(3),
        Boulder(0.3f, Gold).At(-0.15f, 0.85f, 0.15f)).Jittered(0.07f).Scaled(radius);

    private static MeshBuilder Yard()
    {
        var ingot = Box(0.42f, 0.26f, 0.9f, Gold).Tapered(0.7f, 0.85f).Grounded();
        // Tiers of 3, 2 and 1 ingots: each starts 0.25 further along, half the spacing, so that an
        // ingot rests across the two below. The lowest lies on the pallet's top at 0.16.
        return Group(
            OreHeap(1.2f).At(-2.9f, 0, 0.9f),
            Box(1.7f, 0.16f, 1.2f, Timber).On(-1.8f, 0, 3.3f),
            Group(Enumerable.Range(0, 3).Select(tier =>
                ingot.On(0.25f * tier - 2.3f, 0.16f + 0.26f * tier, 3.3f).Repeated(3 - tier, new(0.5f, 0, 0)))),
            Marking(2.6f, 0.6f, Yellow).Striped(new(1, 0, 1), -1.1f, 0.25f, 5, Soot).At(Vault.X, 0, 3.3f),
            Crate(0.8f, Timber).Turned(0, 25, 0).At(-3.6f, 0, 3.3f));
    }
}
