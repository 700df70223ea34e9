namespace Korvane.Content.Sounds;

/// <summary>Puts recipes into the library. A recipe is not even read until its sound is first heard.</summary>
internal sealed class SoundShelf(AssetLibrary library)
{
    public void Add(string name, float volume, Func<IEnumerable<Signal>> recipe, float pitchSpread = 0) =>
        library.Add(Sound.Folder + name, () => new Sound(() => Synth.Once(recipe()))
        {
            Volume = volume,
            PitchSpread = pitchSpread,
        });

    public void AddLoop(string name, float volume, float seconds, Func<IEnumerable<Signal>> recipe, SoundGroup group = default) =>
        library.Add(Sound.Folder + name, () => new Sound(() => Synth.Loop(seconds, recipe()))
        {
            Volume = volume,
            Group = group,
            Loops = true,
        });
}
