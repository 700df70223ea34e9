/*
 * Plays the rules of the base over the server's own routes: towers, stash, blocks, slots,
 * buildings, generators and fuel. A test arranges the account with Given, sends requests through
 * Ok or Refused, and lets game time pass with Wait. A timer that has run out changes little by
 * itself: the work counts as done once a PUT completes it, so the order is start, wait, complete.
 * FinishNow builds a batch that pays to cut the wait short and completes the work in one request.
 * Expected numbers come mostly from Data, so they follow the content.
 */
namespace Korvane.Server.Tests;

public sealed class BaseTests : ServerTest
{
    /// <summary>
    /// The block and slot routes take the same two bodies: state 1 begins an unlock and state 2
    /// completes one whose time has run out.
    /// </summary>
    private static readonly object Start = new { state = 1 };
    private static readonly object Finish = new { state = 2 };

    /// <summary>
    /// It is worked out anew at each read, so it names another slot once the first is taken. A test
    /// that needs the same slot twice must keep it in a local.
    /// </summary>
    private int EmptySlot => Player.Base.EmptySlots.First().Id;

    [Fact]
    public void A_new_tower_takes_its_price_and_stays_unfinished_until_it_is_completed()
    {
        // Both are taken before the request, because the asserts below compare the answer with the
        // old wallet and experience.
        var (slot, before) = (EmptySlot, Player);
        var step = Assert.IsType<Step>(Data.Towers["sentry_1"].Construction);

        var started = Ok("POST /towers", new { slot_id = slot, tower_id = "sentry_1" });
        var tower = Assert.Single(started.List("player_state.towers.upset"));
        var path = $"/towers/{tower["id"]}";
        Assert.Equal(("building", Now + step.Time), (tower.Text("state"), tower.Number("finish_ts")));
        Assert.Equal("building", started.Entry("player_state.slots", "slot_id", slot).Text("state"));
        Assert.Equal(before.Wallet[ItemIds.Coins] - step.Cost.Items[0].Cost, started.Item(ItemIds.Coins));

        // One second before the end the completion is still refused. The next wait goes well past
        // the end, yet a sync reports no tower: running out alone changes nothing, and only the
        // PUT makes it "built".
        Wait(step.Time - 1);
        Refused($"PUT {path}", because: "still running");
        Wait(1000);
        Assert.Null(Ok("GET /sync").Find("player_state.towers"));

        var state = Ok($"PUT {path}", new { }).At("player_state");
        Assert.Equal(("built", "built"), (state.Text("towers.upset.0.state"), state.Text("slots.0.state")));
        Assert.Equal(before.Account.Experience + step.Experience, state.Number("player.experience"));
        // The first completion used up the timer, so a repeated one finds nothing to complete and
        // cannot pay out the experience twice.
        Refused($"PUT {path}", because: "No timer");
    }

    [Fact]
    public void A_tower_needs_a_fitting_empty_slot_its_level_its_price_and_room_under_its_limit()
    {
        var slot = EmptySlot;
        Build(105, "sentry_1", "locked or taken");
        Build(107, "sentry_1", "locked or taken");
        Build(1101, "sentry_1", "Unknown slot");
        Build(slot, "sentry_2", "upgrading");
        Build(slot, "flak_1", "level");
        Build(slot, "railgun_1", "does not fit");

        Given(player => player.Wallet[ItemIds.Coins] = 149);
        Build(slot, "sentry_1", "Not enough");

        // These nine and the tower the account begins with reach the limit of ten. They are
        // sentry_3 and stand in no slot, so the limit must count other levels and unplaced towers
        // too. The wallet still holds only 149 coins, which shows that the limit is checked before
        // the price.
        Given(player => player.Account.Towers.AddRange(
            Enumerable.Range(0, 9).Select(_ => new Tower { Id = player.Account.NextId(), RecordId = "sentry_3" })));
        Build(slot, "sentry_1", "No more than 10");

        void Build(int slotId, string towerId, string because) =>
            Refused("POST /towers", new { slot_id = slotId, tower_id = towerId }, because);
    }

    [Fact]
    public void An_upgrade_replaces_the_tower_under_a_new_id()
    {
        var old = Player.Account.Towers[0];

        var towers = Ok($"PATCH /towers/{old.Id}").At("player_state.towers");

        Assert.Equal(old.Id, towers.Number("remove.0"));
        Assert.NotEqual(old.Id, towers.Number("upset.0.id"));
        Assert.Equal(("sentry_2", "building"), (towers.Text("upset.0.tower_id"), towers.Text("upset.0.state")));
        Assert.Equal(old.SlotId, towers.Number("upset.0.slot_id"));
        // The old id was removed by the upgrade, so later requests must use the id from the
        // answer.
        var path = $"/towers/{towers.Number("upset.0.id")}";
        Refused($"PATCH {path}", because: "not complete");
        Refused($"PUT {path}/stashing", new { place = 1 }, "finished tower");

        // Once the work is completed, the next upgrade is refused for the level and no longer as
        // "not complete", which proves that the tower is finished.
        Ok("POST /batch", FinishNow(path, new { }));
        Refused($"PATCH {path}", because: "level");
    }

    [Fact]
    public void A_stashed_tower_frees_its_slot_and_can_go_to_another()
    {
        var (tower, target) = (Player.Account.Towers[0], EmptySlot);
        Refused($"DELETE /towers/{tower.Id}/stashing", new { slot_id = target }, "not in the stash");

        var stashed = Ok($"PUT /towers/{tower.Id}/stashing", new { place = 1 }).At("player_state");
        // The whole entry is compared as text, so a slot_id left behind on a stashed tower would
        // fail here, as would a change in the order of the properties.
        Assert.Equal($$"""{"id":{{tower.Id}},"tower_id":"sentry_1","place":"inStash","state":"built"}""",
            stashed.At("towers.upset.0").ToJsonString());
        Assert.Equal(("unlocked", 0), (stashed.Text("slots.0.state"), stashed.Number("player.defence_power")));
        Refused($"PATCH /towers/{tower.Id}", because: "stash");
        Refused($"DELETE /towers/{tower.Id}/stashing", new { slot_id = 101 }, "taken");

        var placed = Ok($"DELETE /towers/{tower.Id}/stashing", new { slot_id = target }).At("player_state");
        Assert.Equal(("inMap", target), (placed.Text("towers.upset.0.place"), placed.Number("towers.upset.0.slot_id")));
        Assert.Equal("built", placed.Text("slots.0.state"));
    }

    [Fact]
    public void Blocks_open_in_their_order_and_slots_after_their_block()
    {
        Refused("PUT /blocks/2", Start, "level");
        // Level and coins are granted together so that neither can be the reason for the next
        // refusals, which are about order alone.
        Given(player =>
        {
            player.Career.ReachLevel(10);
            player.Wallet[ItemIds.Coins] = 10_000;
        });
        Refused("PUT /blocks/3", Start, "first");
        Refused("PUT /blocks/2", Finish, "locked");

        var started = Ok("PUT /blocks/2", Start);
        Assert.Equal("unlocking", started.Text("player_state.blocks.0.state"));
        Assert.Equal(10_000 - Data.Blocks[2].Terms.Cost.Items[0].Cost, started.Item(ItemIds.Coins));
        Refused("PUT /blocks/2", Start, "not locked");
        // Block 2 is only unlocking at this point, and its slots stay closed until the block
        // itself is completed.
        Refused("PUT /slots/201", Start, "sector is locked");

        // This waits exactly to finish_ts, so it also checks that completion is allowed in that
        // very second and not only after it.
        Wait(started.Number("player_state.blocks.0.finish_ts") - Now);
        Assert.Equal("unlock", Ok("PUT /blocks/2", Finish).Text("player_state.blocks.0.state"));
        Assert.Equal("unlocking", Ok("PUT /slots/201", Start).Text("player_state.slots.0.state"));
        Assert.Equal("unlocked", Ok("POST /batch", FinishNow("/slots/201", Finish)).Text("player_state.slots.0.state"));
    }

    /// <summary>
    /// Two slot unlocks occupy the builders. After an hour their timers have run out, but a new
    /// tower is still refused until one of the two is completed.
    /// </summary>
    [Fact]
    public void A_builder_is_busy_until_the_work_is_completed()
    {
        Ok("PUT /slots/107", Start);
        Ok("PUT /slots/108", Start);
        Wait(3600);
        Refused("POST /towers", new { slot_id = EmptySlot, tower_id = "sentry_1" }, "busy");

        Ok("PUT /slots/107", Finish);

        Ok("POST /towers", new { slot_id = EmptySlot, tower_id = "sentry_1" });
    }

    /// <summary>
    /// Below 60 seconds, or when the time is already over, finishing is free. From 60 on the price
    /// is the seconds divided by 60, rounded up: 60 gives 1, 61 gives 2 and 3600 gives 60.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(3600, 60)]
    public void Finishing_now_costs_a_gem_for_each_started_minute_above_the_free_border(int secondsLeft, int price)
    {
        Given(player =>
        {
            // The running timer is written straight into the account, which goes round the level
            // and price of the block and leaves the gems as the only cost.
            player.Account.Blocks[2] = new() { FinishTs = Now + secondsLeft };
            player.Wallet[ItemIds.Gems] = 100;
        });

        Ok("POST /batch", FinishNow("/blocks/2", Finish));

        Assert.Equal((100 - price, true), (Player.Wallet[ItemIds.Gems], Player.Account.Blocks[2].IsDone));
    }

    [Fact]
    public void A_booster_shortens_a_timer_and_a_batch_that_fails_keeps_it()
    {
        Given(player =>
        {
            player.Account.Slots[107] = new() { FinishTs = Now + 500 };
            player.Wallet["booster_5m"] = 2;
        });
        Refused("POST /slots/107/speed-up", new { booster_id = "booster_1h" }, "Not enough");
        // The booster takes 300 of the 500 seconds, so the completion in the same batch fails with
        // 200 left. The whole batch is undone, including the use of the booster.
        Refused("POST /batch", FinishNow("/slots/107", Finish, "booster_5m"), "still running");

        var shortened = Ok("POST /slots/107/speed-up", new { booster_id = "booster_5m" });
        var finished = Ok("POST /batch", FinishNow("/slots/107", Finish, "booster_5m"));

        // Had the failed batch kept its effect, this booster would have brought the timer to Now -
        // 100 and left none. Now + 200 and one booster left show that it was rolled back.
        Assert.Equal((Now + 200, 1), (shortened.Number("player_state.slots.0.finish_ts"), shortened.Item("booster_5m")));
        Assert.Equal(("unlocked", 0), (finished.Text("player_state.slots.0.state"), finished.Item("booster_5m")));
    }

    [Fact]
    public void An_upgraded_building_comes_anew_with_a_generator_that_keeps_the_pool()
    {
        var mint = Building("mint_1");
        Refused($"PATCH /buildings/{mint.Id}", because: "level");
        GivenRich();
        Wait(600);
        // The pool is read after the wait and right before the upgrade, since this is the amount
        // the new generator must start with.
        var pool = Building("mint_1").Pool;

        var state = Ok($"PATCH /buildings/{mint.Id}").At("player_state");

        var id = state.Entry("buildings.upset", "building_id", "mint_2").Number("id");
        // A generator goes by the id of its building, so the upgrade removes both under the old id
        // and sends both under the new one.
        Assert.Equal((mint.Id, mint.Id), (state.Number("buildings.remove.0"), state.Number("generators.remove.0")));
        Assert.Equal(pool, state.Entry("generators.upset", "building_id", id).Number("item_value"));
        var finished = Ok("POST /batch", FinishNow($"/buildings/{id}", new { state = 1 }));
        Assert.Equal("built", finished.Text("player_state.buildings.upset.0.state"));
    }

    [Fact]
    public async Task A_pool_fills_while_the_server_is_off_and_gives_what_fits_into_the_store()
    {
        var (mint, tier) = (Building("mint_1"), Data.Generators["mint_1"].At(Player.Level));
        await RestartAsync();
        // Three and a half periods hold three deliveries, and the next one is due three periods
        // after the old PeriodEnd. Multiplying by 7 before halving keeps the half period in whole
        // numbers.
        Wait(tier.Period * 7 / 2);
        var generator = Ok("GET /sync").Entry("player_state.generators.upset", "generator_id", mint.Id);
        Assert.Equal(3 * tier.Quantity, generator.Number("item_value"));
        Assert.Equal(mint.PeriodEnd + 3 * tier.Period, generator.Number("finish_ts"));

        // A month fills the pool to its limit. The store is then left with room for 10, so
        // collecting moves 10 and the rest stays in the pool.
        Wait(30 * 24 * 3600);
        Given(player => player.Wallet[ItemIds.Coins] += player.Wallet.RoomFor(ItemIds.Coins) - 10);
        Ok($"POST /generators/{mint.Id}/collecting", new { });

        Assert.Equal((tier.Pool - 10, 0), (Building("mint_1").Pool, Player.Wallet.RoomFor(ItemIds.Coins)));
        Refused($"POST /generators/{Building("refinery_1").Id}/collecting", because: "by itself");
    }

    [Fact]
    public void Fuel_grows_to_its_maximum_and_is_sent_even_when_a_raid_spends_just_what_grew()
    {
        var tier = Data.Generators["refinery_1"].At(Player.Level);
        Given(player => player.Wallet[ItemIds.Fuel] = 20);
        var opponent = Ok("POST /match-candidate", new { selected_helicopter = "kestrel_1" }).Text("id");

        // The wait ends on the delivery that brings the growth to the cost of one battle. If that
        // took 3 deliveries, it would be the rest of the current period and 2 more. Fuel is 20
        // before and after, and Item fails if the answer leaves it out.
        var deliveries = Data.Helicopters["kestrel_1"].FuelPerBattle / tier.Quantity;
        Wait(Building("refinery_1").PeriodEnd - Now + (deliveries - 1) * tier.Period);
        Assert.Equal(20, Ok("POST /battles", Order(opponent, "kestrel_1")).Item(ItemIds.Fuel));

        Wait(7 * 24 * 3600);
        Assert.Equal(Tier.For(Data.Items[ItemIds.Fuel].Params, Player.Level)?.MaxCount, Ok("GET /sync").Item(ItemIds.Fuel));
    }

    /// <summary>
    /// Single fails if there is no such building or more than one. After an upgrade the old record
    /// id is no longer found.
    /// </summary>
    private Building Building(string recordId) => Player.Account.Buildings.Single(building => building.RecordId == recordId);
}
