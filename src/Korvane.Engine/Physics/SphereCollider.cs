/*
 * Meets rays with a sphere by finding the line's closest point to the centre and stepping back
 * from there to the surface.
 */
namespace Korvane.Engine.Physics;

public sealed class SphereCollider(float radius, Vector3 center = default) : Collider
{
    private protected override Bounds LocalBounds => new(center, new(2 * radius));

    private protected override (float Distance, Vector3 Normal)? Meet(Vector3 origin, Vector3 direction)
    {
        var nearest = Vector3.Dot(center - origin, direction) / direction.LengthSquared();
        var depth = radius * radius - Vector3.DistanceSquared(origin + direction * nearest, center);
        if (depth < 0)
            return null;

        // The direction need not have length 1 in a scaled object's space, so the step back is
        // measured in lengths of it.
        var distance = nearest - MathF.Sqrt(depth / direction.LengthSquared());
        return distance < 0 ? null : (distance, origin + direction * distance - center);
    }
}
