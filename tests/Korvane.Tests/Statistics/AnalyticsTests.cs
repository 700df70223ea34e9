/*
 * Follows analytics events from the moment they are raised to the request that the test server
 * receives. StatisticEvents puts them into a queue, which StatisticService sends as one batch on a
 * pause, on SendStatistic or when its period is over. The tests set the server's time and address
 * by hand and move the clock themselves, so that times and retries come out exactly. Retention
 * events take another way and end up in the AttributionRecorder.
 */
using Korvane.Tests.Network;

namespace Korvane.Tests.Statistics;

public sealed class AnalyticsTests : ConnectionTest
{
    private static StatisticService Analytics => StatisticService.Instance;

    [Fact]
    public void A_pause_sends_the_queue_in_envelopes_and_the_token_is_written_nowhere()
    {
        // Token, time and address have to be set before the event and the pause, as the envelope
        // repeats them.
        Network.AccessToken = "t0ps3cret";
        Network.ServerTime = 1000;
        Network.ServerUrl = "https://game.example.com:8443/api";
        StatisticEvents.BaseLevelUp(3);
        // Set only after the event was raised and still expected in it, so the player's id is read
        // later than the event's time.
        PlayerStateService.Instance.PlayerId = "p1";
        // The event keeps its second, 1000, as 1000000 milliseconds. The batch leaves at 1002.5
        // and says 1002000, because server time counts whole seconds.
        Time.Advance(TimeSpan.FromSeconds(2.5));

        Runtime.SetPaused(true);

        var (batch, revision) = (Server.Last, Utils.LoadVersion());
        // The id is new in each run, so it is taken from the batch and put into the expected text.
        // Parse fails if it is no GUID.
        var id = Guid.Parse($"{batch.ToJson()["events"]?[0]?["id"]}");
        Assert.Equal(("POST", "/events", "Bearer t0ps3cret"), (batch.Verb, batch.Path, batch.Headers["Authorization"]));
        AssertJson(
            $$"""
            {'ts_sent': 1002000, 'events': [{
              'id': '{{id}}', 'ts': 1000000, 'project': 'Korvane', 'event': 'Base Level Up', 'properties': {'base_level': 3},
              'triggered_by': {'id': 'p1', 'system': 'app', 'actor': 'user', 'type': 'user'},
              'context': {
                'app': {'version': '{{revision["version"]}}', 'build': 'b{{revision["version_code"]}}_r{{revision["revision"]}}'},
                'os': {'ver': 'Headless'},
                'platform': {'type': 'android'},
                'device': {'id': '{{Device.UniqueId}}', 'brand': 'Virtual', 'manufacturer': 'Virtual', 'type': 'android',
                           'model': 'Virtual', 'token': 'Bearer t0ps3cret'},
                'http': {'scheme': 'https', 'host': 'game.example.com:8443', 'uri': '/events', 'method': 'post', 'ip': null},
                'player': {'level': {{PlayerStateService.Instance.UserService.Level}} } } }]}
            """,
            batch.ToJson());
        AssertNowhereWritten("t0ps3cret");
    }

    [Fact]
    public void A_failing_batch_goes_again_unchanged_each_minute_and_is_dropped_after_five_tries()
    {
        // Eleven failures lie ready, more than five tries can use up, so it is the sender that has
        // to stop.
        Server.BreakOff(times: 2);
        for (var i = 0; i < 9; i++)
            Server.Answer(500);

        StatisticEvents.TutorialEnded();
        Play(seconds: 59);
        Assert.Single(Server.Requests);
        // The first try falls within the first 59 seconds and four more follow a minute apart, so
        // 400 seconds are more than enough. The SendStatistic after them must find nothing left to
        // send.
        Play(seconds: 400);
        Analytics.SendStatistic();

        Assert.Equal(5, Server.Requests.Count);
        // One distinct body among the five means that a retry repeats the batch as it was, event
        // ids and sending time included.
        Assert.Single(Server.Requests.DistinctBy(request => request.Body));
        Assert.Null(ShownError);
    }

    [Fact]
    public void Events_whose_batch_cannot_be_built_wait_for_the_next()
    {
        StatisticEvents.ShopClosed();
        // The envelope names the server's scheme and host, which cannot be read from this text, so
        // no request is made. The event must stay queued until the address is good again.
        Network.ServerUrl = "nowhere";
        Analytics.SendStatistic();
        Assert.Empty(Server.Requests);

        Network.ServerUrl = Server.Url;
        Analytics.SendStatistic();
        Assert.Single(Server.Requests);
    }

    [Fact]
    public void New_parameters_give_the_one_periodic_task_its_next_period()
    {
        // The period of 10 is running when 20 arrives at second 5. The send due at 10 still
        // happens, and only then does the new period count, giving 30 and 50. A restarted wait
        // would give 25 and 45, and a second task would add sends of its own.
        var sentAt = new List<int>();
        ReceivePeriod(10);
        for (var second = 1; second <= 60; second++)
        {
            if (second == 5)
                ReceivePeriod(20);

            var before = Batches();
            // One event each second, so that a send that falls due has something to carry.
            StatisticEvents.ShopClosed();
            Time.Advance(TimeSpan.FromSeconds(1));
            // Lets the request reach the server before the batches are counted again.
            Settle();
            if (Batches() > before)
                sentAt.Add(second);
        }

        Assert.Equal([10, 30, 50], sentAt);
        Assert.Equal("127.0.0.1", Analytics.Ip);

        int Batches() => Server.Paths.Count(path => path == "/events");

        void ReceivePeriod(int seconds) =>
            ConfigService.Instance.ProcessingConfigData(
                JsonOf($"{{'static_parameters': {{'statistic_time_period': {seconds}}}}}"));
    }

    [Fact]
    public void Each_retention_day_is_reported_once_even_at_its_first_second()
    {
        const int day = 86400;
        var recorder = Assert.IsType<AttributionRecorder>(Device.Attribution);
        var sent = new List<(int, string)>();

        // Whole days count: 4 * day - 1 is 345,599 seconds and still day 3, while 4 * day is day
        // 4, which has no event. The repeated 0, the 60 and day + 1 fall on days already reported.
        // The -5 is a start in the future, which plain integer division would take for day 0.
        foreach (var elapsed in new[] { -5, 0, 0, 60, day, day + 1, 2 * day, 4 * day - 1, 4 * day, 7 * day + 9, 8 * day })
        {
            var before = recorder.Events.Count;
            StatisticAttributionEvents.TrySendRetentionEvent(Network.ServerTime - elapsed);
            sent.AddRange(recorder.Events.Skip(before).Select(recorded => (elapsed, recorded.Name)));
        }

        Assert.Equal([(0, "rd0"), (day, "rd1"), (4 * day - 1, "rd3"), (7 * day + 9, "rd7")], sent);
        Assert.Equal(Device.UniqueId, recorder.Identity?.CustomerUserId);
    }
}
