namespace Korvane.Engine.Ui;

/// <summary>Places and sizes the element's active children, which it anchors to the top left corner.</summary>
public abstract class LayoutGroup : LayoutBehaviour
{
    private readonly List<UiObject> _members = [];

    public Insets Padding { get; set => SetForLayout(ref field, value); }

    /// <summary>Where the children go when there is room to spare.</summary>
    public Align Alignment { get; set => SetForLayout(ref field, value); } = Align.TopLeft;

    /// <summary>Axis 0 is the width and axis 1 the height.</summary>
    internal abstract Extent Measure(int axis);

    internal abstract void Arrange(int axis);

    protected internal override void OnResized() => InvalidateLayout();

    private protected List<UiObject> Members()
    {
        _members.Clear();
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i] is UiObject { Active: true, IsDestroyed: false } child && UiLayouts.TakesPart(child))
                _members.Add(child);
        }

        return _members;
    }

    private protected float Room(int axis) => Element.Size[axis] - Padding.Total[axis];

    /// <summary>How far from the left or the top edge a block of this length starts.</summary>
    private protected float Start(int axis, float length) => axis == 0
        ? Padding.Left + (Room(axis) - length) * Alignment.Point.X
        : Padding.Top + (Room(axis) - length) * (1 - Alignment.Point.Y);
}
