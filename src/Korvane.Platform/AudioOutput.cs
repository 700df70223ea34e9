using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvane.Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>The default sound card, which pulls from the mixer on a thread of its own.</summary>
public sealed unsafe class AudioOutput : IDisposable
{
    private const int Channels = 2;
    private const int BlockSamples = 512 * Channels;

    private readonly SDL_AudioStream* _stream;

    private AudioOutput(SDL_AudioStream* stream) => _stream = stream;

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

    /// <summary>Null without a sound card: the game plays on in silence.</summary>
    public static AudioOutput? TryOpen()
    {
        var hasSystem = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (hasSystem)
        {
            var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Mixer.SampleRate };
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
            if (stream is not null)
                return new(stream) { IsPaused = false };
        }

        // Said before quitting, which on Windows clears the reason.
        Log.Info($"There is no sound ({SDL_GetError()}).");
        if (hasSystem)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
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
