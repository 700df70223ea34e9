using SkiaSharp;

namespace Korvane.Content.Interface;

/// <summary>The surfaces that the kit is made of. White ones are meant to be tinted.</summary>
public static class Skins
{
    /// <summary>The dark band that gives a button its thickness.</summary>
    public const float ButtonLip = 6;

    private static readonly Dictionary<(Color, float), Sprite> Buttons = [];
    private static readonly Dictionary<Color, Sprite> Cards = [];
    private static readonly Dictionary<(float, float), Sprite> Shapes = [];

    public static Sprite Panel { get; } =
        Slab(Palette.Panel.Lighter(0.045f), Palette.Panel, Palette.Line, radius: 24, shadow: 32);

    public static Sprite Card { get; } = CardIn(Palette.Card);

    /// <summary>A sunken area for lists, bars and pictures.</summary>
    public static Sprite Well { get; } = Slab(Palette.Ink, Palette.Ink.Lighter(0.015f), Palette.Card, radius: 16, shadow: 0);

    /// <summary>The blue ground behind the model or the picture that a dialog is about.</summary>
    public static Sprite Showcase { get; } = Slab(Color.Hex(0x27507A), Color.Hex(0x1A3350), Palette.Line, radius: 16, shadow: 0);

    /// <summary>A dark plate that lets a little of the world through.</summary>
    public static Sprite Glass { get; } =
        Slab(Palette.Card.WithAlpha(0.92f), Palette.Panel.WithAlpha(0.92f), Palette.Line.Lighter(0.1f), radius: 16, shadow: 8);

    /// <summary>Its like for numbers, with which nothing behind it must mix.</summary>
    public static Sprite Plate { get; } = Slab(Palette.Card, Palette.Panel, Palette.Line.Lighter(0.1f), radius: 16, shadow: 8);

    /// <summary>White, with round ends at any height.</summary>
    public static Sprite Pill { get; } = Rounded(48);

    /// <summary>A white pill with a highlight along its top.</summary>
    public static Sprite Gloss { get; } = new(new(72, 64), (canvas, size) =>
        Fill(canvas, new(Box(size), 32), Vertical(size, Color.White, Color.White, Color.White.Darker(0.28f))))
    {
        Border = new(32, 31),
    };

    public static Sprite Disc { get; } = new(new(128), (canvas, size) => Fill(canvas, new(Box(size), 64), Flat(Color.White)));

    public static Sprite Ring { get; } =
        new(new(128), (canvas, size) => Stroke(canvas, new(Box(size), 64), Flat(Color.White), 12));

    /// <summary>White in the middle, fading to nothing.</summary>
    public static Sprite Glow { get; } =
        new(new(128), (canvas, size) => Fill(canvas, new(Box(size)), Radial(size, 1, 0.42f, 0.1f, 0)));

    /// <summary>White at the edges of the screen, clear in its middle.</summary>
    public static Sprite Vignette { get; } =
        Soft((canvas, size) => Fill(canvas, new(Box(size)), Radial(size, 0, 0, 0, 0.25f, 0.8f)));

    /// <summary>White at the bottom, clear at the top.</summary>
    public static Sprite Fade { get; } =
        Soft((canvas, size) => Fill(canvas, new(Box(size)), Vertical(size, Color.White.WithAlpha(0), Color.White)));

    /// <summary>A white sunburst for what has just been won.</summary>
    public static Sprite Rays { get; } = new(new Sprite(new(512), PaintRays).Texture);

    /// <summary>What a full-screen window stands on.</summary>
    public static Sprite Backdrop { get; } = Soft((canvas, size) => Fill(canvas, new(Box(size)), SKShader.CreateRadialGradient(
        new(size.X / 2, size.Y * 0.42f),
        size.X * 0.72f,
        Colors(Color.Hex(0x2B4866), Color.Hex(0x1A2B3E), Palette.Ink),
        SKShaderTileMode.Clamp)));

    /// <summary>A white rounded rectangle.</summary>
    public static Sprite Rounded(float radius) => Frame(radius, thickness: 0);

    /// <summary>The white outline of a rounded rectangle.</summary>
    public static Sprite Frame(float radius = 16, float thickness = 4) => Cached(Shapes, (radius, thickness), () =>
        new(new(2 * radius + 8), (canvas, size) =>
        {
            if (thickness > 0)
                Stroke(canvas, new(Box(size), radius), Flat(Color.White), thickness);
            else
                Fill(canvas, new(Box(size), radius), Flat(Color.White));
        })
        {
            Border = radius + 1,
            IsHollow = thickness > 0,
        });

    public static Sprite CardIn(Color color) =>
        Cached(Cards, color, () => Slab(color.Lighter(0.07f), color.Darker(0.06f), color.Lighter(0.2f), radius: 16, shadow: 10));

    public static Sprite Button(Color color, bool pressed = false)
    {
        var lip = pressed ? 2 : ButtonLip;
        return Cached(Buttons, (color, lip), () => ButtonWithLip(color, lip));
    }

    /// <summary>A painted gradient, which is as good stretched as rasterised at the size of the screen.</summary>
    public static Sprite Soft(SpritePainter painter) => new(new Sprite(new(256), painter).Texture);

    private static Sprite ButtonWithLip(Color color, float lip) => new(new(56, 96), (canvas, size) =>
    {
        var body = new SKRect(0, ButtonLip - lip, size.X, size.Y);
        Fill(canvas, new(body, 16), Flat(Palette.Ink));
        body.Inflate(-2, -2);
        Fill(canvas, new(body, 14), Flat(color.Darker(0.4f)));
        body.Bottom -= lip;
        Fill(canvas, new(body, 14), Vertical(size, color.Lighter(0.16f), color, color.Darker(0.12f)));
        var sheen = Vertical(size, Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0.1f), Color.White.WithAlpha(0.08f));
        Stroke(canvas, new(body, 14), sheen, 2);
    })
    {
        Border = new(20, 24),
    };

    private static Sprite Slab(Color top, Color bottom, Color edge, float radius, float shadow) =>
        new(new Vector2(2 * radius + 4 * shadow + 8) + new Vector2(0, 64), (canvas, size) =>
        {
            var shape = new SKRoundRect(SKRect.Inflate(Box(size), -shadow, -shadow), radius);
            if (shadow > 0)
                PaintShadow(canvas, shape, shadow);
            Fill(canvas, shape, Vertical(size, top, bottom));
            Stroke(canvas, shape, Vertical(size, edge, Color.Lerp(edge, bottom, 0.55f)), 2);
        })
        {
            Border = radius + shadow * 1.5f + 1,
            Bleed = shadow,
        };

    private static void PaintShadow(SKCanvas canvas, SKRoundRect shape, float reach)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, reach / 3.4f);
        using var paint = new SKPaint { Color = new(0, 0, 0, 120), MaskFilter = blur };
        canvas.Save();
        canvas.ClipRoundRect(shape, SKClipOperation.Difference);
        canvas.Translate(0, reach / 4);
        canvas.DrawRoundRect(shape, paint);
        canvas.Restore();
    }

    private static void PaintRays(SKCanvas canvas, Vector2 size)
    {
        const int count = 14;
        using var paint = Brush(Radial(size, 1, 0.45f, 0));
        for (var ray = 0; ray < count; ray++)
            canvas.DrawArc(Box(size), ray * 360f / count, ray % 2 == 0 ? 14 : 8, useCenter: true, paint);
    }

    private static void Fill(SKCanvas canvas, SKRoundRect shape, SKShader shader)
    {
        using var paint = Brush(shader);
        canvas.DrawRoundRect(shape, paint);
    }

    private static void Stroke(SKCanvas canvas, SKRoundRect shape, SKShader shader, float width)
    {
        using var paint = Brush(shader);
        (paint.IsStroke, paint.StrokeWidth) = (true, width);
        using var inner = new SKRoundRect(shape);
        inner.Deflate(width / 2, width / 2);
        canvas.DrawRoundRect(inner, paint);
    }

    /// <summary>A paint that holds the only reference to its shader.</summary>
    private static SKPaint Brush(SKShader shader)
    {
        using (shader)
            return new() { Shader = shader, IsAntialias = true };
    }

    private static SKRect Box(Vector2 size) => SKRect.Create(size.X, size.Y);

    private static SKShader Flat(Color color) => SKShader.CreateColor(Colors(color)[0]);

    private static SKShader Vertical(Vector2 size, params Color[] stops) =>
        SKShader.CreateLinearGradient(default, new(0, size.Y), Colors(stops), SKShaderTileMode.Clamp);

    private static SKShader Radial(Vector2 size, params float[] alphas) => SKShader.CreateRadialGradient(
        new(size.X / 2, size.Y / 2), size.X / 2, Colors([.. alphas.Select(Color.White.WithAlpha)]), SKShaderTileMode.Clamp);

    private static SKColor[] Colors(params Color[] colors) => [.. colors.Select(c => (SKColor)new SKColorF(c.R, c.G, c.B, c.A))];

    private static Sprite Cached<TKey>(Dictionary<TKey, Sprite> cache, TKey key, Func<Sprite> make) where TKey : notnull =>
        cache.TryGetValue(key, out var sprite) ? sprite : cache[key] = make();
}
