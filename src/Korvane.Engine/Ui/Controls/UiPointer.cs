namespace Korvane.Engine.Ui;

/// <summary>Finds what lies under the touches and the mouse, and hands it their events.</summary>
public static class UiPointer
{
    /// <summary>The pixels that a press travels before it becomes a drag.</summary>
    public const float DragThreshold = 10;

    /// <summary>Two presses that are less than these seconds apart are a double click.</summary>
    public const float DoubleClickTime = 0.5f;

    // Windows come and go under a resting mouse, but that need not be looked into every frame.
    private const int FramesBetweenHoverTests = 6;

    private static readonly Dictionary<int, Contact> Contacts = [];
    private static readonly HashSet<int> OverUi = [];
    private static readonly List<PointerTarget> Receivers = [];
    private static Vector2 _hoverTestedAt;
    private static (Vector2 Position, double Time) _lastPress;
    private static bool _ignoresSecondClick;

    static UiPointer() => Statics.OnReset(() =>
    {
        Contacts.Clear();
        OverUi.Clear();
        Hovered = null;
        _hoverTestedAt = default;
        _lastPress = default;
        _ignoresSecondClick = false;
    });

    private enum Signal
    {
        Enter,
        Exit,
        Down,
        Up,
        Click,
        DragBegin,
        Drag,
        DragEnd,
        Wheel,
    }

    /// <summary>The object that a press at the pointer would go to.</summary>
    public static SceneObject? Hovered { get; private set; }

    /// <summary>Whether the touch lay over the interface when this frame began, whatever its click has closed since.</summary>
    public static bool IsOverUi(int touchId) => OverUi.Contains(touchId) || WheelPinch.Owns(touchId);

    /// <summary>
    /// What lies under the pointer has changed its meaning. Should the last press turn out to be the first half of a double
    /// click, the second half is not meant for what is there now: it may drag, but it presses nothing.
    /// </summary>
    public static void IgnoreSecondClick() => _ignoresSecondClick = true;

    /// <summary>Whether the touch is the second half of a double click that has done its work with the first.</summary>
    public static bool IsIgnored(int touchId) => Contacts.TryGetValue(touchId, out var contact) && contact.IsIgnored;

    /// <summary>The frontmost element that takes the pointer at a screen point.</summary>
    public static UiObject? HitTest(Vector2 point)
    {
        UiLayouts.RebuildNow();
        for (var i = Canvas.All.Count - 1; i >= 0; i--)
        {
            if (HitTest(Canvas.All[i].Owner, point) is { } hit)
                return hit;
        }

        return null;
    }

    /// <summary>The object that a press at a screen point would go to.</summary>
    public static SceneObject? PressTargetAt(Vector2 point) => Nearest(HitTest(point), Signal.Down, default);

    /// <summary>Delivers this frame's events and returns the turn of the wheel that no list took.</summary>
    internal static float Process()
    {
        OverUi.Clear();
        Hover();
        foreach (var touch in Input.Touches)
            Follow(touch);

        if (Input.WheelDelta == 0)
            return 0;

        var list = Nearest(HitTest(Input.PointerPosition), Signal.Wheel, default);
        Send(list, Signal.Wheel);
        return list is null ? Input.WheelDelta : 0;
    }

    private static UiObject? HitTest(SceneObject node, Vector2 point)
    {
        if (!node.IsActiveInHierarchy || node.Find<UiGroup>() is { Enabled: true, BlocksPointer: false })
            return null;

        if (node.Find<ClipMask>() is not { Enabled: true } mask || mask.ScreenRect.Contains(point))
        {
            for (var i = node.Children.Count - 1; i >= 0; i--)
            {
                if (HitTest(node.Children[i], point) is { } hit)
                    return hit;
            }
        }

        return node is UiObject element && IsHit(element, point) ? element : null;
    }

    private static bool IsHit(UiObject element, Vector2 point)
    {
        if (element.Find<Graphic>() is { TakesPointer: true } graphic)
            return graphic.Enabled && graphic.Covers(element.ScreenToLocal(point));

        var isTarget = Accepts(element, Signal.Down, default) || Accepts(element, Signal.Wheel, default);
        return isTarget && element.ContainsScreenPoint(point);
    }

    private static void Hover()
    {
        var touching = Input.Touches.Length > 0;
        var present = touching || Input.IsHovering;
        if (present && !touching && Input.PointerPosition == _hoverTestedAt && Frame.Count % FramesBetweenHoverTests != 0)
            return;

        _hoverTestedAt = Input.PointerPosition;
        var before = Hovered;
        Hovered = present ? PressTargetAt(_hoverTestedAt) : null;
        if (Hovered == before)
            return;

        Send(before, Signal.Exit);
        Send(Hovered, Signal.Enter);
    }

    private static void Follow(Touch touch)
    {
        var hit = HitTest(touch.Position);
        if (hit is not null)
            OverUi.Add(touch.Id);

        if (touch.Phase == TouchPhase.Began)
        {
            var isIgnored = TryIgnore(touch.Position);
            var pressed = isIgnored ? null : Nearest(hit, Signal.Down, default);
            Contacts[touch.Id] = new(touch.Position, hit, pressed, IsIgnored: isIgnored);
            Send(pressed, Signal.Down, new(touch.Id, touch.Position, default, touch.Position));
            return;
        }

        if (!Contacts.Remove(touch.Id, out var contact))
            return;

        var pointer = new PointerEvent(touch.Id, touch.Position, touch.Delta, contact.Origin);
        if (contact.Dragged is null && Vector2.Distance(touch.Position, contact.Origin) >= DragThreshold)
            contact = BeginDrag(contact, pointer);
        if (touch.Delta != default)
            Send(contact.Dragged, Signal.Drag, pointer);

        if (!touch.IsLifted)
        {
            Contacts[touch.Id] = contact;
            return;
        }

        var clicked = touch.Phase == TouchPhase.Ended && Nearest(hit, Signal.Down, default) == contact.Pressed;
        Send(contact.Pressed, Signal.Up, pointer);
        if (clicked)
            Send(contact.Pressed, Signal.Click, pointer);
        Send(contact.Dragged, Signal.DragEnd, pointer);
    }

    // An ignored press is not the last one for the next: after a triple click, that would get through.
    private static bool TryIgnore(Vector2 point)
    {
        if (_ignoresSecondClick && Frame.Time - _lastPress.Time < DoubleClickTime
            && Vector2.Distance(point, _lastPress.Position) < DragThreshold)
        {
            return true;
        }

        _lastPress = (point, Frame.Time);
        return _ignoresSecondClick = false;
    }

    private static Contact BeginDrag(Contact contact, PointerEvent pointer)
    {
        if (Nearest(contact.Hit, Signal.DragBegin, pointer) is not { } dragged)
            return contact;

        if (dragged != contact.Pressed)
        {
            Send(contact.Pressed, Signal.Up, pointer);
            contact = contact with { Pressed = null };
        }

        Send(dragged, Signal.DragBegin, pointer);
        return contact with { Dragged = dragged };
    }

    private static SceneObject? Nearest(SceneObject? node, Signal signal, PointerEvent pointer) =>
        node is null || Accepts(node, signal, pointer) ? node : Nearest(node.Parent, signal, pointer);

    private static bool Accepts(SceneObject node, Signal signal, PointerEvent pointer)
    {
        for (var i = 0; i < node.Behaviours.Count; i++)
        {
            if (node.Behaviours[i] is PointerTarget target && Accepts(target, signal, pointer))
                return true;
        }

        return false;
    }

    private static bool Accepts(PointerTarget target, Signal signal, PointerEvent pointer) => target.IsRunning && signal switch
    {
        Signal.Down or Signal.Click => target.TakesPress,
        Signal.DragBegin => target.TakesDrag(pointer.Position - pointer.PressPosition),
        Signal.Wheel => target.TakesWheel,
        _ => true,
    };

    // The receivers are settled first: one of them may add or remove the others.
    private static void Send(SceneObject? node, Signal signal, PointerEvent pointer = default)
    {
        for (var i = 0; i < node?.Behaviours.Count; i++)
        {
            if (node.Behaviours[i] is PointerTarget target && Accepts(target, signal, pointer))
                Receivers.Add(target);
        }

        foreach (var target in Receivers)
        {
            if (target.IsRunning)
                Log.Guard(static call => Deliver(call.target, call.signal, call.pointer), (target, signal, pointer));
        }

        Receivers.Clear();
    }

    private static void Deliver(PointerTarget target, Signal signal, PointerEvent pointer)
    {
        switch (signal)
        {
            case Signal.Enter:
                target.OnPointerEnter();
                break;
            case Signal.Exit:
                target.OnPointerExit();
                break;
            case Signal.Down:
                target.OnPointerDown(pointer);
                break;
            case Signal.Up:
                target.OnPointerUp(pointer);
                break;
            case Signal.Click:
                target.OnClick(pointer);
                break;
            case Signal.DragBegin:
                target.OnDragBegin(pointer);
                break;
            case Signal.Drag:
                target.OnDrag(pointer);
                break;
            case Signal.DragEnd:
                target.OnDragEnd(pointer);
                break;
            case Signal.Wheel:
                target.OnWheel(Input.WheelDelta);
                break;
        }
    }

    private readonly record struct Contact(
        Vector2 Origin, SceneObject? Hit, SceneObject? Pressed, SceneObject? Dragged = null, bool IsIgnored = false);
}
