using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>What a Wayland desktop does for the window beyond what the window library asks of it.</summary>
internal sealed unsafe partial class WaylandSurface
{
    private const string Library = "libwayland-client.so.0";

    // A request's number is its place in the protocol's description of the interface.
    private const uint SurfaceFrame = 3;

    private readonly nint _callbackInterface = Find("wl_callback_interface");
    private readonly nint* _frameListener = CreateFrameListener();
    private readonly nint _surface;

    private WaylandSurface(nint surface) => _surface = surface;

    public FrameDemand Demand { get; } = new(TimeProvider.System);

    /// <summary>Null on every other kind of desktop.</summary>
    public static WaylandSurface? Of(SDL_Window* window)
    {
        var surface = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        return surface == 0 ? null : new(surface);
    }

    /// <summary>Has <see cref="EventPump.FrameWanted"/> queued when the desktop wants a frame after the next.</summary>
    public void AskForDemand()
    {
        var callback = Create(_surface, SurfaceFrame, [0], _callbackInterface);
        _ = Listen(callback, _frameListener, null);
    }

    private static nint Find(string symbol) => NativeLibrary.GetExport(NativeLibrary.Load(Library), symbol);

    private static nint* CreateFrameListener()
    {
        var listener = (nint*)RuntimeHelpers.AllocateTypeAssociatedMemory(typeof(WaylandSurface), sizeof(nint));
        *listener = (nint)(delegate* unmanaged[Cdecl]<nint, nint, uint, void>)&OnFrameWanted;
        return listener;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnFrameWanted(nint data, nint callback, uint time)
    {
        Destroy(callback);
        EventPump.Post(EventPump.FrameWanted);
    }

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Create(nint proxy, uint request, ReadOnlySpan<nint> arguments, nint resultInterface);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int Listen(nint proxy, nint* handlers, void* data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);
}
