/*
 * Checks what the shop, the drop trees, the gifts and the special offers give and take. The tests
 * set a wallet or a base through Given or Accounts.Edit, buy or collect through the client, and
 * compare the wallet with the reported reward. Offers and gifts are also followed over time with
 * Wait. Drop trees are rolled directly on Player.Drops, where a request for each roll would be
 * needless.
 */
namespace Korvane.Server.Tests;

public sealed class ShopTests : ServerTest
{
    private const string Buy = "POST /purchases/buy-virtual-purchase/";

    [Fact]
    public void Every_product_takes_its_price_and_gives_the_reward_that_it_reports()
    {
        // Offers are left out because they can be bought only while they run, and they have tests
        // of their own.
        foreach (var (id, (currency, price), _) in Data.Purchases.Where(purchase => !Data.OfferIds.Contains(purchase.Id)))
        {
            // One unit below the price must be refused and the exact price accepted. A product
            // that costs 100 fails with 99 and then leaves 0 of the 100.
            Given(player => player.Wallet[currency] = price - 1);
            Refused(Buy + id, because: "Not enough");
            Given(player => player.Wallet[currency] = price);
            var before = Player.Wallet;

            var reward = Ok(Buy + id, new { }).At("reward").AsObject();

            var after = Player.Wallet;
            Assert.NotEmpty(reward);
            // Each item must end at its old balance plus what the reward names, and an item that
            // the reward does not name must stay unchanged. The currency starts from 0 since the
            // exact price was paid, so a reward of 20 in the same currency leaves 20.
            Assert.All(Data.Items, item => Assert.Equal(
                (item.Id == currency ? 0 : before[item.Id]) + ((int?)reward[item.Id] ?? 0), after[item.Id]));
        }
    }

    [Fact]
    public void A_drop_tree_gives_all_its_children_or_draws_some_by_weight()
    {
        var player = Player;

        // The server's seed is fixed, so these draws are the same in each run and the ranges below
        // cannot fail by chance.
        var chests = Enumerable.Range(0, 2000).Select(_ => player.Drops.Roll(TaskBoard.ChestDrop)).ToList();

        // Both ends of the range must turn up among the draws, not merely hold as limits.
        Assert.Equal((8, 14), (chests.Min(chest => chest[ItemIds.Gems]), chests.Max(chest => chest[ItemIds.Gems])));
        string[] blueprints = ["blueprint_mantis", "blueprint_salamander", "blueprint_goliath"];
        Assert.All(chests, chest => Assert.Single(blueprints, chest.ContainsKey));
        // Of 2000 chests, 440 to 560 are 22 to 28 percent, and 130 to 210 are 6.5 to 10.5 percent.
        // A changed weight in the drop tree may need new limits here.
        Assert.InRange(chests.Count(chest => chest.ContainsKey("blueprint_goliath")), 440, 560);
        Assert.InRange(chests.Count(chest => chest.ContainsKey("booster_5m")), 130, 210);
    }

    [Fact]
    public void A_gift_gives_what_it_showed_and_comes_back_after_its_delay()
    {
        var (request, record) = (new { gift_id = "gift_supplies" }, Data.Gifts["gift_supplies"]);
        var shown = Ok("GET /players/me").Entry("player_state.gifts", "id", record.Id);
        Assert.True(shown.Number("latest_collection_at") + record.DelayAfterConsumeSec < Now);
        Refused("POST /players/me/collect-gift", new { gift_id = "gift_gems" }, "not ready");

        var answer = Ok("POST /players/me/collect-gift", request);

        // The contents are drawn before the gift is shown, so collecting must hand out those same
        // items and not draw again.
        Assert.Equal(shown.At("items").ToJsonString(), answer.At("reward").ToJsonString());
        Assert.Equal(Now, answer.Number("player_state.gifts.0.latest_collection_at"));
        // After exactly the delay the gift is still refused, and one second later it can be
        // collected. This matches the strict comparison near the start of the test.
        Wait(record.DelayAfterConsumeSec);
        Refused("POST /players/me/collect-gift", request, "not ready");
        Wait(1);
        Ok("POST /players/me/collect-gift", request);
    }

    [Fact]
    public void An_offer_is_new_once_is_sold_once_and_returns_after_its_pause()
    {
        const string offers = "player_state.special_offers.current";
        var schedule = Data.Offers.Single(offer => offer.Id == "offer_mantis");
        Refused(Buy + schedule.Id, because: "not running");
        // Given is not used here because it syncs, and that sync would use up the mark for new
        // that the next answers are checked for.
        Server.Accounts.Edit(Device, player =>
        {
            player.Career.ReachLevel(schedule.PlayerLevel);
            player.Wallet[ItemIds.Gems] = 1000;
        });

        // The mail channel carries no state, so it must not use up the news.
        Ok("GET /messages");
        var offer = Ok("GET /sync").Entry($"{offers}.upset", "id", schedule.Id);
        Assert.NotNull(offer["new"]);
        // The mark comes once. Even a full state sent afterwards lists the offer without it.
        Assert.Null(Ok("GET /initialize").Entry($"{offers}.upset", "id", schedule.Id)["new"]);

        var bought = Ok(Buy + schedule.Id, new { });
        Assert.Equal(offer.At("rewards").ToJsonString(), bought.At("reward").ToJsonString());
        Assert.Equal(schedule.Id, bought.Text($"{offers}.remove.0"));
        Refused(Buy + schedule.Id, because: "not running");

        // A client that has missed that answer learns of the removal from any full state.
        Ok("GET /sync");
        // Asked twice, because a full state must go on naming the removed offer and not drop it
        // after the first telling.
        Assert.Equal(schedule.Id, Ok("GET /players/me").Text($"{offers}.remove.0"));
        Assert.Equal(schedule.Id, Ok("GET /players/me").Text($"{offers}.remove.0"));

        // What was bought is all that the helicopter costs.
        Wait(schedule.DurationSec + schedule.PauseSec + 1);
        // The pause is over, but the player still holds the bought blueprints, so the offer stays
        // away. It returns as new once they are gone.
        Assert.Null(Ok("GET /sync").Find(offers));
        Server.Accounts.Edit(Device, player => player.Wallet["blueprint_mantis"] = 0);
        Assert.NotNull(Ok("GET /sync").Entry($"{offers}.upset", "id", schedule.Id)["new"]);
    }

    [Fact]
    public void An_offer_ends_when_the_player_comes_by_what_it_is_for()
    {
        // The offer and its helicopter arrive in one edit. With 1000 gems at hand, the refusal
        // below is checked to come from the offer having ended, not from the price.
        Given(player =>
        {
            player.Shop.MakeOffer("offer_mantis", seconds: 1000);
            player.Wallet[ItemIds.Gems] = 1000;
            player.Hangar.Add("mantis_1");
        });

        Assert.Empty(Player.Shop.ActiveOffers);
        Refused(Buy + "offer_mantis", because: "not running");
    }

    /// <summary>
    /// A single tower at level 7 among towers at level 8 keeps the base unfinished. With all of
    /// them at 8 the bundle goes away and the crew kit gives gems instead.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void The_builders_bundle_and_speed_ups_are_given_until_the_base_is_finished(int levelOfOneTower, bool isOffered)
    {
        Given(player =>
        {
            var home = player.Base;
            player.Career.ReachLevel(20);
            player.Account.Towers.Clear();
            // Furnish is called twice because the second call reads EmptySlots, which has to
            // include the slots that the first call opened.
            home.Furnish(home.AllBlocks.Select(block => block.Id), home.AllSlots.Select(slot => slot.Id), [], []);
            home.Furnish([], [], [], [.. home.EmptySlots.Select((slot, i) =>
                new Placement($"sentry_{(i == 0 ? levelOfOneTower : 8)}", slot.Id))]);
        });

        Assert.Equal(isOffered, Player.Shop.ActiveOffers.Any(offer => offer.Id == "offer_builder"));
        Assert.Equal(!isOffered, Player.Drops.Roll("crew_kit").ContainsKey(ItemIds.Gems));
    }

    [Fact]
    public void Blueprints_and_schematics_without_a_use_come_as_gems()
    {
        GivenRich();
        // One perk level is left and its blueprint count is zero, so a blueprint still has a use
        // and must appear in the chest.
        GivenResearched(levelsLeft: 1);
        Given(player => player.Wallet["blueprint_equip_01"] = 0);
        Assert.Equal([ItemIds.Coins, ItemIds.Gems, "blueprint_equip_01"], Player.Drops.Roll("commander_chest").Keys);

        GivenResearched();
        var reward = Ok($"{Buy}commander_chest", new { }).At("reward").AsObject();
        Assert.Equal([ItemIds.Coins, ItemIds.Gems], reward.Select(item => item.Key));
        var before = Player.Wallet;
        Win(StartRaid("kestrel_6", difficulty: 1));
        // With everything researched, a won battle must not add any spare either. Its worth shows
        // up as 3 to 13 gems.
        Assert.All(Data.Spares.Keys, item => Assert.Equal(before[item], Player.Wallet[item]));
        Assert.InRange(Player.Wallet[ItemIds.Gems] - before[ItemIds.Gems], 3, 13);
    }
}
