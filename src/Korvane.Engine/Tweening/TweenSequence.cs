namespace Korvane.Engine.Tweening;

/// <summary>Tweens, pauses and callbacks on one time line. Even an empty sequence completes, at the next tween step.</summary>
public sealed class TweenSequence() : Tween(0, Ease.Linear)
{
    private readonly List<(float Start, Tween Tween)> _steps = [];
    private float _lastStart;

    /// <summary>Adds a tween that starts when everything before it has ended.</summary>
    public TweenSequence Append(Tween tween)
    {
        _lastStart = Duration;
        return Join(tween);
    }

    /// <summary>Adds a tween that starts together with the one appended last.</summary>
    public TweenSequence Join(Tween tween)
    {
        tween.LeaveToSequence();
        _steps.Add((_lastStart, tween));
        Duration = MathF.Max(Duration, _lastStart + tween.Duration);
        return this;
    }

    public TweenSequence AppendInterval(float seconds) => Append(Pause(seconds));

    public TweenSequence AppendCallback(Action callback) => Append(Pause(0).OnComplete(callback));

    private protected override void Show(float progress)
    {
        var time = progress == 1 ? float.PositiveInfinity : progress * Duration;
        for (var i = 0; i < _steps.Count && IsActive && _steps[i].Start <= time; i++)
        {
            var (start, tween) = _steps[i];

            // A step must end before its successor reads a first value, whatever the rounding of the difference.
            tween.Seek(time >= start + tween.Duration ? float.PositiveInfinity : time - start);
            if (tween.IsBroken)
                Break();
        }
    }
}
