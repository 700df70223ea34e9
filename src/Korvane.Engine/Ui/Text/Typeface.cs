using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;

namespace Korvane.Engine.Ui;

public enum FontWeight
{
    Regular,
    Bold,
    Black,
}

/// <summary>One weight of the interface's font. Its measures are in ems.</summary>
internal sealed class Typeface
{
    public const float CapHeight = 0.711f;

    private static readonly Lazy<Typeface>[] Weights =
        [.. Enum.GetValues<FontWeight>().Select(weight => new Lazy<Typeface>(() => new(weight)))];

    private static readonly Feature[] NoLigatures = [Feature.Parse("-liga"), Feature.Parse("-ccmp")];

    private readonly Font _shaper;
    private readonly float _unitsPerEm;
    private readonly ConcurrentDictionary<(char, char), float> _advances = [];

    private Typeface(FontWeight weight)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "fonts", $"Roboto-{weight}.ttf");
        Outlines = SKTypeface.FromFile(file) ?? throw new FileNotFoundException("A font is missing.", file);
        using var blob = ReadBlob(file);
        using var face = new Face(blob, 0);
        _shaper = new(face);
        _unitsPerEm = face.UnitsPerEm;
    }

    public SKTypeface Outlines { get; }

    public static Typeface Of(FontWeight weight) => Weights[(int)weight].Value;

    public bool Has(char character) => _shaper.TryGetNominalGlyph(character, out _);

    /// <summary>How far the pen moves for a character, kerned against the next; that is '\0' where there is none.</summary>
    public float Advance(char character, char next) =>
        _advances.GetOrAdd((character, next), static (pair, self) => self.Shape(pair), this);

    // The shaper opens files by their name in the system's code page, which on Windows cannot spell every user's folder.
    private static unsafe Blob ReadBlob(string file)
    {
        var bytes = File.ReadAllBytes(file);
        fixed (byte* first = bytes)
            return new((nint)first, bytes.Length, MemoryMode.Duplicate);
    }

    private float Shape((char First, char Next) pair)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(pair.Next == '\0' ? $"{pair.First}" : $"{pair.First}{pair.Next}");
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        _shaper.Shape(buffer, NoLigatures);
        return buffer.GetGlyphPositionSpan()[0].XAdvance / _unitsPerEm;
    }
}
