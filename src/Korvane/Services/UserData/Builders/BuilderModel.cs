namespace Korvane.Services.UserData;

public enum BuilderState
{
    Free,

    /// <summary>Claimed for a construction whose request is still in flight.</summary>
    Prepare,

    Process,

    /// <summary>The timer has run out, and the player has yet to complete the construction.</summary>
    Ready,
}

/// <summary>One builder. It follows a construction's timer until the server clears it.</summary>
public sealed class BuilderModel
{
    private TimedObject? _timing;
    private BuilderState _state;

    public event Action? EventStateChanged;

    /// <summary>The object under construction, if any.</summary>
    public ITiming? Timing => _timing;

    public BuilderState State
    {
        get => _state;
        private set
        {
            if (_state == value)
                return;

            _state = value;
            EventStateChanged?.Invoke();
        }
    }

    /// <summary>From 0 to 1; 0 without a construction.</summary>
    public float GetProgress()
    {
        if (Timing is null)
            return 0;

        var timeLeft = Timing.GetTimeLeft();
        return timeLeft <= 0 ? 1 : Maths.Clamp01(1 - (float)timeLeft / Timing.GetTimingDuration());
    }

    public void SetPrepare() => State = BuilderState.Prepare;

    public void SetFree() => State = BuilderState.Free;

    public void SetTiming(TimedObject timing)
    {
        _timing = timing;
        timing.EventTimingChanged += TimingChanged;
        timing.EventDiscarded += Release;
        FollowProgress();
    }

    public void Update(float dt)
    {
        if (State is BuilderState.Process or BuilderState.Ready)
            FollowProgress();
    }

    private void FollowProgress() => State = GetProgress() < 1 ? BuilderState.Process : BuilderState.Ready;

    private void TimingChanged()
    {
        if (Timing?.FinishTs == TimedObject.NoTimer)
            Release();
    }

    private void Release()
    {
        _timing?.EventTimingChanged -= TimingChanged;
        _timing?.EventDiscarded -= Release;
        _timing = null;
        SetFree();
    }
}
