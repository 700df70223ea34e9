using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>
/// An X server reports each click twice, for the mouse itself and for the pointer that it moves. The window library takes the
/// second for another click if the window manager was slow to let it through. So the first, which also tells of clicks that
/// are meant for the window manager, is passed off as a touch's. The library takes such clicks from pens alone, and of a pen
/// it ignores the second.
/// </summary>
internal static unsafe class PointerEcho
{
    private const int GenericEvent = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int LeftButton = 1;
    private const int FromTouch = 1 << 16;

    public static void Silence() => SDL_SetX11EventHook(&IsWanted, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint userData, nint xEvent)
    {
        var e = (Cookie*)xEvent;
        if (e->Type != GenericEvent || e->Kind is not (ButtonPress or ButtonRelease) || e->Data == 0)
            return true;

        var click = (DeviceEvent*)e->Data;
        if (click->Device != click->Source || click->Button != LeftButton)
            return true;

        // A touch is reported as such too, and some touch screens pass for pens.
        var isFromTouch = click->Flags == FromTouch;
        click->Flags = FromTouch;
        return !isFromTouch;
    }

    private readonly record struct Cookie(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, uint Id, nint Data);

    private record struct DeviceEvent(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, CULong Time,
        int Device, int Source, int Button, CULong Root, CULong Window, CULong Child,
        double RootX, double RootY, double X, double Y, int Flags);
}
