/*
 * Tower window with separate entry calls for an existing, new, unavailable or stashed tower. The
 * full type names tell the meta TowerView from the one in Korvane.Play.Views.
 */
namespace Korvane.Meta.Windows.Towers;

public class TowerInfoWindow : WindowView
{
    public void ShowExistTower(Korvane.Meta.Views.TowerView towerView) { }

    public void ShowNewTower(Korvane.Meta.Views.SlotView slot, string towerId) { }

    public void ShowUnavailableTower(Korvane.Meta.Views.SlotView slot, string towerId) { }

    public void ShowStashTower(Korvane.Meta.Views.SlotView slot, UserTowerParameters tower) { }

    protected override string GetPrefabPath() => ResourcesList.UiTowerInfoWindow;
}
