/*
 * Describes one island map by overriding what Island asks for: its extent, heights, colours, props
 * and moored boats. HeightAt shapes the ground from the distance offshore, mixing a beach profile
 * with a cliff profile by Rockiness, which in turn depends on the raised mounds. PaintOf and the
 * planting rules then judge that ground by height and slope, so a change to the tide or the
 * profiles also moves the colours and the plants. Dress places fixed props by hand and lets the
 * Dresser scatter the rest through rules that return meshes, or null to leave a spot bare.
 */
using Korvane.Content.Models;

namespace Korvane.Content.Maps;

/// <summary>The home map: a ring of palm islets on one reef, round a turquoise lagoon.</summary>
internal sealed class Atoll() : Island("atoll.json")
{
    /// <summary>
    /// The other levels hang on this one: wet sand ends at -2.15, and both coast profiles and the
    /// sea bed are measured from it. GrassLine is not, so a higher tide narrows the dry sand.
    /// </summary>
    private const float Tide = -2.4f;
    private const float WetSand = Tide + 0.25f;
    private const float GrassLine = -0.55f;

    private static readonly Color Grass = Color.Hex(0x86B851);
    private static readonly Color DarkGrass = Color.Hex(0x5E9A42);
    private static readonly Color Sand = Color.Hex(0xE3D3A2);
    private static readonly Color Rock = Color.Hex(0x9A9385);

    /// <summary>Height by distance from the upper ground: a bank, the beach, the reef flat and its drop.</summary>
    private static readonly Curve Beach = Curve.Linear((0, 0), (2, -1.1f), (7.5f, Tide), (17, Tide - 1.5f), (30, Tide - 5.5f));

    /// <summary>
    /// Already 0.3 under water at 1.5 from the upper ground, where the beach needs 7.5 just to
    /// reach the tide. That makes the cliff.
    /// </summary>
    private static readonly Curve Bluff = Curve.Linear((0, 0), (1.5f, Tide - 0.3f), (12, Tide - 1.8f), (24, Tide - 5.5f));

    /// <summary>
    /// Runs from -126 to 126 across and from -116 to 120 in depth. The freighter at 124 lies just
    /// inside, so a smaller area would lose it first.
    /// </summary>
    protected override Rect Area => new(-126, -116, 252, 236);

    protected override float SeaLevel => Tide;

    protected override Sea Sea { get; } = new();

    // The sun stands to the left of the base's camera, so that the shadows show.
    protected override Lighting Lighting { get; } = new() { ToSun = new(-0.68f, 0.73f, -0.02f) };

    /// <summary>
    /// The same two heights at which PaintOf changes colour; they should move together.
    /// </summary>
    protected override float[] Contours => [WetSand, GrassLine];

    protected override (Color Earth, Color Fringe) TrackColors => (Color.Hex(0xCDB888), Color.Hex(0x9DB65E));

    /// <summary>
    /// A mound with a height above zero also turns the coast near it rocky, through Rockiness. Some
    /// landmarks in Dress stand on these places by their own coordinates, such as the radar dome at
    /// -44, 72, and do not follow when a mound is moved.
    /// </summary>
    protected override Mound[] Mounds { get; } =
    [
        new(82, 4, 14, Height: 6),
        new(-44, 72, 17, Height: 10),
        new(42, 74, 14, Height: 7),
        new(-84, 16, 13, Height: 6.5f),
        new(52, -64, 10, Height: 3),
        new(-50, -50, 4),
        new(-2, 1, 2.5f),
        new(-76, -80, 1),
        new(88, -42, 2),
        new(2, 90, 1),
    ];

    protected override float HeightAt(Vector2 place)
    {
        // The coast wanders only from 36 outwards; the shores round the lagoon keep their planned
        // line.
        var offshore = Offshore(place, wander: place.Length() < 36 ? 0 : 7);
        // Full up to 28 from the middle, half at 34 and gone at 40.
        var inLagoon = Maths.SmoothStep((40 - place.Length()) / 12);
        // Ripples begin 6 offshore and are full at 14, which leaves the upper beach smooth.
        var ripples = 0.5f * ValueNoise.Smooth(place, 9, seed: 5) * Maths.SmoothStep((offshore - 6) / 8);

        // The beaches are narrow in the lagoon, and narrower still where the tide runs in under the causeways.
        var inChannel = Maths.SmoothStep((24 - Plan.DistanceToRoad(place)) / 14);
        // Stretching the distance squeezes the beach. The waterline, normally at 7.5, comes to 4.4
        // in the lagoon and to about 1.5 where a channel crosses it, since the factor is then 4.9.
        var beach = Beach.Evaluate(offshore * (1 + 0.7f * inLagoon + 3.2f * inChannel));
        // The deepest that the profiles may go: -8.4 in the open sea, -4.3 in the lagoon and -3.3
        // in a channel.
        var bed = Tide - Maths.Lerp(Maths.Lerp(6, 1.9f, inLagoon), 0.9f, inChannel);
        // In the lagoon, 7.5 offshore counts as 12.75, which gives a beach height of about -3.2;
        // that is above the bed at -4.3, so the beach wins. Ripples and upland are added after the
        // limit, so they shape the bed too.
        return MathF.Max(Maths.Lerp(beach, Bluff.Evaluate(offshore), Rockiness(place)), bed) + ripples + Upland(place);
    }

    /// <summary>
    /// The first match wins, so steep rock is tested before any height. A face steeper than about
    /// 47 degrees away from the rocky coast falls through and is coloured as sand or grass.
    /// </summary>
    protected override Paint PaintOf(Face face) => face switch
    {
        { Normal.Y: < 0.68f } when Rockiness(face.Center.XZ) > 0.3f => Rock.Darker(0.08f + 0.08f * ValueNoise.White(face.Center)),
        { Center.Y: < WetSand } => Sand.Darker(0.07f),
        { Center.Y: < GrassLine } => Sand,
        _ => Color.Lerp(DarkGrass, Grass, 0.7f + 0.55f * ValueNoise.Smooth(face.Center.XZ, 11, seed: 2, octaves: 2)),
    };

    protected override void Dress(Dresser dresser)
    {
        var rocks = new Rocks(Rock, Grass);
        dresser.Put(Landmarks.Lighthouse, dresser.Ground(84, 4), yaw: 200);
        dresser.Put(Landmarks.RadarDome, dresser.Ground(-44, 72), yaw: 30);
        dresser.Put(Landmarks.RadioMast, dresser.Ground(-84, 16), yaw: 120);
        dresser.Put(HarbourProps.Pier, dresser.Shore(-15, -32, bearing: 20), yaw: 20);
        dresser.Put(HarbourProps.Pier, dresser.Shore(-18, -62, bearing: 160), yaw: 160);
        dresser.Put(HarbourProps.Pier, dresser.Shore(14, 32, bearing: 205), yaw: 205);
        dresser.Put(HarbourProps.StiltHut, dresser.Water(-17, 13), yaw: 25);
        dresser.Put(HarbourProps.StiltHut, dresser.Water(16, -13), yaw: 60);
        dresser.Put(HarbourProps.Freighter, dresser.Water(124, -22), yaw: 20);
        dresser.Put(Landmarks.Parasol, dresser.Shore(-34, -62, bearing: 200) + new Vector3(0.8f, 0.6f, 1.5f), yaw: 100);
        foreach (var (x, z) in new[] { (-6, -90), (6, -86), (-58, -94), (70, -30), (-70, 52) })
            dresser.Put(HarbourProps.Buoy, dresser.Water(x, z));

        DressHome(dresser);
        dresser.Grove(Flora.Palms, -2, 1, radius: 4);
        dresser.Fence(CampProps.RailFence, place => ValueNoise.Smooth(place, 16, seed: 4) > 0.15f);
        dresser.LineTracks(CampProps.LampPost);
        dresser.Furnish(CampProps.Kit);
        dresser.Buttress(rocks.Crags, 3.6f, (1.6f, 2.8f), IsBluff);
        dresser.Scatter(3.3f, (0.8f, 1.25f), Tree, elbowRoom: 0.5f);
        dresser.Scatter(3, (0.6f, 1.7f), spot => IsReef(spot) ? rocks.Boulders : null, elbowRoom: 0.5f);
        dresser.Scatter(3, (0.7f, 1.2f), Undergrowth, elbowRoom: 0.6f);

        // This islet is too low and small for chance to plant it.
        dresser.Grove(Flora.Palms, -76, -80, radius: 5);
    }

    protected override MeshBuilder Skyline() => Distance.Archipelago(Sand, DarkGrass, Grass, height: 17);

    protected override IEnumerable<SceneObject> Life() =>
    [
        Moored(HarbourProps.Dinghy, -12, -15, yaw: 30),
        Moored(HarbourProps.Yacht, 15, 4, yaw: 120),
        Moored(HarbourProps.PatrolBoat, -2, -84, yaw: 70),
        Moored(HarbourProps.Trawler, 72, -36, yaw: 200),
        Gulls(0, 7, -4),
    ];

    /// <summary>The first block is what the player looks at most, so less of it is left to chance.</summary>
    private static void DressHome(Dresser dresser)
    {
        // The fixed indices keep the same tents and vehicle on every visit; reordering those lists
        // changes the camp.
        dresser.Put(CampProps.Tents[0], dresser.Ground(-46, -42), yaw: 115);
        dresser.Put(CampProps.Tents[0], dresser.Ground(-47.5f, -46), yaw: 100);
        dresser.Put(CampProps.Campfire, dresser.Ground(-43, -46.5f));
        dresser.Put(CampProps.Vehicles[1], dresser.Ground(-44.5f, -52), yaw: 20);
        dresser.Put(Landmarks.Parasol, dresser.Shore(-22, -64, bearing: 175) + new Vector3(-1, 0.6f, 2.5f), yaw: 160);
        foreach (var (x, z, radius) in new[] { (-54, -40, 5), (-52, -54, 5), (-20, -68, 5), (-8, -64, 4), (-33, -19, 4) })
            dresser.Grove(Flora.Palms, x, z, radius);
    }

    /// <summary>
    /// Above 0.6, low luck gives the rarer trees first: below 0.04 flame trees, then broadleaves up
    /// to 0.35. Palms take what is left, more readily as Beyond grows, up to 4. With Beyond at 2
    /// and luck at 0.5, the patch has to exceed 0.2.
    /// </summary>
    private static Mesh[]? Tree(Spot spot) => spot switch
    {
        { Slope: > 0.8f } or { Beyond: < -4.5f } or { Height: < -1.5f } => null,
        { Height: > 0.6f, Luck: < 0.04f } => Flora.FlameTrees,
        { Height: > 0.6f, Luck: < 0.35f } => Flora.Broadleaves,
        _ when spot.Patch(12, seed: 7) + MathF.Min(0.05f * spot.Beyond, 0.2f) > spot.Luck - 0.2f => Flora.Palms,
        _ => null,
    };

    /// <summary>
    /// A band from -3 to -1.8, on both sides of the tide, so some boulders break the surface and
    /// others stay under it.
    /// </summary>
    private static bool IsReef(Spot spot) => spot.Height is > Tide - 0.6f and < Tide + 0.6f && spot.Patch(9, seed: 11) > 0.42f;

    /// <summary>
    /// On flat ground in a flower patch, luck above 0.6 goes to flowers, so grass grows only
    /// outside those patches. Luck from 0.27 to 0.6 leaves the spot bare.
    /// </summary>
    private static Mesh[]? Undergrowth(Spot spot) => spot switch
    {
        { Slope: > 0.7f } or { Height: < GrassLine - 0.3f } => null,
        { Beyond: > -3, Luck: < 0.2f } => Flora.Bushes,
        { Beyond: > -3, Luck: < 0.27f } => Flora.Ferns,
        { Slope: < 0.1f, Luck: > 0.6f } when spot.Patch(7, seed: 13) > 0.2f => Flora.Flowers,
        { Luck: > 0.88f } => Flora.Grass,
        _ => null,
    };

    private bool IsBluff(Spot spot) => spot is { Slope: > 0.7f, Height: < 2 } && Rockiness(spot.Ground.XZ) > 0.4f;

    /// <summary>From 0 to 1: the hills stand in the sea on low cliffs, and the rest of the coast is beach.</summary>
    private float Rockiness(Vector2 place)
    {
        var rockiness = 0f;
        // Full up to 7 beyond a raised mound, half at 11 and nothing from 15. Taking the largest
        // value instead of a sum keeps the result within 1 where two hills are close.
        foreach (var mound in Mounds)
            rockiness = MathF.Max(rockiness, mound.Height > 0 ? Maths.SmoothStep((15 - mound.Beyond(place)) / 8) : 0);
        return rockiness;
    }
}
