/*
 * Tutorial tower window that inherits its prefab key and entry calls from TowerInfoWindow.
 */
namespace Korvane.Meta.Windows.Towers;

public sealed class TowerInfoTutorialWindow : TowerInfoWindow;
