namespace Korvane.Engine.Ui;

/// <summary>A value from 0 to a maximum. Without a <see cref="Handle"/> it is a gauge, and takes no pointer.</summary>
public class Slider : Control
{
    private float _value;

    /// <summary>Raised by the player's changes and by those of code.</summary>
    public event Action<float>? ValueChanged;

    /// <summary>Stretched over the filled share of its parent; if it has an image with a fill mode, that is filled.</summary>
    public UiObject? Fill { get; init; }

    /// <summary>Anchored at the value's place along its parent.</summary>
    public UiObject? Handle { get; init; }

    public float MaxValue
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 1;

    /// <summary>Kept within the range; what is not a number counts as 0.</summary>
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
        get => Maths.InverseLerp(0, MaxValue, Value);
        set => Value = Maths.Lerp(0, MaxValue, value);
    }

    protected internal override bool TakesPress => Handle is not null;

    public void SetWithoutNotify(float value)
    {
        // An object initializer may give the value before the range.
        _value = IsAttached ? Limit(value) : value;
        Show();
    }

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
            NormalizedValue = (track.ScreenToLocal(pointer.Position).X - track.Rect.X) / track.Size.X;
    }

    private float Limit(float value) => float.IsNaN(value) ? 0 : Maths.Clamp(value, 0, MaxValue);

    private void Show()
    {
        if (!IsAttached)
            return;

        if (Fill?.Find<Image>() is { FillMode: not FillMode.None } image)
            image.FillAmount = NormalizedValue;
        else if (Fill is not null)
            (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, new(NormalizedValue, 1));

        Handle?.AnchorMin = Handle.AnchorMin with { X = NormalizedValue };
        Handle?.AnchorMax = Handle.AnchorMax with { X = NormalizedValue };
    }
}
