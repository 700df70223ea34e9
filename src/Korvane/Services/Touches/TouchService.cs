namespace Korvane.Services;

public enum TouchState
{
    none,
    begin,
    press,
    end,
}

/// <summary>One finger in one frame, in screen pixels.</summary>
public readonly record struct TouchData(int Id, TouchState State, Vector2 Position, Vector2 DeltaPosition);

/// <summary>This frame's touches as one plain list. Gestures and their thresholds belong to its readers.</summary>
public sealed class TouchService : Service<TouchService>
{
    public const int NoTouch = -1;

    private const float PinchScale = 0.0001f;

    public TouchService() => Input.MultiTouch = true;

    public List<TouchData> Touches { get; } = new(10);

    public void Update(float dt)
    {
        ClearTouches();
        foreach (var touch in Input.Touches)
            AddTouch(touch.Id, StateOf(touch), touch.Position, touch.Delta);
    }

    public bool GetTouch(out TouchData touch) => Find(static (_, _) => true, out touch);

    public bool GetBeginTouch(out TouchData touch) => Find(static (touch, _) => touch.State == TouchState.begin, out touch);

    public bool GetTouchById(int id, out TouchData touch) => Find(static (touch, id) => touch.Id == id, out touch, id);

    /// <summary>The touch with that id while it is down, and after that the first one, whose id it takes.</summary>
    public bool Follow(ref int id, out TouchData touch)
    {
        if (!GetTouchById(id, out touch) && !GetTouch(out touch))
            return false;

        id = touch.Id;
        return true;
    }

    public bool GetNotOverUiTouch(out TouchData touch) => Find(static (touch, _) => !UiPointer.IsOverUi(touch.Id), out touch);

    public bool IsOverUI(int id) => UiPointer.IsOverUi(id);

    /// <summary>How much the squared gap between exactly two fingers has grown in this frame, scaled down.</summary>
    public float GetScrollDelta()
    {
        if (Touches is not [var first, var second])
            return 0;

        var gap = first.Position - second.Position;
        var gapBefore = gap - (first.DeltaPosition - second.DeltaPosition);
        return (gap.LengthSquared() - gapBefore.LengthSquared()) * PinchScale;
    }

    public void ClearTouches() => Touches.Clear();

    public void AddTouch(int id, TouchState state, Vector2 position, Vector2 deltaPosition) =>
        Touches.Add(new(id, state, position, deltaPosition));

    /// <summary>Adds the mouse button as a touch without movement. <see cref="Update"/> has no need of this.</summary>
    public void UpdateMouseInput()
    {
        if (Input.FindTouch(Input.MouseId) is { } mouse)
            AddTouch(Input.MouseId, StateOf(mouse), mouse.Position, Vector2.Zero);
    }

    public float ScrollDeltaMouse() => Input.WheelDelta;

    protected override void CleanupImpl() => ClearTouches();

    private static TouchState StateOf(Touch touch) =>
        touch.Phase == TouchPhase.Began ? TouchState.begin : touch.IsLifted ? TouchState.end : TouchState.press;

    // The id travels as an argument, so that no search needs a closure.
    private bool Find(Func<TouchData, int, bool> matches, out TouchData found, int id = 0)
    {
        foreach (var touch in Touches)
        {
            if (matches(touch, id))
            {
                found = touch;
                return true;
            }
        }

        found = default;
        return false;
    }
}
