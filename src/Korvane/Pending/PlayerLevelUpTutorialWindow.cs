/*
 * Tutorial level-up window that shares PlayerLevelUpWindow's prefab key without inheriting from
 * it.
 */
namespace Korvane.Meta.Windows.LevelUp;

public class PlayerLevelUpTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiPlayerLevelUpWindow;
}
