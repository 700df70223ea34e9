/*
 * Operates the cheat window on the base and in battle and checks the effect on balances, battles
 * and the tutorial. Most checks compare the game's own state after a tap, while some look at the
 * recorded requests to prove what was or was not sent. OpenCheats needs its inBattle flag during a
 * battle, where the window offers other cheats than on the base.
 */
using Korvane.DevTools;
using Korvane.Play.Battles;
using Korvane.Play.Windows;

namespace Korvane.Tests.Windows;

public sealed class CheatTests() : SocialTest(player => player.SilencePopups())
{
    [Fact]
    public void Balances_and_experience_are_set_raised_and_lowered_by_whole_numbers_only()
    {
        var cheats = Game.OpenCheats();
        Assert.False(cheats.CheatBattleVictory.Owner.Active);
        Assert.Equal(Game.OnServer.Account.Id, cheats.DebugUserId.Text);

        // The item is chosen once and stays selected, so the later sends to this cheat only set
        // mode and amount.
        Game.Choose(cheats.CheatItem.ItemsDropdown, StaticItems.CurrencyHard);
        Game.Tap(cheats.CheatItem.SendButton);
        Send(cheats.CheatItem, "DECREMENT", "250");
        // The player starts with 10,000 gems, so taking 250 away leaves 9750.
        Assert.Equal(9750, Game.Gems);

        var experience = Game.OnServer.Account.Experience;
        Send(cheats.CheatPlayerXp, "INCREMENT", "3");
        Assert.Equal(experience + 3, PlayerStateService.Instance.UserService.Experience);

        Send(cheats.CheatHelicopterXp, "SET", "17");
        var helicopters = PlayerStateService.Instance.UserHelicoptersService.Helicopters.Values;
        Assert.All(helicopters, own => Assert.Equal(17, own.Parameters.Experience));

        // Clears the record of earlier valid cheats, so that the count of 0 speaks for the three
        // bad amounts alone: a fraction, an empty text and a word.
        Sent.Clear();
        Send(cheats.CheatItem, "SET", "1.5");
        Send(cheats.CheatPlayerXp, "SET", "");
        Send(cheats.CheatHelicopterXp, "SET", "many");
        Assert.Equal(0, CountSent("/cheat/"));
    }

    [Fact]
    public void A_reset_starts_the_account_over_after_a_restart()
    {
        // A balance of 9999 lies outside the range of 1 to 999 checked at the end, so an account
        // that was not reset fails.
        Game.EditAccount(player => player.Wallet[StaticItems.CurrencyHard] = 9999);
        Game.Synchronise();

        Game.Tap(Game.OpenCheats().ResetButton);
        Game.WaitUntil(() => Game.Shows<ErrorContentLayout>());
        Game.Tap<ErrorContentLayout>(notice => notice.RestartButton);
        Game.WaitForBase();

        Assert.InRange(Game.Gems, 1, 999);
        Assert.Null(Game.Window);
    }

    [Fact]
    public void A_local_battle_needs_a_bot_flies_the_present_helicopters_and_asks_no_server()
    {
        Game.Tap(Game.OpenCheats().CloseButton);
        Game.EditAccount(player =>
        {
            // Leaves a single helicopter in the hangar, so the battle's list must come from the
            // present fleet.
            player.Account.Helicopters.Clear();
            player.Hangar.Add("wasp_3");
        });
        Game.Synchronise();
        Windows.CloseToHud();

        var battle = Game.OpenCheats().CheatLocalBattle;
        Assert.Equal(["wasp_3"], battle.HelicoptersArray);

        var bots = battle.botsDropdown.Options;
        // With no bot to choose, play must start no battle and leave the cheat window open. The
        // options are put back before the real start.
        battle.botsDropdown.Options = [];
        Game.Tap(battle.playButton);
        Assert.True(Game.Window is CheatWindow && BattlesService.Instance.CurrentBattle is null);

        battle.botsDropdown.Options = bots;
        Game.Choose(battle.botsDropdown, "cinder_key_outpost");
        Game.Tap(battle.playButton);
        Game.WaitForBattle();
        Assert.Equal(3, BattlesService.Instance.CurrentBattle?.BattleParameters?.MapId);

        Game.Tap(Game.OpenCheats(inBattle: true).CheatBattleVictory.SendButton);
        Game.WaitForBase();
        // Covers the whole local battle from start to victory: no request to the battles address
        // was made.
        Assert.Equal(0, CountSent("/battles"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_raid_is_won_or_lost_at_a_tap(bool win)
    {
        Game.StartRaid();
        var cheats = Game.OpenCheats(inBattle: true);
        // The account and local battle cheats are hidden during a raid.
        Assert.False(cheats.CheatItem.Owner.Active || cheats.CheatLocalBattle.Owner.Active);

        Game.Tap((win ? cheats.CheatBattleVictory : cheats.CheatBattleDefeat).SendButton);

        Game.WaitForWindow<ResultsWindow>();
        Assert.Equal(win, Game.RaidResult?.IsWin);
    }

    [Fact]
    public void The_helicopter_is_sent_away_and_with_none_flying_the_window_stays()
    {
        Game.StartRaid();

        Game.Tap(Game.OpenCheats(inBattle: true).CheatBattleSwitch.SendButton);
        Game.WaitForWindow<SwitchHelicopterWindow>();

        // The first send put the helicopter away and opened the choice of the next one. With none
        // flying, a second send has nothing to switch, so the cheat window remains.
        Game.Tap(Game.OpenCheats(inBattle: true).CheatBattleSwitch.SendButton);
        Assert.IsType<CheatWindow>(Game.Window);
    }

    [Theory]
    [InlineData("FirstFlight", 1)]
    [InlineData("EnterName", 10)]
    public void A_tutorial_act_is_asked_for_by_its_number(string act, int number)
    {
        var jump = Game.OpenCheats().TutorialAct;
        Game.Choose(jump.ActDropdown, act);

        // Holds back the cheat exchange, so the test can look at the request before any answer
        // takes effect.
        using var hold = HttpTraffic.Hold(exchange => exchange.Url.Contains("/cheat/"));
        Game.Tap(jump.SendButton);

        Assert.Contains(Sent, exchange => exchange.Url.EndsWith($"/cheat/tutorial-act/{number}"));
    }

    /// <summary>
    /// Works only for cheats that have a mode dropdown. Waiting for the answers lets callers read
    /// the new balance right away.
    /// </summary>
    private void Send(CheatChooseLayout cheat, string mode, string amount)
    {
        Game.Choose(cheat.ModeDropdown!, mode);
        Game.Retype(cheat.AmountInput, amount);
        Game.Tap(cheat.SendButton);
        Game.WaitForAnswers();
    }
}
