namespace Korvane.Effects;

public class FxProjectile : PooledFxSettings;

/// <summary>A flight along a Bézier curve. No view plays it.</summary>
public sealed class FxSplineProjectile : FxProjectile
{
    public float Delay { get; init; }
    public float Speed { get; init; }
    public float AfterDelay { get; init; }
    public Vector3 Start { get; init; }
    public Vector3 StartTarget { get; init; } = new(0, 0, 3);
    public Vector3 EndTangent { get; init; } = new(0, 0, 7);
    public Vector3 End { get; init; } = new(0, 0, 10);
}
