namespace Korvane.Views;

/// <summary>Lets taps pass through the transparent parts of the image on its object.</summary>
public sealed class AlphaHitTestMinimumThresholdForButton : Behaviour
{
    public float alphaHitTestMinimumThreshold { get; init; }

    protected override void OnCreated()
    {
        var image = Owner.Find<Image>();
        ArgumentNullException.ThrowIfNull(image);
        image.AlphaHitThreshold = alphaHitTestMinimumThreshold;
    }
}
