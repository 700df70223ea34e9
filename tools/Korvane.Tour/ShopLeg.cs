/*
 * Visits the shop in one game with a small wallet and two running offers. SeeOffers must come
 * first, because the offers open by themselves and would cover the base. Browse then looks at the
 * tabs, and Buy tries three products that end differently: a cancelled purchase, an opened chest,
 * and an expected error.
 */
using Korvane.Meta.Windows.Offers;
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tour;

internal sealed class ShopLeg : Leg
{
    /// <summary>
    /// 80,000 seconds is 22 hours, 13 minutes and 20 seconds, so the offers outlast the leg.
    /// </summary>
    private const int OfferSeconds = 80_000;

    protected override void Play()
    {
        using var game = TestGame.AtBase(
            player =>
            {
                (player.Wallet["currency_soft"], player.Wallet["currency_hard"]) = (300, 200);
                player.Shop.MakeOffer("offer_mantis", OfferSeconds);
                player.Shop.MakeOffer("offer_builder", OfferSeconds);
            },
            Options);
        SeeOffers(game);
        Browse(game);
        Buy(game);
    }

    // New offers show themselves.
    private void SeeOffers(TestGame game)
    {
        // Two passes match the two offers made in Play; adding an offer there means raising this
        // count.
        for (var offer = 0; offer < 2; offer++)
        {
            var window = game.Find<SpecialOfferBaseLayout>();
            Shoot(game);
            game.Tap(window.CloseButton);
        }
    }

    private void Browse(TestGame game)
    {
        var shop = game.OpenShop();
        Shoot(game);
        // Counts from the end, so with five tabs this is the third. Adding a tab after it would
        // select another one.
        game.Tap(game.All<ShopTabLayout>()[^3].OffButton);
        Shoot(game, "ShopWindow.Chests", settle: 1.2f);
        game.Tap(shop.Layout.CloseButton);

        game.Tap<ItemsPlateLayout>(plate => plate.CoinsButton);
        Shoot(game, "ShopWindow.Coins");
    }

    private void Buy(TestGame game)
    {
        game.TapProduct("field_kit");
        Shoot(game);
        game.Tap<DropInfoLayout>(window => window.BuyHardButton.Button);
        Shoot(game);
        game.Tap<AdditionalPurchaseLayout>(window => window.CancelButton);
        game.Tap<DropInfoLayout>(window => window.CancelButton);

        game.TapProduct("commander_chest");
        Shoot(game);
        game.Tap<ChestInfoLayout>(window => window.BuyHardButton.Button);
        game.WaitForWindow<BonusCaseWindow>();
        Shoot(game, settle: 1.35f);
        game.SkipToAllRewards();
        Shoot(game, "BonusCaseWindow.Rewards");
        game.CollectRewards();

        // Announced before the tap that causes it, because an error logged by the game otherwise
        // fails the leg.
        game.ExpectError("Unsupported item for this window");
        game.TapProduct("coins_vault");
        Shoot(game, "AdditionalPurchaseWindow.NoPack");
    }
}
