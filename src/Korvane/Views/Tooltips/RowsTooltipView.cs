/*
 * Gives list tooltips their pooled rows, separators and width limit. A derived constructor calls
 * AddRow for each entry and then LimitWidth, which has to come last because it measures the
 * finished content. Cleanup returns the objects to their pools and lifts the limit.
 */
namespace Korvane.Views;

public abstract class RowsTooltipLayout : TooltipLayout
{
    public float MaxWidth { get; init; } = 900;
    public required SceneObject Container { get; init; }

    /// <summary>Its preferred width limits the panel.</summary>
    public required LayoutItem LayoutElement { get; init; }
}

/// <summary>A tooltip that lists pooled rows, with separators between them.</summary>
public abstract class RowsTooltipView(TooltipType type, RowsTooltipLayout layout, string rowPath, string separatorPath)
    : TooltipView(type, layout)
{
    private const float NoPreferredWidth = -1;

    private readonly RowsTooltipLayout _layout = layout;
    private readonly List<SceneObject> _rowsAndSeparators = [];

    public override void Cleanup()
    {
        _rowsAndSeparators.ForEach(ResourceManager.Release);
        _rowsAndSeparators.Clear();
        // Lifts the limit, so that the layout sizes itself to its content the next time.
        _layout.LayoutElement.PreferredWidth = NoPreferredWidth;
        base.Cleanup();
    }

    protected TRow AddRow<TRow>() where TRow : Behaviour
    {
        // The separator goes before each row but the first, so three rows make five objects.
        if (_rowsAndSeparators.Count > 0)
            Add(separatorPath);
        return Add(rowPath).Get<TRow>();
    }

    /// <summary>Makes the rows wrap if the panel has come out too wide.</summary>
    protected void LimitWidth()
    {
        // The size is out of date until the layout is rebuilt. A panel 1000 wide is then held to
        // the default 900, while one of 600 is left alone.
        UiLayouts.RebuildNow(_layout.Owner);
        if (_layout.Element.Size.X > _layout.MaxWidth)
            _layout.LayoutElement.PreferredWidth = _layout.MaxWidth;
    }

    private SceneObject Add(string path)
    {
        var instance = ResourceManager.PoolOf(path).Take(_layout.Container);
        _rowsAndSeparators.Add(instance);
        return instance;
    }
}
