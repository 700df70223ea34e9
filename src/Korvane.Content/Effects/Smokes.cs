using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

public static class Smokes
{
    /// <summary>The seconds after a helicopter's loss at which its engine backfires.</summary>
    internal static readonly float[] EngineCoughs = [0, 0.42f, 0.8f, 1.2f];

    private static readonly ColorRamp Scorched = new(
        (0, Hues.Yellow), (0.05f, Hues.Orange), (0.12f, Hues.Soot.WithAlpha(0.8f)), (0.5f, Hues.Soot.WithAlpha(0.8f)),
        (1, Hues.Soot.WithAlpha(0)));

    /// <summary>On a badly damaged structure; it is played at its foot.</summary>
    public static FxSimple Damage { get; } = Lasting("smoke_damage", linger: 2, () => new SceneObject().Holding(
        Mix(
            Plume(rate: 4, size: 3.8f, Hues.Soot.WithAlpha(0.8f), seconds: 2),
            Flames(rate: 8, radius: 1.1f, size: 2.6f)).At(0, 3, 0)));

    public static FxSimple Ruin { get; } = Lasting("smoke_ruin", linger: 3, () => Mix(
        Plume(rate: 2.8f, size: 4.4f, Hues.Soot.Lighter(0.12f).WithAlpha(0.65f), seconds: 3),
        Flames(rate: 7, radius: 0.9f, size: 2.6f)));

    /// <summary>Thick from its first moment on, to hide that one model takes another one's place.</summary>
    public static FxSimple Building { get; } = Once("building_dust", linger: 0.9f, () => new SceneObject().Holding(
        Mix(new ParticleEmitter(EffectShape.Puff)
        {
            Burst = 22,
            Shape = EmitShape.Dome(2.4f),
            Lifetime = (0.35f, 0.75f),
            Speed = (5, 11),
            Drag = 5,
            Gravity = -1.5f,
            Size = (2.2f, 3.6f),
            SizeOverLife = Curve.Linear((0, 0.9f), (1, 1.2f)),
            Spin = (-60, 60),
            Brightness = (0.82f, 1.15f),
            Color = ColorRamp.Fading(Hues.Dust.Lighter(0.35f), Hues.Dust.Lighter(0.35f).WithAlpha(0.7f)),
        }).At(0, 2, 0)));

    /// <summary>On a helicopter with little of its hull left. The fight must stay in sight behind it.</summary>
    public static FxSimple Engine { get; } = Lasting("smoke_engine", linger: 1.2f, () => Mix(
        Trail(rate: 9, size: 1.7f, ColorRamp.Swelling(Hues.Soot.WithAlpha(0.6f)), seconds: 1.3f),
        Sputter(burst: 7, everySeconds: 0.7f, speed: 10)));

    /// <summary>On a helicopter without any hull left: a blast, and the burning, coughing engine that takes it home.</summary>
    public static FxSimple EngineFailure { get; } = Lasting("smoke_engine_failure", linger: 2.2f, () => new SceneObject()
        .Holding(EngineCoughs.Select(delay => Mix(
            Fire(radius: 0.75f, count: 4, seconds: 0.45f, delay),
            Smoke(radius: 0.8f, count: 2, Hues.Soot.WithAlpha(0.8f), seconds: 1.3f, delay),
            Sparks(count: 14, speed: 13, Hues.Yellow, size: 0.24f, delay),
            Flash(size: 4.5f, Hues.Orange, delay: delay))))
        .Holding(Mix(
            Heart(radius: 1, seconds: 0.3f),
            Streamers(count: 4, speed: 12),
            Trail(rate: 12, size: 1.6f, Scorched, seconds: 1.9f),
            Sputter(burst: 8, everySeconds: 0.25f, speed: 10),
            Flames(rate: 18, radius: 0.35f, size: 1)))
        .Holding(Mix(Debris(count: 7, speed: 22)).Scaled(0.45f))
        .Sounding(SoundNames.Explosion, volume: 0.8f)
        .Sounding(SoundNames.EngineCough)
        .Shaking(amplitude: 0.35f));

    /// <summary>One ring of dust at each activation, as when something heavy is set down.</summary>
    public static SceneObject DustBurst(float radius = 5) =>
        Mix(Skirt(radius, count: 20, ColorRamp.Swelling(Hues.Dust.Lighter(0.3f)), seconds: 1.1f, puff: radius * 0.7f))
            .At(0, 0.7f, 0);

    /// <summary>The dust and the welding sparks of a building site.</summary>
    public static SceneObject WorkDust(float radius = 2.5f) => new SceneObject().Holding(
        Mix(new ParticleEmitter(EffectShape.Puff)
        {
            Loops = true,
            Rate = 3,
            Shape = EmitShape.Ring(radius),
            Lifetime = (1.1f, 1.6f),
            Speed = (0.4f, 1),
            Gravity = -1,
            Size = (1.6f, 2.4f),
            SizeOverLife = Swell,
            Spin = (-30, 30),
            Color = ColorRamp.Swelling(Hues.Dust.Lighter(0.3f).WithAlpha(0.7f)),
        }).At(0, 0.8f, 0),
        Mix(Sputter(burst: 7, everySeconds: 0.7f, speed: 7)).At(radius * 0.4f, 2.5f, -radius * 0.4f));

    /// <summary>Smoke that rises from a hovering helicopter, and trails behind a flying one.</summary>
    private static ParticleEmitter Trail(float rate, float size, ColorRamp color, float seconds) => new(EffectShape.Puff)
    {
        Loops = true,
        Rate = rate,
        RatePerDistance = 0.9f,
        Shape = EmitShape.Dome(size * 0.2f),
        Lifetime = (seconds * 0.7f, seconds),
        Speed = (0.6f, 1.4f),
        Gravity = -2,
        Wind = Breeze,
        Size = (size * 0.8f, size * 1.2f),
        SizeOverLife = Swell,
        Spin = (-50, 50),
        Brightness = (0.8f, 1.3f),
        Color = color,
    };

    /// <summary>Showers of sparks.</summary>
    private static ParticleEmitter Sputter(int burst, float everySeconds, float speed) => new(EffectShape.Spark)
    {
        Loops = true,
        Duration = everySeconds,
        Burst = burst,
        Shape = EmitShape.Dome(),
        Facing = ParticleFacing.Velocity,
        Lifetime = (0.3f, 0.55f),
        Speed = (speed * 0.4f, speed),
        Gravity = 14,
        Size = 0.25f,
        SizeOverLife = Shrink,
        Color = new((0, Color.White), (0.5f, Hues.Yellow)),
    };
}
