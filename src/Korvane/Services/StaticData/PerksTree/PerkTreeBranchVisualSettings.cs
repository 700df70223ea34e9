/*
 * Carries the icon and text keys for a perk branch, whose Visual names it.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkTreeBranchVisualSettings : SettingsAsset
{
    public Sprite? Icon { get; init; }
    public required string NameKey { get; init; }
    public required string DescriptionKey { get; init; }
}
