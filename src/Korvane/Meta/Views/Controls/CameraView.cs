/*
 * Moves the base's camera through two targets on the ground: input moves TargetMain, TargetLerp
 * trails it, and the camera is placed behind and above TargetLerp. Each Update tracks the touch,
 * then zooms, drags or springs the zoom back, then moves the rig, and lets the shaker have the
 * last word on the position. Distance and height are kept apart from the rig, so zooming changes
 * only these two numbers. Init must run first, as it sets them and puts the camera down. After
 * Cleanup the layout is null and Update does nothing.
 */
namespace Korvane.Meta.Views;

/// <summary>Pans the base with one finger, zooms it with two, and glides to what is tapped.</summary>
public sealed class CameraView : IView<CameraLayout?>
{
    private const float LeastPinch = 0.001f;
    private const float LeastDragPixels = 1;

    private readonly CameraShaker _cameraShaker;
    private float _currentDistance;
    private float _currentHeight;
    private Vector2 _lastPosition;
    private int _touchId;
    private int _lastTouchCount;
    private bool _zoomAnimated;
    private TweenSequence? _sequence;

    public CameraView(CameraLayout cameraLayout, MetaCameraSettings settings)
    {
        Layout = cameraLayout;
        Settings = settings;
        _cameraShaker = new(this);
    }

    public event Action? EventBeginTouch;

    public event Action? EventEndTouch;

    /// <summary>Whether touches drag the camera. A pinch zooms it regardless.</summary>
    public bool Active { get; set; } = true;

    /// <summary>Whether the tracked touch has hold of the map.</summary>
    public bool Moved { get; private set; }

    public CameraLayout? Layout { get; private set; }

    public MetaCameraSettings Settings { get; }

    private static TouchService Touch => TouchService.Instance;

    private static bool IsCovered =>
        WindowsService.Instance.TopModal is not null || GameApplication.Instance.UiLayout.ShowsDialogOverlay;

    public void Init()
    {
        _currentDistance = Settings.Distance;
        _currentHeight = Settings.Height;
        SetPosition(new Vector3(Settings.StartCameraPosition.X, 0, Settings.StartCameraPosition.Y), smooth: false);
    }

    public void Cleanup()
    {
        Layout = null;
        _sequence?.Kill();
    }

    public void Update(float dt)
    {
        if (Layout is not { } rig || Camera.Main is null)
            return;

        // Runs before Drag, which needs Moved, the touch id and the last position brought up to
        // date.
        if (Active)
            TrackTouch();

        var pinch = IsCovered ? 0 : Touch.GetScrollDelta();
        if (MathF.Abs(pinch) > LeastPinch)
            Zoom(pinch);
        else if (Touch.Touches.Count == 1)
            Drag(rig.TargetMain);
        else if (Touch.Touches.Count == 0 && !_zoomAnimated)
            SpringBack();

        UpdateTargetLerp(rig, dt);
        UpdateCamera(rig);
        // Corrects the target after the camera is placed, so the camera follows the correction
        // from the next frame on, smoothly.
        UpdateBorder(rig.TargetMain);
        _cameraShaker.Update(dt);
    }

    public void SetPosition(Vector3 position, bool smooth)
    {
        if (Layout is not { } rig)
            return;

        rig.TargetMain.Position = position.Flat;
        if (smooth)
            return;

        rig.TargetLerp.Position = position.Flat;
        // With dt 0 the step is zero: only the rotation is set, which UpdateCamera needs for its
        // forward direction.
        UpdateTargetLerp(rig, 0);
        UpdateCamera(rig);
        _cameraShaker.SetOrigin(rig.Camera.Owner.Position);
    }

    public void SetPosition(ITiming timing) => SetPosition(timing.Position, smooth: true);

    public void SetShake() => _cameraShaker.Start();

    /// <summary>
    /// Ends the spring-back, whether it ran out or a new pinch interrupts it. Clearing the flag
    /// lets Update start another.
    /// </summary>
    public void ZoomAnimationComplete()
    {
        _zoomAnimated = false;
        _sequence?.Kill();
    }

    private void TrackTouch()
    {
        if (CurrentTouch() is { } touch)
        {
            // A touch that begins over the UI does not take hold of the map here.
            if (touch.State == TouchState.begin && !Touch.IsOverUI(touch.Id))
            {
                EventBeginTouch?.Invoke();
                Moved = true;
                _lastPosition = touch.Position;
            }
            else if (touch.State == TouchState.end)
            {
                Moved = false;
                _touchId = TouchService.NoTouch;
                EventEndTouch?.Invoke();
            }
        }

        // Stored last, because CurrentTouch compares it with the new count to notice that a finger
        // came or went.
        _lastTouchCount = Touch.Touches.Count;
    }

    // Whenever a finger comes or goes the first one is adopted afresh, so that the map does not jump after a pinch.
    private TouchData? CurrentTouch()
    {
        if (Touch.Touches.Count == _lastTouchCount && Touch.GetTouchById(_touchId, out var tracked))
            return tracked;
        if (!Touch.GetTouch(out var first))
            return null;

        if (!IsCovered)
        {
            _lastPosition = first.Position;
            _touchId = first.Id;
            Moved |= first.State == TouchState.press;
        }

        return first;
    }

    private void Drag(SceneObject target)
    {
        if (!Moved || !Touch.GetTouchById(_touchId, out var touch))
            return;

        var pixels = touch.Position - _lastPosition;
        // Returns before _lastPosition is stored, so a slow drag adds up over several frames until
        // it passes one pixel.
        if (pixels.Length() <= LeastDragPixels)
            return;

        _lastPosition = touch.Position;
        var length = pixels.Length() * Settings.Speed / MetaCameraSettings.PixelsPerSpeed;
        // Negated so that the ground goes along with the finger. With Speed 0.5, a drag of 20
        // pixels gives 1 unit, cut to SwipeBorder if that is smaller.
        var step = -pixels.Normalized * MathF.Min(length, Settings.SwipeBorder);
        // Turned by the target's yaw, so that a sideways drag moves sideways on the screen as
        // well.
        target.Position += target.Rotation.Rotate(new(step.X, 0, step.Y));
    }

    private void Zoom(float pinch)
    {
        ZoomAnimationComplete();
        var step = Settings.ZoomSpeed * pinch;
        // Beyond the soft limits the step shrinks. With a soft maximum of 20 and a factor of 0.5,
        // a step of -6 from 20 would reach 26, where friction is 3, so the step becomes -2 and the
        // distance 22. Between the limits friction is not positive, and Max keeps the divisor at
        // 1.
        step /= MathF.Max(1, FrictionAt(_currentDistance - step));
        _currentDistance = Maths.Clamp(_currentDistance - step, Settings.MinZoom, Settings.MaxZoom);
        _currentHeight = Maths.Clamp(_currentHeight - step, Settings.MinZoom, Settings.MaxZoom);
    }

    private float FrictionAt(float distance) => distance > Settings.MaxBorderZoom
        ? (distance - Settings.MaxBorderZoom) * Settings.ZoomFrictionFactorMax
        : (Settings.MinBorderZoom - distance) * Settings.ZoomFrictionFactorMin;

    private void SpringBack()
    {
        var limit = Maths.Clamp(_currentDistance, Settings.MinBorderZoom, Settings.MaxBorderZoom);
        // Clamp returns a value inside the limits unchanged, so the exact comparison holds.
        if (limit == _currentDistance)
            return;

        // Keeps Update from starting a new sequence in each frame while this one runs.
        _zoomAnimated = true;
        _sequence?.Kill();
        _sequence = new TweenSequence()
            .Append(Tween.To(() => _currentDistance, value => _currentDistance = value, limit, Settings.BackZoomDelay))
            .Join(Tween.To(() => _currentHeight, value => _currentHeight = value, limit, Settings.BackZoomDelay))
            .OnComplete(ZoomAnimationComplete);
    }

    private void UpdateTargetLerp(CameraLayout rig, float dt)
    {
        rig.TargetLerp.Rotation = rig.TargetMain.Rotation = Quaternion.Euler(0, Settings.Rotation, 0);
        // Covers a share of the remaining gap: LerpSpeed 5 and dt 0.02 close a tenth of it.
        rig.TargetLerp.Position = Maths.Lerp(rig.TargetLerp.Position, rig.TargetMain.Position, Settings.LerpSpeed * dt);
    }

    private void UpdateCamera(CameraLayout rig)
    {
        var eye = rig.Camera.Owner;
        var target = rig.TargetLerp;
        // TargetLerp has only a yaw, so its forward is level. Equal distance and height therefore
        // look down at 45 degrees.
        eye.Position = target.Position - target.Forward * _currentDistance + Vector3.Up * _currentHeight;
        eye.LookAt(target.Position);
    }

    private void UpdateBorder(SceneObject target)
    {
        var outwards = target.Position - Settings.CircleCenter;
        // A target 13 units from the centre of a circle of radius 10 has an excess of 3 and is
        // pulled back by that much.
        if (outwards.Length() - Settings.CircleRadius is > 0 and var excess)
            target.Position -= outwards.Flat.Normalized * excess;
    }
}
