/*
 * League window shown under its own prefab key, not the one of PreBattleWindow.
 */
namespace Korvane.Meta.Windows.PreBattle;

public class PreBattleLeagueWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiPrebattleLeagueWindow;
}
