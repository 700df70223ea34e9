namespace Korvane.Engine.Audio;

public enum SoundGroup
{
    Effects,
    Music,
    Ambience,
}

/// <summary>A recipe and how to play it. The samples are synthesised in the background when first needed for output.</summary>
public sealed class Sound(Func<SoundBuffer> synthesise)
{
    /// <summary>The resource folder in which sounds are found by name.</summary>
    public const string Folder = "Sounds/";

    // Not on the pool, where a busy machine may let a fanfare wait until its moment is over.
    private readonly Lazy<Task<SoundBuffer>> _buffer =
        new(() => Task.Factory.StartNew(synthesise, TaskCreationOptions.LongRunning));

    public SoundGroup Group { get; init; }

    public float Volume { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>How far each playing may stray from the true pitch, as a share of it.</summary>
    public float PitchSpread { get; init; }

    public Task<SoundBuffer> Buffer => _buffer.Value;

    /// <summary>Waits for the samples, if a device is listening.</summary>
    public void Prepare()
    {
        if (Mixer.Main.HasOutput)
            Buffer.Wait();
    }
}
