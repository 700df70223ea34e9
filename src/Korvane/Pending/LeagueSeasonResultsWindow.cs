/*
 * Ties the season results window to a prefab key separate from that of LeaguesWindow.
 */
namespace Korvane.Meta.Windows.Leagues;

public sealed class LeagueSeasonResultsWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiLeagueSeasonResultsWindow;
}
