/*
 * Checks how Input turns raw mouse, finger, key and wheel reports into the state of single frames.
 * Reports are queued by calls such as PressMouse and take effect at the next Step, so a test
 * reports first and then reads frame by frame, mostly through NextTouches. What cannot be shown in
 * one frame, such as a press and its release, is spread over several.
 */
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class InputTests : UiTest
{
    [Fact]
    public void A_click_within_one_frame_begins_and_ends_in_separate_frames_with_a_true_delta()
    {
        Input.PressMouse(new(10, 10));
        Input.MoveMouse(new(12, 10));
        Input.ReleaseMouse(new(15, 14));
        Input.MoveMouse(new(500, 500));

        // The release waits for a second frame, and its delta is the whole way from the press: 15
        // - 10 = 5 and 14 - 10 = 4. The last move was reported after the release, so it must not
        // yet show in PointerPosition.
        Assert.Equal([new(0, TouchPhase.Began, new(10, 10))], NextTouches());
        Assert.Equal([new(0, TouchPhase.Ended, new(15, 14), new(5, 4))], NextTouches());
        Assert.Equal(new(15, 14), Input.PointerPosition);
        Assert.Empty(NextTouches());
    }

    [Fact]
    public void Fingers_keep_their_order_and_losing_the_focus_cancels_them_and_releases_keys()
    {
        Input.BeginTouch(3, new(1, 1));
        Input.BeginTouch(1, new(2, 2));
        Input.PressKey(Key.Q);
        Step();
        Input.MoveTouch(1, new(4, 2));
        // The order is that of the first contact and not of the ids, so 3 stays before 1.
        Assert.Equal([new(3, TouchPhase.Stationary, new(1, 1)), new(1, TouchPhase.Moved, new(4, 2), new(2, 0))], NextTouches());

        Runtime.SetFocus(false);
        Assert.Equal([TouchPhase.Cancelled, TouchPhase.Cancelled], NextTouches().Select(touch => touch.Phase));
        Assert.True(Input.WasReleased(Key.Q));
        Assert.Empty(NextTouches());
    }

    [Fact]
    public void A_key_goes_down_once_however_it_repeats_and_comes_up_in_a_later_frame()
    {
        Input.PressKey(Key.W);
        Step();
        Assert.Equal((true, true, false), StateOf(Key.W));
        // A second press without a release between is what a held key's repeat looks like; the key
        // stays held but does not count as pressed again.
        Input.PressKey(Key.W);
        Step();
        Assert.Equal((false, true, false), StateOf(Key.W));

        Input.PressKey(Key.E);
        Input.ReleaseKey(Key.E);
        Step();
        Assert.Equal((true, true, false), StateOf(Key.E));
        Step();
        Assert.Equal((false, false, true), StateOf(Key.E));

        static (bool, bool, bool) StateOf(Key key) => (Input.WasPressed(key), Input.IsHeld(key), Input.WasReleased(key));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-3)]
    public void The_wheel_is_a_pinch_in_proportion_to_its_notches_that_no_one_takes_for_a_tap(float notches)
    {
        var phases = new List<TouchPhase>();
        var squaredGapChange = 0f;
        Input.TurnWheel(notches);
        // The wheel plays out as two touches over several frames, and the loop ends at the first
        // frame without exactly two.
        while (NextTouches() is [var a, var b])
        {
            Assert.True(UiPointer.IsOverUi(a.Id) && UiPointer.IsOverUi(b.Id));
            var gap = a.Position - b.Position;
            // Taking each delta off its position gives the gap of the frame before, so the sum of
            // the changes is the last squared gap less the first. One notch gives 100,000 and -3
            // notches give -300,000, however many frames it takes.
            squaredGapChange += gap.LengthSquared() - (gap - a.Delta + b.Delta).LengthSquared();
            phases.Add(a.Phase);
        }

        Assert.Equal(notches * 100_000, squaredGapChange, tolerance: 100);
        Assert.Equal([TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended], phases.Distinct());
    }

    [Fact]
    public void A_press_ends_the_pinch_before_it_begins()
    {
        Input.TurnWheel(5);
        Step(2);
        Input.PressMouse(new(10, 10));

        // The press waits one frame until both pinch touches have ended, so the new touch never
        // shares a frame with them.
        Assert.Equal([TouchPhase.Ended, TouchPhase.Ended], NextTouches().Select(touch => touch.Phase));
        Assert.Equal([new(0, TouchPhase.Began, new(10, 10))], NextTouches());
    }

    /// <summary>
    /// Steps and copies the touches, so that a test can step on and still compare the earlier
    /// frame.
    /// </summary>
    private Touch[] NextTouches()
    {
        Step();
        return Input.Touches.ToArray();
    }
}
