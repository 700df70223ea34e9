namespace Korvane.Engine.Rendering;

/// <summary>A texture that cameras and command lists draw into. Its picture exists only on the platform's side.</summary>
public class RenderTarget(int width, int height) : Texture(Math.Max(1, width), Math.Max(1, height))
{
    /// <summary>What a command list has asked for; the platform draws it before the target is next read.</summary>
    public RecordedPass Pending { get; } = new();

    /// <summary>Changes the size, which loses the picture.</summary>
    public void Resize(int width, int height) => (Width, Height) = (Math.Max(1, width), Math.Max(1, height));

    /// <summary>Throws the picture away, leaving the target transparent.</summary>
    public void Release() => Pending.Restart(Color.Clear);
}
