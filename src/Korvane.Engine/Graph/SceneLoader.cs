using System.Collections;

namespace Korvane.Engine;

/// <summary>Loads and unloads scenes over several frames. A scene's content is the template registered under its name.</summary>
public static class SceneLoader
{
    private static readonly List<Scene> Scenes = [new("start")];

    /// <summary>The scene that new root objects join: the one last loaded singly.</summary>
    public static Scene ActiveScene => Scenes[0];

    public static IReadOnlyList<Scene> Loaded => Scenes;

    public static IEnumerable<SceneObject> Roots => Scenes.Append(Persistent).SelectMany(scene => scene.Roots);

    internal static Scene Persistent { get; } = new("persistent");

    /// <summary>Replaces every loaded scene, or with <paramref name="additive"/> joins them.</summary>
    public static SceneOperation Load(string name, bool additive = false) => new(operation => Opening(operation, name, additive));

    /// <summary>Does nothing for a scene that is not loaded.</summary>
    public static SceneOperation Unload(string name) => new(_ => Closing(Named(name)));

    public static Scene? Named(string name) => Scenes.Find(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The first behaviour of a kind in any scene, active or not.</summary>
    public static T? Find<T>() where T : class =>
        Roots.Select(root => root.FindInChildren<T>()).FirstOrDefault(found => found is not null);

    public static SceneObject? FindWithTag(string tag) =>
        Roots.SelectMany(root => root.Tree()).FirstOrDefault(node => node.Tag == tag && node.IsActiveInHierarchy);

    internal static void Reset()
    {
        Replace(new("start"));
        Persistent.DestroyAll();
        ActiveScene.DestroyAll();
    }

    private static IEnumerator Opening(SceneOperation operation, string name, bool additive)
    {
        var preparation = Assets.Library.Prepare(name);
        yield return null;
        yield return Loading.WaitFor(preparation);
        var content = Assets.Load<Template>(name) ?? throw new InvalidOperationException($"There is no scene \"{name}\".");
        var scene = new Scene(name);
        if (additive)
            Scenes.Add(scene);
        else
            Replace(scene);

        var root = content.Instantiate();
        if (ActiveScene.Roots.Contains(root))
            root.MoveTo(scene);
        operation.Progress = 0.9f;
        yield return null;
    }

    private static IEnumerator Closing(Scene? scene)
    {
        yield return null;
        if (scene is null)
            yield break;

        scene.DestroyAll();
        if (Scenes.Remove(scene) && Scenes.Count == 0)
            Scenes.Add(new("start"));
    }

    private static void Replace(Scene next)
    {
        foreach (var scene in Scenes.ToArray())
            scene.DestroyAll();
        Scenes.Clear();
        Scenes.Add(next);
    }
}
