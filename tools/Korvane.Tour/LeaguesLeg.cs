/*
 * Takes one gold-league account through the league screens: a collected reward, a move after
 * gaining stars, a base-defence notice, and two season results. The scenes share one running game,
 * so stars added by EditAccount and time passed by Skip carry over into the later ones. Moving a
 * scene therefore changes what the ones after it show.
 */
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Tour;

internal sealed class LeaguesLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(
            player =>
            {
                player.MakeRich();
                player.League.Join("gold");
                player.SilencePopups();
            },
            Options);
        game.Skip(TimeSpan.FromHours(20));
        game.WaitForAnswers();

        var window = game.OpenLeagues().Layout;
        Shoot(game);
        game.Tap(window.CollectButton);
        game.Wait(3);
        game.TurnLeagues(upwards: false);
        Shoot(game, "LeaguesWindow.Complete");
        game.TurnLeagues(upwards: true);
        game.TurnLeagues(upwards: true);
        Shoot(game, "LeaguesWindow.NextReward");
        game.Tap(window.BackButton);

        // The stars are added while the window is closed, so the next opening starts the move.
        // Moving is taken about 1.6 seconds in and Moved about 2 seconds after that.
        game.EditAccount(player => player.League.Season.Stars += 20);
        game.OpenLeagues();
        Shoot(game, "LeaguesWindow.Moving", settle: 1.6f);
        Shoot(game, "LeaguesWindow.Moved", settle: 2);
        game.Tap(window.BackButton);

        WindowsService.Instance.ShowWindow<LeaguesBaseDefenseWindow>(WindowShowType.Default)
            .Init("NightHawk", LocalizationService.StringWithKey("ui_text_two_enemy_helicoptes_were_shot_down"), starsCount: 2);
        Shoot(game);
        game.Tap<LeaguesBaseDefenseLayout>(popup => popup.CloseBack);

        game.EditAccount(player => player.League.Season.Stars += 100);
        game.Skip(TimeSpan.FromDays(3));
        var results = game.WaitForWindow<LeagueSeasonResultsWindow>().Layout;
        Shoot(game);
        game.Tap(results.CloseBack);
        game.WaitForWindow<BonusCaseWindow>();
        game.CollectRewards();

        // With the towers cleared, another three days bring up the results window again, now for
        // the Relegated picture.
        game.EditAccount(player => player.Account.Towers.Clear());
        game.Skip(TimeSpan.FromDays(3));
        game.WaitForWindow<LeagueSeasonResultsWindow>();
        Shoot(game, "LeagueSeasonResultsWindow.Relegated");
    }
}
