/*
 * Builds short noises out of sines, saws and filtered noise, scaled by the pitch and time passed
 * in. Single gestures come back as arrays or one signal, while Sparkle and Rubble strew many small
 * ones through Scatter. The methods keep no state between calls. Callers shift, level and pan the
 * results themselves.
 */
using static Korvane.Engine.Audio.Signal;

namespace Korvane.Content.Sounds;

/// <summary>The noises that recipes are put together from.</summary>
internal static class Foley
{
    public static Signal[] Tap(float hertz) =>
        [Sine(hertz).GlidingTo(hertz * 0.6f, 0.04f).Struck(0.08f), Noise.BandPass(hertz * 4).Struck(0.02f).Level(0.5f)];

    /// <summary>
    /// The sine drops an octave in the first fifth of the time: 90 Hz for 0.18 s starts at 180 Hz
    /// and arrives after 0.036 s.
    /// </summary>
    public static Signal[] Thud(float hertz, float seconds) =>
    [
        Sine(hertz * 2).GlidingTo(hertz, seconds / 5).Struck(seconds),
        Noise.LowPass(hertz * 12, hertz * 3).Struck(seconds).Level(1.5f),
    ];

    public static Signal[] Clank(float hertz, float seconds = 0.25f) =>
    [
        Sine(hertz).Modulated(2.76f, 2.5f).Struck(seconds).Level(0.6f).InRoom(0.15f),
        Noise.BandPass(hertz * 3).Struck(0.04f).Level(0.8f),
    ];

    public static Signal Whoosh(float from, float to, float seconds) =>
        Noise.BandPass(from, to).Struck(seconds, attack: seconds * 0.4f);

    public static Signal Servo(float from, float to, float seconds) =>
        Saw(from).GlidingTo(to, seconds).BandPass(from * 5, to * 5).Pulsing(45, 0.4f).Held(0.03f, seconds, 0.05f).Level(0.4f);

    /// <summary>
    /// Has the shape of an Instrument, so Notes can play it. The extra 0.2 s lets quick notes ring
    /// on over the next ones.
    /// </summary>
    public static Signal[] Coin(float hertz, float seconds) =>
        [Sine(hertz).Modulated(1.41f, 0.9f).Struck(0.2f + seconds).InRoom(0.15f), Sine(hertz * 2.7f).Struck(0.08f).Level(0.25f)];

    public static IEnumerable<Signal> Sparkle(float seconds) =>
        Scatter(12, seconds, pick => Sine(2600 + 3200 * pick).Struck(0.22f).Level(0.16f).InRoom(0.6f));

    public static IEnumerable<Signal> Rubble(int pieces, float seconds) =>
        Scatter(pieces, seconds, pick => Noise.BandPass(500 + 2200 * pick, resonance: 2.5f).Struck(0.09f).Level(0.6f));

    /// <summary>Strews small noises over some seconds and across the stereo field, the later ones fainter.</summary>
    /// <param name="make">Makes one from a chance value between 0 and 1.</param>
    public static IEnumerable<Signal> Scatter(int count, float seconds, Func<float, Signal> make)
    {
        // Seeding with the count makes the pattern repeatable: equal counts draw equal chances,
        // and another count gives another pattern.
        var chance = new Random(count);
        for (var i = 0; i < count; i++)
        {
            // One noise falls in each of the equal slots, which keeps them in order and spread
            // out. With 12 noises, the fourth at chance 0.5 has share 3.5 / 12 = 0.29 and level
            // 0.8.
            var share = (i + chance.NextSingle()) / count;
            yield return make(chance.NextSingle()).At(share * seconds).Level(1 - 0.7f * share).Panned(chance.NextSingle() - 0.5f);
        }
    }
}
