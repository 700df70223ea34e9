/*
 * Ties the new helicopter notice to a prefab key separate from the tower one.
 */
namespace Korvane.Meta.Windows.LevelUp;

public class UnlockedNewHelicopterWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiUnlockedNewHelicopterWindow;
}
