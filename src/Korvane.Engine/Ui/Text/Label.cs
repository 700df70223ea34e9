using System.Diagnostics.CodeAnalysis;

namespace Korvane.Engine.Ui;

/// <summary>
/// Text in the element's rectangle, centred vertically on its capitals. Sizes are in canvas units.
/// A side of the rectangle that is 0 sets no limit. The pointer passes through unless told otherwise.
/// </summary>
public sealed class Label : Graphic
{
    // From one baseline to the next, in ems.
    private const float LineHeight = 1.2f;

    // Keeps a label that was sized to its text from wrapping over a rounding error.
    private const float Tolerance = 0.05f;

    // Smaller text, in pixels, is placed to a third of a pixel; on whole pixels its spacing would look uneven.
    private const float LeastCoarseSize = 40;
    private const int ShiftsPerPixel = 3;

    private readonly TextBlock _block = new();
    private bool _lettersStale = true;
    private Vector2 _fittedFor = Vector2.NaN;
    private float _shownSize;

    public Label() => TakesPointer = false;

    [AllowNull]
    public string Text { get; set => SetForLayout(ref field, value ?? ""); } = "";

    public float FontSize { get; set => SetForLayout(ref field, value); } = 28;

    /// <summary>Above 0, text that does not fit shrinks as far as this.</summary>
    public float MinFontSize { get; set => SetForLayout(ref field, value); }

    public FontWeight FontWeight { get; set => SetForLayout(ref field, value); }

    public bool UpperCase { get; set => SetForLayout(ref field, value); }

    public bool Wrap { get; set => SetForLayout(ref field, value); }

    /// <summary>Whether the tags b and color are obeyed. Switch it off for what players have written.</summary>
    public bool RichText { get; set => SetForLayout(ref field, value); } = true;

    /// <summary>Added between letters, in ems.</summary>
    public float LetterSpacing { get; set => SetForLayout(ref field, value); }

    public Align Alignment { get; set; } = Align.Center;

    public float OutlineWidth { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>The font size after shrinking.</summary>
    public float ShownFontSize => Fit();

    public int LineCount
    {
        get
        {
            Fit();
            return _block.Lines.Length;
        }
    }

    /// <summary>Whether the text, shrunk as far as it may, still does not fit.</summary>
    public bool Overflows => !Fits(Fit());

    /// <summary>The width of the text unwrapped and at its full size.</summary>
    public float PreferredWidth
    {
        get
        {
            Break(FontSize, float.PositiveInfinity);
            return _block.Width * FontSize;
        }
    }

    /// <summary>The height of the text at its full size, in the present width.</summary>
    public float PreferredHeight
    {
        get
        {
            Break(FontSize, WrapWidth);
            return _block.Lines.Length * LineHeight * FontSize;
        }
    }

    /// <summary>The box round the lines as they are shown, in the element's own space.</summary>
    public Rect TextRect
    {
        get
        {
            var size = Fit() * new Vector2(_block.Width, _block.Lines.Length * LineHeight);
            var corner = Element.Rect.Min + (Element.Size - size) * Alignment.Point;
            return Rect.Between(corner, corner + size);
        }
    }

    internal override Rect Reach => new Insets(UsualOverhang).Grow(TextRect);

    private Vector2 Room => Vector2.ConditionalSelect(
        Vector2.GreaterThan(Element.Size, default), Element.Size + new Vector2(Tolerance), Vector2.PositiveInfinity);

    private float WrapWidth => Wrap ? Room.X : float.PositiveInfinity;

    internal override Extent Measure(int axis)
    {
        var preferred = axis == 0 ? PreferredWidth : PreferredHeight;
        var givesWay = MinFontSize > 0 || (Wrap && axis == 0);
        return new(givesWay ? 0 : preferred, preferred);
    }

    /// <summary>The upright line before a character of a text of one line.</summary>
    internal Rect CaretAt(int index)
    {
        var box = TextRect;
        return box with { X = box.X + _block.Measure(0, Math.Min(index, _block.Letters.Length)) * _shownSize, Width = 0 };
    }

    /// <summary>The caret place nearest to a local x.</summary>
    internal int IndexAt(float x)
    {
        var left = (x - TextRect.X) / _shownSize;
        var index = 0;
        for (; index < _block.Letters.Length && left > _block.Letters[index].Advance / 2; index++)
            left -= _block.Letters[index].Advance;
        return index;
    }

    protected override void Fill(GraphicMesh mesh)
    {
        if (OutlineWidth > 0)
            AddLetters(mesh, OutlineWidth, OutlineColor);
        AddLetters(mesh, spread: 0, ink: null);
    }

    private protected override void InvalidateLayout()
    {
        _lettersStale = true;
        _fittedFor = Vector2.NaN;
        base.InvalidateLayout();
    }

    private static float ToQuarters(float pixels) => MathF.Round(pixels * 4) / 4;

    private static void AddGlyph(GraphicMesh mesh, GlyphKey key, Vector2 pen, float scale, Color color)
    {
        if (mesh.IsOnGrid)
        {
            var pixels = mesh.ToPixels(pen);
            var shifts = key.Size < LeastCoarseSize ? ShiftsPerPixel : 1;
            var (whole, shift) = Math.DivRem(Maths.RoundToInt(MathF.Max(pixels.X, 0) * shifts), shifts);
            key = key with { Shift = (float)shift / shifts };
            if (pixels.X > 0)
                pen = mesh.FromPixels(pixels with { X = whole });
        }

        var (texture, uv, bounds) = mesh.Atlas.Get(key);
        var topRowFirst = new Rect(uv.X, uv.Max.Y, uv.Width, -uv.Height);
        if (!bounds.IsEmpty)
            mesh.AddQuad(Rect.Between(pen + bounds.Min / scale, pen + bounds.Max / scale), texture, topRowFirst, color);
    }

    private void Break(float fontSize, float width)
    {
        if (_lettersStale)
            _block.Set(Text, FontWeight, RichText, UpperCase, LetterSpacing);
        _lettersStale = false;
        _fittedFor = Vector2.NaN;
        _block.Break(width / fontSize);
    }

    private bool Fits(float fontSize) =>
        _block.Width * fontSize <= Room.X && ((_block.Lines.Length - 1) * LineHeight + 1) * fontSize <= Room.Y;

    /// <summary>Leaves the block broken for the largest size that fits, and returns that.</summary>
    private float Fit()
    {
        if (_fittedFor == Element.Size)
            return _shownSize;

        var least = MinFontSize > 0 ? MathF.Min(MinFontSize, FontSize) : FontSize;
        Break(_shownSize = FontSize, WrapWidth);
        while (_shownSize > least && (_block.SplitsWord || !Fits(_shownSize)))
            Break(_shownSize = MathF.Max(_shownSize - 1, least), WrapWidth);

        _fittedFor = Element.Size;
        return _shownSize;
    }

    private void AddLetters(GraphicMesh mesh, float spread, Color? ink)
    {
        var box = TextRect;
        var scale = MathF.Max(mesh.RasterScale.X, mesh.RasterScale.Y);
        var size = ToQuarters(_shownSize * scale);
        var thickening = ToQuarters(spread * scale * _shownSize / FontSize);
        var baseline = box.Max.Y - (LineHeight + Typeface.CapHeight) / 2 * _shownSize;

        foreach (var line in _block.Lines)
        {
            var left = box.X + (box.Width - line.Width * _shownSize) * Alignment.Point.X;
            var pen = mesh.Snap(new Vector2(left, baseline));
            foreach (var letter in _block.Letters[line.Start..line.End])
            {
                var color = ink ?? letter.Color ?? Color.WithAlpha(1);
                var key = new GlyphKey(letter.Character, letter.Weight, size, Shift: 0, thickening);
                if (letter.Character != ' ' && key.Size >= 1)
                    AddGlyph(mesh, key, pen, scale, color.WithAlpha(color.A * Alpha));
                pen.X += letter.Advance * _shownSize;
            }

            baseline -= LineHeight * _shownSize;
        }
    }
}
