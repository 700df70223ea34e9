namespace Korvane.Meta.Windows.Towers;

public class TowerInfoWindow : WindowView
{
    public void ShowExistTower(Korvane.Meta.Views.TowerView towerView) { }

    protected override string GetPrefabPath() => ResourcesList.UiTowerInfoWindow;
}
