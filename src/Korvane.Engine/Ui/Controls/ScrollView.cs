namespace Korvane.Engine.Ui;

/// <summary>
/// Moves its content within the content's parent, which it clips. Content smaller than that rests where its pivot says.
/// A view that is not enabled ignores the player, but code can still set its position.
/// </summary>
public sealed class ScrollView : PointerTarget
{
    // Distances are in canvas units, and the rates are those of exponential approaches, per second.
    private const float WheelStep = 140;
    private const float WheelRate = 18;
    private const float Friction = 3;
    private const float SpringRate = 14;
    private const float VelocityRate = 25;
    private const float RestSpeed = 8;
    private const float RestDistance = 0.25f;
    private const float OverscrollGive = 0.35f;

    private int? _draggingTouch;
    private bool _thrown;
    private Vector2 _offsetAtGrab;
    private Vector2 _lastOffset;
    private Vector2 _velocity;
    private Vector2 _wheelLeft;

    public required UiObject Content { get; init; }

    public UiObject Viewport => Content.Parent as UiObject ?? Element;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; }

    /// <summary>Spans the share of its parent that is in view; the parent is hidden while everything is.</summary>
    public UiObject? Thumb { get; init; }

    /// <summary>0 at the left end, 1 at the right.</summary>
    public float HorizontalPosition
    {
        get => Progress(0);
        set => JumpTo(0, value);
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition
    {
        get => 1 - Progress(1);
        set => JumpTo(1, 1 - value);
    }

    public bool IsMoving =>
        _draggingTouch is not null || _velocity != default || _wheelLeft != default || Offset != Limit(Offset);

    protected internal override bool TakesPress => false;

    protected internal override bool TakesWheel => true;

    private protected override FramePhase Phase => FramePhase.Layout;

    private Vector2 Overflow => Content.Size - Viewport.Size;

    /// <summary>How far the view has moved right and down from the content's top left corner.</summary>
    private Vector2 Offset
    {
        get
        {
            var corner = Content.LocalPosition.XY + new Vector2(Content.Rect.X, Content.Rect.Max.Y);
            return new(Viewport.Rect.X - corner.X, corner.Y - Viewport.Rect.Max.Y);
        }
        set => Content.AnchoredPosition += (value - Offset) * new Vector2(-1, 1);
    }

    public void StopMovement() => _velocity = _wheelLeft = default;

    /// <summary>Jumps the least distance that brings a descendant of the content into view.</summary>
    public void Reveal(UiObject item)
    {
        UiLayouts.RebuildNow(Viewport);
        StopMovement();
        var box = item.ScreenRect;
        var view = Viewport.ScreenRect;
        var beyond = Vector2.Min(Vector2.Max(box.Max - view.Max, default), box.Min - view.Min);
        var shift = beyond / Viewport.WorldScale.XY * new Vector2(Horizontal ? 1 : 0, Vertical ? -1 : 0);
        if (float.IsFinite(shift.X + shift.Y))
            Offset = Limit(Offset + shift);
    }

    protected override void OnCreated()
    {
        if (Viewport.Find<ClipMask>() is null)
            Viewport.Add<ClipMask>();
    }

    protected override void OnDisabled()
    {
        _draggingTouch = null;
        _thrown = false;
        StopMovement();
    }

    protected override void OnUpdate(float dt)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && Viewport.ContainsScreenPoint(touch.Position))
                StopMovement();
        }

        if (_draggingTouch is null)
            Glide(dt);
        else if (dt > 0)
            _velocity = Vector2.Lerp(_velocity, (Offset - _lastOffset) / dt, Maths.Approach(VelocityRate, dt));

        ShowThumb();
        _lastOffset = Offset;
    }

    protected internal override bool TakesDrag(Vector2 travel) =>
        _draggingTouch is null && (MathF.Abs(travel.X) >= MathF.Abs(travel.Y) ? Horizontal : Vertical);

    protected internal override void OnDragBegin(PointerEvent pointer)
    {
        StopMovement();
        _draggingTouch = pointer.TouchId;
        _offsetAtGrab = Offset;
    }

    protected internal override void OnDrag(PointerEvent pointer)
    {
        var travel = Viewport.ScreenToLocal(pointer.Position) - Viewport.ScreenToLocal(pointer.PressPosition);
        if (pointer.TouchId != _draggingTouch || float.IsNaN(travel.X))
            return;

        var wanted = _offsetAtGrab + travel * new Vector2(Horizontal ? -1 : 0, Vertical ? 1 : 0);
        Offset = Vector2.Lerp(Limit(wanted), wanted, OverscrollGive);
    }

    protected internal override void OnDragEnd(PointerEvent pointer)
    {
        _draggingTouch = null;
        _thrown = true;
    }

    protected internal override void OnWheel(float notches)
    {
        var step = (Vertical ? Vector2.UnitY : Vector2.UnitX) * -notches * WheelStep;
        _velocity = default;
        _wheelLeft = Limit(Offset + _wheelLeft + step) - Limit(Offset);
    }

    private void Glide(float dt)
    {
        var wheel = _wheelLeft.Length() < RestDistance ? _wheelLeft : _wheelLeft * Maths.Approach(WheelRate, dt);
        _wheelLeft -= wheel;
        var offset = Offset + wheel + _velocity * dt;
        var limited = Limit(offset);

        var braking = limited == offset ? Friction : 2 * SpringRate;
        _velocity = _velocity.Length() < RestSpeed ? default : _velocity * (1 - Maths.Approach(braking, dt));

        // Only the player's pull springs back: content that code has shortened is in its place at once.
        var springs = _thrown && Vector2.Distance(offset, limited) > RestDistance;
        _thrown &= springs || _velocity != default;
        Offset = springs ? Vector2.Lerp(offset, limited, Maths.Approach(SpringRate, dt)) : limited;
    }

    private Vector2 Limit(Vector2 offset)
    {
        var least = Vector2.Min(Overflow, default) * new Vector2(Content.Pivot.X, 1 - Content.Pivot.Y);
        var limited = Vector2.Clamp(offset, least, Vector2.Max(Overflow, least));
        limited = new(Horizontal ? limited.X : offset.X, Vertical ? limited.Y : offset.Y);

        // An offset read back from the content's place differs a hair from the one that was set.
        return Vector2.Distance(limited, offset) < 0.01f ? offset : limited;
    }

    private float Progress(int axis)
    {
        UiLayouts.RebuildNow();
        return Overflow[axis] > 0 ? Maths.Clamp01(Offset[axis] / Overflow[axis]) : 0;
    }

    private void JumpTo(int axis, float progress)
    {
        UiLayouts.RebuildNow();
        StopMovement();
        if (axis == 0 ? Horizontal : Vertical)
            Offset = Limit(Offset.WithElement(axis, float.IsNaN(progress) ? 0 : Maths.Clamp01(progress) * Overflow[axis]));
    }

    private void ShowThumb()
    {
        if (Thumb?.Parent is not { } track)
            return;

        var axis = Vertical ? 1 : 0;
        track.Active = Overflow[axis] > RestDistance;
        if (!track.Active)
            return;

        var share = Viewport.Size[axis] / Content.Size[axis];
        var start = (1 - share) * (Vertical ? VerticalPosition : HorizontalPosition);
        Thumb.AnchorMin = Vector2.Zero.WithElement(axis, start);
        Thumb.AnchorMax = Vector2.One.WithElement(axis, start + share);
    }
}
