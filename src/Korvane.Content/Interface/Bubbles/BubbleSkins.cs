/*
 * Paints the sprites for bubbles with Skia: a pin in a given colour and a white tail for plates.
 * Pin keeps one sprite for each colour and returns it again on later calls, while PaintPin draws
 * the outline, the rim and the head over each other in that order.
 */
using SkiaSharp;

namespace Korvane.Content.Interface;

/// <summary>The map pins that bubbles are made of.</summary>
internal static class BubbleSkins
{
    /// <summary>
    /// The width is also the head's height, and the other 20 are for the point. PaintPin's path is
    /// written in numbers for this size, so the two must change together.
    /// </summary>
    public static readonly Vector2 PinSize = new(96, 116);

    private const float Outline = 4;
    private const float Rim = 6;

    private static readonly Dictionary<Color, Sprite> Pins = [];

    /// <summary>A round head in a white rim, on a point at the middle of the bottom edge.</summary>
    public static Sprite Pin(Color color) =>
        Pins.TryGetValue(color, out var pin) ? pin : Pins[color] = new(PinSize, (canvas, size) => PaintPin(canvas, size, color));

    /// <summary>The point under a plate, in the plate's colours.</summary>
    public static Sprite Tail { get; } = new(new(32, 18), (canvas, size) =>
    {
        using var path = SKPath.ParseSvgPathData($"M0 0H{size.X}L{size.X / 2} {size.Y}Z");
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawPath(path, paint);
    });

    private static void PaintPin(SKCanvas canvas, Vector2 size, Color color)
    {
        var center = new SKPoint(size.X / 2, size.X / 2);
        // Starts at the tip, goes up the left side, round the head on a radius of 44 about (48,
        // 48), and back down.
        using var drop = SKPath.ParseSvgPathData("M48 111 30 88.2A44 44 0 1 1 66 88.2Z");
        // The stroke is centred on the path, so half of its 7 lies outside: 44 + 3.5 = 47.5, just
        // inside the half width of 48. Round joins keep the tip from spiking past the lower edge.
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = 2 * Outline - 1 };
        using var rim = Vertical(size.Y, Color.White, Palette.Muted.Lighter(0.4f));
        using var head = Vertical(size.X, color.Lighter(0.18f), color.Darker(0.22f));

        (paint.Style, paint.Color) = (SKPaintStyle.Stroke, ToSkia(Palette.Ink));
        canvas.DrawPath(drop, paint);
        (paint.Style, paint.Shader) = (SKPaintStyle.Fill, rim);
        // Covers the inner half of the stroke, so this must come after it.
        canvas.DrawPath(drop, paint);
        paint.Shader = head;
        // The radius is 48 - 4 - 6 = 38, which leaves 6 of the white rim inside the path's 44.
        canvas.DrawCircle(center, center.X - Outline - Rim, paint);
    }

    private static SKShader Vertical(float height, Color top, Color bottom) =>
        SKShader.CreateLinearGradient(default, new(0, height), [ToSkia(top), ToSkia(bottom)], SKShaderTileMode.Clamp);

    private static SKColor ToSkia(Color color) => (SKColor)new SKColorF(color.R, color.G, color.B, color.A);
}
