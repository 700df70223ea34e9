namespace Korvane.Engine.Audio;

/// <summary>Plays the content's sounds by name.</summary>
public static class SoundPlayer
{
    private static readonly Dictionary<string, Sound?> Found = [];

    static SoundPlayer() => Statics.OnReset(() =>
    {
        Found.Clear();
        IgnoreAll = false;
        Logging = true;
        Played = null;
    });

    /// <summary>Raised with the name of every sound that starts, whether or not a device is listening.</summary>
    public static event Action<string>? Played;

    /// <summary>Drops every request for a sound that does not loop, as while a scene is put together.</summary>
    public static bool IgnoreAll { get; set; }

    /// <summary>Writes a debug line for each sound that starts.</summary>
    public static bool Logging { get; set; } = true;

    public static void Play(string name, float volume = 1) => Start(name, volume, fadeIn: 0);

    internal static Voice? Start(string name, float volume, float fadeIn)
    {
        if (Find(name) is not { } sound || IgnoreAll && !sound.Loops)
            return null;

        if (Logging)
            Log.Debug($"Playing the sound {name}.");
        Played?.Invoke(name);
        return Mixer.Main.Start(sound, volume, sound.Loops ? fadeIn : 0);
    }

    private static Sound? Find(string name)
    {
        if (Found.TryGetValue(name, out var sound))
            return sound;

        sound = Found[name] = Assets.Load<Sound>(Sound.Folder + name);
        if (sound is null)
            Log.Error($"There is no sound \"{name}\".");
        return sound;
    }
}
