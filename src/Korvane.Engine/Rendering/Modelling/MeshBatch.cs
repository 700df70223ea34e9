namespace Korvane.Engine.Rendering;

/// <summary>Merges copies of finished meshes into one; for a forest this is far quicker than grouping builders.</summary>
public sealed class MeshBatch
{
    private readonly List<(Mesh Mesh, Matrix4x4 Pose)> _copies = [];

    /// <param name="pose">It may stretch the mesh, but not mirror it.</param>
    public void Add(Mesh mesh, Matrix4x4 pose) => _copies.Add((mesh, pose));

    public Mesh Build()
    {
        var vertices = new Vertex[_copies.Sum(copy => copy.Mesh.Vertices.Length)];
        var indices = new int[_copies.Sum(copy => copy.Mesh.Indices.Length)];
        var (vertexCount, indexCount) = (0, 0);
        foreach (var (mesh, pose) in _copies)
        {
            foreach (var index in mesh.Indices)
                indices[indexCount++] = vertexCount + index;

            Matrix4x4.Invert(pose, out var inverse);
            var normalPose = Matrix4x4.Transpose(inverse);
            foreach (var vertex in mesh.Vertices)
            {
                vertices[vertexCount++] = vertex with
                {
                    Position = Vector3.Transform(vertex.Position, pose),
                    Normal = Vector3.TransformNormal(vertex.Normal, normalPose).Normalized,
                };
            }
        }

        return new(vertices, indices);
    }
}
