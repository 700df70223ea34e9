/*
 * Turns the canvases into vertices and batches for a renderer. Build settles the layouts, then
 * walks each canvas's tree, handing opacity, clip and fading mask down to the graphics. Each
 * graphic fills the one shared mesh, which is cut into pieces by texture; every piece is assigned
 * to a batch while its vertices queue in visiting order. Sort then gathers the vertices batch by
 * batch, and must run after the last piece is added.
 */
using System.Runtime.InteropServices;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>In screen pixels from the bottom left. The colour is the bytes R, G, B, A with premultiplied alpha.</summary>
public readonly record struct UiVertex(Vector2 Position, Vector2 Uv, Vector2 Uv2, uint Color);

/// <summary>A run of triangles. The scissor is in whole pixels; without a material, texture times colour is drawn.</summary>
public record struct UiBatch(Texture Texture, Material? Material, Rect Scissor, int FirstVertex, int VertexCount);

/// <summary>The whole interface as a list of triangles from the back to the front. Only a host that draws pays for it.</summary>
public sealed class UiDrawList
{
    /// <summary>
    /// Half a step of an 8-bit channel; anything fainter is skipped.
    /// </summary>
    private const float LeastAlpha = 0.5f / 255;

    private static UiDrawList? _shared;

    private readonly GraphicMesh _mesh = new(new Atlas());
    private readonly List<UiVertex> _vertices = [];
    /// <summary>
    /// In visiting order, which is also the order of the pieces, so their lengths alone tell where
    /// each one starts.
    /// </summary>
    private readonly List<UiVertex> _unsorted = [];
    private readonly List<Piece> _pieces = [];
    private readonly List<UiBatch> _batches = [];
    private float _canvasScale;
    /// <summary>
    /// The nearest enclosing mask that fades. An inner one replaces the outer one's fade, while
    /// their clips still intersect.
    /// </summary>
    private ClipMask? _fadingMask;

    static UiDrawList() => Statics.OnReset(() => _shared = null);

    private UiDrawList() { }

    public ReadOnlySpan<UiVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public ReadOnlySpan<UiBatch> Batches => CollectionsMarshal.AsSpan(_batches);

    private static Rect WholeScreen => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>The list is valid until the next call.</summary>
    public static UiDrawList Build()
    {
        UiLayouts.RebuildNow();
        var list = _shared ??= new();
        list.Clear();
        list._mesh.Atlas.BeginDrawing();
        for (var i = 0; i < Canvas.All.Count; i++)
        {
            list._canvasScale = Canvas.All[i].ScaleFactor;
            list.Visit(Canvas.All[i].Owner, alpha: 1, WholeScreen);
        }

        list.Sort();
        return list;
    }

    public void Clear()
    {
        _vertices.Clear();
        _unsorted.Clear();
        _pieces.Clear();
        _batches.Clear();
    }

    /// <summary>Lays a picture of the whole screen over everything.</summary>
    public void Cover(Texture picture, float opacity)
    {
        // The identity matrix makes the quad's coordinates screen pixels.
        _mesh.Begin(Matrix3x2.Identity, Vector2.One, isScaling: false, isResizing: false);
        _mesh.AddQuad(WholeScreen, picture, new(0, 0, 1, 1), Color.White);
        Append(material: null, opacity, WholeScreen);
        // Sorting again is sound because it recomputes every range from the pieces.
        Sort();
    }

    private void Visit(SceneObject node, float alpha, Rect clip)
    {
        if (!node.IsActiveInHierarchy)
            return;
        if (node.Find<UiGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        if (alpha < LeastAlpha)
            return;

        // The node's own graphics come before its children, so they lie beneath them, and before
        // its mask is read, so that mask does not cut them.
        for (var i = 0; i < node.Behaviours.Count; i++)
        {
            if (node.Behaviours[i] is Graphic { IsRunning: true } graphic && graphic.Alpha * alpha >= LeastAlpha)
                Log.Guard(static call => call.list.Add(call.graphic, call.alpha, call.clip), (list: this, graphic, alpha, clip));
        }

        var outerMask = _fadingMask;
        if (node.Find<ClipMask>() is { Enabled: true, ScreenRect: var place } mask)
        {
            // The scissor needs whole pixels: an edge at 10.4 clips at 10.
            clip = clip.Intersect(Rect.Between(Vector2.Round(place.Min), Vector2.Round(place.Max)));
            if (mask.Fading != default)
                _fadingMask = mask;
        }

        for (var i = 0; i < node.Children.Count && !clip.IsEmpty; i++)
            Visit(node.Children[i], alpha, clip);
        // Siblings visited next must not inherit this node's fade.
        _fadingMask = outerMask;
    }

    private void Add(Graphic graphic, float alpha, Rect clip)
    {
        // Tested before the mesh is built, to spare that work for what the clip hides entirely.
        if (!graphic.Element.ToScreen(graphic.Reach).Overlaps(clip))
            return;

        graphic.Build(_mesh, _canvasScale);
        if (_fadingMask is { ScreenRect: var place, Fading: var (left, right), Element.LocalToScreen.M11: var scale })
        {
            // Scale turns the fade's length into pixels; the right edge takes a negative one, to
            // run the other way.
            if (left > 0)
                _mesh.FadeTowards(place.X, left * scale);
            if (right > 0)
                _mesh.FadeTowards(place.Max.X, -right * scale);
        }

        Append(graphic.DrawMaterial, alpha, clip);
    }

    private void Append(Material? material, float alpha, Rect clip)
    {
        var corners = _mesh.Span;
        // Splits the mesh at each change of texture: A, A, B, A gives three pieces, which keeps
        // their order.
        for (int first = 0, end = 0; first < corners.Length; first = end)
        {
            var texture = corners[first].Texture;
            while (end < corners.Length && corners[end].Texture == texture)
                end++;
            Append(corners[first..end], new(texture, material, clip, 0, 0), alpha);
        }
    }

    private void Append(ReadOnlySpan<GraphicVertex> corners, UiBatch look, float alpha)
    {
        var (min, max) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        foreach (ref readonly var corner in corners)
        {
            var point = _mesh.ToPixels(corner.Position);
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));

            // Premultiplies: red 1 at alpha 0.5 under a group's 0.5 is stored as red 0.25, alpha
            // 0.25.
            var opacity = Maths.Clamp01(corner.Color.A) * alpha;
            var color = new Color(corner.Color.R * opacity, corner.Color.G * opacity, corner.Color.B * opacity, opacity);
            _unsorted.Add(new(point, corner.Uv, corner.Uv2, color.Pack()));
        }

        // Only the visible part counts, so overlaps outside the scissor do not prevent joining.
        var place = Rect.Between(min, max).Intersect(look.Scissor);
        var batch = FindBatch(look, place);
        // The span gives a reference to the stored struct; the list's indexer would give a copy.
        CollectionsMarshal.AsSpan(_batches)[batch].VertexCount += corners.Length;
        _pieces.Add(new(batch, corners.Length, place));
    }

    /// <summary>To change the texture costs time, so a piece joins others like it unless it would slip under what it covers.</summary>
    private int FindBatch(UiBatch look, Rect place)
    {
        var last = _batches.Count - 1;
        if (last >= 0 && IsAlike(_batches[last]))
            return last;

        // The highest batch that this piece overlaps. Joining that one is still right, as later
        // pieces follow earlier ones within a batch. With batches A, B and a new A piece,
        // overlapping B forces a third batch; otherwise it joins the first.
        var covered = 0;
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(_pieces))
        {
            if (piece.Batch > covered && piece.Place.Overlaps(place))
                covered = piece.Batch;
        }

        for (var i = last - 1; i >= covered; i--)
        {
            if (IsAlike(_batches[i]))
                return i;
        }

        _batches.Add(look);
        return last + 1;

        bool IsAlike(in UiBatch batch) =>
            (batch.Texture, batch.Material, batch.Scissor) == (look.Texture, look.Material, look.Scissor);
    }

    /// <summary>Lays the vertices of each batch side by side.</summary>
    private void Sort()
    {
        // Counts of 6, 12 and 6 give starts of 0, 6 and 18. Each count is then zeroed to serve as
        // the write position, and ends at its old value.
        var batches = CollectionsMarshal.AsSpan(_batches);
        var end = 0;
        foreach (ref var batch in batches)
        {
            (batch.FirstVertex, end) = (end, end + batch.VertexCount);
            batch.VertexCount = 0;
        }

        // Sized before the span is taken, since growing may move the storage.
        CollectionsMarshal.SetCount(_vertices, end);
        var from = CollectionsMarshal.AsSpan(_unsorted);
        var to = CollectionsMarshal.AsSpan(_vertices);
        foreach (var piece in _pieces)
        {
            ref var batch = ref batches[piece.Batch];
            from[..piece.VertexCount].CopyTo(to[(batch.FirstVertex + batch.VertexCount)..]);
            from = from[piece.VertexCount..];
            batch.VertexCount += piece.VertexCount;
        }
    }

    /// <summary>A graphic's triangles of one texture, and the pixels they may change.</summary>
    private readonly record struct Piece(int Batch, int VertexCount, Rect Place);
}
