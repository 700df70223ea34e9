/*
 * Block unlock window that adds only the UiUnlockBlockWindow prefab key.
 */
namespace Korvane.Meta.Windows.Unlocking;

public class UnlockBlockWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiUnlockBlockWindow;
}
