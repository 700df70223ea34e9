/*
 * Plays a raid of the tutorial type with no consumables. Requests and callbacks are those of
 * PlayBattle; only the result window differs.
 */
using Korvane.Play.Windows;

namespace Korvane.Play.Battles;

public sealed class PlayBattleTutorial(
    string? enemyId, int enemyDefence, string? selectedHelicopterId, bool exchange, int difficulty,
    IReadOnlyDictionary<string, int> cost)
    : PlayBattle(enemyId, enemyDefence, selectedHelicopterId, exchange, difficulty, cost, null, BattleType.Tutorial)
{
    protected override void ShowResultWindow() =>
        WindowsService.Instance.ShowWindow<ResultsTutorialWindow>(WindowShowType.Default);
}
