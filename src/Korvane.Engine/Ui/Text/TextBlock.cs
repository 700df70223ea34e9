using System.Runtime.InteropServices;

namespace Korvane.Engine.Ui;

/// <summary>The letters from <paramref name="Start"/> up to <paramref name="End"/>; the width is in ems.</summary>
internal readonly record struct TextLine(int Start, int End, float Width);

/// <summary>A text's letters, kerned and broken into lines. It measures in ems, so one block serves every font size.</summary>
internal sealed class TextBlock
{
    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>Of the longest line.</summary>
    public float Width { get; private set; }

    /// <summary>Whether a word was longer than a line and had to be broken.</summary>
    public bool SplitsWord { get; private set; }

    public void Set(string text, FontWeight weight, bool readsTags, bool upperCase, float letterSpacing)
    {
        RichText.Parse(text, weight, readsTags, _letters);
        var letters = CollectionsMarshal.AsSpan(_letters);
        var next = '\0';
        for (var i = letters.Length - 1; i >= 0; i--)
        {
            ref var letter = ref letters[i];
            if (upperCase)
                letter.Character = char.ToUpperInvariant(letter.Character);
            if (letter.Character != '\n')
                letter.Advance = Typeface.Of(letter.Weight).Advance(letter.Character, next) + (next == '\0' ? 0 : letterSpacing);
            next = letter.Character == '\n' ? '\0' : letter.Character;
        }
    }

    /// <summary>Breaks at line feeds, and at spaces and hyphens wherever a line would grow longer than the limit.</summary>
    public void Break(float limit)
    {
        _lines.Clear();
        Width = 0;
        SplitsWord = false;
        var letters = Letters;
        var start = 0;
        var wordStart = 0;
        var width = 0f;
        for (var i = 0; i < letters.Length; i++)
        {
            var character = letters[i].Character;
            if (character == '\n')
            {
                AddLine(start, i);
                (start, width) = (i + 1, 0);
                continue;
            }

            while (character != ' ' && i > start && width + letters[i].Advance > limit)
            {
                SplitsWord |= wordStart <= start;
                var next = wordStart > start ? wordStart : i;
                AddLine(start, next);
                (start, width) = (next, Measure(next, i));
            }

            width += letters[i].Advance;
            if (character is ' ' || (character is '-' && i > start && letters[i - 1].Character != ' '))
                wordStart = i + 1;
        }

        AddLine(start, letters.Length, trim: width > limit);
    }

    public float Measure(int start, int end)
    {
        var width = 0f;
        foreach (var letter in Letters[start..end])
            width += letter.Advance;
        return width;
    }

    private void AddLine(int start, int end, bool trim = true)
    {
        while (trim && end > start && _letters[end - 1].Character == ' ')
            end--;
        _lines.Add(new(start, end, Measure(start, end)));
        Width = MathF.Max(Width, _lines[^1].Width);
    }
}
