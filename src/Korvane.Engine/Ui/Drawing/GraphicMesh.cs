using System.Runtime.InteropServices;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>A corner of a graphic's triangle, in its element's own space. The three corners share one texture.</summary>
public record struct GraphicVertex(Vector2 Position, Vector2 Uv, Color Color, Texture Texture, Vector2 Uv2 = default);

/// <summary>The triangles of the graphic being drawn, and how its space lies on the screen's pixels.</summary>
public sealed class GraphicMesh
{
    private Matrix3x2 _toScreen;

    internal GraphicMesh(Atlas atlas) => Atlas = atlas;

    /// <summary>Three to a triangle; later triangles cover earlier ones.</summary>
    public List<GraphicVertex> Vertices { get; } = [];

    public Span<GraphicVertex> Span => CollectionsMarshal.AsSpan(Vertices);

    internal Atlas Atlas { get; }

    /// <summary>The pixels to a unit that vector art is rasterised for: the true scale, unless that is changing.</summary>
    internal Vector2 RasterScale { get; private set; }

    /// <summary>Whether the graphic is upright and not being scaled, so that its rasters can meet the pixels exactly.</summary>
    internal bool IsOnGrid { get; private set; }

    internal bool IsResizing { get; private set; }

    /// <summary>Adds a rectangle of one plain colour.</summary>
    public void AddQuad(Rect place, Color color) => AddQuad(place, Atlas.White.Texture, Atlas.White.Uv, color);

    public void AddQuad(Rect place, Texture texture, Rect uv, Color color)
    {
        var bottomLeft = new GraphicVertex(place.Min, uv.Min, color, texture);
        var topLeft = new GraphicVertex(new(place.X, place.Max.Y), new(uv.X, uv.Max.Y), color, texture);
        var topRight = new GraphicVertex(place.Max, uv.Max, color, texture);
        var bottomRight = new GraphicVertex(new(place.Max.X, place.Y), new(uv.Max.X, uv.Y), color, texture);
        Vertices.AddRange(bottomLeft, topLeft, topRight, topRight, bottomRight, bottomLeft);
    }

    /// <summary>The nearest point that falls on a corner of a screen pixel.</summary>
    public Vector2 Snap(Vector2 point) => IsOnGrid ? FromPixels(Vector2.Round(ToPixels(point) + new Vector2(0.01f))) : point;

    public Rect Snap(Rect rect) => Rect.Between(Snap(rect.Min), Snap(rect.Max));

    internal Vector2 ToPixels(Vector2 point) => Vector2.Transform(point, _toScreen);

    internal Vector2 FromPixels(Vector2 pixels) => (pixels - _toScreen.Translation) / new Vector2(_toScreen.M11, _toScreen.M22);

    internal void Begin(Matrix3x2 toScreen, Vector2 rasterScale, bool isScaling, bool isResizing)
    {
        Vertices.Clear();
        _toScreen = toScreen;
        RasterScale = rasterScale;
        IsResizing = isResizing;
        IsOnGrid = !isScaling && toScreen is { M11: > 0, M22: > 0 } && MathF.Abs(toScreen.M12) + MathF.Abs(toScreen.M21) < 1e-5f;
    }

    /// <summary>Cuts the triangles from a vertex on, keeping what lies on the side of a line that its normal points to.</summary>
    internal void Cut(int first, Vector2 onLine, Vector2 normal)
    {
        var end = Vertices.Count;
        AddCut(first, end, onLine, normal);
        Vertices.RemoveRange(first, end - first);
    }

    /// <summary>Fades the triangles out towards an upright line of the screen.</summary>
    /// <param name="line">In pixels from the left.</param>
    /// <param name="reach">The pixels from there to where nothing is faded: to the right, or if negative to the left.</param>
    internal void FadeTowards(float line, float reach)
    {
        var toX = new Vector2(_toScreen.M11, _toScreen.M21);
        Cut(0, PointAt(line), toX * reach);

        // Colours run evenly over a triangle, so none may reach across the place where the fading begins.
        var end = Vertices.Count;
        AddCut(0, end, PointAt(line + reach), toX);
        AddCut(0, end, PointAt(line + reach), -toX);
        Vertices.RemoveRange(0, end);
        foreach (ref var vertex in Span)
            vertex.Color *= Color.White.WithAlpha(Maths.Clamp01((ToPixels(vertex.Position).X - line) / reach));

        Vector2 PointAt(float x) => toX * (x - _toScreen.M31) / toX.LengthSquared();
    }

    /// <summary>Appends what <see cref="Cut"/> would keep of a range of the vertices.</summary>
    internal void AddCut(int first, int end, Vector2 onLine, Vector2 normal)
    {
        for (var triangle = first; triangle < end; triangle += 3)
        {
            var start = Vertices.Count;
            for (var corner = 0; corner < 3; corner++)
            {
                var (from, to) = (Vertices[triangle + corner], Vertices[triangle + (corner + 1) % 3]);
                var (here, there) = (Vector2.Dot(from.Position - onLine, normal), Vector2.Dot(to.Position - onLine, normal));
                if (here > 0)
                    Vertices.Add(from);
                if (here > 0 != there > 0)
                    Vertices.Add(Between(from, to, here / (here - there)));
            }

            // A triangle that loses one corner leaves four, which make two triangles.
            if (Vertices.Count - start == 4)
                Vertices.AddRange(Vertices[start], Vertices[start + 2]);
        }
    }

    private static GraphicVertex Between(GraphicVertex a, GraphicVertex b, float t) =>
        a with { Position = Vector2.Lerp(a.Position, b.Position, t), Uv = Vector2.Lerp(a.Uv, b.Uv, t) };
}
