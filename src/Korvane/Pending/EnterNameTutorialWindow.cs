/*
 * Tutorial window for entering a name, using the plain UiEnterNameWindow prefab key.
 */
namespace Korvane.Meta.Windows.Profile;

public sealed class EnterNameTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiEnterNameWindow;
}
