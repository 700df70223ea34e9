/*
 * Wraps the library's blank test; a false result tells the compiler that the text is not null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Utilities;

public static class StringUtils
{
    public static bool IsNullOrEmptyOrWhitespace([NotNullWhen(false)] string? text) => string.IsNullOrWhiteSpace(text);
}
