namespace Korvane.Views;

/// <summary>Eases the slider on its object towards a target.</summary>
public sealed class AnimateSliderLayout : EasedValueLayout
{
    public Slider Slider => field ??= Owner.Get<Slider>();

    protected override float Shown
    {
        get => Slider.Value;
        set => Slider.Value = value;
    }
}
