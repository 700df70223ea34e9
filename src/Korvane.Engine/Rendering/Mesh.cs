namespace Korvane.Engine.Rendering;

/// <param name="Color">Packed by <see cref="Engine.Color.Pack"/>.</param>
/// <param name="Finish">How much the surface glows (x) and shines (y), from 0 to 1.</param>
public readonly record struct Vertex(
    Vector3 Position, Vector3 Normal, uint Color, Vector2 Uv = default, Vector2 Finish = default);

/// <summary>Triangles that never change once made. Their fronts run clockwise.</summary>
public sealed class Mesh(Vertex[] vertices, int[] indices)
{
    /// <summary>White triangles without normals, for unlit shaders.</summary>
    public Mesh(IEnumerable<Vector3> positions, int[] indices)
        : this([.. positions.Select(position => new Vertex(position, Vector3.Zero, Color.White.Pack()))], indices) { }

    /// <summary>A white unit square in the XY plane that faces -Z and shows a whole texture.</summary>
    public static Mesh Quad { get; } =
        new([QuadCorner(0, 0), QuadCorner(0, 1), QuadCorner(1, 1), QuadCorner(1, 0)], [0, 1, 2, 0, 2, 3]);

    public ReadOnlySpan<Vertex> Vertices => vertices;

    /// <summary>Three to a triangle.</summary>
    public ReadOnlySpan<int> Indices => indices;

    public int TriangleCount => indices.Length / 3;

    public Bounds Bounds { get; } = Enclose(vertices);

    internal static Bounds Enclose(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty)
            return default;

        var (min, max) = (vertices[0].Position, vertices[0].Position);
        foreach (var vertex in vertices)
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        return Bounds.Between(min, max);
    }

    private static Vertex QuadCorner(float u, float v) =>
        new(new(u - 0.5f, v - 0.5f, 0), -Vector3.Forward, Color.White.Pack(), new(u, v));
}
