/*
 * Plays a won raid and a lost one in separate games, since they need different accounts, and
 * pictures the results of both.
 */
using Korvane.Play.Windows;

namespace Korvane.Tour;

internal sealed class ResultsLeg : Leg
{
    protected override void Play()
    {
        Win();
        Lose();
    }

    private void Win()
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran(), Options);
        game.StartRaid();
        game.FlySortie();
        var reveal = game.WaitForWindow<ResultsWindow>().Layout.RewardScreenLayout;
        Shoot(game, "Victory", settle: 0.4f);
        Shoot(game, nameof(RewardView), settle: 1.4f);

        // Taps through the rewards until the helicopter render is running and the icon is not.
        // Either condition alone keeps the loop going.
        while (!reveal.RewardLayout.HelicopterRender.IsRunning || reveal.RewardLayout.Icon.IsRunning)
            game.Tap(reveal.NextButton);
        Shoot(game, "RewardExperience", settle: 1.6f);

        game.SkipToAllRewards();
        Shoot(game);
    }

    private void Lose()
    {
        // Removes the second helicopter in the list, so the account must start with at least two.
        using var game = TestGame.AtBase(player => player.Account.Helicopters.RemoveRange(1, 1), Options);
        game.StartRaid();
        game.Hurt(game.Helicopter!, 1);
        game.WaitForWindow<ResultsWindow>();
        Shoot(game, "Defeat", settle: 1);
    }
}
