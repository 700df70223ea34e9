/*
 * Turns a string into styled letters, to which TextBlock.Set then gives advances. Parse walks the
 * text once, and Apply turns each tag it accepts into a change of bold depth or of the colour
 * stack, which the letters after it take. The stack is static, so calls must not overlap.
 */
using System.Globalization;

namespace Korvane.Engine.Ui;

/// <summary>A character with its style. The advance is in ems; without a colour it takes the label's.</summary>
internal record struct Letter(char Character, FontWeight Weight, Color? Color, float Advance = 0);

/// <summary>Reads the tags b and color. Anything else in angle brackets is plain text.</summary>
internal static class RichText
{
    private const string ColorTag = "color=";

    private static readonly Stack<Color> Colors = [];

    public static void Parse(ReadOnlySpan<char> text, FontWeight weight, bool readsTags, List<Letter> letters)
    {
        var heavier = weight == FontWeight.Regular ? FontWeight.Bold : FontWeight.Black;
        var boldness = 0;
        letters.Clear();
        // Colours left open by the previous text would otherwise carry over.
        Colors.Clear();
        for (var i = 0; i < text.Length; i++)
        {
            var toTagEnd = readsTags && text[i] == '<' ? text[i..].IndexOf('>') : -1;
            // A refused tag adds only its '<' as a letter; the characters after it are then read
            // as usual.
            if (toTagEnd > 0 && Apply(text[(i + 1)..(i + toTagEnd)], ref boldness))
                i += toTagEnd;
            else if (text[i] != '\r' && !char.IsLowSurrogate(text[i]))
                letters.Add(new(Printable(text[i]), boldness > 0 ? heavier : weight, Colors.Count > 0 ? Colors.Peek() : null));
        }
    }

    /// <summary>
    /// Parse drops low surrogates, so a pair yields one U+FFFD. Line feeds stay because
    /// TextBlock.Break splits at them.
    /// </summary>
    private static char Printable(char character) =>
        char.IsSurrogate(character) ? '\uFFFD' : char.IsControl(character) && character != '\n' ? ' ' : character;

    private static bool Apply(ReadOnlySpan<char> tag, ref int boldness)
    {
        // The floor of 0 keeps a stray /b from cancelling a later b.
        if (tag is "b" or "/b")
            boldness = Math.Max(0, boldness + (tag is "b" ? 1 : -1));
        else if (tag is "/color")
            Colors.TryPop(out _);
        else if (tag.StartsWith(ColorTag) && ParseColor(tag[ColorTag.Length..].Trim('"')) is { } color)
            Colors.Push(color);
        else
            return false;
        return true;
    }

    /// <summary>Reads #RRGGBB or #RRGGBBAA.</summary>
    private static Color? ParseColor(ReadOnlySpan<char> text)
    {
        if (text is not ['#', .. { Length: 6 or 8 } digits])
            return null;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value))
            return null;

        // Eight digits end in alpha: #FF000080 gives 0xFF0000 and 128 / 255, about 0.5.
        return digits.Length == 6 ? Color.Hex(value) : Color.Hex(value >> 8, (value & 0xFF) / 255f);
    }
}
