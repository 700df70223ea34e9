namespace Korvane.Engine.Audio;

public enum Waveform
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,
}

/// <summary>One layer of a recipe for the <see cref="Synth"/>: an oscillator or noise through a filter and an envelope.</summary>
public sealed record Signal(Waveform Waveform, float Hertz)
{
    private const float LoopOverlap = 0.25f;

    internal enum Pass
    {
        All,
        Low,
        Band,
        High,
    }

    internal enum Ending
    {
        /// <summary>Dies away exponentially, like something struck.</summary>
        Ring,

        /// <summary>Mirrors the attack, so that the two can be laid over each other.</summary>
        Fade,
    }

    public static Signal Noise { get; } = new(Waveform.Noise, 0);

    /// <summary>Seconds from its own start to silence.</summary>
    public float Length => Envelope.Attack + Envelope.Hold + Envelope.Release;

    internal (float Start, float Gain, float Pan, float Room) Placement { get; init; } = (0, 1, 0, 0);

    internal (float Attack, float Hold, float Release, Ending Ending) Envelope { get; init; } = (0.002f, 0, 0.3f, Ending.Ring);

    internal (float Hertz, float Seconds)? Glide { get; init; }

    internal (Pass Pass, float From, float To, float Resonance) Filter { get; init; }

    internal (float Hertz, float Depth) Vibrato { get; init; }

    internal (float Hertz, float Depth, float Sharpness) Tremolo { get; init; }

    internal (float Ratio, float Depth) Modulation { get; init; }

    internal float Drive { get; init; }

    public static Signal Sine(float hertz) => new(Waveform.Sine, hertz);

    public static Signal Triangle(float hertz) => new(Waveform.Triangle, hertz);

    public static Signal Square(float hertz) => new(Waveform.Square, hertz);

    public static Signal Saw(float hertz) => new(Waveform.Saw, hertz);

    /// <summary>Rises at once and dies away over that many seconds.</summary>
    public Signal Struck(float seconds, float attack = 0.002f) => this with { Envelope = (attack, 0, seconds, Ending.Ring) };

    public Signal Held(float attack, float hold, float release) => this with { Envelope = (attack, hold, release, Ending.Fade) };

    /// <summary>
    /// Sounds evenly through a loop of that length, in which its pitch and its pulse must fit a whole number of times.
    /// </summary>
    public Signal Throughout(float seconds) => Held(LoopOverlap, seconds - LoopOverlap, LoopOverlap);

    public Signal GlidingTo(float hertz, float seconds) => this with { Glide = (hertz, seconds) };

    /// <summary>A filter whose corner moves from one frequency to another over the signal's length.</summary>
    public Signal LowPass(float from, float? to = null, float resonance = 0.7f) => Filtered(Pass.Low, from, to, resonance);

    /// <inheritdoc cref="LowPass"/>
    public Signal BandPass(float from, float? to = null, float resonance = 1.5f) => Filtered(Pass.Band, from, to, resonance);

    /// <inheritdoc cref="LowPass"/>
    public Signal HighPass(float from, float? to = null, float resonance = 0.7f) => Filtered(Pass.High, from, to, resonance);

    /// <summary>Wavers the pitch by a share of itself.</summary>
    public Signal Wavering(float hertz, float depth) => this with { Vibrato = (hertz, depth) };

    /// <summary>Dips the loudness by a share of itself; a greater sharpness leaves shorter beats.</summary>
    public Signal Pulsing(float hertz, float depth = 1, float sharpness = 1) => this with { Tremolo = (hertz, depth, sharpness) };

    /// <summary>
    /// Bends the phase with a sine at a multiple of the pitch: whole ratios sound like strings, others like metal.
    /// </summary>
    public Signal Modulated(float ratio, float depth) => this with { Modulation = (ratio, depth) };

    public Signal Distorted(float drive) => this with { Drive = drive };

    /// <summary>Starts that many seconds later.</summary>
    public Signal At(float seconds) => this with { Placement = Placement with { Start = Placement.Start + seconds } };

    public Signal Level(float factor) => this with { Placement = Placement with { Gain = Placement.Gain * factor } };

    /// <summary>From -1, left, to 1, right.</summary>
    public Signal Panned(float pan) => this with { Placement = Placement with { Pan = pan } };

    /// <summary>Sends a share of it into the reverberation.</summary>
    public Signal InRoom(float share) => this with { Placement = Placement with { Room = share } };

    private Signal Filtered(Pass pass, float from, float? to, float resonance) =>
        this with { Filter = (pass, from, to ?? from, resonance) };
}
