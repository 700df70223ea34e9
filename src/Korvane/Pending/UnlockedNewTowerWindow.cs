/*
 * Ties the new tower notice to its prefab through the UiUnlockedNewTowerWindow key.
 */
namespace Korvane.Meta.Windows.LevelUp;

public class UnlockedNewTowerWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiUnlockedNewTowerWindow;
}
