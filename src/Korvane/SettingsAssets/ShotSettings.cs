/*
 * Holds one duration for shots, which is zero unless set.
 */
namespace Korvane.SettingsAssets;

public sealed class ShotSettings : SettingsAsset
{
    public float Duration { get; init; }
}
