/*
 * Covers what the player holds and what depends on it: level events, item caps, generators,
 * consumable slots, requirements and costs. Tests of generators let the clock run and compare the
 * client's own count with the server's, while the rules for caps, slots and the profile are shown
 * with sections merged through Receive. The collect tests rest on the client changing the pool
 * before the server answers.
 */
using Act = Korvane.Server.Data.Act;

namespace Korvane.Tests.Accounts;

public sealed class ItemTests : AccountTest
{
    private static IGenerator Mint => Generator(Coins);

    private static IGenerator Refinery => Generator(StaticItems.Fuel);

    /// <summary>
    /// The account starts at level 2, so the last row changes nothing and stays silent, and a drop
    /// to 1 is a mere update. In the first row the level event is raised before the defence from
    /// the same section is merged, hence the False.
    /// </summary>
    [Theory]
    [InlineData("'level': 3, 'defence_power': 999", "level 3 with new defence: False, updated")]
    [InlineData("'level': 1", "updated")]
    [InlineData("'defence_power': 999", "updated")]
    [InlineData("'level': 2", "")]
    public void The_profile_announces_only_a_change_and_only_a_rise_as_a_level_up(string section, string events)
    {
        var profile = Account.UserService;
        profile.EventUserLevelUp += () => Calls.Add($"level {profile.Level} with new defence: {profile.DefencePower == 999}");
        profile.EventUserUpdated += () => Calls.Add("updated");

        Receive($"'player': {{{section}}}");

        AssertCalls(events);
    }

    [Fact]
    public void The_cap_follows_the_level_and_binds_local_changes_but_not_the_server()
    {
        Configure("""
            'items': [{'id': 'ore', 'cannot_exceed_limit': 1, 'params': [
                {'max_count': 10, 'requirements': {'min_level_of_player': 1, 'max_level_of_player': 2}},
                {'max_count': 20, 'requirements': {'min_level_of_player': 3, 'max_level_of_player': 3}}]}]
            """);
        var ore = Items["ore"];

        ore.SetValue(8);
        // The level falls in the first range, whose cap is 10. With 8 held, 2 of the 5 fit.
        Assert.Equal(2, ore.CountWithExceedLimit(5));
        // SetValue adds to what is held: 8 + 25 stops at 10, and 1 more leaves it at 10 instead of
        // setting it to 1.
        ore.SetValue(25);
        ore.SetValue(1);
        Assert.Equal(10, ore.Value);

        // A value from the server is kept even above the cap, and the room left is then 0, not -2.
        Receive("'items': [{'item_id': 'ore', 'value': 12}]");
        Assert.Equal((12, 0), (ore.Value, ore.CountWithExceedLimit(5)));
        // Level 9 lies past the last configured range, which stays in force with its cap of 20, so
        // 12 is no longer full.
        Receive("'player': {'level': 9}");
        Assert.Equal((20, false), (ore.MaxValue, ore.IsFull()));
    }

    [Fact]
    public void Generators_count_along_with_the_server_and_are_full_exactly_when_they_say()
    {
        Arrange(player => player.Wallet[StaticItems.Fuel] = 0);
        var coins = Items.AmountOf(Coins);

        Skip(1000);
        Game.AssertAgreesWithServer();
        var pool = Mint.ItemValue;
        Assert.True(Mint.CanCollect());
        // Not awaited: the pool must be empty at once, and the coins are compared after the
        // answer.
        Mint.Collect();
        Assert.Equal(0, Mint.ItemValue);
        Game.WaitForAnswers();
        Assert.Equal(coins + pool, Items.AmountOf(Coins));

        // The clock moves forward only, so the generator that fills first is checked first; in the
        // other order it would already be full a second before its turn.
        foreach (var generator in new[] { Mint, Refinery }.OrderBy(generator => generator.GetTimeLeft()))
        {
            Skip(generator.GetTimeLeft() - 1);
            Assert.False(generator.IsFull());
            Skip(1);
            Assert.True(generator.IsFull());
        }

        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_collect_takes_only_what_fits_and_is_put_back_once_however_often_it_fails()
    {
        Skip(1000);
        // Leaves room for 30 coins, so a collect takes 30 and the rest stays in the pool.
        Arrange(player => player.Wallet[Coins] = Items[Coins].MaxValue - 30);
        var pool = Mint.ItemValue;
        Mint.EventValueChanged += () => Calls.Add($"{Mint.ItemValue - pool}");

        Mint.Collect(_ => Calls.Add("collected"));
        Mint.Collect(_ => Calls.Add("collected twice"));
        LoseAnswer("/collecting");
        LoseAnswer("/collecting");
        Game.WaitUntil(() => !Mint.Locked);

        // The second Collect is ignored while the first is pending. The pool drops by 30, returns
        // to its old value after the first lost answer, does not move for the second, and drops by
        // 30 again on success.
        AssertCalls("-30, 0, -30, collected");
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void The_refinery_and_the_task_badge_follow_the_items_that_resuming_the_tutorial_replaces()
    {
        Arrange(player => player.Tutorial.JumpTo(Act.BuildTower));
        Game.Synchronise();
        ResumeTutorial();
        Refinery.EventValueChanged += () => Calls.Add($"{Refinery.ItemValue}");
        var chestCost = TasksService.Instance.ChestCost;

        // The reputation pays for two and a half chests, so the badge shows 2. The refinery
        // reports the merged 7, then 8 when its next period ends.
        Receive($"'items': [{{'item_id': 'fuel', 'value': 7}}, {{'item_id': 'reputation', 'value': {chestCost * 5 / 2}}}]");
        Skip((int)Refinery.GetPeriodTimeLeft());

        AssertCalls("7, 8");
        Assert.Equal(2, UserTasksService.Instance.Notifications);
    }

    [Fact]
    public void Consumable_slots_open_with_the_level_and_keep_their_item_when_they_close()
    {
        Arrange(player =>
        {
            player.Career.ReachLevel(3);
            player.Wallet["power_cell"] = 1;
        });
        var choice = new Dictionary<string, string?> { ["slot_1"] = "power_cell" };
        Await(() => NetworkService.Instance.UpdateUserConsumables(choice, null));
        AssertSlots("open power_cell, locked, locked");

        // The unknown slot "other" is ignored. Removing slot_1 locks it without clearing its item,
        // and slot_3 opens although slot_2 stays locked.
        Receive("'consumable_slots': {'remove': ['slot_1', 'other'], 'upset': [{'slot_id': 'slot_3'}]}");
        AssertSlots("locked power_cell, locked, open");

        void AssertSlots(string expected)
        {
            UserConsumablesService.Instance.ForeachSlots((_, slot) =>
                Calls.Add($"{(slot.IsLocked ? "locked" : "open")} {slot.ItemId}".Trim()));
            AssertCalls(expected);
        }
    }

    /// <summary>
    /// The player's level is checked before the buildings, and those in their listed order: the
    /// second row names just the level although the mine falls short too, and the unknown
    /// lighthouse is met before the mine. A null pattern stands for no message.
    /// </summary>
    [Theory]
    [InlineData("{'player_level': 2, 'buildings': [{'type': 'mine', 'level': 1}]}", null)]
    [InlineData("{'player_level': 3, 'buildings': [{'type': 'mine', 'level': 2}]}", "^Requires level 3$")]
    [InlineData("{'buildings': [{'type': 'mine', 'level': 2}]}", "^Requires .+ at level 2$")]
    [InlineData("{'buildings': [{'type': 'lighthouse', 'level': 1}, {'type': 'mine', 'level': 2}]}", "^Logic error!$")]
    public void A_requirement_check_names_the_first_thing_that_is_missing(string requirements, string? pattern) =>
        Assert.Matches(pattern ?? "^$", Requirements.CheckRequirements(RequirementParameters.Parse(JsonOf(requirements))) ?? "");

    /// <summary>
    /// Exactly 100 of 100 is enough, an empty cost is met, and an item that was never held counts
    /// as 0, which covers a cost of 0 but not of 1.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("{'id': 'currency_soft', 'cost': 100}, {'id': 'never_held', 'cost': 0}", true)]
    [InlineData("{'id': 'currency_soft', 'cost': 101}", false)]
    [InlineData("{'id': 'currency_soft', 'cost': 1}, {'id': 'never_held', 'cost': 1}", false)]
    public void A_cost_is_met_only_with_enough_of_every_item(string items, bool isMet)
    {
        Arrange(player => player.Wallet[Coins] = 100);

        Assert.Equal(isMet, Requirements.CheckCost(CostParameters.Parse(JsonOf($"{{'items': [{items}]}}"))));
    }

    private static IGenerator Generator(string item) =>
        Assert.IsAssignableFrom<IGenerator>(GeneratorBuildingService.Instance.GeneratorForItemType(item));
}
