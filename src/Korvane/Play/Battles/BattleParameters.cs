namespace Korvane.Play.Battles;

/// <summary>What the server hands out when a battle starts.</summary>
/// <param name="StartAt">With <paramref name="ActiveTo"/>, the server's window for the battle, in Unix seconds.</param>
public sealed record BattleParameters(
    string? BattleId, int MapId, int StartAt, int ActiveTo, PlayerParameters PlayerParameters, EnemyParameters EnemyParameters)
{
    /// <summary>Null for a battle that lacks one of its two sides, which could not be played.</summary>
    public static BattleParameters? Parse(JsonObject json) =>
        json["player"] is JsonObject player && json["enemy"] is JsonObject enemy && EnemyParameters.Parse(enemy) is { } defences
            ? new BattleParameters(
                json.GetValue<string>("battle_id"), json.GetValue<int>("map_id"), json.GetValue<int>("start_at"),
                json.GetValue<int>("active_to"), PlayerParameters.Parse(player), defences)
            : null;
}

/// <param name="Helicopters">All that the player may fly in this battle.</param>
public sealed record PlayerParameters(
    string SelectedHelicopterId, IReadOnlyList<string> Helicopters, IReadOnlyList<string> ConsumableItems)
{
    public static PlayerParameters Parse(JsonObject json) =>
        new(json.Reference("selected_helicopter_id"), json["helicopters"].PlainValues<string>(),
            json["consumable_items"].PlainValues<string>());
}
