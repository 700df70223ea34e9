using Korvane.Engine.Rendering;
using SkiaSharp;

namespace Korvane.Engine.Ui;

/// <summary>Where a raster lies. A glyph's <paramref name="Bounds"/> are its pixels round its origin, with y up.</summary>
internal readonly record struct Patch(Texture Texture, Rect Uv, Rect Bounds = default);

/// <summary>
/// Packs rasterised sprites and glyphs onto the shelves of a few pages, so that the interface draws in few batches.
/// What is too large gets a texture of its own for as long as it is drawn.
/// </summary>
internal sealed class Atlas
{
    private const int PageWidth = 2048;
    private const int PageHeight = 512;
    private const int LargestArea = 256 * 256;
    private const int Gutter = 1;
    private const int WhiteSide = 4;
    private const int DrawingsKeptUnused = 300;

    // With more than these, most rasters are of sizes that are no longer shown, and the atlas starts afresh.
    private const int MostPages = 12;

    // If one frame alone needs that many, starting afresh every frame would rasterise everything every frame.
    private const int LeastDrawingsBetweenClears = 60;

    private readonly List<Shelf> _shelves = [];
    private readonly Dictionary<GlyphKey, Patch> _glyphs = [];
    private readonly Dictionary<(Sprite, int, int), Patch> _sprites = [];
    private readonly Dictionary<(Sprite Sprite, int, int), (Patch Patch, int LastDrawing)> _loose = [];
    private int _pages;
    private int _drawing;
    private int _clearedAt = -LeastDrawingsBetweenClears;

    public Atlas() => AddWhite();

    /// <summary>For plain colours.</summary>
    public Patch White { get; private set; }

    /// <summary>Paints a block of pixels that lie in rows of <paramref name="rowBytes"/>.</summary>
    public static void Paint(nint first, int rowBytes, int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(Format(width, height), first, rowBytes);
        Log.Guard(paint, surface.Canvas);
    }

    /// <summary>Patches handed out before this call may no longer be used.</summary>
    public void BeginDrawing()
    {
        _drawing++;
        if (_pages > MostPages && _drawing - _clearedAt >= LeastDrawingsBetweenClears)
            Clear();

        foreach (var (key, entry) in _loose)
        {
            if (_drawing - entry.LastDrawing > DrawingsKeptUnused && !key.Sprite.KeepsRaster)
                _loose.Remove(key);
        }
    }

    public Patch Get(Sprite sprite, int width, int height)
    {
        var key = (sprite, width, height);
        if (IsPackable(width, height))
            return _sprites.TryGetValue(key, out var packed) ? packed : _sprites[key] = Rasterise(sprite, width, height);

        if (!_loose.TryGetValue(key, out var loose))
        {
            if (sprite.KeepsRaster)
                DropLoose(sprite);
            loose.Patch = Rasterise(sprite, width, height);
        }

        _loose[key] = (loose.Patch, _drawing);
        return loose.Patch;
    }

    public Patch Get(GlyphKey key) => _glyphs.TryGetValue(key, out var patch) ? patch : _glyphs[key] = Rasterise(key);

    private static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    private static bool IsPackable(int width, int height) =>
        width * height <= LargestArea && width <= PageWidth / 2 && Gutter + ShelfHeight(height) <= PageHeight;

    // Shelf heights come in steps, so that rasters of nearly one height share a shelf.
    private static int ShelfHeight(int height)
    {
        var step = height < 64 ? 8 : 32;
        return (height + Gutter + step - 1) / step * step;
    }

    /// <summary>The raster brings its own clear margin, which is what filtering meets at its edges.</summary>
    private static Patch Paste(Collage texture, PixelRegion region, int margin, Action<SKCanvas> paint)
    {
        var pixels = new SKBitmap(Format(region.Width + 2 * margin, region.Height + 2 * margin), SKBitmapAllocFlags.ZeroPixels);
        Paint(pixels.GetAddress(margin, margin), pixels.RowBytes, region.Width, region.Height, paint);
        texture.Pending.Enqueue((region.X - margin, region.Y - margin, pixels));

        var place = new Rect(region.X, region.Y, region.Width, region.Height);
        return new(texture, Rect.Between(place.Min / texture.Size, place.Max / texture.Size));
    }

    private Patch Rasterise(Sprite sprite, int width, int height) =>
        Add(width, height, canvas => sprite.Paint(canvas, width, height));

    private Patch Rasterise(GlyphKey key)
    {
        using var glyph = new GlyphPainter(key);
        var box = glyph.Bounds;
        return box.IsEmpty ? White : Add((int)box.Width, (int)box.Height, glyph.Paint) with { Bounds = box };
    }

    private Patch Add(int width, int height, Action<SKCanvas> paint)
    {
        if (!IsPackable(width, height))
            return Paste(new(width, height), new(0, 0, width, height), margin: 0, paint);

        var shelfHeight = ShelfHeight(height);
        var shelf = _shelves.Find(shelf =>
            shelf.Height >= shelfHeight && shelf.Height < 2 * shelfHeight && shelf.Used + width + Gutter <= PageWidth);
        shelf ??= AddShelf(shelfHeight);

        var region = new PixelRegion(shelf.Used, shelf.Y, width, height);
        shelf.Used += width + Gutter;
        return Paste(shelf.Page, region, Gutter, paint);
    }

    private Shelf AddShelf(int height)
    {
        var beneath = _shelves.Find(shelf => shelf.IsTopmost && shelf.Y + shelf.Height + height <= PageHeight);
        if (beneath is null)
        {
            _pages++;
            _shelves.Add(new(new(PageWidth, PageHeight) { Name = "Interface atlas" }, Gutter, height));
        }
        else
        {
            beneath.IsTopmost = false;
            _shelves.Add(new(beneath.Page, beneath.Y + beneath.Height, height));
        }

        return _shelves[^1];
    }

    private void DropLoose(Sprite sprite)
    {
        foreach (var key in _loose.Keys.Where(key => key.Sprite == sprite))
            _loose.Remove(key);
    }

    private void Clear()
    {
        _clearedAt = _drawing;
        _pages = 0;
        _shelves.Clear();
        _glyphs.Clear();
        _sprites.Clear();
        AddWhite();
    }

    private void AddWhite()
    {
        var (page, uv, _) = Add(WhiteSide, WhiteSide, static canvas => canvas.Clear(SKColors.White));
        White = new(page, Rect.Between(uv.Center, uv.Center));
    }

    private sealed class Shelf(Collage page, int y, int height)
    {
        public Collage Page => page;

        public int Y => y;

        public int Height => height;

        public int Used { get; set; } = Gutter;

        public bool IsTopmost { get; set; } = true;
    }
}
