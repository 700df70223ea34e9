namespace Korvane.Engine.Ui;

public class Button : Control
{
    public event Action? Clicked;

    /// <summary>Removes every listener of <see cref="Clicked"/>.</summary>
    public void ClearListeners() => Clicked = null;

    protected override void Operate(PointerEvent pointer) => Clicked?.Invoke();
}
