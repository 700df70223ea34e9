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
    private const float LeastAlpha = 0.5f / 255;

    private static UiDrawList? _shared;

    private readonly GraphicMesh _mesh = new(new Atlas());
    private readonly List<UiVertex> _vertices = [];
    private readonly List<UiBatch> _batches = [];
    private float _canvasScale;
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

        return list;
    }

    public void Clear()
    {
        _vertices.Clear();
        _batches.Clear();
    }

    /// <summary>Lays a picture of the whole screen over everything.</summary>
    public void Cover(Texture picture, float opacity)
    {
        _mesh.Begin(Matrix3x2.Identity, Vector2.One, isScaling: false, isResizing: false);
        _mesh.AddQuad(WholeScreen, picture, new(0, 0, 1, 1), Color.White);
        Append(material: null, opacity, WholeScreen);
    }

    private void Visit(SceneObject node, float alpha, Rect clip)
    {
        if (!node.IsActiveInHierarchy)
            return;
        if (node.Find<UiGroup>() is { Enabled: true } group)
            alpha *= group.Alpha;
        if (alpha < LeastAlpha)
            return;

        for (var i = 0; i < node.Behaviours.Count; i++)
        {
            if (node.Behaviours[i] is Graphic { IsRunning: true } graphic && graphic.Alpha * alpha >= LeastAlpha)
                Log.Guard(static call => call.list.Add(call.graphic, call.alpha, call.clip), (list: this, graphic, alpha, clip));
        }

        var outerMask = _fadingMask;
        if (node.Find<ClipMask>() is { Enabled: true, ScreenRect: var place } mask)
        {
            clip = clip.Intersect(Rect.Between(Vector2.Round(place.Min), Vector2.Round(place.Max)));
            if (mask.Fading != default)
                _fadingMask = mask;
        }

        for (var i = 0; i < node.Children.Count && !clip.IsEmpty; i++)
            Visit(node.Children[i], alpha, clip);
        _fadingMask = outerMask;
    }

    private void Add(Graphic graphic, float alpha, Rect clip)
    {
        if (!graphic.Element.ToScreen(graphic.Reach).Overlaps(clip))
            return;

        graphic.Build(_mesh, _canvasScale);
        if (_fadingMask is { ScreenRect: var place, Fading: var (left, right), Element.LocalToScreen.M11: var scale })
        {
            if (left > 0)
                _mesh.FadeTowards(place.X, left * scale);
            if (right > 0)
                _mesh.FadeTowards(place.Max.X, -right * scale);
        }

        Append(graphic.DrawMaterial, alpha, clip);
    }

    private void Append(Material? material, float alpha, Rect clip)
    {
        foreach (ref readonly var vertex in _mesh.Span)
        {
            if (_batches is not [.., var last]
                || (last.Texture, last.Material, last.Scissor) != (vertex.Texture, material, clip))
            {
                _batches.Add(new(vertex.Texture, material, clip, _vertices.Count, 0));
            }

            var opacity = Maths.Clamp01(vertex.Color.A) * alpha;
            var color = new Color(vertex.Color.R * opacity, vertex.Color.G * opacity, vertex.Color.B * opacity, opacity);
            _vertices.Add(new(_mesh.ToPixels(vertex.Position), vertex.Uv, vertex.Uv2, color.Pack()));
            CollectionsMarshal.AsSpan(_batches)[^1].VertexCount++;
        }
    }
}
