namespace Korvane.Effects;

/// <summary>A projectile flown by its template's animator, whose "Blend" runs from 0 to 1 between the two distances.</summary>
public sealed class FxAnimProjectile : Fx
{
    /// <inheritdoc cref="FxSimple.AfterDelay"/>
    public float AfterDelay { get; init; }

    public float DistanceMin { get; init; }
    public float DistanceMax { get; init; }

    /// <inheritdoc cref="FxSimple.DeathAlways"/>
    public bool DeathAlways { get; init; }
}
