/*
 * Loads assets by path and hands each to ResourceManager, passing over paths it already holds.
 * NeedsLoading rejects a null or empty path with an error and a stored one silently; TryStore does
 * the loading. The async forms use the same synchronous Assets.Load, one step later.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Resources;

public sealed class LoadFromResourcesStrategy : IResourcesLoadStrategy
{
    public void Load(string? path)
    {
        if (NeedsLoading(path))
            TryStore<object>(path);
    }

    public void Load(IEnumerable<string> paths)
    {
        foreach (var path in paths)
            Load(path);
    }

    public void Load<T>(string? path) where T : class
    {
        if (NeedsLoading(path) && !TryStore<T>(path))
            Log.Error($"ResourceManager.Load: can't load asset {path}");
    }

    public void Load<T>(IEnumerable<string> paths) where T : class
    {
        foreach (var path in paths)
            Load<T>(path);
    }

    /// <summary>
    /// Goes through the typed form, so unlike the plain Load it logs a missing asset.
    /// </summary>
    public IEnumerator LoadAsync(string? path) => LoadAsync<object>(path);

    public IEnumerator LoadAsync(IEnumerable<string> paths) => LoadAsync<object>(paths);

    public IEnumerator LoadAsync<T>(string? path) where T : class
    {
        if (!NeedsLoading(path))
            yield break;

        yield return null;

        // Another load may have stored the path meanwhile.
        if (!ResourceManager.ContainsKey(path) && !TryStore<T>(path))
            Log.Error($"ResourceManager.LoadAsync: can't load asset {path}");
    }

    public IEnumerator LoadAsync<T>(IEnumerable<string> paths) where T : class
    {
        // Yields the inner routine itself, so the paths load in turn only under a runner that
        // steps through nested routines.
        foreach (var path in paths)
            yield return LoadAsync<T>(path);
    }

    private static bool NeedsLoading([NotNullWhen(true)] string? path)
    {
        if (!string.IsNullOrEmpty(path))
            return !ResourceManager.ContainsKey(path);

        Log.Error("ResourceManager.Load: incorrect path");
        return false;
    }

    private static bool TryStore<T>(string path) where T : class
    {
        if (Assets.Load<T>(path) is not { } asset)
            return false;

        // The tables are filled with Dictionary.Add, which throws on a duplicate key, so callers
        // check ContainsKey first. True means the asset was found, even if no table takes its
        // kind.
        ResourceManager.CreateAndAddResource(path, asset);
        return true;
    }
}
