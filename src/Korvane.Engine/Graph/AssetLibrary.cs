namespace Korvane.Engine;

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
