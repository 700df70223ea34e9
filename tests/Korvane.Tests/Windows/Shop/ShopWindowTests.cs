/*
 * Checks how the shop lays out its products, scrolls between groups and highlights the slots that
 * give a wanted item. The tests open the shop from the HUD or from a plate button, act by taps and
 * the wheel, and then read tabs, slots and scroll position from the live layouts. The tab helpers
 * search the scene on each read, so they follow a shop that has been closed and reopened.
 */
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tests.Windows;

public sealed class ShopWindowTests : NewPlayerTest
{
    /// <summary>
    /// The expected tabs in display order. Tests use the same index for the tab, its group and its
    /// name.
    /// </summary>
    private static readonly string[] Groups = ["Gifts", "Chests", "Kits", "Treasury"];

    private List<ShopTabLayout> Tabs => Game.All<ShopTabLayout>();

    private IEnumerable<string> TabNames => Tabs.Select(tab => tab.OnText.Text);

    /// <summary>
    /// Fails when no tab or more than one is lit, so each use also checks that exactly one is.
    /// </summary>
    private string LitTab => Assert.Single(Tabs, tab => tab.OnButton.Owner.Active).OnText.Text;

    [Fact]
    public void Small_slots_pair_up_and_a_group_with_nothing_to_show_has_no_tab()
    {
        // The gifts group has only "withdrawn", which yields no slot, so one group is left. The
        // drum is listed before the kit, but slot 3 comes before slot 4 in their shared column.
        Configure("""
            'store': { 'groups': ['gifts', 'chests'], 'slots': [
                { 'id': 'withdrawn', 'group': 'gifts', 'slot': 1 },
                { 'id': 'fuel_can', 'group': 'chests', 'slot': 1 }, { 'id': 'pilot_chest', 'group': 'chests', 'slot': 2 },
                { 'id': 'fuel_drum', 'group': 'chests', 'slot': 4 }, { 'id': 'crew_kit', 'group': 'chests', 'slot': 3 } ] }
            """);
        var group = Assert.Single(Game.OpenShop().GetGroupViews());

        Assert.Equal(
            ["fuel_can", "pilot_chest", "crew_kit fuel_drum"],
            group.GetProducts()
                .GroupBy(slot => slot.GetParent(), (_, slots) => string.Join(' ', slots.Select(slot => slot.GetProduct().Id))));

        // Three columns leave nothing to scroll.
        Assert.Equal(0, Game.WaitForWindow<ShopWindow>().GetProductScrollNormalizedPosition(group.GetProducts()[^1]));
        Assert.Equal("Chests", LitTab);
    }

    [Fact]
    public void Each_tab_scrolls_to_its_group_and_stays_lit()
    {
        var shop = Game.OpenShop();
        // The order makes the shop scroll both ways: back from 3 to 1, on to 2, then back to 0.
        foreach (var index in (int[])[3, 1, 2, 0])
        {
            Game.Tap(Tabs[index].OffButton);
            Assert.Equal(Groups[index], LitTab);
            // The lit tab's off button cannot be tapped, so with four tabs the wait is for three
            // tappable ones.
            Game.WaitUntil(() => Tabs.Count(tab => Game.CanTap(tab.OffButton)) == Tabs.Count - 1, seconds: 0.3f);

            Assert.Equal(Groups[index], LitTab);
            Assert.InRange(shop.GetGroupViews()[index].GetFirstProduct().GetParent().ScreenRect.X, 0, 40);
        }

        Game.TurnWheel(new(640, 300), -100);
        Game.Wait(2);
        Assert.Equal("Treasury", LitTab);
    }

    [Fact]
    public void A_shop_closed_while_it_scrolls_works_the_next_time()
    {
        var shop = Game.OpenShop();
        Game.Tap(Tabs[3].OffButton);
        // The main camera draws no layers while the shop is open, so closing in mid-scroll must
        // still restore its mask.
        Assert.Equal(0, Camera.Main?.CullingMask);
        Game.Tap(shop.Layout.CloseButton);
        Assert.True(Game.Shows<MetaHudLayout>());
        Assert.NotEqual(0, Camera.Main?.CullingMask);

        Game.OpenShop();
        Assert.Equal(Groups, TabNames);
        Assert.Equal("Gifts", LitTab);
        Assert.All(Tabs[1..], tab => Assert.True(Game.CanTap(tab.OffButton)));
        Assert.Equal([Game.Hud.StatisticKey, Game.Hud.StatisticKey], Game.TakeEvents("Shop Opened", "from"));
    }

    [Fact]
    public void The_plate_of_a_dialog_over_the_shop_leads_back_to_the_shop()
    {
        // With an empty wallet, tapping a product brings up the additional purchase dialog whose
        // plate is under test.
        Fund(coins: 0, gems: 0);
        var shop = Game.OpenShop();
        foreach (var (plus, wanted) in new (Func<ItemsPlateLayout, Button>, string[])[]
        {
            (plate => plate.CoinsButton, ["coins_pouch", "coins_sack", "coins_crate", "coins_vault"]),
            (plate => plate.GoldButton, ["gems_handful", "gems_casket"]),
        })
        {
            Game.TapProduct("gems_handful");
            Game.Tap(plus(Game.Find<AdditionalPurchaseLayout>().ItemsPlateLayout));
            Assert.Equal(wanted, Highlighted(shop));
        }

        // One close must leave no window, which shows that the trips through the dialog stacked no
        // further shops.
        Game.Tap(shop.Layout.CloseButton);
        Assert.Null(Game.Window);
    }

    [Fact]
    public void The_slots_that_give_a_wanted_item_are_highlighted_and_scrolled_to()
    {
        Game.Tap<ItemsPlateLayout>(plate => plate.GoldButton);
        var shop = Game.WaitForWindow<ShopWindow>();
        Assert.Equal(["gems_handful", "gems_casket"], Highlighted(shop));
        Assert.True(Game.CanTap(Game.ShopSlot("gems_handful").Layout.Button));
        Game.Tap(shop.Layout.CloseButton);

        shop = Game.OpenShop();
        // Without the drop check nothing sells this blueprint directly. With it, the chests that
        // can drop it are found.
        shop.SelectProductForItem("blueprint_mantis", checkDrop: false);
        Assert.Empty(Highlighted(shop));
        shop.SelectProductForItem("blueprint_mantis", checkDrop: true);
        Assert.Equal(["pilot_chest", "commander_chest"], Highlighted(shop));
    }

    /// <summary>
    /// A slot counts as highlighted when its first icon's layer is enabled. Ids come in group
    /// order, then slot order.
    /// </summary>
    private static IEnumerable<string> Highlighted(ShopWindow shop) =>
        from slots in shop.GetGroupViews()
        from slot in slots.GetProducts()
        where slot.Layout.Icon[0].IsLayerEnabled
        select slot.GetProduct().Id;
}
