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

    /// <summary>Brings the size and the pixels up to date.</summary>
    public void Refresh(Texture source)
    {
        if (_size != (source.Width, source.Height))
            Allocate(source);

        while (source is Collage collage && collage.Pending.TryDequeue(out var piece))
        {
            using var pixels = piece.Pixels;
            Write(new(piece.X, piece.Y, pixels.Width, pixels.Height), (void*)pixels.GetPixels());
        }
    }

    /// <summary>For a picture that is drawn once and then shown at any size.</summary>
    public void BuildMipmaps()
    {
        Bind();
        gl.GenerateMipmap(TextureTarget.Texture2D);
        FilterMipmaps();
    }

    /// <summary>Does the same without the driver's shaders, which a software renderer is slow to compile, in every run.</summary>
    /// <param name="drawItself">Fills the viewport with this texture, of which only the level before is then to be seen.</param>
    public void BuildMipmaps(Action drawItself)
    {
        var last = int.Log2(Math.Max(_size.Width, _size.Height));
        Bind();
        for (var level = 1; level <= last; level++)
            AllocateLevel(level);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        for (var level = 1; level <= last; level++)
        {
            ShowLevels(level - 1, level);
            Attach(level);
            gl.Viewport(0, 0, SizeAt(level).Width, SizeAt(level).Height);
            drawItself();
        }

        Attach(0);
        ShowLevels(0, last);
        FilterMipmaps();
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
        AllocateLevel(0);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, source.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, source.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        if (source is RenderTarget)
        {
            AttachAndClear();
        }
        else if (source is not Collage)
        {
            fixed (uint* pixels = source.Pixels)
                Write(new(0, 0, source.Width, source.Height), pixels);
        }
    }

    private (uint Width, uint Height) SizeAt(int level) =>
        ((uint)Math.Max(1, _size.Width >> level), (uint)Math.Max(1, _size.Height >> level));

    private void AllocateLevel(int level) => gl.TexImage2D(
        TextureTarget.Texture2D, level, InternalFormat.Rgba8, SizeAt(level).Width, SizeAt(level).Height, 0,
        PixelFormat.Rgba, PixelType.UnsignedByte, null);

    private void Write(PixelRegion region, void* pixels)
    {
        Bind();
        gl.TexSubImage2D(
            TextureTarget.Texture2D, 0, region.X, region.Y, (uint)region.Width, (uint)region.Height,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
    }

    private void ShowLevels(int first, int last)
    {
        Bind();
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBaseLevel, first);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, last);
    }

    private void FilterMipmaps()
    {
        Set(TextureParameterName.TextureMinFilter, GLEnum.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.5f);
    }

    private void Attach(int level) =>
        gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, Handle, level);

    // A target may be first met as some material's texture, in the middle of another target's pass.
    private void AttachAndClear()
    {
        var interrupted = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding);
        var scissored = gl.IsEnabled(EnableCap.ScissorTest);
        Framebuffer = Framebuffer == 0 ? gl.GenFramebuffer() : Framebuffer;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        Attach(0);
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
