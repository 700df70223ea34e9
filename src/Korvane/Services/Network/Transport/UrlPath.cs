namespace Korvane.Services.Network;

/// <summary>Keeps an id from changing which endpoint is called with the player's token.</summary>
public static class UrlPath
{
    /// <summary>The id as one path segment or query value.</summary>
    public static string Escape(string? id) => Uri.EscapeDataString(id ?? "");

    /// <summary>"." and ".." cannot be escaped: clients and servers resolve them in any spelling. Send no such request.</summary>
    public static bool HasDotSegment(string url) => url.Split('?')[0].Split('/').Any(segment => segment is "." or "..");

    /// <summary>The answer to a request that was not sent because of its path.</summary>
    public static NetworkResponse Refusal() => new(null, 400, "The request names an invalid id.");
}
