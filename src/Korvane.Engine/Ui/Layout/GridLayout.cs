namespace Korvane.Engine.Ui;

/// <summary>Puts children into equal cells, row by row; with <see cref="Rows"/> set, column by column.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => SetForLayout(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => SetForLayout(ref field, value); }

    /// <summary>0 for as many as fit the width.</summary>
    public int Columns { get; set => SetForLayout(ref field, value); }

    /// <summary>Above 0, the grid has this many rows and grows to the right.</summary>
    public int Rows { get; set => SetForLayout(ref field, value); }

    internal override Extent Measure(int axis)
    {
        var count = Members().Count;
        var padding = Padding.Total[axis];
        if (axis == 0 && Columns == 0 && Rows == 0)
            return new(Length(axis, Math.Min(count, 1)) + padding, Length(axis, count) + padding);

        var length = Length(axis, Cells(axis, count)) + padding;
        return new(length, length);
    }

    internal override void Arrange(int axis)
    {
        var members = Members();
        var start = Start(axis, Length(axis, Cells(axis, members.Count)));
        for (var i = 0; i < members.Count; i++)
        {
            var (line, place) = Math.DivRem(i, PerLine);
            var cell = axis == FillAxis ? place : line;
            members[i].Arrange(axis, start + cell * (CellSize + Spacing)[axis], CellSize[axis]);
        }
    }

    private int FillAxis => Rows > 0 ? 1 : 0;

    // The small allowance keeps rounding from dropping a column that fits exactly.
    private int PerLine =>
        Rows > 0 ? Rows : Columns > 0 ? Columns : Math.Max(1, (int)((Room(0) + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)));

    private int Cells(int axis, int count) => axis == FillAxis ? Math.Min(count, PerLine) : (count + PerLine - 1) / PerLine;

    private float Length(int axis, int cells) => cells == 0 ? 0 : cells * (CellSize + Spacing)[axis] - Spacing[axis];
}
