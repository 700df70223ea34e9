/*
 * Checks which element gets a click and which states and events a button passes through. The
 * constructor puts a button of 100 in the middle of a panel of 400, and both write to _events when
 * clicked, so the list tells who received a click and in what order. The tests change that scene,
 * drive the mouse through the UiTest helpers and compare the list and the button's state. A click
 * that reaches the button does not reach the panel as well.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class PointerTests : UiTest
{
    /// <summary>
    /// The centre of the 1280 by 720 screen, and so of the panel and the button.
    /// </summary>
    private static readonly Vector2 Middle = new(640, 360);

    private readonly List<string> _events = [];
    private readonly UiObject _panel;
    private readonly Button _button;

    public PointerTests()
    {
        _panel = Show(Box(400, 400).With(new UiGroup()).With(new PointerEvents(), out var panelEvents)
            .Holding(Box(100, 100).With(new Image()).With(new Button(), out _button)));
        panelEvents.Clicked += _ => _events.Add("panel");
        _button.Clicked += () => _events.Add("click");
    }

    [Fact]
    public void Twenty_clicks_reported_at_once_are_twenty_clicks()
    {
        for (var i = 0; i < 20; i++)
        {
            Input.PressMouse(Middle);
            Input.ReleaseMouse(Middle);
        }

        // The forty reports are queued before any frame has run, and each press and release needs
        // a frame of its own, so the clicks are counted only when the input has run dry.
        Settle();
        Assert.Equal(Enumerable.Repeat("click", 20), _events);
    }

    [Fact]
    public void A_button_passes_through_its_states_and_pointer_up_comes_before_the_click()
    {
        var pointer = _button.Owner.Add<PointerEvents>();
        pointer.Down += _ => _events.Add("down");
        pointer.Up += _ => _events.Add("up");
        _button.StateChanged += state => _events.Add($"{state}");

        Click(Middle);
        Input.LeaveWindow();
        Step();
        // The state changes before the event that goes with it: Pressed before down, and back to
        // Hovered before up. The click comes last, and the mouse leaving the window takes the
        // hover away.
        Assert.Equal(["Hovered", "Pressed", "down", "Hovered", "up", "click", "Normal"], _events);
    }

    [Theory]
    [InlineData("inactive", "panel", ControlState.Normal)]
    [InlineData("not enabled", "panel", ControlState.Normal)]
    [InlineData("not interactable", "", ControlState.Disabled)]
    [InlineData("locked by a group", "", ControlState.Disabled)]
    [InlineData("in a group that lets through", "", ControlState.Normal)]
    [InlineData("under an image", "", ControlState.Normal)]
    [InlineData("under a label", "click", ControlState.Hovered)]
    [InlineData("clipped away", "panel", ControlState.Normal)]
    [InlineData("transparent there", "panel", ControlState.Normal)]
    public void Who_gets_the_click_when_the_button_is(string condition, string receiver, ControlState state)
    {
        var image = _button.Owner.Get<Image>();
        var strip = Sprite.FromSvgText(
            """<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"><path d="M0 0h10v2H0z"/></svg>""");
        // Each change is wrapped in an action so that only the chosen one is made. The last arm
        // catches every other text, so a new condition needs an arm of its own or it silently runs
        // the transparent case.
        Action arrange = condition switch
        {
            "inactive" => () => _button.Owner.Active = false,
            "not enabled" => () => _button.Enabled = false,
            "not interactable" => () => _button.Interactable = false,
            "locked by a group" => () => _panel.Get<UiGroup>().Interactable = false,
            "in a group that lets through" => () => _panel.Get<UiGroup>().BlocksPointer = false,
            "under an image" => () => Show(Box(50, 50).With(new Image { Color = Color.Clear })),
            "under a label" => () => Show(Box(50, 50).With(new Label { Text = "Over" })),
            "clipped away" => () => _panel.Add(new ClipMask { Padding = new(210, 0, 0, 0) }),
            _ => () => (image.Sprite, image.AlphaHitThreshold) = (strip, 0.5f),
        };

        arrange();
        Click(Middle);
        Assert.Equal((receiver, state), (string.Concat(_events), _button.State));
    }

    [Fact]
    public void A_press_that_leaves_the_button_or_is_cancelled_is_no_click()
    {
        // The button reaches 50 from the middle, so a drag of 100 ends on the panel. The list must
        // stay empty, so the panel may not take the release for a click of its own either.
        Drag(Middle, by: new(100, 0));
        Release();
        Drag(Middle, by: new(20, 0));
        Input.Cancel();
        Step();

        Assert.Empty(_events);
        Assert.NotEqual(ControlState.Pressed, _button.State);
    }

    [Fact]
    public void A_touch_whose_click_destroys_the_window_is_still_over_the_interface_in_that_frame()
    {
        _button.Clicked += _panel.Destroy;
        Click(Middle);
        // Click returns after the frame that handled the release, so this still asks about that
        // frame although the panel has been destroyed in it.
        Assert.True(UiPointer.IsOverUi(Input.MouseId));

        Click(Middle);
        Assert.False(UiPointer.IsOverUi(Input.MouseId));
    }

    [Fact]
    public void The_second_half_of_a_double_click_that_has_done_its_work_may_drag_but_presses_nothing()
    {
        // Far enough from the middle to start a new click, yet still on the button.
        var beside = Middle + new Vector2(UiPointer.DragThreshold, 0);
        _button.Clicked += UiPointer.IgnoreSecondClick;
        Click(Middle);
        Click(Middle);
        Click(beside);
        // The first click counts, the second at the same place is ignored, and the third, to the
        // side, counts again.
        Assert.Equal(["click", "click"], _events);

        Input.PressMouse(beside);
        Step();
        // This press follows the third click at the same place, so it is ignored in turn and the
        // button is only hovered.
        Assert.Equal((true, ControlState.Hovered), (UiPointer.IsIgnored(Input.MouseId), _button.State));
        Release();
        // Lets the time for a double click run out, so the next click at the same place counts as
        // a first one.
        Step((int)(UiPointer.DoubleClickTime / Frame.DeltaTime));
        Click(beside);
        Assert.Equal(3, _events.Count);
    }

    [Fact]
    public void A_failing_listener_is_logged_and_the_next_click_works()
    {
        _button.Clicked += () => throw new InvalidOperationException("Broken.");
        Click(Middle);
        // The listener from the constructor was added earlier and has run before this one throws,
        // which is why "click" is in the list below.
        Assert.Equal(["Broken."], TakeErrors());

        _button.ClearListeners();
        _button.Clicked += () => _events.Add("again");
        Click(Middle);
        Assert.Equal(["click", "again"], _events);
    }
}
