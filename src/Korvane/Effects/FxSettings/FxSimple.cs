namespace Korvane.Effects;

/// <summary>An effect at a point.</summary>
public sealed class FxSimple : PooledFxSettings
{
    /// <summary>Degrees about the vertical.</summary>
    public float RandomRotationMax { get; init; }

    public float Delay { get; init; }

    /// <summary>How long it emits; 0 is until killed.</summary>
    public float Duration { get; init; }

    /// <summary>How long the last particles are given to die out.</summary>
    public float AfterDelay { get; init; }

    /// <summary>Whether a killed effect vanishes at once, without the after-delay.</summary>
    public bool DeathAlways { get; init; }
}
