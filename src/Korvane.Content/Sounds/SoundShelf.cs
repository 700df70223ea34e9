namespace Korvane.Content.Sounds;

/// <summary>Puts recipes into the library. A recipe is not even read until its sound is first heard.</summary>
/// <param name="scene">A scene that is to have these sounds ready.</param>
/// <param name="isAwaited">Whether it is not shown without them.</param>
internal sealed class SoundShelf(AssetLibrary library, string? scene = null, bool isAwaited = true)
{
    public void Add(string name, float volume, Func<IEnumerable<Signal>> recipe, float pitchSpread = 0) =>
        Add(name, new(() => Synth.Once(recipe()))
        {
            Volume = volume,
            PitchSpread = pitchSpread,
        });

    public void AddLoop(string name, float volume, float seconds, Func<IEnumerable<Signal>> recipe, SoundGroup group = default) =>
        Add(name, new(() => Synth.Loop(seconds, recipe()))
        {
            Volume = volume,
            Group = group,
            Loops = true,
        });

    private void Add(string name, Sound sound)
    {
        library.Add(Sound.Folder + name, () => sound);
        if (scene is not null)
            library.AddPreparation(scene, sound.Prepare, isAwaited);
    }
}
