/*
 * Tutorial hangar window that shares HangarWindow's prefab key but does not inherit from it.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class HangarTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiWindowHangarWindow;
}
