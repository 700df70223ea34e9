/*
 * Gives a chain of chalk headlands its relief, colours, props and moving things through the hooks
 * that Island calls. Island.Model hands HeightAt to the height field, runs Dress over that land
 * and then paints it with PaintOf, while Life supplies fresh objects for each scene. Turbines and
 * Stacks are each read in two places that must agree: towers in Dress with blades in Life, and
 * pillars in Dress with shoals in HeightAt.
 */
using Korvane.Content.Models;

namespace Korvane.Content.Maps;

/// <summary>A chain of green headlands on white cliffs, with pines, sheep and sea stacks.</summary>
internal sealed class GannetSound() : Island("gannet_sound.json")
{
    private const float Tide = -9;
    /// <summary>
    /// At -7.9, where shingle gives way to chalk; Contours and PaintOf must both use it.
    /// </summary>
    private const float CliffFoot = Tide + 1.1f;

    private static readonly Color Grass = Color.Hex(0x7DB356);
    private static readonly Color DarkGrass = Color.Hex(0x55944A);
    private static readonly Color Chalk = Color.Hex(0xDEDED6);
    private static readonly Color Shingle = Color.Hex(0xC9C2AA);

    /// <summary>
    /// Reaches the shingle 3.5 units out and the water at 10, where Cliff is already 0.4 under the
    /// sea at 3.5.
    /// </summary>
    private static readonly Curve Cove = Curve.Linear((0, 0), (1, -0.3f), (3.5f, CliffFoot), (10, Tide), (26, Tide - 5.5f));
    private static readonly Curve Cliff = Curve.Linear((0, 0), (1, -0.3f), (3.5f, Tide - 0.4f), (18, Tide - 5.5f));

    /// <summary>
    /// All three stand within the radius of the mound at (-44, 2), so they share one hill.
    /// </summary>
    private static readonly Vector2[] Turbines = [new(-44, 2), new(-52, -12), new(-40, 18)];

    /// <summary>The tops of the sea stacks.</summary>
    private static readonly Vector3[] Stacks =
    [
        new(-38, -1, -118), new(-47, -4, -124), new(34, -2, -116), new(41, -5, -109), new(-28, 0, -56), new(-36, -4, -48),
        new(38, 1, 6), new(46, -3, 14), new(52, -6, 5), new(-36, -1, 48), new(22, 2, 118), new(31, -2, 124), new(-2, -1, 134),
    ];

    protected override Rect Area => new(-92, -148, 186, 306);

    protected override float SeaLevel => Tide;

    protected override Sea Sea { get; } = new()
    {
        Shore = Color.Hex(0xA5E6DA),
        Shallows = Color.Hex(0x47BFC9),
        Deep = Color.Hex(0x1A6298),
    };

    protected override Lighting Lighting { get; } = new()
    {
        ToSun = new(0.5f, 0.7f, -0.52f),
        Sun = new(0.54f, 0.47f, 0.32f),
        SkyLight = new(0.6f, 0.69f, 0.82f),
        GroundLight = new(0.6f, 0.64f, 0.7f),
        Horizon = Color.Hex(0xD3E9F2),
    };

    protected override float[] Contours => [CliffFoot];

    protected override (Color Earth, Color Fringe) TrackColors => (Color.Hex(0xC4BBA2), Color.Hex(0x8FB064));

    protected override Mound[] Mounds { get; } =
    [
        new(-34, -84, 16, Height: 6),
        new(30, -80, 11, Height: 3),
        new(50, -30, 17, Height: 7),
        new(-44, 2, 21, Height: 3),
        new(42, 62, 18, Height: 8),
        new(-48, 106, 17, Height: 5),
        new(-18, 122, 10, Height: 2),
    ];

    protected override float HeightAt(Vector2 place)
    {
        // The wander only pushes the coast outwards, by 0 to 8 units, and fades to nothing near
        // the causeways.
        var offshore = Offshore(place, wander: 8);
        // Noise of 0 blends cove and cliff equally; beyond 0.25 either way only one of them is
        // left.
        var shelter = Maths.SmoothStep(0.5f + 2 * ValueNoise.Smooth(place, 30, seed: 8));
        var height = Maths.Lerp(Cliff.Evaluate(offshore), Cove.Evaluate(offshore), shelter) + Upland(place);

        // Each stack stands on a shoal of its own, for the surf to break on.
        foreach (var stack in Stacks)
            height = MathF.Max(height, Tide + 0.4f - 0.55f * MathF.Max(0, Vector2.Distance(place, stack.XZ) - 3));
        return height;
    }

    /// <summary>
    /// Steep ground turns to chalk only below 0, so that steep hillsides above the level ground
    /// stay green.
    /// </summary>
    protected override Paint PaintOf(Face face) => face switch
    {
        { Center.Y: < CliffFoot } => Shingle,
        { Normal.Y: < 0.72f, Center.Y: < 0 } or { Center.Y: < -3 } => Chalk,
        _ => Color.Lerp(DarkGrass, Grass, 0.65f + 0.6f * ValueNoise.Smooth(face.Center.XZ, 12, seed: 6, octaves: 2)),
    };

    protected override void Dress(Dresser dresser)
    {
        // Landmarks and stacks go down first, unchecked, and the props after them are fitted into
        // the room that is left.
        var rocks = new Rocks(Chalk, Grass);
        dresser.Put(Landmarks.Lighthouse, dresser.Ground(-16, 124), yaw: 10, scale: 1.15f);
        dresser.Put(Landmarks.StoneCircle, dresser.Ground(30, -80));
        dresser.Put(Landmarks.RadarDome, dresser.Ground(42, 62), yaw: 160);
        dresser.Put(HarbourProps.Freighter, dresser.Water(-80, 66), yaw: 20);
        foreach (var turbine in Turbines)
            dresser.Put(Landmarks.WindTurbine, TurbineFoot(turbine), yaw: 150);
        foreach (var top in Stacks)
        {
            // Stack carries the pillar down below the sea by itself, so only the top is given.
            dresser.Stack(dresser.AnyOf(rocks.Crags), top, dresser.Between(2.4f, 3.2f));
            // A lower shoulder beside each stack, halfway down to a point on the water: a top at
            // (38, 1, 6) gets one at (40.5, -4, 4.5).
            dresser.Stack(dresser.AnyOf(rocks.Crags), Vector3.Lerp(top, dresser.Water(top.X + 5, top.Z - 3), 0.5f), 1.9f);
        }

        dresser.Fence(CampProps.StoneWall, place => ValueNoise.Smooth(place, 15, seed: 2) > 0);
        dresser.LineTracks(CampProps.LampPost);
        dresser.Furnish(CampProps.Kit);
        // The limit on height keeps crags on the sea cliffs and off the hillsides.
        dresser.Buttress(rocks.Crags, 3.7f, (2.2f, 3.5f), spot => spot is { Slope: > 1.3f, Height: < -1 });
        dresser.Scatter(3.45f, (0.7f, 1.25f), Tree, elbowRoom: 0.65f);
        dresser.Scatter(3.4f, (0.6f, 1.6f), spot => IsRockfall(spot) ? rocks.Boulders : null, elbowRoom: 0.5f);
        // Comes last, so the small growth and the sheep take only what room the trees and boulders
        // leave.
        dresser.Scatter(3.2f, (0.8f, 1.2f), Pasture, elbowRoom: 0.6f);
    }

    protected override MeshBuilder Skyline() => Distance.Archipelago(Chalk, DarkGrass, Color.Hex(0x8D9A8A), height: 30);

    /// <summary>
    /// The towers are part of the props mesh, so only the blades are objects here. Place and yaw of
    /// 150 must match those in Dress. The roll of 7 * X starts each rotor at its own angle, and as
    /// they turn at one speed they stay out of step.
    /// </summary>
    protected override IEnumerable<SceneObject> Life() =>
    [
        .. Turbines.Select(turbine => new SceneObject("Turbine").At(TurbineFoot(turbine)).Turned(0, 150, 0).Holding(
            Unshadowed("Blades", Landmarks.TurbineBlades).At(Landmarks.TurbineHub).Turned(0, 0, 7 * turbine.X)
                .With(new Spinner(Vector3.Forward, 70)))),
        Moored(HarbourProps.Trawler, -26, -32, yaw: 60),
        Moored(HarbourProps.PatrolBoat, 66, 20, yaw: 330),
        Moored(HarbourProps.Yacht, 26, 98, yaw: 140),
        Gulls(-30, 4, -54),
        Gulls(40, 5, 10),
    ];

    /// <summary>
    /// Where the patch is 0, spots with luck up to 0.55 get a tree; from 0.225 up all pass, and
    /// below -0.275 none does.
    /// </summary>
    private static Mesh[]? Tree(Spot spot) => spot switch
    {
        { Slope: > 0.8f } or { Beyond: < -4 } or { Height: < -0.8f } => null,
        _ when 2 * spot.Patch(14, seed: 3) < spot.Luck - 0.55f => null,
        { Luck: < 0.07f } => Flora.Broadleaves,
        _ => Flora.Pines,
    };

    /// <summary>
    /// A band from 0.7 under the water to the top of the shingle. Luck plays no part, so boulders
    /// lie close within a patch.
    /// </summary>
    private static bool IsRockfall(Spot spot) => spot.Height is > Tide - 0.7f and < CliffFoot && spot.Patch(8, seed: 5) > 0.25f;

    /// <summary>
    /// Sheep read the same noise as Tree, with the same size and seed, and need less than -0.3,
    /// where no tree can grow; change both together. Luck above 0.6 is tested for sheep before
    /// flowers and grass, which take what falls through.
    /// </summary>
    private static Mesh[]? Pasture(Spot spot) => spot switch
    {
        { Slope: > 0.6f } or { Height: < -0.8f } => null,
        { Beyond: > -3, Luck: < 0.14f } => Flora.Gorse,
        { Beyond: > 0, Luck: > 0.6f } when spot.Patch(14, seed: 3) < -0.3f => [Landmarks.Sheep],
        { Slope: < 0.1f, Luck: > 0.65f } when spot.Patch(7, seed: 13) > 0.25f => Flora.Flowers,
        { Luck: > 0.88f } => Flora.Grass,
        _ => null,
    };

    /// <summary>
    /// Asks HeightAt and not the dresser's land, as Life has no dresser; tower and blades thus get
    /// the very same height.
    /// </summary>
    private Vector3 TurbineFoot(Vector2 place) => new(place.X, HeightAt(place), place.Y);
}
