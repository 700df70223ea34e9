/*
 * Checks that game time runs on evenly when the machine's clock is set back or forward, both under
 * a running server and between two runs. MoveClockAsync and SetClock make the step, and a step
 * between runs needs the server disposed before it and restarted after it. Moments then gathers
 * the times saved in the account, and TimesLeft their distance from the player's present. Two
 * tests work on SteadyClock directly, without the server.
 */
namespace Korvane.Server.Tests;

public sealed class ClockTests : ServerTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_clock_set_back_between_runs_takes_every_moment_of_the_account_along(bool inTutorial)
    {
        const int step = 365 * UnixTime.Day;
        Given(inTutorial ? player => player.Tutorial.JumpTo(Act.BuildTower) : StartEveryTimer);
        var before = Moments();

        await Server.DisposeAsync();
        SetClock(Now - step);
        await RestartAsync();

        // The paths are compared along with the values, so no moment may appear, vanish or move by
        // anything but the step.
        Assert.Equal(before.Select(moment => (moment.Path, moment.Value - step)), Moments());
    }

    /// <summary>
    /// Each row adds up to zero, so the clock is right again after its last step. For example,
    /// 9,000 + 52,314 + 6 = 61,320, which is seven years of 365 days in hours.
    /// </summary>
    [Theory]
    [InlineData(-5, 5)]
    [InlineData(-5, -5, 5, 5)]
    [InlineData(-61_320, -5, 5, 61_320)]
    [InlineData(-61_320, 9_000, 52_314, 6)]
    public async Task A_clock_set_back_and_put_right_in_any_steps_moves_no_timer_and_brings_no_news(params int[] hours)
    {
        Given(StartEveryTimer);
        var before = TimesLeft();

        // A set bit stands for a step between two runs.
        foreach (var restarts in (int[])[0b0000, 0b1111, 0b0101, 0b1010])
        {
            for (var i = 0; i < hours.Length; i++)
            {
                // Bit i belongs to step i: 0b0101 puts steps 0 and 2 between runs and leaves 1 and
                // 3 to the running server. With two steps only the lower two bits count.
                await MoveClockAsync(hours[i], isBetweenRuns: (restarts >> i & 1) == 1);
                Client.SignIn(Device);
                Assert.DoesNotContain("\"new\"", Ok("GET /sync").ToJsonString());
            }

            Assert.Equal(before, TimesLeft());
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-61_320)]
    [InlineData(61_320, -61_320)]
    public async Task A_night_and_a_month_away_count_in_full_whatever_the_clock_went_through(params int[] hours)
    {
        foreach (var step in hours)
            await MoveClockAsync(step, isBetweenRuns: true);

        foreach (var away in (int[])[8, 30 * 24])
        {
            foreach (var isBetweenRuns in (bool[])[true, false])
            {
                // The age is a difference, so it holds even if the saved moments were shifted
                // along with the clock. Eight hours away must add 28,800 seconds to it.
                var age = Player.Now - Player.Account.CreatedAt;
                await MoveClockAsync(away, isBetweenRuns);
                Assert.Equal(age + away * 3600, Player.Now - Player.Account.CreatedAt);
            }
        }
    }

    [Theory]
    [InlineData(1970)]
    [InlineData(2010)]
    public async Task A_clock_that_starts_in_the_same_year_every_time_holds_back_neither_tasks_nor_gifts(int year)
    {
        const int sessionsADay = 3, days = 6;
        Wait(UnixTime.Day);
        var (start, slotId, gifts) = (Now, Player.Account.TaskSlots.Keys.First(), 0);

        // Each session starts on the first of January of the given year, and a minute later the
        // clock is put right, 8 hours after the session before. Over 18 sessions, or six days, the
        // daily gift must come five or six times.
        for (var session = 1; session <= sessionsADay * days; session++)
        {
            await Server.DisposeAsync();
            SetClock((int)new DateTimeOffset(year, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds());
            await RestartAsync();
            Client.SignIn(Device);
            Ok($"DELETE /task-slots/{slotId}");
            Assert.InRange(Player.Account.TaskSlots[slotId].NextTaskAt - Player.Now, 120, 360);

            Wait(60);
            SetClock(start + session * UnixTime.Day / sessionsADay);
            // Send is used because a refusal is expected here: most sessions come before the next
            // gift is ready.
            if (Client.Send("POST /players/me/collect-gift", new { gift_id = "gift_gems" }).Status == 200)
                gifts++;
            Wait(600);
        }

        Assert.InRange(gifts, days - 1, days);
    }

    [Fact]
    public async Task Nothing_overflows_in_the_last_seconds_of_the_protocol_and_nothing_is_touched_after_them()
    {
        var today = Now;
        await Server.DisposeAsync();
        SetClock(int.MaxValue - 10);
        await RestartAsync();
        Client.SignIn(Device);
        Given(StartEveryTimer);
        Given(player => player.Shop.CollectGift("gift_supplies"));

        // A sum that overflows an int wraps round to a large negative number, which this pattern
        // finds by its nine digits.
        Assert.DoesNotMatch(@":-\d{9}", Json.Write(Player.Account) + StartRaid("kestrel_6").ToJsonString());
        Refused("POST /players/me/collect-gift", new { gift_id = "gift_supplies" }, "not ready");
        Ok("POST /purchases/buy-virtual-purchase/offer_builder");
        Assert.True(Player.Account.Offers["offer_builder"].Bought);

        Wait(UnixTime.Day);
        Assert.Equal(503, Client.Send("POST /tokens", new { type = "basic", device_id = Device }).Status);

        SetClock(today);
        // The clock stood 10 seconds before int.MaxValue, so a moment at that limit lands on today
        // + 10 once the account is brought back.
        Assert.All(Moments(), moment => Assert.InRange(moment.Value, 0, today + 10));
    }

    [Fact]
    public void A_save_from_before_steps_back_were_kept_goes_on_from_where_it_was()
    {
        var clock = new SteadyClock(Time);

        // The saved time less its lead is Now - 60, a minute ago. The clock must therefore go on
        // at Now and keep the 7,200 seconds as its lag.
        clock.Resume(Json.Read<ClockReading>($$"""{ "time": {{Now + 7200 - 60}}, "lead": 7200 }"""));

        Assert.Equal((7200, Now), (clock.Lag, (int)clock.GetUtcNow().ToUnixTimeSeconds()));
    }

    [Fact]
    public void The_time_that_passes_around_an_unwatched_step_back_still_counts()
    {
        var clock = new SteadyClock(Time);
        var start = clock.GetUtcNow();

        // The clock is not read between the two calls. The machine's clock ends at one hour past
        // the start, but three hours have really passed.
        Time.Advance(TimeSpan.FromHours(3));
        Time.MoveClock(TimeSpan.FromHours(-2));

        Assert.Equal(start.AddHours(3), clock.GetUtcNow());
    }

    private static void StartEveryTimer(Player player)
    {
        // The riches come first, as the steps below have to be paid for.
        player.MakeRich();
        player.Account.Offers.Clear();
        var result = player.Account.League!.LastResult = new("bronze", player.Now - UnixTime.Day, 1, 1, 1);
        player.Mail.Report("season_result", new SeasonReport(result, "bronze"), player.Now);
        player.League.SpendTicket();
        player.Tasks.Delete(player.Account.TaskSlots.Keys.Last());
        player.Base.UpgradeTower(player.Account.Towers[0].Id);
        // One slot is taken away so that there is one to unlock. Single in the next line throws
        // unless exactly one is missing.
        player.Account.Slots.Remove(player.Base.EmptySlots.Last().Id);
        player.Base.UnlockSlot(player.Base.AllSlots.Single(slot => !player.Account.Slots.ContainsKey(slot.Id)).Id);
        player.Raids.Start(new(player.Opponents.Find(0).Opponent.Id, "kestrel_6", []), inLeague: false);
    }

    private async Task MoveClockAsync(int hours, bool isBetweenRuns)
    {
        if (isBetweenRuns)
            await Server.DisposeAsync();
        Time.MoveClock(TimeSpan.FromHours(hours));
        if (isBetweenRuns)
            await RestartAsync();
    }

    private void SetClock(int seconds) => Time.MoveClock(TimeSpan.FromSeconds(seconds - Now));

    /// <summary>The seconds until every moment.</summary>
    private List<(string Path, int Value)> TimesLeft() =>
        [.. Moments().Select(moment => (moment.Path, moment.Value - Player.Now))];

    /// <summary>
    /// Every saved number that is large enough to be a time, so that one added later cannot be forgotten. Only the start of
    /// an offer stays where it is.
    /// </summary>
    private List<(string Path, int Value)> Moments() =>
    [
        .. from node in JsonNode.Parse(Json.Write(Player.Account)).Leaves()
           let value = node.AsValue().TryGetValue(out int number) ? number : 0
           let path = node.GetPath()
           where value > Wallet.MaxAmount && !(path.Contains(".offers.") && path.EndsWith(".created_at"))
           select (path, value),
    ];
}
