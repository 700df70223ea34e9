/*
 * Slot unlock window that adds only the UiUnlockSlotWindow prefab key.
 */
namespace Korvane.Meta.Windows.Unlocking;

public class UnlockSlotWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiUnlockSlotWindow;
}
