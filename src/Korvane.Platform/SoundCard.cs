using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvane.Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>The system's default sound card, which pulls from the mixer on a thread of its own.</summary>
internal sealed unsafe class SoundCard : IDisposable
{
    private const int Channels = 2;
    private const int BlockSamples = 512 * Channels;

    /// <summary>Is held while the library's sound system starts or ends, which frees what its event loop reads.</summary>
    public static readonly Lock SystemChange = new();

    private readonly SDL_AudioStream* _stream;

    private SoundCard(SDL_AudioStream* stream) => _stream = stream;

    public bool IsPaused
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            _ = value ? SDL_PauseAudioStreamDevice(_stream) : SDL_ResumeAudioStreamDevice(_stream);
        }
    } = true;

    /// <summary>Whether the sound server has taken its cards away. The library then plays on into nothing.</summary>
    public bool IsGone
    {
        get
        {
            // ALSA has no server that could end, and the library itself follows the cards that are plugged in there.
            using var cards = SDL_GetAudioPlaybackDevices();
            return cards is null or { Count: 0 } && SDL_GetCurrentAudioDriver() != "alsa";
        }
    }

    /// <summary>Null, and the reason, without a sound card.</summary>
    public static SoundCard? TryOpen(out string? reason)
    {
        reason = null;
        var hasSystem = StartSystem();
        if (hasSystem)
        {
            var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Mixer.SampleRate };
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
            if (stream is not null)
                return new(stream) { IsPaused = false };
        }

        // Read before quitting, which on Windows clears it.
        reason = SDL_GetError();
        if (hasSystem)
            EndSystem();
        return null;
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        EndSystem();
        Mixer.Main.EndOutput();
    }

    private static bool StartSystem()
    {
        lock (SystemChange)
            return SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static void EndSystem()
    {
        lock (SystemChange)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    // An exception must not cross into native code, where it would end the process.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint userData, SDL_AudioStream* stream, int bytesWanted, int bytesInAll)
    {
        try
        {
            var block = stackalloc float[BlockSamples];
            for (var left = bytesWanted; left > 0; left -= BlockSamples * sizeof(float))
            {
                Mixer.Main.Render(new(block, BlockSamples));
                SDL_PutAudioStreamData(stream, (nint)block, BlockSamples * sizeof(float));
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
