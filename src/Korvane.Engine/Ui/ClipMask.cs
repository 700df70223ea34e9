namespace Korvane.Engine.Ui;

/// <summary>Cuts the element's descendants, for the eye and for the pointer, to its upright rectangle.</summary>
public sealed class ClipMask : UiBehaviour
{
    /// <summary>Negative values leave room for shadows.</summary>
    public Insets Padding { get; set; }

    public Rect ScreenRect => Element.ToScreen(Padding.Shrink(Element.Rect));
}
