using Silk.NET.OpenGL;
using Texture = Korvane.Engine.Rendering.Texture;

namespace Korvane.Platform.Graphics;

/// <summary>The driver's side of a texture or a render target.</summary>
internal sealed unsafe class GlTexture(GL gl) : IDisposable
{
    /// <summary>A unit that no shader samples, so that an upload disturbs no binding.</summary>
    public const TextureUnit ScratchUnit = TextureUnit.Texture7;

    private (int Width, int Height) _size;

    public uint Handle { get; } = gl.GenTexture();

    /// <summary>0 unless the texture is a render target.</summary>
    public uint Framebuffer { get; private set; }

    /// <summary>False for a target that has had nothing but clears since its last picture.</summary>
    public bool HasPicture { get; set; }

    /// <summary>Brings the size, and the pixels of a texture in memory, up to date.</summary>
    public void Refresh(Texture source)
    {
        var dirty = source.TakeDirtyRegion();
        if (_size != (source.Width, source.Height))
        {
            Allocate(source);
            dirty = new(0, 0, source.Width, source.Height);
        }

        if (dirty.IsEmpty || source is RenderTarget)
            return;

        Bind();
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, source.Width);
        fixed (uint* first = &source.Pixels[dirty.Y * source.Width + dirty.X])
        {
            gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, dirty.X, dirty.Y, (uint)dirty.Width, (uint)dirty.Height,
                PixelFormat.Rgba, PixelType.UnsignedByte, first);
        }

        source.MarkUploaded();
    }

    /// <summary>For a picture that is drawn once and then shown at any size.</summary>
    public void BuildMipmaps()
    {
        Bind();
        gl.GenerateMipmap(TextureTarget.Texture2D);
        Set(TextureParameterName.TextureMinFilter, GLEnum.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.5f);
    }

    public void Dispose()
    {
        gl.DeleteTexture(Handle);
        gl.DeleteFramebuffer(Framebuffer);
    }

    private void Allocate(Texture source)
    {
        _size = (source.Width, source.Height);
        HasPicture = false;
        Bind();
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)source.Width, (uint)source.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, source.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, source.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        if (source is RenderTarget)
            AttachAndClear();
    }

    // A target may be first met as some material's texture, in the middle of another target's pass.
    private void AttachAndClear()
    {
        var interrupted = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding);
        var scissored = gl.IsEnabled(EnableCap.ScissorTest);
        Framebuffer = Framebuffer == 0 ? gl.GenFramebuffer() : Framebuffer;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, Handle, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, interrupted);
        if (scissored)
            gl.Enable(EnableCap.ScissorTest);
    }

    private void Bind()
    {
        gl.ActiveTexture(ScratchUnit);
        gl.BindTexture(TextureTarget.Texture2D, Handle);
    }

    private void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
}
