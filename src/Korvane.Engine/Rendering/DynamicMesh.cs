/*
 * Pairs a vertex list with an index list that EffectBatch clears and refills at each Gather.
 */
using System.Runtime.InteropServices;

namespace Korvane.Engine.Rendering;

/// <summary>Triangles that are gathered anew in every frame.</summary>
public sealed class DynamicMesh
{
    internal List<Vertex> VertexList { get; } = [];

    internal List<int> IndexList { get; } = [];

    /// <summary>
    /// A view of the list's own storage, so fetch it again after vertices are added.
    /// </summary>
    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(VertexList);

    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(IndexList);

    internal void Clear()
    {
        VertexList.Clear();
        IndexList.Clear();
    }
}
