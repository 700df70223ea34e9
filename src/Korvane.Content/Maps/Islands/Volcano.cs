using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <summary>A cone that rises from the sea, with a lake of lava in its crater, streams down its sides and a plume.</summary>
/// <param name="vent">The middle of its foot, at sea level.</param>
/// <param name="streams">The bearing of each.</param>
internal sealed class Volcano(Vector3 vent, float scale, params float[] streams)
{
    private const float CraterRadius = 6.5f;
    private const float RimHeight = 25;
    private const float FootRadius = 31;

    private static readonly Paint Crust = Paint.Glowing(Color.Hex(0x4A2C2A), 0.3f);
    private static readonly Paint Lava = Paint.Glowing(Color.Hex(0xF2591F));
    private static readonly Paint HotLava = Paint.Glowing(Color.Hex(0xFFB830));

    /// <summary>Height by distance from the vent, at a scale of 1.</summary>
    private static readonly Curve Profile = Curve.Linear(
        (3, RimHeight - 5), (CraterRadius, RimHeight), (8, RimHeight - 1), (15, 13), (23, 5), (FootRadius, 0.6f), (52, -12));

    public float HeightAt(Vector2 place)
    {
        // Gullies run down the cone, deepest towards its foot.
        var outwards = (place - vent.XZ) / scale;
        var gullies = 0.16f * ValueNoise.Smooth(outwards.Normalized * 10, 3, seed: 2) * Maths.SmoothStep(outwards.Length() / 20);
        return vent.Y + scale * Profile.Evaluate(outwards.Length() * (1 + gullies));
    }

    public bool Covers(Vector2 place) => Vector2.Distance(place, vent.XZ) < scale * FootRadius + 2 * ValueNoise.Smooth(place, 6);

    public Mesh Lavas(Func<Vector2, Vector3> ground) => Group(
        Disc(scale * (CraterRadius - 1.2f), HotLava, sides: 9, rim: Lava).At(vent + scale * (RimHeight - 3) * Vector3.Up),
        Group(streams.Select(bearing => Stream(bearing, ground)))).Build();

    public SceneObject Plume() => new SceneObject("Plume").At(vent + scale * (RimHeight - 1) * Vector3.Up).Scaled(scale)
        .With(new ParticleEmitter(EffectShape.Puff)
        {
            Loops = true,
            Rate = 2,
            Shape = EmitShape.Dome(2),
            Lifetime = (6, 8),
            Size = (6, 9),
            SizeOverLife = Curve.Linear((0, 0.6f), (1, 1.7f)),
            Wind = new(1.1f, 2.2f, 0.4f),
            Brightness = (0.85f, 1.1f),
            Color = ColorRamp.Swelling(Color.Hex(0x9C9290, 0.8f)),
        });

    /// <summary>It winds down from the crater, and narrows and cools as it goes.</summary>
    private MeshBuilder Stream(float bearing, Func<Vector2, Vector3> ground)
    {
        var length = Maths.RoundToInt(scale * (19 + 5 * ValueNoise.White((int)bearing, 0)));
        var course = Enumerable.Range(0, length + 1).Select(step => step * Vector3.Forward).ToList();
        return Group(Band(Crust, Crust, 3, 0.18f), Band(Lava, Crust, 1.8f, 0.3f), Band(HotLava, Lava, 0.6f, 0.42f));

        MeshBuilder Band(Paint hot, Paint cooled, float width, float lift) => Strip(course, width, hot)
            .Tinted((point, _) => Paint.Lerp(hot, cooled, 2 * point.Z / length - 1.2f))
            .Warped(point => ground(Winding(point)) + lift * Vector3.Up);

        Vector2 Winding(Vector3 point)
        {
            var swell = MathF.Sqrt(1.02f - point.Z / length) * (1 + 0.3f * ValueNoise.White((int)point.Z, length));
            var meander = 0.09f * point.Z * MathF.Sin(0.5f * point.Z + bearing);
            var fromVent = new Vector3(point.X * swell + meander, 0, point.Z + scale * (CraterRadius - 2));
            return (vent + Quaternion.Euler(0, bearing, 0).Rotate(fromVent)).XZ;
        }
    }
}
