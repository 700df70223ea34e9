namespace Korvane.Services.StaticData;

public sealed class TowerVisualSettings : StructureVisualSettings
{
    public Sprite? TowerIcon { get; init; }
    public Sprite? TowerIconReward { get; init; }
    public required Template TowerPrefab { get; init; }

    /// <summary>Without one the tower's shots are not shown.</summary>
    public BulletVisualSettings? Bullet { get; init; }

    public string? ShootPlaceholder { get; init; }
    public ChoosingStrategyType ShootType { get; init; }
    public string? BulletHitPlaceholder { get; init; }
    public ChoosingStrategyType BulletHitType { get; init; }

    /// <summary>Played over the tower when it becomes active in battle.</summary>
    public FxSurface? ActivateFx { get; init; }

    /// <summary>Seconds that the tower takes to appear.</summary>
    public float InitAnimationTime { get; init; }

    public float TowerRadius { get; init; } = 20;

    public string TowerPrefabKey => PrefabKey;
    public override Template Prefab => TowerPrefab;
}
