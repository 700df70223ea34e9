namespace Korvane.Services.StaticData;

/// <summary>Loads and releases the settings assets that records name, and the pools of the templates inside them.</summary>
public static class VisualAssets
{
    public static void Preload(IEnumerable<string?> paths)
    {
        foreach (var path in Named(paths))
            ResourceManager.Load<SettingsAsset>(path);
    }

    public static void Unload(IEnumerable<string?> paths)
    {
        foreach (var path in Named(paths))
            ResourceManager.UnloadScriptableObject(path);
    }

    /// <summary>Loads the assets, and gives the model of each one that is a <typeparamref name="T"/> a pool.</summary>
    public static void PreloadModels<T>(IEnumerable<string?> paths)
        where T : ModelVisualSettings
    {
        foreach (var path in Named(paths))
        {
            ResourceManager.Load<SettingsAsset>(path);
            if (ResourceManager.FindSettings<T>(path) is { } settings)
            {
                settings.PresetKeys(path);
                AddPool(settings.PrefabKey, settings.Prefab);
            }
        }
    }

    public static void UnloadModels<T>(IEnumerable<string?> paths)
        where T : ModelVisualSettings
    {
        foreach (var path in Named(paths))
        {
            ClearPool(ResourceManager.FindSettings<T>(path)?.PrefabKey);
            ResourceManager.UnloadScriptableObject(path);
        }
    }

    /// <summary>Registers a pool with one waiting instance, unless the key is taken or there is nothing to pool.</summary>
    public static void AddPool(string? key, Template? template)
    {
        if (key is not null && template is not null && !ResourceManager.GameObjects.ContainsKey(key))
            ResourceManager.GameObjects.Add(key, new ResourceManager.GameObjectPool(template, key, 1));
    }

    /// <summary>Destroys the pool's waiting instances. The pool itself stays registered.</summary>
    public static void ClearPool(string? key)
    {
        if (key is not null && ResourceManager.GameObjects.TryGetValue(key, out var pool))
            pool.Clear();
    }

    internal static string PoolKey(string path, Template template) => $"{path}_{template.Name}";

    /// <summary>The distinct paths that are not blank, in order.</summary>
    internal static IEnumerable<string> Named(IEnumerable<string?> paths) =>
        paths.OfType<string>().Where(path => !string.IsNullOrWhiteSpace(path)).Distinct();
}
