using SkiaSharp;

namespace Korvane.Engine.Rendering;

/// <summary>
/// A texture that is put together on the platform's side, and keeps no pixels here. Where no piece lies it holds anything.
/// </summary>
public sealed class Collage(int width, int height) : Texture(width, height)
{
    /// <summary>The platform copies these in, and disposes of them, before the texture is next read.</summary>
    public Queue<(int X, int Y, SKBitmap Pixels)> Pending { get; } = [];
}
