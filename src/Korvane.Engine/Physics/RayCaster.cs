namespace Korvane.Engine.Physics;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Owner;
}

public static class RayCaster
{
    internal static ActiveSet<Collider> Colliders { get; } = new();

    /// <summary>The nearest hit on the given layers.</summary>
    public static RayHit? Cast(Ray ray, int layerMask = Layers.Everything, float maxDistance = float.PositiveInfinity)
    {
        RayHit? nearest = null;
        foreach (var collider in Colliders)
        {
            if (Layers.Includes(layerMask, collider.Owner.Layer))
                nearest = collider.Cast(ray, nearest?.Distance ?? maxDistance) ?? nearest;
        }

        return nearest;
    }
}
