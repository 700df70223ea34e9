/*
 * Checks buying from the shop, collecting a timed gift and choosing a pack for a shortage. Buy
 * adds the product id and its outcome to Calls when the callback runs, so Calls lists the answers
 * in the order they came, not the order of the purchases. Shop and Supplies are looked up afresh
 * on each use, so after new parameters the tests read the product the service holds now.
 */
namespace Korvane.Tests.Accounts;

public sealed class ProductTests : AccountTest
{
    private static UserProductService Shop => UserProductService.Instance;

    private static UserGiftProduct Supplies => Assert.IsType<UserGiftProduct>(Shop.Products["gift_supplies"]);

    [Fact]
    public void Buying_a_chest_tells_what_it_held_and_allows_no_second_purchase_meanwhile()
    {
        Arrange(player => player.Wallet[Gems] = 100);
        var chest = Assert.IsType<UserPurchaseProduct>(Shop.Products["pilot_chest"]);
        var coins = Items.AmountOf(Coins);

        Buy("pilot_chest");
        Buy("fuel_can");
        Game.WaitForAnswers();

        // The second purchase fails while the first is still open, so its refusal comes first in
        // the list.
        AssertCalls("fuel_can False, pilot_chest True");
        Assert.Contains(new(Coins, Items.AmountOf(Coins) - coins), chest.Rewards?.Items ?? []);
        Assert.Equal(["Shop Item Purchased"], TakeReports());
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void Neither_a_refusal_nor_a_restart_in_mid_purchase_blocks_the_next_one()
    {
        Arrange(player => player.Wallet[Gems] = 0);
        Await(() => Buy("fuel_can"));
        Assert.False(GameApplication.HasShowErrorShow);

        // The answer for the drum is held until the block ends, so the gift has to go through
        // while that purchase is still unanswered.
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("fuel_drum")))
        {
            Buy("fuel_drum");
            App.ReInit();
            Game.WaitUntil(() => App.CurrentScene is Meta.MetaScene);
            Buy("gift_supplies");
            Game.WaitUntil(() => Calls.Contains("gift_supplies True"));
        }

        Assert.Equal("fuel_can False", Calls[0]);
    }

    [Fact]
    public void A_gift_gives_what_it_showed_and_returns_a_second_after_its_delay()
    {
        // Computed before the collection as stock plus gift, which holds as long as the gift does
        // not list an item twice.
        var expected = Supplies.Items.ConvertAll(item => (item.Id, Items.AmountOf(item.Id) + item.Value));
        Assert.Equal(1, Shop.ActiveGifts);

        Await(() => Buy("gift_supplies"));
        Assert.Equal(expected, expected.Select(item => (item.Id, Items.AmountOf(item.Id))));

        Skip(Supplies.TimeToComplete);
        Assert.False(Supplies.HasComplete);
        Skip(1);
        Assert.True(Supplies.HasComplete);
        Await(() => Buy("gift_supplies"));
        AssertCalls("gift_supplies True, gift_supplies True");
    }

    [Fact]
    public void Parameters_that_come_again_keep_a_gifts_state_and_a_gift_without_one_is_not_counted()
    {
        // ToList copies the items, so a list changed in place would still be noticed.
        var (count, collectedAt, items) = (Shop.Products.Count, Supplies.LatestCollectionAt, Supplies.Items.ToList());

        PublishParametersAgain();
        Assert.Equal((count, collectedAt, 1), (Shop.Products.Count, Supplies.LatestCollectionAt, Shop.ActiveGifts));
        Assert.Equal(items, Supplies.Items);

        Shop.Cleanup();
        PublishParametersAgain();
        Assert.Equal((true, 0), (Supplies.HasComplete, Shop.ActiveGifts));
    }

    [Fact]
    public void The_suitable_pack_is_the_smallest_that_covers_the_lack_or_else_the_largest()
    {
        string? Suitable(string item, int lacking) =>
            Shop.GetSuitableUserProduct(item, lacking, UserProductTypes.VirtualPurchase)?.Id;

        // The pouch covers exactly 400, so 401 needs the sack. No pack covers int.MaxValue, so the
        // largest is returned.
        Assert.Equal("coins_pouch", Suitable(Coins, 400));
        Assert.Equal("coins_sack", Suitable(Coins, 401));
        Assert.Equal("coins_vault", Suitable(Coins, int.MaxValue));
        Assert.Null(Suitable(StaticItems.Star, 1));
    }

    private void Buy(string id) => Shop.BuyProductForId(id, success => Calls.Add($"{id} {success}"));
}
