namespace Korvane.Engine.Ui;

/// <summary>A touch as the interface sees it, in screen pixels.</summary>
public readonly record struct PointerEvent(int TouchId, Vector2 Position, Vector2 Delta, Vector2 PressPosition);

/// <summary>
/// Receives the pointer for its element's descendants and for the element itself, which needs no graphic for that.
/// An event goes to every willing target on the nearest object that has one.
/// </summary>
public abstract class PointerTarget : UiBehaviour
{
    protected internal virtual bool TakesPress => true;

    protected internal virtual bool TakesWheel => false;

    /// <summary>Whether the target wants a drag that sets out this way; taking it ends a press on another object.</summary>
    protected internal virtual bool TakesDrag(Vector2 travel) => false;

    protected internal virtual void OnPointerEnter() { }

    protected internal virtual void OnPointerExit() { }

    protected internal virtual void OnPointerDown(PointerEvent pointer) { }

    protected internal virtual void OnPointerUp(PointerEvent pointer) { }

    /// <summary>Follows <see cref="OnPointerUp"/> when the pointer is lifted over the object that it pressed.</summary>
    protected internal virtual void OnClick(PointerEvent pointer) { }

    protected internal virtual void OnDragBegin(PointerEvent pointer) { }

    protected internal virtual void OnDrag(PointerEvent pointer) { }

    protected internal virtual void OnDragEnd(PointerEvent pointer) { }

    protected internal virtual void OnWheel(float notches) { }
}
