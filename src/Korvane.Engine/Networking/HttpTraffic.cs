namespace Korvane.Engine.Networking;

/// <summary>The exchanges under way. Their answers are handed over at the start of a frame.</summary>
public static class HttpTraffic
{
    private static readonly List<HttpExchange> Exchanges = [];
    private static readonly List<AnswerHold> Holds = [];
    private static readonly HashSet<string> LostServers = [];

    static HttpTraffic() => Statics.OnReset(Reset);

    /// <summary>
    /// Makes every exchange finish before its sender goes on, so the server sees requests in the order they were made
    /// and every answer arrives in the next frame. A headless run needs this to be repeatable.
    /// </summary>
    public static bool Lockstep { get; set; }

    /// <summary>Whether any exchange still waits for its answer, held ones included.</summary>
    public static bool IsBusy => Exchanges.Count > 0;

    public static event Action<HttpExchange>? Started;

    /// <summary>Blocks until no exchange is on the wire, or the time is up.</summary>
    public static bool WaitUntilIdle(TimeSpan limit) => Task.WaitAll([.. Exchanges.Select(exchange => exchange.Transfer)], limit);

    /// <summary>Keeps the answers of the matching exchanges from the game until the result is disposed.</summary>
    public static IDisposable Hold(Func<HttpExchange, bool> matches)
    {
        var hold = new AnswerHold(matches);
        Holds.Add(hold);
        return hold;
    }

    /// <summary>Logs why a server gave no answer, once until it answers again.</summary>
    public static void ReportLoss(string url, string reason)
    {
        if (LostServers.Add(AddressOf(url)))
            Log.Warning($"No answer from {AddressOf(url)}: {reason}");
    }

    internal static void ReportAnswer(string url)
    {
        if (LostServers.Count > 0)
            LostServers.Remove(AddressOf(url));
    }

    internal static void Add(HttpExchange exchange)
    {
        Exchanges.Add(exchange);
        Started?.Invoke(exchange);
        if (Lockstep)
            exchange.Transfer.Wait();
    }

    internal static void Remove(HttpExchange exchange) => Exchanges.Remove(exchange);

    internal static void Deliver()
    {
        for (var i = Exchanges.Count - 1; i >= 0; i--)
        {
            if (!IsHeld(Exchanges[i]) && Exchanges[i].TryDeliver())
                Exchanges.RemoveAt(i);
        }
    }

    // Without a path, a query or a password, of which any may be secret.
    private static string AddressOf(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri) ? $"{uri.Scheme}://{uri.Authority}" : url;

    private static bool IsHeld(HttpExchange exchange)
    {
        foreach (var hold in Holds)
        {
            if (hold.Matches(exchange))
                return true;
        }

        return false;
    }

    private static void Reset()
    {
        while (Exchanges.Count > 0)
            Exchanges[^1].Dispose();

        Holds.Clear();
        LostServers.Clear();
        Started = null;
        Lockstep = false;
    }

    private sealed class AnswerHold(Func<HttpExchange, bool> matches) : IDisposable
    {
        public bool Matches(HttpExchange exchange) => matches(exchange);

        public void Dispose() => Holds.Remove(this);
    }
}
