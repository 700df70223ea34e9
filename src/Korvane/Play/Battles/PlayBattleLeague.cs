/*
 * Plays a raid for the league by replacing the start and end requests and the result window of
 * PlayBattle. The callbacks stay those of the base, so the parsing, the scene load and the wait
 * for the verdict are the same.
 */
using Korvane.Play.Windows;

namespace Korvane.Play.Battles;

public sealed class PlayBattleLeague(
    string? enemyId, int enemyDefence, string? selectedHelicopterId, bool exchange, int difficulty,
    IReadOnlyDictionary<string, int> cost)
    : PlayBattle(enemyId, enemyDefence, selectedHelicopterId, exchange, difficulty, cost, null, BattleType.League)
{
    protected override void SendBattlesStart() =>
        NetworkService.Instance.BattlesStartLeague(EnemyId, SelectedHelicopterId, null, OnBeginPlayCallback);

    protected override void SendBattlesEnd(JsonObject body) =>
        NetworkService.Instance.BattlesEndLeague(BattleParameters?.BattleId, body, OnPlayResultCallback);

    protected override void ShowResultWindow() => WindowsService.Instance.ShowWindow<ResultsLeagueWindow>(WindowShowType.Default);

    /// <summary>
    /// The flag is raised before the base handles the reply, so it is already set when the scene
    /// starts to load.
    /// </summary>
    protected override NetworkRequestErrorProcessingTypes OnBeginPlayCallback(INetworkResponse response)
    {
        UserLeagueService.Instance.LeagueBattleStart = true;
        return base.OnBeginPlayCallback(response);
    }
}
