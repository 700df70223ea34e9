namespace Korvane.Engine.Ui;

/// <summary>Runs the layouts that a change has touched, at the end of the frame or when asked to.</summary>
public static class UiLayouts
{
    private static readonly ActiveSet<UiObject> Dirty = new();
    private static bool _arranging;

    static UiLayouts() => Statics.OnReset(Dirty.Clear);

    /// <summary>Brings every active layout up to date.</summary>
    public static void RebuildNow()
    {
        if (Dirty.Count == 0 || _arranging)
            return;

        foreach (var root in Dirty)
        {
            // An inactive layout marks itself again when it is switched on.
            if (root.IsActiveInHierarchy)
                Rebuild(root);
            else
                Dirty.Remove(root);
        }
    }

    /// <summary>Lays out an object, active or not, with its descendants and the layouts that it is a part of.</summary>
    public static void RebuildNow(SceneObject node) => Rebuild(node is UiObject element ? RootOf(element) : node);

    internal static void MarkDirty(UiObject element)
    {
        // A running rebuild goes on into everything that it resizes.
        if (_arranging || !element.IsActiveInHierarchy)
            return;

        var root = RootOf(element);
        if (GroupOf(root) is not null || root.Find<ContentFitter>() is not null)
            Dirty.Add(root);
    }

    internal static LayoutGroup? GroupOf(SceneObject? node) =>
        node?.Find<LayoutGroup>() is { Enabled: true } group ? group : null;

    internal static bool TakesPart(UiObject child) => child.Find<LayoutItem>() is not { Enabled: true, Ignored: true };

    /// <summary>
    /// The room an element asks for. The first of these decides: its <see cref="LayoutItem"/>, a size of its own above 0
    /// that no <see cref="ContentFitter"/> overrules, and its content.
    /// </summary>
    internal static Extent Measure(UiObject element, int axis)
    {
        var item = element.Find<LayoutItem>() is { Enabled: true } enabled ? enabled : null;
        var own = item?.Preferred(axis) ?? -1;
        if (own < 0 && element.SizeDelta[axis] > 0 && !IsFitted(element, axis))
            own = element.SizeDelta[axis];

        var extent = own >= 0 ? new(own, own, IsFixed: true) : MeasureContent(element, axis);
        return item?.Limit(extent, axis) ?? extent;
    }

    private static Extent MeasureContent(UiObject element, int axis) =>
        GroupOf(element)?.Measure(axis) ?? (element.Find<Label>() ?? element.Find<Graphic>())?.Measure(axis) ?? default;

    private static bool IsFitted(UiObject element, int axis) =>
        element.Find<ContentFitter>() is { Enabled: true } fitter && (axis == 0 ? fitter.Horizontal : fitter.Vertical);

    private static bool IsArranged(UiObject element) => GroupOf(element.Parent) is not null && TakesPart(element);

    private static UiObject RootOf(UiObject element) =>
        IsArranged(element) && element.Parent is UiObject parent ? RootOf(parent) : element;

    // All widths come before any height, because the height of wrapped text depends on its width.
    private static void Rebuild(SceneObject root)
    {
        var outer = _arranging;
        _arranging = true;
        try
        {
            Arrange(root, axis: 0);
            Arrange(root, axis: 1);
        }
        finally
        {
            _arranging = outer;
        }
    }

    private static void Arrange(SceneObject node, int axis)
    {
        if (node is UiObject element)
        {
            Dirty.Remove(element);
            if (!IsArranged(element) && element.Find<ContentFitter>() is not null)
                element.Fit(axis, IsFitted(element, axis) ? Measure(element, axis).Preferred : float.NaN);
            GroupOf(element)?.Arrange(axis);
        }

        for (var i = 0; i < node.Children.Count; i++)
        {
            if (node.Children[i].Active)
                Arrange(node.Children[i], axis);
        }
    }
}

/// <summary>The room asked for along one axis. A fixed extent was given outright and is not stretched.</summary>
internal readonly record struct Extent(float Min, float Preferred, float Flexible = 0, bool IsFixed = false);
