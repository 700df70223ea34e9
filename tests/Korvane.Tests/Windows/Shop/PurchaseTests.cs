/*
 * Buys ordinary products in the shop: packs, boxes and a gift, and the cases where money is short
 * or the server refuses. The constructor gives 1000 coins and 200 gems and opens the shop, and the
 * expected balances are worked out from these. A test taps a product, passes through the window or
 * notice that follows, and compares what the player then holds. Some tests fund the player anew or
 * change the server's account alone to force a failure.
 */
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tests.Windows;

public sealed class PurchaseTests : NewPlayerTest
{
    public PurchaseTests() => Game.Prepared(game =>
    {
        Fund(coins: 1000, gems: 200);
        game.OpenShop();
    });

    /// <summary>
    /// The numbers are final balances: coins_pouch turns 10 gems into 400 coins, gems_handful turns
    /// 900 coins into 10 gems, and fuel_can gives 35 fuel for 15 gems.
    /// </summary>
    [Theory]
    [InlineData("coins_pouch", 1400, 190, 0)]
    [InlineData("gems_handful", 100, 210, 0)]
    [InlineData("fuel_can", 1000, 185, 35)]
    public void A_pack_is_bought_with_one_tap_on_its_price(string product, int coins, int gems, int moreFuel)
    {
        var fuel = Game.Fuel;
        var picture = Game.ShopSlot(product).Layout.Icon[0].Element;
        // The picture must be scrolled into view first, since the tap goes to a point on the
        // screen.
        Game.Find<ShopLayout>().ProductScroll.Reveal(picture);
        Game.Tap(picture.ScreenRect.Center);
        // Gives a purchase started by mistake time to show in the balances; a tap on the picture
        // must not buy.
        Game.WaitForAnswers();
        Assert.Equal((1000, 200), (Game.Coins, Game.Gems));

        Game.TapProduct(product);

        Assert.Equal(Bought, Game.DismissNotice());
        Assert.Equal((coins, gems, fuel + moreFuel), (Game.Coins, Game.Gems, Game.Fuel));
    }

    [Fact]
    public void A_notice_lets_the_next_click_through_and_gives_way_to_what_that_opens()
    {
        var price = Game.ShopSlot("fuel_can").Layout.Button;
        Game.Tap(price);
        Game.WaitForWindow<WarningWindow>();

        // Taps the point and not the button, because the notice now lies over it.
        Game.Tap(price.Element.ScreenRect.Center);
        Game.WaitForAnswers();

        // Two cans at 15 gems each: 200 - 30 = 170.
        Assert.Equal(170, Game.Gems);
        Assert.Single(Game.All<WarningLayout>());
    }

    /// <summary>
    /// The last number is what remains of 200 gems before the drops are counted, so the chest costs
    /// 150 and the kit 20.
    /// </summary>
    [Theory]
    [InlineData("commander_chest", "Commander's Chest", 6, "big_chest", 50)]
    [InlineData("crew_kit", "Crew Kit", 3, "crew_kit", 180)]
    public void A_box_is_described_bought_and_opened(string product, string name, int lines, string chest, int gemsLeft)
    {
        // Other boxes are shown first, so texts or lines left over from them would spoil the
        // checks below.
        foreach (var other in (string[])["pilot_chest", "field_kit"])
        {
            Game.TapProduct(other);
            Game.Tap<DropInfoLayout>(window => window.CloseBack);
        }

        Game.TapProduct(product);
        var info = Game.Find<DropInfoLayout>();
        Assert.Equal((name, lines), (info.Title.Text, info.PossibleItems.Children.Count));
        // The text belongs to the chest's layout only; for a kit it must be absent.
        Assert.Equal(info is ChestInfoLayout, Game.Shows("1600+"));

        Game.Tap(info.BuyHardButton.Button);
        Game.WaitForWindow<BonusCaseWindow>();
        Assert.Contains(chest, Game.Find<ChestLayout>().Owner.Name);
        var reveal = Game.SkipToAllRewards();
        // The drops are read from the product after the purchase, as the amounts are not fixed by
        // the test. Their order has to match the reveal.
        var drops = ((UserPurchaseProduct)UserProductService.Instance.Products[product]).Rewards?.Items ?? [];
        Assert.NotEmpty(drops);
        Assert.Equal(drops.Select(drop => $"{drop.Value}"), AmountsIn(reveal));

        Game.CollectRewards();
        Assert.IsType<ShopWindow>(Game.Window);
        // Gems among the drops are added to the rest: a kit that dropped 30 would leave 180 + 30 =
        // 210.
        Assert.Equal(gemsLeft + drops.Where(drop => drop.Id == Gems).Sum(drop => drop.Value), Game.Gems);
        Assert.Single(TakeReports(), "Case Opened");
    }

    [Fact]
    public void Without_a_description_a_drop_is_bought_at_once_and_a_chest_still_shows_its_own_name()
    {
        // Fills the chest window with a described box, so that the emptiness checked below cannot
        // come from a window never used before.
        Game.TapProduct("commander_chest");
        Game.Tap<ChestInfoLayout>(window => window.CancelButton);
        Configure($"'purchases': [{Undescribed("pilot_chest")}, {Undescribed("crew_kit")}]");

        Game.TapProduct("pilot_chest");
        var info = Game.Find<ChestInfoLayout>();
        Assert.Equal(
            ("Pilot's Chest", "", 0), (info.Title.Text, info.GuaranteedItemCount.Text, info.PossibleItems.Children.Count));
        Game.Tap(info.CancelButton);

        Game.TapProduct("crew_kit");
        // Collecting directly after the tap shows that no description window came between.
        Assert.NotEqual(0, Game.CollectRewards());

        // With two dollar signs, single braces are plain JSON and only double braces insert a
        // value.
        static string Undescribed(string id) => $$"""
            { 'id': '{{id}}', 'type': 'Virtual', 'cost': { 'id': '{{Gems}}', 'cost': 20 }, 'rewards': { 'type': 'Drop' },
              'visual': { 'name': '{{id}}_name', 'description': '{{id}}_description',
                  'visual_settings': 'ScriptableObjects/Products/{{id}}' } }
            """;
    }

    [Fact]
    public void A_gift_is_collected_and_comes_back_a_second_after_its_timer_ends()
    {
        var gift = (UserGiftProduct)UserProductService.Instance.Products["gift_supplies"];
        var slot = (ProductGiftLayout)Game.ShopSlot(gift.Id).Layout;
        var (item, count) = gift.Items[0];
        var held = Items.AmountOf(item);
        Assert.Equal($"{count}", slot.Count[0].Text);

        Game.Tap(slot.Button);
        Assert.Equal("Gift collected.", Game.DismissNotice());
        Assert.Equal(held + count, Items.AmountOf(item));

        // Stops two seconds before the end, so that the last moments run in real game time and can
        // be observed.
        Skip(gift.TimeToComplete - 2);
        Game.WaitUntil(() => slot.Timer.Text == UiUtils.GetTimeLeftString(0, true));
        // At zero the timer still runs and the button stays locked; the gift returns only after
        // one more second, which the wait of 1.1 covers.
        Assert.Equal((true, false), (slot.Timer.IsRunning, slot.Button.Interactable));
        Game.Wait(1.1f);
        Assert.Equal((false, true), (slot.Timer.IsRunning, slot.Count[0].IsRunning));
        Game.Tap(slot.Button);
        Assert.Equal("Gift collected.", Game.DismissNotice());
    }

    [Fact]
    public void Short_of_coins_the_player_is_offered_the_smallest_pack_that_is_enough()
    {
        Game.TapProduct("gems_casket");
        var offer = Game.WaitForWindow<AdditionalPurchaseWindow>().Layout;
        // The coins are unchanged, so the attempt that failed has cost nothing.
        Assert.Equal(("<b>4500</b>", 100, 1000), (offer.NeedItemValue.Text, offer.BuyHardButton.Cost, Game.Coins));

        Game.Tap(offer.BuyHardButton.Button);
        Assert.Equal(Bought, Game.DismissNotice());
        Game.TapProduct("gems_casket");
        Game.DismissNotice();

        // The pack takes 100 of the 200 gems, and the casket then adds 60.
        Assert.Equal((500, 160), (Game.Coins, Game.Gems));
    }

    [Fact]
    public void Short_of_gems_nothing_is_on_offer_not_even_the_last_pack()
    {
        Game.ExpectError("Unsupported item for this window: currency_hard");
        Fund(coins: 0, gems: 0);
        Game.TapProduct("gems_handful");
        Game.Tap<AdditionalPurchaseLayout>(window => window.BuyHardButton.Button);
        // The pack of coins costs gems, which are missing too, so a second window opens over the
        // first and both have to be cancelled.
        Assert.Equal(2, Game.All<AdditionalPurchaseLayout>().Count);
        Game.Tap<AdditionalPurchaseLayout>(window => window.CancelButton);
        Game.Tap<AdditionalPurchaseLayout>(window => window.CancelButton);

        Game.TapProduct("coins_pouch");
        var offer = Game.WaitForWindow<AdditionalPurchaseWindow>().Layout;

        Assert.Equal((false, false, true), (offer.NormalState.Active, offer.BuyHardButton.IsRunning, offer.NoPackState.Active));
        // The shortage is found by the game itself; no request for a purchase may have gone out.
        Assert.DoesNotContain(Sent, exchange => exchange.Url.Contains("purchases"));
    }

    [Fact]
    public void A_refused_purchase_is_reported_and_leaves_its_window_open()
    {
        Game.TapProduct("pilot_chest");
        // Only the server's account is emptied and the game is not synchronised, so it still
        // believes in its 200 gems and sends the purchase.
        Game.EditAccount(player => player.Wallet[Gems] = 0);

        Game.Tap<ChestInfoLayout>(window => window.BuyHardButton.Button);

        Assert.StartsWith("The purchase was not confirmed.", Game.DismissNotice());
        Assert.IsType<ChestInfoWindow>(Game.Window);
    }
}
