/*
 * Draws a texture as one quad tinted by Color, either filling the element's rectangle or fitted
 * inside it by the texture's proportions.
 */
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Ui;

/// <summary>Shows a whole texture or render target; without one, nothing.</summary>
public class TargetImage : Graphic
{
    public Texture? Texture { get; set; }

    public bool KeepAspect { get; set; }

    public override Vector2? NativeSize => Texture?.Size;

    /// <summary>
    /// Asks a layout for no room, whatever size the texture has.
    /// </summary>
    internal override Extent Measure(int axis) => default;

    protected override void Fill(GraphicMesh mesh)
    {
        if (Texture is not null && !Element.Rect.IsEmpty)
            mesh.AddQuad(mesh.Snap(KeepAspect ? FitInside(Texture.Size) : Element.Rect), Texture, new(0, 0, 1, 1), Color);
    }
}
