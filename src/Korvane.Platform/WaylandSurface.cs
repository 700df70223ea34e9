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
    private const uint DisplayGetRegistry = 1;
    private const uint RegistryBind = 0;
    private const uint SurfaceFrame = 3;
    private const uint ActivationDestroy = 0;
    private const uint ActivationActivate = 2;

    private readonly nint _callbackInterface = Find("wl_callback_interface");
    private readonly nint* _frameListener = CreateFrameListener();
    private readonly nint _demand;
    private readonly nint _display;
    private readonly nint _surface;

    private WaylandSurface(nint display, nint surface)
    {
        (_display, _surface) = (display, surface);
        _demand = GCHandle<FrameDemand>.ToIntPtr(new(Demand));
    }

    public FrameDemand Demand { get; } = new(TimeProvider.System);

    private static ReadOnlySpan<byte> ActivationName => "xdg_activation_v1"u8;

    /// <summary>Whether there is a Wayland desktop that gives a title bar to windows other than those of X11.</summary>
    public static bool IsDecorated()
    {
        var display = NativeEnvironment.HasWayland && NativeLibrary.TryLoad(Library, out _) ? Connect(0) : 0;
        if (display == 0)
            return false;

        Destroy(Search(display, "zxdg_decoration_manager_v1"u8, out var decoration));
        Disconnect(display);
        return decoration != 0;
    }

    /// <summary>Null on every other kind of desktop.</summary>
    public static WaylandSurface? Of(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var surface = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        return surface == 0 ? null : new(SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0), surface);
    }

    /// <summary>Has the <see cref="Demand"/> renewed when the desktop wants a frame after the next.</summary>
    public void AskForDemand()
    {
        // While the window is out of sight the answer stays away, and more questions would only pile up.
        if (Demand.IsAwaited)
            return;

        var callback = Create(_surface, SurfaceFrame, [0], _callbackInterface);
        _ = Listen(callback, _frameListener, (void*)_demand);
    }

    /// <summary>Brings the window to the front.</summary>
    /// <param name="token">The desktop's word that the player has asked for it.</param>
    public void Activate(string token)
    {
        var registry = Search(_display, ActivationName, out var activation);
        if (activation != 0)
            Activate(registry, activation, token);
        Destroy(registry);
    }

    /// <returns>The registry, and the number under which it has the interface, or 0.</returns>
    private static nint Search(nint display, ReadOnlySpan<byte> name, out uint number)
    {
        var listener = stackalloc nint[]
        {
            (nint)(delegate* unmanaged[Cdecl]<Sought*, nint, uint, byte*, uint, void>)&OnGlobal,
            (nint)(delegate* unmanaged[Cdecl]<Sought*, nint, uint, void>)&OnGlobalRemoved,
        };
        var sought = new Sought(AddressOf(name), 0);
        var registry = Create(display, DisplayGetRegistry, [0], Find("wl_registry_interface"));
        _ = Listen(registry, listener, &sought);
        _ = AwaitAnswers(display);
        number = sought.Number;
        return registry;
    }

    private static nint Find(string symbol) => NativeLibrary.GetExport(NativeLibrary.Load(Library), symbol);

    private static nint* CreateFrameListener()
    {
        var listener = (nint*)RuntimeHelpers.AllocateTypeAssociatedMemory(typeof(WaylandSurface), sizeof(nint));
        *listener = (nint)(delegate* unmanaged[Cdecl]<nint, nint, uint, void>)&OnFrameWanted;
        return listener;
    }

    // Literals lie in the program's image, which does not move.
    private static nint AddressOf(ReadOnlySpan<byte> literal) => (nint)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnFrameWanted(nint data, nint callback, uint time)
    {
        Destroy(callback);
        GCHandle<FrameDemand>.FromIntPtr(data).Target.Renew();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnGlobal(Sought* sought, nint registry, uint number, byte* name, uint version)
    {
        if (MemoryMarshal.CreateReadOnlySpanFromNullTerminated(name)
            .SequenceEqual(MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)sought->Name)))
            sought->Number = number;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnGlobalRemoved(Sought* sought, nint registry, uint number) { }

    [LibraryImport(Library, EntryPoint = "wl_display_connect")]
    private static partial nint Connect(nint name);

    [LibraryImport(Library, EntryPoint = "wl_display_disconnect")]
    private static partial void Disconnect(nint display);

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Create(nint proxy, uint request, ReadOnlySpan<nint> arguments, nint resultInterface);

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array")]
    private static partial void Send(nint proxy, uint request, ReadOnlySpan<nint> arguments);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int Listen(nint proxy, nint* handlers, void* data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);

    [LibraryImport(Library, EntryPoint = "wl_display_roundtrip")]
    private static partial int AwaitAnswers(nint display);

    // The library describes only the core of the protocol, so this part of it is described here.
    private void Activate(nint registry, uint name, string token)
    {
        var interfaces = stackalloc nint[2]; // None that the library would have to know.
        var requests = stackalloc Request[]
        {
            new(AddressOf("destroy"u8), AddressOf(""u8), (nint)interfaces),
            new(AddressOf("get_activation_token"u8), AddressOf("n"u8), (nint)interfaces),
            new(AddressOf("activate"u8), AddressOf("so"u8), (nint)interfaces),
        };
        var kind = AddressOf(ActivationName);
        var description = new Interface(kind, Version: 1, RequestCount: 3, (nint)requests, EventCount: 0, Events: 0);

        var activation = Create(registry, RegistryBind, [(nint)name, kind, description.Version, 0], (nint)(&description));
        var text = Marshal.StringToCoTaskMemUTF8(token);
        Send(activation, ActivationActivate, [text, _surface]);
        Send(activation, ActivationDestroy, []);
        Destroy(activation);
        Marshal.FreeCoTaskMem(text);
    }

    private record struct Sought(nint Name, uint Number);

    private readonly record struct Request(nint Name, nint Arguments, nint Interfaces);

    private readonly record struct Interface(
        nint Name, int Version, int RequestCount, nint Requests, int EventCount, nint Events);
}
