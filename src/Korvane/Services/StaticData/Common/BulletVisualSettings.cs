namespace Korvane.Services.StaticData;

public sealed class BulletVisualSettings : SettingsAsset
{
    /// <summary>The projectile.</summary>
    public Fx? BulletFx { get; init; }

    /// <summary>A beam stretched from the muzzle to the target.</summary>
    public FxScaledPrefab? RayFx { get; init; }

    public FxSimple? ShotFx { get; init; }
    public FxSimple? HitFx { get; init; }
    public float HitOffset { get; init; }
}
