using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

public static class Smokes
{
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
        Mix(new ParticleEmitter(EffectShape.Spark)
        {
            Loops = true,
            Duration = 0.7f,
            Burst = 7,
            Shape = EmitShape.Dome(),
            Facing = ParticleFacing.Velocity,
            Lifetime = (0.3f, 0.55f),
            Speed = (3, 7),
            Gravity = 14,
            Size = 0.25f,
            SizeOverLife = Shrink,
            Color = new((0, Color.White), (0.5f, Hues.Yellow)),
        }).At(radius * 0.4f, 2.5f, -radius * 0.4f));
}
