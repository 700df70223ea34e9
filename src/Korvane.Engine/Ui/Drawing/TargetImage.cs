using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>Shows a whole texture or render target; without one, nothing.</summary>
public class TargetImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part shown, from (0, 0) at the bottom left to (1, 1).</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    public bool KeepAspect { get; set; }

    public override Vector2? NativeSize => Texture?.Size * Uv.Size;

    internal override Extent Measure(int axis) => default;

    protected override void Fill(GraphicMesh mesh)
    {
        if (Texture is not null && !Element.Rect.IsEmpty)
            mesh.AddQuad(mesh.Snap(KeepAspect ? FitInside(Texture.Size * Uv.Size) : Element.Rect), Texture, Uv, Color);
    }
}
