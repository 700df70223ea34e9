/*
 * Covers the data at both ends of a battle: what is parsed before it, from the server or a
 * packaged base, and the report built after it. Parsing follows one pattern, in which a missing
 * essential part gives null and a bad element in a list is dropped. The report tests fill World
 * and Player by hand and compare what BattleReport makes of them.
 */
using Korvane.Play.Battles;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public class BattleDataTests : SimulationTest
{
    /// <summary>
    /// In turn: no player, an enemy that is an array, no towers, and buildings given as an object
    /// instead of an array. An empty list of buildings or towers is not the reason for a refusal.
    /// </summary>
    [Theory]
    [InlineData(""" "enemy": { "buildings": [], "towers": [] } """)]
    [InlineData(""" "player": {}, "enemy": [] """)]
    [InlineData(""" "player": {}, "enemy": { "buildings": [] } """)]
    [InlineData(""" "player": {}, "enemy": { "buildings": {}, "towers": [] } """)]
    public void A_battle_without_both_sides_is_refused(string data) => Assert.Null(BattleParameters.Parse(Members(data)));

    [Fact]
    public void Battle_data_skips_elements_of_the_wrong_kind()
    {
        var data = BattleParameters.Parse(Members("""
            "map_id": 2, "player": { "selected_helicopter_id": "h1", "helicopters": ["h1", 5, {}] },
            "enemy": { "buildings": [{ "id": "b1", "slot_id": 3 }, "x"], "towers": [] }
            """));

        Assert.NotNull(data);
        // The number 5 is kept as text, while the empty object is dropped; absent consumables give
        // an empty list rather than null.
        Assert.Equal(["h1", "5"], data.PlayerParameters.Helicopters);
        Assert.Empty(data.PlayerParameters.ConsumableItems);
        Assert.Equal([new("b1", 3)], data.EnemyParameters.EnemyBuildings.Buildings);
    }

    /// <summary>
    /// An expected null means that Parse refused the whole result, which a repeated id in either
    /// list causes. A missing is_win or a 2 is merely not a win.
    /// </summary>
    [Theory]
    [InlineData(""" "is_win": 1, "prev_items": [{ "item_id": "a" }, { "item_id": "b" }] """, true)]
    [InlineData(""" "is_win": 2 """, false)]
    [InlineData("", false)]
    [InlineData(""" "is_win": 1, "prev_items": [{ "item_id": "a" }, { "item_id": "a" }] """, null)]
    [InlineData(""" "prev_helicopters": [{ "helicopter_id": "a" }, { "helicopter_id": "a" }] """, null)]
    public void Only_a_one_is_a_win_and_a_repeated_id_spoils_the_result(string result, bool? isWin) =>
        Assert.Equal(isWin, BattleResultParameters.Parse(Members(result))?.IsWin);

    [Fact]
    public void The_offline_battle_is_read_from_a_packaged_base()
    {
        var data = new PlayBattleLocal("h2", ["h1", "h2"], PackagedFiles.List("Bots", "*fortress*")[0]).ReadBattle();

        Assert.NotNull(data);
        Assert.Equal(("battlelocal", "h2"), (data.BattleId, data.PlayerParameters.SelectedHelicopterId));
        Assert.Contains(data.EnemyParameters.EnemyTowers.Towers, tower => tower is { Id.Length: > 0, SlotId: > 0 });
        // A path without a usable battle gives null instead of an exception.
        Assert.Null(new PlayBattleLocal("h1", [], "Bots/missing.json").ReadBattle());
        Assert.Null(new PlayBattleLocal("h1", [], "routing.json").ReadBattle());
    }

    /// <summary>
    /// Midpoints go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4. The floor at zero comes
    /// before the penalty, so -4.2 becomes 0 and then -5, not -9, and the reported number may be
    /// negative.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 0, 2)]
    [InlineData(3.5f, 0, 4)]
    [InlineData(-4.2f, 0, 0)]
    [InlineData(-4.2f, 1, -5)]
    public void Efficiency_is_floored_and_rounded_to_even_before_the_penalty(float collected, int difficulty, int reported)
    {
        World.Catalogues.DifficultyService.Difficulty[1] = DifficultyParameters.Parse(Members(""" "efficiency_penalty": -5 """));
        Player.ReplaceEfficiencyParameters(0, 0, 0, 0, 100);
        Player.ReplaceEfficiency(collected);

        Assert.Equal(reported, BattleReport.GetEfficiency(difficulty));
    }

    [Fact]
    public void The_report_lists_flown_helicopters_in_the_order_sent_and_counts_by_id()
    {
        // Created in the opposite order to their selection, so that the report cannot pass by
        // following creation. The reserve never gets an order and must be left out.
        var (second, first) = (Helicopter(id: "second"), Helicopter(id: "first"));
        Helicopter(id: "reserve").isHelicopterCanSelect = true;
        first.ReplaceHelicopterSelectedOrder(0);
        first.ReplaceStructureCurrent(0);
        second.ReplaceHelicopterSelectedOrder(1);
        // The fraction is cut off, not rounded: 12.9 is reported as 12.
        second.ReplaceStructureCurrent(12.9f);
        World.Statistic.ReplaceAbilitiesUsed(["b", "a", "b"]);

        var body = BattleReport.Build(70, true, BattleReport.FlownHelicopters());

        var expected = Members("""
            "result": { "efficiency": 70, "base_destroyed": true },
            "helicopters": [{ "id": "first", "structure": 0 }, { "id": "second", "structure": 12 }],
            "statistic": { "abilities_used": { "b": 2, "a": 1 }, "towers_destroyed": {}, "dwellings_destroyed": {} }
            """);
        // Comparing text makes the order of members count as well, including abilities in order of
        // first use.
        Assert.Equal(expected.ToJsonString(), body.ToJsonString());
    }
}
