namespace Korvane.Platform;

/// <summary>What the pacer needs of the display that shows the window.</summary>
internal interface IDisplay
{
    /// <summary>Refreshes a second, or 0 if they are unknown or the window does not wait for them.</summary>
    double RefreshRate { get; }

    /// <summary>Asks that every frame stay up for so many refreshes.</summary>
    /// <returns>Whether the display sees to it.</returns>
    bool HoldFrames(int refreshes);
}

/// <summary>Measures frames, and makes all of them last equally long at about a target rate.</summary>
internal sealed class FramePacer(IDisplay display, TimeProvider clock, Action<TimeSpan> sleep)
{
    /// <summary>
    /// The share of a frame that may be slept away while the display holds frames back. Its clock and this one drift apart,
    /// so only one of them can decide. This one is left as a brake, for drivers that are set not to wait.
    /// </summary>
    private const double Lead = 0.8;

    /// <summary>A little over a half, so that a display of 90 Hz gets 90 frames and not 45.</summary>
    private const double Rounding = 0.55;

    private readonly long _origin = clock.GetTimestamp();
    private TimeSpan _frameStart;
    private TimeSpan _due;

    private TimeSpan Now => clock.GetElapsedTime(_origin);

    /// <summary>Forgets the time that has passed, as after a pause.</summary>
    public void Restart() => _frameStart = _due = Now;

    /// <summary>The seconds since the last frame began.</summary>
    public float BeginFrame()
    {
        var previous = _frameStart;
        _frameStart = Now;
        return (float)(_frameStart - previous).TotalSeconds;
    }

    public void Wait(int framesPerSecond)
    {
        var length = framesPerSecond > 0 ? 1.0 / framesPerSecond : 0;
        var isHeld = false;
        if (display.RefreshRate is > 0 and var refreshRate)
        {
            var refreshes = Math.Max(1, (int)Math.Ceiling(length * refreshRate - Rounding));
            length = refreshes / refreshRate;
            isHeld = display.HoldFrames(refreshes);
        }

        // Deadlines follow one another, so that oversleeping does not add up; a late frame earns no hurry afterwards.
        var now = Now;
        _due = isHeld ? _frameStart + TimeSpan.FromSeconds(length * Lead) : _due + TimeSpan.FromSeconds(length);
        if (_due > now)
            sleep(_due - now);
        else
            _due = now;
    }
}
