/*
 * Defines the status auras as shared static effects, each with a factory that assembles its scene
 * object from emitters, arcs or a shell. Ten are made with Lasting, from looping parts or a shell;
 * Shatter, Reboot and Snuff are made with Once, from single bursts. Heartbeat and Motes supply the
 * looping rings and specks that several auras recolour.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>What surrounds a unit, helicopter or structure alike, while it carries a status effect.</summary>
internal static class Auras
{
    /// <summary>
    /// Sizes the parts together: a Heartbeat ring is 7.2 across before Swell, and Motes fill a box
    /// of 4.8 by 2.4 by 4.8.
    /// </summary>
    private const float BodyRadius = 2.4f;

    /// <summary>
    /// The linger of 1 equals the longest life of a cross; the ring lives only 0.6.
    /// </summary>
    public static FxSimple Repair { get; } = Lasting("aura_repair", linger: 1, () => Mix(
        Heartbeat(Hues.Green), Flourishes.Crosses(burst: 3, loops: true)));

    /// <summary>
    /// The negative speed sends sparks backwards along the jet. At 40 a second, living 0.25
    /// seconds, about ten are in flight at once.
    /// </summary>
    public static FxSimple Haste { get; } = Lasting("aura_haste", linger: 0.3f, () => Mix(new ParticleEmitter(EffectShape.Spark)
    {
        Loops = true,
        Rate = 40,
        Local = true,
        Shape = EmitShape.Jet(degrees: 8, BodyRadius),
        Facing = ParticleFacing.Velocity,
        Stretch = 0.12f,
        Lifetime = 0.25f,
        Speed = (-18, -10),
        Size = 0.3f,
        Color = ColorRamp.Fading(Hues.WhiteHot, Hues.Yellow, Hues.Orange),
    }));

    /// <summary>
    /// The ring faces the camera here instead of lying level. Motes live up to 0.8 seconds, within
    /// the linger of 0.9.
    /// </summary>
    public static FxSimple Ghost { get; } = Lasting("aura_ghost", linger: 0.9f, () => Mix(
        Heartbeat(Hues.Cyan, ParticleFacing.Camera), Motes(Hues.Cyan, EffectShape.Star, size: 0.6f)));

    public static FxSimple Emp { get; } = Lasting("aura_emp", linger: 0.5f, () => Mix(
        Motes(Hues.Cyan, EffectShape.Star, size: 1), new Arcs(count: 5, radius: 3.4f, Hues.Blue)));

    /// <summary>
    /// The linger of 1.4 outlasts the smoke, whose puffs live up to 1.2 seconds.
    /// </summary>
    public static FxSimple Burning { get; } = Lasting("aura_burning", linger: 1.4f, () => Mix(
        Plume(rate: 3, size: 1.5f, Hues.Soot.WithAlpha(0.45f), seconds: 1.2f), Flames(rate: 12, radius: 1.6f, size: 1.4f)));

    /// <summary>
    /// A shell has no particles that must die out, hence a linger of 0.
    /// </summary>
    public static FxSimple Shield { get; } = Lasting("aura_shield", linger: 0, () =>
        new SceneObject().Holding(Flourishes.Shell(Hues.Blue.Lighter(0.25f))));

    public static FxSimple Fury { get; } = Lasting("aura_fury", linger: 0.9f, () =>
        Mix(Motes(Hues.Orange, EffectShape.Flame, size: 0.9f)));

    /// <summary>
    /// Shell multiplies the alpha by 0.55 at the middle of its shimmer, so this one swings between
    /// 0.55 and about 0.3.
    /// </summary>
    public static FxSimple Fortified { get; } = Lasting("aura_fortified", linger: 0, () =>
        new SceneObject().Holding(Flourishes.Shell(Hues.Steel.Lighter(0.6f).WithAlpha(0.55f))));

    public static FxSimple Energised { get; } = Lasting("aura_energised", linger: 0.1f, () =>
        Mix(new Arcs(count: 3, radius: 2.2f, Hues.Blue)));

    public static FxSimple Jammed { get; } = Lasting("aura_jammed", linger: 0.9f, () => Mix(
        Motes(Hues.Violet, EffectShape.Spark, size: 0.6f), new Arcs(count: 3, radius: 2.2f, Hues.Violet)));

    /// <summary>A shell of radius 1 bursting.</summary>
    public static FxSimple Shatter { get; } = Once("aura_shatter", linger: 0.9f, () =>
        Mix(Glitter(count: 14, radius: 1, Hues.Steel, size: 0.25f)));

    public static FxSimple Reboot { get; } = Once("aura_reboot", linger: 0.5f, () =>
        Mix(Sparks(count: 8, speed: 10, Hues.Cyan)).Sounding(SoundNames.Zap, volume: 0.3f));

    public static FxSimple Snuff { get; } = Once("aura_snuff", linger: 1.2f, () =>
        Mix(Smoke(radius: 1.6f, count: 3, Hues.Vapour.WithAlpha(0.7f), seconds: 1.2f)));

    /// <summary>A ring every second.</summary>
    public static ParticleEmitter Heartbeat(Color color, ParticleFacing facing = ParticleFacing.Up) => new(EffectShape.Ring)
    {
        Loops = true,
        Burst = 1,
        Local = true,
        Facing = facing,
        Lifetime = 0.6f,
        Size = BodyRadius * 3,
        SizeOverLife = Swell,
        Color = ColorRamp.Fading(color),
    };

    /// <summary>
    /// Colour stays opaque to the end if it came so, since Pop shrinks each mote to nothing. A size
    /// of 0.6 gives motes of 0.36 to 0.6, and 16 a second keep roughly 8 to 13 alive.
    /// </summary>
    private static ParticleEmitter Motes(Color color, EffectShape shape, float size) => new(shape)
    {
        Loops = true,
        Rate = 16,
        Local = true,
        Shape = EmitShape.Box(new(BodyRadius * 2, BodyRadius, BodyRadius * 2)),
        Lifetime = (0.5f, 0.8f),
        Speed = (1, 3),
        Size = (size * 0.6f, size),
        SizeOverLife = Pop,
        Angle = 0,
        Color = new((0, color.Lighter(0.6f)), (0.6f, color)),
    };
}
