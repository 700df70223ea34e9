namespace Korvane.Engine.Ui;

/// <summary>Sizes the element, about its pivot, to its layout, its text or its picture.</summary>
public sealed class ContentFitter : LayoutBehaviour
{
    public bool Horizontal { get; set => SetForLayout(ref field, value); }

    public bool Vertical { get; set => SetForLayout(ref field, value); }

    protected internal override void OnResized() => InvalidateLayout();
}
