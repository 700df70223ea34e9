/*
 * Pre-battle window, open to subclassing, that adds only its prefab key.
 */
namespace Korvane.Meta.Windows.PreBattle;

public class PreBattleWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiPrebattleWindow;
}
