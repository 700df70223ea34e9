/*
 * Runs a real window and checks what reaches the game from outside: clicks, keys, sizes, pauses
 * and the pace of frames. Input comes in two ways: xdotool commands, in which %1 is the window, go
 * through the X server, while Push puts an event straight into SDL's queue. An event takes effect
 * when Window.PumpEvents or the loop of Window.Run reads it, so tests that push events pump or run
 * before they assert. Witness writes down what a game object notices, and IsSoon pumps until a
 * condition holds.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Korvane.Platform.Tests;

public sealed partial class DesktopWindowTests : WindowTest
{
    private static readonly Color Green = Color.Hex(0x58C24A);

    private readonly UiObject _canvas = new UiObject().With(new Canvas());

    [XdotoolFact]
    public void Twenty_quick_clicks_on_a_button_found_in_a_screenshot_all_count()
    {
        var clicks = 0;
        var label = new UiObject().Stretched().With(new Label { Text = "Attack" });
        _canvas.Holding(new UiObject().Pinned(Align.BottomLeft, 200, 100).Sized(240, 80)
            .With(new Image { Color = Green }).With(new Button(), out var button).Holding(label));
        button.Clicked += () => clicks++;
        // Twenty clicks 5 ms apart take about 100 ms, which is three frames of 33 ms at this rate,
        // so several presses fall into one frame and each must still count.
        Frame.TargetRate = 30;

        var picture = Look();
        var found = Find(Green, picture);
        // Rectangles in a picture count y from the bottom, but xdotool counts it from the top of
        // the window. The button's centre, at 100 + 80 / 2 = 140, therefore becomes Screen.Height
        // - 140.
        Drive(
            $"mousemove --window %1 {found.Center.X} {Screen.Height - found.Center.Y} click --repeat 20 --delay 5 1",
            until: () => clicks >= 20);

        Assert.Equal(new Rect(200, 100, 240, 80), found);
        Assert.True(Vector2.Distance(found.Center, Find(Color.White, picture).Center) < 4, "The label is not on the button.");
        Assert.Equal(20, clicks);
    }

    [XdotoolFact]
    public void A_click_that_a_window_manager_is_slow_to_let_through_counts_once()
    {
        var clicks = 0;
        _canvas.Holding(new UiObject().Stretched().With(new Image()).With(new Button(), out var button));
        button.Clicked += () => clicks++;

        using var manager = new SlowWindowManager();
        // Going on past half a second gives a second, unwanted click the time to arrive before the
        // count is checked.
        Drive("mousemove --window %1 50 50 click 1", until: () => manager.HasDecided && Frame.Time > 0.5f);

        Assert.Equal(1, clicks);
    }

    [XdotoolFact]
    public void Keys_and_the_wheel_arrive_and_other_mouse_buttons_do_not()
    {
        var witness = new SceneObject().Add<Witness>();

        // In X, button 3 is the right one and button 4 a step of the wheel. Escape is sent last,
        // so once it is seen the right click has had its chance to leave a "touch".
        Drive(
            "windowfocus --sync %1 mousemove --window %1 50 50 click 3 click 4 key --window 0 q Escape",
            until: () => witness.Seen.Contains("Escape"));

        Assert.Equal(["wheel 1", "Q", "Escape"], witness.Seen);
    }

    [Fact]
    public void Minimising_pauses_and_stops_the_frames_until_the_window_is_closed()
    {
        var witness = new SceneObject().Add<Witness>();
        // Minimised, the window runs no frames, so the event that ends the loop has to come from a
        // timer's thread. The timer stands idle until the first frame starts it.
        using var closer = new Timer(_ => Push(SDL_EventType.SDL_EVENT_QUIT));

        Window.Run(Runtime, _ =>
        {
            Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            closer.Change(dueTime: 300, Timeout.Infinite);
        });

        Assert.Equal(1, Frame.Count);
        Assert.Equal(["paused"], witness.Seen);
    }

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_RESTORED)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_HIDDEN, SDL_EventType.SDL_EVENT_WINDOW_SHOWN)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED, SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)]
    public void The_game_pauses_only_out_of_sight_and_lets_the_screen_blank_without_the_focus_too(
        SDL_EventType gone, SDL_EventType back)
    {
        Screen.StayAwake = true;
        Assert.Equal((true, true), After(gone));
        Assert.Equal((false, false), After(back));
        // Without the focus the game goes on, yet the screen may blank in spite of StayAwake.
        // Being out of sight brings both.
        Assert.Equal((false, true), After(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST));
        Assert.Equal((false, false), After(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED));

        (bool IsPaused, bool MayBlank) After(SDL_EventType type)
        {
            Push(type);
            Window.PumpEvents(Runtime);
            return (Runtime.IsPaused, SDL3.SDL_ScreenSaverEnabled());
        }
    }

    [XdotoolFact]
    public void Time_can_stand_still_without_the_focus_and_a_click_makes_it_go_on_at_once()
    {
        const int framesAway = 5;
        Frame.AwaitsPlayer = true;
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Stopwatch clock = new();

        Window.Run(Runtime, _ =>
        {
            // The first frame can take a second by itself.
            clock.Start();
            if (Frame.Count == framesAway)
            {
                // More than half a second for five frames means over 100 ms a frame on average, so
                // the loop idles instead of running at full speed.
                Assert.True(clock.Elapsed.TotalSeconds > 0.5, $"{framesAway} frames took {clock.Elapsed}.");
                Command("mousemove --window %1 50 50 click 1");
            }

            // The limit of 50 frames ends the loop if time never goes on; the range check below
            // then fails on a time of zero.
            if (Frame.Time > 0 || Frame.Count > 10 * framesAway)
                Window.Close();
        });

        Assert.True(Frame.Count > framesAway, "Time did not stand still.");
        // The lower bound is the smallest positive double, so zero fails. The upper one shows that
        // the time spent away is not made up for.
        Assert.InRange(Frame.Time, double.Epsilon, 0.1);
    }

    [Fact]
    public void A_locked_screen_pauses_until_it_is_unlocked_or_a_key_tells_that_the_player_is_there()
    {
        // Pressed just before the lock, but read after it.
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN);
        Assert.True(IsPausedBy(isLocked: true));
        Assert.False(IsPausedBy(isLocked: false));

        Assert.True(IsPausedBy(isLocked: true));
        // Unlike the key above, this one is pushed after the lock has been pumped, so it is a sign
        // of the player.
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN);
        Window.PumpEvents(Runtime);
        Assert.False(Runtime.IsPaused);

        bool IsPausedBy(bool isLocked)
        {
            Window.NoteLock(isLocked);
            Window.PumpEvents(Runtime);
            return Runtime.IsPaused;
        }
    }

    [XdotoolFact]
    public void A_window_that_another_program_has_destroyed_is_a_closed_one()
    {
        Command("windowclose %1");
        Assert.True(IsSoon(() => Window.IsClosing));
    }

    [XdotoolFact]
    public void A_window_that_is_off_the_screen_stays_paused_even_if_it_is_said_to_be_restored()
    {
        Command("windowunmap --sync %1");
        Assert.True(IsSoon(() => Runtime.IsPaused));

        // The event claims something untrue, as the window is still unmapped; the pause must rest
        // on more than the event.
        Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Window.PumpEvents(Runtime);
        Assert.True(Runtime.IsPaused);

        Command("windowmap --sync %1");
        Assert.True(IsSoon(() => !Runtime.IsPaused));
    }

    [XdotoolFact]
    public void A_window_that_stays_mapped_on_another_workspace_pauses_until_it_is_back()
    {
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);

        // From the second property the library concludes that the window is back.
        Write("WM_STATE", 3);
        Write("_NET_WM_STATE");
        Window.PumpEvents(Runtime);
        Assert.True(Runtime.IsPaused);

        // By the ICCCM, state 1 is a normal window, where the 3 above was an iconic one.
        Write("WM_STATE", 1);
        Window.PumpEvents(Runtime);
        Assert.False(Runtime.IsPaused);

        // Replaces the property's old value, which is what mode 0 means to X. WM_STATE has itself
        // as its type and the other property a list of atoms; without values the list is written
        // empty.
        static unsafe void Write(string property, params ReadOnlySpan<nint> value)
        {
            var window = SDL3.SDL_GetWindowProperties(*SDL3.SDL_GetWindows(null));
            var display = SDL3.SDL_GetPointerProperty(window, SDL3.SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
            var id = SDL3.SDL_GetNumberProperty(window, SDL3.SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
            var type = XInternAtom(display, property == "WM_STATE" ? property : "ATOM", 0);
            _ = XChangeProperty(display, (nint)id, XInternAtom(display, property, 0), type, 32, 0, value, value.Length);
        }
    }

    [XdotoolFact]
    public void Resizing_from_outside_reaches_the_screen_and_the_picture()
    {
        _canvas.Holding(new UiObject().Pinned(Align.TopRight).Sized(50, 50).With(new Image { Color = Green }));

        Drive("windowsize --sync %1 1400 900", until: () => Screen.Width == 1400);

        Assert.Equal(new Vector2(1400, 900), Screen.Size);
        // Pinned to the top right, the square starts at 1400 - 50 = 1350 and 900 - 50 = 850, since
        // y counts upwards.
        Assert.Equal(new Rect(1350, 850, 50, 50), Find(Green, Look()));
    }

    [Fact]
    public void A_saved_screenshot_is_upright_and_of_the_size_asked_for()
    {
        _canvas.Holding(new UiObject().Pinned(Align.TopRight).Sized(50, 50).With(new Image { Color = Green }));
        Window.Resize(1600, 800);
        Window.PumpEvents(Runtime);

        var path = Path.Combine(Folder, "shots", "screen.png");
        Window.SaveScreenshot(path);

        using var saved = SKBitmap.Decode(path);
        Assert.Equal((1600, 800), (saved.Width, saved.Height));
        // A decoded image counts y from the top, so this point lies in the square, which covers x
        // 1550 to 1600 in the top 50 rows. Upside down, the picture would show the background
        // here.
        Assert.Equal(new SKColor(0x58, 0xC2, 0x4A), saved.GetPixel(1590, 10));
    }

    [Fact]
    public void Frames_come_no_faster_than_the_target_rate()
    {
        Frame.TargetRate = 20;
        var clock = Stopwatch.StartNew();

        Window.Run(Runtime, _ =>
        {
            if (Frame.Count == 10)
                Window.Close();
        });

        // Ten frames at 20 a second take 10 * 50 ms = 0.5 s, less 0.01 s of tolerance. The game's
        // time may not run ahead of the clock either.
        Assert.True(clock.Elapsed.TotalSeconds >= 0.49, $"Ten frames took {clock.Elapsed}.");
        Assert.InRange(Frame.Time, 0.4, clock.Elapsed.TotalSeconds);
    }

    /// <summary>
    /// With isOptional at 0 the X server makes the atom if it does not exist yet.
    /// </summary>
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int isOptional);

    /// <summary>
    /// Xlib takes items of format 32 as C longs, which have 64 bits on 64-bit Linux, so the values
    /// are nint and not int.
    /// </summary>
    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(
        nint display, nint window, nint name, nint type, int format, int mode, ReadOnlySpan<nint> value, int length);

    // The test display has no window manager to minimise or close a window.
    private static unsafe void Push(SDL_EventType type)
    {
        var e = new SDL_Event { type = (uint)type };
        SDL3.SDL_PushEvent(&e);
    }

    /// <summary>
    /// Pumps before each try, because nothing else reads the events meanwhile, and gives up with
    /// false after ten seconds.
    /// </summary>
    private bool IsSoon(Func<bool> condition) => SpinWait.SpinUntil(
        () =>
        {
            Window.PumpEvents(Runtime);
            return condition();
        },
        TimeSpan.FromSeconds(10));

    private sealed class Witness : Behaviour
    {
        public List<string> Seen { get; } = [];

        protected override void OnUpdate(float dt)
        {
            if (Input.WheelDelta != 0)
                Seen.Add($"wheel {Input.WheelDelta}");
            if (Input.FindTouch(Input.MouseId) is not null)
                Seen.Add("touch");
            Seen.AddRange(Enum.GetValues<Key>().Where(Input.WasPressed).Select(key => key.ToString()));
        }

        protected override void OnApplicationPause(bool paused) => Seen.Add(paused ? "paused" : "resumed");
    }
}
