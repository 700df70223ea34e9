/*
 * Meets rays with a box by cutting them against its three pairs of faces, in the object's own
 * space.
 */
namespace Korvane.Engine.Physics;

public sealed class BoxCollider(Vector3 size, Vector3 center = default) : Collider
{
    private protected override Bounds LocalBounds => new(center, size);

    private protected override (float Distance, Vector3 Normal)? Meet(Vector3 origin, Vector3 direction)
    {
        var (entry, exit, axis) = Slabs.Cross(LocalBounds, origin, direction);
        // A negative entry means that the ray starts inside the box or beyond it.
        if (entry > exit || entry < 0)
            return null;

        var normal = Vector3.Zero;
        normal[axis] = -MathF.Sign(direction[axis]);
        return (entry, normal);
    }
}
