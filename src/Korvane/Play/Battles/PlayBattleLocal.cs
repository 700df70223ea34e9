/*
 * Plays a battle from a packaged JSON file in place of the server's reply. Begin reads the file,
 * reshapes its template into the server's format and passes it to BattleParameters.Parse, so both
 * kinds of battle go through the same checks. Only then is the scene loaded. With no verdict to
 * show, the end of the flight leads straight to GameEnd.
 */
using System.Text.Json;

namespace Korvane.Play.Battles;

/// <summary>The developer's battle against a packaged base. It talks to no server and has no result.</summary>
public sealed class PlayBattleLocal(string selectedHelicopter, IEnumerable<string> helicopters, string botPath) : IPlayBattle
{
    private readonly string _selectedHelicopter = selectedHelicopter;
    /// <summary>
    /// Copied into an array, so the caller's sequence is run through once and later changes to it
    /// do not matter.
    /// </summary>
    private readonly string[] _helicopters = [.. helicopters];
    private readonly string _botPath = botPath;
    private PlayScene? _playScene;

    public BattleParameters? BattleParameters { get; private set; }

    public BattleResultParameters? BattleResultParameters => null;

    public string EnemyId => "";

    public int EnemyDefence => 0;

    public int Difficulty => 0;

    public BattleType BattleType => BattleType.Simple;

    public bool Begin()
    {
        BattleParameters = ReadBattle();
        // Checked before the loader appears; returning false keeps BattlesService from making this
        // the current battle.
        if (BattleParameters is null)
        {
            BattleErrors.Show($"\"{_botPath}\" holds no playable base.");
            return false;
        }

        LoaderScene.Show();
        LoaderScene.ShowRandomHints();
        GameApplication.LoadScene(new PlayScene(), scene => _playScene = scene as PlayScene);
        return true;
    }

    public void GameEnd()
    {
        // Windows are closed even when the scene has not loaded, in which case the next call does
        // nothing.
        WindowsService.Instance.Cleanup();
        _playScene?.OnGameEnd();
    }

    public void SendPlayResult(bool hasEnemyBaseDestroyed) { }

    /// <summary>
    /// No verdict will come, so waiting for one would never end.
    /// </summary>
    public void ShowPlayResult() => GameEnd();

    internal BattleParameters? ReadBattle()
    {
        // Malformed JSON or a value of the wrong type counts as an unplayable file and gives null,
        // like a missing template. Other exceptions pass through to the caller.
        try
        {
            return JsonUtils.JsonFromStreamingAssets(_botPath, out JsonObject? file) && file["template"] is JsonObject template
                ? BattleParameters.Parse(ToBattleData(template))
                : null;
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>
    /// Null when the section or its "upset" array is missing; EnemyParameters.Parse then rejects
    /// the battle. An empty array is kept and is valid.
    /// </summary>
    private static JsonArray? Placements(JsonObject template, string section, string idKey) =>
        template[section]?["upset"] is JsonArray entries
            ? [.. entries.Records(entry => Placement(entry, idKey))]
            : null;

    /// <summary>
    /// Renames the id key: "building_id": "hut" with slot 3 becomes "id": "hut" with slot 3. A new
    /// object is needed because a JSON node can have only one parent.
    /// </summary>
    private static JsonObject Placement(JsonObject entry, string idKey) =>
        new() { ["id"] = entry.GetValue<string>(idKey), ["slot_id"] = entry.GetValue<int>("slot_id") };

    /// <summary>
    /// The keys must match those that BattleParameters.Parse and the parsers below it read.
    /// </summary>
    private JsonObject ToBattleData(JsonObject template) => new()
    {
        ["battle_id"] = "battlelocal",
        ["map_id"] = template.GetValue<int>("map_id"),
        ["player"] = new JsonObject
        {
            ["selected_helicopter_id"] = _selectedHelicopter,
            ["helicopters"] = new JsonArray([.. _helicopters.Select(id => JsonValue.Create(id))]),
        },
        ["enemy"] = new JsonObject
        {
            ["buildings"] = Placements(template, "buildings", "building_id"),
            ["towers"] = Placements(template, "towers", "tower_id"),
        },
    };
}
