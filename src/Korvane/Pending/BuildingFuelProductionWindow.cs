/*
 * Fuel production window, set apart from its base only by its prefab key.
 */
namespace Korvane.Meta.Windows.Production;

public class BuildingFuelProductionWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiBuildingFuelProductionWindow;
}
