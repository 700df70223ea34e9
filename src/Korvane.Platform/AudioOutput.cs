using Korvane.Engine.Audio;
using static SDL.SDL3;

namespace Korvane.Platform;

/// <summary>
/// Plays the mixer. While there is no sound card, or its sound server has ended, the game goes on in silence and a thread
/// keeps looking for one, which can take longer than a frame.
/// </summary>
public sealed class AudioOutput : IDisposable
{
    // Longer than any sound server plays on from what it has been given.
    private static readonly TimeSpan LookInterval = TimeSpan.FromSeconds(3);

    private readonly AutoResetEvent _changed = new(false);
    private readonly Thread _keeper;
    private SoundCard? _card;
    private bool _isMissed;
    private volatile bool _isPaused;
    private volatile bool _isOver;

    public AudioOutput()
    {
        Open();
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
        _keeper.Join();
        _changed.Dispose();
        _card?.Dispose();
    }

    private void Keep()
    {
        // ALSA would complain on the console each time, and could take the card from a server that is just starting.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio");

        while (!_isOver)
        {
            _card?.IsPaused = _isPaused;
            var played = Mixer.Main.Played;
            if (_changed.WaitOne(_isPaused ? Timeout.InfiniteTimeSpan : LookInterval))
                continue;

            if (_card is not null && (_card.IsGone || Mixer.Main.Played == played))
            {
                _card.Dispose();
                _card = null;
            }

            if (_card is null)
                Open();
        }
    }

    private void Open()
    {
        _card = SoundCard.TryOpen(out var reason);
        if (_isMissed == _card is null)
            return;

        _isMissed = _card is null;
        Log.Info(_isMissed ? $"There is no sound ({reason})." : "There is sound now.");
    }
}
