using System.Runtime.InteropServices;

namespace Korvane.Engine;

/// <summary>This frame's touches and keys. The left button is touch 0; the wheel is a pinch unless a list takes it.</summary>
public static partial class Input
{
    public const int MouseId = 0;

    private static readonly List<Touch> Fingers = [];
    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Pressed = [];
    private static readonly HashSet<Key> Released = [];
    private static readonly List<Keystroke> Strokes = [];
    private static WheelPinch _pinch = new();

    static Input() => Statics.OnReset(Reset);

    /// <summary>In the order they went down. A touch is listed for the last time in the frame that it is lifted.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(Fingers);

    /// <summary>While false, a finger is ignored if another is down already.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Where the mouse or the first finger is, or last was.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>Whether a mouse is over the window, so that <see cref="PointerPosition"/> counts without a touch.</summary>
    public static bool IsHovering { get; private set; }

    /// <summary>Notches turned in this frame, positive away from the player.</summary>
    public static float WheelDelta { get; private set; }

    /// <summary>Whether the keys released in this frame were let go by a <see cref="Cancel"/>, not by the player.</summary>
    public static bool WasCancelled { get; private set; }

    /// <summary>Tells the host that a text input has the focus.</summary>
    public static bool WantsText { get; internal set; }

    internal static ReadOnlySpan<Keystroke> Keystrokes => CollectionsMarshal.AsSpan(Strokes);

    public static bool IsHeld(Key key) => Held.Contains(key);

    /// <summary>True for the one frame in which the key went down.</summary>
    public static bool WasPressed(Key key) => Pressed.Contains(key);

    public static bool WasReleased(Key key) => Released.Contains(key);

    public static Touch? FindTouch(int id) => IndexOf(id) is >= 0 and var index ? Fingers[index] : null;

    internal static void BeginFrame()
    {
        Fingers.RemoveAll(static touch => touch.IsLifted || WheelPinch.Owns(touch.Id));
        foreach (ref var touch in CollectionsMarshal.AsSpan(Fingers))
            touch = new(touch.Id, TouchPhase.Stationary, touch.Position);
        Pressed.Clear();
        Released.Clear();
        Strokes.Clear();
        WheelDelta = 0;

        // The system reports the held keys as released just before it reports the loss of the focus.
        WasCancelled = _isCancelQueued;
        while (Reports.TryPeek(out var report) && TryApply(report))
            Reports.Dequeue();
    }

    /// <summary>Adds the pinch to this frame's touches, once the interface has had its chance to take the wheel.</summary>
    internal static void Pinch(float notches, float dt) => _pinch.Advance(Fingers.Count == 0 ? notches : 0, dt, Fingers);

    private static int IndexOf(int id)
    {
        for (var i = 0; i < Fingers.Count; i++)
        {
            if (Fingers[i].Id == id)
                return i;
        }

        return -1;
    }

    private static void Reset()
    {
        Reports.Clear();
        Fingers.Clear();
        Held.Clear();
        _isCancelQueued = false;
        BeginFrame();
        _pinch = new();
        MultiTouch = true;
        PointerPosition = default;
        IsHovering = false;
        WantsText = false;
    }
}
