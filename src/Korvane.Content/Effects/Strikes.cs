/*
 * Builds the scene objects for area abilities, scaled by the radius of the circle they cover. They
 * are bare objects and not effect settings, so the caller supplies the name, duration and layouts.
 * Parts raised above the ground are wrapped by Centred or held by a fresh root, which leaves the
 * root itself free to be placed. Sounds and shaking go on that root.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

/// <summary>What area abilities do to the ground. Each is built round the centre of its circle.</summary>
internal static class Strikes
{
    private static readonly Vector3 AboveThePads = new(0, 0.7f, 0);

    /// <summary>
    /// The bottom face is dropped to leave an open shell. Alpha falls with height, from 0.55 at the
    /// rim to about 0.14 at half height and 0 at the top. The mesh is white and shared, so its
    /// colour has to come from the material.
    /// </summary>
    private static Mesh Bubble => field ??= Dome(1, Color.White, sides: 16)
        .Without(face => face.Normal.Y < -0.9f)
        .Tinted((point, _) => Color.White.WithAlpha(0.55f * MathF.Pow(1 - point.Y, 2)))
        .Build();

    /// <summary>
    /// Centred comes before Holding, so the carpet hangs on the new root and is not raised with the
    /// wave.
    /// </summary>
    public static SceneObject ClusterBombs(float radius) =>
        Mix(Wave(radius, Hues.Yellow, seconds: 0.5f)).At(AboveThePads).Centred()
            .Holding(Explosions.Carpet(count: 10, radius, seconds: 0.5f)).Shaking(amplitude: 0.35f, seconds: 0.8f);

    /// <summary>
    /// Only the flames last for the given seconds; the blast, smoke and dust keep their own short
    /// times.
    /// </summary>
    public static SceneObject Firestorm(float radius, float seconds) => Mix(
            Wave(radius, Hues.Orange),
            Smoke(radius: 3.5f, count: 6, Hues.Soot, seconds: 2, delay: 0.2f),
            Skirt(radius, count: 20, Burning, seconds: 0.8f, puff: 6),
            Flames(rate: 60, radius * 0.9f, size: 5.5f, seconds),
            Fire(radius: 3.5f, count: 7))
        .At(AboveThePads)
        .Centred()
        .Sounding(SoundNames.Explosion)
        .Sounding(SoundNames.FireLoop)
        .Shaking(amplitude: 0.3f, seconds: 0.6f);

    /// <summary>
    /// The arcs look for a ParticleLayout among their parents when they start and stay dark without
    /// one, so this object must be put under one that is emitting.
    /// </summary>
    public static SceneObject Emp(float radius) => Mix(
            Wave(radius, Hues.Blue, seconds: 0.6f),
            Wave(radius * 0.8f, Hues.Cyan, seconds: 0.6f, delay: 0.12f),
            Sparks(count: 24, radius * 2.5f, Hues.Cyan, size: 0.45f),
            Flash(size: 12, Hues.Cyan, seconds: 0.18f),
            new Arcs(count: 7, radius * 0.4f, Hues.Blue))
        .At(AboveThePads)
        .Centred()
        .Holding(Swelling(radius, Hues.Blue))
        .Sounding(SoundNames.Zap)
        .Sounding(SoundNames.PowerDown)
        .Shaking(amplitude: 0.2f);

    /// <summary>
    /// The darts take <paramref name="fall"/> seconds to come down, and keep coming for <paramref name="seconds"/>.
    /// </summary>
    public static SceneObject SteelRain(float radius, float fall, float seconds)
    {
        // The darts start this high and live for fall seconds at height / fall, so they vanish as
        // they reach the ground: with a fall of 0.5 they drop at 44 units a second. Fall must be
        // above 0.
        const float height = 22;
        var darts = Mix(new ParticleEmitter(EffectShape.Spark)
        {
            Duration = seconds,
            Rate = 90,
            Shape = EmitShape.Cone(degrees: 0, radius),
            Facing = ParticleFacing.Velocity,
            Stretch = 0.05f,
            Lifetime = fall,
            Speed = -height / fall,
            Size = 0.7f,
            Color = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White)),
        });
        // Everything on the ground waits for fall seconds, as do the sounds, so that nothing lands
        // before the first dart.
        var landings = Mix(
            Wave(radius, Hues.Steel, seconds: 0.5f, delay: fall),
            Peppering(EffectShape.Puff, rate: 40, size: 5, life: 0.8f, ColorRamp.Swelling(Hues.Dust.Darker(0.1f))),
            Peppering(EffectShape.Star, rate: 70, size: 5.5f, life: 0.1f, Hues.Yellow.Lighter(0.4f)));
        return new SceneObject()
            .Holding(darts.At(0, height, 0), landings.At(AboveThePads))
            .Sounding(SoundNames.MachineGunLoop, delay: fall)
            .Sounding(SoundNames.SmallExplosion, delay: fall)
            .Shaking(amplitude: 0.2f, fall + seconds);

        // It takes the delay and duration from the enclosing method, so each layer of landings
        // starts and stops in step with the darts.
        ParticleEmitter Peppering(EffectShape shape, float rate, float size, float life, ColorRamp color) => new(shape)
        {
            Delay = fall,
            Duration = seconds,
            Rate = rate,
            Shape = EmitShape.Cone(degrees: 10, radius),
            Lifetime = life,
            Speed = (2, 4),
            Size = (size * 0.6f, size),
            SizeOverLife = Swell,
            Color = color,
        };
    }

    /// <summary>A dome that grows to a radius and fades.</summary>
    public static SceneObject Swelling(float radius, Color color)
    {
        // Each dome gets its own material because the clip changes its colour; a shared one would
        // tint every dome at once.
        var material = new Material(Materials.Translucent);
        var dome = Bubble.ToObject(material: material).Scaled(radius);
        // Growth slows towards the end, and the fade from 0.25 seconds reaches full transparency
        // at 0.6, just as the dome reaches its full size.
        return dome.With(new ClipPlayer(new Clip { Linear = true }
            .Scale(dome, (0, 0.1f), (0.12f, 0.6f), (0.3f, 0.9f), (0.6f, 1))
            .Tint(tint => material.Color = tint, (0.25f, color), (0.6f, color.WithAlpha(0)))));
    }

    // The player moves an effect's root, so a part that sits off it needs a root of its own.
    private static SceneObject Centred(this SceneObject part) => new SceneObject().Holding(part);
}
