/*
 * Plays the tutorial through the same requests as the client, act by act, and checks that acts can
 * be reset, repeated and jumped to. Play carries out one act with the data that Data.Acts holds
 * for it, and leaves moving on to the caller. An act ends with Next, and the last one with
 * Complete. The numbers in the answers count completed acts, so during an act they are one lower
 * than the act itself.
 */
namespace Korvane.Server.Tests;

public sealed class TutorialTests : ServerTest
{
    private const string Reset = "POST /tutorial/reset-current-act";
    private const string Next = "POST /tutorial/go-to-next-act";
    private const string Complete = "POST /tutorial/complete-tutorial";

    /// <summary>
    /// The base class reads this when it starts the server, so the account is already in the
    /// tutorial when a test begins.
    /// </summary>
    protected override ServerOptions Options => base.Options with { StartInTutorial = true };

    [Fact]
    public void Each_act_can_be_played_rolled_back_and_played_again_up_to_the_end()
    {
        // The tutorial cannot be completed before its acts have been played.
        Refused(Complete);
        for (var act = Act.FirstFlight; act <= Act.EnterName; act++)
        {
            var start = Ok("GET /initialize").At("player_state");
            Assert.Equal((int)act - 1, start.Number("completed_tutorial_act"));
            // Finishing the tower brings level 2, so later acts start there. BuildTower itself
            // still starts at level 1, also after its reset.
            Assert.Equal(act > Act.BuildTower ? 2 : 1, start.Number("player.level"));

            Play(act);
            var reset = Ok(Reset, new { });
            Assert.NotNull(reset["config"]);
            // The reset must bring back the items and then the whole state as they were at the
            // start of the act. Playing the act again afterwards shows that the account behind
            // that state works too.
            Assert.Equal(start.At("items").ToJsonString(), reset.At("player_state.items").ToJsonString());
            Assert.Equal(start.ToJsonString(), Ok("GET /players/me").At("player_state").ToJsonString());
            Assert.Empty(Ok("GET /messages").AsArray());

            Play(act);
            Ok(act < Act.EnterName ? Next : Complete, new { });
        }

        Assert.Equal(10, Ok("GET /initialize").Number("player_state.completed_tutorial_act"));
        // The mailbox stays empty during the tutorial, and the first letter is there once it is
        // completed.
        Assert.Single(Ok("GET /messages").AsArray());
        Refused(Next);
        Refused(Reset);
    }

    [Theory]
    [InlineData((int)Act.FirstFlight)]
    [InlineData((int)Act.SecondFlight)]
    [InlineData((int)Act.ThirdFlight)]
    public void A_start_after_a_won_flight_goes_on_with_the_next_act(int flight)
    {
        Ok($"POST /cheat/tutorial-act/{flight}", new { });
        Play((Act)flight);
        var coins = Player.Wallet[ItemIds.Coins];

        // Starting the client after a won flight completes that act without a call to Next. The
        // second request shows that a further start does not skip another act.
        Assert.Equal(flight, Ok("GET /initialize").Number("player_state.completed_tutorial_act"));
        Assert.Equal(flight, Ok("GET /initialize").Number("player_state.completed_tutorial_act"));
        // The reset now belongs to the next act, so the coins won in the flight must remain.
        Ok(Reset, new { });
        Assert.True(Player.Wallet[ItemIds.Coins] >= coins);
        Play((Act)flight + 1);
    }

    [Fact]
    public void A_jump_to_any_act_gives_an_account_that_can_be_played_on()
    {
        // Counting down means that, after the first round, each jump leads back from a finished
        // tutorial to an earlier act.
        for (var target = Act.EnterName; target >= Act.FirstFlight; target--)
        {
            Ok($"POST /cheat/tutorial-act/{(int)target}", new { });
            // The reset straight after the jump shows that the jump also sets the point to which
            // an act is rolled back.
            Assert.Equal((int)target - 1, Ok(Reset, new { }).Number("player_state.completed_tutorial_act"));

            for (var act = target; act <= Act.EnterName; act++)
            {
                Play(act);
                Ok(act < Act.EnterName ? Next : Complete, new { });
            }
        }

        Refused("POST /cheat/tutorial-act/11");
    }

    [Fact]
    public void A_flight_that_timed_out_can_be_flown_again_and_again()
    {
        Ok("POST /cheat/tutorial-act/3", new { });
        var (bot, helicopter, _, _) = Data.Acts[Act.SecondFlight].Battle;

        // No result is sent for any of these battles, so each start follows one that was left
        // open. Afterwards the fuel must be just enough for one battle, or the player would be
        // stuck.
        for (var i = 0; i < 15; i++)
            StartRaid(helicopter, botId: bot);

        Assert.Equal(Data.Helicopters[helicopter].FuelPerBattle, Player.Wallet[ItemIds.Fuel]);
    }

    /// <summary>Sends what the client sends in an act, and checks what its steps count on.</summary>
    private void Play(Act act)
    {
        var (battle, meta) = (Data.Acts[act].Battle, Data.Acts[act].Meta);
        switch (act)
        {
            case Act.FirstFlight or Act.SecondFlight or Act.ThirdFlight:
                // Taken before the battle, so that the wallet can be compared with the one after
                // it.
                var player = Player;
                var abilities = player.Perks.AbilitiesOf(player.Hangar[battle.HelicopterId]);
                // The second flight is the one that may be flown without an active ability.
                Assert.True(act == Act.SecondFlight || abilities.Any(ability => ability.ActivationType == "Active"));
                var start = StartRaid(battle.HelicopterId, botId: battle.BotId);
                Assert.Equal(Data.Bots[battle.BotId].Base.Towers.Count, start.List("battle_data.enemy.towers").Count);
                Assert.Equal(1, Win(start).Number("battle_result.is_win"));
                // The forecast for the middle difficulty is not applied to the first flight. For
                // the others, the gain in each forecast item must lie within its range.
                if (act > Act.FirstFlight)
                {
                    Assert.All(Data.MiddleDifficulty.ExpectedRewards, forecast => Assert.InRange(
                        Player.Wallet[forecast.ItemId] - player.Wallet[forecast.ItemId], forecast.Min, forecast.Max));
                }
                break;

            case Act.UnlockHelicopter:
                Ok("POST /helicopters", new { helicopter_id = meta.HelicopterId });
                break;

            case Act.UpgradeHelicopter:
                Ok($"PATCH /helicopters/{meta.HelicopterId}");
                break;

            case Act.UnlockHelicopterAbility:
                var perk = new { branch_index = 1, slot_index = 1, level_index = 1 };
                Ok($"POST /helicopters/{meta.HelicopterId}/activate-perk", perk);
                break;

            case Act.TaskOpen:
                // The act only needs the board to be opened. The tutorial's task must be in the
                // first slot with no progress yet.
                var task = Ok("GET /task-slots").At("slots.0.task");
                Assert.Equal((Data.Tutorial.TaskId, 0), (task.Text("task_id"), task.Number("current_progress")));
                break;

            case Act.CompleteTask:
                // The task comes first because its reputation pays for the chest.
                Ok($"POST /task-slots/{Data.TaskSlots.First().Id}/complete", new { });
                Ok("POST /players/me/collect-reputation-chest", new { });
                break;

            case Act.BuildTower:
                var started = Ok("POST /towers", new { slot_id = meta.SlotId, tower_id = meta.TowerId });
                var tower = started.At("player_state.towers.upset.0");
                // The remaining time must be below this limit before the speed-up is sent. Longer
                // build times in the data would break the act here.
                Assert.True(tower.Number("finish_ts") - Now < Data.Static.FinishNowFreeBorder);
                var finished = Ok("POST /batch", FinishNow($"/towers/{tower["id"]}", new { }));
                // The level gained here is what the test of all acts expects from the next act on.
                Assert.Equal(2, finished.Number("player_state.player.level"));
                break;

            case Act.EnterName:
                Ok("PUT /players/me/profile", new { name = "Skylark" });
                break;
        }
    }
}
