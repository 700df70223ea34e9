/*
 * Reads the enemy's side of the battle data into typed lists. BattleParameters.Parse calls
 * EnemyParameters.Parse, which hands each array to its own wrapper record, and that parses the
 * entries one by one. A null from here makes the whole battle unplayable.
 */
namespace Korvane.Play.Battles;

/// <summary>The base under attack: catalogue ids on slots of the map.</summary>
public sealed record EnemyParameters(EnemyBuildings EnemyBuildings, EnemyTowers EnemyTowers)
{
    /// <summary>Null unless both lists are there. They may be empty.</summary>
    public static EnemyParameters? Parse(JsonObject json) =>
        json["buildings"] is JsonArray buildings && json["towers"] is JsonArray towers
            ? new EnemyParameters(EnemyBuildings.Parse(buildings), EnemyTowers.Parse(towers))
            : null;
}

public sealed record EnemyBuildings(IReadOnlyList<EnemyBuildingParameters> Buildings)
{
    /// <summary>
    /// The spread builds a list of parsed records, so the result no longer depends on the JSON
    /// array.
    /// </summary>
    public static EnemyBuildings Parse(JsonArray json) => new([.. json.Records(EnemyBuildingParameters.Parse)]);
}

/// <summary>
/// PlayBattleLocal.Placement writes the same two keys, "id" and "slot_id", so a renamed key must
/// change there too.
/// </summary>
public sealed record EnemyBuildingParameters(string Id, int SlotId)
{
    public static EnemyBuildingParameters Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("slot_id"));
}

public sealed record EnemyTowers(IReadOnlyList<EnemyTowerParameters> Towers)
{
    public static EnemyTowers Parse(JsonArray json) => new([.. json.Records(EnemyTowerParameters.Parse)]);
}

/// <summary>
/// Has the same shape as a building entry; only the array it came from tells the two apart.
/// </summary>
public sealed record EnemyTowerParameters(string Id, int SlotId)
{
    public static EnemyTowerParameters Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("slot_id"));
}
