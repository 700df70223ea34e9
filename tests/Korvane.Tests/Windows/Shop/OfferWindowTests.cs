/*
 * Buys two special offers, a bundle and a helicopter, from their slots in the shop. The
 * constructor funds the player, opens the shop and only then has the server make the offers, so
 * they reach a shop that is already open. The tests reach an offer window mostly through Open and
 * then disturb the purchase: answers are held or lost, the offer ends, or the helicopter arrives
 * by another way. Held traffic is released at the end of its using block, and the rewards are
 * collected after that.
 */
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.Offers;
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tests.Windows;

public sealed class OfferWindowTests : NewPlayerTest
{
    private const string Mantis = "offer_mantis";
    private const string Builder = "offer_builder";
    private const int Duration = 600;

    public OfferWindowTests() => Game.Prepared(game =>
    {
        Fund(coins: 0, gems: 100);
        game.OpenShop();
        Arrange(player =>
        {
            player.Shop.MakeOffer(Mantis, Duration);
            player.Shop.MakeOffer(Builder, Duration);
        });
    });

    private static bool OwnsMantis => Account.UserHelicoptersService.Helicopters.Values.Any(owned => owned.Type == "mantis");

    /// <summary>
    /// Zero means that the base camera draws nothing; a missing camera layout reads as zero too.
    /// </summary>
    private int BaseCullingMask => Game.Base.CameraView.Layout?.Camera.CullingMask ?? 0;

    [Fact]
    public void A_bundle_is_bought_from_its_slot_which_then_leaves_the_shop()
    {
        // Closing and opening again checks that the second showing is filled like a first one.
        Game.Tap(Open(Builder).CloseButton);
        var offer = Open(Builder);
        Assert.Equal(["1800", "50", "3", "1"], AmountsIn(offer.RewardItems));
        Assert.Equal("50% off", offer.DicountValueText.Text);

        Game.Tap(offer.BuyHardButton.Button);

        Assert.Equal(4, Game.CollectRewards());
        Assert.Equal((1800, 55), (Game.Coins, Game.Gems));
        // Two offers were made, so one slot must remain.
        Assert.Single(Game.All<ProductOfferLayout>());
    }

    [Fact]
    public void A_helicopter_is_presented_bought_unlocked_and_introduced()
    {
        Arrange(player => player.Wallet["blueprint_mantis"] = 8);
        // Saved before the offer opens, because the window sets the mask to 0 and must put this
        // value back.
        var (mask, gems) = (BaseCullingMask, Game.Gems);
        Game.Tap(Open(Mantis).CloseButton);
        var offer = (SpecialOfferHelicopterLayout)Open(Mantis);
        Assert.Equal((0, 3, true), (BaseCullingMask, offer.Abilities.Children.Count, Game.Shows<HelicopterLayout>()));

        // While the answer to the unlocking is held back, the offer window has to stay; the reward
        // window may follow only afterwards.
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/helicopters")))
        {
            Game.Tap(offer.BuyHardButton.Button);
            Game.Wait(1);
            Assert.IsType<SpecialOfferHelicopterWindow>(Game.Window);
        }

        Game.WaitForWindow<BonusCaseWindow>();
        Assert.Equal(mask, BaseCullingMask);
        Game.CollectRewards();

        Assert.IsType<UnlockedNewHelicopterWindow>(Game.Window);
        // The 100 gems end at 100 - 90 + 8 = 18, and none of the 8 blueprints held beforehand is
        // left.
        Assert.Equal((true, 0, gems - 90 + 8), (OwnsMantis, Items.AmountOf("blueprint_mantis"), Game.Gems));
    }

    [Fact]
    public void The_helicopter_is_the_players_although_the_answer_to_its_unlocking_is_lost()
    {
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/helicopters")))
        {
            Game.Tap(Open(Mantis).BuyHardButton.Button);
            // The answer has to be lost while it is still held, before the block releases it.
            LoseAnswer("/helicopters");
        }

        Game.CollectRewards();
        Assert.True(OwnsMantis);
    }

    [Fact]
    public void The_helicopter_is_still_there_after_a_trip_for_gems()
    {
        Game.ExpectError("Unsupported item");
        Fund(coins: 0, gems: 0);
        WindowsService.Instance.CloseToHud();
        // Shown straight from the HUD, so no shop window lies beneath the offer when the trip for
        // gems ends.
        SpecialOfferFactory.Show(Mantis, null);
        Game.Tap<SpecialOfferHelicopterLayout>(offer => offer.BuyHardButton.Button);
        Game.Tap<AdditionalPurchaseLayout>(window => window.ItemsPlateLayout.GoldButton);
        Game.Tap(Game.WaitForWindow<ShopWindow>().Layout.CloseButton);
        Game.Tap<AdditionalPurchaseLayout>(window => window.CancelButton);

        Assert.IsType<SpecialOfferHelicopterWindow>(Game.Window);
        Assert.True(Game.Shows<HelicopterLayout>());
    }

    [Fact]
    public void Blueprints_that_build_nothing_are_still_handed_over()
    {
        // Changes the offer only as the game sees it. The server still pays 20 blueprints, and
        // these must arrive although they unlock nothing.
        Account.UserSpecialOffersService.OfferForId(Mantis)?.Rewards.RemoveAll(reward => reward.Id == "blueprint_mantis");

        Game.Tap(Open(Mantis).BuyHardButton.Button);
        Game.CollectRewards();

        Assert.IsType<ShopWindow>(Game.Window);
        Assert.Equal((20, false), (Items.AmountOf("blueprint_mantis"), OwnsMantis));
    }

    [Fact]
    public void An_offer_of_blueprints_goes_when_the_player_has_the_helicopter()
    {
        Open(Mantis);
        // The server grants the helicopter while the offer is on screen, so the window has to
        // close by itself.
        Arrange(player => player.Hangar.Add("mantis_1"));
        Game.Step();
        Assert.IsType<ShopWindow>(Game.Window);
        Assert.False(Account.UserSpecialOffersService.OfferForId(Mantis)?.IsActive);
    }

    [Theory]
    [InlineData(Builder)]
    [InlineData(Mantis)]
    public void An_offer_that_ends_during_its_purchase_closes_once_and_delivers(string id)
    {
        var offer = Open(id);
        // Everything is held so that the news of the offer's end overtakes the answer to the
        // purchase.
        using (HttpTraffic.Hold(_ => true))
        {
            Game.Tap(offer.BuyHardButton.Button);
            Receive($"'special_offers': {{ 'current': {{ 'upset': [{{ 'id': '{id}', 'ended_at': {Now + 1} }}] }} }}");
            Game.WaitForWindow<ShopWindow>();
        }

        Assert.NotEqual(0, Game.CollectRewards());
        // Both the expiry and the finished purchase could close the window, yet only one closing
        // may be reported.
        Assert.Single(TakeReports(), "Offer Closed");
    }

    /// <summary>
    /// Steps the game first so that a slot from a change just arranged can be tapped. Returns the
    /// common base layout; a test that needs the helicopter's own parts casts it.
    /// </summary>
    private SpecialOfferBaseLayout Open(string id)
    {
        Game.Step();
        Game.TapProduct(id);
        return Game.Find<SpecialOfferBaseLayout>();
    }
}
