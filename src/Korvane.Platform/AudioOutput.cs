using Korvane.Engine.Audio;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>
/// Plays the mixer. Without a sound card, or while its sound server does not answer, the game goes on in silence: only a
/// thread of its own ever waits for the sound.
/// </summary>
public sealed class AudioOutput : IDisposable
{
    // Longer than any sound server plays on from what it has been given.
    private static readonly TimeSpan LookInterval = TimeSpan.FromSeconds(3);

    // Far longer than a card takes to close, unless its server does not answer.
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(0.5);

    /// <summary>Is held by the one thread that uses the library, which may outlive its output.</summary>
    private static readonly Lock Library = new();

    private readonly AutoResetEvent _changed = new(false);
    private readonly Thread _keeper;
    private bool _hasFailed;
    private volatile bool _isPaused;
    private volatile bool _isOver;

    public AudioOutput()
    {
        _keeper = new(Keep) { Name = "Sound card", IsBackground = true };
        _keeper.Start();
    }

    public bool IsPaused
    {
        get => _isPaused;
        set
        {
            if (_isPaused == value)
                return;

            _isPaused = value;
            _changed.Set();
        }
    }

    public void Dispose()
    {
        _isOver = true;
        _changed.Set();

        // The window must not end an instance that the thread still uses.
        if (_keeper.Join(SoundLibrary.IsShared ? Timeout.InfiniteTimeSpan : Farewell))
            _changed.Dispose();
    }

    private void Keep()
    {
        lock (Library)
        {
            // The name beside the desktop's volume control.
            SoundLibrary.SetHint(SDL_HINT_APP_NAME, SDL_GetHint(SDL_HINT_APP_NAME));
            ChooseDrivers(HasAlsaCard() ? "pulseaudio,pipewire,alsa" : "pulseaudio,pipewire");
            var card = Open();

            while (!_isOver)
            {
                card?.IsPaused = _isPaused;
                var played = Mixer.Main.Played;
                if (_changed.WaitOne(_isPaused ? Timeout.InfiniteTimeSpan : LookInterval))
                    continue;

                if (card is not null && (card.NoticeLoss() || Mixer.Main.Played == played))
                {
                    card.Dispose();
                    card = null;
                }

                if (card is not null)
                    continue;

                // By now ALSA could take the card from a server that is just starting. One that was lost a moment ago may be
                // restarting: the library's own way to PipeWire can then crash, or wait for good. That answers as PulseAudio too.
                ChooseDrivers(_hasFailed ? "pulseaudio,pipewire" : "pulseaudio");
                card = Open();
            }

            card?.Dispose();
        }
    }

    // Without one, ALSA would complain on the console.
    private static bool HasAlsaCard()
    {
        const string cards = "/proc/asound";
        return Directory.Exists(cards) && Directory.EnumerateDirectories(cards, "card*").Any();
    }

    private static void ChooseDrivers(string drivers)
    {
        if (OperatingSystem.IsLinux())
            SoundLibrary.SetHint(SDL_HINT_AUDIO_DRIVER, drivers);
    }

    private SoundCard? Open()
    {
        var card = SoundCard.TryOpen(out var reason);
        if (_hasFailed != card is null)
        {
            _hasFailed = card is null;
            Log.Info(_hasFailed ? $"There is no sound ({reason})." : "There is sound now.");
        }

        return card;
    }
}
