/*
 * Turns a few arguments, such as radius, speed and seconds, into fully configured particle
 * emitters, which Mix gathers on one scene object. Most emitters fire a single burst, some after a
 * delay; Plume, Flames and Exhaust keep emitting. Pairs are low and high bounds, so the seconds
 * passed in are usually the longest life, not the average. Negative gravity makes particles rise
 * and positive gravity pulls them down. Each call returns a new emitter, but the static curves,
 * ramps and meshes are shared between them.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

/// <summary>
/// The ingredients that effects are mixed from. Few, large and short-lived particles read best from afar, and keep the
/// number of pixels that are drawn over low.
/// </summary>
internal static class Emitters
{
    /// <summary>
    /// Degrees between neighbours in Spiral. Indices 0 to 3 point at 0, 137.5, 275 and 52.5
    /// degrees, so each new direction falls in a gap left by earlier ones.
    /// </summary>
    private const float GoldenAngle = 137.5f;

    /// <summary>
    /// Smoke, Plume and Exhaust share this wind, so their clouds drift the same way. It has no
    /// vertical part; rising comes from gravity or speed.
    /// </summary>
    public static readonly Vector3 Breeze = new(0.7f, 0, 0.35f);
    /// <summary>
    /// Ends above 1, so a particle outgrows its stated size: the largest puff of a Fire of radius 3
    /// is 4.8 and finishes at 6.
    /// </summary>
    public static readonly Curve Swell = Curve.Linear((0, 0.4f), (0.2f, 0.85f), (1, 1.25f));
    /// <summary>
    /// Ends at 0, which lets sparks and streamers vanish without their colour having to fade.
    /// </summary>
    public static readonly Curve Shrink = Curve.Linear((0, 1), (0.6f, 0.8f), (1, 0));
    /// <summary>
    /// Grows in over the first fifth and ends at 0. Glitter and Motes rely on that end, because
    /// their ramps finish on a colour that is not made transparent.
    /// </summary>
    public static readonly Curve Pop = Curve.Linear((0, 0.2f), (0.2f, 1), (0.7f, 0.85f), (1, 0));
    /// <summary>
    /// Only the last key is transparent, so flame stays nearly solid for three quarters of its life
    /// and turns to soot while it fades. In a life of 0.6 seconds, yellow comes at 0.12 and orange
    /// at 0.3.
    /// </summary>
    public static readonly ColorRamp Burning = new(
        (0, Hues.WhiteHot), (0.2f, Hues.Yellow), (0.5f, Hues.Orange), (0.74f, Hues.Ember.WithAlpha(0.9f)),
        (1, Hues.Soot.WithAlpha(0)));

    /// <summary>
    /// Straight pieces that slow down like a shock wave. It must end at 1 for Wave to reach the
    /// radius asked for: with radius 10 the ring is 3 across at birth, 12 after a fifth of its life
    /// and 20 at the end.
    /// </summary>
    private static readonly Curve Spread = Curve.Linear((0, 0.15f), (0.2f, 0.6f), (0.5f, 0.88f), (1, 1));

    /// <summary>
    /// Built on first use and then kept, so all debris draws on the same three meshes. Fixed seeds
    /// give the jittered shards the same shape on every run. They are white, which leaves the
    /// colour to the emitter.
    /// </summary>
    private static Mesh[] Shards => field ??=
    [
        Box(0.9f, 0.15f, 0.6f, Color.White).Jittered(amount: 0.12f, seed: 1).Build(),
        Cone(0.45f, 0.7f, Color.White, sides: 4).Jittered(amount: 0.12f, seed: 2).Build(),
        Box(0.2f, 0.2f, 1.2f, Color.White).Build(),
    ];

    /// <summary>
    /// Accepts any Behaviour, so arcs can be mixed with emitters. Parts are added in the order
    /// given, and no parts give an empty object. The result is always a new object, which callers
    /// may move, nest or give sounds without touching another effect.
    /// </summary>
    public static SceneObject Mix(params ReadOnlySpan<Behaviour> parts)
    {
        var mix = new SceneObject();
        foreach (var part in parts)
            mix.Add(part);
        return mix;
    }

    /// <summary>Level directions that cover the circle evenly, however many of them are taken.</summary>
    public static Vector3 Spiral(int index) => Quaternion.Euler(0, index * GoldenAngle, 0).Rotate(Vector3.Forward);

    /// <summary>A star of light that stays with its object for a frame or two.</summary>
    public static ParticleEmitter Flash(float size, Color color, float seconds = 0.1f, float delay = 0) => new(EffectShape.Star)
    {
        Delay = delay,
        Burst = 1,
        Local = true,
        Lifetime = seconds,
        Size = (size * 0.85f, size),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.5f)),
        Color = new((0, color.Lighter(0.9f)), (0.35f, color.Lighter(0.5f)), (0.7f, color), (1, color.WithAlpha(0.3f))),
    };

    /// <summary>
    /// One additive sprite of exactly the given size. It has no size curve, so it goes out by
    /// fading alone, whereas Flash also shrinks.
    /// </summary>
    public static ParticleEmitter Glow(float size, Color color, float seconds = 0.2f, float delay = 0) =>
        new(EffectShape.Glow, additive: true)
        {
            Delay = delay,
            Burst = 1,
            Local = true,
            Lifetime = seconds,
            Size = size,
            Color = ColorRamp.Fading(color),
        };

    /// <summary>A ball of flame that bursts out to a radius, cools to soot and rises.</summary>
    public static ParticleEmitter Fire(float radius, int count, float seconds = 0.6f, float delay = 0) => new(EffectShape.Puff)
    {
        Delay = delay,
        Burst = count,
        Shape = EmitShape.Dome(radius * 0.3f),
        Lifetime = (seconds * 0.5f, seconds),
        Speed = (radius * 2.5f, radius * 6),
        Drag = 6,
        Gravity = -radius * 3,
        Size = (radius * 1.1f, radius * 1.6f),
        SizeOverLife = Swell,
        Spin = (-70, 70),
        Color = Burning,
    };

    /// <summary>The white heat in the middle of a fire, laid over it.</summary>
    public static ParticleEmitter Heart(float radius, float seconds, float delay = 0) => new(EffectShape.Puff, additive: true)
    {
        Delay = delay,
        Burst = 3,
        Shape = EmitShape.Dome(radius * 0.25f),
        Lifetime = (seconds * 0.7f, seconds),
        Speed = (radius, radius * 3),
        Drag = 6,
        Gravity = -radius * 3,
        Size = (radius, radius * 1.3f),
        SizeOverLife = Pop,
        Color = ColorRamp.Fading(Hues.WhiteHot, Hues.Yellow, Hues.Orange.WithAlpha(0.6f)),
    };

    /// <summary>
    /// Seconds is the longest life and the shortest is 0.6 of it: 1.6 gives 0.96 to 1.6. Delay
    /// comes on top, so an effect's linger should cover both; Demolition's smoke ends by 2.2 + 0.15
    /// = 2.35, inside its 2.4. Speed and lift grow with the radius, which keeps large and small
    /// clouds alike in shape.
    /// </summary>
    public static ParticleEmitter Smoke(float radius, int count, Color color, float seconds = 1.6f, float delay = 0) =>
        new(EffectShape.Puff)
        {
            Delay = delay,
            Burst = count,
            Shape = EmitShape.Dome(radius * 0.5f),
            Lifetime = (seconds * 0.6f, seconds),
            Speed = (radius, radius * 2.6f),
            Drag = 3,
            Gravity = -radius * 2.4f,
            Wind = Breeze,
            Size = (radius * 1.2f, radius * 1.7f),
            SizeOverLife = Swell,
            Spin = (-30, 30),
            Brightness = (0.8f, 1.25f),
            Color = ColorRamp.Swelling(color),
        };

    /// <summary>A skirt of cloud that rolls out along the ground.</summary>
    public static ParticleEmitter Skirt(float radius, int count, ColorRamp color, float seconds = 0.9f, float puff = 2.4f) =>
        new(EffectShape.Puff)
        {
            Burst = count,
            Shape = EmitShape.Ring(radius * 0.3f),
            Lifetime = (seconds * 0.7f, seconds),
            Speed = (radius * 2.2f, radius * 3),
            Drag = 4,
            Gravity = -2.5f,
            Size = (puff * 0.75f, puff),
            SizeOverLife = Swell,
            Spin = (-50, 50),
            Color = color,
        };

    /// <summary>
    /// Life is fixed at 0.2 to 0.5 seconds, so reach depends on speed, not on a duration. Facing
    /// along the velocity makes each spark point the way it flies, even as gravity bends its path.
    /// </summary>
    public static ParticleEmitter Sparks(int count, float speed, Color color, float size = 0.3f, float delay = 0) =>
        new(EffectShape.Spark)
        {
            Delay = delay,
            Burst = count,
            Lifetime = (0.2f, 0.5f),
            Speed = (speed * 0.5f, speed),
            Drag = 2,
            Gravity = 14,
            Size = size,
            SizeOverLife = Shrink,
            Facing = ParticleFacing.Velocity,
            Color = new((0, color.Lighter(0.7f)), (0.5f, color)),
        };

    /// <summary>Burning fragments that are thrown up and draw arcs.</summary>
    public static ParticleEmitter Streamers(int count, float speed, float delay = 0) => new(EffectShape.Spark)
    {
        Delay = delay,
        Burst = count,
        Shape = EmitShape.Cone(degrees: 62),
        Lifetime = (0.6f, 1.1f),
        Speed = (speed * 0.6f, speed),
        Drag = 0.8f,
        Gravity = 20,
        Size = (0.8f, 1.2f),
        SizeOverLife = Shrink,
        Color = Hues.WhiteHot,
        Trail = new(Seconds: 0.3f, Width: 0.9f, ColorRamp.Fading(Hues.Yellow, Hues.Orange, Hues.Ash), TailWidth: 0.5f),
    };

    /// <summary>
    /// Uses solid meshes instead of a flat shape. The size curve starts its fall at 0.8, so a shard
    /// that lives 2 seconds shrinks away in its last 0.4.
    /// </summary>
    public static ParticleEmitter Debris(int count, float speed) => new()
    {
        Meshes = Shards,
        Burst = count,
        Shape = EmitShape.Cone(degrees: 50, radius: 0.8f),
        Lifetime = (1.5f, 2.2f),
        Speed = (speed * 0.55f, speed),
        Gravity = 24,
        Floor = 0.2f,
        Size = (0.8f, 1.6f),
        SizeOverLife = Curve.Linear((0.8f, 1), (1, 0)),
        Spin = (250, 650),
        Brightness = (0.5f, 1.2f),
        Color = Hues.Ash,
    };

    /// <summary>A ring that spreads to a radius, lying level or facing the camera.</summary>
    public static ParticleEmitter Wave(
        float radius, Color color, float seconds = 0.4f, float delay = 0, ParticleFacing facing = ParticleFacing.Up) =>
        new(EffectShape.Ring)
        {
            Delay = delay,
            Burst = 1,
            Local = true,
            Facing = facing,
            Lifetime = seconds,
            Size = radius * 2,
            SizeOverLife = Spread,
            Color = ColorRamp.Fading(color.Lighter(0.5f), color),
        };

    /// <summary>Twinkles that fly outwards and drift up.</summary>
    public static ParticleEmitter Glitter(int count, float radius, Color color, float size = 0.8f) => new(EffectShape.Star)
    {
        Burst = count,
        Local = true,
        Shape = EmitShape.Sphere(radius * 0.3f),
        Lifetime = (0.5f, 0.9f),
        Speed = (radius * 2, radius * 4),
        Drag = 4,
        Gravity = -4,
        Size = (size * 0.6f, size),
        SizeOverLife = Pop,
        Angle = 0,
        Color = new((0, color.Lighter(0.6f)), (0.5f, color)),
    };

    /// <summary>A steady column of smoke.</summary>
    public static ParticleEmitter Plume(float rate, float size, Color color, float seconds) => new(EffectShape.Puff)
    {
        Loops = true,
        Rate = rate,
        Shape = EmitShape.Cone(degrees: 12, size * 0.2f),
        Lifetime = (seconds * 0.8f, seconds),
        Speed = (2, 2.8f),
        Wind = Breeze,
        Size = (size * 0.8f, size),
        SizeOverLife = Curve.Linear((0, 0.4f), (0.3f, 0.8f), (1, 1.3f)),
        Spin = (-25, 25),
        Brightness = (0.85f, 1.3f),
        Color = ColorRamp.Swelling(color),
    };

    /// <summary>Tongues of fire that keep rising from a patch; with a duration they go out after it.</summary>
    public static ParticleEmitter Flames(float rate, float radius, float size, float? seconds = null) => new(EffectShape.Flame)
    {
        Loops = seconds is null,
        Duration = seconds ?? 1,
        Rate = rate,
        Local = true,
        Shape = EmitShape.Cone(degrees: 6, radius),
        Lifetime = (0.4f, 0.65f),
        Speed = (size * 0.7f, size * 1.3f),
        Size = (size * 0.7f, size),
        SizeOverLife = Pop,
        Color = new((0, Hues.Yellow.Lighter(0.4f)), (0.3f, Hues.Yellow), (0.6f, Hues.Orange), (1, Hues.Ember.WithAlpha(0.6f))),
    };

    /// <summary>The smoke that a rocket leaves along its way.</summary>
    public static ParticleEmitter Exhaust(float size, Color color, float seconds) => new(EffectShape.Puff)
    {
        Loops = true,
        RatePerDistance = 1.3f / size,
        Lifetime = (seconds * 0.6f, seconds),
        Speed = (0.2f, 0.8f),
        Wind = Breeze,
        Size = (size * 0.8f, size * 1.1f),
        SizeOverLife = Curve.Linear((0, 0.5f), (0.3f, 1), (1, 1.4f)),
        Spin = (-60, 60),
        Color = new((0, Hues.Yellow.WithAlpha(0.8f)), (0.1f, color), (1, color.WithAlpha(0))),
    };
}
