/*
 * Describes how text looks as an immutable record and turns that into a Label with ToLabel. The
 * presets are shared starting points; the short properties and methods return changed copies, so
 * they can be chained, as in Tag.At(24).Left, without altering a preset.
 */
namespace Korvane.Content.Interface;

/// <summary>A way of setting text. Every label shrinks to fit, as far as <see cref="LeastSize"/>.</summary>
public sealed record TextStyle(float Size, FontWeight Weight)
{
    public static readonly TextStyle Display = new(64, FontWeight.Black) { Capitals = true };
    public static readonly TextStyle Title = new(44, FontWeight.Black) { Capitals = true };
    public static readonly TextStyle Heading = new(32, FontWeight.Black) { Capitals = true };
    public static readonly TextStyle Number = new(32, FontWeight.Bold);
    public static readonly TextStyle Strong = new(28, FontWeight.Bold);
    public static readonly TextStyle Body = new(28, FontWeight.Regular);
    public static readonly TextStyle Note = new(24, FontWeight.Regular) { Color = Palette.Muted };

    /// <summary>The small muted capitals above or beside a value.</summary>
    public static readonly TextStyle Tag = new(22, FontWeight.Bold) { Capitals = true, Color = Palette.Muted };

    public static readonly TextStyle Button = new(32, FontWeight.Bold) { Capitals = true, HasOutline = true };

    public Color Color { get; init; } = Palette.Text;

    public Align Alignment { get; init; } = Align.Center;

    public bool Capitals { get; init; }

    public bool Wraps { get; init; }

    public bool HasOutline { get; init; }

    /// <summary>
    /// A size above 22 may shrink to 22, while a smaller one is its own minimum: 32 gives 22, and
    /// 16 gives 16. The minimum therefore never exceeds the size.
    /// </summary>
    public float LeastSize => MathF.Min(Size, 22);

    public TextStyle Left => this with { Alignment = Align.Left };

    public TextStyle Right => this with { Alignment = Align.Right };

    public TextStyle TopLeft => this with { Alignment = Align.TopLeft };

    public TextStyle Wrapped => this with { Wraps = true };

    /// <summary>For text over the world or over a picture.</summary>
    public TextStyle Outlined => this with { HasOutline = true };

    public TextStyle In(Color color) => this with { Color = color };

    /// <summary>
    /// The least size and the outline follow the new size, since both are worked out from it on
    /// use.
    /// </summary>
    public TextStyle At(float size) => this with { Size = size };

    /// <summary>
    /// Capitals are also spaced a little wider. The outline is a fifteenth of the size but at least
    /// 2, so the floor applies below size 30: 64 gives about 4.3, and 28 gives 2.
    /// </summary>
    public Label ToLabel() => new()
    {
        FontSize = Size,
        MinFontSize = LeastSize,
        FontWeight = Weight,
        Color = Color,
        Alignment = Alignment,
        UpperCase = Capitals,
        LetterSpacing = Capitals ? 0.03f : 0,
        Wrap = Wraps,
        OutlineWidth = HasOutline ? MathF.Max(2, Size / 15) : 0,
        OutlineColor = Palette.Ink,
    };
}
