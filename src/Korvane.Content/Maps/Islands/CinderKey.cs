/*
 * Gives one volcanic island its relief, colours, props and moving things through the hooks that
 * Island calls. Island.Model hands HeightAt to the height field, runs Dress over that land and
 * then paints the terrain with PaintOf; those meshes are kept, while Life is asked anew for each
 * scene. Level ground lies at 0 and the sea at Tide. The Volcanoes array feeds relief, paint,
 * lava, plumes and planting alike, so a cone is moved by changing it there.
 */
using Korvane.Content.Models;

namespace Korvane.Content.Maps;

/// <summary>A hook of basalt and ochre grass among smoking cones, in the light of late afternoon.</summary>
internal sealed class CinderKey() : Island("cinder_key.json")
{
    private const float Tide = -4.5f;
    /// <summary>
    /// At -3, which Beach reaches 4 units offshore; it meets the water at 10, so the sand is about
    /// 6 wide.
    /// </summary>
    private const float SandLine = Tide + 1.5f;

    private static readonly Color Ochre = Color.Hex(0xBBA655);
    private static readonly Color Olive = Color.Hex(0x7F9446);
    private static readonly Color Basalt = Color.Hex(0x66646A);
    private static readonly Color Scoria = Color.Hex(0x86564A);
    private static readonly Color BlackSand = Color.Hex(0x504F54);

    private static readonly Curve Beach = Curve.Linear((0, 0), (1, -0.3f), (4, SandLine), (10, Tide), (26, Tide - 5.5f));
    /// <summary>
    /// Already 0.4 under the tide at 2.8 units out, which leaves next to no beach.
    /// </summary>
    private static readonly Curve Cliff = Curve.Linear((0, 0), (0.8f, -0.2f), (2.8f, Tide - 0.4f), (17, Tide - 5.5f));

    private static readonly Volcano[] Volcanoes =
    [
        new(new(2, Tide, -8), scale: 1, 20, 95, 165, 225, 280),
        new(new(-62, Tide, 78), scale: 0.78f, 140, 195, 300),
        new(new(62, Tide, 76), scale: 0.72f, 215, 270, 60),
        new(new(96, Tide, -40), scale: 0.62f, 290, 345),
    ];

    protected override Rect Area => new(-118, -100, 246, 216);

    protected override float SeaLevel => Tide;

    protected override Sea Sea { get; } = new()
    {
        Shore = Color.Hex(0x6CC4B8),
        Shallows = Color.Hex(0x2FB0B2),
        Deep = Color.Hex(0x17608F),
    };

    protected override Lighting Lighting { get; } = new()
    {
        ToSun = new(-0.66f, 0.6f, -0.42f),
        Sun = new(0.68f, 0.5f, 0.26f),
        SkyLight = new(0.62f, 0.66f, 0.82f),
        GroundLight = new(0.66f, 0.58f, 0.58f),
        Zenith = Color.Hex(0x5A8FD0),
        Horizon = Color.Hex(0xF4DCC2),
    };

    /// <summary>
    /// Must name the same height as the first case of PaintOf, where sand gives way to the rest.
    /// </summary>
    protected override float[] Contours => [SandLine];

    // Pale ash, against which the dark towers stand out.
    protected override (Color Earth, Color Fringe) TrackColors => (Color.Hex(0xC4C2A6), Color.Hex(0xBBB07A));

    protected override Mound[] Mounds { get; } =
    [
        new(-84, -28, 13, Height: 7),
        new(88, 26, 11, Height: 7),
        new(-22, 12, 10),
        new(-6, 66, 7, Height: 2),
    ];

    protected override float HeightAt(Vector2 place)
    {
        var offshore = Offshore(place, wander: 7);
        // Noise of 0.2 or more gives pure beach, -0.3 or less pure cliff, and values between blend
        // the two.
        var shelter = Maths.SmoothStep(0.6f + 2 * ValueNoise.Smooth(place, 28, seed: 12));
        var height = Maths.Lerp(Cliff.Evaluate(offshore), Beach.Evaluate(offshore), shelter) + Upland(place);
        // A cone replaces lower ground and is not added to it. It must keep off the plan's level
        // ground, which has to stay at 0.
        foreach (var volcano in Volcanoes)
            height = MathF.Max(height, volcano.HeightAt(place));
        return height;
    }

    /// <summary>
    /// The order counts: sand covers the feet of the cones too, and cones are coloured by height
    /// before the test for steepness could turn them plain basalt.
    /// </summary>
    protected override Paint PaintOf(Face face) => face.Center switch
    {
        { Y: < SandLine } => BlackSand,
        var center when IsOnCone(center) => Color.Lerp(Basalt, Scoria, (center.Y - 2) / 13 + 0.3f * ValueNoise.White(center)),
        var center when face.Normal.Y < 0.76f || center.Y < -1.5f => Basalt,
        var center => Color.Lerp(Olive, Ochre, 0.65f + 0.8f * ValueNoise.Smooth(center.XZ, 11, seed: 4, octaves: 2)),
    };

    protected override void Dress(Dresser dresser)
    {
        // Fixed landmarks come first because Put checks nothing, and what follows keeps clear of
        // them. The later calls share one seeded random sequence, so adding or moving one that
        // draws from it rearranges everything after it.
        var rocks = new Rocks(Basalt, Ochre);
        foreach (var volcano in Volcanoes)
            dresser.Lay(volcano.Lavas(place => dresser.Ground(place.X, place.Y)));

        // Not on top of its hill, over which helicopters arrive.
        dresser.Put(Landmarks.RadioMast, dresser.Ground(-92, -21), yaw: 140);
        dresser.Put(Landmarks.RadarDome, dresser.Ground(88, 26), yaw: 250);
        dresser.Put(HarbourProps.Wreck, dresser.Water(-76, -74), yaw: 60);
        dresser.Put(HarbourProps.Wreck, dresser.Water(22, 84), yaw: 290, scale: 0.8f);

        dresser.Fence(CampProps.WireFence, place => ValueNoise.Smooth(place, 16, seed: 6) > 0.3f);
        dresser.LineTracks(CampProps.LampPost);
        dresser.Furnish(CampProps.Tents, CampProps.Stores);
        dresser.Buttress(rocks.Crags, 2.8f, (1.4f, 2.4f), spot => spot.Slope > 1 && !IsOnCone(spot.Ground));
        // Two trees of radius 2 may stand 2.4 apart instead of 4, so crowns mingle.
        dresser.Scatter(3.7f, (0.8f, 1.3f), Tree, elbowRoom: 0.6f);
        dresser.Scatter(3.2f, (0.5f, 1.6f), spot => IsStrewn(spot) ? rocks.Boulders : null, elbowRoom: 0.5f);
        dresser.Scatter(2.9f, (0.7f, 1.2f), Undergrowth, elbowRoom: 0.6f);
    }

    protected override MeshBuilder Skyline() => Distance.Archipelago(BlackSand, Basalt, Scoria, height: 34);

    /// <summary>
    /// Gulls take a height as it stands, whereas Moored puts its boats at sea level.
    /// </summary>
    protected override IEnumerable<SceneObject> Life() =>
    [
        .. Volcanoes.Select(volcano => volcano.Plume()),
        Moored(HarbourProps.PatrolBoat, 34, -46, yaw: 140),
        Moored(HarbourProps.Trawler, -92, 38, yaw: 20),
        Gulls(-70, 7, -68),
    ];

    private static bool IsOnCone(Vector3 point) => Array.Exists(Volcanoes, volcano => volcano.Covers(point.XZ));

    /// <summary>
    /// Luck decides both whether a tree stands and which kind. With a patch of -0.1 at the edge of
    /// the level ground, only luck up to 0.2 passes, which leaves snags and palms; thorn trees need
    /// a denser grove. Groves thicken farther out through the share of Beyond.
    /// </summary>
    private static Mesh[]? Tree(Spot spot) => spot switch
    {
        { Slope: > 0.8f } or { Beyond: < -4 } or { Height: < SandLine } => null,
        _ when IsOnCone(spot.Ground) => spot is { Height: < 3, Luck: < 0.2f } ? Flora.Snags : null,
        _ when spot.Patch(13, seed: 9) + 0.03f * spot.Beyond < spot.Luck - 0.3f => null,
        { Luck: < 0.08f } => Flora.Snags,
        { Height: < -0.2f } or { Luck: < 0.25f } => Flora.Palms,
        _ => Flora.ThornTrees,
    };

    /// <summary>
    /// The bar rises with luck: a patch of 0.5 strews about half its spots, one of 0.2 or less
    /// none.
    /// </summary>
    private static bool IsStrewn(Spot spot) =>
        spot.Height is > Tide - 0.7f and < 2 && spot.Beyond > -2 && spot.Patch(8, seed: 5) > 0.2f + 0.6f * spot.Luck;

    /// <summary>
    /// Tank traps must be tested first, since the next case refuses ground as low as the beach.
    /// More than 3 units inside the level ground only dry grass is left to grow.
    /// </summary>
    private static Mesh[]? Undergrowth(Spot spot) => spot switch
    {
        { Height: > Tide and < SandLine, Luck: < 0.05f } => [CampProps.TankTrap],
        { Slope: > 0.7f } or { Height: < -1.2f } => null,
        _ when IsOnCone(spot.Ground) => null,
        { Beyond: > -3, Luck: < 0.16f } => Flora.Scrub,
        { Beyond: > -3, Luck: < 0.24f } => Flora.Agaves,
        { Luck: > 0.82f } => Flora.DryGrass,
        _ => null,
    };
}
