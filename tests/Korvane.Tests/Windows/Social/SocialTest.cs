using Korvane.Server.Rules;

namespace Korvane.Tests.Windows;

/// <summary>A game in the base whose requests are kept for the test to look at.</summary>
public abstract class SocialTest : IDisposable
{
    private readonly List<JsonObject> _events = [];

    private protected SocialTest(Action<Player>? seed = null)
    {
        Game = TestGame.AtBase(seed);
        HttpTraffic.Started += Sent.Add;
    }

    protected static WindowsService Windows => WindowsService.Instance;

    protected TestGame Game { get; }

    protected List<HttpExchange> Sent { get; } = [];

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected int CountSent(string path) => Sent.Count(exchange => exchange.Url.Contains(path));

    /// <summary>The properties of every analytics event of that name so far.</summary>
    protected List<JsonNode?> Reports(string name)
    {
        _events.AddRange(Game.TakeEvents());
        return [.. _events.Where(report => report["event"]?.ToString() == name).Select(report => report["properties"])];
    }
}
