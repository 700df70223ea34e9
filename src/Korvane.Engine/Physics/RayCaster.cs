/*
 * Finds the nearest collider that a ray hits by testing each one in a shared set, which colliders
 * join when enabled and leave when disabled. CastBatch runs the same search for its queries one
 * after another.
 */
namespace Korvane.Engine.Physics;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Owner;
}

public readonly record struct RayQuery(Ray Ray, int LayerMask = Layers.Everything, float MaxDistance = float.PositiveInfinity);

public static class RayCaster
{
    internal static ActiveSet<Collider> Colliders { get; } = new();

    /// <summary>The nearest hit on the given layers.</summary>
    public static RayHit? Cast(Ray ray, int layerMask = Layers.Everything, float maxDistance = float.PositiveInfinity)
    {
        RayHit? nearest = null;
        foreach (var collider in Colliders)
        {
            // Each hit becomes the limit for the colliders after it, and a null result keeps the
            // nearest so far.
            if (Layers.Includes(layerMask, collider.Owner.Layer))
                nearest = collider.Cast(ray, nearest?.Distance ?? maxDistance) ?? nearest;
        }

        return nearest;
    }

    /// <summary>Answers each query in the same place of <paramref name="hits"/>; all are complete on return.</summary>
    public static void CastBatch(ReadOnlySpan<RayQuery> queries, Span<RayHit?> hits)
    {
        // There must be at least as many hits as queries, or the index throws.
        for (var i = 0; i < queries.Length; i++)
            hits[i] = Cast(queries[i].Ray, queries[i].LayerMask, queries[i].MaxDistance);
    }
}
