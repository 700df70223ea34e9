/*
 * Covers the league as the client follows it: moving into new seasons, refreshing around a
 * contest's start and end, announcing changes, filling the ticket bar and parsing the league's
 * answers. The constructor joins a league on the server, so each test starts inside a running
 * season. Some tests then let the clock run against the server, and others set times and amounts
 * by hand through Receive to reach exact boundaries.
 */
namespace Korvane.Tests.Accounts;

public sealed class LeagueTests : AccountTest
{
    public LeagueTests()
    {
        Arrange(player => player.League.Join("bronze"));
        // Joining can set off further requests, so these are answered and dropped before the test
        // begins.
        Game.WaitForAnswers();
        Sent.Clear();
    }

    private static UserLeagueService League => UserLeagueService.Instance;

    [Fact]
    public void The_client_asks_for_each_new_season_by_itself()
    {
        for (var season = 2; season <= 3; season++)
        {
            var duration = League.GetLeagueStaticParameter()?.ContestDuration ?? 0;
            // Skips exactly to the end of the running season and sends nothing itself, so the new
            // season can only come from a request that the client makes.
            Skip(League.LeagueStartedAt + duration - Now);

            Assert.Equal((season, Game.OnServer.League.Season.LeagueId), (League.LeagueSeason, League.LeagueConfigId));
        }

        Assert.True(UserCollectableRewardsService.Instance.HasCollectableReward(StaticItems.LeagueTransition));
        Assert.Equal(Game.OnServer.Account.League?.LastResult?.Place, League.PrevLeagueInfoParameters?.Place);
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_new_contest_in_the_same_league_is_refreshed_when_it_starts_and_again_when_it_ends()
    {
        var duration = League.GetLeagueStaticParameter()?.ContestDuration ?? 0;
        // Puts the two restore times beyond both contests, so that they cannot cause a refresh of
        // their own.
        var never = Now + duration * 9;
        Receive($"'league_info': {{'ticket_restore_at': {never}, 'reward_restore_at': {never}}}");

        // Held, so that the server's own times do not replace these.
        using var hold = HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/players/me"));
        for (var contest = 0; contest < 2; contest++)
        {
            // Now reads the time that RefreshesAt set last, so the second contest starts ten
            // seconds after the final check of the first. Its refreshes show that a new start time
            // makes both moments count again.
            var start = Now + 10;
            Receive($"'league_info': {{'league_started_at': {start}}}");

            // Both bounds are exclusive: the exact second of the start or end asks for nothing,
            // and one second later does.
            Assert.False(RefreshesAt(start));
            Assert.True(RefreshesAt(start + 1));
            Assert.False(RefreshesAt(start + duration));
            Assert.True(RefreshesAt(start + duration + 1));
        }

        // Switches the loader off, sets the time and runs the check; the loader being active again
        // is the sign that a refresh was requested.
        bool RefreshesAt(int moment)
        {
            Game.Ui.RequestLoader.Active = false;
            NetworkService.Instance.ServerTime = moment;
            League.CheckUpdateUser();
            return Game.Ui.RequestLoader.Active;
        }
    }

    [Fact]
    public void Only_a_real_change_of_the_standing_or_of_the_waiting_rewards_is_announced()
    {
        League.EventUserLeagueUpdated += () => Calls.Add("league");
        UserCollectableRewardsService.Instance.EventCollectableRewardsUpdated +=
            (removed, added) => Calls.Add($"-{string.Concat(removed)} +{string.Concat(added)}");

        // Fetching an unchanged account announces nothing. Of the two standings the first is news,
        // while the second differs just in its start time and list of leagues and stays silent, as
        // does a reward that is already waiting.
        Game.Synchronise();
        Receive("'league_info': {'prev_league_info': {'place': 3, 'league_started_at': 1}}");
        Receive("'league_info': {'prev_league_info': {'place': 3, 'league_started_at': 2}, 'player_leagues': ['x']}");
        Receive("'collectable_rewards': {'remove': ['a'], 'upset': [{'collectableRewardId': 'b'}]}");
        Receive("'collectable_rewards': {'upset': [{'collectableRewardId': 'b'}]}");

        AssertCalls("league, -a +b");
    }

    [Fact]
    public void The_ticket_bar_stays_in_the_level_that_the_player_saw_last()
    {
        Configure("""
            'leagues_config': {'generator_ticket_item': 'stub', 'leagues': [{'id': 'bronze', 'generator_levels': [0, 10, 25]}]}
            """);
        Receive("'items': [{'item_id': 'stub', 'value': 12}]");
        League.ResetGeneratorTicketLastAmount();

        Receive("'items': [{'item_id': 'stub', 'value': 30}]");
        // The amount seen last was 12, which lies between 10 and 25, so the bar starts at (12 -
        // 10) / 15 = 2/15. The new 30 is past that level, so it ends at 1 and does not move on to
        // another level.
        Assert.Equal(new(25, 2f / 15, 1), League.GetGeneratorTicketAmount());

        League.ResetGeneratorTicketLastAmount();
        // With 30 as the amount seen last, the player is past the final threshold of 25 and no
        // level is left to show.
        Assert.Equal(default, League.GetGeneratorTicketAmount());
    }

    [Fact]
    public void The_table_a_rivals_profile_and_an_opponent_are_read_as_the_server_writes_them()
    {
        var table = LeagueDataParameters.Parse(Ask(NetworkService.Instance.LeagueBucket));
        Assert.Equal(
            Game.OnServer.League.Table().Select((row, index) => ((string?)row.Profile.Name, row.Profile.Defence, index + 1)),
            table.Players.Select(row => (row.NickName, row.LeagueDefencePower, row.Place)));

        var rival = table.Players[^1];
        var profile = PlayerProfileParameters.Parse(Ask(done => NetworkService.Instance.GetPublicProfile(rival.Id, done)));
        Assert.Equal((rival.NickName, rival.LeagueDefencePower), (profile.Nick, profile.DefencePower));

        var match = MatchmakerParameters.Parse(Ask(done => NetworkService.Instance.MatchmakingLeague("kestrel_1", done)));
        // Read after the request, because asking for a match is what gives the server its
        // opponent.
        var opponent = Game.OnServer.Account.Match?.Opponent;
        Assert.NotNull(opponent);
        Assert.Equal(
            new(opponent.Id, opponent.Name, opponent.AvatarId, opponent.Level, opponent.Defence), match.MatchCandidateParameters);
    }

    /// <summary>
    /// Returns the JSON of one answer. Await has handled the answers by the time it returns, and an
    /// empty object is left if the callback does not run.
    /// </summary>
    private JsonObject Ask(Action<ResultCallback> request)
    {
        JsonObject answer = [];
        Await(() => request(response =>
        {
            answer = response.DataAsJson;
            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        }));
        return answer;
    }
}
