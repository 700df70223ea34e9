namespace Korvane.Services;

public sealed class SoundsService : Service<SoundsService>
{
    private static SoundsLayout? _soundsLayout;

    static SoundsService() => Runtime.OnReset(() => _soundsLayout = null);

    public SoundsService(SoundsLayout soundsLayout) => _soundsLayout = soundsLayout;

    public static SoundsLayout SoundsLayout => _soundsLayout ?? throw new InvalidOperationException("There are no sounds yet.");

    public static void PlaySound(string? sound)
    {
        if (!string.IsNullOrEmpty(sound))
            SoundPlayer.Play(sound);
    }
}
