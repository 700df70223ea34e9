/*
 * Sealed window for switching helicopters that adds only its prefab path.
 */
namespace Korvane.Play.Windows;

public sealed class SwitchHelicopterWindow : WindowView
{
    protected override string GetPrefabPath() => "";
}
