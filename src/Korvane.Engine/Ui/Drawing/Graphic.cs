using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>What an element shows; by itself a plain rectangle. Its mesh is made anew whenever a frame is drawn.</summary>
public class Graphic : LayoutBehaviour
{
    private protected const float UsualOverhang = 64;

    private bool _materialDirty = true;
    private Material? _drawMaterial;
    private (int Frame, Vector2 Scale, Vector2 Size) _lastDrawn = (int.MinValue, default, default);

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Null draws plainly, in one batch with the neighbours.</summary>
    public virtual Material? Material
    {
        get;
        set
        {
            field = value;
            MarkMaterialDirty();
        }
    }

    /// <summary>Whether the graphic stops the pointer and counts as interface under it.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>The material to draw with, prepared again if it was marked dirty.</summary>
    public Material? DrawMaterial
    {
        get
        {
            if (_materialDirty)
            {
                _drawMaterial = PrepareMaterial();
                _materialDirty = false;
            }

            return _drawMaterial;
        }
    }

    /// <summary>The size of the picture; null where there is none.</summary>
    public virtual Vector2? NativeSize => null;

    /// <summary>A rectangle round all that is drawn, shadows and effects included: what lies out of view is skipped.</summary>
    internal virtual Rect Reach => new Insets(UsualOverhang).Grow(Element.Rect);

    public void MarkMaterialDirty() => _materialDirty = true;

    /// <summary>Gives the element the size of its picture, with its anchors together.</summary>
    public void SetNativeSize()
    {
        if (NativeSize is { } size)
        {
            Element.AnchorMax = Element.AnchorMin;
            Element.SizeDelta = size;
        }
    }

    internal virtual Extent Measure(int axis) => NativeSize is { } size ? new(size[axis], size[axis]) : default;

    internal virtual bool Covers(Vector2 localPoint) => Element.Rect.Contains(localPoint);

    internal void Build(GraphicMesh mesh, float canvasScale)
    {
        var toScreen = Element.LocalToScreen;
        var scale = new Vector2(toScreen.X.Length(), toScreen.Y.Length());
        var wasJustDrawn = _lastDrawn.Frame == Frame.Count - 1;
        var isScaling = wasJustDrawn && Vector2.Distance(scale, _lastDrawn.Scale) > 1e-5f;
        var isResizing = wasJustDrawn && Element.Size != _lastDrawn.Size;
        _lastDrawn = (Frame.Count, scale, Element.Size);

        mesh.Begin(toScreen, isScaling ? new(CoarseScale(scale, canvasScale)) : scale, isScaling, isResizing);
        if (scale.X * scale.Y == 0)
            return;

        Fill(mesh);
        for (var i = 0; i < Owner.Behaviours.Count; i++)
        {
            if (Owner.Behaviours[i] is MeshEffect { IsRunning: true } effect)
                effect.Modify(mesh);
        }
    }

    /// <summary>Runs before the first drawing, and after each <see cref="MarkMaterialDirty"/> before the next.</summary>
    protected virtual Material? PrepareMaterial() => Material;

    protected virtual void Fill(GraphicMesh mesh)
    {
        if (!Element.Rect.IsEmpty)
            mesh.AddQuad(mesh.Snap(Element.Rect), Color);
    }

    /// <summary>The element's rectangle, narrowed about its centre to a picture's proportions.</summary>
    private protected Rect FitInside(Vector2 picture)
    {
        var rect = Element.Rect;
        var ratios = Element.Size / picture;
        var half = picture * MathF.Min(ratios.X, ratios.Y) / 2;
        return Rect.Between(rect.Center - half, rect.Center + half);
    }

    // A tween passes through endless scales. It borrows the rasters of the resting size, or of a half or a double of it.
    private static float CoarseScale(Vector2 scale, float canvasScale)
    {
        var doublings = MathF.Ceiling(MathF.Log2(MathF.Max(scale.X, scale.Y) / canvasScale) - 0.3f);
        return canvasScale * MathF.Pow(2, Maths.Clamp(doublings, -1, 2));
    }
}
