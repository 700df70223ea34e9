/*
 * Ties the settings window to its prefab through the UiGameSettingsWindow key.
 */
namespace Korvane.Meta.Windows.Options;

public sealed class GameSettingsWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiGameSettingsWindow;
}
