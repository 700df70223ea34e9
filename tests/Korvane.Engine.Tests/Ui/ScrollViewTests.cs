/*
 * Checks how a ScrollView answers to dragging, the wheel and code. VerticalPosition runs from 1 at
 * the top to 0 at the bottom, while the content's AnchoredPosition.Y grows from 0 as the list
 * scrolls down. Mouse moves are in pixels and the content moves in canvas units, so at this scale
 * a pixel counts twice. The rows are buttons that put their index into _clicked, which shows both
 * unwanted clicks and which row lies under the mouse.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class ScrollViewTests : UiTest
{
    private static readonly Vector2 Middle = new(640, 360);

    private readonly ScrollView _list;
    private readonly List<int> _clicked = [];

    // Ten rows of 100 in a view of 200, at a scale of a half: 800 units, or 400 pixels, to scroll.
    public ScrollViewTests()
    {
        Root.Get<Canvas>().ScaleFactor = 0.5f;
        var content = Box(300).Pinned(Align.Top).With(new ColumnLayout()).With(new ContentFitter { Vertical = true })
            .Holding(Enumerable.Range(0, 10).Select(Row));
        Show(Box(300, 200).Holding(content).With(new ScrollView { Content = content, Vertical = true }, out _list));
    }

    [Fact]
    public void A_drag_from_a_row_scrolls_instead_of_clicking_and_a_throw_glides_on()
    {
        Drag(Middle, by: new(0, 40));
        // 40 pixels are 80 units, a tenth of the 800 there are to scroll, so the position falls
        // from 1 to 0.9.
        Assert.Equal(0.9f, _list.VerticalPosition, 0.001f);

        Release();
        Step(200);
        Assert.InRange(_list.VerticalPosition, 0.5f, 0.8f);
        Assert.False(_list.IsMoving);
        Assert.Empty(_clicked);
    }

    [Fact]
    public void Content_pulled_past_its_end_springs_back()
    {
        Drag(Middle, by: new(0, -100));
        // The mouse went 200 units down, but past its end the content follows by at most half of
        // that.
        Assert.InRange(_list.Content.AnchoredPosition.Y, -100, -20);

        Release();
        Step(90);
        Assert.Equal(0, _list.Content.AnchoredPosition.Y, 0.02f);
    }

    [Fact]
    public void The_wheel_scrolls_the_list_under_it_no_further_than_its_end_and_is_no_pinch()
    {
        Input.MoveMouse(Middle);
        Input.TurnWheel(-50);
        Step();
        Assert.True(Input.Touches.IsEmpty);

        Step(60);
        // The view reaches 100 units below its middle, so 25 pixels or 50 units down is the centre
        // of the lowest row. That is row 9 only if the list stopped exactly at its end.
        Click(Middle - new Vector2(0, 25));
        Assert.Equal([9], _clicked);
    }

    [Fact]
    public void A_disabled_list_ignores_the_player_and_obeys_code_even_before_new_rows_were_laid_out()
    {
        _list.Enabled = false;
        Drag(Middle, by: new(0, 40));
        Release();
        Assert.Equal(1, _list.VerticalPosition);

        Row(10).SetParent(_list.Content);
        _list.VerticalPosition = 0;
        // Eleven rows in a view of 200 leave 900 to scroll. No Step has run since the row was
        // added, so setting the position must lay out the content first.
        Assert.Equal(900, _list.Content.AnchoredPosition.Y, 0.01f);

        _list.Reveal((UiObject)_list.Content.Children[2]);
        // Row 2 starts 200 units down; coming from the end, the list stops as soon as the row is
        // in full view at the top.
        Assert.Equal(200, _list.Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Content_that_fits_stays_put_whatever_position_is_asked_for()
    {
        _list.VerticalPosition = 0;
        _list.Content.DestroyChildren();
        // One row of 100 in a view of 200 leaves nothing to scroll, so there is no range to divide
        // by; the old offset of 800 has to go, and NaN must not get into the position.
        Row(0).SetParent(_list.Content);
        _list.VerticalPosition = float.NaN;

        Assert.Equal((Vector2.Zero, 1), (_list.Content.AnchoredPosition, _list.VerticalPosition));
    }

    private UiObject Row(int index)
    {
        var row = Box(300, 100).With(new Button(), out var button);
        button.Clicked += () => _clicked.Add(index);
        return row;
    }
}
