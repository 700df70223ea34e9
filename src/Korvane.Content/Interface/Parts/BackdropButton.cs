namespace Korvane.Content.Interface;

/// <summary>Lies behind a window and closes it, but not by the second half of the double click that opened it.</summary>
public sealed class BackdropButton : Button
{
    private const float DoubleClickTime = 0.5f;

    private float _shownAt;
    private Vector2 _pointerThen;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (_shownAt, _pointerThen) = (Frame.Time, Input.PointerPosition);
    }

    protected override void Operate(PointerEvent pointer)
    {
        var isDoubleClick = Frame.Time - _shownAt < DoubleClickTime
            && Vector2.Distance(pointer.Position, _pointerThen) < UiPointer.DragThreshold;
        if (!isDoubleClick)
            base.Operate(pointer);
    }
}
