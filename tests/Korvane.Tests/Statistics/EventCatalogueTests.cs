/*
 * Raises the events of StatisticEvents and compares their names and properties with the JSON that
 * reaches the test server. Each test first loads the catalogue or account values that its events
 * look up, then hands AssertSent rows of an action, a name and the expected properties. AssertSent
 * raises them in order, sends the queue as one batch and compares the two lists row by row.
 * Properties are written with single quotes and without their outer braces, and the constants hold
 * the pieces that many rows share.
 */
using Korvane.Play.Battles;
using Korvane.Tests.Network;
using static Korvane.Services.Statistics.StatisticEvents;

namespace Korvane.Tests.Statistics;

/// <summary>An event that cannot be built vanishes quietly, so only the batch that is sent shows whether it works.</summary>
public sealed class EventCatalogueTests : ConnectionTest
{
    /// <summary>
    /// The form in which the catalogue states a price. Spent is the same price as an event sends
    /// it: two lists in which equal positions belong together, so gem goes with 5 and fuel with 1.
    /// </summary>
    private const string Cost = "'cost': {'items': [{'id': 'gem', 'cost': 5}, {'id': 'fuel', 'cost': 1}]}";
    private const string Spent = "'spend_resources_type':['gem','fuel'],'spend_resources_count':[5,1]";
    /// <summary>
    /// Expected where a price is known but empty. A price of null leaves both keys out instead, as
    /// the speed-up of block 2 shows.
    /// </summary>
    private const string NothingSpent = "'spend_resources_type':[],'spend_resources_count':[]";
    private const string Collected = "'collect_resources_type':['coin'],'collect_resources_count':[70]";

    /// <summary>
    /// The same amounts as in Cost, so Spent fits whether an event is handed its price or looks it
    /// up.
    /// </summary>
    private static readonly (string, int)[] Price = [("gem", 5), ("fuel", 1)];

    /// <summary>
    /// These events take their values from their arguments, so no account is loaded. Three
    /// speed-ups share one name and differ in the id they carry. The two forms of ChestOpened go
    /// out under different names: with a drop tree as "Case Opened", without one as "Chest Opened".
    /// A missing origin is written as null, not left out.
    /// </summary>
    [Fact]
    public void Events_of_plain_values_go_out_under_their_wire_names_with_their_keys_in_order() => AssertSent(
        (() => OfferViewed("o", "hud"), "Offer Viewed", "'offer_id':'o','from':'hud'"),
        (() => OfferTapped("o", null), "Offer Tapped", "'offer_id':'o','from':null"),
        (() => OfferClosed("o"), "Offer Closed", "'offer_id':'o'"),
        (() => ShopOpened("hud"), "Shop Opened", "'from':'hud'"),
        (ShopClosed, "Shop Closed", null),
        (() => ShopGiftCollected([("coin", 70)], "d"), "Shop Gift Collected", $"{Collected},'drop_tree_id':'d'"),
        (() => ShopItemPurchased([("coin", 70)], Price, "d"), "Shop Item Purchased", $"{Spent},{Collected},'drop_tree_id':'d'"),
        (() => BlockSpeedUp(2, null), "Speed Up", "'block_id':2"),
        (() => SlotSpeedUp(3, []), "Speed Up", $"'block_slot_id':3,{NothingSpent}"),
        (() => TowerSpeedUp("t", 4, Price), "Speed Up", $"'tower_id':'t','tower_level':4,{Spent}"),
        (() => OilDerrickSoftCollected("coin", 70), "Oil Derrick Soft Collected", Collected),
        (() => AbilityUsed("a", "h", 2, "b", BattleType.League), "Ability Used",
            "'ability_id':'a','helicopter_level':2,'helicopter_id':'h','battle_id':'b','battle_type':'League'"),
        (() => ChestOpened([new RewardItem("coin", 70)], "d", "task"), "Case Opened",
            $"{Collected},'drop_tree_id':'d','chest_type':'task'"),
        (() => ChestOpened("c", [new RewardItem("coin", 70)]), "Chest Opened", $"{Collected},'chest_type':'c'"),
        (() => RewardSkipped("battle"), "Reward Skipped", "'reward_type':'battle'"),
        (() => TaskDone("t", 1, 2), "Task Done", "'task_id':'t','reputation_points':1,'reputation_current':2"),
        (() => TaskDeleted("t", 2), "Task Deleted", "'task_id':'t','reputation_current':2"),
        (TutorialStarted, "Tutorial Started", null),
        (() => TutorialStepPassed("s"), "Tutorial Step Passed", "'tutorial_step_name':'s'"),
        (AppOpened, "App Opened", "'app_opened_from':'direct'"),
        (OpenFromReminder, "App Opened", "'app_opened_from':'text_push','push_text':'Come back'"),
        (TutorialEnded, "Tutorial Passed", null));

    [Fact]
    public void Helicopter_events_read_the_catalogue_and_one_that_cannot_is_dropped_alone()
    {
        // HelicopterUnlocked finds its price here under 'construction', and HelicopterUpgraded
        // finds level 3 but is handed its price. The spaces around Cost keep the braces of the
        // JSON apart from those of the interpolation.
        ConfigService.Instance.ProcessingConfigData(JsonOf($$"""
            {'helicopters': [{'id': 'h_3', 'type': 'h', 'leveling': {'level': 3}, 'construction': { {{Cost}} } }]}
            """));

        // The catalogue above knows only h_3. This event is raised first and into the same queue,
        // so AssertSent fails if it is sent after all or takes the others with it.
        HelicopterUnlocked("unknown");

        AssertSent(
            (() => HelicopterUnlocked("h_3"), "Helicopter Unlocked", $"'helicopter_id':'h_3',{Spent}"),
            (() => HelicopterUpgraded("h_3", [new("gem", 5), new("fuel", 1)]), "Helicopter Upgraded",
                $"'helicopter_id':'h_3','helicopter_level':3,{Spent}"));
    }

    [Fact]
    public void Building_events_name_the_place_and_the_price_and_time_left_keeps_a_fraction()
    {
        // The towers below name only slot 105. The event has to add the block itself.
        const string place = "'block_id':1,'block_slot_id':105";
        const string first = "'tower_id':'t_1','tower_level':1";
        const string second = "'tower_id':'t_2','tower_level':2";
        // A tower's price and time come from the step that leads to it. For t_1 that is its own
        // 'construction', 10 seconds and free. For t_2 it is the 'upgrading' of t_1, 30 seconds
        // and the full Cost. The 99 in t_2 belongs to the step after it and must not turn up in
        // any event.
        ReceiveAccount(
            "{'player': {'level': 4}, 'map_id': 1}",
            $$"""
            {'blocks_requirements': [{'map_id': 1, 'blocks': [{'block_id': 2, 'unlocking_time': 60, {{Cost}} }]}],
             'slots_requirements': [{'map_id': 1, 'slots': [{'slot_id': 106, 'type': 'normal', 'unlocking_time': 7, {{Cost}} }]}],
             'towers': [
               {'id': 't_1', 'type': 't', 'leveling': {'level': 1},
                'construction': {'time': 10, 'cost': {'items': []} }, 'upgrading': {'to': 't_2', 'time': 30, {{Cost}} } },
               {'id': 't_2', 'type': 't', 'leveling': {'level': 2}, 'upgrading': {'time': 99} }]}
            """);
        // Block 2 and slot 106 are known only once the account and its catalogue have been
        // received.
        var block = PlayerStateService.Instance.UserBlocksService.UserBlocks[2];
        var slot = PlayerStateService.Instance.UserSlotsService.UserSlots[106];
        static UserTowerParameters Tower(string id) => new(1, JsonOf($"{{'tower_id': '{id}', 'slot_id': 105}}"));

        // A start sends the catalogue's whole number, such as 60. A completion sends the time left
        // as a fraction: 12 becomes 12.0, 0.25 stays, and -3, a timer already over, becomes 0.0.
        // The order of the keys differs between events, and each row keeps to its own.
        AssertSent(
            (() => BlockUnlockStarted(block), "Block Unlock Started", $"'block_id':2,{Spent},'time':60"),
            (() => BlockUnlockCompleted(block, false, [], -3), "Block Unlock Completed",
                $"'block_id':2,'speed_up':false,'time':0.0,{NothingSpent}"),
            (() => BlockSlotUnlockStarted(slot, 1), "Block Slot Unlock Started",
                $"'block_id':1,{Spent},'time':7,'block_slot_id':106"),
            (() => BlockSlotUnlockCompleted(slot, true, Price, 12), "Block Slot Unlock Completed",
                $"'block_id':1,'speed_up':true,'block_slot_id':106,'time':12.0,{Spent}"),
            (() => TowerBuildStarted(Tower("t_1")), "Tower Build Started", $"{place},{NothingSpent},'time':10,{first}"),
            (() => TowerBuildStarted(Tower("t_2")), "Tower Build Started", $"{place},{Spent},'time':30,{second}"),
            (() => TowerBuildCompleted(Tower("t_2"), true, null, 0.25f), "Tower Build Completed",
                $"{place},'speed_up':true,{second},'time':0.25"),
            (() => TowerStashed(Tower("t_1")), "Tower Stashed", $"{place},{first}"),
            (() => TowerUnstashed(Tower("t_1")), "Tower Unstashed", $"{place},{first}"));
    }

    [Fact]
    public void Battle_league_and_reward_events_read_the_account()
    {
        const string league = "'league_id':'l','league_season':2,'league_bucket':'b7'";
        const string fight = "'battle_id':'b','enemy_id':'e','helicopter_id':'h','difficulty':1";
        // The account holds 100 coins now, and the battle result further down says that there were
        // 30 before. The difference is the 70 that Collected expects. The league, the reputation
        // of 8 and the player's level 4 are read from here as well.
        ReceiveAccount(
            """
            {'player': {'level': 4}, 'items': [{'item_id': 'coin', 'value': 100}, {'item_id': 'reputation', 'value': 8}],
             'league_info': {'league_config_id': 'l', 'league_season': 2, 'league_bucket_id': 'b7'}}
            """,
            "{'leagues_config': {'reward_stars_for_battle': 5, 'reward_stars_defence_per_helicopter': 2}}");
        var battle = Assert.IsType<BattleParameters>(BattleParameters.Parse(
            JsonOf("{'battle_id': 'b', 'player': {'selected_helicopter_id': 'h'}, 'enemy': {'buildings': [], 'towers': []}}")));
        var defeat = Assert.IsType<BattleResultParameters>(BattleResultParameters.Parse(
            JsonOf("{'stars': 3, 'prev_items': [{'item_id': 'coin', 'value': 30}]}")));
        // The only level in the slot names ability 'a', which the event must send instead of the
        // perk's own 'p'.
        var perk = new UserHelicopterPerkSlot(
            "kestrel_2", "p", 1, 1, null,
            PerkSlotParameters.Parse(JsonOf("{'levels': [{'level_index': 1, 'ability_id': 'a'}]}")));
        // A battle, a chest and a letter describe their rewards in different forms. All of them
        // give 70 coins here, so that one Collected fits every row.
        var reward = CollectableRewardParameters.Parse(JsonOf("{'reward': {'coin': 70}}"));
        var letter = MailRewardsParameters.Parse(JsonOf("{'items': [{'id': 'coin', 'count': 70}]}"));
        var price = Price.ToDictionary();
        // Both results send 87 for a rate of 87.9, which is cut and not rounded. The defence stars
        // fit 5 for the battle less 2 for each helicopter: one helicopter leaves 3, and three
        // would leave -1, which is held at 0.
        static string Ended(string result, int defenceStars) =>
            $"{fight},{Collected},'efficient_rate':87,'battle_result':'{result}','battle_type':'League',{league}," +
            $"'league_stars':3,'league_defence_stars':{defenceStars}";

        AssertSent(
            (() => BattleStarted(battle, "e", 90, 1, BattleType.Simple, price, 6), "Battle Started",
                $"{fight},'defence_power':90,'battle_type':'Simple',{league},{Spent},'fuel_supply':6"),
            (() => HelicopterBattleSwitched(battle, "e", 90, 1, BattleType.Simple, "h", price, false),
                "Helicopter Battle Switched",
                $"{fight},'defence_power':90,'battle_type':'Simple',{league},{Spent},'battle_result':'leave'"),
            (() => BattleEnded(battle, "e", 87.9f, defeat with { IsWin = true }, 1, BattleType.League, 1, "h"), "Battle Ended",
                Ended("win", defenceStars: 3)),
            (() => BattleEnded(battle, "e", 87.9f, defeat, 1, BattleType.League, 3, "h"), "Battle Ended",
                Ended("defeat", defenceStars: 0)),
            (() => AbilityLevelUp(perk, Price), "Ability Level Up",
                $"'ability_id':'a','helicopter_level':2,'helicopter_id':'kestrel_2','base_level':4,{Spent}"),
            (() => CaseOpened(reward, "d"), "Chest Opened", $"{Collected},'drop_tree_id':'d'"),
            (() => ChestOpened([new ProductItemParameters("coin", 70)], "d", "shop"), "Case Opened",
                $"{Collected},'drop_tree_id':'d','chest_type':'shop'"),
            (() => MailResourcesCollected("m", "s", letter), "Mail Resources Collected",
                $"{Collected},'mail_id':'m','message_statistic_id':'s'"),
            (() => LeaguesOpened(9, 11), "Leagues Opened",
                $"{league},'league_rating':9,'reputation_current':8,'league_stars_current':11"),
            (() => LeaguesResourcesCollected(reward.Items), "Leagues Resources Collected", $"{league},{Collected}"),
            (() => LeaguesFirstRewardCollected("d", reward.Items), "Leagues First Reward Collected",
                $"{league},'drop_tree_id':'d',{Collected}"),
            (() => LeaguesResultOpened(11, 9, 4), "Leagues Result Opened",
                $"{league},'league_stars_current':11,'league_rating':9,'league_ticket_spend':4"));
    }

    /// <summary>
    /// Sets the reminder through which the app was opened and does not take it back, so the row
    /// that expects 'direct' stands before this one.
    /// </summary>
    private static void OpenFromReminder()
    {
        Assert.IsType<MemoryReminderCenter>(Device.Reminders).OpenedFrom = new("", "", "Come back", default);
        AppOpened();
    }

    /// <summary>
    /// Expects exactly these events in this order. One that is missing, extra or out of place fails
    /// the comparison. Properties of null mean that the event must carry none at all.
    /// </summary>
    private void AssertSent(params (Action Raise, string Name, string? Properties)[] events)
    {
        foreach (var (raise, _, _) in events)
            raise();
        // Sends at once, without waiting for the period, so that all the events share the batch
        // read below.
        StatisticService.Instance.SendStatistic();

        var batch = Server.Last.ToJson().GetValue<JsonArray>("events") ?? [];
        // The properties are compared as text. ToJsonString writes no spaces and keeps the order
        // of the keys, so the expected text must do the same, and 12 would not equal 12.0. The
        // quotes are swapped throughout, so no value may contain an apostrophe.
        Assert.Equal(
            events.Select(row => (row.Name, row.Properties is null ? null : $"{{{row.Properties.Replace('\'', '"')}}}")),
            batch.Select(sent => ($"{sent?["event"]}", sent?["properties"]?.ToJsonString())));
    }
}
