/*
 * Uploads a mesh once and draws it whole or only where it may be seen. From 2048 triangles up,
 * CutUp reorders the indices into patches of nearby triangles, each a contiguous run with its own
 * bounds; a smaller mesh keeps its order and has no patches. The Draw that takes matrices tests
 * the patches against the view and joins visible neighbours into one call, while the plain Draw
 * issues all the indices.
 */
using Silk.NET.OpenGL;

namespace Korvane.Platform.Graphics;

/// <summary>An uploaded mesh. A large one is cut into patches, so that only the part of an island in view is drawn.</summary>
internal sealed class GlMesh : IDisposable
{
    private const int PatchTriangles = 256;
    private const int LargeTriangles = 8 * PatchTriangles;

    private readonly GlGeometry _geometry;
    private readonly List<(Bounds Bounds, int FirstIndex, int IndexCount)> _patches = [];
    private readonly int _indexCount;

    public GlMesh(GL gl, Mesh mesh)
    {
        _indexCount = mesh.Indices.Length;
        _geometry = GlGeometry.ForWorld(gl);
        // CutUp also fills _patches and sizes its result by _indexCount, which must therefore be
        // set first. Only indices move; the vertices are uploaded as they are.
        var indices = mesh.TriangleCount < LargeTriangles ? mesh.Indices : CutUp(mesh);
        _geometry.Upload(mesh.Vertices, indices, BufferUsageARB.StaticDraw);
    }

    /// <summary>The frame that last asked for the mesh.</summary>
    public int LastUsed { get; set; }

    public void Draw() => _geometry.Draw(0, _indexCount);

    public void Draw(in Matrix4x4 localToWorld, in Matrix4x4 viewProjection)
    {
        if (_patches.Count == 0)
        {
            Draw();
            return;
        }

        // The combined matrix gives a frustum in the mesh's own space, where the patch bounds
        // already are, so no box has to be transformed.
        var frustum = new Frustum(localToWorld * viewProjection);
        // The run of visible indices not yet drawn. With four patches of 768 indices and only the
        // third hidden, the calls are (0, 1536) and (2304, 768). Two hidden patches in a row leave
        // an empty run, which GlGeometry.Draw skips.
        var (first, count) = (0, 0);
        foreach (var patch in _patches)
        {
            if (frustum.Intersects(patch.Bounds))
            {
                count += patch.IndexCount;
                continue;
            }

            _geometry.Draw(first, count);
            (first, count) = (patch.FirstIndex + patch.IndexCount, 0);
        }

        _geometry.Draw(first, count);
    }

    public void Dispose() => _geometry.Dispose();

    private static Bounds Enclose(Mesh mesh, ReadOnlySpan<int> triangles)
    {
        var (min, max) = (Vector3.PositiveInfinity, Vector3.NegativeInfinity);
        var vertices = mesh.Vertices;
        foreach (var triangle in triangles)
        {
            foreach (var index in mesh.Indices.Slice(triangle * 3, 3))
                (min, max) = (Vector3.MinNative(min, vertices[index].Position), Vector3.MaxNative(max, vertices[index].Position));
        }

        // Shaders move vertices a little: waves, mist.
        return Bounds.Between(min - Vector3.One, max + Vector3.One);
    }

    private int[] CutUp(Mesh mesh)
    {
        // Whole triangles are sorted by number, so the three corners of each keep their order and
        // thus their winding.
        var triangles = Enumerable.Range(0, mesh.TriangleCount).ToArray();
        var indices = new int[_indexCount];
        Halve(triangles, new float[triangles.Length], 0);
        return indices;

        void Halve(Span<int> part, Span<float> keys, int firstIndex)
        {
            var bounds = Enclose(mesh, part);
            if (part.Length <= PatchTriangles)
            {
                // Back in their first order, the triangles of one face stay neighbours and share their vertices.
                part.Sort();
                for (var i = 0; i < part.Length; i++)
                    mesh.Indices.Slice(part[i] * 3, 3).CopyTo(indices.AsSpan(firstIndex + i * 3));
                _patches.Add((bounds, firstIndex, part.Length * 3));
                return;
            }

            // The cut goes across the longer horizontal side, never by height, and a triangle's
            // first corner decides its place.
            var axis = bounds.Size.X > bounds.Size.Z ? 0 : 2;
            for (var i = 0; i < part.Length; i++)
                keys[i] = mesh.Vertices[mesh.Indices[part[i] * 3]].Position[axis];
            keys.Sort(part);

            // An odd triangle goes to the second half: 2049 become 1024 and 1025. The first half
            // is finished before the second starts, so patches are added in index order, which the
            // joining in Draw relies on.
            var half = part.Length / 2;
            Halve(part[..half], keys[..half], firstIndex);
            Halve(part[half..], keys[half..], firstIndex + half * 3);
        }
    }
}
