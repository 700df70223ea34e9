using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>Sees an X server's events before the window library does, which mistakes some of them and ignores others.</summary>
internal static unsafe class XEventHook
{
    private const int WindowDestroyed = 17;
    private const int GenericEvent = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int LeftButton = 1;
    private const int FromTouch = 1 << 16;

    /// <summary>Does nothing on every other kind of desktop.</summary>
    public static void Install(SDL_Window* window)
    {
        var number = SDL_GetNumberProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (number != 0)
            SDL_SetX11EventHook(&IsWanted, (nint)number);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint window, nint xEvent)
    {
        // Any program can do that, and it leaves the player with nothing to click.
        var destruction = (Destruction*)xEvent;
        if (destruction->Type == WindowDestroyed && destruction->Window == window)
            EventPump.Post(SDL_EventType.SDL_EVENT_QUIT);

        return !IsEcho((Cookie*)xEvent);
    }

    /// <summary>
    /// Each click is reported twice, for the mouse itself and for the pointer that it moves. The library takes the second for
    /// another click if the window manager was slow to let it through. So the first, which also tells of clicks that are meant
    /// for the window manager, is passed off as a touch's. The library takes such clicks from pens alone, and of a pen it
    /// ignores the second.
    /// </summary>
    private static bool IsEcho(Cookie* e)
    {
        if (e->Type != GenericEvent || e->Kind is not (ButtonPress or ButtonRelease) || e->Data == 0)
            return false;

        var click = (DeviceEvent*)e->Data;
        if (click->Device != click->Source || click->Button != LeftButton)
            return false;

        // A touch is reported as such too, and some touch screens pass for pens.
        var isFromTouch = click->Flags == FromTouch;
        click->Flags = FromTouch;
        return isFromTouch;
    }

    private readonly record struct Destruction(int Type, CULong Serial, int IsSent, nint Display, nint Parent, nint Window);

    private readonly record struct Cookie(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, uint Id, nint Data);

    private record struct DeviceEvent(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, CULong Time,
        int Device, int Source, int Button, CULong Root, CULong Window, CULong Child,
        double RootX, double RootY, double X, double Y, int Flags);
}
