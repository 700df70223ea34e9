using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvane.Engine.Audio;
using SDL;

namespace Korvane.Platform;

/// <summary>
/// The system's default sound card, which pulls from the mixer on a thread of its own. Everything here may wait for the sound
/// server, for as long as that likes.
/// </summary>
internal sealed unsafe class SoundCard : IDisposable
{
    private const SDL_InitFlags System = SDL_InitFlags.SDL_INIT_AUDIO;
    private const int Channels = 2;
    private const int BlockSamples = 512 * Channels;

    private readonly SDL_AudioStream* _stream;
    private SDL_AudioDeviceID[] _known;

    private SoundCard(SDL_AudioStream* stream, SDL_AudioDeviceID[] known)
    {
        _stream = stream;
        _known = known;
    }

    public bool IsPaused
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                SoundLibrary.Pause(_stream);
            else
                SoundLibrary.Resume(_stream);
        }
    } = true;

    /// <summary>
    /// Looks which cards have gone since the last time, and says whether this one may be among them. Of a sound server that has
    /// ended, the library takes only the open card away, without saying which that was, and plays on into nothing.
    /// </summary>
    public bool NoticeLoss()
    {
        var before = _known;
        _known = GetCards();

        // ALSA has no server that could end, and the library itself follows the cards that are plugged in there. So it does on
        // other systems, while there is one to go on with.
        var hasLost = OperatingSystem.IsLinux() ? before.Except(_known).Any() : _known.Length == 0;
        return hasLost && SoundLibrary.Driver != "alsa";
    }

    /// <summary>Null, and the reason, without a sound card.</summary>
    public static SoundCard? TryOpen(out string? reason)
    {
        reason = null;
        var hasSystem = SoundLibrary.Start(System);
        if (hasSystem)
        {
            var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = Channels, freq = Mixer.SampleRate };
            var known = GetCards();
            var stream = SoundLibrary.Open(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
            if (stream is not null)
                return new(stream, known) { IsPaused = false };
        }

        // Read before quitting, which on Windows clears it.
        reason = SoundLibrary.Error;
        if (hasSystem)
            SoundLibrary.End(System);
        return null;
    }

    public void Dispose()
    {
        // Now, or the mixer would gather sounds while the library waits, and again for what it played until its end.
        Mixer.Main.EndOutput();
        if (SoundLibrary.IsShared)
            SoundLibrary.Close(_stream);
        SoundLibrary.End(System);
        Mixer.Main.EndOutput();
    }

    private static SDL_AudioDeviceID[] GetCards()
    {
        var cards = SoundLibrary.GetCards(out var count);
        var copy = new ReadOnlySpan<SDL_AudioDeviceID>(cards, count).ToArray();
        SoundLibrary.Free(cards);
        return copy;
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
                SoundLibrary.Put(stream, block, BlockSamples * sizeof(float));
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
