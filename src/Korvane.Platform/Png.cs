/*
 * Copies a texture into a Skia bitmap with its rows turned upside down, then encodes that to disk
 * as PNG.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Korvane.Platform;

public static class Png
{
    /// <summary>Writes a picture whose first row is its bottom, making the folder if need be.</summary>
    public static void Save(Texture picture, string path)
    {
        using var bitmap = new SKBitmap(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        // Seen as uints, one element is one pixel, so the offsets below count pixels, not bytes.
        var rows = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        // Of 3 rows, row 0 lands in row 2, and row 2 in row 0.
        for (var y = 0; y < picture.Height; y++)
            picture.Pixels.AsSpan(y * picture.Width, picture.Width).CopyTo(rows[((picture.Height - 1 - y) * picture.Width)..]);

        var file = new FileInfo(path);
        file.Directory?.Create();
        // Empties a file that already exists at this path.
        using var stream = file.Create();
        if (!bitmap.Encode(stream, SKEncodedImageFormat.Png, quality: 100))
            throw new IOException($"The picture could not be written to {path}.");
    }
}
