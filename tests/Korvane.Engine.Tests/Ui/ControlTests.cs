/*
 * Operates a slider, a dropdown and a text input as a player would, through clicks, keys and typed
 * text. Show puts a tree of boxes on the screen, and the controls drive the parts handed to them,
 * such as a fill, a caption or a label. What is checked is the control's own value together with
 * what those parts show.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class ControlTests : UiTest
{
    [Fact]
    public void A_slider_stretches_its_fill_and_keeps_within_its_range()
    {
        Show(Box(200, 20).Pinned(Align.BottomLeft).Holding(Box().As(out var fill))
            .With(new Slider { Value = 0.5f, Fill = fill }, out var slider));
        // Half of the width of 200.
        AssertNear(new Rect(0, 0, 100, 20), fill.ScreenRect);

        // Infinity is cut to the full range and NaN counts as empty, so no broken size reaches the
        // layout.
        slider.Value = float.PositiveInfinity;
        Assert.Equal(200, fill.Size.X);
        slider.Value = float.NaN;
        Assert.Equal(0, fill.Size.X);
    }

    [Fact]
    public void A_dropdown_opens_on_the_screen_at_its_choice_and_closes_on_a_pick_or_a_click_outside()
    {
        string[] options = [.. Enumerable.Range(0, 30).Select(number => $"Option {number}")];
        // With 30 options the starting choice of 20 lies far down, so row 18 can be clicked
        // directly only if the list opens near it.
        Show(Box(300, 50).Pinned(Align.BottomLeft).Holding(Box().With(new Label(), out var caption))
            .With(new Dropdown { Value = 20, Caption = caption, Options = options }, out var dropdown));
        var picked = new List<int>();
        dropdown.ValueChanged += picked.Add;

        Click(dropdown);
        Click(dropdown.Rows[18]);
        Assert.Equal(("Option 18", 0), (caption.Text, dropdown.Rows.Count));

        Click(dropdown);
        // This click lies outside the list: it closes the rows and reports no pick, so the list of
        // picks keeps its one entry.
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

        // No input has the focus yet, so this text must go nowhere.
        Input.Type("unheard");
        Click(input);
        // What remains is "Яbc": the validator turns the space into '\0', which drops it, and the
        // line break and the other characters are not let in.
        Input.Type("Я b\n龍cعก🚁");
        Press(Key.Enter);
        // Left and Backspace remove the b before the caret, giving "Яc"; Backspace at the very
        // start must do nothing.
        Press(Key.Left, Key.Backspace, Key.Home, Key.Backspace);
        // Two characters are there and six is the limit, so "<b>1" fits in front of them and "23"
        // is dropped.
        Input.Type("<b>123");
        Press(Key.End, Key.Delete, Key.Escape);
        Settle();

        Assert.Equal(("<b>1Яc", "<b>1Яc"), (input.Text, label.Text));
        // The hint hides while there is text, and Escape has ended the editing.
        Assert.False(hint.Active || Input.WantsText);
    }

    private static void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            // Each key is released before the next goes down, so they arrive as separate strokes
            // in the order given.
            Input.PressKey(key);
            Input.ReleaseKey(key);
        }
    }
}
