/*
 * Makes the settings for projectiles from a name, a look and a flight. Tracer, Powered and Dropped
 * go through Flying, which shows the body in flight only and lets the wake linger, so their linger
 * equals the life of the trail or smoke left behind. Tossed builds its own object instead, with an
 * animator that moves the bomb along an arc.
 */
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;

namespace Korvane.Content.Effects;

/// <summary>The kinds of things that are fired; weapons and abilities give them their sizes and colours.</summary>
internal static class Projectiles
{
    /// <param name="seconds">The stretch of the flight that its streak covers.</param>
    public static FxLineProjectile Tracer(
        string name, float width, Color color, float seconds = 0.09f, Flight flight = default) =>
        Flying(name, seconds, () => Mix(new Flare(width * 1.4f, color)), () => Streak(width, color, seconds), flight);

    public static FxLineProjectile Powered(string name, Mesh mesh, float puff, Color flame, Color smoke, Flight flight)
    {
        const float smokeSeconds = 0.8f;
        return Flying(
            name,
            smokeSeconds,
            () => mesh.ToObject().With(new Flare(puff * 1.5f, flame, EffectShape.Star)),
            () => Mix(Exhaust(puff, smoke, smokeSeconds)).Holding(Streak(puff * 0.6f, flame, seconds: 0.06f)),
            flight);
    }

    public static FxLineProjectile Dropped(string name, Mesh mesh, Flight flight) =>
        Flying(name, linger: 0.25f, () => mesh.ToObject(), () => Mix(Vapour(width: 0.4f)), flight);

    /// <summary>A heavy bomb that its animator tosses up and brings down nose first.</summary>
    public static FxAnimProjectile Tossed(string name, Mesh mesh, float seconds)
    {
        // These are both the distances of the two blended clips and the limits in the settings, so
        // the two uses must stay equal.
        const float nearest = 1;
        const float farthest = 160;
        return new()
        {
            Name = name,
            Prefab = new(name, Build),
            Duration = seconds,
            AfterDelay = 0.1f,
            DistanceMin = nearest,
            DistanceMax = farthest,
        };

        SceneObject Build()
        {
            // The trail and the Weathervane sit on the bomb itself because the clips move it and
            // not the root.
            var bomb = mesh.ToObject().With(Vapour(width: 0.9f)).With(new Weathervane());
            var animator = new Animator().Blend("Fly", "Blend", (0, Toss(bomb, nearest)), (1, Toss(bomb, farthest)));
            return new SceneObject()
                .Holding(bomb)
                .With(animator)
                .With(new AnimatorLayout { Animator = animator })
                .With(new FxLayout { Container = bomb });
        }

        // Each key is proportional to the distance, so blending the two clips gives a true arc for
        // any distance between: halfway is the arc for 80.5. The height peaks at t = 0.5 with
        // 0.175 of the distance, 17.5 units for a throw of 100.
        Clip Toss(SceneObject bomb, float distance)
        {
            const int steps = 8;
            var keys = Enumerable.Range(0, steps + 1)
                .Select(step => (float)step / steps)
                .Select(t => (t * seconds, new Vector3(0, 0.7f * t * (1 - t), t) * distance));
            return new Clip { Linear = true }.Move(bomb, [.. keys]);
        }
    }

    private static TrailRenderer Vapour(float width) =>
        new(new(Seconds: 0.25f, width, ColorRamp.Fading(Hues.Vapour.WithAlpha(0.7f))));

    /// <summary>
    /// A white core, 0.45 of the width, is drawn additively over a coloured trail that narrows to
    /// 0.3 of its width at the tail.
    /// </summary>
    private static SceneObject Streak(float width, Color color, float seconds) => Mix(
        new TrailRenderer(new(seconds, width, ColorRamp.Fading(color, color), TailWidth: width * 0.3f)),
        new TrailRenderer(new(seconds, width * 0.45f, ColorRamp.Fading(Color.White), Additive: true)));
}
