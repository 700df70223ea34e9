using Korvane.Play.Battles;
using Korvane.Tests.Network;
using static Korvane.Services.Statistics.StatisticEvents;

namespace Korvane.Tests.Statistics;

/// <summary>An event that cannot be built vanishes quietly, so only the batch that is sent shows whether it works.</summary>
public sealed class EventCatalogueTests : ConnectionTest
{
    private const string Spent = "'spend_resources_type':['gem','fuel'],'spend_resources_count':[5,1]";
    private const string Collected = "'collect_resources_type':['coin'],'collect_resources_count':[70]";

    private static readonly (string, int)[] Price = [("gem", 5), ("fuel", 1)];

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
        (() => SlotSpeedUp(3, []), "Speed Up", "'block_slot_id':3,'spend_resources_type':[],'spend_resources_count':[]"),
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
        ConfigService.Instance.ProcessingConfigData(Json("""
            {'helicopters': [{'id': 'h_3', 'type': 'h', 'leveling': {'level': 3},
                              'construction': {'cost': {'items': [{'id': 'gem', 'cost': 5}, {'id': 'fuel', 'cost': 1}]}}}]}
            """));

        HelicopterUnlocked("unknown");

        AssertSent(
            (() => HelicopterUnlocked("h_3"), "Helicopter Unlocked", $"'helicopter_id':'h_3',{Spent}"),
            (() => HelicopterUpgraded("h_3", [new("gem", 5), new("fuel", 1)]), "Helicopter Upgraded",
                $"'helicopter_id':'h_3','helicopter_level':3,{Spent}"));
    }

    [Theory]
    [InlineData(-3f, "0.0")]
    [InlineData(12f, "12.0")]
    [InlineData(0.25f, "0.25")]
    public void Time_left_is_never_negative_and_keeps_a_fraction(float seconds, string written) =>
        Assert.Equal($"{{\"time\":{written}}}", new EventProperties().AddTimeLeft(seconds).Json.DeepClone().ToJsonString());

    private static void OpenFromReminder()
    {
        Assert.IsType<MemoryReminderCenter>(Device.Reminders).OpenedFrom = new("", "", "Come back", default);
        AppOpened();
    }

    private void AssertSent(params (Action Raise, string Name, string? Properties)[] events)
    {
        foreach (var (raise, _, _) in events)
            raise();
        StatisticService.Instance.SendStatistic();

        var batch = Server.Last.Json.GetValue<JsonArray>("events") ?? [];
        Assert.Equal(
            events.Select(row => (row.Name, row.Properties is null ? null : $"{{{row.Properties.Replace('\'', '"')}}}")),
            batch.Select(sent => ($"{sent?["event"]}", sent?["properties"]?.ToJsonString())));
    }
}
