using System.Runtime.InteropServices;
using Korvane.Platform.Graphics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;
using Texture = Korvane.Engine.Rendering.Texture;

namespace Korvane.Platform;

/// <summary>The native window, which shows the running <see cref="Runtime"/>. Use it from the thread that opened it.</summary>
public sealed unsafe partial class DesktopWindow : IDisposable, IDisplay
{
    /// <summary>On a display that is not scaled, and has the room.</summary>
    public static readonly (int Width, int Height) DefaultSize = (1280, 720);

    // Loading takes a few dozen frames, however short they are.
    private const int LoadingRate = 120;

    // Texts can just be read.
    private const int LeastWidth = 640;
    private const int LeastHeight = 360;

    // The rest is left for the title bar and the frame, whose sizes nobody knows before the window is up.
    private const float GreatestShareOfScreen = 0.9f;

    /// <summary>Task bars group windows by it and remember what the player has pinned, so it stays for good.</summary>
    private const string AppId = "korvane";

    private const uint ErrorBox = 0x10;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly GraphicsDevice _device;
    private readonly FrameRenderer _renderer;
    private readonly EventPump _events;
    private readonly WaylandSurface? _surface;
    private DesktopSocket? _desktop;
    private (int Refreshes, bool IsGranted) _hold;

    private DesktopWindow(string title, int width, int height, bool fullQuality)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);

        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        _window = SDL_CreateWindow(title, width, height, flags);
        _context = _window is null ? null : SDL_GL_CreateContext(_window);

        // Without a real driver Windows gives a context all the same, but an old one that lacks this function of 3.3.
        if (_context is null || SDL_GL_GetProcAddress("glGenSamplers") == 0)
            throw new PlatformException($"OpenGL 3.3 is not available ({SDL_GetError()}).");

        XEventHook.Install(_window);
        SDL_SetWindowMinimumSize(_window, Math.Min(width, LeastWidth), Math.Min(height, LeastHeight));

        // That also asks for the present size again. Left unsent, the request would undo a resize that came meanwhile.
        SDL_SyncWindow(_window);

        _device = new(GL.GetApi(name => SDL_GL_GetProcAddress(name)), fullQuality);
        _renderer = new(_device);
        _surface = WaylandSurface.Of(_window);
        _desktop = DesktopSocket.Of(_window);
        _events = new(_window, _surface);
        Screen.Dissolving += _renderer.Dissolve;
        WaitsForDisplay = true;
    }

    /// <summary>Whether a frame is held back until the display's next refresh.</summary>
    public bool WaitsForDisplay
    {
        get;
        set
        {
            field = value;
            HoldFrames(value ? 1 : 0);
        }
    }

    // Asked anew for every frame, because the player may drag the window to another display.
    double IDisplay.RefreshRate
    {
        get
        {
            var mode = WaitsForDisplay ? SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window)) : null;
            return mode is null ? 0 : mode->refresh_rate;
        }
    }

    /// <summary>The drawing surface in pixels, which on a dense display is more than was asked for.</summary>
    public (int Width, int Height) PixelSize => _events.PixelSize;

    /// <summary>
    /// The player has closed the window, the process was asked to end, or the desktop has ended. Any thread may read it.
    /// </summary>
    public bool IsClosing => _events.IsClosing || _desktop?.IsClosed is true;

    /// <param name="size">Without one, the default size follows the display's scale as far as the screen has room.</param>
    /// <param name="fullQuality">Draws as on a graphics card, with multisampling, even where the processor has to do it.</param>
    /// <exception cref="PlatformException">There is no display, or it has no OpenGL 3.3.</exception>
    public static DesktopWindow Open(string title, (int Width, int Height)? size = null, bool fullQuality = false)
    {
        try
        {
            SoundLibrary.Load();
            using var environment = NativeEnvironment.HideFailures();
            StartVideo(title);
            var (width, height) = size ?? SizeFor(SDL_GetPrimaryDisplay());
            return new(title, width, height, fullQuality);
        }
        catch (DllNotFoundException missing)
        {
            throw new PlatformException("The window library cannot be loaded on this system.", missing);
        }
        catch
        {
            SDL_Quit();
            throw;
        }
    }

    /// <summary>Shows a message box until the player closes it. It needs no OpenGL, and without a display does nothing.</summary>
    public static void ShowError(string title, string message)
    {
        using var environment = NativeEnvironment.HideFailures();
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
        }
        catch (DllNotFoundException)
        {
            // The missing library may be just what the message is about. Windows has a box of its own.
            if (OperatingSystem.IsWindows())
                _ = MessageBox(0, message, title, ErrorBox);
        }
    }

    /// <summary>Takes a picture whose first row is its bottom, such as a sprite's texture.</summary>
    public void SetIcon(Texture icon)
    {
        fixed (uint* pixels = icon.Pixels.Chunk(icon.Width).Reverse().SelectMany(row => row).ToArray())
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(_window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>Plays, with sound and at the target frame rate, until the window closes. The caller then quits.</summary>
    /// <param name="drawn">Is called after each frame has been shown.</param>
    public void Run(Runtime runtime, Action<DesktopWindow>? drawn = null)
    {
        using var audio = new AudioOutput();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseInsteadOfDying);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseInsteadOfDying);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseInsteadOfDying);
        var pacer = new FramePacer(this, TimeProvider.System, static time => SDL_DelayNS((ulong)time.TotalNanoseconds));
        for (PumpEvents(runtime); !IsClosing; PumpEvents(runtime))
        {
            var standsStill = runtime.IsPaused || runtime.IsWaiting;
            audio.IsPaused = standsStill;
            if (!runtime.IsPaused)
            {
                runtime.Step(pacer.BeginFrame());
                Draw();
                drawn?.Invoke(this);
                pacer.Wait(Loading.IsUnderWay ? LoadingRate : Frame.TargetRate);
            }

            if (standsStill)
            {
                EventPump.Wait();
                pacer.Restart();
            }
        }
    }

    /// <summary>Passes on what has happened since the last call: input, focus, going out of sight and the size.</summary>
    public void PumpEvents(Runtime runtime) => _events.Pump(runtime);

    /// <summary>Draws the scene as it stands and shows it.</summary>
    public void Draw()
    {
        Log.Guard(static renderer => renderer.Draw(), _renderer);
        _surface?.AskForDemand();
        SDL_GL_SwapWindow(_window);
        _surface?.Demand.Offer();
        if (Loading.IsTidyingDue)
            Tidy();
    }

    /// <summary>Draws the scene as it stands and returns the picture, whose first row is the screen's bottom.</summary>
    public Texture Capture()
    {
        _renderer.Draw(inFull: true);
        var picture = _renderer.ReadScreen();
        SDL_GL_SwapWindow(_window);
        return picture;
    }

    public void SaveScreenshot(string pngPath) => Png.Save(Capture(), pngPath);

    /// <summary>Changes the size as the player would; <see cref="Screen"/> follows at the next pump.</summary>
    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(_window, width, height);
        SDL_SyncWindow(_window);

        // The driver gives the window a back buffer of the new size only with the next swap.
        SDL_GL_SwapWindow(_window);
    }

    /// <summary>Brings the window to the front at the next pump. Any thread may ask.</summary>
    /// <param name="token">The desktop's word that the player has asked for it, if it gives one.</param>
    public void Raise(string? token) => _events.Raise(token);

    /// <summary>Keeps the game paused while the desktop has the screen locked. Any thread may tell.</summary>
    public void NoteLock(bool isLocked) => _events.IsLocked = isLocked;

    public void Close() => _events.IsClosing = true;

    public void Dispose()
    {
        _desktop = null;
        Screen.Dissolving -= _renderer.Dissolve;
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    bool IDisplay.HoldFrames(int refreshes) => HoldFrames(refreshes);

    // Where windows are measured in points, as on macOS and Wayland, the scale is 1 and the system does the scaling.
    private static (int Width, int Height) SizeFor(SDL_DisplayID display)
    {
        var size = new Vector2(DefaultSize.Width, DefaultSize.Height);
        var scale = MathF.Max(1, SDL_GetDisplayContentScale(display));
        SDL_Rect usable;
        if (SDL_GetDisplayUsableBounds(display, &usable))
            scale = MathF.Min(scale, GreatestShareOfScreen * MathF.Min(usable.w / size.X, usable.h / size.Y));

        size = Vector2.Round(size * scale);
        return ((int)size.X, (int)size.Y);
    }

    /// <summary>
    /// Says in which order to try X11 and Wayland, or null for the library's own. The game has to hear that the player has gone
    /// to another workspace, and not every desktop tells both kinds of window.
    /// </summary>
    private static string? ChooseDrivers()
    {
        // Merely probing for a Wayland display that cannot be there prints an error.
        if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null or "")
            return "x11";

        // It tells both.
        if (Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP") is "KDE")
            return null;

        // Few of the others tell a window of X11. Those that do, like GNOME, are the ones that give a title bar to no other kind.
        return WaylandSurface.IsDecorated() ? "wayland,x11" : "x11,wayland";
    }

    private static void StartVideo(string title)
    {
        NativeHeap.KeepPicturesApart();
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        SDL_SetHint(SDL_HINT_APP_ID, AppId);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");

        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, ChooseDrivers());

        // Without a display the library falls back on drivers that show nothing.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" or "evdev")
            throw new PlatformException("There is no display to open a window on.");

        if (SDL_GetCurrentVideoDriver() == "x11")
            XWindow.IgnoreErrors();
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);

    /// <returns>Whether the system does so. Some can only wait for the very next refresh.</returns>
    private bool HoldFrames(int refreshes)
    {
        if (refreshes != _hold.Refreshes)
        {
            int interval;
            SDL_GL_SetSwapInterval(refreshes);
            _hold = (refreshes, SDL_GL_GetSwapInterval(&interval) && interval == refreshes);
        }

        return _hold.IsGranted;
    }

    private void Tidy()
    {
        Loading.IsTidyingDue = false;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _renderer.Tidy();
        NativeHeap.Trim();
    }

    private void CloseInsteadOfDying(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Close();

        // Only wakes a paused game. Where the window library hangs, this may hang too.
        EventPump.Post(SDL_EventType.SDL_EVENT_QUIT);
    }
}
