/*
 * Checks how a raid is paid for, decided and settled, comparing the client's view with the account
 * on the test server. A test starts at the base, attacks by taps, then either lets the pilot
 * finish the sortie or takes over with LetGo and forces an event, such as a lost helicopter,
 * fallen buildings or an expired clock. Balances and prizes are noted before that event, because
 * the settlement changes them. Tests that go on to the base pass through LeaveResults or a
 * confirmed dialog first.
 */
using Korvane.Play.Hud;
using Korvane.Play.Systems;
using Korvane.Play.Views;
using Korvane.Play.Windows;

namespace Korvane.Tests.Play;

/// <summary>Whole raids, from the base and back, by taps, drags and keys alone.</summary>
public sealed class RaidTests
{
    private const string Consumable = "power_cell";

    [Fact]
    public void A_won_raid_costs_its_fuel_and_consumable_and_brings_its_rewards_and_so_does_the_next()
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran());

        // The second pass selects no consumable, yet one more is used up, since the one chosen for
        // the first raid stays selected. It also proves that nothing of the first raid blocks the
        // next.
        foreach (var (type, difficulty) in new[] { ("goliath", 1), ("kestrel", 0) })
        {
            var helicopter = Owned(type);
            // Read anew in each pass, because the first raid has already changed all three
            // amounts.
            var (coins, fuel, cells) = (game.Coins, game.Fuel, UserItemsService.Instance.AmountOf(Consumable));
            var experience = helicopter.Parameters.Experience;

            // The consumable stays on board for the second raid.
            game.AttackByTaps(type, difficulty, type == "goliath" ? [Consumable] : []);
            Assert.Equal(helicopter.Id, game.Flying.helicopterId.Id);

            // The refinery may deliver once on the way there.
            Assert.InRange(fuel - game.Fuel, helicopter.Parameters.Fuel - 1, helicopter.Parameters.Fuel);
            // The margin of 10 above the starting energy shows that the consumable took effect, in
            // the second pass too.
            Assert.True(game.Flying.helicopterEnergyCurrent.EnergyCurrent > helicopter.Parameters.StartEnergy + 10);
            Assert.Equal("0", game.BattleHud.Layout.ProgressValue.Text);
            // Kept now for the sums after the landing; the raid on the server is cleared once it
            // has been judged.
            var prize = game.OnServer.Account.Raid!.Prize;
            Assert.Equal(["Simple"], game.TakeEvents("Battle Started", "battle_type"));

            game.FlySortie();
            Assert.Equal("100", game.BattleHud.Layout.ProgressValue.Text);
            Assert.NotEmpty(World.Statistic.abilitiesUsed.Value);
            game.LeaveResults();

            Assert.Equal(["win"], game.TakeEvents("Battle Ended", "battle_result"));
            Assert.Equal(coins + prize.Coins, game.Coins);
            Assert.Equal(game.Coins, game.OnServer.Wallet[StaticItems.CurrencySoft]);
            Assert.Equal(experience + prize.Experience, Owned(type).Parameters.Experience);
            Assert.Equal(cells - 1, UserItemsService.Instance.AmountOf(Consumable));
            // Views that belong to the flight must be gone at the base, or the next pass would
            // find two of them.
            Assert.DoesNotContain(game.All<Behaviour>(), left => left is BattleHudLayout or HelicopterParentLayout or HitLayout);
        }
    }

    [Fact]
    public void A_pilot_with_one_helicopter_who_does_nothing_loses()
    {
        // With a single helicopter there is nothing to switch to, so the raid can reach its
        // results without any input. The long wait covers a pilot who never steers or shoots.
        using var game = TestGame.AtBase(player =>
        {
            player.Account.Helicopters.Clear();
            player.Hangar.Add("kestrel_1");
        });
        var coins = game.Coins;

        game.AttackByTaps();
        game.WaitForWindow<ResultsWindow>(seconds: 400);

        Assert.Equal((false, false), (game.RaidResult!.IsWin, game.Shows("Hull destroyed")));
        game.LeaveResults();
        Assert.Equal(coins, game.Coins);
    }

    [Fact]
    public void A_second_helicopter_is_refuelled_and_finishes_from_the_first_block_that_still_stands()
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran());
        game.AttackByTaps("mantis", difficulty: 1);
        var firstBlock = World.Game.currentWay.BlockId;
        // Three conditions together: the first block has fallen, the helicopter has halted again
        // and the detection layout is on screen. The last one matters because the test later
        // checks that this layout does not survive the switch.
        game.FlyUntil(() => !World.IsBlockAlive(firstBlock) && game.Shows<EnemyDetectLayout>() && game.Flying.isHelicopterStop);
        game.Pilot.LetGo();

        game.LoseHelicopter();
        // Taken after the loss and before the switch, so that the difference in fuel is the second
        // helicopter's alone and the enemies can be shown to be neither restored nor removed.
        var (fuel, standing) = (game.Fuel, game.Enemies.Count);
        Assert.Empty(game.All<BattleHudLayout>());
        game.SwitchTo("goliath");

        Assert.Equal(fuel - Owned("goliath").Parameters.Fuel, game.Fuel);
        Assert.Equal((standing, firstBlock + 1), (game.Enemies.Count, World.Game.currentWay.BlockId));
        game.Wait(1.5f);
        var hud = game.BattleHud.Layout;
        Assert.Equal($"{Owned("goliath").Parameters.MaxStructure}", hud.StructureValue.Text);
        Assert.False(hud.VignetteBlood.Active);
        Assert.Empty(game.All<EnemyDetectLayout>());

        game.FlySortie();
        Assert.True(game.RaidResult!.IsWin);
        // Both the lost helicopter and its replacement are reported.
        Assert.Equal(2, game.RaidResult.PrevHelicopters.Count);
        game.LeaveResults();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_from_the_switch_window_loses_the_raid_also_in_its_very_last_moment(bool isTimeUp)
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var coins = game.Coins;
        game.AttackByTaps("wasp");
        game.Fly(8);
        game.Pilot.LetGo();

        game.LoseHelicopter();
        game.Tap<SwitchHelicopterLayout>(window => window.LeaveButton);
        // The tap is split into a press and a release, so that the battle time can run out while
        // the button is held down. The release then confirms a raid whose time is already over,
        // and the outcome must still be an ordinary loss with its results window.
        game.Press(TestGame.PointOn(game.Find<ConfirmLayout>().ConfirmButton)!.Value);
        if (isTimeUp)
            game.MoveClock(TimeSpan.FromSeconds(World.Parameters.BattleTtlSec + 1));
        game.Release();
        game.WaitForWindow<ResultsWindow>();

        Assert.False(game.RaidResult!.IsWin);
        game.LeaveResults();
        Assert.Equal(coins, game.Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_time_out_returns_to_the_base_without_a_result_and_the_next_raid_starts_afresh(bool whileSwitching)
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran());
        game.AttackByTaps("salamander");
        // With the other buildings removed, the fall of this one would bring down the base, which
        // makes the late hit below a real test.
        var building = game.FlyToTheLastBuilding();
        if (whileSwitching)
            game.LoseHelicopter();

        game.Skip(TimeSpan.FromSeconds(World.Parameters.BattleTtlSec));
        game.WaitForWindow<ConfirmWindow>();
        game.Pilot.LetGo();
        game.PressKey(Key.W);

        // Not even a last bomb brings the base down now.
        Assert.True(building.isEnemyActivated);
        game.Hurt(building, 1);
        game.Wait(2);
        // The helicopter is gone and the base stands, although its last building was hit after the
        // time ran out.
        Assert.Equal((null, false), (game.Helicopter, World.Player.isEnemyBaseDestroyed));
        game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        game.WaitForBase();
        // A time out yields no result at all, neither a win nor a loss.
        Assert.Null(game.RaidResult);
        Assert.Null(game.Window);

        game.AttackByTaps("salamander");
        game.FlySortie();
        Assert.True(game.RaidResult!.IsWin);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fallen_base_is_a_victory_though_time_runs_out_or_the_player_is_asked_for_another_helicopter(bool whileSwitching)
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran());
        game.AttackByTaps("salamander");
        game.Fly(6);
        game.Pilot.LetGo();
        if (whileSwitching)
        {
            game.LoseHelicopter();
            // Opens the question whether to leave but does not answer it, so the victory has to
            // get past an open dialog.
            game.Tap<SwitchHelicopterLayout>(window => window.LeaveButton);
            game.WaitForWindow<ConfirmWindow>();
        }

        // The order is the point of the test: the buildings fall, one step lets the game notice,
        // and only then does the clock pass the limit. Skipping the time first would end the raid
        // without a result.
        game.Enemies.FindAll(enemy => enemy.isEnemyBuilding).ForEach(building => building.isDeath = true);
        game.Step();
        game.Skip(TimeSpan.FromSeconds(World.Parameters.BattleTtlSec + 1));
        game.WaitForWindow<ResultsWindow>();

        Assert.True(game.RaidResult!.IsWin);
        Assert.Single(game.RaidResult.PrevHelicopters);
        game.LeaveResults();
    }

    /// <summary>
    /// The same fire is enough for a building with 800 structure and too weak for one with 8,000.
    /// The first two cases differ in whether another helicopter is left, which must not change the
    /// verdict.
    /// </summary>
    [Theory]
    [InlineData(true, 800, true)]
    [InlineData(false, 800, true)]
    [InlineData(true, 8000, false)]
    public void What_a_lost_helicopter_has_set_alight_may_still_win_the_raid(bool isLast, float structure, bool isWon)
    {
        using var game = TestGame.AtBase(player =>
        {
            player.MakeVeteran();
            if (isLast)
                player.Account.Helicopters.RemoveAll(owned => !owned.RecordId.StartsWith("salamander"));
        });
        game.AttackByTaps("salamander");
        var building = game.FlyToTheLastBuilding();
        // Set after the flight, so that damage dealt on the way there does not count towards the
        // fire's work.
        building.SetUpHealth(structure, 0, 0, 0);
        game.Equip("firestorm_1");
        game.SetEnergy(100);
        game.MoveCursorTo(game.CentreOf(building));
        game.PressKey(Key.Q);

        game.Hurt(game.Flying, 1);
        game.Wait(3);
        // While the fire still burns there is no verdict. Without a spare helicopter no window is
        // open; with one, a window is already there. The results must then replace it within three
        // more seconds.
        Assert.Equal((null, isLast), (game.RaidResult, game.Window is null));
        game.WaitForWindow<ResultsWindow>(seconds: 3);

        Assert.Equal(isWon, game.RaidResult!.IsWin);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_raid_is_judged_as_soon_as_it_is_decided_and_survives_the_end_of_the_game(bool isWon)
    {
        using var game = TestGame.AtBase(player =>
        {
            player.Account.Helicopters.Clear();
            player.Hangar.Add("goliath_1");
        });
        game.AttackByTaps("goliath");
        // The server drops the raid when it judges it, so the prize must be held from here to the
        // last assertion.
        var (coins, raid) = (game.Coins, game.OnServer.Account.Raid!);
        game.FlyUntil(() => World.Statistic.towersDestroyed.Value.Count > 0);
        game.Pilot.LetGo();

        if (isWon)
            game.Enemies.FindAll(enemy => enemy.isEnemyBuilding).ForEach(building => building.isDeath = true);
        else
            game.Hurt(game.Flying, 100);
        // A win must reach the server almost at once, a loss within a second. Both come before any
        // window opens, which is why killing the game afterwards cannot change the coins.
        game.WaitUntil(() => game.OnServer.Account.Raid is null, seconds: isWon ? 0.1f : 1);
        game.WaitForAnswers();
        Assert.Equal((isWon, null), (game.RaidResult?.IsWin, game.Window));
        game.Relaunch(isKilled: true);

        Assert.Equal(coins + (isWon ? raid.Prize.Coins : 0), game.Coins);
    }

    [Fact]
    public void A_verdict_that_is_late_is_waited_for_after_the_lap_and_a_restart_in_the_lap_keeps_the_win()
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran());
        game.ExpectError("Discard request");
        var coins = game.Coins;
        game.AttackByTaps("salamander");
        var prize = game.OnServer.Account.Raid!.Prize.Coins;
        // Holds back the answer to the result request until the block ends. The loader must be
        // absent when the base falls and appear later, while the answer is still held; leaving the
        // block then lets the results window open.
        using (HttpTraffic.Hold(exchange => exchange.Url.Contains("/results")))
        {
            game.FlyUntil(() => World.Player.isEnemyBaseDestroyed);
            game.Pilot.LetGo();
            Assert.False(game.Ui.RequestLoader.Active);
            game.WaitUntil(() => game.Ui.RequestLoader.Active);
        }

        game.WaitForWindow<ResultsWindow>();
        game.LeaveResults();
        Assert.Equal(coins + prize, game.Coins);

        game.AttackByTaps("salamander");
        // Adds the second prize to the first, since coins were noted before both raids.
        prize += game.OnServer.Account.Raid!.Prize.Coins;
        game.FlyUntil(() => World.Player.isEnemyBaseDestroyed);
        game.Pilot.LetGo();
        // Restarts during the lap, before a results window has been awaited, so the prize has to
        // come from what the server already knows.
        GameApplication.Instance.ReInit();
        game.WaitForBase();
        Assert.Equal(coins + prize, game.Coins);
    }

    /// <summary>
    /// Looks the helicopter up afresh at each call, which is how a test sees the experience gained
    /// in between. Single throws if the player owns none or two of the type.
    /// </summary>
    private static UserHelicopter Owned(string type) =>
        PlayerStateService.Instance.UserHelicoptersService.Helicopters.Values.Single(helicopter => helicopter.Type == type);
}
