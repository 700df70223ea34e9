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

    private void RecordEvents(HttpExchange exchange)
    {
        if (exchange is { Body: { } batch } && exchange.Url.EndsWith(StatisticService.EventsPath))
            _events.AddRange((JsonNode.Parse(batch) as JsonObject).Records("events", envelope => envelope));
    }
}
