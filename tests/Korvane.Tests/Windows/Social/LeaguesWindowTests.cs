/*
 * Checks what the leagues window shows for each state of a league, how its timer counts, and the
 * separate base defence popup. The player has joined silver, and the tests turn the carousel or
 * change the league service's data to reach the other states. Containers lists the boards and
 * progress bars that exclude one another, so a test can prove that just the expected pair is
 * visible.
 */
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Tests.Windows;

public sealed class LeaguesWindowTests() : SocialTest(player =>
{
    player.League.Join("silver");
    player.SilencePopups();
})
{
    [Fact]
    public void The_carousel_tells_each_leagues_state_and_only_the_players_own_can_be_played()
    {
        // An old gold bucket must not matter: the leagues above the player's own still show as
        // Next and NextReward.
        UserLeagueService.Instance.PrevLeagueBucketIds.Add("gold");
        var window = Game.OpenLeagues();
        var layout = window.Layout;
        AssertShows(LeagueState.Active, layout.CurrentLeagueContainer, layout.CurrentLeagueProgressContainer, reward: "40");
        Assert.True(Game.CanTap(layout.CollectButton));

        Game.TurnLeagues(upwards: false);
        AssertShows(LeagueState.Complete, layout.CompleteLeagueContainer, layout.CompleteLeagueProgressContainer, reward: "30");
        Assert.False(Game.CanTap(layout.CollectButton) || Game.CanTap(layout.DailyRewardButton));

        // The first turn returns to the player's league, the second reaches the one above it.
        Game.TurnLeagues(upwards: true);
        Game.TurnLeagues(upwards: true);
        AssertShows(LeagueState.Next, layout.LeagueLockedContainer, layout.NextLeagueProgressContainer, reward: "50");

        Game.TurnLeagues(upwards: true);
        AssertShows(LeagueState.NextReward, layout.NextLeagueRewardImage.Owner, layout.NextLeagueProgressContainer, reward: "60");
        Assert.NotNull(layout.NextLeagueRewardImage.Texture);
        // Opening the window and turning through four leagues asks the server for a bucket just
        // once.
        Assert.Equal(1, CountSent("/league/bucket"));
        Assert.Single(Reports("Leagues Opened"));

        void AssertShows(LeagueState state, SceneObject board, SceneObject progress, string reward)
        {
            // Play may be pressed only in the Active state, so the second value follows from the
            // first.
            Assert.Equal((state, state == LeagueState.Active), (window.State, layout.PlayButton.Interactable));
            // Compares the full list of active containers, so a board left over from the previous
            // league fails the check.
            Assert.Equal([board, progress], Containers(layout).Where(container => container.Active));
            Assert.Equal(reward, layout.RewardTexts[0].Text);
        }
    }

    [Fact]
    public void The_timer_runs_to_the_end_of_the_season_or_through_the_break_before_it()
    {
        // The season lasts two days. After 12 hours and 1 minute, 35 hours 59 minutes are left,
        // shown as "1d 11h", and 12 of 48 hours gives 0.25.
        Game.Skip(TimeSpan.FromHours(12) + TimeSpan.FromMinutes(1));
        var layout = Game.OpenLeagues().Layout;
        Assert.Equal("1d 11h", layout.CurrentLeagueTime.Text);
        Assert.Equal(0.25f, layout.CurrentLeagueProgress.Value, 0.01f);

        // The season is over, but the server has not told of the next one yet.
        var (league, now) = (UserLeagueService.Instance, NetworkService.Instance.ServerTime);
        // A million seconds is more than eleven days, far past the season's end, and the timer
        // must stop at "0s" instead of going negative.
        league.LeagueStartedAt = now - 1_000_000;
        Game.Step();
        Assert.Equal("0s", layout.CurrentLeagueTime.Text);
        Game.Tap(layout.BackButton);

        // The local server leaves no break. This one began 100 seconds ago, at the end of a bronze season of a day.
        league.PrevLeagueInfoParameters = new("bronze", 1, 1, 1, LeagueStartedAt: now - 86_400 - 100);
        // The break runs from 100 seconds ago to 300 seconds ahead, 400 in all, so 100 / 400 gives
        // a progress of 0.25.
        league.LeagueStartedAt = now + 300;
        var window = Game.OpenLeagues();
        Assert.Equal(LeagueState.NotAvailable, window.State);
        Assert.True(layout.NotAvailableLeagueContainer.Active && layout.NotAvailableLeagueProgressContainer.Active);
        Assert.Equal(0.25f, window.Layout.NotAvailableLeagueProgress.Value, 0.01f);
    }

    [Fact]
    public void Without_the_starter_item_the_players_league_is_closed()
    {
        // Taking the item away on the server reaches the game only with the synchronisation that
        // follows.
        Game.EditAccount(player => player.Wallet["league_pass"] = 0);
        Game.Synchronise();

        var window = Windows.ShowWindow<LeaguesWindow>(WindowShowType.Default);

        Assert.Equal(LeagueState.NotAvailableToUser, window.State);
        Assert.True(window.Layout is { NotAvailableLeagueToUserContainer.Active: true, PlayButton.Interactable: false });
        Assert.EndsWith("level 4.", window.Layout.LeaguePassText.Text);
        Assert.Single(Reports("Leagues Opened"));
        // A league closed to the player must not ask for its table, though the opening is still
        // reported.
        Assert.Equal(0, CountSent("/league/bucket"));
    }

    [Fact]
    public void The_defence_popup_shows_as_many_stars_as_it_has_and_closes_on_a_tap()
    {
        var popup = Windows.ShowWindow<LeaguesBaseDefenseWindow>(WindowShowType.Default);
        // Before Init the popup must show no stars, so none set in the layout itself may shine
        // through.
        Assert.DoesNotContain(popup.Layout.Stars, star => star.Active);

        popup.Init("Rival", "Repelled", starsCount: 5);
        Assert.True(Game.Shows("Rival") && Game.Shows("Repelled") && popup.Layout.Stars.All(star => star.Active));

        // A tap in the middle of the screen is enough to close the popup.
        Game.Tap(Screen.Size / 2);
        Assert.Null(Game.Window);
    }

    // Boards and progress bars of all states, in a fixed order that puts the board before its
    // progress bar in each pair checked above.
    private static SceneObject[] Containers(LeaguesLayout layout) =>
    [
        layout.CurrentLeagueContainer, layout.CompleteLeagueContainer, layout.NotAvailableLeagueContainer,
        layout.LeagueLockedContainer, layout.NextLeagueRewardImage.Owner,
        layout.CurrentLeagueProgressContainer, layout.CompleteLeagueProgressContainer, layout.NextLeagueProgressContainer,
        layout.NotAvailableLeagueProgressContainer, layout.NotAvailableLeagueToUserContainer,
    ];
}
