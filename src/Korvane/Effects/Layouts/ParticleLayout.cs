namespace Korvane.Effects;

public sealed class ParticleLayout : Behaviour
{
    public ParticleEmitter? ParticleSystem { get; init; }

    public bool IsPlaying => ParticleSystem is { IsPlaying: true };

    public void Play() => ParticleSystem?.Play();

    /// <summary>Ends the emission; live particles finish their lives.</summary>
    public void Stop() => ParticleSystem?.Stop();
}
