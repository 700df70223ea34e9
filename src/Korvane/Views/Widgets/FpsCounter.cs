/*
 * Builds its own label above the other canvases and fills it with timings. Init creates the label,
 * Tick must run once a frame to take the measurements, and OnGui copies the latest text to the
 * label. The getters return the last measurement, which stays the same between samples.
 */
namespace Korvane.Views;

/// <summary>Marks the object that shows an <see cref="FpsCounter"/>.</summary>
public sealed class FpsCounterObject : Behaviour;

/// <summary>A frame-rate read-out for developers. It measures one frame in every second.</summary>
public sealed class FpsCounter
{
    private const float ReferenceScreenHeight = 1080;
    private const long UpdateInterval = TimeSpan.TicksPerSecond;

    private long? _lastTicks;
    private long _accumulatedTicks;
    private float _ms;
    private float _fps;
    private float _avgFps;
    private string _info = "";
    private Label? _label;

    public void Init()
    {
        // Makes the next Tick count 0 ticks, so the time before Init isn't taken for a frame.
        _lastTicks = null;
        _label?.Owner.Root.Destroy();

        var scale = Screen.Height / ReferenceScreenHeight;
        _label = new() { FontSize = MathF.Floor(36 * scale), Alignment = Align.TopLeft };
        var text = new UiObject().Sized(250 * scale, 200 * scale).Pinned(Align.TopRight, y: -80 * scale).With(_label);
        new UiObject(nameof(FpsCounter))
            .With(new Canvas { SortOrder = int.MaxValue })
            .With(new FpsCounterObject())
            .Holding(text)
            .SurviveSceneChanges();
    }

    public void Tick()
    {
        var now = Clock.UtcNow.Ticks;
        var elapsed = now - _lastTicks ?? 0;
        _lastTicks = now;
        _accumulatedTicks += elapsed;
        // A clock that was set back gives a negative elapsed time, which must not reach the
        // division below.
        if (_accumulatedTicks < UpdateInterval || elapsed <= 0)
            return;

        // The remainder carries over, which keeps the average pace at one sample a second. After a
        // frame of 3 seconds, 2 are left, so the next two frames are measured as well.
        _accumulatedTicks -= UpdateInterval;
        _ms = (float)(elapsed * TimeUtils.Ticks2Ms);
        _fps = 1000 / _ms;
        // The newest sample weighs half: an average of 40 and a reading of 60 give 50.
        _avgFps = (_fps + _avgFps) / 2;
        _info = $"avg. fps: {_avgFps:F1}\nfps: {_fps:F1}\nms: {_ms:F1}";
    }

    public void OnGui() => _label?.Text = _info;

    public string GetInfo() => _info;

    public float GetFps() => _fps;

    public float GetAvgFps() => _avgFps;

    public float GetMs() => _ms;
}
