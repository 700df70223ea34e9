/*
 * Keeps a list of root objects and destroys them from the last to the first.
 */
namespace Korvane.Engine;

/// <summary>The root objects that are unloaded together.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> _roots = [];

    public string Name => name;

    public IReadOnlyList<SceneObject> Roots => _roots;

    internal void Add(SceneObject root) => _roots.Add(root);

    internal void Remove(SceneObject root) => _roots.Remove(root);

    internal void DestroyAll()
    {
        while (_roots.Count > 0)
        {
            var root = _roots[^1];
            root.Destroy();
            // Destroy returns early for a root already being destroyed; without this removal the
            // loop would never end.
            _roots.Remove(root);
        }
    }
}
