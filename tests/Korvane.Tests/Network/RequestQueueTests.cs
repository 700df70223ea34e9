/*
 * Exercises the request queue from the caller's side: what goes out, in which order, and what
 * happens to the waiting requests when an answer is bad, late or missing. Each test queues answers
 * on the scripted server, makes calls, and uses the inherited Settle to let the exchanges finish
 * before it looks at paths, outcomes and overlays. A callback's return value matters, since it
 * decides whether an error is claimed by the caller or shown to the player. Answers are used up in
 * the order they were queued, so their order must match the order of the requests.
 */
using static Korvane.Services.Network.NetworkRequestErrorProcessingTypes;

namespace Korvane.Tests.Network;

public sealed class RequestQueueTests : ConnectionTest
{
    private readonly List<ErrorType> _outcomes = [];

    [Fact]
    public void An_answer_is_applied_part_by_part_before_its_callback_and_what_that_queues_goes_out_once()
    {
        var order = new List<string>();
        Network.OnUpdatePlayerStateEvent += _ => order.Add("state");
        Network.OnUpdateConfigEvent += _ => order.Add("config");
        Network.OnUpdateLocalizationEvent += _ => order.Add("texts");
        // The parts stand in a different order from the one expected below, so the test shows that
        // the order of applying is fixed by the client and not by the JSON.
        Server.Answer(200, """{"player_state": {}, "config": {}, "localization": {}}""");

        Network.Sync(_ =>
        {
            order.Add("callback");
            // Queued while the answer to the sync is still being handled; it must neither be lost
            // nor be sent twice.
            Network.LeagueBucket(null);
            return ErrorMissed;
        });
        Settle();

        Assert.Equal(["texts", "config", "state", "callback"], order);
        Assert.Equal(["/sync", "/league/bucket"], Server.Paths);
    }

    [Theory]
    [InlineData(404, """{"message": "No such tower"}""", "No such tower")]
    [InlineData(409, "", "Unknown Error")]
    [InlineData(500, "Oops", "Oops")]
    [InlineData(200, "Not JSON", NetworkResponse.UnreadableErrorMsg)]
    public void An_error_blocks_the_queue_behind_the_overlay_unless_its_caller_claims_it(int code, string body, string message)
    {
        // One answer is for the claimed request and one for the unclaimed one, so the claim is the
        // difference between the two halves.
        Server.Answer(code, body);
        Server.Answer(code, body);

        Network.Sync(Record(_outcomes, claim: true));
        Settle();
        Assert.Null(ShownError);

        Network.Initialize(Record(_outcomes));
        // Waits behind the unclaimed error and must not reach the server.
        Network.LeagueBucket(null);
        Settle();
        Assert.Equal(($"{code}", message), ShownError);
        Assert.Equal(["/sync", "/initialize"], Server.Paths);
        Assert.DoesNotContain(ErrorType.Ok, _outcomes);

        Press(Overlays.ErrorLayout.RestartButton);
        // Goes out at once after the restart, ahead of the league request that was waiting, which
        // does not appear in the paths.
        Network.Initialize(null);
        Assert.Equal(["/sync", "/initialize", "/initialize"], Server.Paths);
    }

    [Fact]
    public void A_lost_request_is_resent_five_times_and_then_the_player_is_asked()
    {
        // Seven breaks cover the first attempt, five automatic resends and the attempt made by the
        // player's button. The eighth request gets the default success.
        Server.BreakOff(times: 7);
        Network.Sync(Record(_outcomes));

        for (var sent = 1; sent <= 5; sent++)
        {
            Settle();
            Assert.Equal(sent, Server.Requests.Count);
            WaitForReconnection();
        }

        // The sixth failure uses up the automatic resends, so the waiting overlay gives way to the
        // one with a button.
        Settle();
        Assert.False(IsShown(Overlays.ConnectionErrorLoaderLayout));
        Assert.True(IsShown(Overlays.ConnectionLostErrorLayout));
        Assert.Equal("Disconnection", Overlays.ConnectionLostErrorLayout.ErrorText.Text);

        // The button's attempt fails too, yet it is followed by another automatic reconnection, so
        // pressing it allows resends again.
        Press(Overlays.ConnectionLostErrorLayout.RestartButton);
        WaitForReconnection();

        Assert.False(IsShown(Overlays.ConnectionErrorLoaderLayout));
        Assert.Equal([.. Enumerable.Repeat(ErrorType.Network, 7), ErrorType.Ok], _outcomes);
        // All eight attempts carry the same request UUID, and the seven failures leave one
        // matching warning, not seven.
        Assert.Single(Server.Requests.DistinctBy(request => request.Headers["User-RequestUUID"]));
        Assert.Single(Warnings, warning => warning.StartsWith($"No answer from {Server.Url}: The response ended"));
    }

    [Fact]
    public void A_refused_connection_starts_the_reconnection()
    {
        Network.ServerUrl = ScriptedServer.DeadUrl();

        Network.Sync(Record(_outcomes));
        Settle();

        Assert.Equal([ErrorType.Network], _outcomes);
        Assert.True(IsShown(Overlays.ConnectionErrorLoaderLayout));
        Assert.Contains(Warnings, warning => warning.StartsWith($"No answer from {Network.ServerUrl}: Connection refused"));
    }

    /// <summary>
    /// These bodies are readable JSON with a success code, but their content has the wrong shape
    /// or, in the last case, repeats an item id. Reading them succeeds and applying them fails.
    /// </summary>
    [Theory]
    [InlineData("""{"config": {"hash": "h", "data": []}}""")]
    [InlineData("""{"localization": {"hash": {}, "data": {}}}""")]
    [InlineData("""{"player_state": {"created_at": "soon"}}""")]
    [InlineData("""{"config": {"hash": "h", "data": {"items": [{"id": "twice"}, {"id": "twice"}]}}}""")]
    public void An_answer_that_cannot_be_applied_is_shown_as_an_error_and_never_as_a_success(string envelope)
    {
        Server.Answer(200, envelope);

        Network.Sync(Record(_outcomes));
        Network.LeagueBucket(null);
        Settle();

        // The callback isn't called at all, not even with an error, and the league request stays
        // blocked.
        Assert.Empty(_outcomes);
        Assert.NotNull(ShownError);
        Assert.Contains("/sync", Assert.Single(TakeErrors()));
        Assert.Equal(["/sync"], Server.Paths);
    }

    [Fact]
    public void The_server_clock_follows_successful_dates_and_ignores_the_time_zone()
    {
        // 01:00 on the first day of the Unix epoch is 3600 seconds. The 09:00 date comes with an
        // error status, the third date can't be parsed and the fourth answer sets none, so 3600
        // stays in force.
        Server.Answer(200, "", "Date: Thu, 01 Jan 1970 01:00:00 GMT");
        Server.Answer(500, "", "Date: Thu, 01 Jan 1970 09:00:00 GMT");
        Server.Answer(200, "", "Date: the day before yesterday");
        Server.Answer(200);
        for (var i = 0; i < 4; i++)
            Network.Sync(Record(_outcomes, claim: true));
        Settle();

        // Five seconds on gives 3605. If local time leaked into the clock, the three-hour zone
        // would shift it by 10800.
        Time.Advance(TimeSpan.FromSeconds(5));
        Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(3), "East", "East"));

        Assert.Equal(3605, Network.ServerTime);
    }

    [Fact]
    public void A_status_header_sticks_until_the_clean_up_which_also_discards_what_is_in_flight()
    {
        // The lower-case header name and the error status must not keep the flag from being set.
        // The next answer has no such header and doesn't clear it.
        Server.Answer(500, "", "user-applicationstatus: reload");
        Network.Sync(Record([], claim: true));
        Network.Sync(null);
        Settle();
        Assert.Equal((true, false), (Network.NeedReloadApplication, Network.NeedUpdateApplicationFromStore));

        Server.Answer(200, "", "User-ApplicationStatus: reload");
        Network.Sync(Record(_outcomes));
        // Cleans up while the sync is in flight. Its answer would set the flag again, so the flag
        // staying false shows that the answer was dropped along with its callback.
        Network.Cleanup();
        Settle();

        Assert.False(Network.NeedReloadApplication);
        Assert.Empty(_outcomes);
        Assert.Equal([$"Discard request {Server.Url}/sync"], TakeErrors());
    }

    [Theory]
    [InlineData(200, """{"server": "https://game.example.com"}""", "https://game.example.com")]
    [InlineData(200, "{}", null)]
    [InlineData(404, """{"server": "https://game.example.com"}""", null)]
    public void Routing_names_the_server_or_quietly_leaves_it(int code, string body, string? named)
    {
        var continued = 0;
        // Lets the scripted server play the CDN as well, so the routing request can be recorded.
        Settings.NetworkSettings.CdnUrl = Server.Url;
        Server.Answer(code, body);

        Network.GetServerUrl(() => continued++);
        Settle();

        Assert.Equal([$"/routing/v{ServerHttp.AppVersion}.json"], Server.Paths);
        // The game continues exactly once whether or not a server was named, and a 404 is ignored
        // even when its body names one.
        Assert.Equal((named ?? Server.Url, 1), (Network.ServerUrl, continued));
        Assert.Null(ShownError);
    }
}
