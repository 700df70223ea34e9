namespace Korvane.Services;

/// <summary>Counts down to a server time, telling the seconds left every frame.</summary>
public sealed class TaskOnce(int finishTs, Action? completedCallback, Action<float>? tickCallback = null) : ITask
{
    private Action? _completedCallback = completedCallback;
    private Action<float>? _tickCallback = tickCallback;
    private bool _isCompleted;
    private int _finishTs = finishTs;
    private float _timeLeft = finishTs - NetworkService.Instance.ServerTime;

    public void Update(float dt)
    {
        if (_isCompleted)
            return;

        var now = NetworkService.Instance.ServerTime;
        if (now < _finishTs)
        {
            _timeLeft = _finishTs - now;
            _tickCallback?.Invoke(_timeLeft);
        }
        else
        {
            _isCompleted = true;
            _completedCallback?.Invoke();
        }
    }

    public void SpeedUp(int finishTs) => _finishTs = finishTs;

    public bool IsComplete() => _isCompleted;

    public void MarkCompleted() => _isCompleted = true;

    public float GetTimeLeft() => _timeLeft;

    public void Cleanup()
    {
        _completedCallback = null;
        _tickCallback = null;
    }
}
