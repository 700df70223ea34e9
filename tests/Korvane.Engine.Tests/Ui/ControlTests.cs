using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class ControlTests : UiTest
{
    [Fact]
    public void A_slider_follows_a_drag_within_its_range_and_stretches_its_fill()
    {
        Show(Box(200, 20).Pinned(Align.BottomLeft).Holding(Box().As(out var fill), Box(20, 20).As(out var handle))
            .With(new Slider { Value = 5, MaxValue = 10, Fill = fill, Handle = handle }, out var slider));
        AssertNear(new Rect(0, 0, 100, 20), fill.ScreenRect);

        Drag(new(100, 10), by: new(50, 80));
        Assert.Equal((7.5f, 150), (slider.Value, handle.Position.X));

        slider.Value = float.PositiveInfinity;
        Assert.Equal(10, slider.Value);
        slider.Value = float.NaN;
        Assert.Equal(0, fill.Size.X);
    }

    [Fact]
    public void A_toggle_flips_on_a_click_and_shows_its_mark()
    {
        var changes = new List<bool>();
        Show(Box(40, 40).Holding(Box().As(out var mark)).With(new Toggle { Mark = mark }, out var toggle));
        toggle.ValueChanged += changes.Add;
        Assert.False(mark.Active);

        Click(toggle);
        Assert.True(mark.Active);
        toggle.SetWithoutNotify(false);
        Assert.Equal([true], changes);
    }

    [Fact]
    public void A_dropdown_opens_on_the_screen_at_its_choice_and_closes_on_a_pick_or_a_click_outside()
    {
        string[] options = [.. Enumerable.Range(0, 30).Select(number => $"Option {number}")];
        Show(Box(300, 50).Pinned(Align.BottomLeft).Holding(Box().With(new Label(), out var caption))
            .With(new Dropdown { Value = 20, Caption = caption, Options = options }, out var dropdown));
        var picked = new List<int>();
        dropdown.ValueChanged += picked.Add;

        Click(dropdown);
        Click(dropdown.Rows[18]);
        Assert.Equal(("Option 18", 0), (caption.Text, dropdown.Rows.Count));

        Click(dropdown);
        Click(new Vector2(1000, 600));
        Assert.Empty(dropdown.Rows);
        Assert.Equal([18], picked);
    }

    [Fact]
    public void A_text_input_edits_at_its_caret_what_its_validator_and_its_limit_let_in()
    {
        Show(Box(300, 50).Holding(Box().Stretched().With(new Label(), out var label), Box().As(out var hint)).With(
            new TextInput { Label = label, Placeholder = hint, MaxLength = 6, Validator = (_, _, c) => c == ' ' ? '\0' : c },
            out var input));
        string? submitted = null;
        input.Submitted += text => submitted = text;

        Input.Type("unheard");
        Click(input);
        Input.Type("Я b\nc");
        Press(Key.Left, Key.Backspace, Key.Home, Key.Backspace);
        Input.Type("<b>123");
        Press(Key.End, Key.Delete, Key.Enter);
        Settle();

        Assert.Equal(("<b>1Яc", "<b>1Яc"), (submitted, label.Text));
        Assert.False(hint.Active || Input.WantsText);
    }

    private static void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Input.PressKey(key);
            Input.ReleaseKey(key);
        }
    }
}
