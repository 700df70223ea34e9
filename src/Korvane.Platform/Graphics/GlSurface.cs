using Silk.NET.OpenGL;

namespace Korvane.Platform.Graphics;

/// <summary>What drawing into a target needs: a depth buffer and, with several samples a pixel, their colours.</summary>
internal sealed class GlSurface(GraphicsDevice device, bool isMultisampled) : IDisposable
{
    // As many as resolve.glsl reads.
    private const uint Samples = 4;

    // A blit would do the same, but a software renderer compiles its own shaders anew in every run, and takes long over it.
    private static readonly Material Resolve = new("resolve");

    private readonly GL _gl = device.Gl;
    private readonly uint _framebuffer = device.Gl.GenFramebuffer();
    private readonly uint _samples = device.Gl.GenTexture();
    private readonly uint _depth = device.Gl.GenRenderbuffer();
    private (int Width, int Height, uint Texture) _setUpFor;

    /// <summary>As asked for, if the driver can: OpenGL promises four samples for the depth, but one for a texture.</summary>
    public bool IsMultisampled { get; } = isMultisampled && device.Gl.GetInteger(GetPName.MaxColorTextureSamples) >= Samples;

    /// <summary>The frame that last drew with it.</summary>
    public int LastUsed { get; private set; }

    public void Begin(RenderTarget target, GlTexture texture)
    {
        LastUsed = Frame.Count;
        var (width, height) = ((uint)target.Width, (uint)target.Height);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer);
        _gl.Viewport(0, 0, width, height);
        if (_setUpFor == (target.Width, target.Height, texture.Handle))
            return;

        _setUpFor = (target.Width, target.Height, texture.Handle);
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _depth);
        _gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer, IsMultisampled ? Samples : 0, InternalFormat.DepthComponent24, width, height);
        _gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, _depth);

        if (IsMultisampled)
        {
            BindSamples();
            _gl.TexImage2DMultisample(TextureTarget.Texture2DMultisample, Samples, InternalFormat.Rgba8, width, height, true);
        }

        _gl.FramebufferTexture(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, IsMultisampled ? _samples : texture.Handle, 0);
    }

    /// <summary>Leaves the picture in the target's texture.</summary>
    public void End(GlTexture texture)
    {
        if (!IsMultisampled)
            return;

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, texture.Framebuffer);
        BindSamples();
        device.Cover(Resolve);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_framebuffer);
        _gl.DeleteTexture(_samples);
        _gl.DeleteRenderbuffer(_depth);
    }

    // A sampler that was given no unit reads the first.
    private void BindSamples()
    {
        _gl.ActiveTexture(TextureUnit.Texture0);
        _gl.BindTexture(TextureTarget.Texture2DMultisample, _samples);
    }
}
