namespace Korvane.Engine.Ui;

/// <summary>Offers the pointer's events to code. It takes drags from a list round it only if someone listens to them.</summary>
public sealed class PointerEvents : PointerTarget
{
    public event Action<PointerEvent>? Down;

    public event Action<PointerEvent>? Up;

    public event Action<PointerEvent>? Clicked;

    public event Action<PointerEvent>? DragBegan;

    public event Action<PointerEvent>? Dragged;

    public event Action<PointerEvent>? DragEnded;

    public void ClearListeners() => Down = Up = Clicked = DragBegan = Dragged = DragEnded = null;

    protected internal override bool TakesDrag(Vector2 travel) => (DragBegan ?? Dragged ?? DragEnded) is not null;

    protected internal override void OnPointerDown(PointerEvent pointer) => Down?.Invoke(pointer);

    protected internal override void OnPointerUp(PointerEvent pointer) => Up?.Invoke(pointer);

    protected internal override void OnClick(PointerEvent pointer) => Clicked?.Invoke(pointer);

    protected internal override void OnDragBegin(PointerEvent pointer) => DragBegan?.Invoke(pointer);

    protected internal override void OnDrag(PointerEvent pointer) => Dragged?.Invoke(pointer);

    protected internal override void OnDragEnd(PointerEvent pointer) => DragEnded?.Invoke(pointer);
}
