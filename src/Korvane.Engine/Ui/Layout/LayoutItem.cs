namespace Korvane.Engine.Ui;

/// <summary>Overrules the room that an element asks of a layout. A negative preferred size means none.</summary>
public sealed class LayoutItem : LayoutBehaviour
{
    /// <summary>Leaves the element to its anchors, as for a background or a badge.</summary>
    public bool Ignored
    {
        get;
        set
        {
            SetForLayout(ref field, value);
            if (value && IsAttached)
                Element.ReleaseFit();
        }
    }

    public float MinWidth { get; set => SetForLayout(ref field, value); }

    public float MinHeight { get; set => SetForLayout(ref field, value); }

    public float MaxWidth { get; set => SetForLayout(ref field, value); } = float.PositiveInfinity;

    public float MaxHeight { get; set => SetForLayout(ref field, value); } = float.PositiveInfinity;

    public float PreferredWidth { get; set => SetForLayout(ref field, value); } = -1;

    public float PreferredHeight { get; set => SetForLayout(ref field, value); } = -1;

    /// <summary>The element's share of the width that is left over.</summary>
    public float FlexibleWidth { get; set => SetForLayout(ref field, value); }

    public float FlexibleHeight { get; set => SetForLayout(ref field, value); }

    internal float Preferred(int axis) => axis == 0 ? PreferredWidth : PreferredHeight;

    internal Extent Limit(Extent extent, int axis)
    {
        var (min, max, flexible) = axis == 0 ? (MinWidth, MaxWidth, FlexibleWidth) : (MinHeight, MaxHeight, FlexibleHeight);
        return new(Maths.Clamp(extent.Min, min, max), Maths.Clamp(extent.Preferred, min, max), flexible, extent.IsFixed);
    }

    private protected override void InvalidateLayout()
    {
        base.InvalidateLayout();
        if (IsAttached && Owner.Parent is UiObject parent)
            UiLayouts.MarkDirty(parent);
    }
}
