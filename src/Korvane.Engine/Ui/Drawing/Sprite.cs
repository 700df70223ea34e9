using System.Collections.Concurrent;
using System.Globalization;
using System.Xml;
using Korvane.Engine.Rendering;
using SkiaSharp;
using Svg.Skia;

namespace Korvane.Engine.Ui;

/// <summary>Paints a picture of the given nominal size, in Skia's own space: from the top left, with y down.</summary>
public delegate void SpritePainter(SKCanvas canvas, Vector2 size);

/// <summary>A picture for an <see cref="Image"/>. A vector one is rasterised at each size that it is drawn at.</summary>
public sealed class Sprite
{
    /// <summary>The part of the content folder that holds the SVG files.</summary>
    public const string Folder = "pictures/";

    private const string SvgExtension = ".svg";

    private static readonly ConcurrentDictionary<string, Sprite> Files = new(StringComparer.OrdinalIgnoreCase);

    // The parser keeps tables of its own, and makes no promise about threads.
    private static readonly Lock Parser = new();

    private readonly Texture? _source;
    private Lazy<SKPicture>? _drawing;

    public Sprite(Vector2 size, SpritePainter painter)
    {
        Size = size;
        Painter = painter;
    }

    /// <summary>Shows a whole texture or render target, at a nominal size that is its own unless one is given.</summary>
    public Sprite(Texture texture, Vector2? size = null)
    {
        _source = texture;
        Size = size ?? texture.Size;
        Name = texture.Name;
    }

    public string Name { get; init; } = "";

    /// <summary>The nominal size, in canvas units.</summary>
    public Vector2 Size { get; }

    /// <summary>Nine-slice borders: they keep their size while the rest stretches.</summary>
    public Insets Border { get; init; }

    /// <summary>The part of a sliced picture, such as a shadow, that lies outside the image's rectangle.</summary>
    public Insets Bleed { get; init; }

    /// <summary>There is nothing to draw between the borders, as in a frame.</summary>
    public bool IsHollow { get; init; }

    /// <summary>For a large picture that is slow to paint: its latest raster is kept even while it is not shown.</summary>
    public bool KeepsRaster { get; set; }

    /// <summary>The picture alone, with v = 0 at its bottom; a vector one is rasterised at its nominal size.</summary>
    public Texture Texture => field ??= _source ?? Rasterise();

    internal SpritePainter? Painter { get; }

    /// <summary>The sprite of every SVG file.</summary>
    public static IEnumerable<Sprite> AllSvgs() =>
        PackagedFiles.List(Folder, $"*{SvgExtension}", recursive: true).Select(file => Files.GetOrAdd(file, ReadSvg));

    /// <summary>The one sprite of an SVG file in the <see cref="Folder"/>, named without its extension.</summary>
    public static Sprite Svg(string path) =>
        FindSvg(path) ?? throw new FileNotFoundException($"There is no {Folder}{path}{SvgExtension}.");

    /// <inheritdoc cref="Svg"/>
    public static Sprite? FindSvg(string? path) =>
        Folder + path + SvgExtension is var file && PackagedFiles.Exists(file) ? Files.GetOrAdd(file, ReadSvg) : null;

    /// <summary>Only the size is read now, and the rest by <see cref="Prepare"/> or when it is first drawn.</summary>
    public static Sprite FromSvgText(string svg, string name = "", Insets border = default)
    {
        var picture = new Lazy<SKPicture>(() => Record(svg));
        var size = SizeOfSvg(svg) ?? throw new FormatException($"The SVG \"{name}\" has no size.");
        return new(size, (canvas, _) => canvas.DrawPicture(picture.Value)) { Name = name, Border = border, _drawing = picture };
    }

    /// <summary>Spares the first showing its work: parses an SVG now, and orders a model's picture. Any thread may ask.</summary>
    public void Prepare()
    {
        _ = _drawing?.Value;
        (_source as ModelPicture)?.Order();
    }

    /// <summary>The opacity at a place from (0, 0) at the bottom left to (1, 1). A render target counts as opaque.</summary>
    public float AlphaAt(Vector2 place)
    {
        if (Texture is RenderTarget)
            return 1;

        var pixel = Vector2.Clamp(place * Texture.Size, default, Texture.Size - Vector2.One);
        return (Texture.Pixels[(int)pixel.Y * Texture.Width + (int)pixel.X] >> 24) / 255f;
    }

    /// <summary>Paints a vector picture at its nominal size, as a part of another's.</summary>
    public void Draw(SKCanvas canvas) => Painter?.Invoke(canvas, Size);

    public override string ToString() => Name;

    /// <summary>Fills a block of pixels whose first row is the picture's bottom.</summary>
    internal void Paint(SKCanvas canvas, int width, int height)
    {
        canvas.Translate(0, height);
        canvas.Scale(width / Size.X, -height / Size.Y);
        Draw(canvas);
    }

    private static Sprite ReadSvg(string file) =>
        FromSvgText(PackagedFiles.ReadText(file) ?? "", Path.GetFileNameWithoutExtension(file));

    // The parsed document is many times the size of its drawing, which it owns: a copy lets the document go.
    private static SKPicture Record(string svg)
    {
        using var turn = Parser.EnterScope();
        using var document = SKSvg.CreateFromSvg(svg);
        using var recorder = new SKPictureRecorder();
        var picture = document.Picture ?? throw new FormatException("The SVG cannot be drawn.");
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }

    private static Vector2? SizeOfSvg(string svg)
    {
        using var root = XmlReader.Create(new StringReader(svg));
        root.MoveToContent();
        var box = root["viewBox"]?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var size = new Vector2(Length(root["width"] ?? box?[^2]), Length(root["height"] ?? box?[^1]));
        return size is { X: > 0, Y: > 0 } ? size : null;

        static float Length(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var length) ? length : 0;
    }

    private unsafe Texture Rasterise()
    {
        var (width, height) = (Maths.CeilToInt(Size.X), Maths.CeilToInt(Size.Y));
        var texture = new Texture(width, height) { Name = Name };
        fixed (uint* first = texture.Pixels)
            Atlas.Paint((nint)first, width * sizeof(uint), width, height, canvas => Paint(canvas, width, height));
        return texture;
    }
}
