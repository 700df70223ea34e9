/*
 * Checks how the notification service polls, keeps and deletes notices, and when it reports a
 * changed table. Reports are copied into arrays as they come in, so later changes to the table
 * can't alter them.
 */
namespace Korvane.Tests.Network;

public sealed class ServerNotificationTests : ConnectionTest
{
    /// <summary>
    /// The bare 5 is skipped, and the entry without a notification gets default values.
    /// </summary>
    private const string TwoNotices = """
        [{"id": "a/b", "notification": {"attacker_name": "Rook", "attack_repelled": true, "stolen_resources": 9}},
         5, {"id": ".."}]
        """;

    private readonly ServerNotificationService _service;
    private readonly List<ServerNotification[]> _reports = [];

    public ServerNotificationTests()
    {
        _service = new();
        _service.EventOnNotificationChange += table => _reports.Add([.. table.Values]);
    }

    [Fact]
    public void The_list_is_polled_at_most_every_two_minutes_and_a_failed_poll_leaves_it()
    {
        Server.Answer(200, TwoNotices);
        Server.Answer(200, "Not JSON");
        Server.Answer(500, "[]");

        // Calls fall at seconds 0, 119, 120, 240 and 241. Those at 0, 120 and 240 poll, so exactly
        // two minutes is enough. The two failed polls still raise a report, with the old list.
        foreach (var wait in new[] { 0, 119, 1, 120, 1 })
        {
            Time.Advance(TimeSpan.FromSeconds(wait));
            _service.UpdateNotifications();
            Settle();
        }

        Assert.Equal(["/notifications", "/notifications", "/notifications"], Server.Paths);
        Assert.Equal(3, _reports.Count);
        Assert.All(_reports, report => Assert.Equal([new("a/b", "Rook", true, 9), new("..", null, false, 0)], report));
    }

    [Fact]
    public void A_read_notice_goes_whatever_the_server_says_and_its_id_stays_one_segment()
    {
        _service.ParseNotifications(JsonNode.Parse(TwoNotices));
        Server.Answer(500);

        // "unknown" sends a request but raises no report; ".." is removed locally but never sent,
        // as it can't be a path segment.
        foreach (var id in new[] { "a/b", "unknown", ".." })
        {
            _service.ReadNotification(id);
            Settle();
        }

        Assert.Equal([2, 1, 0], _reports.Select(report => report.Length));
        Assert.Equal(["/notifications/a%2Fb", "/notifications/unknown"], Server.Paths);
        Assert.Equal("DELETE", Server.Last.Verb);
    }
}
