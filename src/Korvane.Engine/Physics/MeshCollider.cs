using Korvane.Engine.Rendering;

namespace Korvane.Engine.Physics;

/// <summary>The triangles of a mesh, hit from either side. Every one is tested, so the mesh should be coarse.</summary>
public sealed class MeshCollider(Mesh mesh) : Collider
{
    // Lets a ray along a shared edge hit one of the two triangles despite rounding.
    private const float Slack = 1e-5f;

    private protected override Bounds LocalBounds => mesh.Bounds;

    private protected override (float Distance, Vector3 Normal)? Meet(Vector3 origin, Vector3 direction)
    {
        (float Distance, Vector3 Normal)? nearest = null;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var corner = vertices[indices[i]].Position;
            var (first, second) = (vertices[indices[i + 1]].Position - corner, vertices[indices[i + 2]].Position - corner);
            var normal = Vector3.Cross(first, second);
            var approach = -Vector3.Dot(direction, normal);
            if (approach == 0)
                continue;

            var sweep = Vector3.Cross(origin - corner, direction) / approach;
            var (u, v) = (Vector3.Dot(second, sweep), -Vector3.Dot(first, sweep));
            var distance = Vector3.Dot(origin - corner, normal) / approach;
            if (u >= -Slack && v >= -Slack && u + v <= 1 + Slack && distance >= 0 && !(distance >= nearest?.Distance))
                nearest = (distance, approach > 0 ? normal : -normal);
        }

        return nearest;
    }
}
