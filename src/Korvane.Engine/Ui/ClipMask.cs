namespace Korvane.Engine.Ui;

/// <summary>Cuts the element's descendants, for the eye and for the pointer, to its upright rectangle.</summary>
public sealed class ClipMask : UiBehaviour
{
    /// <summary>Negative values leave room for shadows.</summary>
    public Insets Padding { get; set; }

    /// <summary>How far in from the left and the right edge, in the element's units, the descendants fade away towards it.</summary>
    public (float Left, float Right) Fading { get; set; }

    public Rect ScreenRect => Element.ToScreen(Padding.Shrink(Element.Rect));
}
