/*
 * Checks the catalogues that are filled from configuration sections: items, avatars, helicopters,
 * towers, perks, leagues, the store and others. A test posts a section as JSON under its event,
 * and the service listening for it reads the records, which the test then reads back through Data.
 * Posting again replaces a catalogue, Cleanup empties it and TearDown also ends the listening.
 * Looks named by a record are taken from Library, so a test that needs them adds them before it
 * posts.
 */
namespace Korvane.Tests.Catalogues;

public sealed class CatalogueServiceTests : CatalogueTest
{
    [Fact]
    public void A_post_replaces_the_records_in_section_order_and_skips_what_is_no_record()
    {
        var loads = 0;
        Data.ItemsService.EventItemsLoaded += () => loads++;

        Post(ConfigEvents.Items, "[{'id': 'old'}]");
        // The record of the first post is gone, and 5 and null are passed over without an error.
        // The order is that of the section, b before a, and not that of the ids.
        Post(ConfigEvents.Items, "[{'id': 'b'}, 5, null, {'id': 'a'}]");

        Assert.Equal(["b", "a"], Data.ItemsService.Items.Keys);
        Assert.Null(Data.ItemsService.ItemForId(null));

        // A section that is an object and not an array counts as empty. It still clears the
        // catalogue and is announced, which makes three announcements for three posts.
        Post(ConfigEvents.Items, "{'id': 'a'}");

        Assert.Empty(Data.ItemsService.Items);
        Assert.Equal(3, loads);
    }

    [Theory]
    [InlineData("[{'id': 'a'}, {'id': 'a'}, {'id': 'b'}]", typeof(ArgumentException))]
    [InlineData("[{'id': 'a'}, {}, {'id': 'b'}]", typeof(InvalidDataException))]
    public void A_repeated_or_missing_id_ends_the_section_and_keeps_what_came_before(string section, Type error)
    {
        // The fault must end the post before the announcement. Records are added one by one, so a
        // is already in the catalogue and b, which comes after the fault, is never reached.
        Data.ItemsService.EventItemsLoaded += () => Assert.Fail("The section was announced.");

        Assert.Throws(error, () => Post(ConfigEvents.Items, section));
        Assert.Equal(["a"], Data.ItemsService.Items.Keys);
    }

    [Fact]
    public void A_restart_empties_the_catalogues_but_only_a_tear_down_stops_them_listening()
    {
        const string avatars = "[{'id': 'ace'}]";
        Post(ConfigEvents.Avatars, avatars);

        Data.Cleanup();
        Assert.Empty(Data.AvatarService.Avatars);

        // The post after Cleanup is still heard, so the service kept its subscription.
        Post(ConfigEvents.Avatars, avatars);
        Assert.Single(AvatarService.Instance.Avatars);

        Data.TearDown();
        Post(ConfigEvents.Avatars, avatars);
        // Read through Data, because the shared instance is gone after the tear-down, as the next
        // check shows.
        Assert.Empty(Data.AvatarService.Avatars);
        Assert.False(AvatarService.HasInstance || StaticDataService.HasInstance);
    }

    [Fact]
    public void Helicopter_levels_are_counted_and_a_blueprint_names_the_first_record_of_the_latest_section()
    {
        const string price = "'construction': {'cost': {'items': [{'id': 'plan', 'cost': 5}]}}";
        var helicopters = Data.HelicoptersService;

        Post(ConfigEvents.Helicopters, $$"""
            [{'id': 'h1', 'type': 'h', 'leveling': {'level': 1}, {{price}}}, {'id': 'h2', 'type': 'h'},
             {'id': 'k2', 'type': 'k', 'leveling': {'level': 2}, {{price}}}]
            """);

        // The two records of type h give 2, although the second names no level. Type k has one
        // record, at level 2, and gets no entry at all.
        Assert.Equal(new Dictionary<string, int> { ["h"] = 2 }, helicopters.MaxLevelHelicopters);
        // Both h1 and k2 cost the same blueprint, and the first of them in the section wins. The
        // next post names only k1, which then replaces h1.
        Assert.Equal("h1", helicopters.HelicoptersIdByBlueprint["plan"]);

        Post(ConfigEvents.Helicopters, $$"""[{'id': 'k1', 'type': 'k', {{price}}}]""");

        Assert.Equal("k1", helicopters.HelicoptersIdByBlueprint["plan"]);
    }

    [Fact]
    public void Levels_are_linked_backwards_and_buildable_towers_are_sorted_stably()
    {
        Post(ConfigEvents.Towers, """
            [{'id': 'a', 'construction': {}, 'visual': {'ui_order': 2}, 'upgrading': {'to': 'a2'}},
             {'id': 'b', 'construction': {}, 'visual': {'ui_order': 1}, 'upgrading': {'to': 'nothing'}},
             {'id': 'c', 'construction': {}, 'visual': {'ui_order': 2}}, {'id': 'a2'}]
            """);
        Post(ConfigEvents.Buildings, "[{'id': 'b2'}, {'id': 'b1', 'upgrading': {'to': 'b2'}}]");

        // Tower b comes first with order 1; a and c share order 2 and keep their places in the
        // section. Tower a2 has no construction and is left out.
        Assert.Equal(["b", "a", "c"], Data.TowersService.ConstructionSequence.Select(tower => tower.Id));
        // Only a2 is the target of another tower's upgrade, so only it has a previous level. The
        // upgrade to an id that does not exist is ignored.
        Assert.Equal([null, null, null, "a"], Data.TowersService.Towers.Values.Select(tower => tower.PrevLevelTypeKey));
        // Here the target b2 stands before the record that points at it, so the link does not
        // depend on the order of the section.
        Assert.Equal(["b1", null], Data.BuildingsService.Buildings.Values.Select(building => building.PrevLevelId));
    }

    [Fact]
    public void Player_levels_are_found_by_position()
    {
        Post(ConfigEvents.PlayerLeveling, "[{'level': 3}, {'level': 1}]");
        var found = Enumerable.Range(0, 4).Select(Data.PlayerLevelingService.GetDataForLevel);

        // Positions start at one and the level written in the record is not used for the search: 1
        // finds the record of level 3, and 2 that of level 1. Positions 0 and 3 lie outside and
        // give null.
        Assert.Equal([null, 3, 1, null], found.Select(level => level?.Level));
    }

    [Fact]
    public void Static_parameters_left_out_of_a_post_are_reset_except_for_the_nested_ones()
    {
        const string periods = "'statistic_time_period': 0, 'mail_time_period': 5";
        var values = Data.StaticParametersService;
        Post(ConfigEvents.StaticParameters, $$"""
            {'chest_cost': 7, 'efficiency': {'tower': 60}, 'helicopter_energy': {'energy_slot': 25},
             'tower_ability_cooldown': {'cooldown_init': 4, 'cooldown_min': 2, 'cooldown_max': 6}, {{periods}}}
            """);
        // Neither an empty array nor a Cleanup resets the parameters, so the tasks posted
        // afterwards still get the chest cost of 7.
        Post(ConfigEvents.StaticParameters, "[]");
        Data.Cleanup();
        Post(ConfigEvents.Tasks, "{}");
        Assert.Equal(7, Data.TasksService.ChestCost);

        Post(ConfigEvents.StaticParameters, $$"""{ {{periods}} }""");

        // This post is an object and does count. The chest cost it leaves out falls back to 0,
        // while the nested efficiency and energy values stay.
        Assert.Equal(0, values.TaskChestCost);
        Assert.Equal(4, values.TowerAbilityCooldownInit);
        // The cooldown is split: its starting value stays at 4, but its limits go from 2 and 6
        // back to 1 and 10.
        Assert.Equal((1, 10), (values.TowerAbilityCooldownMin, values.TowerAbilityCooldownMax));
        Assert.Equal((60, 25), (values.EfficiencyParameters?.Tower, values.HelicopterEnergyParameters.EnergySlot));
        // A time period of 0 is taken as it is and not replaced by a default.
        Assert.Equal((0, 5), (values.StatisticTimePeriod, values.MailTimePeriod));
    }

    [Fact]
    public void A_perk_tree_is_walked_in_index_order_and_counts_towards_mastery()
    {
        Library.Add("look", () => new AbilitySettings());
        // The activation type is given once by name and once as the number 1. Both must be read as
        // Active, since a and b are both found below.
        Post(ConfigEvents.Abilities, """
            [{'id': 'a', 'visual': 'look', 'activation_type': 'Active'}, {'id': 'b', 'visual': 'look', 'activation_type': 1},
             {'id': 'p', 'visual': 'look', 'activation_type': 'Passive'}]
            """);
        Post(ConfigEvents.Helicopters, "[{'id': 'h1', 'type': 'h', 'leveling': {'level': 1}}, {'id': 'h2', 'type': 'h'}]");
        Post(ConfigEvents.PerksTree, """
            [{'perk_tree_id': 't', 'helicopter_types': ['h', 'k'], 'branches': [
              {'branch_index': 3, 'slots': [
                {'levels': [{'level_index': 2, 'ability_id': 'p'}, {'level_index': 1, 'ability_id': 'b'}]}]},
              {'branch_index': 1, 'slots': [{'levels': [{'level_index': 1, 'ability_id': 'a'}]}]}]}]
            """);

        var tree = Present(Data.PerksTreeService.GetPerkTreeForHelicopterType("k"));
        // Each branch has one slot, and the one chosen here is in the branch with index 3, the
        // only slot with two levels.
        var slot = Present(tree.GetBranchWithMaxSlots()?.GetSlotForIndex(0));
        var levels = slot.LevelsSequence.Select(index => Present(slot.GetLevelParametersForLevelIndex(index)));

        // The branch with index 1 comes first although it is posted last, so a stands before b.
        // The passive p is filtered out.
        Assert.Equal(["a", "b"], tree.GetAllAbilities(AbilityActivationTypes.Active).Select(ability => ability.Id));
        // Level 2 is posted before level 1, yet the sequence runs from 1 to 2, and each level
        // knows its neighbours or null at the ends.
        Assert.Equal([(null, 2), (1, null)], levels.Select(level => (level.PreviousLevelIndex, level.NextLevelIndex)));
        // The three levels of the tree, a, b and p, count together with the two levels of
        // helicopter h.
        Assert.Equal(3 + 2, tree.GetExtraBonusValueNeed("h"));
    }

    [Fact]
    public void A_league_falls_back_on_the_default_duration_and_a_faulty_section_leaves_the_old_one()
    {
        Post(ConfigEvents.Leagues, """
            {'default_contest_duration': 60, 'leagues': [{'id': 'a', 'contest_duration_min': 5},
              {'id': 'b', 'contest_duration_min': -1, 'daily_reward': {'fuel': 100, 'star': 0, '': 5}}]}
            """);
        // The repeated id stops the section, and the leagues of the earlier post stay whole. This
        // differs from the items, where a faulty section has already replaced the old records.
        Assert.Throws<ArgumentException>(() => Post(ConfigEvents.Leagues, "{'leagues': [{'id': 'c'}, {'id': 'c'}]}"));

        // League b asks for -1 minutes and gets the default of 60, while a keeps its own 5.
        Assert.Equal([5, 60], Data.LeaguesService.LeagueConfigParameters.Leagues.Values.Select(league => league.ContestDuration));
        // A reward of 0 is dropped, so star does not appear.
        Assert.Equal(new Dictionary<string, int> { ["fuel"] = 100 }, Data.LeaguesService.GetParameters("b")?.DailyReward);
    }

    [Fact]
    public void The_store_sorts_each_group_and_announces_its_changes_once_a_frame()
    {
        var shop = Data.ShopService;
        var announcements = 0;
        shop.EventShopSlotChanged += _ => announcements++;

        // Both posts come before the first Update, so their changes are gathered into one
        // announcement. The second Update has nothing left to announce.
        Post(ConfigEvents.Shop, "[]");
        Post(ConfigEvents.Shop, """
            {'groups': ['empty', 'g'], 'slots': [
              {'id': 'c', 'group': 'g', 'slot': 3}, {'id': 'a', 'group': 'g', 'slot': 1}, {'id': 'b', 'group': 'g', 'slot': 1}]}
            """);
        shop.Update(0);
        shop.Update(0);

        Assert.Equal(["empty", "g"], shop.Groups);
        // The group without slots is listed among the groups but gets no entry here. Products a
        // and b share slot 1 and keep the order of the section, ahead of c.
        Assert.Equal(["a", "b", "c"], Assert.Single(shop.ShopProductsInGroups).Value.Select(slot => slot.GetPurchaseId()));
        Assert.Equal(1, announcements);
    }

    [Fact]
    public void Dwelling_looks_are_pooled_once_and_the_pool_outlives_their_unloading()
    {
        Library.Add("hut", () => new DwellingVisualSettings { DwellingPrefab = Blank("model") });
        Library.Add("other", () => new TaskVisualSettings());
        Post(ConfigEvents.Dwellings, """
            [{'id': 'a', 'visual': {'visual_settings': 'hut'}}, {'id': 'b', 'visual': {'visual_settings': 'hut'}},
             {'id': 'c', 'visual': {'visual_settings': ' '}}, {'id': 'd', 'visual': {'visual_settings': 'other'}}, {'id': 'e'}]
            """);

        Data.DwellingsService.PreloadVisualSettings();
        // Records a and b share one look and so one pool with a single model. A blank path, a look
        // of another kind and a record without a visual add no pool and cause no error.
        var (key, pool) = Assert.Single(ResourceManager.GameObjects);
        Assert.Equal(("hut_model", 1), (key, pool.Count));
        // The look of the wrong kind is loaded all the same, so it has to be unloaded along with
        // the other.
        Assert.Equal(["hut", "other"], ResourceManager.ScriptableObjects.Keys);

        Data.DwellingsService.UnloadVisualSettings();
        // Unloading empties the pool but leaves it registered, and the next preload fills the same
        // object again.
        Assert.Equal(0, pool.Count);
        Assert.Empty(ResourceManager.ScriptableObjects);

        Data.DwellingsService.PreloadVisualSettings();
        Assert.Same(pool, Assert.Single(ResourceManager.GameObjects).Value);
    }

    [Fact]
    public void The_looks_of_items_and_abilities_live_as_long_as_their_records()
    {
        Library.Add("coin", () => new ItemVisualSettings());
        Library.Add("salvo", () => new AbilitySettings());
        Post(ConfigEvents.Items, "[{'id': 'i', 'visual': {'visual_settings': 'coin'}}]");
        Post(ConfigEvents.Abilities, "[{'id': 'a', 'visual': 'salvo'}]");

        Assert.NotNull(Data.ItemsService.Items["i"].VisualParameters?.VisualSettings);
        Assert.NotNull(ResourceManager.FindSettings<AbilitySettings>("salvo"));

        // The looks were loaded with the records, without a separate preload, and Cleanup must
        // release them too.
        Data.Cleanup();
        Assert.Empty(ResourceManager.ScriptableObjects);
    }
}
