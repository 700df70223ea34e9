namespace Korvane.Content.Interface;

/// <summary>Lies behind a window and closes it, but not by the second half of the double click that opened it.</summary>
public sealed class BackdropButton : Button
{
    private DoubleClickGuard _opening;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _opening.Start();
    }

    protected override void Operate(PointerEvent pointer)
    {
        if (!_opening.Catches(pointer.Position))
            base.Operate(pointer);
    }
}
