/*
 * Compiles one source twice, as the vertex and the fragment stage, links the two and finds the
 * uniforms to be set later. Of is the way in, and falls back to DrawsNothing when compiling or
 * linking fails. Properties lists the active uniforms whose names begin with an underscore, which
 * GraphicsDevice fills from a material. SetPose writes to whichever program is current, so this
 * one must be in use when it is called.
 */
using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;

namespace Korvane.Platform.Graphics;

/// <summary>One compiled variant of a shader.</summary>
internal sealed unsafe class GlProgram
{
    /// <summary>The texture unit of the shadow map; a material's textures take those after it.</summary>
    public const int ShadowUnit = 0;

    // Every vertex lands on one point outside the view.
    private const string DrawsNothing = """
        void main()
        {
        #ifdef VERTEX
            gl_Position = vec4(2.0, 2.0, 2.0, 1.0);
        #endif
        }
        """;

    private readonly GL _gl;
    private readonly int _localToWorld;
    private readonly int _normalToWorld;

    private GlProgram(GL gl, string source, string definitions)
    {
        _gl = gl;
        Handle = gl.CreateProgram();
        Attach(ShaderType.VertexShader, source, $"VERTEX {definitions}");
        Attach(ShaderType.FragmentShader, source, $"FRAGMENT {definitions}");
        gl.LinkProgram(Handle);
        if (gl.GetProgram(Handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(gl.GetProgramInfoLog(Handle));

        // Uniform calls act on the current program, so this must come before the sampler is set
        // here and before FindProperties assigns its units.
        gl.UseProgram(Handle);
        gl.Uniform1(gl.GetUniformLocation(Handle, "shadowMap"), ShadowUnit);
        _localToWorld = gl.GetUniformLocation(Handle, "localToWorld");
        _normalToWorld = gl.GetUniformLocation(Handle, "normalToWorld");
        Properties = FindProperties();
    }

    public uint Handle { get; }

    public Property[] Properties { get; }

    /// <summary>If the driver refuses the shader, logs that and returns a program that draws nothing.</summary>
    public static GlProgram Of(GL gl, Shader shader, string definitions)
    {
        try
        {
            // The line directive restarts the count after the common source, so the driver's
            // messages give line numbers within the shader's own text.
            return new(gl, $"{Shader.Find("common").Source}#line 1\n{shader.Source}", definitions);
        }
        catch (InvalidOperationException refusal)
        {
            Log.Error($"The driver refuses the shader {shader}: {refusal.Message.ReplaceLineEndings(" ").Trim()}");
            return new(gl, DrawsNothing, "");
        }
    }

    public void SetPose(Matrix4x4 localToWorld)
    {
        _gl.UniformMatrix4(_localToWorld, 1, false, (float*)&localToWorld);
        // The location is -1 when the linked program has no such active uniform, and the work
        // below would be wasted.
        if (_normalToWorld < 0)
            return;

        // The cofactors keep normals upright under any scale, and need no inverse.
        var (x, y, z) = (localToWorld.X.AsVector3(), localToWorld.Y.AsVector3(), localToWorld.Z.AsVector3());
        // A mirroring pose turns the cofactors round, and the sign turns them back: a scale of
        // (-1, 1, 1) gives the diagonal 1, -1, -1, which becomes -1, 1, 1. Lengths are not kept; a
        // uniform scale of 2 makes normals four times as long.
        var sign = MathF.CopySign(1, Vector3.Dot(Vector3.Cross(x, y), z));
        var rows = stackalloc[] { Vector3.Cross(y, z) * sign, Vector3.Cross(z, x) * sign, Vector3.Cross(x, y) * sign };
        _gl.UniformMatrix3(_normalToWorld, 1, false, (float*)rows);
    }

    private void Attach(ShaderType type, string source, string definitions)
    {
        // Empty entries are dropped, so "VERTEX " with no keywords after it yields one define. The
        // defines go after the version line, which GLSL requires to come first.
        var header = definitions.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"#define {name}\n");
        var stage = _gl.CreateShader(type);
        _gl.ShaderSource(stage, $"#version 330 core\n{string.Concat(header)}{source}");
        _gl.CompileShader(stage);
        if (_gl.GetShader(stage, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(_gl.GetShaderInfoLog(stage));

        _gl.AttachShader(Handle, stage);
        // A stage still attached is only marked for deletion, and goes when the program does.
        _gl.DeleteShader(stage);
    }

    private Property[] FindProperties()
    {
        List<Property> properties = [];
        var unit = ShadowUnit;
        for (uint i = 0; i < _gl.GetProgram(Handle, ProgramPropertyARB.ActiveUniforms); i++)
        {
            var name = _gl.GetActiveUniform(Handle, i, out _, out var type);
            if (!name.StartsWith('_'))
                continue;

            var location = _gl.GetUniformLocation(Handle, name);
            // Units count up from the one after the shadow map: the first texture gets 1, the
            // second 2. A seventh would get 7, which is GlTexture.ScratchUnit, where uploads
            // replace the binding.
            if (type == UniformType.Sampler2D)
                _gl.Uniform1(location, ++unit);
            properties.Add(new(Shader.PropertyId(name), type, type == UniformType.Sampler2D ? unit : location));
        }

        return [.. properties];
    }

    /// <param name="Slot">The uniform's location; for a texture, its unit.</param>
    public readonly record struct Property(int Id, UniformType Type, int Slot);
}
