/*
 * Level-up window; changing its prefab key leaves the tutorial window's key as it is.
 */
namespace Korvane.Meta.Windows.LevelUp;

public class PlayerLevelUpWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiPlayerLevelUpWindow;
}
