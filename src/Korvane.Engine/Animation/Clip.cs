using Korvane.Engine.Audio;
using Korvane.Engine.Ui;
using FloatKey = (float Time, float Value);
using VectorKey = (float Time, System.Numerics.Vector3 Value);

namespace Korvane.Engine.Animation;

internal readonly record struct Track(Channel Channel, Func<float, Vector4> Sample);

/// <summary>
/// Keys of (seconds, value), bound to the objects of one template instance. Moves, turns and scales are relative to the
/// pose that an object has without the clip, and whatever the playing clip does not drive returns to how it was built.
/// </summary>
public sealed class Clip(string name = "")
{
    private readonly List<Track> _tracks = [];
    private readonly List<(float Time, Action Action)> _cues = [];

    public string Name => name;

    /// <summary>Seconds up to the last key or cue.</summary>
    public float Length { get; private set; }

    public bool Loops { get; init; }

    /// <summary>Joins the keys with straight lines instead of easing through them.</summary>
    public bool Linear { get; init; }

    internal IEnumerable<Track> Tracks => _tracks;

    /// <summary>Makes the clip at least this long.</summary>
    public Clip Lasting(float seconds)
    {
        Length = MathF.Max(Length, seconds);
        return this;
    }

    public Clip Move(SceneObject target, params VectorKey[] offsets) => Drive(PositionOf(target), offsets);

    public Clip MoveX(SceneObject target, params FloatKey[] offsets) => Drive(PositionOf(target), offsets, Vector4.UnitX);

    public Clip MoveY(SceneObject target, params FloatKey[] offsets) => Drive(PositionOf(target), offsets, Vector4.UnitY);

    public Clip MoveZ(SceneObject target, params FloatKey[] offsets) => Drive(PositionOf(target), offsets, Vector4.UnitZ);

    public Clip Turn(SceneObject target, params VectorKey[] degrees) => Drive(RotationOf(target), degrees);

    public Clip TurnX(SceneObject target, params FloatKey[] degrees) => Drive(RotationOf(target), degrees, Vector4.UnitX);

    public Clip TurnY(SceneObject target, params FloatKey[] degrees) => Drive(RotationOf(target), degrees, Vector4.UnitY);

    public Clip TurnZ(SceneObject target, params FloatKey[] degrees) => Drive(RotationOf(target), degrees, Vector4.UnitZ);

    public Clip Scale(SceneObject target, params FloatKey[] factors) =>
        Stretch(target, [.. factors.Select(key => (key.Time, new Vector3(key.Value)))]);

    public Clip Stretch(SceneObject target, params VectorKey[] factors) =>
        Drive(ScaleOf(target), [.. factors.Select(key => (key.Time, key.Value - Vector3.One))]);

    /// <summary>Switches an object at each key; before the first key it is as that key says.</summary>
    public Clip Active(SceneObject target, params (float Time, bool Value)[] keys)
    {
        var channel = new ValueChannel(
            (target, nameof(Active)), value => target.Active = value.X > 0.5f, () => new(target.Active ? 1 : 0));
        return Add(channel, keys[^1].Time, time =>
        {
            var last = keys.Length - 1;
            while (last > 0 && keys[last].Time > time)
                last--;
            return new(keys[last].Value ? 1 : 0);
        });
    }

    public Clip Alpha(UiGroup group, params FloatKey[] keys) =>
        Drive(new ValueChannel(group, value => group.Alpha = value.X, () => new(group.Alpha)), keys, Vector4.One);

    public Clip Alpha(Graphic graphic, params FloatKey[] keys)
    {
        var channel = new ValueChannel((graphic, nameof(Alpha)), value => graphic.Alpha = value.X, () => new(graphic.Alpha));
        return Drive(channel, keys, Vector4.One);
    }

    public Clip Tint(Graphic graphic, params (float Time, Color Value)[] keys) =>
        Drive(new ValueChannel(graphic, value => graphic.Color = Color.From(value), () => graphic.Color.ToVector()), keys);

    /// <summary>Drives any colour. Unlike the properties above, it keeps its last value when the clip is left.</summary>
    public Clip Tint(Action<Color> set, params (float Time, Color Value)[] keys) =>
        Drive(new ValueChannel(set, value => set(Color.From(value))), keys);

    /// <summary>Drives any number. Unlike the properties above, it keeps its last value when the clip is left.</summary>
    public Clip Value(Action<float> set, params FloatKey[] keys) =>
        Drive(new ValueChannel(set, value => set(value.X)), keys, Vector4.One);

    /// <summary>Runs an action each time that playing passes a moment.</summary>
    public Clip Call(float time, Action action)
    {
        _cues.Add((time, action));
        return Lasting(time);
    }

    public Clip Sound(float time, string sound) => Call(time, () => SoundPlayer.Play(sound));

    /// <summary>Where in the clip a player is after that many seconds.</summary>
    internal float TimeAfter(double seconds) => (float)(Loops && Length > 0 ? seconds % Length : Math.Min(seconds, Length));

    /// <summary>Runs the cues from one time of playing up to, but not including, another.</summary>
    internal void RunCues(double from, double to)
    {
        foreach (var (time, action) in _cues)
        {
            var due = Loops && Length > 0 && time < from ? time + Math.Ceiling((from - time) / Length) * Length : time;
            if (due >= from && due < to)
                Log.Guard(action);
        }
    }

    private static Channel PositionOf(SceneObject target) => target is UiObject element
        ? new OffsetChannel<Vector2>(
            (target, nameof(Move)),
            () => element.AnchoredPosition,
            value => element.AnchoredPosition = value,
            static (origin, offset) => origin + offset.XY)
        : new OffsetChannel<Vector3>(
            (target, nameof(Move)), () => target.LocalPosition, value => target.LocalPosition = value, Vector3.Add);

    private static OffsetChannel<Quaternion> RotationOf(SceneObject target) => new(
        (target, nameof(Turn)),
        () => target.LocalRotation,
        value => target.LocalRotation = value,
        static (origin, degrees) => origin * Quaternion.Euler(degrees));

    private static OffsetChannel<Vector3> ScaleOf(SceneObject target) => new(
        (target, nameof(Scale)),
        () => target.LocalScale,
        value => target.LocalScale = value,
        static (origin, growth) => origin * (Vector3.One + growth));

    private Clip Drive(Channel channel, FloatKey[] keys, Vector4 axis)
    {
        var curve = Through(keys);
        return Add(channel, curve.Duration, time => axis * curve.Evaluate(time));
    }

    private Clip Drive(Channel channel, VectorKey[] keys) =>
        Drive(channel, keys.Select(key => (key.Time, new Vector4(key.Value, 0))));

    private Clip Drive(Channel channel, (float Time, Color Value)[] keys) =>
        Drive(channel, keys.Select(key => (key.Time, key.Value.ToVector())));

    private Clip Drive(Channel channel, IEnumerable<(float Time, Vector4 Value)> keys)
    {
        var (x, y, z, w) = (Component(0), Component(1), Component(2), Component(3));
        return Add(channel, x.Duration, time => new(x.Evaluate(time), y.Evaluate(time), z.Evaluate(time), w.Evaluate(time)));

        Curve Component(int index) => Through([.. keys.Select(key => (key.Time, key.Value[index]))]);
    }

    private Curve Through(FloatKey[] keys) => Linear ? Curve.Linear(keys) : Curve.Smooth(keys);

    private Clip Add(Channel channel, float end, Func<float, Vector4> sample)
    {
        _tracks.Add(new(channel, sample));
        return Lasting(end);
    }
}
