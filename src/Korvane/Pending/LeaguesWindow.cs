/*
 * Leagues window, open to subclassing, that adds only its prefab key.
 */
namespace Korvane.Meta.Windows.Leagues;

public class LeaguesWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiLeaguesWindow;
}
