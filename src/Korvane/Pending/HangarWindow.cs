namespace Korvane.Meta.Windows.Hangar;

public class HangarWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiWindowHangarWindow;
}
