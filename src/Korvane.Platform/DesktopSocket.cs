using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>The connection to a desktop that is a program of its own, and can end before the game does.</summary>
internal sealed unsafe partial class DesktopSocket(int handle)
{
    private const short HungUp = 0x10;

    /// <summary>
    /// Whether the desktop has ended. The window library can wait for it all the same, so this asks the system. Any thread may
    /// read it, and a desktop that merely stands still does not count.
    /// </summary>
    public bool IsClosed
    {
        get
        {
            var state = new State(handle, Wanted: 0, Found: 0);
            return Poll(&state, count: 1, timeout: 0) > 0 && (state.Found & HungUp) != 0;
        }
    }

    /// <summary>Null on Windows and macOS.</summary>
    public static DesktopSocket? Of(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        if (display != 0)
            return new(HandleOnWayland(display));

        display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0 ? null : new(HandleOnX(display));
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int HandleOnWayland(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XConnectionNumber")]
    private static partial int HandleOnX(nint display);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(State* states, nuint count, int timeout);

    private readonly record struct State(int Handle, short Wanted, short Found);
}
