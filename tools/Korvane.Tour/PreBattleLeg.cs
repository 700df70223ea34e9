/*
 * Follows the way into a raid over two games. ShowBeginner plays a poor account in a game of its
 * own, which is disposed when the method returns. The second game then passes through ShowLeague,
 * ShowPreparation and ShowSearch in turn. ShowSearch must come last of these because it ends
 * inside a raid, where the helicopter is then lost.
 */
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Tour;

/// <summary>The road to a raid: its preparation, the opponent search and the choice of the next helicopter.</summary>
internal sealed class PreBattleLeg : Leg
{
    protected override void Play()
    {
        ShowBeginner();
        using var game = TestGame.AtBase(player => player.MakeRich(), Options);
        ShowLeague(game);
        ShowPreparation(game);
        ShowSearch(game);

        game.LoseHelicopter();
        Shoot(game);
    }

    /// <summary>Out of fuel, with a full vault and a helicopter that could level up.</summary>
    private void ShowBeginner()
    {
        using var game = TestGame.AtBase(
            player =>
            {
                player.Wallet["fuel"] = 1;
                // Adding the room that is left fills the vault exactly: with 120 held and room for
                // 380, the wallet ends at 500.
                player.Wallet["currency_soft"] += player.Wallet.RoomFor("currency_soft");
                player.Hangar.SetExperience(player.Hangar["kestrel_1"], 1000);
            },
            Options);
        var window = game.OpenPreBattle().Layout;
        Shoot(game, "PreBattleBeginner");
        game.Tap(window.BuyButton);
        Shoot(game, "PreBattleBuyFuel");
    }

    private void ShowLeague(TestGame game)
    {
        var window = game.OpenLeagueRaid().Layout;
        game.TapHelicopter("goliath");
        Shoot(game);
        game.Tap(window.BackButton);
        // Two steps back are needed, first out of the raid window and then out of the leagues
        // window beneath, before ShowPreparation opens its own.
        game.Tap<LeaguesLayout>(leagues => leagues.BackButton);
    }

    private void ShowPreparation(TestGame game)
    {
        var window = game.OpenPreBattle().Layout;
        game.TapHelicopter("mantis");
        game.TakeOnBoard("piercing_rounds", "repair_drone");
        Shoot(game);

        var consumables = game.OpenConsumables().Layout;
        game.TapConsumable("power_cell");
        Shoot(game);
        // The first consumable stays chosen, and this second tap is the one refused, so the order
        // of the two taps matters.
        game.TapConsumable("targeting_chip");
        Shoot(game, "ConsumablesRefused");
        game.Tap(consumables.CloseButton);

        game.Tap(window.InfoButton);
        Shoot(game);
        game.Tap<HelicopterInfoLayout>(info => info.CloseButton);
    }

    private void ShowSearch(TestGame game)
    {
        game.TapAttack();
        Shoot(game, "OpponentSearch", settle: 1);
        // The wait ends when the layout's loader becomes active, and settle 0 then takes the
        // picture at once, before the raid replaces the search.
        game.WaitUntil(() => game.Ui.LoaderOpponentSearchLayout.Loader.Active);
        Shoot(game, "OpponentFound", settle: 0);
        game.WaitForRaid();
    }
}
