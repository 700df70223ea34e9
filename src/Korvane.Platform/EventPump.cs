using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>Turns the window's events into the engine's input and application callbacks.</summary>
internal sealed unsafe class EventPump(SDL_Window* window, WaylandSurface? surface)
{
    private const SDL_EventType RaiseRequest = SDL_EventType.SDL_EVENT_USER;

    private const SDL_Keymod Command = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;

    // A finger's place here is its id in the engine.
    private readonly SDL_FingerID?[] _fingers = new SDL_FingerID?[10];
    private readonly XWindow? _xWindow = XWindow.Of(window);
    private bool _takesText;
    private bool? _staysAwake;
    private bool _isHidden;
    private bool _isElsewhere;
    private volatile string? _raiseToken;
    private volatile bool _isLocked;
    private volatile bool _isClosing;

    /// <summary>Any thread may read and set it.</summary>
    public bool IsClosing
    {
        get => _isClosing;
        set => _isClosing = value;
    }

    /// <summary>Whether the desktop has locked the screen. Any thread may read and set it.</summary>
    public bool IsLocked
    {
        get => _isLocked;
        set => _isLocked = value;
    }

    public (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    private bool IsMinimised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    // When the player goes to another workspace, some desktops take the window away, and the library reports it as restored.
    private bool IsOnScreen => !IsMinimised && _xWindow?.IsShown is not false;

    /// <summary>Queues an event from any thread, which also wakes a paused game. False once the window is gone.</summary>
    public static bool Post(SDL_EventType type)
    {
        var e = new SDL_Event { type = (uint)type };
        return SDL_PushEvent(&e);
    }

    /// <summary>Returns once something has happened, or after a moment: no event tells of a change of the workspace.</summary>
    public static void Wait() => SDL_WaitEventTimeout(null, 200);

    public void Raise(string? token)
    {
        _raiseToken = token;
        Post(RaiseRequest);
    }

    public void Pump(Runtime runtime)
    {
        ApplyWishes();
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Handle(e, runtime);

        NoteWorkspace(runtime.HasFocus);
        runtime.SetPaused(_isHidden || IsLocked);
        KeepAwake(Screen.StayAwake && runtime.HasFocus && !runtime.IsPaused);
        var (width, height) = PixelSize;
        Screen.Resize(width, height);
    }

    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        _ => Key.None,
    };

    // Other buttons may leave the focus with another window.
    private static bool IsPress(SDL_Event e) => e.Type switch
    {
        SDL_EventType.SDL_EVENT_KEY_DOWN => true,
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => e.button.button == SDL_BUTTON_LEFT,
        SDL_EventType.SDL_EVENT_FINGER_DOWN => IsOnTouchScreen(e.tfinger),
        _ => false,
    };

    // A touchpad reports its fingers too, but it moves the mouse.
    private static bool IsOnTouchScreen(SDL_TouchFingerEvent e) =>
        SDL_GetTouchDeviceType(e.touchID) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT;

    private static void HandleKey(SDL_KeyboardEvent e)
    {
        var key = KeyOf(e.key);
        if (key == Key.None)
            return;

        if (!e.down)
            Input.ReleaseKey(key);
        else if (key == Key.V && (e.mod & Command) != 0 && Input.WantsText)
            Input.Type(SDL_GetClipboardText() ?? "");
        else
            Input.PressKey(key);
    }

    private void ApplyWishes()
    {
        if (_takesText != Input.WantsText)
        {
            _takesText = Input.WantsText;
            if (_takesText)
                SDL_StartTextInput(window);
            else
                SDL_StopTextInput(window);
        }
    }

    private void KeepAwake(bool isWanted)
    {
        if (_staysAwake == isWanted)
            return;

        _staysAwake = isWanted;
        if (isWanted)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    // No event tells of it, or only one that does not fit.
    private void NoteWorkspace(bool hasFocus)
    {
        var wasElsewhere = _isElsewhere;
        _isElsewhere = surface?.Demand.HasEnded(hasFocus) ?? (!hasFocus && _xWindow?.IsShown is false);

        // This overrules the events both while the window is elsewhere and when it comes back.
        if (_isElsewhere || wasElsewhere)
            _isHidden = _isElsewhere;
    }

    private void Handle(SDL_Event e, Runtime runtime)
    {
        // Without a window manager nothing else tells that the player is back, nor does a locker that has failed.
        if (IsPress(e))
        {
            runtime.SetFocus(true);

            // A press from just before the lock finds the game not paused yet, and must not make it go on.
            IsLocked &= !runtime.IsPaused;
        }

        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.MoveMouse(ToPixels(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL_BUTTON_LEFT:
                Input.PressMouse(ToPixels(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == SDL_BUTTON_LEFT:
                Input.ReleaseMouse(ToPixels(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.TurnWheel(e.wheel.y != 0 ? e.wheel.y : -e.wheel.x);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.LeaveWindow();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED when IsOnTouchScreen(e.tfinger):
                HandleFinger(e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                HandleKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                runtime.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                runtime.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                _isHidden = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED
                or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED when IsOnScreen:
                _isHidden = false;
                break;
            case RaiseRequest:
                BringToFront();
                break;
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsClosing = true;
                break;
        }
    }

    private void BringToFront()
    {
        if (surface is null)
        {
            _xWindow?.Fetch();
            if (IsMinimised)
                SDL_RestoreWindow(window);
            SDL_RaiseWindow(window);
        }
        else if (_raiseToken is { } token)
        {
            surface.Activate(token);
        }
        else
        {
            // Some desktops give tokens to installed programs only, but a window that opens comes to the front by itself.
            SDL_HideWindow(window);
            SDL_ShowWindow(window);
            surface.Demand.Renew();
        }
    }

    private void HandleFinger(SDL_TouchFingerEvent e)
    {
        var id = Array.IndexOf(_fingers, e.type == SDL_EventType.SDL_EVENT_FINGER_DOWN ? null : e.fingerID);
        if (id < 0)
            return;

        var position = new Vector2(e.x, 1 - e.y) * Screen.Size;
        switch (e.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                _fingers[id] = e.fingerID;
                Input.BeginTouch(id, position);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.MoveTouch(id, position);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                _fingers[id] = null;
                Input.EndTouch(id, position);
                break;
            default:
                // The system has taken the gesture over, so the finger must not count as a tap.
                _fingers[id] = null;
                Input.Cancel();
                break;
        }
    }

    private Vector2 ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, PixelSize.Height - y * density);
    }
}
