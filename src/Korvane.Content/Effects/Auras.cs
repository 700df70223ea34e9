using Korvane.Content.Sounds;
using Korvane.Play.Effects;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>What surrounds a unit, helicopter or structure alike, while it carries a status effect.</summary>
internal static class Auras
{
    private const float BodyRadius = 2.4f;

    public static FxSimple Repair { get; } = Lasting("aura_repair", 1, () => Mix(
        Heartbeat(Hues.Green), Flourishes.Crosses(burst: 3, loops: true)));

    public static FxSimple Haste { get; } = Lasting("aura_haste", 0.3f, () => Mix(new ParticleEmitter(EffectShape.Spark)
    {
        Loops = true,
        Rate = 40,
        Local = true,
        Shape = EmitShape.Jet(8, BodyRadius),
        Facing = ParticleFacing.Velocity,
        Stretch = 0.12f,
        Lifetime = 0.25f,
        Speed = (-18, -10),
        Size = 0.3f,
        Color = ColorRamp.Fading(Hues.WhiteHot, Hues.Yellow, Hues.Orange),
    }));

    public static FxSimple Ghost { get; } = Lasting("aura_ghost", 0.9f, () => Mix(
        Heartbeat(Hues.Cyan, ParticleFacing.Camera), Motes(Hues.Cyan, EffectShape.Star, 0.6f)));

    public static FxSimple Emp { get; } = Lasting("aura_emp", 0.5f, () => Mix(
        Motes(Hues.Cyan, EffectShape.Star, 1), new Arcs(5, 3.4f, Hues.Blue)));

    public static FxSimple Burning { get; } = Lasting("aura_burning", 1.4f, () => Mix(
        Plume(3, 1.5f, Hues.Soot.WithAlpha(0.45f), 1.2f), Flames(12, 1.6f, 1.4f)));

    public static FxSimple Shield { get; } = Lasting("aura_shield", 0, () =>
        new SceneObject().Holding(Flourishes.Shell(Hues.Blue.Lighter(0.25f))));

    public static FxSimple Fury { get; } = Lasting("aura_fury", 0.9f, () => Mix(Motes(Hues.Orange, EffectShape.Flame, 0.9f)));

    public static FxSimple Fortified { get; } = Lasting("aura_fortified", 0, () =>
        new SceneObject().Holding(Flourishes.Shell(Hues.Steel.Lighter(0.6f).WithAlpha(0.55f))));

    public static FxSimple Energised { get; } = Lasting("aura_energised", 0.1f, () => Mix(new Arcs(3, 2.2f, Hues.Blue)));

    public static FxSimple Jammed { get; } = Lasting("aura_jammed", 0.9f, () => Mix(
        Motes(Hues.Violet, EffectShape.Solid, 0.2f), new Arcs(3, 2.2f, Hues.Violet)));

    /// <summary>A shell bursting.</summary>
    public static FxSimple Shatter { get; } = Once("aura_shatter", 0.9f, () => Mix(Glitter(14, 3.2f, Hues.Steel)));

    public static FxSimple Reboot { get; } = Once("aura_reboot", 0.5f, () =>
        Mix(Sparks(8, 10, Hues.Cyan)).Sounding(SoundNames.Zap, 0.3f));

    public static FxSimple Snuff { get; } = Once("aura_snuff", 1.2f, () =>
        Mix(Smoke(1.6f, 3, Hues.Vapour.WithAlpha(0.7f), 1.2f)));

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
