/*
 * Tests ordinary raids from the search for an opponent to the reported result. StartRaid and Win,
 * from the base class, cover the usual path, while tests of single steps send the search, the
 * start and the results themselves. A search serves one start, and a start stays open until its
 * result arrives or another start replaces it. Fuel is paid at the start and prizes come with the
 * result, so balances are read between the two or before both.
 */
namespace Korvane.Server.Tests;

public sealed class RaidTests : ServerTest
{
    [Fact]
    public void Every_opponent_can_be_played_and_grows_with_the_level_and_the_difficulty()
    {
        // This player is changed directly and kept for the whole test. The levels run upwards, so
        // ReachLevel only ever has to raise it.
        var player = Player;
        var defences = new int[Data.PlayerLevels.Count, Data.Difficulties.Count()];
        var cases = Data.PlayerLevels.SelectMany(_ => Data.Difficulties, (l, d) => (l.Level, d.Difficulty));
        foreach (var (level, difficulty) in cases)
        {
            player.Career.ReachLevel(level);
            // Opponents vary from one search to the next. Ten are added up for each pair of level
            // and difficulty, so that a single weak or strong one does not decide the comparison
            // below.
            for (var i = 0; i < 10; i++)
            {
                var (_, _, opponent, layout) = player.Opponents.Find(difficulty);
                var slots = layout.Buildings.Concat(layout.Towers).Select(unit => Data.Slots[unit.SlotId]).ToList();
                Assert.NotEmpty(layout.Buildings);
                // No two units may stand on the same slot, and each slot has to belong to the map
                // of the layout.
                Assert.Distinct(slots);
                Assert.All(slots, slot => Assert.Equal(layout.MapId, slot.MapId));
                Assert.All(layout.Towers, tower => Assert.True(Data.Towers[tower.Id].Requirements.PlayerLevel <= opponent.Level));
                Assert.True(level > 2 || layout.Towers.Count <= 6, "A beginner meets too many towers.");
                defences[level - 1, difficulty] += opponent.Defence;
            }
        }

        // The first index is the level less one. This compares the three difficulties at level 2,
        // then levels 2, 10 and 20 at difficulty 1.
        Assert.True(defences[1, 0] < defences[1, 1] && defences[1, 1] < defences[1, 2]);
        Assert.True(defences[1, 1] < defences[9, 1] && defences[9, 1] < defences[19, 1]);
    }

    [Fact]
    public void No_raid_is_on_the_island_of_the_one_before()
    {
        // Enough fuel for twenty starts in a row, as no time passes in which it could refill.
        Given(player => player.Wallet[ItemIds.Fuel] = 1000);

        var islands = Enumerable.Range(0, 20).Select(_ => StartRaid("kestrel_1").Number("battle_data.map_id")).ToList();

        Assert.DoesNotContain(islands.Zip(islands.Skip(1)), pair => pair.First == pair.Second);
        Assert.Equal(3, islands.Distinct().Count());
    }

    [Fact]
    public void On_every_difficulty_the_blueprints_of_an_earlier_helicopter_are_complete_sooner() =>
        Assert.All(Data.Difficulties, difficulty =>
        {
            string[] types = ["mantis", "salamander", "goliath"];
            // Estimates the wins needed as the price divided by the average drop: at 2 to 4 pieces
            // a win, 30 pieces take 10 wins. Blueprints that a difficulty does not drop give
            // infinity, which sorts last.
            var wins = types.Select(type => Data.Helicopters[$"{type}_1"].Construction!.Cost.Items[0]).Select(price =>
                price.Cost / difficulty.ExpectedRewards.Where(drop => drop.ItemId == price.Id).Sum(d => (d.Min + d.Max) / 2.0));
            Assert.Equal(wins.Order(), wins);
        });

    [Fact]
    public void A_win_brings_the_forecast_and_reports_the_earlier_values_of_what_changed()
    {
        var start = StartRaid("kestrel_1", difficulty: 2);
        // Read after the start, so that the fuel already paid does not appear as a change made by
        // the win.
        var before = Player;
        Assert.Equal("""["kestrel_1","wasp_2"]""", start.At("battle_data.player.helicopters").ToJsonString());

        var answer = Win(start);

        // At level 2 the target power is 108: coins 1.5 × 250 × 100 / 108, experience 1.5 × 67.2 × 100 / 108.
        var result = answer.At("battle_result");
        Assert.Equal(1, result.Number("is_win"));
        // The formulas give 347.2 coins and 93.3 experience, which come down to 347 and 93.
        Assert.Equal(before.Wallet[ItemIds.Coins] + 347, answer.Item(ItemIds.Coins));
        var earlier = Assert.Single(result.List("prev_helicopters"));
        Assert.Equal(before.Hangar["kestrel_1"].Experience, earlier.Number("experience"));
        Assert.Equal(earlier.Number("experience") + 93, Player.Hangar["kestrel_1"].Experience);
        // Each item whose balance the answer reports must also appear with its earlier value, and
        // no other item may. Both sides are sorted, so their order is free.
        Assert.Equal(
            answer.List("player_state.items").Select(item => item.Text("item_id")).Order().Select(id => (id, before.Wallet[id])),
            result.List("prev_items").Select(item => (item.Text("item_id"), item.Number("value"))).Order());
        Assert.InRange(answer.Item("blueprint_equip_01") - before.Wallet["blueprint_equip_01"], 2, 4);
        // The first result has closed the battle, so it cannot be paid out twice.
        Refused($"POST /battles/{start.Text("battle_data.battle_id")}/results", Report(100, true), "Unknown battle");
    }

    [Fact]
    public void Won_coins_stop_at_the_maximum()
    {
        // Leaves room for exactly 5 coins. The win brings more, and the rest is lost instead of
        // being refused.
        Given(player => player.Wallet[ItemIds.Coins] += player.Wallet.RoomFor(ItemIds.Coins) - 5);
        var before = Player.Wallet[ItemIds.Coins];

        Assert.Equal(before + 5, Win(StartRaid("kestrel_1")).Item(ItemIds.Coins));
    }

    [Theory]
    [InlineData(0, true, 0, 1)] // The last shot destroyed both.
    [InlineData(1, false, 80, 1)] // The developer window's victory.
    [InlineData(0, false, 80, 0)] // Its defeat.
    [InlineData(55, false, -3, 0)] // Shot down halfway.
    public void A_raid_is_won_by_destroying_the_base_or_by_scoring_and_surviving(
        int efficiency,
        bool destroyed,
        int structure,
        int won)
    {
        var id = StartRaid("kestrel_1").Text("battle_data.battle_id");

        // wasp_2 is down in each case, so survival depends on kestrel_1 alone, and a structure
        // below zero counts as shot down. A win reports earlier values for both helicopters, a
        // defeat for neither.
        var result = Ok($"POST /battles/{id}/results", Report(efficiency, destroyed, ("wasp_2", 0), ("kestrel_1", structure)));

        Assert.Equal(won, result.Number("battle_result.is_win"));
        Assert.Equal(won == 1, result.List("battle_result.prev_items").Count > 0);
        Assert.Equal(won * 2, result.List("battle_result.prev_helicopters").Count);
    }

    [Fact]
    public void A_new_start_gives_up_the_open_battle_and_each_start_needs_its_own_search()
    {
        var abandoned = StartRaid("kestrel_1").Text("battle_data.battle_id");
        var opponent = Ok("POST /match-candidate", new { selected_helicopter = "wasp_2", selected_difficulty = 1 });
        Assert.Equal(opponent.Text("nick_name"), Ok($"GET /players/{opponent["id"]}/profile").Text("nick"));
        // These two refusals do not use up the search, since the start below still succeeds with
        // the same opponent.
        Refused("POST /battles", Order("someone", "wasp_2"), "opponent");
        Refused("POST /battles", Order(opponent.Text("id"), "mantis_1"), "helicopter");

        var open = Ok("POST /battles", Order(opponent.Text("id"), "wasp_2")).Text("battle_data.battle_id");

        // The successful start has used up the search, and the battle before it can no longer be
        // reported.
        Refused("POST /battles", Order(opponent.Text("id"), "wasp_2"), "opponent");
        Refused($"POST /battles/{abandoned}/results", Report(100, true), "battle");
        // The battle is open, but it was not started in the league, and a helicopter may appear
        // only once in a report.
        Refused($"POST /league/battles/{open}/results", Report(100, true), "battle");
        Refused($"POST /battles/{open}/results", Report(100, true, ("wasp_2", 1), ("wasp_2", 1)), "twice");
        Refused("POST /match-candidate", new { selected_helicopter = "wasp_2", use_bot = "atoll_outpost" }, "tutorial");
    }

    /// <summary>
    /// The cases fit a cost of 10 fuel and half a gem for each missing unit: 1 missing gives 0.5
    /// and so 0, 5 give 2.5 and so 2, and 10 give 5.
    /// </summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(5, 2)]
    [InlineData(0, 5)]
    public void Missing_fuel_is_bought_at_its_rate_rounded_down(int fuel, int price)
    {
        const string Refuel = "POST /helicopters/wasp_2/refuel?buy_fuel_if_not_enough=";
        var gems = Player.Wallet[ItemIds.Gems];
        Refused(Refuel + "false", because: "No raid");

        Given(player => player.Wallet[ItemIds.Fuel] = fuel);
        StartRaid("kestrel_1", buyFuel: true);
        // The start has left no fuel, so the refuel is short by the same amount and costs the same
        // again, hence twice the price below.
        Given(player => player.Wallet[ItemIds.Fuel] += fuel);
        Refused(Refuel + "false", because: "Not enough Fuel");
        Ok(Refuel + "true", new { });

        Assert.Equal((0, gems - 2 * price), (Player.Wallet[ItemIds.Fuel], Player.Wallet[ItemIds.Gems]));
    }

    [Fact]
    public void Consumables_are_used_up_and_their_slot_empties_with_the_last_one()
    {
        const string Update = "POST /players/me/update-consumable-slots";
        object[] chosen =
            [new { slot_id = "slot_1", item_id = "piercing_rounds" }, new { slot_id = "slot_2", item_id = (string?)null }];
        // The second slot is still locked for a new player, even though nothing is put into it.
        Refused(Update, chosen, "locked");
        GivenRich();
        Given(player => player.Wallet["piercing_rounds"] = 2);
        Refused(Update, new[] { chosen[0], new { slot_id = "slot_2", item_id = "targeting_chip" } }, "one from each group");
        Assert.Equal("piercing_rounds", Ok(Update, chosen).Text("player_state.consumable_slots.upset.0.item_id"));

        // The steps run lazily, so each search is followed at once by its own start, which a start
        // needs. ToList runs them all before the checks.
        var starts = Enumerable.Range(0, 3)
            .Select(_ => Ok("POST /match-candidate", new { selected_helicopter = "wasp_6" }).Text("id"))
            .Select(opponent => Ok("POST /battles", Order(opponent, "wasp_6", false, chosen)))
            .ToList();

        // Two pieces last for two starts. The third asks for the same item and is still accepted,
        // but flies without it.
        Assert.Equal([1, 1, 0], starts.Select(start => start.List("battle_data.player.consumable_items").Count));
        // The second start takes the last piece, and the slot is reported without an item_id.
        Assert.Equal("""[{"slot_id":"slot_1"}]""", starts[1].At("player_state.consumable_slots.upset").ToJsonString());
    }
}
