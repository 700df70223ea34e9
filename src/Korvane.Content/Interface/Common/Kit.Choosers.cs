/*
 * Builds two sideways choosers: a carousel of four overlapping places and a scrolling list for
 * helicopter cards. The carousel only sets out the places and hands them, with colours, curves and
 * click widths, to a layout that other code drives. The list takes its height from the card size
 * and leaves its width to the caller.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Content.Interface;

public static partial class Kit
{
    /// <summary>A carousel three icons wide, with the title of the selection under it. Arrows are the window's own.</summary>
    public static UiObject Carousel(out CarouselLayout layout, float iconSize)
    {
        const float titleHeight = 48;
        // For an icon size of 100 the side places sit 92 out and 4 up. Scaled to 0.56 they end at
        // 120, inside the half width of 130.
        var reach = iconSize * 0.92f;
        var rise = iconSize * 0.04f;
        var zone = new UiObject("SwapZone").Stretched(new(0, 0, 0, titleHeight))
            .With(new Image { Color = Color.Clear }, out var swapZone);
        // Listed from back to front, so that the front icon overlaps the others.
        zone.Holding(
            Place(0, 2 * rise, 0.3f, out var backIcon).As(out var back),
            Place(-reach, rise, 0.56f, out var leftIcon).As(out var left),
            Place(reach, rise, 0.56f, out var rightIcon).As(out var right),
            Place(0, 0, 1, out var frontIcon).As(out var front));
        var caption = Text(TextStyle.Heading, out var title).Spanning(Vector2.Zero, Vector2.UnitX, new(0, -titleHeight, 0, 0));

        layout = new()
        {
            Front = front,
            Left = left,
            Right = right,
            Back = back,
            FrontIcon = frontIcon,
            LeftIcon = leftIcon,
            RightIcon = rightIcon,
            BackIcon = backIcon,
            FrontImages = [frontIcon],
            LeftImages = [leftIcon],
            RightImages = [rightIcon],
            BackImages = [backIcon],
            Title = [title],
            ColorFront = Color.White,
            ColorSide = Palette.Panel,
            ColorBack = Palette.Panel.WithAlpha(0),
            BlendSide = 0.55f,
            BlendBack = 1,
            CurveLeft = Curve.Smooth((0, 0), (0.75f, 1.06f), (1, 1)),
            CurveRight = Curve.Smooth((0, 0), (1, 1)),
            SwapZone = swapZone,
            WidthClickZone = iconSize * 0.8f,
        };
        return Group(zone, caption).Named("Carousel").Sized(iconSize * 2.6f, iconSize + titleHeight).With(layout);

        UiObject Place(float x, float y, float scale, out VelImage icon)
        {
            icon = Tintable();
            var place = new UiObject("Place").Pinned(Align.Center, x, y).Sized(iconSize, iconSize).With(icon);
            place.LocalScale = new(scale);
            return place;
        }
    }

    /// <summary>A list for helicopter cards. Give it a width.</summary>
    public static UiObject HelicopterList(out ScrollView scroll)
    {
        // A card at the very edge of the view still shows its marks and its outline.
        const float overhang = 16;
        var list = HorizontalList(out scroll).Sized(0, HelicopterCardTemplates.Size.Y + 32);
        // The viewport is inset by 16 at both ends, and the negative padding widens its mask by
        // the same 16. Cards therefore rest short of the list's edge but are clipped only at it,
        // which leaves room for marks that stick out by 10. The two values must change together.
        scroll.Viewport.Stretched(new(overhang, 0)).Get<ClipMask>().Padding = new(-overhang, 0);
        return list.With(new FadedEnds(scroll));
    }
}
