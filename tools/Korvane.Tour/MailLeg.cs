/*
 * Opens letters of several kinds from a mailbox seeded with them, collects a gift, then empties
 * the list. The list layout is fetched once and serves again for the deletion at the end.
 */
using Korvane.Meta.Windows.Inbox;

namespace Korvane.Tour;

internal sealed class MailLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(player => player.SendEveryKindOfLetter(), Options);
        var list = game.OpenMail().Layout;

        game.OpenLetter<EnemyAttackWindow>(MailSeeds.Attack);
        Shoot(game);
        game.CloseLetter();

        game.Tap(game.MailRow(MailSeeds.Note).SelectToggle);
        Shoot(game);

        game.OpenLetter<SeasonResultsWindow>(MailSeeds.Season);
        Shoot(game);
        game.CloseLetter();

        var gift = game.OpenLetter<MailDetailsWindow>(MailSeeds.Gift).Layout;
        Shoot(game);
        game.Tap(gift.RewardLayout.CollectButton);
        // The details window is still on top, so without its own name this picture would share a
        // file name with the one before.
        Shoot(game, "MailDetailsWindow.Collected");
        game.CloseLetter();

        game.Tap(list.SelectToggle);
        game.Tap(list.ActionPanel.DeleteButton);
        Shoot(game, "MailWindow.Empty");
    }
}
