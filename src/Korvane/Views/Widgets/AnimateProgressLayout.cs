namespace Korvane.Views;

/// <summary>Eases the fill of the image on its object towards a target.</summary>
public sealed class AnimateProgressLayout : EasedValueLayout
{
    public Image Image => field ??= Owner.Get<Image>();

    protected override float Shown
    {
        get => Image.FillAmount;
        set => Image.FillAmount = value;
    }
}
