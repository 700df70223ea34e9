namespace Korvane.Utilities;

/// <summary>Tells the second half of a double click from a click on what the first half has brought to light.</summary>
public struct DoubleClickGuard
{
    private const float LongestPause = 0.5f;

    private float? _since;
    private Vector2 _pointer;

    /// <summary>The scene has changed under the pointer.</summary>
    public void Start() => (_since, _pointer) = (Frame.Time, Input.PointerPosition);

    public readonly bool Catches(Vector2 click) =>
        Frame.Time - _since < LongestPause && Vector2.Distance(click, _pointer) < UiPointer.DragThreshold;
}
