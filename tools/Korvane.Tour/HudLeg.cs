/*
 * Changes the account of one running game step by step and shoots how the HUD, its tower panel and
 * its notifications respond. Account edits are followed by Synchronise before the next shot.
 */
using Korvane.Meta.Windows.Hud;

namespace Korvane.Tour;

internal sealed class HudLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(player => player.MakeBuilder(level: 5), Options);
        game.EditAccount(player =>
        {
            player.Career.SetExperience(player.Account.Experience + 60);
            // The two offers differ widely in time left: 25 hours here, under an hour and a half
            // for the next.
            player.Shop.MakeOffer("offer_mantis", seconds: 90_000);
            player.Shop.MakeOffer("offer_builder", seconds: 5_000);
        });
        game.Synchronise();
        DismissOffers(game);
        Shoot(game, nameof(MetaHudView));

        game.TapSlot(game.FirstEmptySlot);
        Shoot(game, nameof(CreateTowerView));
        game.Tap(game.Hud.Layout.TowerPanel.StashButton);
        Shoot(game, $"{nameof(CreateTowerView)}.EmptyStash");
        // A tap on open ground leaves the tower panel before the tickets are shown.
        game.Tap(game.OpenGround());

        game.EditAccount(player => player.League.FeedTicketGenerator(3));
        game.Synchronise();
        // Called by hand, as if the base had just loaded, to bring up the ticket notification.
        game.Base.OnLoadingComplete();
        Shoot(game, nameof(NotificationExtraTicketsView), settle: 1.1f);

        game.EditAccount(player => player.League.FeedTicketGenerator(1));
        game.Synchronise();
        game.Base.OnLoadingComplete();
        Shoot(game, $"{nameof(NotificationExtraTicketsView)}.Earned", settle: 4);
        game.Tap(game.Hud.Layout.NotificationExtraTicketsLayout.Button);

        game.EditAccount(player => player.Career.Rename(new('\u0478', 16))); // the font's widest letter
        game.Synchronise();
        Shoot(game, $"{nameof(MetaHudView)}.WidestName");

        WindowsService.Instance.ShowWindow<WarningWindow>(
            WindowShowType.Default, LocalizationService.FormattedStringWithKey("code_text_level_required", 6));
        Shoot(game);
    }

    // Each new offer announces itself with its window.
    private static void DismissOffers(TestGame game)
    {
        // Waits before looking, and again after each window hidden, so the next offer has a second
        // to appear; the loop ends when none has.
        game.Wait(1);
        while (game.Window is { } offer)
        {
            WindowsService.Instance.HideWindow(offer);
            game.Wait(1);
        }
    }
}
