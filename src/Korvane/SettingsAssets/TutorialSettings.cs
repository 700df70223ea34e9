namespace Korvane.SettingsAssets;

/// <summary>When the tutorial battle shows its aiming hint.</summary>
public sealed class TutorialSettings : SettingsAsset
{
    public float AimingDeltaSqr { get; init; }
    public float AimingStartRadiusSqr { get; init; }
    public float AimingCooldown { get; init; }
}
