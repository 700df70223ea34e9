namespace Korvane.Services;

/// <summary>Fires at the end of each period of server seconds; periods that were missed are counted into one call.</summary>
public sealed class TaskPeriod(int period, int startTs, Action<int>? completedCallback) : ITask
{
    private Action<int>? _completedCallback = completedCallback;
    private bool _isCompleted;
    private int _period = period;
    private int _finishTs = TimeUtils.After(startTs, period);

    public void Update(float dt)
    {
        // A period that is missing from the game parameters reads as 0.
        var now = NetworkService.Instance.ServerTime;
        if (_isCompleted || _period <= 0 || now < _finishTs)
            return;

        var periods = (now - _finishTs) / _period + 1;
        _finishTs = TimeUtils.After(_finishTs, (long)periods * _period);
        _completedCallback?.Invoke(periods);
    }

    /// <summary>Sets the length of the periods after the current one.</summary>
    public void RefreshPeriod(int period) => _period = period;

    public void SetFinishTs(int finishTs) => _finishTs = finishTs;

    public bool IsComplete() => _isCompleted;

    public void MarkCompleted() => _isCompleted = true;

    public float GetTimeLeft() => Math.Max(0, _finishTs - NetworkService.Instance.ServerTime);

    public void Cleanup() => _completedCallback = null;
}
