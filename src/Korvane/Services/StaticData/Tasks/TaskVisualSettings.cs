/*
 * Carries the optional icon of a task as a loadable asset.
 */
namespace Korvane.Services.StaticData;

public sealed class TaskVisualSettings : SettingsAsset
{
    public Sprite? Icon { get; init; }
}
