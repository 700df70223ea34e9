using System.Diagnostics;

namespace Korvane.Engine;

/// <summary>What the content offers under resource paths. Case is ignored, and an asset is made when first asked for.</summary>
public sealed class AssetLibrary
{
    [ThreadStatic]
    private static bool _isPreparing;

    private readonly Dictionary<string, Lazy<object>> _assets = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Preparation> _preparations = new(StringComparer.OrdinalIgnoreCase);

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

    public object? Find(string? path)
    {
        AssertNotPreparing();
        return path is not null && _assets.TryGetValue(path, out var asset) ? asset.Value : null;
    }

    /// <summary>
    /// Registers slow work that a scene would otherwise do on the spot, such as making meshes. It runs on another thread, so
    /// it must leave objects, materials and this library alone.
    /// </summary>
    /// <param name="isAwaited">False for what can still come while the scene is already shown. It is done last.</param>
    public void AddPreparation(string scene, Action work, bool isAwaited = true)
    {
        _preparations.TryAdd(scene, new());
        if (isAwaited)
            _preparations[scene].Work += work;
        else
            _preparations[scene].Sequel += work;
    }

    /// <summary>Begins the scene's preparations, unless they were begun before. Loading the scene waits for them.</summary>
    public Task Prepare(string scene) =>
        _preparations.TryGetValue(scene, out var preparation) ? preparation.Run : Task.CompletedTask;

    /// <summary>Stops a debug build whose preparation of a scene meets something that only the game's thread may touch.</summary>
    [Conditional("DEBUG")]
    internal static void AssertNotPreparing() =>
        Debug.Assert(!_isPreparing, "A scene's preparation must leave objects, materials and the asset library alone.");

    private sealed class Preparation
    {
        public Action Work { get; set; } = () => { };

        public Action Sequel { get; set; } = () => { };

        public Task Run => field ??= Start(() =>
        {
            Log.Guard(Work);
            Start(Sequel);
        });

        // Not on the pool, whose few threads the server and the requests need meanwhile.
        private static Task Start(Action work) => Task.Factory.StartNew(() =>
        {
            _isPreparing = true;
            Log.Guard(work);
        }, TaskCreationOptions.LongRunning);
    }
}
