namespace Korvane.Engine.Rendering;

/// <summary>The materials that the engine's own shaders offer. The properties are shared: copy one before changing it.</summary>
public static class Materials
{
    /// <summary>Vertex colours under the sun, tinted by "_Color" and raised by "_YOffset".</summary>
    public static Material Lit => field ??= new("lit");

    /// <summary>For a mesh made by <see cref="Sea"/>.</summary>
    public static Material Water => field ??= new("water");

    /// <summary>Unlit vertex colours with their alpha, seen from both sides: rotor discs, shields, markers.</summary>
    public static Material Translucent => field ??= new("translucent");

    /// <summary>Unlit vertex colours that add light, seen from both sides: beams and holograms.</summary>
    public static Material Additive => field ??= new("additive");
}
