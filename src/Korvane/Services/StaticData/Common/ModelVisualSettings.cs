namespace Korvane.Services.StaticData;

/// <summary>The look of something that can be hit in battle and whose model is taken from a pool.</summary>
public abstract class ModelVisualSettings : SettingsAsset
{
    /// <summary>The group of anchor points in the model where hits show.</summary>
    public string? HitPlaceholder { get; init; }

    public ChoosingStrategyType HitType { get; init; }
    public FxSimple? HitFx { get; init; }

    /// <summary>Goes on while the model is badly damaged.</summary>
    public FxSimple? DamageFxSettings { get; init; }

    /// <summary>The moment at which nothing is left of its structure.</summary>
    public FxSimple? DeathFxSettings { get; init; }

    /// <summary>The key of the model's pool; empty until <see cref="PresetKeys"/> has run.</summary>
    public string PrefabKey { get; private set; } = "";

    public abstract Template Prefab { get; }

    public void PresetKeys(string path) => PrefabKey = VisualAssets.PoolKey(path, Prefab);
}
