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
        var frames = Normalized(Mix(signals));
        return new(frames[..(Array.FindLastIndex(frames, frame => frame.Length() > Inaudible) + 1)]);
    }

    /// <summary>What sounds past the end is laid over the beginning, so the loop has no seam.</summary>
    public static SoundBuffer Loop(float seconds, params IEnumerable<Signal> signals)
    {
        var (mixed, loop) = (Mix(signals), new Vector2[FramesIn(seconds)]);
        for (var i = 0; i < mixed.Length; i++)
            loop[i % loop.Length] += mixed[i];
        return new(Normalized(loop));
    }

    private static int FramesIn(float seconds) => Maths.RoundToInt(seconds * Mixer.SampleRate);

    private static Vector2[] Mix(IEnumerable<Signal> signals)
    {
        var all = signals.ToList();
        var length = FramesIn(all.Max(signal => signal.Placement.Start + signal.Length) + Reverb.TailSeconds);
        var (frames, sent) = (new Vector2[length], new float[length]);

        // A tune repeats its notes, and each is worked out once.
        foreach (var (seed, same) in all.GroupBy(signal => signal with { Placement = default }).Index())
        {
            var samples = new Oscillator(same.Key, seed).Render();
            foreach (var (start, gain, pan, room) in same.Select(signal => signal.Placement))
            {
                var sides = Vector2.SquareRoot(new(1 - pan, 1 + pan)) * gain;
                for (int i = 0, at = FramesIn(start); i < samples.Length; i++, at++)
                {
                    frames[at] += sides * samples[i];
                    sent[at] += room * gain * samples[i];
                }
            }
        }

        var (reverb, drift) = (new Reverb(), Vector2.Zero);
        for (var i = 0; i < length; i++)
        {
            frames[i] += reverb.Next(sent[i]) - drift;
            drift += frames[i] * RumbleFilter;
        }

        return frames;
    }

    private static Vector2[] Normalized(Vector2[] frames)
    {
        var gain = Peak / new SoundBuffer(frames).Peak;
        foreach (ref var frame in frames.AsSpan())
            frame *= gain;
        return frames;
    }
}
