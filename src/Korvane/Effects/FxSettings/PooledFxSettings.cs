namespace Korvane.Effects;

/// <summary>An effect that is shown by a pooled instance of a template. All times in these settings are seconds.</summary>
public abstract class PooledFxSettings : SettingsAsset
{
    /// <summary>The key of the template's pool. It is made from the asset's name, which must therefore be unique.</summary>
    public string PrefabKey { get; set; } = "";

    public required Template Prefab { get; init; }

    public void PresetKeys(string path) => PrefabKey = VisualAssets.PoolKey(path, Prefab);
}
