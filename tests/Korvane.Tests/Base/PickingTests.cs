/*
 * Checks what a touch on the base hits: slots, their bubbles, blocks, windows or open ground. The
 * tests press, drag and tap at screen positions or on named objects, then read the selected slot,
 * the open window and the camera focus. Where a test needs the next block under the finger,
 * LookAtNextBlock first moves the camera there and gives back the point to touch.
 */
namespace Korvane.Tests.Base;

public sealed class PickingTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bubble_acts_like_its_object_but_leaves_the_camera_alone(bool onBubble)
    {
        using var game = TestGame.AtBase();
        var (focus, slot) = (game.CameraFocus, game.Base.SlotViews[game.FirstEmptySlot]);

        if (onBubble)
            game.TapBubble(slot.SlotBubbleView?.Layout);
        else
            game.TapSlot(slot.UserSlot.Id);
        game.WaitForCamera();

        // Both ways select the same slot and stop its bubble. They differ in the camera: a tap on
        // the bubble leaves the focus where it was, while a tap on the slot brings it to the slot.
        Assert.Same(slot, game.Base.MetaHud.CreateTowerView.SlotView);
        Assert.InRange(Vector3.Distance(onBubble ? focus : slot.UserSlot.Position, game.CameraFocus), 0, 0.1f);
        Assert.False(slot.SlotBubbleView?.Layout?.IsRunning);

        // A tap on open ground drops the selection, and the slot's bubble runs again.
        game.Tap(game.OpenGround());
        Assert.Null(game.Base.MetaHud.CreateTowerView.SlotView);
        Assert.True(slot.SlotBubbleView?.Layout?.IsRunning);
    }

    /// <summary>
    /// The limit lies between these two values: a touch that moves 19 pixels still opens the
    /// block's warning, one that moves 20 does not.
    /// </summary>
    [Theory]
    [InlineData(19, true)]
    [InlineData(20, false)]
    public void A_touch_that_strays_is_no_tap(float pixels, bool isTap)
    {
        using var game = TestGame.AtBase();
        var marker = LookAtNextBlock(game);

        game.Drag(marker, marker + new Vector2(pixels, 0), frames: 1);

        Assert.Equal(isTap, game.Window is WarningWindow);
    }

    [Fact]
    public void A_touch_that_began_on_a_window_does_not_tap_what_an_earlier_one_did()
    {
        using var game = TestGame.AtBase();
        var marker = LookAtNextBlock(game);
        game.Tap(marker);
        game.WaitForWindow<WarningWindow>();
        var window = ConfirmWindow.Ask("ui_text_ok");

        // The order matters. The press lands while the window is up, and the window goes before
        // the release, so the finger lifts over a bare marker. A target remembered from the
        // earlier tap on the same spot would then open the warning again.
        game.Press(marker);
        WindowsService.Instance.HideWindow(window);
        game.Step();
        game.Release();

        Assert.Null(game.Window);
    }

    [Fact]
    public void Only_the_next_block_answers_and_it_warns_while_the_level_is_too_low()
    {
        using var game = TestGame.AtBase();
        var (next, later) = (game.Base.BlockViews[game.NextBlock], game.Base.BlockViews[game.NextBlock + 1]);

        game.TapBlock(later.UserBlock.Id);
        Assert.Null(game.Window);
        // Inactive children are left out of the search, so this means that the later block shows
        // no button, not that its bubble has none.
        Assert.Null(later.BlockBubbleView?.Layout?.Owner.FindInChildren<Button>(includeInactive: false));

        game.TapBlock(next.UserBlock.Id);
        game.WaitForWindow<WarningWindow>();
        Assert.True(game.Shows("level 3"));
        Assert.True(next.BlockBubbleView?.Layout?.Unavailable.IsRunning);

        // Without smoothing the camera is there at once, so a single step is enough before the
        // slot is tapped. The slot then answers even though the warning is still open.
        game.Base.CameraView.SetPosition(game.Base.SlotViews[game.FirstEmptySlot].UserSlot.Position, smooth: false);
        game.Step();
        game.TapSlot(game.FirstEmptySlot);
        Assert.IsType<WarningWindow>(game.Window);
        Assert.NotNull(game.Base.MetaHud.CreateTowerView.SlotView);
    }

    [Fact]
    public void A_pad_that_can_be_cleared_looks_unlike_a_block_that_is_barred()
    {
        using var game = TestGame.AtBase();
        var pad = game.Base.SlotViews[game.FirstLockedSlot].SlotBubbleView?.Layout?.Locked;
        var block = game.Base.BlockViews[game.NextBlock].BlockBubbleView?.Layout?.Unavailable;

        Assert.Equal((true, true), (pad?.IsRunning, block?.IsRunning));
        Assert.NotSame(IconOf(block?.Button), IconOf(pad?.Button));

        // Takes the last image found under the button as its icon, so the comparison depends on
        // the order of the children.
        static Sprite? IconOf(Button? pin) => pin?.Owner.FindAllInChildren<Image>().Last().Sprite;
    }

    private static Vector2 LookAtNextBlock(TestGame game)
    {
        // The camera is set straight onto the block, which is why the middle of the screen is the
        // point to touch.
        game.Base.CameraView.SetPosition(game.Base.BlockViews[game.NextBlock].GetPosition(), smooth: false);
        game.Step();
        return Screen.Size / 2;
    }
}
