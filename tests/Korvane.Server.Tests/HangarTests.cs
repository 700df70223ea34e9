/*
 * Checks the life of a helicopter in the hangar: building it from blueprints, upgrading it with
 * experience, opening its chests and researching its perks. Most steps go through the server's
 * routes, and the refusals around each success sit just short of a limit to pin it down. The last
 * test takes each helicopter to its top by calling the rules directly inside Given, then checks
 * what the server sends.
 */
namespace Korvane.Server.Tests;

public sealed class HangarTests : ServerTest
{
    private const string Schematics = "blueprint_equip_01";

    [Fact]
    public void A_helicopter_is_built_from_blueprints_once()
    {
        var order = new { helicopter_id = "mantis_1" };
        // The price is 20, as 45 leaves 25, so 19 is one short. Those 25 would pay for a second
        // one, which means that the later refusal is about owning it already.
        Given(player => player.Wallet["blueprint_mantis"] = 19);
        Refused("POST /helicopters", order, "Not enough");
        Given(player => player.Wallet["blueprint_mantis"] = 45);

        var answer = Ok("POST /helicopters", order);

        Assert.Equal("mantis_1", Assert.Single(answer.List("player_state.helicopters.upset")).Text("helicopter_id"));
        Assert.Equal(25, answer.Item("blueprint_mantis"));
        Refused("POST /helicopters", order, "in the hangar");
        Refused("POST /helicopters", new { helicopter_id = "goliath_2" }, "upgrading");
    }

    [Fact]
    public void An_upgrade_sends_the_new_level_whole_with_its_perks_its_chest_and_the_spare_experience()
    {
        // The upgrade takes 50 experience. 49 is one short, and 8 more make 57, of which 7 must
        // carry over to the new level.
        Ok("POST /cheat/helicopters-xp", new { mode = "SET", amount = 49 });
        Refused("PATCH /helicopters/kestrel_1", because: "experience");
        Refused("POST /helicopters/kestrel_1/collect-chest", new { chest_id = 1 });
        Ok("POST /cheat/helicopters-xp", new { mode = "INCREMENT", amount = 8 });

        var helicopters = Ok("PATCH /helicopters/kestrel_1").At("player_state.helicopters");

        var upgraded = helicopters.At("upset.0");
        Assert.Equal(("kestrel_1", "kestrel_2"), (helicopters.Text("remove.0"), upgraded.Text("helicopter_id")));
        Assert.Equal(7, upgraded.Number("experience"));
        Assert.Equal(Data.Helicopters["kestrel_2"].Leveling.Power, upgraded.Number("power"));
        Assert.Equal(1, upgraded.Entry("perk_tree.branches", "branch_index", 1).Number("slots.0.level"));
        Assert.Equal("[1]", upgraded.At("perk_tree.available_chests").ToJsonString());

        // It is read after the upgrade and right before the chest, so that the difference is the
        // reward alone.
        var before = Player.Wallet[Schematics];
        var opened = Ok("POST /helicopters/kestrel_2/collect-chest", new { chest_id = 1 });
        Assert.Equal(before + opened.Number($"reward.{Schematics}"), opened.Item(Schematics));
        Assert.Empty(opened.List("player_state.helicopters.upset.0.perk_tree.available_chests"));
        Refused("POST /helicopters/kestrel_2/collect-chest", new { chest_id = 1 });
    }

    [Fact]
    public void A_perk_is_researched_level_by_level_and_missing_blueprints_can_be_bought()
    {
        const string Research = "POST /helicopters/kestrel_1/activate-perk";
        Given(player =>
        {
            player.Wallet[Schematics] = 4;
            player.Wallet[ItemIds.Gems] = 30;
        });
        // The perk in slot 1 stands at level 1, so level 3 would skip one. The next two requests
        // fail for a locked slot and for having only 4 blueprints.
        Refused(Research, Perk(1, 3), "next level");
        Refused(Research, Perk(3, 1), "locked");
        Refused(Research, Perk(1, 2), "Not enough");

        // 15 are needed, and each of the 11 missing ones costs 2 gems.
        var answer = Ok(Research, Perk(1, 2, buy: true));

        Assert.Equal((0, 8), (answer.Item(Schematics), answer.Item(ItemIds.Gems)));
        Assert.Equal(2, answer.Number("player_state.helicopters.upset.0.perk_tree.branches.0.slots.0.level"));
        // No blueprints and 8 gems are left, which would buy only four, so even with buying
        // allowed the next level is out of reach.
        Refused(Research, Perk(1, 3, buy: true), "Not enough Gems");

        static object Perk(int slot, int level, bool buy = false) =>
            new { branch_index = 1, slot_index = slot, level_index = level, buy_blueprints_if_not_enough = buy };
    }

    [Fact]
    public void Every_helicopter_can_be_mastered_and_its_perks_lower_its_fuel()
    {
        var firstLevels = Data.Helicopters.Where(record => record.Leveling.Level == 1).ToList();
        Given(player =>
        {
            // The hangar is emptied so that each helicopter is added anew at its first level.
            player.Account.Helicopters.Clear();
            player.Wallet.TopUp(Bundle.Of(Data.Items.Select(item => new ItemAmount(item.Id, 1_000_000))));
            foreach (var helicopter in firstLevels.Select(record => player.Hangar.Add(record.Id)))
            {
                helicopter.Experience = 1_000_000;
                // The object stays the same while its record id moves up with each upgrade, so
                // both the record and the id are read again on every turn. The loop ends at the
                // level that has no further upgrade.
                while (player.Hangar.RecordOf(helicopter).Upgrading is not null)
                    player.Hangar.Upgrade(helicopter.RecordId);
                foreach (var (branch, slot) in player.Perks.SlotsOf(helicopter))
                {
                    foreach (var level in slot.Levels)
                    {
                        // Asked before each level, this shows that mastery comes with the very
                        // last one and not earlier.
                        Assert.False(player.Perks.IsMastered(helicopter));
                        player.Perks.Research(helicopter.RecordId, branch.BranchIndex, slot.SlotIndex, level.LevelIndex, false);
                    }
                }
            }
        });

        var sent = Ok("GET /players/me").List("player_state.helicopters.upset");
        Assert.All(sent, helicopter => Assert.True((bool)helicopter.At("perk_tree.mastery")));
        var player = Player;
        var thrifty = player.Account.Helicopters.First(h => player.Perks.AbilitiesOf(h).Any(a => a.Id == "lean_engine_3"));
        var listed = player.Hangar.RecordOf(thrifty).FuelPerBattle;
        // The ability takes 3 off the listed fuel. With a listed 20, the raid would cost 17 and
        // leave 999,983.
        Assert.Equal(1_000_000 - (listed - 3), StartRaid(thrifty.RecordId).Item(ItemIds.Fuel));
        Refused($"PATCH /helicopters/{thrifty.RecordId}", because: "highest");
    }
}
