using Korvane.Content.Sounds;
using Korvane.Play.Effects;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>The ends of structures. They are played on the ground, at the foot of what blows up.</summary>
public static class Explosions
{
    private const float SmokeSeconds = 2.4f;

    public static FxSimple Small { get; } = Once("explosion_small", SmokeSeconds, () =>
        Demolition(3.1f).Sounding(SoundNames.Explosion).Shaking(0.2f), emits: 0.3f);

    public static FxSimple Large { get; } = Once("explosion_large", SmokeSeconds, () =>
        Demolition(4.2f).Sounding(SoundNames.BigExplosion).Shaking(0.35f, 0.55f), emits: 0.3f);

    /// <summary>Fuel going up: a mushroom of fire, and a ring of it out to 12.</summary>
    public static FxSimple Fireball { get; } = Once("explosion_fireball", SmokeSeconds, () =>
        Demolition(4.2f)
            .Holding(
                Mix(Skirt(11, 22, Burning, 0.8f, puff: 6)).At(0, 1.2f, 0),
                Mix(Fire(3.8f, 7, 1.1f, delay: 0.15f), Heart(3.8f, 0.8f, delay: 0.15f)).At(0, 7.5f, 0))
            .Sounding(SoundNames.BigExplosion)
            .Shaking(0.5f, 0.7f), emits: 0.3f);

    /// <summary>Shells cooking off one after another, out to 15.</summary>
    public static FxSimple Ammunition { get; } = Once("explosion_ammunition", SmokeSeconds, () =>
        Demolition(3.8f)
            .Holding(Mix(Wave(15, Hues.Yellow, 0.5f), Streamers(8, 26, 0.1f), Streamers(6, 22, 0.4f)).At(0, 0.6f, 0),
                Carpet(6, 12, 0.7f))
            .Sounding(SoundNames.BigExplosion)
            .Shaking(0.5f, 0.9f), emits: 0.9f);

    /// <summary>A burst in the air or against a wall, with no debris.</summary>
    internal static SceneObject Blast(float radius, float delay = 0) => Mix(
        Smoke(radius, 4, Hues.Ash, 1.2f, delay + 0.05f),
        Fire(radius, 6, 0.55f, delay),
        Heart(radius, 0.35f, delay),
        Sparks(8, radius * 11, Hues.Yellow, radius * 0.2f, delay),
        Flash(radius * 4.5f, Hues.Yellow, 0.1f, delay));

    /// <summary>Blasts that go off in turn, spiralling out to the rim of a circle.</summary>
    internal static SceneObject Carpet(int count, float radius, float seconds)
    {
        return new SceneObject().Holding(Enumerable.Range(0, count).Select(i =>
        {
            var place = Spiral(i) * (radius * MathF.Sqrt((i + 0.4f) / count));
            var delay = seconds * i / count;
            var blast = Blast(2.4f, delay).At(place + Vector3.Up);
            return i % 2 == 0 ? blast.Sounding(SoundNames.SmallExplosion, 0.7f, delay) : blast;
        }));
    }

    /// <summary>Flash, fire, smoke, debris, dust and a shock wave.</summary>
    internal static SceneObject Demolition(float radius) => new SceneObject().Holding(
        Mix(
            Wave(radius * 2.8f, Hues.WhiteHot, 0.35f),
            Skirt(radius * 2, 12, ColorRamp.Swelling(Hues.Dust.WithAlpha(0.7f)), puff: radius * 1.2f)).At(0, 0.7f, 0),
        Mix(
            Smoke(radius, 7, Hues.Soot.Lighter(0.06f), SmokeSeconds - 0.2f, delay: 0.15f),
            Fire(radius, 11, 0.95f),
            Heart(radius, 0.6f),
            Debris(9, 11 + radius * 1.5f),
            Streamers(6, 14 + radius * 2.5f),
            Sparks(14, radius * 10, Hues.Yellow, 0.55f),
            Flash(radius * 5.5f, Hues.Yellow, 0.13f)).At(0, radius * 0.55f, 0));
}
