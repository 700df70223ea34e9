namespace Korvane.Views;

/// <summary>Outlines a graphic with fading rings of shifted copies. Each ring makes the mesh nine times as large.</summary>
public sealed class TextOutline : MeshEffect
{
    private static readonly Vector2[] Directions =
        [new(1, 0), new(-1, 0), new(0, 1), new(0, -1), new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    public Color EffectColor { get; set; } = Color.Black.WithAlpha(0.5f);

    /// <summary>How far the outermost ring lies from the graphic.</summary>
    public Vector2 EffectDistance { get; set; } = new(1, -1);

    /// <summary>Whether the outline fades with the graphic.</summary>
    public bool UseGraphicAlpha { get; set; } = true;

    /// <summary>The number of rings, up to 3.</summary>
    public int Iterations { get; init; }

    protected override void Modify(GraphicMesh mesh)
    {
        for (var ring = 0; ring < Iterations; ring++)
        {
            var alpha = EffectColor.A * (Iterations - ring) / Iterations;
            AddRing(mesh.Vertices, EffectDistance * (ring + 1) / Iterations, EffectColor.WithAlpha(alpha));
        }
    }

    // Each pass turns the last block into a shadow and appends it anew, so the graphic itself ends up on top.
    private void AddRing(List<GraphicVertex> vertices, Vector2 distance, Color color)
    {
        var count = vertices.Count;
        foreach (var direction in Directions)
        {
            for (int i = vertices.Count - count, end = vertices.Count; i < end; i++)
            {
                var vertex = vertices[i];
                vertices.Add(vertex);
                vertices[i] = vertex with
                {
                    Position = vertex.Position + direction * distance,
                    Color = UseGraphicAlpha ? color.WithAlpha(color.A * vertex.Color.A) : color,
                };
            }
        }
    }
}
