/*
 * Ties the cheat window to its prefab through the UiCheatWindow key.
 */
namespace Korvane.Meta.Windows.Cheats;

public sealed class CheatWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiCheatWindow;
}
