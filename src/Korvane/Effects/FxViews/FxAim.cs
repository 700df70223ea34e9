namespace Korvane.Effects;

/// <summary>The point that a projectile or a beam makes for. Without a target it stays where it was first put.</summary>
internal sealed class FxAim(Vector3 to, Vector3 toOffset, SceneObject? target)
{
    private const float SqrDeltaPositionThreshold = 0.001f;

    public Vector3 Point { get; private set; } = to + toOffset;

    /// <summary>Follows the target; false when it has not moved enough to matter.</summary>
    public bool UpdateTargetPosition()
    {
        if (!target.Exists() || Vector3.DistanceSquared(target.Position + toOffset, Point) < SqrDeltaPositionThreshold)
            return false;

        Point = target.Position + toOffset;
        return true;
    }
}
