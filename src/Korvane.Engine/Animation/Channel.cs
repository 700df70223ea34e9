namespace Korvane.Engine.Animation;

/// <summary>One animated property, which any number of tracks add their weighted values to.</summary>
/// <param name="key">Equal for all channels of the same property.</param>
internal abstract class Channel(object key)
{
    private Vector4 _sum;
    private float _weight;
    private Vector4? _shown;
    private Vector4? _fadesFrom;

    public object Key => key;

    /// <summary>What the property shows while no clip drives it; null to leave it as it is.</summary>
    protected abstract Vector4? Rest { get; }

    public void Add(Vector4 value, float weight) => (_sum, _weight) = (_sum + value * weight, _weight + weight);

    public void BeginFade() => _fadesFrom = _shown;

    /// <summary>Writes what was added since the last call. A property that no clip drives any more is put back, once.</summary>
    public void Apply(float fade)
    {
        var (sum, weight) = (_sum, _weight);
        (_sum, _weight) = (default, 0);
        if (weight == 0 && _shown is null)
            return;

        var rest = Rest;
        var target = rest is not null ? sum + rest * (1 - weight) : weight > 0 ? sum / weight : null;
        if (target is { } value)
        {
            _shown = fade < 1 ? Vector4.Lerp(_fadesFrom ?? rest ?? value, value, fade) : value;
            Write(_shown.Value);
        }

        if (weight == 0 && fade >= 1)
            _shown = null;
    }

    protected abstract void Write(Vector4 value);
}

/// <summary>A property that takes the clips' values as they are.</summary>
internal sealed class ValueChannel(object key, Action<Vector4> set, Func<Vector4>? get = null) : Channel(key)
{
    private Vector4? _rest;

    protected override Vector4? Rest => _rest ??= get?.Invoke();

    protected override void Write(Vector4 value) => set(value);
}

/// <summary>A part of a pose, which clips displace from wherever the template or the game last put it.</summary>
internal sealed class OffsetChannel<T>(object key, Func<T> get, Action<T> set, Func<T, Vector3, T> displace) : Channel(key)
    where T : struct, IEquatable<T>
{
    private T _origin;
    private T? _written;

    protected override Vector4? Rest => Vector4.Zero;

    protected override void Write(Vector4 value)
    {
        var found = get();
        if (_written is not { } written || !written.Equals(found))
            _origin = found;
        set(displace(_origin, value.AsVector3()));
        _written = get();
    }
}
