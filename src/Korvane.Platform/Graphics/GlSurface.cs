using Silk.NET.OpenGL;

namespace Korvane.Platform.Graphics;

/// <summary>What drawing into a target needs: a depth buffer and, with several samples a pixel, their colours.</summary>
internal sealed class GlSurface(GL gl, int samples) : IDisposable
{
    private readonly uint _framebuffer = gl.GenFramebuffer();
    private readonly uint _color = gl.GenRenderbuffer();
    private readonly uint _depth = gl.GenRenderbuffer();
    private (int Width, int Height, uint Texture) _setUpFor;

    public void Begin(RenderTarget target, GlTexture texture)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer);
        gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        if (_setUpFor == (target.Width, target.Height, texture.Handle))
            return;

        _setUpFor = (target.Width, target.Height, texture.Handle);
        Attach(_depth, InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment);
        if (samples > 0)
            Attach(_color, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
        else
            gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, texture.Handle, 0);
    }

    /// <summary>Leaves the picture in the target's texture.</summary>
    public void End(GlTexture texture)
    {
        if (samples == 0)
            return;

        var (width, height, _) = _setUpFor;
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, texture.Framebuffer);
        gl.BlitFramebuffer(
            0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(_framebuffer);
        gl.DeleteRenderbuffer(_color);
        gl.DeleteRenderbuffer(_depth);
    }

    private void Attach(uint buffer, InternalFormat format, FramebufferAttachment attachment)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)_setUpFor.Width, (uint)_setUpFor.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, buffer);
    }
}
