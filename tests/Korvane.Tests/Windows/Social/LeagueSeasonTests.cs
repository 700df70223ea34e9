/*
 * Plays league seasons through the windows against the local server, from the entry chest to the
 * results of a promotion or relegation. Time is skipped to end a season, and the player's stars
 * are edited beforehand to decide the outcome. Joining a league brings up an entry chest, at the
 * start and again after season results, and OpenEntryChest has to clear it before the leagues
 * window is used.
 */
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Tests.Windows;

/// <summary>A player with a strong fleet, who has just earned the starter item.</summary>
public sealed class LeagueSeasonTests() : SocialTest(player =>
{
    player.MakeRich();
    player.League.Join("bronze");
})
{
    private static int Reputation => UserItemsService.Instance.AmountOf(StaticItems.Reputation);

    [Fact]
    public void A_player_enters_raids_climbs_collects_and_is_promoted()
    {
        OpenEntryChest();
        Game.Skip(TimeSpan.FromHours(3));
        var window = Game.OpenLeagues().Layout;
        // Read after the three hours have passed, so that only the collected reward and the raid
        // can explain later changes.
        var (placeBefore, reputation) = (OwnPlace(), Reputation);

        Game.Tap(window.DailyRewardButton);
        Game.Wait(4);
        Assert.Equal(reputation + 30, Reputation);
        Assert.Equal($"{Reputation}", window.LeagueItemsPlateLayout.ReputationValueText.Text);
        // Once collected, the reward must no longer be on offer.
        Assert.False(window.CollectButton.Owner.Active || window.RewardAvailableCollectable.Active);
        Assert.Single(Reports("Leagues Resources Collected"));

        Game.Tap(window.PlayButton);
        Game.WaitForWindow<PreBattleLeagueWindow>();
        Game.TapHelicopter("goliath");
        Game.TapAttack();
        Game.WaitForRaid();
        Game.Fly(5);
        // The pilot lets go of the controls before the cheat window is opened to win the raid.
        Game.Pilot.LetGo();
        Game.Tap(Game.OpenCheats(inBattle: true).CheatBattleVictory.SendButton);
        Game.LeaveResults();

        window = Game.WaitForWindow<LeaguesWindow>().Layout;
        Game.Wait(4);
        // The place must be strictly better than before, which needs a starting place of 2 or
        // lower in the table.
        Assert.InRange(OwnPlace(), 1, placeBefore - 1);
        Game.Tap(window.BackButton);
        Assert.NotEqual(0, Camera.Main?.CullingMask);

        // With 99 stars the player finishes first, and the day that is skipped brings the season
        // to its end.
        Game.EditAccount(player => player.League.Season.Stars = 99);
        Game.Skip(TimeSpan.FromDays(1));
        var results = Game.WaitForWindow<LeagueSeasonResultsWindow>().Layout;
        Assert.Equal(("1", "1"), (results.PlaceText.Text, results.TicketsText.Text));
        Assert.Equal("Silver League", results.LeaguesInfoLayout.LeagueNameText[0].Text);
        // Compared with the server's stored result, not with the 99 set above.
        Assert.Equal($"{Game.OnServer.Account.League?.LastResult?.Stars}", results.StarsText.Text);
        Assert.Single(Reports("Leagues Result Opened"));

        Game.Tap(results.CloseBack);
        OpenEntryChest();
        Assert.Equal("Silver League", Game.OpenLeagues().Layout.CarouselLayout.Title[0].Text);
    }

    [Fact]
    public void Only_a_relegation_is_announced_without_rays()
    {
        OpenEntryChest();
        // A promotion comes first, because the player starts in bronze and needs a league to fall
        // from. It also shows the rays that the relegation must lack.
        Game.EditAccount(player => player.League.Season.Stars = 99);
        Game.Skip(TimeSpan.FromDays(1));
        var results = Game.WaitForWindow<LeagueSeasonResultsWindow>().Layout;
        Assert.True(results.Rays.Active);
        Game.Tap(results.CloseBack);
        OpenEntryChest();

        // Puts the next attack 864,000 seconds ahead, well beyond the two days skipped below, so
        // it cannot fall within the season being lost.
        Game.EditAccount(player => player.Account.League!.NextAttackAt = player.Now + 10 * 24 * 3600);
        Game.EditAccount(player => player.League.Season.Stars = 0);
        Game.Skip(TimeSpan.FromDays(2));
        results = Game.WaitForWindow<LeagueSeasonResultsWindow>().Layout;
        Assert.Equal("Bronze League", results.LeaguesInfoLayout.LeagueNameText[0].Text);
        Assert.False(results.Rays.Active);
    }

    [Fact]
    public void A_promotion_with_the_window_open_brings_the_new_leagues_table()
    {
        OpenEntryChest();
        var window = Game.OpenLeagues();
        Game.EditAccount(player => player.League.Season.Stars = 99);
        // The extra minute carries the open window past the end of the season.
        Game.Skip(TimeSpan.FromDays(1) + TimeSpan.FromMinutes(1));
        Game.WaitForAnswers();

        // The window still shows the league just left, now as complete. The new league's table
        // comes only after turning the carousel upwards.
        Assert.Equal(LeagueState.Complete, window.State);
        Assert.False(window.Layout.LeagueNameAvailable.Active || window.Layout.RewardAvailable.Active);
        Game.TurnLeagues(upwards: true);
        Game.WaitForAnswers();

        Assert.Equal(LeagueState.Active, window.State);
        // Names are compared in order, so both the players and their ranking must match the
        // server.
        Assert.Equal(
            Game.OnServer.League.Table().Select(row => row.Profile.Name),
            Game.All<LeaguePlayerInfoLayout>().Select(row => row.Name.Text));
    }

    private int OwnPlace()
    {
        // The own row is recognised by nick, and its place is read from the text on screen.
        var nick = PlayerStateService.Instance.UserService.Nick;
        return int.Parse(Game.Find<LeaguePlayerInfoLayout>(row => row.Name.Text == nick).Place.Text);
    }

    private void OpenEntryChest()
    {
        // Waits for the chest to appear and to be gone again, then checks on the server that the
        // entry reward is no longer waiting.
        Game.WaitForWindow<BonusCaseWindow>();
        Assert.NotEqual(0, Game.CollectRewards());
        Game.WaitUntil(() => Game.Window is not BonusCaseWindow);
        Assert.DoesNotContain(StaticItems.FirstEnterLeagueReward, Game.OnServer.Account.WaitingRewards.Keys);
    }
}
