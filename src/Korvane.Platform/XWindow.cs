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
    private const int Everywhere = -1;

    private const int ClientMessage = 33;
    private const int FromPlayer = 2;
    private const nint ToWindowManager = 1 << 19 | 1 << 20;

    private readonly nint _display;
    private readonly nint _window;

    private XWindow(nint display, nint window) => (_display, _window) = (display, window);

    /// <summary>Whether the window manager shows the window, which it does not do on another workspace.</summary>
    public bool IsShown => IsMapped && Read(_window, "WM_STATE") != Iconic && !(NativeEnvironment.HasWayland && IsElsewhere);

    private bool IsMapped
    {
        get
        {
            WindowAttributes attributes;
            return GetAttributes(_display, _window, &attributes) == 0 || attributes.MapState != 0;
        }
    }

    // The only sign that KWin gives beside Wayland. Where X11 is all there is, each monitor may show a workspace of its own.
    private bool IsElsewhere => Read(_window, "_NET_WM_DESKTOP") is { } own and not Everywhere
        && Read(GetRoot(_display), "_NET_CURRENT_DESKTOP") is { } current && current != own;

    /// <summary>Lets the caller see that a request has failed. Otherwise an error, as of broken OpenGL, ends the game.</summary>
    public static void IgnoreErrors() => SetErrorHandler(&Ignore);

    /// <summary>Brings the window to the front. The library asks less firmly, or not at all from another workspace.</summary>
    public void Fetch()
    {
        // Openbox 3.6, Marco 1.26 and Metacity 3.46 would otherwise only say that the window wants attention.
        if (!IsMapped && Read(GetRoot(_display), "_NET_CURRENT_DESKTOP") is { } current)
            Ask("_NET_WM_DESKTOP", current);

        // Mutter 43 and Muffin 5.6 leave their workspace for it only with the time, which an X server counts as the system does.
        Ask("_NET_ACTIVE_WINDOW", FromPlayer, Environment.TickCount);
    }

    /// <summary>Null on every other kind of desktop.</summary>
    public static XWindow? Of(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0 ? null : new(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    private void Ask(string request, nint value, nint time = 0)
    {
        var message = new Message(ClientMessage, default, 0, 0, _window, GetAtom(_display, request, 0), Format: 32, value, time);
        _ = Send(_display, GetRoot(_display), 0, ToWindowManager, &message);
    }

    private int? Read(nint window, string property)
    {
        nint type, format, count, rest;
        nint* value = null;
        _ = GetProperty(_display, window, GetAtom(_display, property, 0), 0, 1, 0, 0, &type, &format, &count, &rest, &value);
        if (value is null)
            return null;

        int? number = count > 0 ? (int)*value : null;
        _ = Free(value);
        return number;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport(Library, EntryPoint = "XGetWindowAttributes")]
    private static partial int GetAttributes(nint display, nint window, WindowAttributes* attributes);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    private static partial nint GetRoot(nint display);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetAtom(nint display, string name, int isOptional);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    private static partial int GetProperty(
        nint display, nint window, nint property, nint offset, nint length, int delete, nint wantedType,
        nint* type, nint* format, nint* count, nint* rest, nint** value);

    [LibraryImport(Library, EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint target, int propagates, nint mask, Message* message);

    [LibraryImport(Library, EntryPoint = "XFree")]
    private static partial int Free(nint* value);

    private readonly record struct Message(
        int Type, CULong Serial, int IsSent, nint Display, nint Window, nint Kind, int Format,
        nint First, nint Second = 0, nint Third = 0, nint Fourth = 0, nint Fifth = 0);

    // The library fills in far more than is asked of it here.
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private readonly struct WindowAttributes
    {
        [FieldOffset(92)]
        public readonly int MapState;
    }
}
