namespace Korvane.Views;

/// <summary>Runs one sequence at a time, which the player may hurry.</summary>
internal sealed class RunningSequence
{
    private TweenSequence? _running;

    /// <summary>Begins a new sequence in place of the one that runs.</summary>
    public TweenSequence Restart()
    {
        Kill();
        return _running = new();
    }

    /// <summary>Does at once what the sequence has left to do.</summary>
    public void CompleteAndClearSequence()
    {
        // Cleared first, since completing it may start the next one.
        var running = _running;
        _running = null;
        running?.Complete();
    }

    public void Kill() => _running?.Kill();
}
