using System.Runtime.InteropServices;

namespace Korvane.Engine.Audio;

/// <summary>Sums what is playing into one stereo stream, which the audio device may pull from any thread.</summary>
public sealed class Mixer
{
    public const int SampleRate = 48_000;

    /// <summary>The level, in decibels, at and below which a group is off.</summary>
    public const float Silence = -80;

    private const float Ceiling = 0.95f;
    private const float LimiterRecovery = 4f / SampleRate;
    private const float StealSeconds = 0.02f;
    private const int BlockFrames = 480;

    // One more playing of the same sound ends the oldest.
    private const int MostOverlaps = 4;

    // Indexed by SoundGroup.
    private static readonly string[] Parameters = ["SFXVol", "MusicVol", "AmbienceVol"];
    private static readonly float[] FirstLevels = [0, 0, Silence];

    private readonly Lock _gate = new();
    private readonly List<Voice> _voices = [];
    private readonly float[] _levels = [.. FirstLevels];
    private readonly float[] _gains = [.. FirstLevels.Select(Gain)];
    private float _limit = 1;

    static Mixer() => Statics.OnReset(() => Main.Reset());

    private Mixer() { }

    public static Mixer Main { get; } = new();

    /// <summary>How many samples have been rendered, which stands still while no device pulls.</summary>
    public long Played { get; private set; }

    internal bool HasOutput { get; private set; }

    /// <summary>A group's level in decibels: "MusicVol", "SFXVol" or "AmbienceVol".</summary>
    public float GetLevel(string parameter) => _levels[IndexOf(parameter)];

    /// <inheritdoc cref="GetLevel"/>
    public void SetLevel(string parameter, float decibels)
    {
        lock (_gate)
            _levels[IndexOf(parameter)] = decibels;
    }

    /// <summary>Fills a buffer of interleaved stereo samples, none of which leaves -1..1.</summary>
    public void Render(Span<float> samples)
    {
        samples.Clear();
        var frames = MemoryMarshal.Cast<float, Vector2>(samples);
        lock (_gate)
        {
            HasOutput = true;
            Played += samples.Length;
            for (var start = 0; start < frames.Length; start += BlockFrames)
                MixBlock(frames.Slice(start, Math.Min(BlockFrames, frames.Length - start)));
            Limit(frames);
        }
    }

    /// <summary>The device has gone. Its successor takes up the loops, but nothing that was heard only once.</summary>
    public void EndOutput()
    {
        lock (_gate)
        {
            HasOutput = false;
            _voices.RemoveAll(static voice => !voice.Sound.Loops || voice.IsEnding);
        }
    }

    /// <summary>Null while no device listens: a run without one synthesises and keeps nothing but its loops.</summary>
    internal Voice? Start(Sound sound, float volume, float fadeIn = 0)
    {
        lock (_gate)
        {
            if (!HasOutput && !sound.Loops)
                return null;

            MakeRoomFor(sound);
            var pitch = 1 + sound.PitchSpread * (2 * Random.Shared.NextSingle() - 1);
            _voices.Add(new(sound, volume * sound.Volume, pitch, fadeIn));
            return _voices[^1];
        }
    }

    internal void Stop(Voice voice, float fadeOut)
    {
        lock (_gate)
        {
            voice.End(fadeOut);
            if (!HasOutput)
                _voices.Remove(voice);
        }
    }

    private static float Gain(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);

    private static int IndexOf(string parameter) => Array.IndexOf(Parameters, parameter) is >= 0 and var index
        ? index
        : throw new ArgumentException($"The mixer has no parameter \"{parameter}\".", nameof(parameter));

    private void MakeRoomFor(Sound sound)
    {
        var playing = 0;
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].Sound == sound && !_voices[i].IsEnding && ++playing >= MostOverlaps)
                _voices[i].End(StealSeconds);
        }
    }

    private void MixBlock(Span<Vector2> block)
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            var group = (int)_voices[i].Sound.Group;
            if (!_voices[i].MixInto(block, _gains[group], Gain(_levels[group])))
                _voices.RemoveAt(i);
        }

        for (var group = 0; group < _gains.Length; group++)
            _gains[group] = Gain(_levels[group]);
    }

    // Ducks at once under a peak and recovers slowly, so that a salvo gets quieter instead of distorting.
    private void Limit(Span<Vector2> frames)
    {
        foreach (ref var frame in frames)
        {
            var peak = MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y));
            _limit += (1 - _limit) * LimiterRecovery;
            if (peak * _limit > Ceiling)
                _limit = Ceiling / peak;
            frame *= _limit;
        }
    }

    private void Reset()
    {
        lock (_gate)
        {
            _voices.Clear();
            FirstLevels.CopyTo(_levels, 0);
            _limit = 1;
            HasOutput = false;
        }
    }
}
