/*
 * Soft production window with a prefab key separate from the fuel one.
 */
namespace Korvane.Meta.Windows.Production;

public class BuildingSoftProductionWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiBuildingSoftProductionWindow;
}
