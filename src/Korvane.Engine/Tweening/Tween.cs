namespace Korvane.Engine.Tweening;

/// <summary>
/// A change over time that runs from the moment it is made, unless a <see cref="TweenSequence"/> takes it over.
/// It reads its first value when it starts and eases out unless told otherwise.
/// </summary>
public abstract class Tween
{
    private static readonly ActiveSet<Tween> Running = new();

    private float _elapsed;

    static Tween() => Statics.OnReset(() =>
    {
        foreach (var tween in Running)
            tween.Kill();
    });

    private protected Tween(float duration, Ease ease)
    {
        Duration = MathF.Max(0, duration);
        Ease = ease;
        Running.Add(this);
    }

    public float Duration { get; private protected set; }

    /// <summary>Neither complete nor killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsComplete { get; private set; }

    internal Ease Ease { get; set; }

    internal Curve? Curve { get; set; }

    internal SceneObject? Target { get; set; }

    internal Action? Completed { get; set; }

    /// <summary>Ended by the loss of a target or by an exception, which takes a whole sequence with it.</summary>
    internal bool IsBroken { get; private set; }

    public static Tween To(Func<float> get, Action<float> set, float end, float duration) =>
        new ValueTween<float>(get, set, end, duration, Maths.LerpUnclamped);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float duration) =>
        new ValueTween<Vector3>(get, set, end, duration, Vector3.Lerp);

    public static Tween To(Func<Color> get, Action<Color> set, Color end, float duration) =>
        new ValueTween<Color>(get, set, end, duration, Color.Lerp);

    /// <summary>A tween of nothing.</summary>
    public static Tween Pause(float duration) => To(static () => 0f, static _ => { }, 0, duration);

    /// <summary>Stops where it is, without the completion callback.</summary>
    public void Kill()
    {
        IsActive = false;
        Running.Remove(this);
    }

    /// <summary>Jumps to the end: the remaining setters and callbacks run inside this call.</summary>
    public void Complete() => Seek(float.PositiveInfinity);

    internal static void AdvanceAll(float dt)
    {
        foreach (var tween in Running)
            tween.Seek(tween._elapsed + dt);
    }

    internal void LeaveToSequence() => Running.Remove(this);

    internal void Seek(float time)
    {
        if (IsActive && Target is { IsDestroyed: true })
            Break();
        if (!IsActive)
            return;

        _elapsed = time;
        var ends = time >= Duration;
        try
        {
            Show(ends ? 1 : Eased(time / Duration));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            Break();
        }

        // A setter or a step's callback may have killed or completed the tween.
        if (!ends || !IsActive)
            return;

        Kill();
        IsComplete = true;
        Log.Guard(Completed);
    }

    private protected abstract void Show(float progress);

    private protected void Break()
    {
        IsBroken = true;
        Kill();
    }

    private float Eased(float t) => Curve?.Evaluate(t * Curve.Duration) ?? Ease.Apply(t);

    private sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float duration, Func<T, T, float, T> lerp)
        : Tween(duration, Ease.OutQuad) where T : struct
    {
        private T? _start;

        private protected override void Show(float progress)
        {
            _start ??= get();
            set(progress == 1 ? end : lerp(_start.Value, end, progress));
        }
    }
}
