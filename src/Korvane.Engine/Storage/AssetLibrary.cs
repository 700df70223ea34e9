using Korvane.Engine.Ui;

namespace Korvane.Engine;

/// <summary>An authored bundle of settings; the content makes one instance for each resource path.</summary>
public abstract class SettingsAsset
{
    /// <summary>The last segment of its resource path, unless the content names it otherwise.</summary>
    public string Name { get; set; } = "";
}

/// <summary>What the content offers under resource paths. Case is ignored, and an asset is made when first asked for.</summary>
public sealed class AssetLibrary
{
    private readonly Dictionary<string, Lazy<object>> _assets = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> Paths => _assets.Keys;

    /// <summary>Registers a template, or a scene's content, named after the path's last segment.</summary>
    public void AddTemplate(string path, Func<SceneObject> build) => Add(path, () => new Template(Path.GetFileName(path), build));

    public void Add(string path, Func<object> make) => _assets.Add(path, new(() =>
    {
        var asset = make();
        if (asset is SettingsAsset { Name: "" } settings)
            settings.Name = Path.GetFileName(path);
        return asset;
    }, LazyThreadSafetyMode.None));

    public object? Find(string? path) => path is not null && _assets.TryGetValue(path, out var asset) ? asset.Value : null;
}

/// <summary>The running game's assets by resource path.</summary>
public static class Assets
{
    public static AssetLibrary Library { get; internal set; } = new();

    /// <summary>What the library holds under the path, or else the sprite of the SVG file of that name.</summary>
    public static object? Load(string? path) => Library.Find(path) ?? Sprite.FindSvg(path);

    /// <summary>Null when the path holds nothing, or something of another kind.</summary>
    public static T? Load<T>(string? path) where T : class => Load(path) as T;

    /// <summary>For content that refers to other content.</summary>
    public static T Require<T>(string path) where T : class =>
        Load<T>(path) ?? throw new KeyNotFoundException($"There is no {typeof(T).Name} at \"{path}\".");
}
