/*
 * Hangar window open to subclassing; SelectHelicopterByType has an empty body.
 */
namespace Korvane.Meta.Windows.Hangar;

public class HangarWindow : WindowView
{
    public void SelectHelicopterByType(string type) { }

    protected override string GetPrefabPath() => ResourcesList.UiWindowHangarWindow;
}
