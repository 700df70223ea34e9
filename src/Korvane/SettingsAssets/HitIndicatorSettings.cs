/*
 * Plain values for the motion of the damage numbers. No property has an initializer, so one that
 * is left out reads as zero.
 */
namespace Korvane.SettingsAssets;

/// <summary>How the floating damage numbers move.</summary>
public sealed class HitIndicatorSettings : SettingsAsset
{
    public float Time { get; init; }
    public float MinStartRadius { get; init; }
    public float MaxStartRadius { get; init; }
    public float SpawnTime { get; init; }
    public float ShowTime { get; init; }
    public float HideNormalTime { get; init; }
    public float HideAbilityTime { get; init; }
    public float FlyDistance { get; init; }
    public float AngleSpawn { get; init; }
}
