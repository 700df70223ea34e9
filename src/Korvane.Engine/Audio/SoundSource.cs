namespace Korvane.Engine.Audio;

/// <summary>
/// Starts a sound whenever its object becomes active. A loop fades out when the object is switched off; any other
/// sound rings out.
/// </summary>
public sealed class SoundSource(string sound) : Behaviour
{
    private Voice? _voice;
    private float? _wait;

    public string Sound => sound;

    public float Volume { get; init; } = 1;

    /// <summary>Seconds from the activation to the start.</summary>
    public float Delay { get; init; }

    /// <summary>Seconds over which a loop comes and goes.</summary>
    public float Fade { get; init; } = 0.15f;

    // The start waits for the frame's end, so that an object switched on and off again, as pools do, stays silent.
    protected override void OnEnabled() => _wait = Delay;

    protected override void OnLateUpdate(float dt)
    {
        if ((_wait -= dt) is not <= 0)
            return;

        _wait = null;
        _voice = SoundPlayer.Start(sound, Volume, Fade);
    }

    protected override void OnDisabled()
    {
        if (_voice is { Sound.Loops: true })
            Mixer.Main.Stop(_voice, Fade);
        _voice = null;
    }
}
