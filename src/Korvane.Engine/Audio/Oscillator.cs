/*
 * Renders a signal block by block: Render takes the envelope and pitch at the block's end, has
 * Generate write the raw waveform, sends it through Filter if the signal has one, then applies
 * level, tremolo and drive. Phase, noise and filter memory are fields that run on between blocks,
 * which keeps the joins smooth. Nothing resets them, so an instance is good for one rendering, and
 * Synth makes a new one for each distinct signal.
 */
namespace Korvane.Engine.Audio;

/// <summary>Turns one <see cref="Signal"/> into mono samples.</summary>
internal sealed class Oscillator(Signal signal, int seed)
{
    // Envelope, pitch and filter change slowly, so they are worked out once for this many samples.
    private const int ControlBlock = 16;
    private const float RingDecay = 6;

    private readonly Random _noise = new(seed);
    private double _cycles;
    private float _band;
    private float _low;

    public float[] Render()
    {
        var samples = new float[(int)(signal.Length * Mixer.SampleRate)];
        var level = 0f;
        for (var start = 0; start < samples.Length; start += ControlBlock)
        {
            var block = samples.AsSpan(start, Math.Min(ControlBlock, samples.Length - start));
            var time = (float)(start + block.Length) / Mixer.SampleRate;
            var envelope = Envelope(time);
            // Depth is in radians and Generate wants cycles, hence the division by Tau. Scaling by
            // the envelope lets the overtones fade with the note.
            Generate(block, PitchAt(time) / Mixer.SampleRate, signal.Modulation.Depth * envelope / MathF.Tau);
            if (signal.Filter.Pass != Signal.Pass.All)
                Filter(block, time);

            // Ramps from the level already reached to the one due at the block's end, so that
            // steps do not click: 0 to 0.8 over 16 samples is 0.05 each.
            var step = (envelope * Tremolo(time) - level) / block.Length;
            foreach (ref var sample in block)
            {
                sample *= level += step;
                if (signal.Drive > 0)
                    sample = MathF.Tanh(sample * signal.Drive);
            }
        }

        return samples;
    }

    private static float Wrap(double cycles) => (float)(cycles - Math.Floor(cycles));

    private static float Swing(float hertz, float time) => MathF.Sin(MathF.Tau * Wrap(hertz * time));

    /// <summary>
    /// Covers equal ratios in equal times: 200 to 800 passes 400 halfway. It divides by the start,
    /// which must not be zero.
    /// </summary>
    private static float Sweep(float from, float to, float t) => from * MathF.Pow(to / from, Maths.Clamp01(t));

    // The jump is rounded over two samples, or its overtones would fold back as a whine.
    private static float Saw(float phase, float step) => 2 * phase - 1
        + (phase < step ? MathF.Pow(1 - phase / step, 2) : phase > 1 - step ? -MathF.Pow(1 + (phase - 1) / step, 2) : 0);

    private float Envelope(float time)
    {
        var (attack, hold, release, ending) = signal.Envelope;
        var gone = Maths.Clamp01((time - attack - hold) / release);
        // Halfway through the release this gives exp(-3) * 0.75, about 0.037. The squared term
        // ends it at zero, where the exponential alone would stop at 0.0025.
        if (ending == Signal.Ending.Ring)
            return Maths.Clamp01(time / attack) * MathF.Exp(-RingDecay * gone) * (1 - gone * gone);

        // Two stretches of noise add up in power, where two tones add up in amplitude.
        var level = Maths.SmoothStep(time / attack) * (1 - Maths.SmoothStep(gone));
        return signal.Waveform == Waveform.Noise ? MathF.Sqrt(MathF.Max(0, level)) : level;
    }

    private float Tremolo(float time) => signal.Tremolo is ( > 0 and var hertz, var depth, var sharpness)
        ? 1 - depth + depth * MathF.Pow(0.5f + 0.5f * Swing(hertz, time), sharpness)
        : 1;

    private float PitchAt(float time) => (1 + signal.Vibrato.Depth * Swing(signal.Vibrato.Hertz, time))
        * (signal.Glide is var (end, seconds) ? Sweep(signal.Hertz, end, time / seconds) : signal.Hertz);

    private void Generate(Span<float> block, float step, float bend)
    {
        var waveform = signal.Waveform;
        var ratio = signal.Modulation.Ratio;
        foreach (ref var sample in block)
        {
            _cycles += step;
            var phase = Wrap(bend == 0 ? _cycles : _cycles + bend * MathF.Sin(MathF.Tau * Wrap(_cycles * ratio)));
            // The square is one saw minus another half a cycle on: -0.5 - 0.5 = -1 at phase 0.25,
            // and 1 at 0.75.
            sample = waveform switch
            {
                Waveform.Sine => MathF.Sin(MathF.Tau * phase),
                Waveform.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
                Waveform.Square => Saw(phase, step) - Saw(Wrap(phase + 0.5), step),
                Waveform.Saw => Saw(phase, step),
                _ => 2 * _noise.NextSingle() - 1,
            };
        }
    }

    // A state-variable filter with trapezoidal integrators, which stays stable while its corner moves.
    private void Filter(Span<float> block, float time)
    {
        var (pass, from, to, resonance) = signal.Filter;
        // The corner must stay below half the sample rate, where the tangent has its pole.
        var gain = MathF.Tan(MathF.PI * Sweep(from, to, time / signal.Length) / Mixer.SampleRate);
        var damping = 1 / resonance;
        foreach (ref var sample in block)
        {
            // Band and low depend in turn on this value, so the three equations are solved for it
            // first.
            var high = (sample - (damping + gain) * _band - _low) / (1 + gain * (gain + damping));
            var band = gain * high + _band;
            var low = gain * band + _low;
            (_band, _low) = (band + gain * high, low + gain * band);
            sample = pass switch
            {
                Signal.Pass.Low => low,
                Signal.Pass.Band => band,
                _ => high,
            };
        }
    }
}
