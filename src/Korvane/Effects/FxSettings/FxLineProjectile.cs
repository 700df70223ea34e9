namespace Korvane.Effects;

/// <summary>A projectile flown along the line to its target. The curves run over the flight time, from 0 to 1.</summary>
public sealed class FxLineProjectile : Fx
{
    /// <inheritdoc cref="FxSimple.AfterDelay"/>
    public float AfterDelay { get; init; }

    /// <inheritdoc cref="FxSimple.DeathAlways"/>
    public bool DeathAlways { get; init; }

    /// <summary>The share of the way that has been flown.</summary>
    public Variation SpeedCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    public Variation XDeltaCurve { get; init; }
    public Variation YDeltaCurve { get; init; }

    /// <summary>From 0 to 1: how far flights keep away from the middle of the curve's band.</summary>
    public float XSeedOffset { get; init; }

    public float XFactor { get; init; }

    /// <inheritdoc cref="XSeedOffset"/>
    public float YSeedOffset { get; init; }

    public float YFactor { get; init; }
}
