using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;

namespace Korvane.Platform.Graphics;

/// <summary>One compiled variant of a shader.</summary>
internal sealed unsafe class GlProgram
{
    /// <summary>The texture unit of the shadow map; a material's textures take those after it.</summary>
    public const int ShadowUnit = 0;

    private readonly GL _gl;
    private readonly int _localToWorld;
    private readonly int _normalToWorld;

    public GlProgram(GL gl, Shader shader, string definitions)
    {
        _gl = gl;
        Handle = gl.CreateProgram();
        Attach(ShaderType.VertexShader, shader, $"VERTEX {definitions}");
        Attach(ShaderType.FragmentShader, shader, $"FRAGMENT {definitions}");
        gl.LinkProgram(Handle);
        if (gl.GetProgram(Handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The shader {shader} does not link: {gl.GetProgramInfoLog(Handle)}");

        gl.UseProgram(Handle);
        gl.Uniform1(gl.GetUniformLocation(Handle, "shadowMap"), ShadowUnit);
        _localToWorld = gl.GetUniformLocation(Handle, "localToWorld");
        _normalToWorld = gl.GetUniformLocation(Handle, "normalToWorld");
        Properties = FindProperties();
    }

    public uint Handle { get; }

    public Property[] Properties { get; }

    public void SetPose(Matrix4x4 localToWorld)
    {
        _gl.UniformMatrix4(_localToWorld, 1, false, (float*)&localToWorld);
        if (_normalToWorld < 0)
            return;

        // The cofactors keep normals upright under any scale, and need no inverse.
        var (x, y, z) = (localToWorld.X.AsVector3(), localToWorld.Y.AsVector3(), localToWorld.Z.AsVector3());
        var sign = MathF.CopySign(1, Vector3.Dot(Vector3.Cross(x, y), z));
        var rows = stackalloc[] { Vector3.Cross(y, z) * sign, Vector3.Cross(z, x) * sign, Vector3.Cross(x, y) * sign };
        _gl.UniformMatrix3(_normalToWorld, 1, false, (float*)rows);
    }

    private void Attach(ShaderType type, Shader shader, string definitions)
    {
        var header = definitions.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"#define {name}\n");
        var stage = _gl.CreateShader(type);
        var common = Shader.Find("common").Source;
        _gl.ShaderSource(stage, $"#version 330 core\n{string.Concat(header)}{common}#line 1\n{shader.Source}");
        _gl.CompileShader(stage);
        if (_gl.GetShader(stage, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"The shader {shader} does not compile: {_gl.GetShaderInfoLog(stage)}");

        _gl.AttachShader(Handle, stage);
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
            if (type == UniformType.Sampler2D)
                _gl.Uniform1(location, ++unit);
            properties.Add(new(Shader.PropertyId(name), type, type == UniformType.Sampler2D ? unit : location));
        }

        return [.. properties];
    }

    /// <param name="Slot">The uniform's location; for a texture, its unit.</param>
    public readonly record struct Property(int Id, UniformType Type, int Slot);
}
