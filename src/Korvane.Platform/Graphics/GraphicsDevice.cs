/*
 * Turns materials, meshes and textures into OpenGL state and draws, compiling programs and
 * uploading copies on first use. A caller sets the view with SetView, then calls Use to select a
 * program and fill its uniforms, SetPose to place the object, and Draw on the mesh that Uploaded
 * returns. Cover needs no mesh, as the shader makes its own vertices. _shader and _program
 * remember what is in force so that Select can skip repeated changes; whatever alters that state
 * elsewhere must make them forget it, as ResetDepthWrite does.
 */
using Silk.NET.OpenGL;
using Shader = Korvane.Engine.Rendering.Shader;
using Texture = Korvane.Engine.Rendering.Texture;

namespace Korvane.Platform.Graphics;

/// <summary>Draws the engine's meshes and materials with OpenGL. Everything it makes dies with the context.</summary>
internal sealed unsafe class GraphicsDevice
{
    /// <summary>
    /// Looked for anywhere in the driver's renderer name, with case counting.
    /// </summary>
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "Software", "Basic Render"];

    /// <summary>
    /// The fallback for a refused shader is kept here too, so a variant is compiled, and its
    /// refusal logged, only once.
    /// </summary>
    private readonly Dictionary<(Shader Shader, string Keywords), GlProgram> _programs = [];
    private readonly GpuCache<Mesh, GlMesh> _meshes;
    private readonly GpuCache<Texture, GlTexture> _textures;
    private readonly uint _viewBuffer;
    /// <summary>
    /// A core context refuses to draw without a vertex array bound, even if the shader reads no
    /// attributes.
    /// </summary>
    private readonly uint _noVertices;
    private Shader? _shader;
    private GlProgram? _program;

    public GraphicsDevice(GL gl, bool fullQuality)
    {
        Gl = gl;
        IsSoftware = !fullQuality && SoftwareRenderers.Any(gl.GetStringS(StringName.Renderer).Contains);
        _meshes = new(mesh => new(gl, mesh));
        // The copy starts empty; Uploaded calls Refresh, which allocates it and writes the pixels.
        _textures = new(_ => new(gl));
        _viewBuffer = gl.GenBuffer();
        _noVertices = gl.GenVertexArray();

        // This also binds the buffer to the general uniform target, which SetView writes through
        // without binding anything itself.
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, _viewBuffer);
        gl.DepthFunc(DepthFunction.Lequal);
        // Colours arrive already multiplied by alpha: alpha 1 replaces what is there, and alpha 0
        // adds to it.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public GL Gl { get; }

    /// <summary>The processor fills the pixels, so the cheaper kinds of smoothing are used.</summary>
    public bool IsSoftware { get; }

    public GlMesh Uploaded(Mesh mesh)
    {
        var copy = _meshes[mesh];
        // DropIdleMeshes frees the meshes whose mark is not the current frame.
        copy.LastUsed = Frame.Count;
        return copy;
    }

    public GlTexture Uploaded(Texture texture)
    {
        var copy = _textures[texture];
        // Runs on every request, so that a changed size or the waiting pieces of a collage reach
        // the driver before the texture is used.
        copy.Refresh(texture);
        return copy;
    }

    public void SetView(ViewBlock view) =>
        Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(ViewBlock), &view, BufferUsageARB.StreamDraw);

    public void Clear(Color color)
    {
        ResetDepthWrite();
        // Premultiplied like the shaders' output: (1, 0.5, 0) at alpha 0.5 clears to (0.5, 0.25,
        // 0, 0.5).
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public void ClearDepth()
    {
        ResetDepthWrite();
        Gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Use(Material material) => Use(material, material.MainTexture);

    public void Use(Material material, Texture? mainTexture)
    {
        var program = Select(material.Shader, material.Keywords);
        // All are set again on every use, since materials that share a program may hold different
        // values.
        foreach (var (id, type, slot) in program.Properties)
        {
            switch (type)
            {
                case UniformType.Float:
                    Gl.Uniform1(slot, material.GetFloat(id));
                    break;
                case UniformType.FloatVec4:
                    Gl.Uniform4(slot, material.GetVector(id));
                    break;
                case UniformType.FloatMat4:
                    var matrix = material.GetMatrix(id);
                    Gl.UniformMatrix4(slot, 1, false, (float*)&matrix);
                    break;
                case UniformType.Sampler2D:
                    // The argument takes the place of the material's own main texture, even when
                    // it is null, and null ends up as white. Cover without a texture therefore
                    // shows white, not the material's picture.
                    var texture = id == Material.MainTextureId ? mainTexture : material.GetTexture(id);
                    Bind(slot, Uploaded(texture ?? Texture.White).Handle);
                    break;
            }
        }
    }

    public void Bind(int unit, uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>Places what is drawn next with the material in use.</summary>
    public void SetPose(in Matrix4x4 localToWorld)
    {
        _program?.SetPose(localToWorld);
        // Front faces run clockwise; a negative determinant mirrors the mesh and reverses its
        // winding, so culling would otherwise remove the wrong side.
        Gl.FrontFace(localToWorld.GetDeterminant() < 0 ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    /// <summary>Lets a software renderer fill the pixels of what it has so far while this thread goes on.</summary>
    public void BeginFilling()
    {
        if (IsSoftware)
            Gl.Flush();
    }

    /// <summary>Runs a material whose shader makes its own triangle over the whole view.</summary>
    public void Cover(Material material, Texture? mainTexture = null)
    {
        Use(material, mainTexture);
        Gl.BindVertexArray(_noVertices);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Drop(Texture texture) => _textures.Drop(texture);

    public void Sweep()
    {
        _meshes.Sweep();
        _textures.Sweep();
    }

    /// <summary>The content keeps its meshes for good, but the driver need not hold a second copy of every island.</summary>
    public void DropIdleMeshes() => _meshes.Sweep(static mesh => mesh.LastUsed != Frame.Count);

    private GlProgram Select(Shader shader, string keywords)
    {
        // SOFTWARE can stay out of the key because IsSoftware never changes for a device.
        if (!_programs.TryGetValue((shader, keywords), out var program))
            _programs[(shader, keywords)] = program = GlProgram.Of(Gl, shader, IsSoftware ? $"SOFTWARE {keywords}" : keywords);

        if (program != _program)
            Gl.UseProgram(program.Handle);
        // Variants of one shader share these settings, so a change of keywords alone switches the
        // program and nothing here.
        if (shader != _shader)
        {
            // Every shader gives premultiplied colours, so one blend function serves alpha and additive alike.
            Switch(EnableCap.Blend, shader.Blending != Blending.Opaque);
            Switch(EnableCap.CullFace, !shader.IsTwoSided);
            Switch(EnableCap.DepthTest, !shader.IgnoresDepth);
            // Blended surfaces are tested against depth but do not write it, so they hide nothing
            // drawn after them.
            Gl.DepthMask(shader.Blending == Blending.Opaque);
        }

        _shader = shader;
        _program = program;
        return program;
    }

    private void ResetDepthWrite()
    {
        // OpenGL clears depth only while depth writes are on, and a blended shader leaves them
        // off. Forgetting the shader makes the next Select set the mask again, even for the same
        // shader.
        Gl.DepthMask(true);
        _shader = null;
    }

    private void Switch(EnableCap feature, bool on)
    {
        if (on)
            Gl.Enable(feature);
        else
            Gl.Disable(feature);
    }
}
