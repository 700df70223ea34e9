using System.Collections;

namespace Korvane.Resources;

/// <summary>The assets loaded so far, by resource path. Callers that need one look into its table after loading.</summary>
public static partial class ResourceManager
{
    public const string StreamingAssetsFileRouting = "routing.json";

    private static readonly string StreamingAssetsAddress = $"file://{PackagedFiles.Folder}/";
    private static readonly IResourcesLoadStrategy _loadStrategy = new LoadFromResourcesStrategy();

    static ResourceManager() => Runtime.OnReset(() =>
    {
        Sprites.Clear();
        Textures.Clear();
        GameObjects.Clear();
        ScriptableObjects.Clear();
    });

    public static Dictionary<string, Sprite> Sprites { get; } = new(StringComparer.OrdinalIgnoreCase);

    public static Dictionary<string, Texture> Textures { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A template that lives inside a settings asset has the key "asset path_template name".</summary>
    public static Dictionary<string, GameObjectPool> GameObjects { get; } = new(StringComparer.OrdinalIgnoreCase);

    public static Dictionary<string, SettingsAsset> ScriptableObjects { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Unlike the typed form, says nothing about a path that holds no asset.</summary>
    public static void Load(string? path) => _loadStrategy.Load(path);

    public static void Load(IEnumerable<string> paths) => _loadStrategy.Load(paths);

    public static void Load<T>(string? path) where T : class => _loadStrategy.Load<T>(path);

    public static void Load<T>(IEnumerable<string> paths) where T : class => _loadStrategy.Load<T>(paths);

    public static IEnumerator LoadAsync(string? path) => _loadStrategy.LoadAsync(path);

    public static IEnumerator LoadAsync(IEnumerable<string> paths) => _loadStrategy.LoadAsync(paths);

    public static IEnumerator LoadAsync<T>(string? path) where T : class => _loadStrategy.LoadAsync<T>(path);

    public static IEnumerator LoadAsync<T>(IEnumerable<string> paths) where T : class => _loadStrategy.LoadAsync<T>(paths);

    /// <summary>The loaded settings asset at a path; null when there is none of that kind.</summary>
    public static T? FindSettings<T>(string? path) where T : SettingsAsset =>
        path is null ? null : ScriptableObjects.GetValueOrDefault(path) as T;

    public static void UnloadScriptableObject(string path) => ScriptableObjects.Remove(path);

    /// <summary>An asset of a kind that no table takes is dropped.</summary>
    public static void CreateAndAddResource(string path, object asset)
    {
        switch (asset)
        {
            case Texture texture:
                Textures.Add(path, texture);
                break;
            case Sprite sprite:
                Sprites.Add(path, sprite);
                break;
            case Template template:
                GameObjects.Add(path, new(template, path, 1));
                break;
            case SettingsAsset settings:
                ScriptableObjects.Add(path, settings);
                break;
        }
    }

    public static bool ContainsKey(string path) =>
        Textures.ContainsKey(path) || Sprites.ContainsKey(path)
        || GameObjects.ContainsKey(path) || ScriptableObjects.ContainsKey(path);

    /// <summary>The pool of a template that must exist; it is loaded now if no scene has preloaded it.</summary>
    public static GameObjectPool PoolOf(string path)
    {
        Load(path);
        return GameObjects.GetValueOrDefault(path) ?? throw new KeyNotFoundException($"There is no template at \"{path}\".");
    }

    /// <summary>The pool that made an instance.</summary>
    public static GameObjectPool? GetGameObjectPool(SceneObject? instance) =>
        instance?.Find<Resource>() is { } marker ? GameObjects.GetValueOrDefault(marker.Key) : null;

    /// <summary>Gives an instance back to the pool that made it, if any.</summary>
    public static void Release(SceneObject? instance) => GetGameObjectPool(instance)?.Push(instance);

    public static string GetStreamingAssetsFilePath(string fileName) => StreamingAssetsAddress + fileName;

    /// <summary>Null, with an error in the log, unless the address is that of a readable packaged file.</summary>
    public static string? LoadFileDataSync(string address)
    {
        var failure = "no such packaged file";
        try
        {
            if (address.StartsWith(StreamingAssetsAddress, StringComparison.Ordinal)
                && PackagedFiles.ReadText(address[StreamingAssetsAddress.Length..]) is { } text)
            {
                return text;
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            failure = exception.Message;
        }

        Log.Error($"ResourceManager.LoadFileDataSync: can't read {address}: {failure}");
        return null;
    }

    public static string? GetStreamingAssetsFileData(string fileName) => LoadFileDataSync(GetStreamingAssetsFilePath(fileName));

    public static string? GetStreamingAssetsRoutingData() => GetStreamingAssetsFileData(StreamingAssetsFileRouting);
}
