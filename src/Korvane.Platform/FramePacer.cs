using System.Diagnostics;

namespace Korvane.Platform;

/// <summary>Measures frames and sleeps away what is left of each at a target rate.</summary>
internal sealed class FramePacer
{
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private TimeSpan _frameStart;
    private TimeSpan _due;

    /// <summary>Forgets the time that has passed, as after a pause.</summary>
    public void Restart() => _frameStart = _due = _clock.Elapsed;

    /// <summary>The seconds since the last frame began.</summary>
    public float BeginFrame()
    {
        var previous = _frameStart;
        _frameStart = _clock.Elapsed;
        return (float)(_frameStart - previous).TotalSeconds;
    }

    public void Wait(int framesPerSecond)
    {
        // Deadlines follow one another, so that oversleeping does not add up; a late frame earns no hurry afterwards.
        var now = _clock.Elapsed;
        _due += framesPerSecond > 0 ? TimeSpan.FromSeconds(1.0 / framesPerSecond) : TimeSpan.Zero;
        if (_due > now)
            SDL.SDL3.SDL_DelayNS((ulong)(_due - now).TotalNanoseconds);
        else
            _due = now;
    }
}
