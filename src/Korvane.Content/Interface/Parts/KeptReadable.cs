namespace Korvane.Content.Interface;

/// <summary>
/// Enlarges a layer in a window that is taller than the interface is laid out for, where all is small for want of width.
/// The layer goes on covering its parent.
/// </summary>
/// <param name="width">What the layer's children need from left to right.</param>
public sealed class KeptReadable(float width) : ScreenFitter
{
    private const float Greatest = 1.5f;

    protected override void OnEnabled() => Resize();

    protected override void Resize()
    {
        var greatest = Maths.Clamp(Kit.CanvasWidth / width, 1, Greatest);
        var scale = Maths.Clamp(Kit.LeastAspect * Screen.Height / Screen.Width, 1, greatest);
        Owner.LocalScale = new(scale);
        (Element.AnchorMin, Element.AnchorMax) = (new(0.5f - 0.5f / scale), new(0.5f + 0.5f / scale));
    }
}
