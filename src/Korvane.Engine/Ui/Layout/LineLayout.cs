namespace Korvane.Engine.Ui;

public sealed class RowLayout() : LineLayout(mainAxis: 0);

public sealed class ColumnLayout() : LineLayout(mainAxis: 1);

/// <summary>
/// Lines children up. A child keeps a size of its own, and where that is 0 takes the size of its content.
/// Spare room goes to flexible children; when room is short, text gives way.
/// </summary>
public abstract class LineLayout(int mainAxis) : LayoutGroup
{
    private readonly List<Extent> _extents = [];

    public float Spacing { get; set => SetForLayout(ref field, value); }

    /// <summary>Children without a size of their own fill the height of a row or the width of a column.</summary>
    public bool Stretch { get; set => SetForLayout(ref field, value); }

    /// <summary>Children without a size of their own share the line's length equally.</summary>
    public bool ShareEqually { get; set => SetForLayout(ref field, value); }

    internal override Extent Measure(int axis)
    {
        var total = Total(Members(), axis, sharing: false);
        return new(total.Min + Padding.Total[axis], total.Preferred + Padding.Total[axis]);
    }

    internal override void Arrange(int axis)
    {
        var members = Members();
        var total = Total(members, axis, sharing: ShareEqually && axis == mainAxis);
        if (axis == mainAxis)
            ArrangeAlong(members, total);
        else
            ArrangeAcross(members, axis);
    }

    private Extent Total(List<UiObject> members, int axis, bool sharing)
    {
        _extents.Clear();
        var along = axis == mainAxis;
        var gaps = along ? Spacing * Math.Max(members.Count - 1, 0) : 0;
        var total = new Extent(gaps, gaps);
        foreach (var member in members)
        {
            var extent = UiLayouts.Measure(member, axis);
            if (sharing && !extent.IsFixed)
                extent = new(0, 0, Flexible: 1);
            _extents.Add(extent);
            total = along
                ? new(total.Min + extent.Min, total.Preferred + extent.Preferred, total.Flexible + extent.Flexible)
                : new(MathF.Max(total.Min, extent.Min), MathF.Max(total.Preferred, extent.Preferred));
        }

        return total;
    }

    private void ArrangeAlong(List<UiObject> members, Extent total)
    {
        var room = Room(mainAxis);
        var granted = room >= total.Preferred ? 1 : Maths.InverseLerp(total.Min, total.Preferred, room);
        var spare = total.Flexible > 0 ? MathF.Max(room - total.Preferred, 0) : 0;
        var position = Start(mainAxis, Maths.Lerp(total.Min, total.Preferred, granted) + spare);
        for (var i = 0; i < members.Count; i++)
        {
            var (min, preferred, flexible, _) = _extents[i];
            var length = Maths.Lerp(min, preferred, granted) + (spare > 0 ? spare * flexible / total.Flexible : 0);
            members[i].Arrange(mainAxis, position, length);
            position += length + Spacing;
        }
    }

    private void ArrangeAcross(List<UiObject> members, int axis)
    {
        for (var i = 0; i < members.Count; i++)
        {
            var (min, preferred, flexible, isFixed) = _extents[i];
            var fills = flexible > 0 || (Stretch && !isFixed);
            var length = MathF.Max(min, fills ? Room(axis) : MathF.Min(preferred, Room(axis)));
            members[i].Arrange(axis, Start(axis, length), length);
        }
    }
}
