namespace Korvane.Engine;

// What the host reports is queued, and a frame takes no more of it than it can show:
// however quick a click or a keystroke was, its begin and its end fall into separate frames.
public static partial class Input
{
    private static readonly Queue<Report> Reports = [];
    private static bool _isCancelQueued;

    private enum Kind
    {
        Down,
        Move,
        Up,
        Leave,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
        Cancel,
    }

    /// <summary>Whether reports are waiting for a frame, or the wheel's pinch is still under way.</summary>
    public static bool IsBusy => Reports.Count > 0 || _pinch.IsDown;

    public static void MoveMouse(Vector2 position) => Reports.Enqueue(new(Kind.Move, MouseId, position, IsMouse: true));

    public static void PressMouse(Vector2 position) => Reports.Enqueue(new(Kind.Down, MouseId, position, IsMouse: true));

    public static void ReleaseMouse(Vector2 position) => Reports.Enqueue(new(Kind.Up, MouseId, position, IsMouse: true));

    public static void LeaveWindow() => Reports.Enqueue(new(Kind.Leave));

    public static void TurnWheel(float notches) => Reports.Enqueue(new(Kind.Wheel, Position: new(0, notches)));

    /// <summary>The id is small, not negative, and stays the finger's own until it is lifted.</summary>
    public static void BeginTouch(int id, Vector2 position) => Reports.Enqueue(new(Kind.Down, id, position));

    public static void MoveTouch(int id, Vector2 position) => Reports.Enqueue(new(Kind.Move, id, position));

    public static void EndTouch(int id, Vector2 position) => Reports.Enqueue(new(Kind.Up, id, position));

    /// <summary>Report the repeats of a held key too: text inputs act on them.</summary>
    public static void PressKey(Key key) => Reports.Enqueue(new(Kind.KeyDown, Stroke: new(key)));

    public static void ReleaseKey(Key key) => Reports.Enqueue(new(Kind.KeyUp, Stroke: new(key)));

    /// <summary>Text that was typed or pasted.</summary>
    public static void Type(string text) => Reports.Enqueue(new(Kind.Text, Stroke: new(Key.None, text)));

    /// <summary>Cancels every touch and releases every key, as losing the focus does.</summary>
    public static void Cancel()
    {
        Reports.Enqueue(new(Kind.Cancel));
        _isCancelQueued = true;
    }

    /// <summary>False when the report has to wait for the next frame.</summary>
    private static bool TryApply(in Report report)
    {
        switch (report.Kind)
        {
            case Kind.Down or Kind.Move or Kind.Up:
                return TryApplyPointer(report);
            case Kind.KeyDown or Kind.KeyUp:
                return TryApplyKey(report.Stroke, down: report.Kind == Kind.KeyDown);
            case Kind.Cancel:
                return TryCancel();
            case Kind.Leave:
                IsHovering = false;
                break;
            case Kind.Wheel:
                WheelDelta += report.Position.Y;
                break;
            case Kind.Text:
                Strokes.Add(report.Stroke);
                break;
        }

        return true;
    }

    private static bool TryApplyPointer(in Report report)
    {
        var index = IndexOf(report.Id);
        if (index >= 0)
        {
            var touch = Fingers[index];
            if (touch.Phase == TouchPhase.Began || touch.IsLifted)
                return false;

            var delta = touch.Delta + report.Position - touch.Position;
            var phase = delta == default ? TouchPhase.Stationary : TouchPhase.Moved;
            Fingers[index] = new(touch.Id, report.Kind == Kind.Up ? TouchPhase.Ended : phase, report.Position, delta);
        }
        else if (report.Kind == Kind.Down && (MultiTouch || Fingers.Count == 0))
        {
            if (_pinch.IsDown)
            {
                _pinch.Stop();
                return false;
            }

            index = Fingers.Count;
            Fingers.Add(new(report.Id, TouchPhase.Began, report.Position));
        }

        if (report.IsMouse || index == 0)
        {
            PointerPosition = report.Position;
            IsHovering = report.IsMouse;
        }

        return true;
    }

    private static bool TryApplyKey(Keystroke stroke, bool down)
    {
        if ((down ? Released : Pressed).Contains(stroke.Key))
            return false;

        if (down)
            Strokes.Add(stroke);
        if (down ? Held.Add(stroke.Key) : Held.Remove(stroke.Key))
            (down ? Pressed : Released).Add(stroke.Key);
        return true;
    }

    private static bool TryCancel()
    {
        if (Pressed.Count > 0 || Fingers.Exists(static touch => touch.Phase == TouchPhase.Began))
            return false;

        for (var i = 0; i < Fingers.Count; i++)
        {
            if (!Fingers[i].IsLifted)
                Fingers[i] = Fingers[i] with { Phase = TouchPhase.Cancelled };
        }

        Released.UnionWith(Held);
        Held.Clear();
        _isCancelQueued = false;
        return true;
    }

    private readonly record struct Report(
        Kind Kind, int Id = 0, Vector2 Position = default, bool IsMouse = false, Keystroke Stroke = default);
}
