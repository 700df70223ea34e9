namespace Korvane.Testing;

public sealed partial class TestGame
{
    private readonly List<JsonObject> _events = [];

    /// <summary>Sends the queued analytics, and returns the envelopes of all events since the last call.</summary>
    public List<JsonObject> TakeEvents()
    {
        StatisticService.Instance.ForceSendStatistic();
        WaitForAnswers();
        List<JsonObject> taken = [.. _events];
        _events.Clear();
        return taken;
    }

    /// <summary>Takes all events as well, and returns one property of those that have the name.</summary>
    public List<string> TakeEvents(string name, string property) =>
        [.. TakeEvents().Where(sent => $"{sent["event"]}" == name).Select(sent => $"{sent["properties"]?[property]}")];

    private void RecordEvents(HttpExchange exchange)
    {
        if (exchange is { Body: { } batch } && exchange.Url.EndsWith(StatisticService.EventsPath))
            _events.AddRange((JsonNode.Parse(batch) as JsonObject).Records("events", envelope => envelope));
    }
}
