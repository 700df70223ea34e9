/*
 * Keeps shader property ids, stencil values and shader names in one place. The ids are looked up
 * from their names once, when the class is initialized, and then reused, which spares a lookup by
 * text at each use.
 */
namespace Korvane.Utilities;

public static class ShaderConstants
{
    public static readonly int FxColor = Shader.PropertyId("_FxColor");
    public static readonly int FxValue = Shader.PropertyId("_FxValue");
    public static readonly int YOffset = Shader.PropertyId("_YOffset");
    /// <summary>
    /// The texts here must match the property names that the shaders declare, letter for letter.
    /// </summary>
    public static readonly int Stencil = Shader.PropertyId("_Stencil");
    public static readonly int StencilComp = Shader.PropertyId("_StencilComp");
    public static readonly int StencilOp = Shader.PropertyId("_StencilOp");
    public static readonly int StencilWriteMask = Shader.PropertyId("_StencilWriteMask");
    public static readonly int StencilReadMask = Shader.PropertyId("_StencilReadMask");

    public static class StencilConstants
    {
        /// <summary>
        /// Highlight differs from None in the lowest bit, so a stencil mask must include that bit
        /// to tell them apart.
        /// </summary>
        public const int None = 0;
        public const int Highlight = 1;
    }

    /// <summary>
    /// The compiler cannot check these names, so renaming a shader means changing its text here as
    /// well.
    /// </summary>
    public static class Shaders
    {
        public const string Darkness = "Velmora/ui/darkness";
        public const string UnlitColor = "Velmora/unlit_color";
        public const string UnlitTexture = "Velmora/unlit_texture";
        public const string FowMask = "Velmora/fow_mask";
        public const string SurfaceEffect = "Velmora/fx/surface_effect";
    }
}
