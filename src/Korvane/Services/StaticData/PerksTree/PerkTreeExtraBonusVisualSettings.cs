/*
 * Holds the icon for the extra bonus of a perk tree.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkTreeExtraBonusVisualSettings : SettingsAsset
{
    public Sprite? Icon { get; init; }
}
