namespace Korvane.Platform;

/// <summary>
/// Tells that nobody can see the window by the desktop's asking for no more frames of it. It is the only sign that some
/// desktops give, and others give a plainer one seconds later.
/// </summary>
internal sealed class FrameDemand(TimeProvider clock)
{
    // On a busy machine even a window in full view can wait most of this time.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private long? _unansweredSince;

    public bool IsAwaited => _unansweredSince is not null;

    /// <summary>A frame has been handed over, which itself can take long. The desktop will say when it wants the next.</summary>
    public void Offer() => _unansweredSince ??= clock.GetTimestamp();

    public void Renew() => _unansweredSince = null;

    /// <param name="hasFocus">Whoever is playing sees the window, however slow the desktop is.</param>
    public bool HasEnded(bool hasFocus) =>
        !hasFocus && _unansweredSince is { } since && clock.GetElapsedTime(since) > Patience;
}
