namespace Korvane.Effects;

/// <summary>The callbacks see the time before each tick is added: 0 on the first tick, the whole duration on the last.</summary>
public sealed class FxWaitState(
    float duration, Action<float>? update = null, Action<float>? timeCallback = null, Action<float>? timeFractionCallback = null)
    : IFxState
{
    private IFxState? _nextState;
    private float _time;

    public IFxState? Update(float deltaTime)
    {
        if (duration <= float.Epsilon)
            return _nextState;

        var isOver = _time >= duration;
        update?.Invoke(deltaTime);
        timeCallback?.Invoke(isOver ? duration : _time);
        timeFractionCallback?.Invoke(isOver ? 1 : _time / duration);
        if (isOver)
            return _nextState;

        _time += deltaTime;
        return this;
    }

    public IFxState Next(IFxState nextState) => _nextState = nextState;

    public IFxState Reset()
    {
        _time = 0;
        return this;
    }
}
