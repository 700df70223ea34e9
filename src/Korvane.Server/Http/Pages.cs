/*
 * Renders two embedded Markdown documents as complete HTML pages. For picks the document by method
 * and path, Render splits it into blocks at blank lines, Block chooses the element for each block,
 * and Row and Inline fill in cells, links and code.
 */
using System.Net;
using System.Text.RegularExpressions;

namespace Korvane.Server.Http;

/// <summary>The pages for a browser, made from as much Markdown as they use: headings, paragraphs and tables.</summary>
internal static partial class Pages
{
    private const string Style = """
        :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
        body { max-width: 60rem; margin: 2rem auto; padding: 0 1rem }
        table { width: 100%; border-collapse: collapse }
        th, td { padding: .4rem 1rem .4rem 0; border-bottom: 1px solid #8885; text-align: left; vertical-align: top }
        a { overflow-wrap: anywhere }
        """;

    /// <summary>The HTML of the page that a request asks for; null when it asks for none.</summary>
    public static string? For(HttpRequest request) => (request.Method, request.Path.Value) switch
    {
        ("GET", "/privacy") => Render("privacy.md"),
        ("GET", "/terms") => Render("THIRD-PARTY-NOTICES.md"),
        _ => null,
    };

    /// <summary>
    /// The resource must be embedded in this assembly under exactly this name; otherwise the
    /// request fails with FileNotFoundException.
    /// </summary>
    private static string Render(string resource)
    {
        using var reader = new StreamReader(
            typeof(Pages).Assembly.GetManifestResourceStream(resource) ?? throw new FileNotFoundException(null, resource));
        // Line endings are unified first, because a file with CRLF has no "\n\n" to split at and
        // would become a single block.
        var blocks = reader.ReadToEnd().ReplaceLineEndings("\n").Trim().Split("\n\n");
        return $"""
            <!doctype html>
            <html lang="en">
            <meta name="viewport" content="width=device-width">
            <title>Korvane: {Inline(blocks[0].TrimStart('#', ' '))}</title>
            <style>{Style}</style>
            {string.Join('\n', blocks.Select(Block))}
            """;
    }

    /// <summary>
    /// The space after the marks is required, so "### x" becomes a paragraph. A table needs two
    /// lines at least: the first is the head, and the second, the Markdown separator, is dropped.
    /// </summary>
    private static string Block(string text) => text switch
    {
        ['#', '#', ' ', .. var heading] => $"<h2>{Inline(heading)}</h2>",
        ['#', ' ', .. var heading] => $"<h1>{Inline(heading)}</h1>",
        ['|', ..] when text.Split('\n') is [var head, _, .. var rows] =>
            $"<table>{Row(head, "th")}{string.Concat(rows.Select(row => Row(row, "td")))}</table>",
        _ => $"<p>{Inline(text)}</p>",
    };

    /// <summary>
    /// Trimming the outer bars first makes "| a | b |" two cells instead of four.
    /// </summary>
    private static string Row(string line, string tag) =>
        $"<tr>{string.Concat(line.Trim('|').Split('|').Select(cell => $"<{tag}>{Inline(cell.Trim())}</{tag}>"))}</tr>\n";

    /// <summary>
    /// Encoding comes first, or it would escape the tags added here. That is why the link pattern
    /// looks for "&amp;lt;" and "&amp;gt;". The link keeps the full address as its target and shows
    /// it without the scheme.
    /// </summary>
    private static string Inline(string text) =>
        Code().Replace(Link().Replace(WebUtility.HtmlEncode(text), """<a href="$1">$2</a>"""), "<code>$1</code>");

    [GeneratedRegex(@"&lt;(https?://(\S+))&gt;")]
    private static partial Regex Link();

    [GeneratedRegex("`(.+?)`")]
    private static partial Regex Code();
}
