using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>The ends of structures. They are played on the ground, at the foot of what blows up.</summary>
public static class Explosions
{
    private const float SmokeSeconds = 2.4f;

    public static FxSimple Small { get; } = Once("explosion_small", SmokeSeconds, () =>
        Demolition(radius: 3.1f).Sounding(SoundNames.Explosion).Shaking(amplitude: 0.2f), emits: 0.3f);

    public static FxSimple Large { get; } = Once("explosion_large", SmokeSeconds, () =>
        Demolition(radius: 4.2f).Sounding(SoundNames.BigExplosion).Shaking(amplitude: 0.35f, seconds: 0.55f), emits: 0.3f);

    /// <summary>Fuel going up: a mushroom of fire, and a ring of it out to 12.</summary>
    public static FxSimple Fireball { get; } = Once("explosion_fireball", SmokeSeconds, () =>
        Demolition(radius: 4.2f)
            .Holding(
                Mix(Skirt(radius: 11, count: 22, Burning, seconds: 0.8f, puff: 6)).At(0, 1.2f, 0),
                Mix(
                    Fire(radius: 3.8f, count: 7, seconds: 1.1f, delay: 0.15f),
                    Heart(radius: 3.8f, seconds: 0.8f, delay: 0.15f)).At(0, 7.5f, 0))
            .Sounding(SoundNames.BigExplosion)
            .Shaking(amplitude: 0.5f, seconds: 0.7f), emits: 0.3f);

    /// <summary>Shells cooking off one after another, out to 15.</summary>
    public static FxSimple Ammunition { get; } = Once("explosion_ammunition", SmokeSeconds, () =>
        Demolition(radius: 3.8f)
            .Holding(
                Mix(
                    Wave(radius: 15, Hues.Yellow, seconds: 0.5f),
                    Streamers(count: 8, speed: 26, delay: 0.1f),
                    Streamers(count: 6, speed: 22, delay: 0.4f)).At(0, 0.6f, 0),
                Carpet(count: 6, radius: 12, seconds: 0.7f))
            .Sounding(SoundNames.BigExplosion)
            .Shaking(amplitude: 0.5f, seconds: 0.9f), emits: 0.9f);

    /// <summary>A whole base going up with its last building, which outdoes everything before it.</summary>
    public static FxSimple Fall { get; } = Once("explosion_fall", SmokeSeconds, () =>
        Demolition(radius: 7)
            .Holding(
                Mix(
                    Wave(radius: 34, Hues.Yellow, seconds: 0.6f),
                    Skirt(radius: 18, count: 26, Burning, seconds: 1.1f, puff: 8),
                    Streamers(count: 10, speed: 34, delay: 0.1f)).At(0, 1.2f, 0),
                Mix(
                    Fire(radius: 6, count: 9, seconds: 1.5f, delay: 0.15f),
                    Heart(radius: 6, seconds: 1, delay: 0.15f)).At(0, 10.5f, 0),
                Carpet(count: 8, radius: 17, seconds: 0.9f))
            .Sounding(SoundNames.GreatExplosion)
            .Shaking(amplitude: 0.9f, seconds: 1.2f), emits: 0.9f);

    /// <summary>A burst in the air or against a wall, with no debris.</summary>
    internal static SceneObject Blast(float radius, float delay = 0) => Mix(
        Smoke(radius, count: 4, Hues.Ash, seconds: 1.2f, delay + 0.05f),
        Fire(radius, count: 6, seconds: 0.55f, delay),
        Heart(radius, seconds: 0.35f, delay),
        Sparks(count: 8, radius * 11, Hues.Yellow, radius * 0.2f, delay),
        Flash(radius * 4.5f, Hues.Yellow, seconds: 0.1f, delay));

    /// <summary>Blasts that go off in turn, spiralling out to the rim of a circle.</summary>
    internal static SceneObject Carpet(int count, float radius, float seconds) =>
        new SceneObject().Holding(Enumerable.Range(0, count).Select(i =>
        {
            var place = Spiral(i) * (radius * MathF.Sqrt((i + 0.4f) / count));
            var delay = seconds * i / count;
            var blast = Blast(radius: 2.4f, delay).At(place + Vector3.Up);
            return i % 2 == 0 ? blast.Sounding(SoundNames.SmallExplosion, volume: 0.7f, delay) : blast;
        }));

    /// <summary>Flash, fire, smoke, debris, dust and a shock wave.</summary>
    internal static SceneObject Demolition(float radius) => new SceneObject().Holding(
        Mix(
            Wave(radius * 2.8f, Hues.WhiteHot, seconds: 0.35f),
            Skirt(radius * 2, count: 12, ColorRamp.Swelling(Hues.Dust.WithAlpha(0.7f)), puff: radius * 1.2f)).At(0, 0.7f, 0),
        Mix(
            Smoke(radius, count: 7, Hues.Soot.Lighter(0.06f), SmokeSeconds - 0.2f, delay: 0.15f),
            Fire(radius, count: 11, seconds: 0.95f),
            Heart(radius, seconds: 0.6f),
            Debris(count: 9, 11 + radius * 1.5f),
            Streamers(count: 6, 14 + radius * 2.5f),
            Sparks(count: 14, radius * 10, Hues.Yellow, size: 0.55f),
            Flash(radius * 5.5f, Hues.Yellow, seconds: 0.13f)).At(0, radius * 0.55f, 0));
}
