namespace Korvane.Content.Effects;

/// <summary>Wraps a mix of emitters into effect settings, with the layouts that the effect player looks for.</summary>
internal static class Recipes
{
    public static readonly Curve Straight = Curve.Linear((0, 0), (1, 1));

    /// <summary>A hump to one side or the other, for <see cref="FxLineProjectile.XDeltaCurve"/>.</summary>
    private static readonly Variation Swerve = (Hump(height: -1), Hump(height: 1));
    private static readonly Variation Lob = (Hump(height: 0.5f), Hump(height: 1));

    extension(SceneObject effect)
    {
        public SceneObject Sounding(string sound, float volume = 1, float delay = 0) =>
            effect.With(new SoundSource(sound) { Volume = volume, Delay = delay });

        public SceneObject Shaking(float amplitude, float seconds = 0.4f) => effect
            .With(new ImpulseSource(amplitude, seconds), out var source)
            .With(new CameraImpulseLayout { ImpulseSource = source });
    }

    /// <param name="linger">Seconds that the last particle needs, after the <paramref name="emits"/> seconds of emission.</param>
    public static FxSimple Once(string name, float linger, Func<SceneObject> build, float emits = 0.1f, float delay = 0) => new()
    {
        Name = name,
        Prefab = new(name, () => Playable(build())),
        Delay = delay,
        Duration = emits,
        AfterDelay = linger,
    };

    /// <summary>An effect that goes on until it is killed.</summary>
    public static FxSimple Lasting(string name, float linger, Func<SceneObject> build) => Once(name, linger, build, emits: 0);

    /// <param name="body">Shown in flight only, with its nose along +Z.</param>
    /// <param name="wake">What it leaves behind, and what lingers after it has landed.</param>
    public static FxLineProjectile Flying(
        string name, float linger, Func<SceneObject> body, Func<SceneObject> wake, Flight flight = default) =>
        new()
        {
            Name = name,
            Prefab = new(name, () => Playable(wake())
                .Holding(body().With(new Weathervane()).Inactive().As(out var container))
                .With(new FxLayout { Container = container })),
            Delay = flight.Delay,
            Duration = flight.Seconds,
            AfterDelay = linger,
            SpeedCurve = flight.Pace ?? Straight,
            XDeltaCurve = Swerve,
            XSeedOffset = 0.3f,
            XFactor = flight.Sideways,
            YDeltaCurve = Lob,
            YFactor = flight.Upwards,
        };

    /// <summary>A beam that lasts some seconds, or until it is killed if they are 0.</summary>
    public static FxScaledPrefab Beaming(string name, float seconds, Func<SceneObject> build) => new()
    {
        Name = name,
        Prefab = new(name, () => Playable(build())),
        Duration = seconds,
    };

    // The added emitter emits nothing. It runs exactly from the player's Play to its Stop, whatever the others do.
    private static SceneObject Playable(SceneObject effect)
    {
        var conductor = effect.Add(new ParticleEmitter { Loops = true, PlaysOnActivation = false });
        return effect.With(new ParticleLayout { ParticleSystem = conductor });
    }

    private static Curve Hump(float height) => Curve.Smooth((-0.25f, -height), (0, 0), (0.4f, height), (1, 0), (1.4f, -height));
}

/// <summary>The course of a projectile: how far it strays from the straight line, and how it gathers speed.</summary>
/// <param name="Seconds">Needed only by abilities; a shot's flight time follows from its speed.</param>
internal readonly record struct Flight(
    float Sideways = 0, float Upwards = 0, Curve? Pace = null, float Seconds = 0, float Delay = 0)
{
    public static readonly Curve Accelerating = Curve.Linear((0, 0), (0.25f, 0.11f), (0.5f, 0.32f), (0.75f, 0.62f), (1, 1));
}
