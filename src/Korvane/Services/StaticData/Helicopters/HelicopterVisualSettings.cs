namespace Korvane.Services.StaticData;

public sealed class HelicopterVisualSettings : ModelVisualSettings
{
    public Sprite? HelicopterIcon { get; init; }
    public Sprite? CoporationLogo { get; init; }
    public required Template HelicopterPrefab { get; init; }
    public BulletVisualSettings? Bullet { get; init; }

    /// <summary>Values of <see cref="StatusEffectTypes"/>: while one is active, the matching entry of Bullets is fired.</summary>
    public IReadOnlyList<int> EffecsModifiers { get; init; } = [];

    public IReadOnlyList<BulletVisualSettings?> Bullets { get; init; } = [];
    public string? ShootPlaceholder { get; init; }
    public ChoosingStrategyType ShootType { get; init; }
    public string? BulletHitPlaceholder { get; init; }
    public ChoosingStrategyType BulletHitType { get; init; }

    /// <summary>The group of anchor points of which the first one shows the damage.</summary>
    public string? DamagePlaceholder { get; init; }

    public FxSimple? LevelUpFx { get; init; }
    public FxSurface? LevelUpFxSurface { get; init; }
    public string? LevelUpPlaceholder { get; init; }
    public IReadOnlyList<HelicopterAnimationSettings> AnimationSettings { get; init; } = [];

    public string HelicopterPrefabKey => PrefabKey;
    public override Template Prefab => HelicopterPrefab;
}

/// <param name="Duration">Seconds.</param>
public sealed record HelicopterAnimationSettings(string Key, HelicopterAnimationTypes Type, float Duration);

public enum HelicopterAnimationTypes
{
    Enter,
    Escape,
    Win,
    Getting,
}
