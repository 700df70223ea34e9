namespace Korvane.Engine.Ui;

/// <summary>
/// A rectangle anchored in its parent's, in canvas units with y up. Its position is that of its pivot, and under a
/// <see cref="Canvas"/> its world position is its screen point.
/// </summary>
public sealed class UiObject(string name = "") : SceneObject(name)
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 _anchorMin = Middle;
    private Vector2 _anchorMax = Middle;
    private Vector2 _anchoredPosition;

    // What a layout has made the width and the height; NaN where none has a say.
    private Vector2 _fitted = Vector2.NaN;

    /// <summary>The anchors are fractions of the parent's rectangle; where they differ, the object stretches with it.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    /// <summary>The fraction of its own rectangle that the object is placed by, and turned and scaled about.</summary>
    public Vector2 Pivot
    {
        get;
        set => Change(ref field, value);
    } = Middle;

    /// <summary>The pivot's offset from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Change(ref _anchoredPosition, value);
    }

    /// <summary>The size asked for, beyond what the anchors span. Layouts leave it alone: read <see cref="Size"/>.</summary>
    public Vector2 SizeDelta
    {
        get;
        set
        {
            if (field == value)
                return;

            Change(ref field, value);
            UiLayouts.MarkDirty(this);
        }
    }

    public Vector2 Size
    {
        get => Rect.Size;
        set => SizeDelta = value - ParentRect.Size * (AnchorMax - AnchorMin);
    }

    /// <summary>The bottom left corner's offset from <see cref="AnchorMin"/>; setting it keeps the opposite corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The top right corner's offset from <see cref="AnchorMax"/>; setting it keeps the opposite corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>In the object's own space, whose origin is the pivot.</summary>
    public Rect Rect { get; private set; }

    /// <summary>The upright box round the rectangle, in screen pixels.</summary>
    public Rect ScreenRect => ToScreen(Rect);

    public override Vector3 LocalPosition
    {
        get => base.LocalPosition;
        set
        {
            _anchoredPosition = value.XY - AnchorPoint;
            base.LocalPosition = value;
        }
    }

    internal Matrix3x2 LocalToScreen
    {
        get
        {
            ref readonly var world = ref LocalToWorld;
            return new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    private Rect ParentRect => Parent is UiObject parent ? parent.Rect : default;

    private Vector2 AnchorPoint => ParentRect.Min + ParentRect.Size * Vector2.Lerp(AnchorMin, AnchorMax, Pivot);

    /// <summary>Not a number for an object scaled to nothing.</summary>
    public Vector2 ScreenToLocal(Vector2 screenPoint) =>
        Matrix3x2.Invert(LocalToScreen, out var inverse) ? Vector2.Transform(screenPoint, inverse) : Vector2.NaN;

    public bool ContainsScreenPoint(Vector2 screenPoint) => Rect.Contains(ScreenToLocal(screenPoint));

    public Rect ToScreen(Rect local)
    {
        var matrix = LocalToScreen;
        var center = Vector2.Transform(local.Center, matrix);
        var reach = (Vector2.Abs(matrix.X * local.Width) + Vector2.Abs(matrix.Y * local.Height)) / 2;
        return Rect.Between(center - reach, center + reach);
    }

    /// <summary>Lets a layout decide the width (axis 0) or the height (axis 1).</summary>
    internal void Fit(int axis, float length) => Change(ref _fitted, _fitted.WithElement(axis, length));

    internal void ReleaseFit() => Change(ref _fitted, Vector2.NaN);

    /// <summary>Puts the object some way right of its parent's left edge (axis 0) or below its top edge (axis 1).</summary>
    internal void Arrange(int axis, float inset, float length)
    {
        _anchorMin = _anchorMax = Vector2.UnitY;
        _anchoredPosition[axis] = axis == 0 ? inset + length * Pivot.X : -inset - length * (1 - Pivot.Y);
        _fitted[axis] = length;
        Place();
    }

    private protected override void OnParentChanged()
    {
        _fitted = Vector2.NaN;
        Place();
        UiLayouts.MarkDirty(this);
    }

    private protected override void OnChildrenChanged()
    {
        if (UiLayouts.GroupOf(this) is not null)
            UiLayouts.MarkDirty(this);
    }

    private void SetOffsets(Vector2 min, Vector2 max) => (SizeDelta, AnchoredPosition) = (max - min, min + (max - min) * Pivot);

    private void Change(ref Vector2 setting, Vector2 value)
    {
        if (setting.Equals(value))
            return;

        setting = value;
        Place();
    }

    private void Place()
    {
        base.LocalPosition = new(AnchorPoint + AnchoredPosition, LocalPosition.Z);

        var anchored = ParentRect.Size * (AnchorMax - AnchorMin) + SizeDelta;
        var size = Vector2.ConditionalSelect(Vector2.IsNaN(_fitted), anchored, _fitted);
        var rect = new Rect(-size.X * Pivot.X, -size.Y * Pivot.Y, size.X, size.Y);
        if (rect == Rect)
            return;

        Rect = rect;
        for (var i = 0; i < Children.Count; i++)
            (Children[i] as UiObject)?.Place();
        for (var i = 0; i < Behaviours.Count; i++)
        {
            if (Behaviours[i] is UiBehaviour { IsRunning: true } behaviour)
                behaviour.OnResized();
        }
    }
}
