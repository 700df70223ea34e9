/*
 * Holds the title key and optional icon of a difficulty.
 */
namespace Korvane.Services.StaticData;

public sealed class DifficultyVisualSettings : SettingsAsset
{
    public required string TitleKey { get; init; }
    public Sprite? Icon { get; init; }
}
