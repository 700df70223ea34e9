/*
 * Builds the instruments as arrays of signals, one for each layer of the sound. Drums are
 * properties with fixed pitches, while the melodic instruments take a frequency and a note length
 * in seconds. Strings, Staccato and Brass pass their shaping to Section, which applies it to two
 * slightly detuned saws.
 */
using static Korvane.Engine.Audio.Signal;

namespace Korvane.Content.Sounds;

/// <summary>The instruments of the tunes and jingles, all about equally loud.</summary>
internal static class Band
{
    public static Signal[] Kick =>
        [Sine(150).GlidingTo(48, 0.07f).Struck(0.4f).Distorted(1.5f), Noise.BandPass(2500).Struck(0.02f).Level(0.3f)];

    public static Signal[] Snare =>
    [
        Noise.BandPass(2600, 1800, resonance: 0.7f).Struck(0.26f).Level(1.6f).InRoom(0.25f),
        Triangle(230).GlidingTo(175, 0.05f).Struck(0.16f).Level(0.6f),
    ];

    public static Signal[] Tom => [Sine(160).GlidingTo(85, 0.15f).Struck(0.55f).InRoom(0.3f), Noise.LowPass(900).Struck(0.08f)];

    public static Signal[] Hat => [Noise.HighPass(7500).Struck(0.07f)];

    public static Signal[] Shaker => [Noise.BandPass(6500).Struck(0.1f, attack: 0.015f)];

    public static Signal[] Woodblock => [Sine(880).Modulated(1.6f, 0.8f).Struck(0.07f).InRoom(0.3f)];

    /// <summary>
    /// Two noises with slightly different filters and lengths are panned to opposite sides, so the
    /// sides are not identical.
    /// </summary>
    public static Signal[] Cymbal =>
    [
        Noise.HighPass(4500, 6500).Struck(2.2f).Panned(-0.5f).Level(0.7f),
        Noise.HighPass(5200, 7000).Struck(2.4f).Panned(0.5f).Level(0.7f),
    ];

    /// <summary>
    /// The upper partials are fixed multiples of the note, so 440 Hz adds 880 and 1848. They get
    /// shorter lengths that ignore the note's, leaving only the fundamental to ring on.
    /// </summary>
    public static Signal[] Bell(float hertz, float seconds) =>
    [
        Sine(hertz).Struck(0.6f + seconds).InRoom(0.3f),
        Sine(hertz * 2).Struck(0.4f).Level(0.3f).InRoom(0.3f),
        Sine(hertz * 4.2f).Struck(0.12f).Level(0.14f),
    ];

    public static Signal[] Marimba(float hertz, float seconds) =>
        [Sine(hertz).Struck(0.5f + seconds).InRoom(0.25f), Sine(hertz * 4).Struck(0.13f).Level(0.3f)];

    public static Signal[] Pluck(float hertz, float seconds) =>
        [Sine(hertz).Modulated(1, 2.2f).Struck(0.45f + seconds, attack: 0.004f).InRoom(0.2f)];

    /// <summary>
    /// The filter follows the pitch at three times the frequency, so high and low notes keep a
    /// similar tone.
    /// </summary>
    public static Signal[] Blip(float hertz, float seconds) =>
        [Square(hertz).LowPass(hertz * 3).Held(0.004f, seconds * 0.7f, 0.03f)];

    public static Signal[] Flute(float hertz, float seconds) =>
    [
        Triangle(hertz).Wavering(5, 0.004f).LowPass(hertz * 4).Held(0.05f, seconds * 0.8f, 0.2f).Level(0.6f).InRoom(0.4f),
        Noise.BandPass(hertz * 2, resonance: 4).Struck(0.25f, attack: 0.03f).Level(0.12f),
    ];

    /// <summary>
    /// The 0.35 of the first stage is taken off the note's length: one second leaves 0.65. Max
    /// stops shorter notes from giving a negative hold.
    /// </summary>
    public static Signal[] Strings(float hertz, float seconds) =>
        Section(hertz, saw => saw.LowPass(1100).Held(0.35f, MathF.Max(0, seconds - 0.35f), 0.6f).InRoom(0.5f));

    public static Signal[] Staccato(float hertz, float seconds) =>
        Section(hertz, saw => saw.LowPass(3600, 700).Struck(0.2f + seconds, attack: 0.006f).InRoom(0.25f));

    /// <summary>
    /// At 440 Hz the filter moves from 2640 to 1320, and Section plays the saws at 438.68 and
    /// 441.32.
    /// </summary>
    public static Signal[] Brass(float hertz, float seconds) =>
        Section(hertz, saw => saw.Wavering(5.5f, 0.003f).LowPass(hertz * 6, hertz * 3, resonance: 1)
            .Held(0.03f, seconds * 0.8f, 0.14f).InRoom(0.3f));

    /// <summary>
    /// The length grows by twice the note's, so half a second gives 1.4.
    /// </summary>
    public static Signal[] SoftBass(float hertz, float seconds) =>
        [Sine(hertz).Modulated(1, 1.3f).Struck(0.4f + 2 * seconds, attack: 0.008f)];

    /// <summary>
    /// The hold is about half of the note, which leaves a gap before the next one. The sine adds
    /// the plain fundamental under the filtered saw, and their levels add up to 1.
    /// </summary>
    public static Signal[] DrivingBass(float hertz, float seconds) =>
    [
        Saw(hertz).LowPass(1100, 220, resonance: 1.4f).Held(0.004f, seconds * 0.55f, 0.08f).Level(0.6f),
        Sine(hertz).Held(0.006f, seconds * 0.6f, 0.06f).Level(0.4f),
    ];

    // Two players a hair out of tune with each other, one on each side.
    private static Signal[] Section(float hertz, Func<Signal, Signal> play) =>
        [play(Saw(hertz * 0.997f)).Panned(-0.5f).Level(0.5f), play(Saw(hertz * 1.003f)).Panned(0.5f).Level(0.5f)];
}
