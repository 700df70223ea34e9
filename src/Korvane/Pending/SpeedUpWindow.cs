/*
 * Ties the speed-up window to its prefab through the UiSpeedUpWindow key.
 */
namespace Korvane.Meta.Windows.SpeedUp;

public class SpeedUpWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiSpeedUpWindow;
}
