using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>What an X server knows of the window and the window library does not tell.</summary>
internal sealed unsafe partial class XWindow
{
    private const string Library = "libX11.so.6";

    private const int Iconic = 3;

    private readonly nint _display;
    private readonly nint _window;
    private readonly nint _state;

    private XWindow(nint display, nint window) =>
        (_display, _window, _state) = (display, window, GetAtom(display, "WM_STATE", isOptional: 0));

    /// <summary>Whether the window manager shows the window, which it does not do on another workspace.</summary>
    public bool IsShown => IsMapped && !IsIconic;

    private bool IsMapped
    {
        get
        {
            WindowAttributes attributes;
            return GetAttributes(_display, _window, &attributes) == 0 || attributes.MapState != 0;
        }
    }

    // Some managers leave every window mapped, for their previews.
    private bool IsIconic
    {
        get
        {
            nint type, format, count, rest;
            nint* state = null;
            _ = GetProperty(_display, _window, _state, 0, 1, 0, _state, &type, &format, &count, &rest, &state);
            if (state is null)
                return false;

            var isIconic = count > 0 && (int)*state == Iconic;
            _ = Free(state);
            return isIconic;
        }
    }

    /// <summary>Lets the caller see that a request has failed. Otherwise any error, as of a broken OpenGL, ends the process.</summary>
    public static void IgnoreErrors() => SetErrorHandler(&Ignore);

    /// <summary>Null on every other kind of desktop.</summary>
    public static XWindow? Of(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0 ? null : new(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport(Library, EntryPoint = "XGetWindowAttributes")]
    private static partial int GetAttributes(nint display, nint window, WindowAttributes* attributes);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetAtom(nint display, string name, int isOptional);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    private static partial int GetProperty(
        nint display, nint window, nint property, nint offset, nint length, int delete, nint wantedType,
        nint* type, nint* format, nint* count, nint* rest, nint** value);

    [LibraryImport(Library, EntryPoint = "XFree")]
    private static partial int Free(nint* value);

    // The library fills in far more than is asked of it here.
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private readonly struct WindowAttributes
    {
        [FieldOffset(92)]
        public readonly int MapState;
    }
}
