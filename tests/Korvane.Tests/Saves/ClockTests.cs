/*
 * Moves the game's clock back, far ahead or beyond the protocol's last second and checks that
 * running work is neither lengthened nor held up. Most tests start a base with StartWork, which
 * puts a 1,000-second job on the first tower, then disturb the clock with Skip or Relaunch and
 * read WorkLeft. AssertLifeGoesOn finally shows that time still passes for client and server
 * alike. The ranges allow ten seconds for the time that the game itself takes.
 */
using Korvane.Server.Rules;
using Korvane.Tests.Endurance;

namespace Korvane.Tests.Saves;

public sealed class ClockTests
{
    private const int WorkTime = 1_000;

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);
    /// <summary>
    /// The last second that a signed 32-bit timestamp can hold, which falls in January 2038. The
    /// year is what the launch after this moment has to show.
    /// </summary>
    private static readonly DateTimeOffset EndOfTime = DateTimeOffset.FromUnixTimeSeconds(int.MaxValue);

    [Fact]
    public void A_clock_set_back_while_the_game_runs_holds_nothing_up_then_or_after_quitting()
    {
        using var game = TestGame.AtBase(StartWork);

        game.Skip(-Day);

        Assert.InRange(WorkLeft(game), WorkTime - 10, WorkTime);
        AssertLifeGoesOn(game);
        var left = WorkLeft(game);
        // Quitting for 300 seconds has to count in full, so the work falls by 300, plus up to 10
        // for loading.
        game.Relaunch(TimeSpan.FromSeconds(300));
        game.WaitForBase();
        Assert.InRange(WorkLeft(game), left - 310, left - 300);
    }

    [Fact]
    public void A_clock_set_back_between_runs_adds_to_no_timer()
    {
        using var game = TestGame.AtBase(StartWork);
        game.Wait(20);
        var left = WorkLeft(game);

        game.Relaunch(-Day);
        game.WaitForBase();

        Assert.InRange(WorkLeft(game), left - 10, left);
        AssertLifeGoesOn(game);
    }

    [Fact]
    public void An_answer_that_has_waited_while_the_computer_slept_adds_to_no_timer()
    {
        using var game = TestGame.AtBase(StartWork);
        // The hold keeps the answer to Sync back while 300 seconds pass, so the answer is already
        // old when the block ends and lets it through. Taking its time for the present would give
        // the tower those 300 seconds back.
        using (HttpTraffic.Hold(_ => true))
        {
            NetworkService.Instance.Sync(null);
            game.Wait(1);
            game.Skip(TimeSpan.FromSeconds(300));
        }

        game.Step();

        Assert.InRange(WorkLeft(game), WorkTime - 310, WorkTime - 300);
    }

    [Theory]
    [InlineData(-7 * 365 * 24)]
    [InlineData(-30 * 24)]
    [InlineData(-0.1)]
    public void A_launch_with_the_clock_far_ahead_works_and_does_no_harm(double hoursFromTheEnd)
    {
        using var game = TestGame.AtBase(StartWork);
        // The distance from the game's present to the chosen moment. The second relaunch takes off
        // the same amount, which brings the clock back to about where it was.
        var error = EndOfTime.AddHours(hoursFromTheEnd) - game.Time.GetUtcNow();

        game.Relaunch(error);
        game.WaitForBase();
        // With -0.1 hours only six minutes are left before the timestamps run out. A league end
        // that overflowed would turn negative and fail here.
        Assert.True(UserLeagueService.Instance.LeagueEndsAt > NetworkService.Instance.ServerTime);
        new WayHome(game).Walk();
        game.AttackByTaps();
        game.Fly(2);
        Assert.Null(game.Window);

        game.Relaunch(-error);
        game.WaitForBase();
        AssertLifeGoesOn(game);
    }

    [Fact]
    public void A_launch_after_the_end_of_the_protocol_says_so_and_restarts_once_the_clock_is_corrected()
    {
        TestOptions options = new();
        using var game = TestGame.Launched(options: options with { StartTime = EndOfTime.AddYears(2) });
        game.WaitUntil(() => game.Shows("2038"));

        // The difference is negative, about the whole way back from two years after the end to the
        // usual start time.
        game.Skip(options.StartTime - game.Time.GetUtcNow());
        game.Tap(game.Ui.ErrorLayout.RestartButton);
        game.WaitForBase();

        AssertLifeGoesOn(game);
    }

    private static void StartWork(Player player)
    {
        player.MakeBuilder(level: 8);
        // The end is stored as a moment, not as a duration, so what is left depends on whose clock
        // it is compared with.
        player.Account.Towers[0].FinishTs = player.Now + WorkTime;
    }

    private static int WorkLeft(TestGame game) => game.TowerOn(game.FirstTowerSlot)!.GetTimeLeft();

    /// <summary>Fuel comes in on both sides, and the mail is polled.</summary>
    private static void AssertLifeGoesOn(TestGame game)
    {
        // Emptied first, so that the fuel found below can only have come in during this check.
        game.EditAccount(player => player.Wallet["fuel"] = 0);
        game.Synchronise();
        // Sent after the synchronisation, so the client does not have this letter when its mails
        // are counted. It can arrive only while the 100 seconds pass.
        game.EditAccount(player => player.Mail.Send("Caption", "Text"));
        var letters = MailService.Instance.Mails.Count;

        game.Skip(TimeSpan.FromSeconds(100));
        game.WaitForAnswers();

        Assert.InRange(game.Fuel, 1, 20);
        Assert.Equal(game.Fuel, game.OnServer.Wallet["fuel"]);
        Assert.Equal(letters + 1, MailService.Instance.Mails.Count);
    }
}
