/*
 * Pins the wire format of the game operations: the verb, path, query and JSON body that each
 * listed call on the network service produces. One table pairs a call with its expected request
 * line, and one test plays the whole table through the queue and compares it with what the
 * scripted server recorded. A second test covers ids that can't be put in a path at all. Nothing
 * here looks at how answers are applied; the server gives its default empty success throughout.
 */
namespace Korvane.Tests.Network;

public sealed class OperationTests : ConnectionTest
{
    /// <summary>
    /// Holds a real item, a blank one and a null one, because the operations treat them
    /// differently. BattlesStart sends the blank as ' ' and the null as an explicit null, while
    /// UpdateUserConsumables leaves item_id out for both. The expected bodies also rely on the
    /// slots being listed as a, b, c.
    /// </summary>
    private static readonly Dictionary<string, string?> Slots = new() { ["a"] = "bomb", ["b"] = " ", ["c"] = null };

    /// <summary>
    /// Expected lines use single quotes for readability, and the test swaps them for double quotes,
    /// so no expected value may contain a real apostrophe. Rows are compared by position, so a new
    /// operation needs just one row, placed anywhere. The last rows check escaping: "../me?x#y"
    /// must stay one segment as "..%2Fme%3Fx%23y", and "%2E%2E" must become "%252E%252E", or a
    /// server that decodes once would see two dots.
    /// </summary>
    private static readonly (Action<NetworkService> Call, string Wire)[] Operations =
    [
        (n => n.Initialize(null), "GET /initialize"),
        (n => n.TutorialResetActRequest(null), "POST /tutorial/reset-current-act {}"),
        (n => n.LoadStaticConfig(null), "GET /config"),
        (n => n.CheckStaticConfigSha("ab12", null), "HEAD /config?sha_256=ab12"),
        (n => n.LoadUserData(null), "GET /players/me"),
        (n => n.UpdateUser(null), "GET /players/me"),
        (n => n.Sync(null), "GET /sync"),
        (n => n.ChangePlayerNickname("Ace", null), "PUT /players/me/profile {'name':'Ace'}"),
        (n => n.ChangePlayerAvatar(null, null), "PUT /players/me/profile {'avatar_id':null}"),
        (n => n.GetPublicProfile("p-1", null), "GET /players/p-1/profile"),
        (n => n.Matchmaking("h", 2, null), "POST /match-candidate {'selected_helicopter':'h','selected_difficulty':2}"),
        (n => n.TutorialMatchmaking("h", "b", null),
            "POST /match-candidate {'use_bot':'b','selected_helicopter':'h','selected_difficulty':0}"),
        (n => n.MatchmakingLeague("h", null), "POST /league/match-candidate {'selected_helicopter':'h'}"),
        (n => n.BattlesStart("e", "h", true, Slots, null),
            "POST /battles {'player_id':'e','selected_helicopter_id':'h','buy_fuel_if_not_enough':true,'consumable_slots':" +
            "[{'slot_id':'a','item_id':'bomb'},{'slot_id':'b','item_id':' '},{'slot_id':'c','item_id':null}]}"),
        (n => n.BattlesStartLeague("e", "h", null, null),
            "POST /league/battles {'player_id':'e','selected_helicopter_id':'h','consumable_slots':[]}"),
        (n => n.BattlesEnd("b", new() { ["x"] = 1 }, null), "POST /battles/b/results {'x':1}"),
        (n => n.BattlesEndLeague("b", new() { ["x"] = 1 }, null), "POST /league/battles/b/results {'x':1}"),
        (n => n.UnlockBlock(7, null), "PUT /blocks/7 {'state':1}"),
        (n => n.CompleteUnlockingBlock(7, null), "PUT /blocks/7 {'state':2}"),
        (n => n.SpeedUpBlock(7, "x", null), "POST /blocks/7/speed-up {'booster_id':'x'}"),
        (n => n.SpeedUpAndCompleteBlock(7, "x", null), Batch("/blocks/7", "{'state':2}")),
        (n => n.UnlockSlot(7, null), "PUT /slots/7 {'state':1}"),
        (n => n.CompleteUnlockingSlot(7, null), "PUT /slots/7 {'state':2}"),
        (n => n.SpeedUpSlot(7, "x", null), "POST /slots/7/speed-up {'booster_id':'x'}"),
        (n => n.SpeedUpAndCompleteSlot(7, "x", null), Batch("/slots/7", "{'state':2}")),
        (n => n.CreateTower(7, "t", null), "POST /towers {'slot_id':7,'tower_id':'t'}"),
        (n => n.CompleteBuildingTower(7, null), "PUT /towers/7 {}"),
        (n => n.StashTower(7, null), "PUT /towers/7/stashing {'place':1}"),
        (n => n.UnstashTower(7, 8, null), "DELETE /towers/7/stashing {'slot_id':8}"),
        (n => n.UpgradeTower(7, null), "PATCH /towers/7"),
        (n => n.SpeedUpTower(7, "x", null), "POST /towers/7/speed-up {'booster_id':'x'}"),
        (n => n.SpeedUpAndCompleteTower(7, "x", null), Batch("/towers/7", "{}")),
        (n => n.UpgradeBuilding(7, null), "PATCH /buildings/7"),
        (n => n.CompleteBuilding(7, null), "PUT /buildings/7 {'state':1}"),
        (n => n.SpeedUpBuilding(7, "x", null), "POST /buildings/7/speed-up {'booster_id':'x'}"),
        (n => n.SpeedUpAndCompleteBuilding(7, "x", null), Batch("/buildings/7", "{'state':1}")),
        (n => n.CollectGenerator(7, null), "POST /generators/7/collecting {}"),
        (n => n.CreateHelicopter("h", null), "POST /helicopters {'helicopter_id':'h'}"),
        (n => n.UpgradeHelicopter("h", null), "PATCH /helicopters/h"),
        (n => n.ActivatePerkHelicopter("h", 1, 2, 3, false, null),
            "POST /helicopters/h/activate-perk {'branch_index':1,'slot_index':2,'level_index':3}"),
        (n => n.ActivatePerkHelicopter("h", 1, 2, 3, true, null),
            "POST /helicopters/h/activate-perk " +
            "{'branch_index':1,'slot_index':2,'level_index':3,'buy_blueprints_if_not_enough':true}"),
        (n => n.CollectChestPerkHelicopter("h", 4, null), "POST /helicopters/h/collect-chest {'chest_id':4}"),
        (n => n.RefuelHelicopter("h", true, null), "POST /helicopters/h/refuel?buy_fuel_if_not_enough=true {}"),
        (n => n.GetTaskSlots(null), "GET /task-slots"),
        (n => n.TaskSlotComplete("s", null), "POST /task-slots/s/complete {}"),
        (n => n.TaskSlotDelete("s", null), "DELETE /task-slots/s {'slot_id':'s'}"),
        (n => n.CollectReputationChest(null), "POST /players/me/collect-reputation-chest {}"),
        (n => n.TutorialNextActRequest(null), "POST /tutorial/go-to-next-act {}"),
        (n => n.CompleteTutorialRequest(null), "POST /tutorial/complete-tutorial {}"),
        (n => n.BuyItem("i_1", null), "POST /purchases/buy-virtual-purchase/i_1 {}"),
        (n => n.CollectGift("g", null), "POST /players/me/collect-gift {'gift_id':'g'}"),
        (n => n.CollectReward("r", null), "POST /players/me/collect-reward {'reward_id':'r'}"),
        (n => n.LeagueBucket(null), "GET /league/bucket"),
        (n => n.UpdateUserConsumables(Slots, null),
            "POST /players/me/update-consumable-slots [{'slot_id':'a','item_id':'bomb'},{'slot_id':'b'},{'slot_id':'c'}]"),
        (n => n.ItemBalanceCheat(CheatModeType.SET, "i", 5, null),
            "POST /cheat/item-balance {'mode':'SET','item_id':'i','amount':5}"),
        (n => n.PlayerXpCheat(CheatModeType.INCREMENT, 5, null), "POST /cheat/player-xp {'mode':'INCREMENT','amount':5}"),
        (n => n.HelicoptersXpCheat(CheatModeType.DECREMENT, 5, null),
            "POST /cheat/helicopters-xp {'mode':'DECREMENT','amount':5}"),
        (n => n.TutorialActCheat(3, null), "POST /cheat/tutorial-act/3 {}"),
        (n => n.ResetPlayerState(null), "DELETE /players/me"),

        // An id is one segment or one value, whatever it holds.
        (n => n.GetPublicProfile("../me?x#y", null), "GET /players/..%2Fme%3Fx%23y/profile"),
        (n => n.UpgradeHelicopter("%2E%2E", null), "PATCH /helicopters/%252E%252E"),
        (n => n.CheckStaticConfigSha("a&b=c", null), "HEAD /config?sha_256=a%26b%3Dc"),
    ];

    /// <summary>
    /// Passes null for all callbacks, so the table also shows that an operation can be called
    /// without one.
    /// </summary>
    [Fact]
    public void Every_operation_goes_out_with_its_verb_path_and_body_in_the_order_asked()
    {
        foreach (var (call, _) in Operations)
            call(Network);

        // The whole table has been asked for, yet one request has gone out: the others wait in the
        // queue until the one before them is answered. Settle then lets the rest run.
        Assert.Single(Server.Requests);
        Settle();

        // A request with no body leaves a space at the end, as in "GET /sync ", which TrimEnd
        // removes to match the table. Comparing whole sequences catches a lost, repeated or
        // reordered request as well as a wrong one.
        Assert.Equal(
            Operations.Select(operation => operation.Wire.Replace('\'', '"')),
            Server.Requests.Select(request => $"{request.Verb} {request.Path} {request.Body}".TrimEnd()));
    }

    /// <summary>
    /// Percent-encoding leaves dots as they are, so these two ids can't be escaped like the others.
    /// As a segment, ".." would turn /task-slots/.. into the parent path and address something
    /// else.
    /// </summary>
    [Theory]
    [InlineData(".")]
    [InlineData("..")]
    public void An_id_that_would_climb_the_path_fails_without_being_sent(string id)
    {
        var outcomes = new List<ErrorType>();

        // The refusal reaches the caller as a Client error through the normal callback. Claiming
        // it keeps the queue from stopping, which is why the sync asked for next still goes out.
        Network.TaskSlotDelete(id, Record(outcomes, claim: true));
        Network.Sync(null);
        Settle();

        // The sync is the sole path recorded, so the bad id was stopped on the client and not
        // rejected by the server.
        Assert.Equal([ErrorType.Client], outcomes);
        Assert.Equal(["/sync"], Server.Paths);
    }

    /// <summary>
    /// Builds the expected line of a speed-up joined with its completion: the POST comes first and
    /// the PUT to the bare path second. Batch("/towers/7", "{}") gives a POST to /towers/7/speed-up
    /// with booster x, then a PUT to /towers/7 with {}. The booster is fixed, so rows using this
    /// must pass "x". The text is split between two closing braces because in a $$ literal such a
    /// pair can't stand as plain text.
    /// </summary>
    private static string Batch(string path, string completion) =>
        $$"""POST /batch {'requests':[{'method':'POST','uri':'{{path}}/speed-up','data':{'booster_id':'x'}""" +
        $$"""},{'method':'PUT','uri':'{{path}}','data':{{completion}}}]}""";
}
