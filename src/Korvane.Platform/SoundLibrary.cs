using System.Runtime.InteropServices;
using SDL;

namespace Korvane.Platform;

/// <summary>
/// A second instance of the window library, for sound alone. The first must not start a sound system: it would wait without
/// limit for a sound server, and end by freeing what its event loop reads.
/// </summary>
internal static unsafe partial class SoundLibrary
{
    /// <summary>
    /// Whether it is the window's own instance after all, because macOS would mix two up. The sound system then lives as long.
    /// </summary>
    public static readonly bool IsShared = OperatingSystem.IsMacOS();

    // The same file under another name, since a system loads each file only once.
    private const string Name = "SDL3-sound";

    static SoundLibrary() => NativeLibrary.SetDllImportResolver(typeof(SoundLibrary).Assembly, static (name, _, paths) =>
        name == Name && IsShared ? NativeLibrary.Load("SDL3", typeof(SDL3).Assembly, paths) : 0);

    public static string? Error => Marshal.PtrToStringUTF8(GetError());

    public static string? Driver => Marshal.PtrToStringUTF8(GetCurrentAudioDriver());

    /// <summary>Has the library do without the session bus, which it would wait for, and needs for nothing.</summary>
    public static void Load()
    {
        using var environment = NativeEnvironment.WithoutBus();

        // Both instances share one D-Bus library, which would otherwise keep the hidden address when the window asks for the bus.
        SetHint(SDL3.SDL_HINT_SHUTDOWN_DBUS_ON_QUIT, "1");
        Start(IsShared ? SDL_InitFlags.SDL_INIT_AUDIO : default);
    }

    [LibraryImport(Name, EntryPoint = "SDL_SetHintWithPriority", StringMarshalling = StringMarshalling.Utf8)]
    public static partial void SetHint(
        ReadOnlySpan<byte> name,
        string? value,
        SDL_HintPriority priority = SDL_HintPriority.SDL_HINT_NORMAL);

    [LibraryImport(Name, EntryPoint = "SDL_InitSubSystem")]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool Start(SDL_InitFlags system);

    [LibraryImport(Name, EntryPoint = "SDL_QuitSubSystem")]
    public static partial void End(SDL_InitFlags system);

    [LibraryImport(Name, EntryPoint = "SDL_GetAudioPlaybackDevices")]
    public static partial SDL_AudioDeviceID* GetCards(out int count);

    [LibraryImport(Name, EntryPoint = "SDL_free")]
    public static partial void Free(void* memory);

    [LibraryImport(Name, EntryPoint = "SDL_OpenAudioDeviceStream")]
    public static partial SDL_AudioStream* Open(
        SDL_AudioDeviceID card,
        SDL_AudioSpec* format,
        delegate* unmanaged[Cdecl]<nint, SDL_AudioStream*, int, int, void> feed,
        nint userData);

    [LibraryImport(Name, EntryPoint = "SDL_DestroyAudioStream")]
    public static partial void Close(SDL_AudioStream* stream);

    [LibraryImport(Name, EntryPoint = "SDL_PauseAudioStreamDevice")]
    public static partial void Pause(SDL_AudioStream* stream);

    [LibraryImport(Name, EntryPoint = "SDL_ResumeAudioStreamDevice")]
    public static partial void Resume(SDL_AudioStream* stream);

    [LibraryImport(Name, EntryPoint = "SDL_PutAudioStreamData")]
    public static partial void Put(SDL_AudioStream* stream, void* samples, int bytes);

    [LibraryImport(Name, EntryPoint = "SDL_GetError")]
    private static partial nint GetError();

    [LibraryImport(Name, EntryPoint = "SDL_GetCurrentAudioDriver")]
    private static partial nint GetCurrentAudioDriver();
}
