namespace Korvane.Engine;

/// <summary>A value over time through the given keys, held constant before the first and after the last.</summary>
public sealed class Curve
{
    private readonly (float Time, float Value)[] _keys;
    private readonly bool _smooth;

    private Curve((float Time, float Value)[] keys, bool smooth)
    {
        ArgumentOutOfRangeException.ThrowIfZero(keys.Length);
        _keys = keys;
        _smooth = smooth;
    }

    /// <summary>The time of the last key.</summary>
    public float Duration => _keys[^1].Time;

    public static Curve Constant(float value) => Linear((0, value));

    public static Curve Linear(params (float Time, float Value)[] keys) => new(keys, smooth: false);

    /// <summary>A spline that starts and ends at rest and never overshoots a key.</summary>
    public static Curve Smooth(params (float Time, float Value)[] keys) => new(keys, smooth: true);

    public float Evaluate(float time)
    {
        var next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == 0)
            return _keys[0].Value;
        if (next == _keys.Length)
            return _keys[^1].Value;

        var (from, to) = (_keys[next - 1], _keys[next]);
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        return _smooth
            ? Maths.Lerp(from.Value, to.Value, Maths.SmoothStep(t))
                + span * t * (1 - t) * ((1 - t) * Slope(next - 1) - t * Slope(next))
            : Maths.Lerp(from.Value, to.Value, t);
    }

    private float Slope(int key)
    {
        if (key == 0 || key == _keys.Length - 1)
            return 0;

        var (before, after) = (Secant(key - 1), Secant(key));
        return before * after > 0 ? 2 / (1 / before + 1 / after) : 0;
    }

    private float Secant(int key) => (_keys[key + 1].Value - _keys[key].Value) / (_keys[key + 1].Time - _keys[key].Time);
}
