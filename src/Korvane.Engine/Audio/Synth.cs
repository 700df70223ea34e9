/*
 * Once and Loop both mix into zeroed scratch memory, normalise there and copy the result into a
 * SoundBuffer before the memory is released. Mix adds up the dry signals and a mono feed for the
 * reverb, then runs the reverb and the rumble filter in a single pass.
 */
namespace Korvane.Engine.Audio;

/// <summary>Mixes signals into samples, always with the same result and always up to the same peak.</summary>
public static class Synth
{
    public const float Peak = 0.9f;

    private const float Inaudible = 5e-4f;

    // A corner near 20 Hz: anything slower only costs headroom.
    private const float RumbleFilter = 20 * MathF.Tau / Mixer.SampleRate;

    public static SoundBuffer Once(params IEnumerable<Signal> signals)
    {
        List<Signal> all = [.. signals];
        using var scratch = new Scratch<Vector2>(FramesOf(all));
        var frames = scratch.Span;
        Mix(all, frames);
        Normalize(frames);
        // Trimming follows Normalize, so the threshold is relative to the final peak. Only the
        // tail goes; quiet gaps inside stay.
        while (frames is [.., var last] && last.Length() <= Inaudible)
            frames = frames[..^1];
        return new(frames);
    }

    /// <summary>What sounds past the end is laid over the beginning, so the loop has no seam.</summary>
    public static SoundBuffer Loop(float seconds, params IEnumerable<Signal> signals)
    {
        List<Signal> all = [.. signals];
        // Both spans below start at the same memory, so it must hold the longer one.
        using var scratch = new Scratch<Vector2>(Math.Max(FramesOf(all), FramesIn(seconds)));
        var mixed = scratch.Span[..FramesOf(all)];
        var loop = scratch.Span[..FramesIn(seconds)];
        Mix(all, mixed);
        // In a loop of 2 seconds, or 96000 frames, frame 96100 lands on 100. The remainder lets a
        // long tail wrap more than once.
        for (var i = loop.Length; i < mixed.Length; i++)
            loop[i % loop.Length] += mixed[i];
        Normalize(loop);
        return new(loop);
    }

    private static int FramesIn(float seconds) => Maths.RoundToInt(seconds * Mixer.SampleRate);

    /// <summary>
    /// Needs at least one signal, as Max throws on an empty list.
    /// </summary>
    private static int FramesOf(List<Signal> signals) =>
        FramesIn(signals.Max(signal => signal.Placement.Start + signal.Length) + Reverb.TailSeconds);

    private static void Mix(List<Signal> signals, Span<Vector2> frames)
    {
        using var scratch = new Scratch<float>(frames.Length);
        var sent = scratch.Span;

        // A tune repeats its notes, and each is worked out once.
        foreach (var (seed, same) in signals.GroupBy(signal => signal with { Placement = default }).Index())
        {
            // The group's position is the seed, so the order of the signals decides which noise
            // each gets.
            var samples = new Oscillator(same.Key, seed).Render();
            foreach (var (start, gain, pan, room) in same.Select(signal => signal.Placement))
            {
                // The squares of both sides add up to 2 at any pan, which keeps the power even: 1
                // and 1 in the centre, 0 and 1.41 at the right.
                var sides = Vector2.SquareRoot(new(1 - pan, 1 + pan)) * gain;
                for (int i = 0, at = FramesIn(start); i < samples.Length; i++, at++)
                {
                    frames[at] += sides * samples[i];
                    sent[at] += room * gain * samples[i];
                }
            }
        }

        var reverb = new Reverb();
        var drift = Vector2.Zero;
        for (var i = 0; i < frames.Length; i++)
        {
            // Drift follows the slow part of the output, and subtracting it leaves the rest.
            frames[i] += reverb.Next(sent[i]) - drift;
            drift += frames[i] * RumbleFilter;
        }
    }

    private static void Normalize(Span<Vector2> frames)
    {
        var peak = Vector2.Zero;
        foreach (var frame in frames)
            peak = Vector2.Max(peak, Vector2.Abs(frame));

        // One gain for both sides keeps the stereo balance: peaks of 0.3 and 0.6 are both scaled
        // by 1.5.
        var gain = Peak / MathF.Max(peak.X, peak.Y);
        foreach (ref var frame in frames)
            frame *= gain;
    }
}
