namespace Korvane.Meta.Windows.Common;

/// <summary>The four places of a carousel. They rest where, and as large as, the template has them.</summary>
public sealed class CarouselLayout : Behaviour
{
    public required UiObject Front { get; init; }
    public required UiObject Left { get; init; }
    public required UiObject Right { get; init; }
    public required UiObject Back { get; init; }

    public required IReadOnlyList<VelImage> FrontImages { get; init; }
    public required IReadOnlyList<VelImage> LeftImages { get; init; }
    public required IReadOnlyList<VelImage> RightImages { get; init; }
    public required IReadOnlyList<VelImage> BackImages { get; init; }

    public required VelImage FrontIcon { get; init; }
    public required VelImage LeftIcon { get; init; }
    public required VelImage RightIcon { get; init; }
    public required VelImage BackIcon { get; init; }

    public required IReadOnlyList<Label> Title { get; init; }

    public required Color ColorFront { get; init; }
    public required Color ColorSide { get; init; }
    public required Color ColorBack { get; init; }
    public float BlendFront { get; init; }
    public float BlendSide { get; init; }
    public float BlendBack { get; init; }

    /// <summary>Eases the move to the front, from either side.</summary>
    public required Curve CurveLeft { get; init; }

    /// <summary>Eases the moves to a side.</summary>
    public required Curve CurveRight { get; init; }

    public required Image SwapZone { get; init; }

    /// <summary>How much of each end of the zone takes taps.</summary>
    public required float WidthClickZone { get; init; }
}
