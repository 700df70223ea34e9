using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>
/// An X server reports each click twice, for the mouse itself and for the pointer that it moves. The window library takes the
/// second for another click if the window manager was slow to let it through. So the first is dropped, which also tells of
/// clicks that are meant for the window manager.
/// </summary>
internal static unsafe class PointerEcho
{
    private const int GenericEvent = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int LeftButton = 1;

    public static void Silence() => SDL_SetX11EventHook(&IsWanted, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint userData, nint xEvent)
    {
        var e = (Cookie*)xEvent;
        if (e->Type != GenericEvent || e->Kind is not (ButtonPress or ButtonRelease) || e->Data == 0)
            return true;

        var click = (DeviceEvent*)e->Data;
        return click->Device != click->Source || click->Button != LeftButton;
    }

    private readonly record struct Cookie(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, uint Id, nint Data);

    private readonly record struct DeviceEvent(
        int Type, CULong Serial, int IsSent, nint Display, int Extension, int Kind, CULong Time,
        int Device, int Source, int Button);
}
