/*
 * Relays the pointer calls that reach its object as events, so that code needs no PointerTarget
 * subclass. Unlike a Button, it passes the PointerEvent along and has no disabled state.
 */
namespace Korvane.Engine.Ui;

/// <summary>Offers the pointer's presses, releases and clicks to code.</summary>
public sealed class PointerEvents : PointerTarget
{
    public event Action<PointerEvent>? Down;

    public event Action<PointerEvent>? Up;

    public event Action<PointerEvent>? Clicked;

    public void ClearListeners() => Down = Up = Clicked = null;

    protected internal override void OnPointerDown(PointerEvent pointer) => Down?.Invoke(pointer);

    protected internal override void OnPointerUp(PointerEvent pointer) => Up?.Invoke(pointer);

    protected internal override void OnClick(PointerEvent pointer) => Clicked?.Invoke(pointer);
}
