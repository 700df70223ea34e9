/*
 * Sends broken requests to the routes and expects each to be refused with a 4xx status and a
 * message, leaving the player's account unchanged. Operations takes the routes from the server's
 * own table, and Samples holds a well-formed body for those that read one. The tests spoil either
 * the body or the id and pass the requests to AllRefused, which compares the account before and
 * after. WithKnownId fills in an id that exists, so that a spoiled body is what gets refused.
 */
using System.Text;
using Korvane.Server.Protocol;

namespace Korvane.Server.Tests;

public sealed class MalformedRequestTests : ServerTest
{
    /// <summary>
    /// Shared by the ordinary and the league route, as is the result below. The ids in it need not
    /// exist, since the sample is only ever sent spoiled or to a path with an unknown id.
    /// </summary>
    private const string Raid = """
        {"player_id": "p", "selected_helicopter_id": "kestrel_6", "consumable_slots": [{"slot_id": "s", "item_id": "i"}]}
        """;

    private const string Result = """
        {"result": {"efficiency": 1, "base_destroyed": true}, "helicopters": [{"id": "kestrel_6", "structure": 1}],
         "statistic": {"abilities_used": {"a": 1}, "towers_destroyed": {}, "dwellings_destroyed": {}}}
        """;

    private const string SpeedUp = """{"booster_id": "currency_hard"}""";
    private const string Cheat = """{"mode": "SET", "item_id": "fuel", "amount": 1}""";

    /// <summary>A well-formed body for each operation that reads one.</summary>
    private static readonly Dictionary<string, string> Samples = new()
    {
        ["POST /tokens"] = """{"type": "basic", "device_id": "d"}""",
        ["POST /events"] = """{"events": []}""",
        ["POST /batch"] = """{"requests": [{"method": "PUT", "uri": "/players/me/profile", "data": {"name": "Ace"}}]}""",
        ["PUT /players/me/profile"] = """{"name": "Ace"}""",
        ["POST /match-candidate"] = """{"selected_helicopter": "kestrel_6", "selected_difficulty": 0}""",
        ["POST /league/match-candidate"] = """{"selected_helicopter": "kestrel_6"}""",
        ["POST /battles"] = Raid,
        ["POST /league/battles"] = Raid,
        ["POST /battles/{}/results"] = Result,
        ["POST /league/battles/{}/results"] = Result,
        ["POST /players/me/update-consumable-slots"] = """[{"slot_id": "s"}]""",
        ["PUT /blocks/{}"] = """{"state": 1}""",
        ["PUT /slots/{}"] = """{"state": 1}""",
        ["PUT /buildings/{}"] = """{"state": 1}""",
        ["POST /blocks/{}/speed-up"] = SpeedUp,
        ["POST /slots/{}/speed-up"] = SpeedUp,
        ["POST /towers/{}/speed-up"] = SpeedUp,
        ["POST /buildings/{}/speed-up"] = SpeedUp,
        ["POST /towers"] = """{"slot_id": 105, "tower_id": "t"}""",
        ["PUT /towers/{}/stashing"] = """{"place": 1}""",
        ["DELETE /towers/{}/stashing"] = """{"slot_id": 105}""",
        ["POST /helicopters"] = """{"helicopter_id": "wasp_1"}""",
        ["POST /helicopters/{}/activate-perk"] = """{"branch_index": 1, "slot_index": 1, "level_index": 2}""",
        ["POST /helicopters/{}/collect-chest"] = """{"chest_id": 1}""",
        ["POST /players/me/collect-gift"] = """{"gift_id": "g"}""",
        ["POST /players/me/collect-reward"] = """{"reward_id": "daily_league_reward"}""",
        ["PATCH /messages"] = """{"ids": ["m"], "read": 1}""",
        ["POST /cheat/item-balance"] = Cheat,
        ["POST /cheat/player-xp"] = """{"mode": "SET", "amount": 1}""",
        ["POST /cheat/helicopters-xp"] = """{"mode": "SET", "amount": 1}""",
    };

    /// <summary>
    /// Pieces of JSON text, not C# strings. They cover a missing value, a fraction, a number too
    /// large for 32 bits, nested arrays, and an escaped half of a surrogate pair, which parses as
    /// JSON but is no valid text.
    /// </summary>
    private static readonly string[] WrongValues = ["null", "1.5", "99999999999", "[null]", "[[1]]", "\"\\ud800\""];

    /// <summary>
    /// HEAD is left out because its answers carry no body, and AllRefused looks for a message in
    /// the body.
    /// </summary>
    private static IEnumerable<string> Operations =>
        Routes.All.Where(route => route.Method != "HEAD").Select(route =>
            $"{route.Method} {route.Pattern}").Append("POST /tokens");

    [Fact]
    public void A_body_that_is_no_json_object_is_refused_by_every_route()
    {
        GivenRich();
        // Besides unfinished text and other kinds of JSON there are two values in a row and 500
        // open brackets, far deeper than the 64 levels that System.Text.Json reads by default. The
        // last body is made of bytes that are not UTF-8.
        string[] texts = ["{", "null", "42", "\"text\"", "[null]", "{} {}", new string('[', 500)];
        byte[][] bodies = [.. texts.Select(Encoding.UTF8.GetBytes), [0xFF, 0xFE, 0x00]];

        AllRefused(from operation in Operations from body in bodies select (WithKnownId(operation), body));
    }

    [Fact]
    public void A_missing_body_or_a_value_of_the_wrong_kind_is_refused_by_every_route_that_reads_one()
    {
        GivenRich();
        // A misspelt key would lead to an unknown path, which is refused too, and the sample would
        // pass without testing anything.
        Assert.Empty(Samples.Keys.Except(Operations));

        AllRefused(
            from sample in Samples
            from body in Spoiled(sample.Value).Concat(["", "{}"])
            select (WithKnownId(sample.Key), Encoding.UTF8.GetBytes(body)));
    }

    [Fact]
    public void An_unknown_id_query_value_or_path_is_refused()
    {
        GivenRich();
        // An empty id, a word, numbers outside the range in use or too large for 32 bits, and
        // escaped slashes and characters, which must not lead to another path.
        string[] ids = ["", "nothing", "0", "-1", "4096", "99999999999", "..%2F..", "%E2%98%83"];
        // Query values of the wrong kind, then paths that do not exist or do not answer to GET.
        string[] others =
        [
            "GET /messages?since=soon", "POST /helicopters/kestrel_6/refuel?buy_fuel_if_not_enough=maybe",
            "GET /", "GET /towers", "GET /tokens", "GET /routing/vx.json",
        ];

        // The body is the intact sample, or an empty object where none is listed, so the id is the
        // only thing wrong.
        AllRefused(
            (from operation in Operations.Where(operation => operation.Contains("{}"))
             from id in ids
             select (operation.Replace("{}", id), Encoding.UTF8.GetBytes(Samples.GetValueOrDefault(operation, "{}"))))
            .Concat(others.Select(request => (request, Array.Empty<byte>()))));
    }

    [Fact]
    public void An_unknown_id_in_a_body_is_the_senders_fault()
    {
        GivenRich();
        Given(player => player.Base.UpgradeTower(player.Account.Towers[0].Id));
        // This building exists but is no generator, so the request below shows that an id of
        // another kind counts as unknown.
        var headquarters = Player.Account.Buildings[0].Id;

        Refused("POST /towers", new { slot_id = 105, tower_id = "none" }, "Unknown tower");
        Refused($"POST /towers/{Player.Account.Towers[^1].Id}/speed-up", new { booster_id = "none" }, "Unknown booster");
        Refused($"POST /generators/{headquarters}/collecting", because: "Unknown generator");
        Refused("POST /helicopters", new { helicopter_id = "none" }, "Unknown helicopter");
        Refused("POST /match-candidate", new { selected_helicopter = "kestrel_6", selected_difficulty = 9 }, "Unknown diff");
        Refused("POST /players/me/collect-gift", new { gift_id = "none" }, "Unknown gift");
        Refused("POST /cheat/item-balance", new { mode = "SET", item_id = "none", amount = 1 }, "Unknown item");
        // The first round names a slot that does not exist, the second an open slot, so that the
        // item is what fails.
        foreach (var slot in (string[])["none", Player.Loadout.OpenSlots.First()])
            Refused("POST /players/me/update-consumable-slots", new[] { new { slot_id = slot, item_id = "none" } }, "Unknown");

        // Outside the tutorial a bot is refused for that reason alone, whatever its name. The jump
        // comes last because it changes the player for everything after it.
        Given(player => player.Tutorial.JumpTo(Act.FirstFlight));
        Refused("POST /match-candidate", new { selected_helicopter = "kestrel_1", use_bot = "none" }, "Unknown bot");
    }

    [Fact]
    public void A_batch_takes_no_batch_and_no_operation_with_an_answer_of_another_form()
    {
        foreach (var (method, uri) in new[] { ("POST", "/batch"), ("DELETE", "/players/me"), ("GET", "/initialize") })
            Refused("POST /batch", new { requests = new[] { new { method, uri, data = new { } } } }, "part of a batch");
    }

    /// <summary>The sample with each of its values in turn replaced by each wrong one.</summary>
    private static IEnumerable<string> Spoiled(string sample)
    {
        // The wrong values go in as text, because some of them cannot be built as a node. {"name":
        // "Ace"} becomes {"name":"spoiled"} and then {"name":null}, {"name":1.5} and so on, six
        // bodies for one value. No sample may contain this word itself.
        const string mark = "spoiled";
        var count = JsonNode.Parse(sample).Leaves().Count();
        for (var i = 0; i < count; i++)
        {
            // Parsed afresh for each position, as the replacement changes the tree and would
            // otherwise leave earlier marks behind.
            var copy = JsonNode.Parse(sample);
            copy.Leaves().ElementAt(i).ReplaceWith(mark);
            foreach (var wrong in WrongValues)
                yield return copy?.ToJsonString().Replace($"\"{mark}\"", wrong) ?? "";
        }
    }

    /// <summary>Puts in the id of something that exists, so that the request gets as far as its body.</summary>
    private string WithKnownId(string operation) => operation.Replace("{}", operation.Split('/')[1] switch
    {
        "towers" => $"{Player.Account.Towers[0].Id}",
        "slots" => "105",
        "helicopters" => "kestrel_6",
        "task-slots" => Data.TaskSlots.First().Id,
        _ => "1",
    });

    private void AllRefused(IEnumerable<(string Request, byte[] Body)> requests)
    {
        // The whole account is compared as text, so a request that is refused only after changing
        // something fails the test as well.
        var before = Json.Write(Player.Account);
        Assert.All(requests, request =>
        {
            var answer = Client.Send(request.Request, request.Body);
            var story = $"{request.Request} {Encoding.UTF8.GetString(request.Body)}: {answer.Status} {answer.Body}";
            // A status of 500 fails here: bad input has to be recognised, not run into an
            // exception. The story names the request and its answer in the failure.
            Assert.True(answer.Status is >= 400 and < 500 && answer.Body?["message"] is not null, story);
        });
        Assert.Equal(before, Json.Write(Player.Account));
    }
}
