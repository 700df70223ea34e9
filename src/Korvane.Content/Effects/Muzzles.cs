/*
 * Holds the settings for shots leaving a barrel, put together from two private parts: Blaze, a
 * short jet of flame with a flash, and Cough, a puff of smoke. The parts used decide the linger:
 * Blaze is over in 0.08 seconds, so guns with it alone need only 0.1, while smoke from Cough lives
 * for up to 0.7 and needs that long. Flicker stands apart, as a looping object without settings or
 * sound, for the caller to switch on and off.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>What is seen and heard at a barrel, which points along +Z.</summary>
public static class Muzzles
{
    /// <summary>
    /// Flames of 0.08 seconds and a flash of 0.07 both fit into the linger of 0.1. Adding a Cough
    /// here would call for 0.7.
    /// </summary>
    internal static FxSimple ChainGun { get; } = Once("muzzle_chain_gun", linger: 0.1f, () =>
        Blaze(size: 2, Hues.Yellow).Sounding(SoundNames.Gun));

    internal static FxSimple SentryGun { get; } = Once("muzzle_sentry", linger: 0.1f, () =>
        Blaze(size: 3.4f, Hues.Orange).Sounding(SoundNames.Gun, volume: 0.45f));

    internal static FxSimple Flak { get; } = Once("muzzle_flak", linger: 0.7f, () =>
        Blaze(size: 4.5f, Hues.Orange).With(Cough(size: 2.6f, speed: 8)).Sounding(SoundNames.Cannon, volume: 0.45f));

    internal static FxSimple Cannon { get; } = Once("muzzle_cannon", linger: 0.7f, () =>
        Blaze(size: 4, Hues.Yellow).With(Cough(size: 2, speed: 14))
            .Sounding(SoundNames.Cannon)
            .Shaking(amplitude: 0.1f, seconds: 0.2f));

    /// <summary>
    /// There is no Blaze, and the negative speed sends the smoke backwards at 1.5 to 5 units a
    /// second, since Cough takes its lower bound as 0.3 of the speed.
    /// </summary>
    internal static FxSimple Launcher { get; } = Once("muzzle_launcher", linger: 0.7f, () =>
        Mix(Cough(size: 0.8f, speed: -5), Flash(size: 2.6f, Hues.Yellow)).Sounding(SoundNames.Rocket, volume: 0.8f));

    internal static FxSimple Rack { get; } = Once("muzzle_rack", linger: 0.7f, () =>
        Mix(Cough(size: 3.4f, speed: -8), Flash(size: 6, Hues.Orange)).Sounding(SoundNames.Rocket, volume: 0.6f));

    /// <summary>
    /// The flash outlives the linger, but it starts with the 0.1 seconds of emission, so its 0.15
    /// seconds still fit into the 0.2 in all.
    /// </summary>
    internal static FxSimple Laser { get; } = Once("muzzle_laser", linger: 0.1f, () =>
        Mix(Flash(size: 3.8f, Hues.Green, seconds: 0.15f)).Sounding(SoundNames.Laser, volume: 0.45f));

    /// <summary>
    /// Arcs are lit only during emission, so emits is raised from the default 0.1 to 0.15 to let
    /// them last as long as the flash.
    /// </summary>
    internal static FxSimple Coil { get; } = Once("muzzle_coil", linger: 0.1f, () =>
        Mix(Flash(size: 5.5f, Hues.Violet, seconds: 0.15f), new Arcs(count: 3, radius: 2.6f, Hues.Violet))
            .Sounding(SoundNames.Zap, volume: 0.45f), emits: 0.15f);

    /// <summary>
    /// Two sounds are layered, each at 0.7 volume. The ring is turned to the camera.
    /// </summary>
    internal static FxSimple Rail { get; } = Once("muzzle_rail", linger: 0.5f, () =>
        Blaze(size: 7, Hues.Cyan)
            .With(Wave(radius: 4.5f, Hues.Blue, facing: ParticleFacing.Camera))
            .Sounding(SoundNames.Cannon, volume: 0.7f)
            .Sounding(SoundNames.Laser, volume: 0.7f));

    internal static FxSimple Sabot { get; } = Once("muzzle_sabot", linger: 0.7f, () =>
        Blaze(size: 4, Hues.Cyan).With(Cough(size: 1.6f, speed: 14)).Sounding(SoundNames.Cannon).Sounding(SoundNames.Laser));

    /// <summary>A silent flicker for as long as the object is active, to sit at the muzzle of a gun in a burst.</summary>
    public static SceneObject Flicker(float size = 0.9f) => Mix(new ParticleEmitter(EffectShape.Star)
    {
        Loops = true,
        Rate = 22,
        Local = true,
        Lifetime = 0.05f,
        Size = (size * 0.6f, size),
        Color = Hues.Yellow.Lighter(0.5f),
    });

    /// <summary>
    /// Speed and particle size both follow size, while the lifetime is fixed, so the flame's reach
    /// grows with it: at size 2 the particles fly at 10 to 18 units a second and get 0.8 to 1.44
    /// units far.
    /// </summary>
    private static SceneObject Blaze(float size, Color color) => Mix(
        new ParticleEmitter(EffectShape.Flame)
        {
            Burst = 3,
            Local = true,
            Shape = EmitShape.Jet(degrees: 22),
            Facing = ParticleFacing.Velocity,
            Stretch = 0.08f,
            Lifetime = 0.08f,
            Speed = (size * 5, size * 9),
            Size = size * 0.55f,
            Color = new((0, color.Lighter(0.4f)), (1, color)),
        },
        Flash(size, color, seconds: 0.07f));

    /// <summary>A puff of gun smoke; a negative speed blows it out of the back of a launcher.</summary>
    private static ParticleEmitter Cough(float size, float speed) => new(EffectShape.Puff)
    {
        Burst = 4,
        Shape = EmitShape.Jet(degrees: 25),
        Lifetime = (0.4f, 0.7f),
        Speed = (speed * 0.3f, speed),
        Drag = 5,
        Wind = Breeze,
        Size = (size * 0.7f, size),
        SizeOverLife = Swell,
        Color = ColorRamp.Swelling(Hues.Vapour.WithAlpha(0.7f)),
    };
}
