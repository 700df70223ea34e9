using Korvane.Content.Sounds;
using Korvane.Play.Effects;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>Where shots land. Those of towers land on the helicopter, close to the camera, and are smaller for it.</summary>
public static class Impacts
{
    /// <summary>A structure taking damage, from whatever cause.</summary>
    public static FxSimple Structure { get; } = Once("hit_structure", 0.5f, () =>
        Mix(Sparks(4, 16, Hues.Yellow, 0.45f), Flash(3, Hues.Yellow)));

    /// <summary>The helicopter taking damage, from whatever cause.</summary>
    public static FxSimple Hull { get; } = Once("hit_hull", 0.5f, () =>
        Mix(Sparks(5, 12, Hues.Orange, 0.2f), Flash(1.8f, Hues.Yellow)).Sounding(SoundNames.HullHit, 0.6f));

    internal static FxSimple Bullet { get; } = Once("hit_bullet", 0.6f, () =>
        Mix(Smoke(1.3f, 1, Hues.Dust, 0.6f), Sparks(5, 22, Hues.Yellow, 0.5f), Flash(4.5f, Hues.Yellow))
            .Sounding(SoundNames.Hit, 0.5f));

    internal static FxSimple Ricochet { get; } = Once("hit_ricochet", 0.5f, () =>
        Mix(Sparks(3, 14, Hues.Orange, 0.2f), Flash(1.8f, Hues.Orange)));

    internal static FxSimple Rocket { get; } = Once("hit_rocket", 1.3f, () =>
        Explosions.Blast(2.4f).Sounding(SoundNames.SmallExplosion, 0.8f));

    internal static FxSimple Shell { get; } = Once("hit_shell", 1.3f, () =>
        Explosions.Blast(3.2f)
            .With(Streamers(4, 16))
            .With(Wave(9, Hues.WhiteHot, 0.3f))
            .Sounding(SoundNames.Explosion, 0.8f)
            .Shaking(0.15f, 0.25f));

    internal static FxSimple Scorch { get; } = Once("hit_scorch", 0.7f, () =>
        Mix(Smoke(1.3f, 1, Hues.Soot, 0.7f), Fire(1.4f, 2, 0.35f), Sparks(3, 18, Hues.Orange, 0.5f)));

    internal static FxSimple FlakBurst { get; } = Once("hit_flak", 1.2f, () =>
        Mix(Smoke(0.55f, 3, Hues.Soot.WithAlpha(0.6f), 0.7f), Fire(0.45f, 3, 0.25f), Sparks(6, 12, Hues.Orange, 0.2f),
            Flash(2.4f, Hues.Yellow))
            .Sounding(SoundNames.SmallExplosion, 0.5f));

    internal static FxSimple Warhead { get; } = Once("hit_warhead", 1.3f, () =>
        OnHull(0.6f).Sounding(SoundNames.Explosion, 0.7f).Shaking(0.25f, 0.3f));

    internal static FxSimple Laser { get; } = Once("hit_laser", 0.5f, () =>
        Mix(Sparks(3, 7, Hues.Green, 0.2f), Flash(2, Hues.Green, 0.15f)));

    internal static FxSimple Shock { get; } = Once("hit_shock", 0.5f, () =>
        Mix(Sparks(3, 8, Hues.Violet, 0.2f), Flash(2.4f, Hues.Violet), new Arcs(2, 1.8f, Hues.Violet)));

    internal static FxSimple Slug { get; } = Once("hit_slug", 0.5f, () =>
        Mix(Wave(2.2f, Hues.Blue, 0.3f, facing: ParticleFacing.Camera), Sparks(14, 18, Hues.Cyan, 0.18f),
            Flash(3.6f, Hues.Cyan, 0.15f))
            .Sounding(SoundNames.HullHit)
            .Shaking(0.35f, 0.3f));

    /// <summary>A blast that is mostly flash and sparks, so that the helicopter stays in sight.</summary>
    internal static SceneObject OnHull(float radius) => Mix(
        Smoke(radius, 2, Hues.Ash.WithAlpha(0.6f), 0.7f),
        Fire(radius, 4, 0.35f),
        Sparks(10, 14, Hues.Yellow, 0.2f),
        Flash(radius * 6, Hues.Yellow));
}
