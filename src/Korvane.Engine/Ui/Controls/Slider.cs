namespace Korvane.Engine.Ui;

/// <summary>A gauge from 0 to 1. It only shows a value, and takes no pointer.</summary>
public sealed class Slider : UiBehaviour
{
    /// <summary>Stretched over the filled share of its parent; if it has an image with a fill mode, that is filled.</summary>
    public required UiObject Fill { get; init; }

    /// <summary>Kept within the range; what is not a number counts as 0.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Maths.Clamp01(value);
            if (IsAttached)
                Show();
        }
    }

    protected override void OnCreated() => Show();

    private void Show()
    {
        if (Fill.Find<Image>() is { FillMode: not FillMode.None } image)
            image.FillAmount = Value;
        else
            (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, new(Value, 1));
    }
}
