/*
 * Holds the effect settings for hits, each made once when the class initialises and shared from
 * then on. Once takes a lambda that builds the particles, so the settings keep a recipe and not a
 * live object. Emission lasts for Once's default of 0.1 seconds, and linger is the time kept after
 * it for particles to die out, so it should cover the longest life in the mix. Sounding and
 * Shaking then add a sound and a camera impulse to the mixed object.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>Where shots land. Those of towers land on the helicopter, close to the camera, and are smaller for it.</summary>
public static class Impacts
{
    /// <summary>A structure taking damage, from whatever cause.</summary>
    public static FxSimple Structure { get; } = Once("hit_structure", linger: 0.5f, () =>
        Mix(Sparks(count: 4, speed: 16, Hues.Yellow, size: 0.45f), Flash(size: 3, Hues.Yellow)));

    /// <summary>The helicopter taking damage, from whatever cause.</summary>
    public static FxSimple Hull { get; } = Once("hit_hull", linger: 0.5f, () =>
        Mix(Sparks(count: 5, speed: 12, Hues.Orange, size: 0.2f), Flash(size: 1.8f, Hues.Yellow))
            .Sounding(SoundNames.HullHit, volume: 0.6f));

    /// <summary>
    /// The smoke has the longest life given here, 0.6 seconds, and linger matches it. If the smoke
    /// is to hang longer, raise both.
    /// </summary>
    internal static FxSimple Bullet { get; } = Once("hit_bullet", linger: 0.6f, () => Mix(
            Smoke(radius: 1.3f, count: 1, Hues.Dust, seconds: 0.6f),
            Sparks(count: 5, speed: 22, Hues.Yellow, size: 0.5f),
            Flash(size: 4.5f, Hues.Yellow))
        .Sounding(SoundNames.Hit, volume: 0.8f));

    internal static FxSimple Ricochet { get; } = Once("hit_ricochet", linger: 0.5f, () =>
        Mix(Sparks(count: 3, speed: 14, Hues.Orange, size: 0.2f), Flash(size: 1.8f, Hues.Orange)));

    internal static FxSimple Rocket { get; } = Once("hit_rocket", linger: 1.3f, () =>
        Explosions.Blast(radius: 2.4f).Sounding(SoundNames.SmallExplosion, volume: 0.8f));

    /// <summary>
    /// The same Blast as Rocket's, made heavier by streamers and by a ring of radius 9, almost
    /// three times the blast's own 3.2.
    /// </summary>
    internal static FxSimple Shell { get; } = Once("hit_shell", linger: 1.3f, () =>
        Explosions.Blast(radius: 3.2f)
            .With(Streamers(count: 4, speed: 16))
            .With(Wave(radius: 9, Hues.WhiteHot, seconds: 0.3f))
            .Sounding(SoundNames.Explosion, volume: 0.8f)
            .Shaking(amplitude: 0.15f, seconds: 0.25f));

    internal static FxSimple Scorch { get; } = Once("hit_scorch", linger: 0.7f, () => Mix(
        Smoke(radius: 1.3f, count: 1, Hues.Soot, seconds: 0.7f),
        Fire(radius: 1.4f, count: 2, seconds: 0.35f),
        Sparks(count: 3, speed: 18, Hues.Orange, size: 0.5f)));

    /// <summary>
    /// Its smoke and fire have less than half the radius of Scorch's, and the soot is thinned to
    /// 0.6 alpha, so the burst covers less of the view.
    /// </summary>
    internal static FxSimple FlakBurst { get; } = Once("hit_flak", linger: 1.2f, () => Mix(
            Smoke(radius: 0.55f, count: 3, Hues.Soot.WithAlpha(0.6f), seconds: 0.7f),
            Fire(radius: 0.45f, count: 3, seconds: 0.25f),
            Sparks(count: 6, speed: 12, Hues.Orange, size: 0.2f),
            Flash(size: 2.4f, Hues.Yellow))
        .Sounding(SoundNames.SmallExplosion, volume: 0.5f));

    /// <summary>
    /// OnHull sizes its flash at six times the radius, here 3.6, while its sparks keep a fixed size
    /// and speed whatever radius is passed.
    /// </summary>
    internal static FxSimple Warhead { get; } = Once("hit_warhead", linger: 1.3f, () =>
        OnHull(radius: 0.6f).Sounding(SoundNames.Explosion, volume: 0.7f).Shaking(amplitude: 0.25f, seconds: 0.3f));

    internal static FxSimple Laser { get; } = Once("hit_laser", linger: 0.5f, () =>
        Mix(Sparks(count: 3, speed: 7, Hues.Green, size: 0.2f), Flash(size: 2, Hues.Green, seconds: 0.15f)));

    /// <summary>
    /// The arcs draw only while the effect is emitting, so they show for 0.1 seconds. A longer
    /// linger would not keep them lit; a longer emits would.
    /// </summary>
    internal static FxSimple Shock { get; } = Once("hit_shock", linger: 0.5f, () => Mix(
        Sparks(count: 3, speed: 8, Hues.Violet, size: 0.2f),
        Flash(size: 2.4f, Hues.Violet),
        new Arcs(count: 2, radius: 1.8f, Hues.Violet)));

    internal static FxSimple Slug { get; } = Once("hit_slug", linger: 0.5f, () => Mix(
            Wave(radius: 2.2f, Hues.Blue, seconds: 0.3f, facing: ParticleFacing.Camera),
            Sparks(count: 14, speed: 18, Hues.Cyan, size: 0.18f),
            Flash(size: 3.6f, Hues.Cyan, seconds: 0.15f))
        .Sounding(SoundNames.HullHit)
        .Shaking(amplitude: 0.35f, seconds: 0.3f));

    /// <summary>A blast that is mostly flash and sparks, so that the helicopter stays in sight.</summary>
    internal static SceneObject OnHull(float radius) => Mix(
        Smoke(radius, count: 2, Hues.Ash.WithAlpha(0.6f), seconds: 0.7f),
        Fire(radius, count: 4, seconds: 0.35f),
        Sparks(count: 10, speed: 14, Hues.Yellow, size: 0.2f),
        Flash(radius * 6, Hues.Yellow));
}
