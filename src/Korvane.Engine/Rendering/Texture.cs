namespace Korvane.Engine.Rendering;

/// <summary>A block of pixels, counted from the texture's first row and column.</summary>
public readonly record struct PixelRegion(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public bool Overlaps(PixelRegion other) =>
        X < other.X + other.Width && other.X < X + Width && Y < other.Y + other.Height && other.Y < Y + Height;
}

/// <summary>A picture in memory. The platform copies its pixels once, when it is first drawn.</summary>
public class Texture(int width, int height)
{
    public static Texture White { get; } = Painted(4, 4, _ => Color.White);

    public string Name { get; set; } = "";

    public int Width { get; private protected set; } = width;

    public int Height { get; private protected set; } = height;

    public Vector2 Size => new(Width, Height);

    /// <summary>Whether coordinates outside 0..1 wrap round instead of stopping at the edge.</summary>
    public bool Repeats { get; init; }

    /// <summary>Rows of R, G, B, A bytes with premultiplied alpha; the first row lies at v = 0.</summary>
    public uint[] Pixels => field ??= new uint[Width * Height];

    /// <summary>Makes a texture from the straight colour at each pixel centre's (u, v).</summary>
    public static Texture Painted(int width, int height, Func<Vector2, Color> colorAt, bool repeats = false)
    {
        var texture = new Texture(width, height) { Repeats = repeats };
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var color = colorAt(new Vector2(x + 0.5f, y + 0.5f) / texture.Size);
                var alpha = Maths.Clamp01(color.A);
                texture.Pixels[y * width + x] = (color * new Color(alpha, alpha, alpha)).Pack();
            }
        }

        return texture;
    }
}
