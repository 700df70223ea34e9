using System.Text.RegularExpressions;

namespace Korvane.Generators;

/// <summary>Joins pieces of generated code.</summary>
internal static class Code
{
    public static string Lines(IEnumerable<string> lines) => string.Join("\n", lines);

    public static string Blocks(IEnumerable<string> blocks) => string.Join("\n\n", blocks);

    /// <summary>Indents every line but the first, which the template has already placed.</summary>
    public static string Indented(this string code, int levels = 1) =>
        Regex.Replace(code, @"\n(?!\n|$)", "\n" + new string(' ', 4 * levels));
}
