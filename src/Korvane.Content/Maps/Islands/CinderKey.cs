using Korvane.Content.Models;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <summary>A hook of basalt and ochre grass round a smoking cone, in the light of late afternoon.</summary>
internal sealed class CinderKey() : Island("cinder_key.json")
{
    private const float Tide = -4.5f;
    private const float SandLine = Tide + 1.5f;
    private const float CraterRadius = 6.5f;
    private const float RimHeight = 21;
    private const float LavaLevel = RimHeight - 2.6f;

    private static readonly Vector2 Vent = new(2, -8);
    private static readonly Color Ochre = Color.Hex(0xBBA655);
    private static readonly Color Olive = Color.Hex(0x8B9647);
    private static readonly Color Basalt = Color.Hex(0x5E5C62);
    private static readonly Color Scoria = Color.Hex(0x86564A);
    private static readonly Color BlackSand = Color.Hex(0x504F54);
    private static readonly Paint Crust = Paint.Glowing(Color.Hex(0x4A2C2A), 0.3f);
    private static readonly Paint Lava = Paint.Glowing(Color.Hex(0xF2591F));
    private static readonly Paint HotLava = Paint.Glowing(Color.Hex(0xFFB830));

    private static readonly Curve Beach = Curve.Linear((0, 0), (1, -0.3f), (4, SandLine), (10, Tide), (26, Tide - 5.5f));
    private static readonly Curve Cliff = Curve.Linear((0, 0), (0.8f, -0.2f), (2.8f, Tide - 0.4f), (17, Tide - 5.5f));

    /// <summary>Height by distance from the vent.</summary>
    private static readonly Curve Cone = Curve.Linear(
        (3, RimHeight - 5), (CraterRadius, RimHeight), (8, RimHeight - 1), (15, 9), (23, 1), (31, Tide + 0.6f), (52, Tide - 6));

    protected override Rect Area => new(-122, -102, 244, 216);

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

    protected override float[] Contours => [SandLine];

    protected override (Color Earth, Color Fringe) TrackColors => (Color.Hex(0x8E7864), Color.Hex(0xB3945A));

    protected override Mound[] Mounds { get; } =
    [
        new(-84, -28, 13, Height: 7),
        new(-58, 66, 14, Height: 8),
        new(50, 66, 14, Height: 6),
        new(88, 26, 11, Height: 7),
        new(-22, 12, 10),
        new(58, -34, 6, Height: 2),
    ];

    protected override float HeightAt(Vector2 place)
    {
        var offshore = Offshore(place, wander: 7);
        var shelter = Maths.SmoothStep(0.6f + 2 * ValueNoise.Smooth(place, 28, seed: 12));
        var hook = Maths.Lerp(Cliff.Evaluate(offshore), Beach.Evaluate(offshore), shelter) + Upland(place);

        // Gullies run down the cone, deepest towards its foot.
        var fromVent = place - Vent;
        var gullies = 1 + 0.16f * ValueNoise.Smooth(fromVent.Normalized * 10, 3, seed: 2) * Maths.SmoothStep(fromVent.Length() / 20);
        return MathF.Max(hook, Cone.Evaluate(fromVent.Length() * gullies));
    }

    protected override Paint PaintOf(Face face) => face.Center switch
    {
        { Y: < SandLine } => BlackSand,
        var center when IsOnCone(center) => Color.Lerp(Basalt, Scoria, (center.Y - 5) / 13 + 0.3f * ValueNoise.White(center)),
        var center when face.Normal.Y < 0.76f || center.Y < -1.5f => Basalt,
        var center => Color.Lerp(Olive, Ochre, 0.65f + 0.8f * ValueNoise.Smooth(center.XZ, 11, seed: 4, octaves: 2)),
    };

    protected override void Dress(Dresser dresser)
    {
        var rocks = new Rocks(Basalt, Ochre);
        dresser.Put(Disc(5.4f, HotLava, sides: 9, rim: Lava).Build(), new(Vent.X, LavaLevel, Vent.Y));
        foreach (var (bearing, length) in new[] { (165, 25), (225, 20), (280, 13), (20, 17), (95, 22) })
            dresser.Put(LavaFlow(dresser, bearing, length), Vector3.Zero, yaw: 0, Vector3.One);

        dresser.Put(Landmarks.RadioMast, dresser.Ground(-58, 66), yaw: 140);
        dresser.Put(Landmarks.RadarDome, dresser.Ground(88, 26), yaw: 250);
        dresser.Put(HarbourProps.Wreck, dresser.Water(-80, -70), yaw: 60);
        dresser.Put(HarbourProps.Wreck, dresser.Water(2, 78), yaw: 250, scale: 0.8f);

        dresser.Fence(CampProps.WireFence, place => ValueNoise.Smooth(place, 16, seed: 6) > 0);
        dresser.LineTracks(CampProps.LampPost);
        dresser.Furnish(CampProps.Kit);
        dresser.Buttress(rocks.Crags, 2.8f, (1.4f, 2.4f), spot => spot.Slope > 1 && !IsOnCone(spot.Ground));
        dresser.Scatter(3.7f, (0.8f, 1.3f), Tree, elbowRoom: 0.6f);
        dresser.Scatter(3.2f, (0.5f, 1.6f), spot => IsStrewn(spot) ? rocks.Boulders : null, elbowRoom: 0.5f);
        dresser.Scatter(2.9f, (0.7f, 1.2f), Undergrowth, elbowRoom: 0.6f);
    }

    protected override MeshBuilder Skyline() => Distance.Archipelago(BlackSand, Basalt, Scoria, height: 34);

    protected override IEnumerable<SceneObject> Life() =>
    [
        new SceneObject("Plume").At(Vent.X, RimHeight - 1, Vent.Y).With(new ParticleEmitter(EffectShape.Puff)
        {
            Loops = true,
            Rate = 2.2f,
            Shape = EmitShape.Dome(2),
            Lifetime = (6, 8),
            Size = (6, 9),
            SizeOverLife = Curve.Linear((0, 0.6f), (1, 1.7f)),
            Wind = new(1.1f, 2.2f, 0.4f),
            Brightness = (0.85f, 1.1f),
            Color = ColorRamp.Swelling(Color.Hex(0x9C9290, 0.8f)),
        }),
        Moored(HarbourProps.PatrolBoat, 34, -46, yaw: 140),
        Moored(HarbourProps.Trawler, -92, 38, yaw: 20),
        Gulls(-70, 7, -68),
    ];

    private static bool IsOnCone(Vector3 point) =>
        Vector2.Distance(point.XZ, Vent) < 31 + 2 * ValueNoise.Smooth(point.XZ, 6, seed: 1);

    /// <summary>A stream that winds down from the crater, and narrows and cools as it goes.</summary>
    private static Mesh LavaFlow(Dresser dresser, float bearing, int length)
    {
        var course = Enumerable.Range(0, length + 1).Select(step => new Vector3(0, 0, step)).ToList();
        return Group(Stream(Crust, 3, 0.18f), Stream(Lava, 1.8f, 0.3f), Stream(HotLava, 0.6f, 0.42f)).Build();

        MeshBuilder Stream(Paint paint, float width, float lift) => Strip(course, width, paint)
            .Tinted((point, hot) => Paint.Lerp(hot, paint == HotLava ? Lava : Crust, 2 * point.Z / length - 1.2f))
            .Warped(point => Draped(point) + lift * Vector3.Up);

        Vector3 Draped(Vector3 point)
        {
            var swell = MathF.Sqrt(1.02f - point.Z / length) * (1 + 0.3f * ValueNoise.White((int)point.Z, length));
            var meander = 0.09f * point.Z * MathF.Sin(0.5f * point.Z + bearing);
            var place = Quaternion.Euler(0, bearing, 0).Rotate(new(point.X * swell + meander, 0, point.Z + CraterRadius - 2));
            return dresser.Ground(Vent.X + place.X, Vent.Y + place.Z);
        }
    }

    private static Mesh[]? Tree(Spot spot) => spot switch
    {
        { Slope: > 0.8f } or { Beyond: < -4 } or { Height: < SandLine } => null,
        _ when IsOnCone(spot.Ground) => spot is { Height: < 3, Luck: < 0.2f } ? Flora.Snags : null,
        _ when spot.Patch(13, seed: 9) + 0.03f * spot.Beyond < spot.Luck - 0.3f => null,
        { Luck: < 0.08f } => Flora.Snags,
        { Height: < -0.2f } => Flora.Palms,
        _ => Flora.ThornTrees,
    };

    private static bool IsStrewn(Spot spot) =>
        spot.Height is > Tide - 0.7f and < 2 && spot.Beyond > -2 && spot.Patch(8, seed: 5) > 0.2f + 0.6f * spot.Luck;

    private static Mesh[]? Undergrowth(Spot spot) => spot switch
    {
        { Height: > Tide and < SandLine, Luck: < 0.05f } => [CampProps.TankTrap],
        { Slope: > 0.7f } or { Height: < -1.2f } => null,
        _ when IsOnCone(spot.Ground) => null,
        { Beyond: > -3, Luck: < 0.16f } => Flora.Scrub,
        { Beyond: > -8, Luck: < 0.24f } => Flora.Agaves,
        { Luck: > 0.82f } => Flora.DryGrass,
        _ => null,
    };
}
