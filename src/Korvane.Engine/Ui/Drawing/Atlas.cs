using Korvane.Engine.Rendering;
using SkiaSharp;

namespace Korvane.Engine.Ui;

/// <summary>Where a raster lies. A glyph's <paramref name="Bounds"/> are its pixels round its origin, with y up.</summary>
internal readonly record struct Patch(Texture Texture, Rect Uv, Rect Bounds = default);

/// <summary>
/// Packs rasterised sprites and glyphs onto shelves of one texture, so that the interface draws in few batches.
/// What is too large, or finds no room, gets a texture of its own for as long as it is drawn.
/// </summary>
internal sealed class Atlas
{
    private const int Side = 2048;
    private const int LargestArea = 256 * 256;
    private const int Gutter = 1;
    private const int WhiteSide = 4;
    private const int DrawingsKeptUnused = 300;

    // If one frame alone needs more than the page holds, starting afresh every frame would rasterise everything every frame.
    private const int LeastDrawingsBetweenClears = 60;

    private readonly List<Shelf> _shelves = [];
    private readonly Dictionary<GlyphKey, Patch> _glyphs = [];
    private readonly Dictionary<(Sprite, int, int), Patch> _sprites = [];
    private readonly Dictionary<(Sprite, int, int), (Patch Patch, int LastDrawing)> _loose = [];

    // Half a page is enough for a small window; the first overflow brings the whole.
    private Texture _page = NewPage(Side / 2);
    private int _drawing;
    private int _clearedAt = -LeastDrawingsBetweenClears;
    private bool _overflowed;

    public Atlas() => AddWhite();

    /// <summary>For plain colours.</summary>
    public Patch White { get; private set; }

    public static unsafe void Paint(Texture texture, PixelRegion region, Action<SKCanvas> paint)
    {
        fixed (uint* first = &texture.Pixels[region.Y * texture.Width + region.X])
        {
            var format = new SKImageInfo(region.Width, region.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(format, (nint)first, texture.Width * sizeof(uint));
            Log.Guard(paint, surface.Canvas);
        }

        texture.MarkDirty(region.X, region.Y, region.Width, region.Height);
    }

    /// <summary>Patches handed out before this call may no longer be used.</summary>
    public void BeginDrawing()
    {
        _drawing++;
        if (_overflowed && _drawing - _clearedAt >= LeastDrawingsBetweenClears)
        {
            _clearedAt = _drawing;
            Clear();
        }

        foreach (var (key, entry) in _loose)
        {
            if (_drawing - entry.LastDrawing > DrawingsKeptUnused)
                _loose.Remove(key);
        }
    }

    public Patch Get(Sprite sprite, int width, int height)
    {
        var key = (sprite, width, height);
        if (_sprites.TryGetValue(key, out var patch))
            return patch;

        patch = _loose.TryGetValue(key, out var loose) ? loose.Patch : Rasterise(sprite, width, height);
        if (patch.Texture == _page)
            _sprites[key] = patch;
        else
            _loose[key] = (patch, _drawing);
        return patch;
    }

    public Patch Get(GlyphKey key) => _glyphs.TryGetValue(key, out var patch) ? patch : _glyphs[key] = Rasterise(key);

    private static Texture NewPage(int height) => new(Side, height) { Name = "Interface atlas" };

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
        var packable = width * height <= LargestArea && Math.Max(width, height) <= Side / 2;
        var room = packable ? FindRoom(width, height) : null;
        _overflowed |= packable && room is null;

        var texture = room is null ? new Texture(width, height) { IsOnlyShown = true } : _page;
        var region = room ?? new(0, 0, width, height);
        Paint(texture, region, paint);
        var corner = new Vector2(region.X, region.Y);
        return new(texture, Rect.Between(corner / texture.Size, (corner + new Vector2(width, height)) / texture.Size));
    }

    private PixelRegion? FindRoom(int width, int height)
    {
        // Shelf heights come in steps, so that rasters of nearly one height share a shelf.
        var step = height < 64 ? 8 : 32;
        var shelfHeight = (height + Gutter + step - 1) / step * step;
        var shelf = _shelves.Find(shelf =>
            shelf.Height >= shelfHeight && shelf.Height < 2 * shelfHeight && shelf.Used + width + Gutter <= Side);
        if (shelf is null)
        {
            var top = _shelves is [.., var last] ? last.Y + last.Height : Gutter;
            if (top + shelfHeight > _page.Height)
                return null;
            _shelves.Add(shelf = new(top, shelfHeight));
        }

        var region = new PixelRegion(shelf.Used, shelf.Y, width, height);
        shelf.Used += width + Gutter;
        return region;
    }

    private void Clear()
    {
        if (_page.Height < Side)
            _page = NewPage(Side);

        Array.Clear(_page.Pixels);
        _page.MarkDirty();
        _shelves.Clear();
        _glyphs.Clear();
        _sprites.Clear();
        _loose.Clear();
        _overflowed = false;
        AddWhite();
    }

    private void AddWhite()
    {
        var middle = Add(WhiteSide, WhiteSide, static canvas => canvas.Clear(SKColors.White)).Uv.Center;
        White = new(_page, Rect.Between(middle, middle));
    }

    private sealed class Shelf(int y, int height)
    {
        public int Y => y;

        public int Height => height;

        public int Used { get; set; } = Gutter;
    }
}
