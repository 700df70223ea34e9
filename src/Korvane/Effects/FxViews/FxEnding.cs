namespace Korvane.Effects;

/// <summary>The end of the chain of an effect that leaves particles behind: stop, wait for them to die out, clean up.</summary>
internal sealed class FxEnding
{
    private readonly Action _stop;
    private readonly bool _deathAlways;
    private readonly IFxState _afterState;
    private readonly IFxState _completeState;

    public FxEnding(IFxState running, Action stop, float afterDelay, bool deathAlways, Action cleanup)
    {
        _stop = stop;
        _deathAlways = deathAlways;
        _afterState = running.Next(new FxActionState(stop)).Next(new FxWaitState(afterDelay));
        _completeState = _afterState.Next(new FxActionState(cleanup));
    }

    /// <summary>Stops the effect now, and returns the state to go on from.</summary>
    public IFxState Shortcut()
    {
        _stop();
        return _deathAlways ? _completeState : _afterState;
    }
}
