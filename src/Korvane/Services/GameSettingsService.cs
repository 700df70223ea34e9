/*
 * Keeps three switches in memory, in the device's preferences and in effect on the mixer or the
 * frame rate. Each property setter does all three, so assigning a property is enough to change,
 * apply and save it. InitImpl first records the mixer's levels and then replays the stored
 * switches through those setters. The ambience level has no switch of its own and is worked out
 * from the other two.
 */
namespace Korvane.Services;

/// <summary>The player's music, sound and frame-rate switches, kept on the device.</summary>
public sealed class GameSettingsService : Service<GameSettingsService>
{
    private const string _musicVolume = "MusicVol";
    private const string _soundsVolume = "SFXVol";
    private const string _ambienceVol = "AmbienceVol";
    private const string _musicKey = "music_settings";
    private const string _soundsKey = "sounds_settings";
    private const string _fpsMaxKey = "fps_max_settings";

    /// <summary>
    /// Read once, when the class is initialised; null if the file cannot be read.
    /// </summary>
    private static readonly JsonObject? Pages =
        JsonUtils.JsonFromStreamingAssets("settings/pages.json", out JsonObject? json) ? json : null;

    private bool _music = true;
    private bool _sounds = true;
    private bool _fpsMax;
    /// <summary>
    /// Zero until ApplyFrameRate first runs during Init.
    /// </summary>
    private float _fpsFactor;

    // The mixer's authored levels, which a switch that is on restores.
    private float _musicFader;
    private float _soundsFader;

    /// <summary>
    /// The property's name is also the key in pages.json, so renaming it changes which entry is
    /// looked up.
    /// </summary>
    public static string? AndroidUrl => PageAddress(nameof(AndroidUrl));

    public static string? IosUrl => PageAddress(nameof(IosUrl));

    public static string? TermsUrl => PageAddress(nameof(TermsUrl));

    public static string? PrivacyUrl => PageAddress(nameof(PrivacyUrl));

    public bool Music
    {
        get => _music;
        set
        {
            _music = value;
            SetVolume(_musicVolume, value, _musicFader);
            // The ambience depends on both switches, so both setters recompute it: with sounds on
            // and music off it plays at the sounds level.
            UpdateAmbience();
            Store(_musicKey, value);
        }
    }

    public bool Sounds
    {
        get => _sounds;
        set
        {
            _sounds = value;
            SetVolume(_soundsVolume, value, _soundsFader);
            UpdateAmbience();
            Store(_soundsKey, value);
        }
    }

    public bool FpsMax
    {
        get => _fpsMax;
        set
        {
            _fpsMax = value;
            ApplyFrameRate();
            Store(_fpsMaxKey, value);
        }
    }

    public int Fps => FpsMax ? Quality.FrameRateMax : Quality.FrameRateBase;

    /// <summary>The target frame rate as a multiple of the base rate.</summary>
    public float FpsFactor => _fpsFactor;

    private static GameQualitySettings Quality => GameApplication.Instance.GameSettings.QualitySettings;

    private static Mixer AudioMixer => SoundsService.SoundsLayout.AudioMixer;

    /// <summary>Silences music and sounds without touching the switches.</summary>
    public void MuteAudio(bool value)
    {
        if (value)
        {
            AudioMixer.SetLevel(_musicVolume, Mixer.Silence);
            AudioMixer.SetLevel(_soundsVolume, Mixer.Silence);
            UpdateAmbience();
        }
        else
        {
            (Music, Sounds) = (Music, Sounds);
        }
    }

    protected override bool InitImpl()
    {
        // Both levels must be read before the setters below run. With music stored as off, a later
        // read would record silence as the level to restore.
        _musicFader = AudioMixer.GetLevel(_musicVolume);
        _soundsFader = AudioMixer.GetLevel(_soundsVolume);
        if (Stored(_musicKey) is { } music)
            Music = music;
        if (Stored(_soundsKey) is { } sounds)
            Sounds = sounds;
        if (Stored(_fpsMaxKey) is { } fpsMax)
            FpsMax = fpsMax;

        // Needed when no frame-rate choice is stored, because the setter has not run then.
        ApplyFrameRate();
        return true;
    }

    /// <summary>A bare path is a page of the game's server.</summary>
    private static string? PageAddress(string key) => Pages.GetValue<string>(key) switch
    {
        ['/', ..] path => NetworkService.Instance.GetUrl(path),
        var address => address,
    };

    /// <summary>
    /// Null means never stored, which leaves the field's default in place; a stored number other
    /// than 1 counts as off.
    /// </summary>
    private static bool? Stored(string key) => Preferences.Has(key) ? Preferences.GetInt(key) == 1 : null;

    private static void Store(string key, bool on)
    {
        Preferences.SetInt(key, on ? 1 : 0);
        Preferences.Save();
    }

    private static void SetVolume(string parameter, bool on, float level) =>
        AudioMixer.SetLevel(parameter, on ? level : Mixer.Silence);

    // The sea and the wind stand in for the music.
    private void UpdateAmbience() => SetVolume(_ambienceVol, Sounds && !Music, _soundsFader);

    private void ApplyFrameRate()
    {
        Frame.TargetRate = Fps;
        // The cast keeps the fraction: a rate of 45 over a base of 30 gives 1.5, where integer
        // division would give 1.
        _fpsFactor = (float)Fps / Quality.FrameRateBase;
    }
}
