/*
 * Turns the state of the battle's entities into the JSON that goes to the server. PlayBattle first
 * takes the flown helicopters, then the efficiency, and passes both to Build, which adds the
 * tallies from World.Statistic. All of it reads World directly, so the battle's entities must
 * still exist when it is called.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Play.Battles;

/// <summary>
/// Structure and order are copied out of the entity, so later damage does not change a record
/// already taken.
/// </summary>
internal sealed record HelicopterInfo(string Id, float Structure, int Order)
{
    public bool IsLost => Structure <= 0;
}

/// <summary>Reads the outcome of the battle out of its entities, for the server.</summary>
internal static class BattleReport
{
    /// <summary>
    /// The group needs both components, so a helicopter without a selected order is left out. The
    /// list follows the group's order; Build does the sorting.
    /// </summary>
    public static List<HelicopterInfo> FlownHelicopters() =>
    [
        .. World.Group(GameMatcher.Helicopter, GameMatcher.HelicopterSelectedOrder).Select(helicopter => new HelicopterInfo(
            helicopter.helicopterId.Id, helicopter.structureCurrent.Value, helicopter.helicopterSelectedOrder.Value)),
    ];

    /// <summary>The difficulty's penalty comes on top of the floor at zero, so the outcome can be negative.</summary>
    public static int GetEfficiency(int difficulty)
    {
        // A difficulty missing from the catalogue costs nothing.
        var penalty = World.Catalogues.DifficultyService.Difficulty.GetValueOrDefault(difficulty)?.EfficiencyPenalty ?? 0;
        var current = Math.Max(0, World.Player.efficiency.Value);
        // With a value of 72.4 and a penalty of -10 the result is 62; with -5 and -10 it is 0 - 10
        // = -10.
        var efficiency = Maths.RoundToInt(current) + penalty;
        var best = World.Player.efficiencyParameters.MaxEfficiency;
        Log.Debug($"currentEfficiency: {current}, MaxEfficiency: {best}, efficiency: {efficiency}");
        return efficiency;
    }

    /// <summary>
    /// Helicopters are listed by selected order, and the cast cuts the fraction off the structure:
    /// 12.9 is sent as 12.
    /// </summary>
    public static JsonObject Build(int efficiency, bool hasEnemyBaseDestroyed, IEnumerable<HelicopterInfo> flown) => new()
    {
        ["result"] = new JsonObject { ["efficiency"] = efficiency, ["base_destroyed"] = hasEnemyBaseDestroyed },
        ["helicopters"] = new JsonArray(
        [
            .. flown.OrderBy(each => each.Order)
                .Select(each => new JsonObject { ["id"] = each.Id, ["structure"] = (int)each.Structure }),
        ]),
        ["statistic"] = new JsonObject
        {
            ["abilities_used"] = Tally(World.Statistic.abilitiesUsed.Value),
            ["towers_destroyed"] = Tally(World.Statistic.towersDestroyed.Value),
            ["dwellings_destroyed"] = Tally(World.Statistic.dwellingsDestroyed.Value),
        },
    };

    /// <summary>
    /// Counts repeats per id: "a", "b", "a" becomes a 2 and b 1. An empty list gives an empty
    /// object.
    /// </summary>
    private static JsonObject Tally(List<string> ids) =>
        new(ids.GroupBy(id => id).Select(same => KeyValuePair.Create<string, JsonNode?>(same.Key, same.Count())));
}
