/*
 * Carries a single duration, set at initialisation and read-only after that.
 */
namespace Korvane.Libs;

public sealed class ShotSettings : SettingsAsset
{
    public float Duration { get; init; }
}
