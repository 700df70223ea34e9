using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>What an X server knows of the window and the window library does not tell.</summary>
internal sealed unsafe partial class XWindow
{
    private const string Library = "libX11.so.6";

    private readonly nint _display;
    private readonly nint _window;

    private XWindow(nint display, nint window) => (_display, _window) = (display, window);

    /// <summary>Whether the window manager has put the window on the screen, which it does not do on another workspace.</summary>
    public bool IsMapped
    {
        get
        {
            WindowAttributes attributes;
            return GetAttributes(_display, _window, &attributes) == 0 || attributes.MapState != 0;
        }
    }

    /// <summary>Null on every other kind of desktop.</summary>
    public static XWindow? Of(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0 ? null : new(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    [LibraryImport(Library, EntryPoint = "XGetWindowAttributes")]
    private static partial int GetAttributes(nint display, nint window, WindowAttributes* attributes);

    // The library fills in far more than is asked of it here.
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private readonly struct WindowAttributes
    {
        [FieldOffset(92)]
        public readonly int MapState;
    }
}
