using System.Collections;

namespace Korvane.Resources;

/// <summary>Finds assets and files them with <see cref="ResourceManager"/>. Failures are logged, never thrown.</summary>
public interface IResourcesLoadStrategy
{
    void Load(string? path);

    void Load(IEnumerable<string> paths);

    void Load<T>(string? path) where T : class;

    void Load<T>(IEnumerable<string> paths) where T : class;

    IEnumerator LoadAsync(string? path);

    IEnumerator LoadAsync(IEnumerable<string> paths);

    IEnumerator LoadAsync<T>(string? path) where T : class;

    IEnumerator LoadAsync<T>(IEnumerable<string> paths) where T : class;
}
