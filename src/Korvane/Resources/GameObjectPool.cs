/*
 * Keeps sleeping instances on one stack per resource path and makes a new one when the stack is
 * empty. Awake and AwakeAsync pop or create an instance and then attach it to the parent;
 * PushInPool and Sleep deactivate it and put it back. The GameObjectKey on an instance lets Sleep
 * find the stack without being told the path. Apart from being activated, a reused instance comes
 * back as its last user left it.
 */
using System.Collections;

namespace Korvane.Resources;

/// <summary>Marks an instance with the resource path whose stack it sleeps on.</summary>
public sealed class GameObjectKey(string key) : Behaviour
{
    public string Key => key;
}

/// <summary>Inactive instances of several templates, which it loads itself by resource path.</summary>
public sealed class GameObjectPool
{
    private readonly Dictionary<string, Stack<SceneObject>> _objects = [];

    public SceneObject? Awake(string key, SceneObject? parent = null) => Adopt(PopFromPool(key) ?? Create(key, null), parent);

    /// <summary>The callback gets null when the path holds no template.</summary>
    public IEnumerator AwakeAsync(string key, Action<SceneObject?>? callback, SceneObject? parent = null)
    {
        var instance = PopFromPool(key);
        if (instance is null)
        {
            // Only a new instance costs this extra step; one from the stack reaches the callback
            // in the first.
            yield return null;
            instance = Create(key, active: true);
        }

        Adopt(instance, parent);
        callback?.Invoke(instance);
        yield return null;
    }

    public SceneObject? PopFromPool(string key)
    {
        if (StackOf(key).TryPop(out var instance))
            instance.Active = true;
        return instance;
    }

    public void PushInPool(string key, SceneObject? instance)
    {
        if (instance is null)
            return;

        // An instance made elsewhere gets the key of this path, so Sleep works on it later. A key
        // already there is kept.
        if (instance.Find<GameObjectKey>() is null)
            instance.Add(new GameObjectKey(key));
        instance.Active = false;
        StackOf(key).Push(instance);
    }

    public bool CheckInPool(string key) => _objects.GetValueOrDefault(key) is { Count: > 0 };

    public void Sleep(SceneObject? instance)
    {
        // The instance must already carry a key, from Create or from an earlier PushInPool.
        if (instance is not null)
            PushInPool(instance.Get<GameObjectKey>().Key, instance);
    }

    public void ClearAllGameObjects()
    {
        // Reaches only sleeping instances; those in use are not on any stack.
        foreach (var instance in _objects.Values.SelectMany(stack => stack))
            instance.Destroy();
        _objects.Clear();
    }

    private static SceneObject? Create(string key, bool? active)
    {
        if (Assets.Load<Template>(key) is { } template)
            return template.Instantiate(null, active).With(new GameObjectKey(key));

        Log.Error($"GameObjectPool Awake prefab is null fo key {key}");
        return null;
    }

    private static SceneObject? Adopt(SceneObject? instance, SceneObject? parent)
    {
        if (parent is not null)
            instance?.SetParent(parent, keepWorldPlace: true);
        return instance;
    }

    /// <summary>
    /// Even a mere look creates the stack, which is why CheckInPool asks for a count above zero and
    /// not just for an entry.
    /// </summary>
    private Stack<SceneObject> StackOf(string key) => _objects.TryGetValue(key, out var stack) ? stack : _objects[key] = [];
}
