/*
 * Plays the league through requests to a test server and checks both the answers and the stored
 * player. A raid takes three calls in order: a search at /league/match-candidate gives a rival's
 * id, a start at /league/battles spends a ticket on that rival, and the battle id from its answer
 * addresses the results. Tests set up state with Given or GivenRich, let time pass with Wait, and
 * then send a request in whose answer the effects of that time show. OwnRow, Letters and
 * StartLeagueRaid wrap the requests that several tests share.
 */
namespace Korvane.Server.Tests;

public sealed class LeagueTests : ServerTest
{
    private const string Collect = "POST /players/me/collect-reward";
    private const string Ticket = "league_ticket";
    /// <summary>
    /// In seconds, the unit that Now and Wait use as well.
    /// </summary>
    private const int Day = 24 * 3600;

    [Fact]
    public void The_starter_item_brings_a_running_season_tickets_and_rewards_that_are_collected_once()
    {
        // Both refusals come before the item is granted, so the league seen below can only stem
        // from the grant.
        Refused("GET /league/bucket", because: "no league");
        Refused("POST /league/match-candidate", new { selected_helicopter = "kestrel_1" }, "no league");

        var answer = Ok("POST /cheat/item-balance", new { mode = "SET", item_id = "league_pass", amount = 1 });

        var league = answer.At("player_state.league_info");
        Assert.Equal(("bronze", 5), (league.Text("league_config_id"), answer.Item(Ticket)));
        Assert.True(league.Number("league_started_at") < Now && Now < league.Number("ticket_restore_at"));
        foreach (var id in new[] { League.DailyReward, League.FirstEnterReward })
        {
            // What waits is read from the answer to the grant, before anything is collected, and
            // compared as JSON text, so even the order of the properties has to agree.
            var waiting = answer.Entry("player_state.collectable_rewards.upset", "collectableRewardId", id);
            var collected = Ok(Collect, new { reward_id = id });
            Assert.Equal(waiting.At("rewards").ToJsonString(), collected.At("reward").ToJsonString());
            Assert.Equal(id, collected.Text("player_state.collectable_rewards.remove.0"));
        }

        // The two rewards answer a second attempt differently: the one for entering is refused,
        // while the daily one succeeds with an empty reward and no player_state at all.
        Refused(Collect, new { reward_id = League.FirstEnterReward });
        Assert.Equal("""{"reward":{}}""", Ok(Collect, new { reward_id = League.DailyReward }).ToJsonString());
    }

    [Fact]
    public void A_league_raid_costs_a_ticket_and_its_stars_move_the_player_up_the_table()
    {
        GivenRich();
        // Rivals' attacks can earn stars through the towers. Moving the next one a whole day ahead
        // keeps it out of the wait of 8640 seconds, so the 4 stars below are the raid's alone.
        Given(player => player.Account.League!.NextAttackAt = Now + Day);
        Wait(Day / 10);
        Ok("GET /sync");
        // Taken before the raid, because the wallet, the level and the place are all compared with
        // their later values.
        var (before, placeBefore) = (Player, OwnRow().Number("place"));

        var start = StartLeagueRaid();
        var result = Ok(
            $"POST /league/battles/{start.Text("battle_data.battle_id")}/results",
            Report(90, true, ("wasp_6", 0), ("kestrel_6", 10)));

        // The raid is paid with one ticket, which leaves 4, and the fuel stays as it was.
        Assert.Equal((4, before.Wallet[ItemIds.Fuel]), (start.Item(Ticket), Player.Wallet[ItemIds.Fuel]));
        Assert.Equal((4, 4), (result.Number("battle_result.stars"), OwnRow().Number("stars")));
        Assert.True(OwnRow().Number("place") < placeBefore);
        var power = Data.Helicopters["wasp_6"].Leveling.Power;
        // Uses the level from before the raid, since the experience of a win could have raised it,
        // and the power of wasp_6, the helicopter named in the order.
        var prize = Forecast.Of(Data.Static, Data.Difficulties[1], before.Level, power, 1.25f);
        Assert.Equal(before.Wallet[ItemIds.Coins] + prize.Coins, result.Item(ItemIds.Coins));

        // The search still works without a ticket; only the start is refused. The same rival is
        // then refused as an ordinary opponent, so a league search does not open an ordinary
        // battle.
        Given(player => player.Wallet[Ticket] = 0);
        var rival = Ok("POST /league/match-candidate", new { selected_helicopter = "wasp_6" }).Text("id");
        Refused("POST /league/battles", Order(rival, "wasp_6"), "Not enough");
        Refused("POST /battles", Order(rival, "wasp_6"), "opponent");
    }

    [Fact]
    public void Ordinary_wins_earn_extra_tickets_and_each_day_restores_tickets_and_reward()
    {
        Given(player => player.League.Join("gold"));
        // Collected now, so that the reward found at the end can only be a restored one. The
        // tickets are emptied after this, not before, so that those counted next come from the
        // wins.
        Ok(Collect, new { reward_id = League.DailyReward });
        Given(player => player.Wallet[Ticket] = 0);

        Win(StartRaid("kestrel_1", difficulty: 2));
        var second = Win(StartRaid("kestrel_1", difficulty: 2));
        Assert.Equal((1, 1), (second.Item(Ticket), second.Number("player_state.league_info.league_generation_item_level")));

        // The client asks one second after the time that it was told, and must then hear of a later one.
        var restoreAt = second.Number("player_state.league_info.ticket_restore_at");
        Wait(restoreAt + 1 - Now);
        var restored = Ok("GET /players/me");
        Assert.Equal((5, 0), (restored.Item(Ticket), restored.Item("ticket_stub")));
        // The next time is counted from the time that was due and not from the request, which came
        // a second later, so late requests do not shift the schedule.
        Assert.Equal(restoreAt + Day, restored.Number("player_state.league_info.reward_restore_at"));
        Assert.NotEmpty(Ok(Collect, new { reward_id = League.DailyReward }).At("reward").AsObject());
    }

    /// <summary>
    /// With 1000 stars the player finishes first, with none last. The lowest league has nothing
    /// below it and the highest nothing above, so those two cases stay where they are and bring no
    /// reward for entering.
    /// </summary>
    [Theory]
    [InlineData("silver", 1000, "gold", true)]
    [InlineData("silver", 0, "bronze", true)]
    [InlineData("bronze", 0, "bronze", false)]
    [InlineData("diamond", 1000, "diamond", false)]
    public void A_season_ends_with_its_result_its_reward_and_one_move_however_long_the_player_was_away(
        string from, int stars, string to, bool isNewLeague)
    {
        Given(player =>
        {
            // Without towers the attacks of rivals cannot add stars, so the total stays at the
            // given number. The rewards are cleared after joining, or the one for entering the
            // first league would be taken for one that the move brought.
            player.Account.Towers.Clear();
            player.League.Join(from);
            player.League.Season.Stars = stars;
            player.Account.WaitingRewards.Clear();
        });

        // Four days are enough to end a season in the diamond test, so this absence reaches far
        // past the end of one. The league may still move by one step only.
        Wait(30 * Day);
        var state = Ok("GET /sync").At("player_state");

        var league = state.At("league_info");
        Assert.Equal((to, from), (league.Text("league_config_id"), league.Text("prev_league_info.league_config_id")));
        Assert.Equal(stars > 0 ? 1 : Data.Seasons.BucketSize, league.Number("prev_league_info.place"));
        // The season must be the one running now, not one that began and ended during the absence.
        Assert.InRange(Now, league.Number("league_started_at") + 1, Player.League.Season.EndsAt);
        Assert.Equal(isNewLeague, Player.Account.WaitingRewards.ContainsKey(League.FirstEnterReward));
        var reward = Ok(Collect, new { reward_id = League.TransitionReward }).At("reward").AsObject();
        Assert.NotEmpty(reward);

        var letter = Assert.Single(Letters("LEAGUE_RESULT"));
        Assert.Equal(reward.ToJsonString(), letter.At("payload.reward").ToJsonString());
        Assert.Equal((to, stars), (letter.Text("payload.next_league_id"), letter.Number("payload.stars_earned")));
        // The letter only tells of the reward. It encloses nothing to consume, so the reward
        // cannot be had a second time through the mail.
        Assert.Null(letter["rewards"]);
        Wait(60);
        // A sync carries what has changed, and in this minute the league has not.
        Assert.Null(Ok("GET /sync").Find("player_state.league_info"));
    }

    [Fact]
    public void The_base_that_is_raided_is_the_one_that_the_table_names_however_the_player_grows()
    {
        GivenRich();
        List<int> islands = [];
        foreach (var level in Enumerable.Range(Player.Level, 4))
        {
            Given(player => player.Career.ReachLevel(level));
            var rival = Ok("POST /league/match-candidate", new { selected_helicopter = "wasp_6" });
            var row = Ok("GET /league/bucket").Entry("bucket.players", "player_id", rival.Text("id"));
            var battle = Ok("POST /league/battles", Order(rival.Text("id"), "wasp_6")).At("battle_data");

            var towers = battle.At("enemy.towers").AsArray().OfType<JsonNode>();
            // The defence is added up from the towers that the battle really sends, then compared
            // with the numbers in the table and in the search, so neither can promise another
            // base.
            var defence = towers.Sum(tower => Data.Towers[tower.Text("id")].Leveling.Power);
            Assert.Equal((defence, defence), (row.Number("profile.leagueDefencePower"), rival.Number("defence")));
            islands.Add(battle.Number("map_id"));
        }

        // Pairs each island with the next: 1, 2, 1 gives (1, 2) and (2, 1). Coming back to an
        // island is allowed, staying on it is not.
        Assert.DoesNotContain(islands.Zip(islands.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void Rivals_defend_themselves_better_in_each_higher_league()
    {
        var player = Player;
        player.Career.ReachLevel(20);
        // ToList makes the joins happen once. Left lazy, each pass of the comparison would join
        // all the leagues again.
        var defences = Data.Leagues.Select(league =>
        {
            player.League.Join(league.Id);
            return player.League.Season.Rivals.Average(rival => rival.Profile.Defence);
        }).ToList();

        Assert.Equal(defences.Order(), defences);
    }

    [Fact]
    public void The_top_league_has_rivals_of_the_top_level_for_anyone_and_pays_its_champion_more_than_a_promotion()
    {
        Given(player =>
        {
            player.League.Join("diamond");
            player.League.Season.Stars = 1000;
        });
        // The player has not been raised to any level here, so the 20 comes from the league.
        Assert.Equal(20, Player.Opponents.FindRival().Opponent.Level);
        Assert.All(Player.League.Season.Rivals, rival => Assert.Equal(20, rival.Profile.Level));

        Wait(4 * Day);

        var gems = Ok(Collect, new { reward_id = League.TransitionReward }).Number($"reward.{ItemIds.Gems}");
        Assert.True(gems > Data.Seasons.PromotionReward[ItemIds.Gems]);
    }

    [Fact]
    public void Rivals_attack_the_base_and_what_its_towers_shoot_down_earns_stars()
    {
        GivenRich();
        Wait(Day - 100);

        var reports = Letters("LEAGUE_DEFENCE_RESULT");

        Assert.Equal(5, reports.Count);
        Assert.All(reports, report => Assert.Equal("REPORT", report.Text("type")));
        Assert.All(reports, report => Assert.Contains(report.Text("payload.attacker_profile.avatarId"), Data.Avatars));
        // Five reports with up to three stars each give at most 15. The sum below ties the table
        // to the letters, so no star comes from elsewhere.
        Assert.InRange(OwnRow().Number("stars"), 1, 15);
        Assert.Equal(reports.Sum(report => report.Number("payload.stars_earned")), OwnRow().Number("stars"));
    }

    /// <summary>
    /// Sends a request on each call, so it shows the table of that moment.
    /// </summary>
    private JsonNode OwnRow() => Ok("GET /league/bucket").Entry("bucket.players", "player_id", Player.Account.Id);

    private List<JsonNode> Letters(string payload) =>
        [.. Ok("GET /messages").AsArray().OfType<JsonNode>().Where(letter => letter.Text("payload.type") == payload)];

    /// <summary>
    /// Searches first, because a start is accepted only for the rival that a search has just
    /// offered.
    /// </summary>
    private JsonNode StartLeagueRaid() => Ok(
        "POST /league/battles",
        Order(Ok("POST /league/match-candidate", new { selected_helicopter = "wasp_6" }).Text("id"), "wasp_6"));
}
