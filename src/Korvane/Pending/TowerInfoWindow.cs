namespace Korvane.Meta.Windows.Towers;

public class TowerInfoWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiTowerInfoWindow;
}
