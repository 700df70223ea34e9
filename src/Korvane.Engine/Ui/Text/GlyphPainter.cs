using SkiaSharp;

namespace Korvane.Engine.Ui;

/// <summary>One raster of a character. All are pixels: its size, its shift to the right, and how far it is thickened.</summary>
internal readonly record struct GlyphKey(char Character, FontWeight Weight, float Size, float Shift, float Spread);

/// <summary>Rasterises a glyph in white.</summary>
internal sealed class GlyphPainter : IDisposable
{
    // Up to this size stems and the tops of letters are drawn towards whole pixels.
    private const float LargestHintedSize = 36;

    private readonly GlyphKey _key;
    private readonly string _text;
    private readonly SKFont _font;
    private readonly SKPaint _paint;

    public GlyphPainter(GlyphKey key)
    {
        _key = key;
        _text = key.Character.ToString();
        _font = new(Typeface.Of(key.Weight).Outlines, key.Size)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = key.Size <= LargestHintedSize ? SKFontHinting.Slight : SKFontHinting.None,
        };
        _paint = new()
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = key.Spread > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = 2 * key.Spread,
            StrokeJoin = SKStrokeJoin.Round,
        };

        _font.MeasureText(_text, out var ink);
        var margin = new Vector2(key.Spread + 1);
        var (min, max) = (new Vector2(ink.Left, -ink.Bottom) - margin, new Vector2(ink.Right + key.Shift, -ink.Top) + margin);
        if (ink is { Width: > 0, Height: > 0 })
        {
            Bounds = Rect.Between(
                Vector2.Round(min, MidpointRounding.ToNegativeInfinity), Vector2.Round(max, MidpointRounding.ToPositiveInfinity));
        }
    }

    /// <summary>Whole pixels round the origin, with y up; empty for a glyph without ink.</summary>
    public Rect Bounds { get; }

    /// <summary>Fills a block of pixels whose first row is the glyph's top: hinting needs it upright.</summary>
    public void Paint(SKCanvas canvas) =>
        canvas.DrawText(_text, _key.Shift - Bounds.X, Bounds.Max.Y, SKTextAlign.Left, _font, _paint);

    public void Dispose()
    {
        _font.Dispose();
        _paint.Dispose();
    }
}
