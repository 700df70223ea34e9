/*
 * Checks where anchors, rows, columns, fitters and labels put and size things, with numbers that
 * can be worked out by hand. Boxes are sized in canvas units and ScreenRect is in pixels, so the
 * canvas scale lies between them; Y points up. Layout is brought up to date by a Step, by
 * UiLayouts.RebuildNow or, for some values, by reading them, and the tests differ in which of
 * these they rely on.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class LayoutTests : UiTest
{
    private const string Sentence = "A sentence that is much too long for a single line of a narrow panel";

    [Fact]
    public void An_anchored_element_is_at_its_screen_place_at_once_and_follows_the_screen()
    {
        Root.Get<Canvas>().ScaleFactor = 0.5f;
        var panel = new Template("Panel", () => Box().Stretched(100).Holding(Box(200, 80).Pinned(Align.TopRight, -20, -10)))
            .Instantiate(Root);
        var corner = (UiObject)panel.Children[0];
        // At a scale of 0.5 the margin of 100 is 50 pixels, so the panel's top right is (1230,
        // 670). The offset takes off 10 and 5 and the size 100 and 40, which gives (1120, 625). No
        // Step comes before, so the place must be right straight after Instantiate.
        AssertNear(new Rect(1120, 625, 100, 40), corner.ScreenRect);

        Screen.Resize(1000, 500);
        // Position is the pinned corner: the panel now ends at (950, 450), less 10 and 5.
        AssertNear(new Vector3(940, 445, 0), corner.Position);

        corner.Position = new(900, 400, 0);
        // (900, 400) is 50 pixels short of the panel's corner on both axes, which is 100 units at
        // this scale.
        Assert.Equal(new(-100, -100), corner.AnchoredPosition);
    }

    [Fact]
    public void A_row_keeps_own_sizes_shares_what_is_left_and_follows_its_children()
    {
        Show(Box(500, 100).Pinned(Align.BottomLeft)
            .With(new RowLayout { Padding = 10, Spacing = 20, Alignment = Align.Left, Stretch = true })
            .Holding(
                Box(100, 40).As(out var icon),
                Box().Stretched().With(new LayoutItem { Ignored = true }).As(out var background),
                Box().With(new LayoutItem { FlexibleWidth = 1 }).As(out var third),
                Box().With(new LayoutItem { FlexibleWidth = 3 }).As(out var fourth)));
        // Of 500, the padding takes 20, the icon 100 and two gaps 40, as the ignored background
        // counts for none. The 340 left are shared 1 to 3 as 85 and 255. Stretch gives the
        // flexible children the full 80 of height, while the icon keeps its 40 and is centred at
        // 30.
        AssertNear(new Rect(10, 30, 100, 40), icon.ScreenRect);
        AssertNear(new Rect(0, 0, 500, 100), background.ScreenRect);
        AssertNear(new Rect(130, 10, 85, 80), third.ScreenRect);
        AssertNear(new Rect(235, 10, 255, 80), fourth.ScreenRect);

        icon.Active = false;
        fourth.MakeFirstSibling();
        Step();
        // Without the icon there is one gap, so 500 - 20 - 20 = 460 is left, and three quarters of
        // it are 345.
        AssertNear(new Rect(10, 10, 345, 80), fourth.ScreenRect);
    }

    [Fact]
    public void A_fitted_panel_grows_with_its_text_and_wraps_it_once_its_width_is_limited()
    {
        var panel = Show(Box()
            .With(new ColumnLayout { Padding = 10 })
            .With(new ContentFitter { Horizontal = true, Vertical = true })
            .With(new LayoutItem(), out var limit)
            .Holding(Box().With(new RowLayout()).Holding(Box(40, 20), Box().With(new Label { Wrap = true }, out var label))));

        label.Text = Sentence;
        UiLayouts.RebuildNow();
        // The 60 are the padding of 10 on both sides and the box of 40 beside the label.
        Assert.Equal(label.PreferredWidth + 60, panel.Size.X, 0.01f);
        Assert.Equal(1, label.LineCount);

        limit.PreferredWidth = 400;
        UiLayouts.RebuildNow();
        // A limit of 400 less the same 60 leaves 340 for the label, which wraps the sentence to
        // three lines. Each line is 1.2 * 28 = 33.6 high, so the panel is 100.8 + 20 = 120.8 high.
        Assert.Equal((400, 340, 3), (panel.Size.X, MathF.Round(label.Element.Size.X), label.LineCount));
        Assert.Equal(3 * 1.2f * 28 + 20, panel.Size.Y, 0.01f);
    }

    [Fact]
    public void A_layout_changed_while_inactive_is_right_when_shown_or_when_asked()
    {
        var column = Show(Box(50).With(new ColumnLayout()).With(new ContentFitter { Vertical = true }).Inactive());
        column.Holding(Box(50, 30), Box(50, 30));
        // Asked for by name, the column is laid out even though it is inactive: 2 * 30 = 60. The
        // third row is left to the Step after it is shown.
        UiLayouts.RebuildNow(column);
        Assert.Equal(60, column.Size.Y);

        column.Holding(Box(50, 30)).Active = true;
        Step();
        Assert.Equal(90, column.Size.Y);
    }

    [Fact]
    public void A_label_shrinks_only_as_far_as_it_must_and_rather_than_split_a_word()
    {
        var label = new Label { Text = "Reinforcements", FontSize = 40, MinFontSize = 20, Wrap = true };
        Show(Box(200, 200).With(label));
        Assert.Equal((1, false), (label.LineCount, label.Overflows));
        // A single word has nowhere to wrap, so the font shrinks until it fits into 200. The lower
        // bound of 192 catches shrinking by more than needed.
        Assert.InRange(label.TextRect.Width, 192, 200);

        label.Text = "Go";
        // The search starts again from FontSize with each text, so an earlier shrink does not
        // stick.
        Assert.Equal(40, label.ShownFontSize);

        label.Text = Sentence;
        label.Element.SizeDelta = new(100, 30);
        Assert.Equal((20, true), (label.ShownFontSize, label.Overflows));
    }

    [Theory]
    [InlineData("<color=#FF0000FF>Fuel</color>", "Fuel", FontWeight.Regular)]
    [InlineData("<b><color=#00ff00>Бак</color></b>", "Бак", FontWeight.Bold)]
    [InlineData("1 < 2 <i> <color=#12>", "1 < 2 <i> <color=#12>", FontWeight.Regular)]
    public void Known_tags_take_no_room_and_others_are_text(string markup, string plain, FontWeight weight) =>
        Assert.Equal(new Label { Text = plain, FontWeight = weight, RichText = false }.PreferredWidth, WidthOf(markup));

    [Fact]
    public void Letters_are_kerned() => Assert.True(WidthOf("AV") < WidthOf("A") + WidthOf("V") - 0.5f);

    private static float WidthOf(string text) => new Label { Text = text }.PreferredWidth;
}
