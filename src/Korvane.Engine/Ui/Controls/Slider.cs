namespace Korvane.Engine.Ui;

/// <summary>A value within a range. Without a <see cref="Handle"/> it is a gauge, which the pointer passes through.</summary>
public class Slider : Control
{
    private float _value;

    /// <summary>Raised by the player's changes and by those of code.</summary>
    public event Action<float>? ValueChanged;

    /// <summary>Stretched over the filled share of its parent; if it has an image with a fill mode, that is filled.</summary>
    public UiObject? Fill { get; init; }

    /// <summary>Anchored at the value's place along its parent.</summary>
    public UiObject? Handle { get; init; }

    /// <summary>Runs from the bottom to the top.</summary>
    public bool Vertical { get; init; }

    public bool WholeNumbers { get; init; }

    public float MinValue
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public float MaxValue
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 1;

    /// <summary>Kept within the range; what is not a number counts as the minimum.</summary>
    public float Value
    {
        get => Limit(_value);
        set
        {
            var before = Value;
            SetWithoutNotify(value);
            if (Value != before)
                ValueChanged?.Invoke(Value);
        }
    }

    public float NormalizedValue
    {
        get => Maths.InverseLerp(MinValue, MaxValue, Value);
        set => Value = Maths.Lerp(MinValue, MaxValue, value);
    }

    protected internal override bool TakesPress => Handle is not null;

    private int Axis => Vertical ? 1 : 0;

    public void SetWithoutNotify(float value)
    {
        // An object initializer may give the value before the range.
        _value = IsAttached ? Limit(value) : value;
        Show();
    }

    public void ClearListeners() => ValueChanged = null;

    protected override void OnCreated() => Show();

    protected internal override bool TakesDrag(Vector2 travel) => TakesPress && IsUsable;

    protected internal override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    protected internal override void OnDrag(PointerEvent pointer)
    {
        if (IsUsable && Handle?.Parent is UiObject track)
            NormalizedValue = (track.ScreenToLocal(pointer.Position) - track.Rect.Min)[Axis] / track.Size[Axis];
    }

    private float Limit(float value) =>
        float.IsNaN(value) ? MinValue : Maths.Clamp(WholeNumbers ? MathF.Round(value) : value, MinValue, MaxValue);

    private void Show()
    {
        if (!IsAttached)
            return;

        if (Fill?.Find<Image>() is { FillMode: not FillMode.None } image)
            image.FillAmount = NormalizedValue;
        else if (Fill is not null)
            (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, Vector2.One.WithElement(Axis, NormalizedValue));

        Handle?.AnchorMin = Handle.AnchorMin.WithElement(Axis, NormalizedValue);
        Handle?.AnchorMax = Handle.AnchorMax.WithElement(Axis, NormalizedValue);
    }
}
