using Korvane.Play.Views;

namespace Korvane.Services;

/// <summary>The views of a battle under the ids that its entities hold. A view is destroyed only between frames.</summary>
public sealed partial class ViewService : Service<ViewService>
{
    private readonly OrderedDictionary<int, View> _views = [];
    private readonly List<int> _viewsToRemove = [];
    private readonly Dictionary<Type, Stack<View>> _cache = [];
    private int _lastViewId = -1;

    public View? GetView(int id) => _views.GetValueOrDefault(id);

    public T? GetView<T>(int id) where T : class => GetView(id) as T;

    /// <summary>The view stays registered until the start of the next update.</summary>
    public void DestroyView(int id) => _viewsToRemove.Add(id);

    /// <summary>The view of the enemy that the object is a part of; -1 for any other object.</summary>
    public int GetViewIdByTransform(SceneObject? transform) => transform?.FindInParents<EnemyLayout>()?.ViewId ?? -1;

    public void Update(float dt)
    {
        // A view's clean-up may ask for more destructions, so the length is read at every step.
        for (var i = 0; i < _viewsToRemove.Count; i++)
            DestroyViewImmediate(_viewsToRemove[i]);
        _viewsToRemove.Clear();

        // Views created during the walk start at the next update.
        for (int i = 0, count = _views.Count; i < count && i < _views.Count; i++)
            _views.GetAt(i).Value.Update(dt);
    }

    /// <summary>Registers a new view under the next id, and then initialises it if asked.</summary>
    internal int Create(Func<int, View> construct, bool init)
    {
        var id = ++_lastViewId;
        var view = construct(id);
        _views.Add(id, view);
        if (init)
            view.Init();
        return id;
    }

    /// <summary>Initialises a new view, and only then registers it under the next id.</summary>
    internal int CreateInitialised(Func<int, View> construct)
    {
        var id = ++_lastViewId;
        var view = construct(id);
        view.Init();
        _views.Add(id, view);
        return id;
    }

    protected override void CleanupImpl()
    {
        foreach (var view in _cache.Values.SelectMany(stack => stack))
            Log.Guard(view.Cleanup);
        _cache.Clear();

        for (var i = 0; i < _views.Count; i++)
            Log.Guard(_views.GetAt(i).Value.Cleanup);
        _views.Clear();

        // Ids start again, so a destruction still queued would hit a new view.
        _viewsToRemove.Clear();
        _lastViewId = -1;
    }

    private void DestroyViewImmediate(int id)
    {
        if (GetView(id) is not { } view)
            return;

        // Guarded, or a view that fails here would be tried again every frame and hold up all the others.
        Log.Guard(static ended => ended.Cleanup(), view);
        if (view.NeedCache)
        {
            _cache.TryAdd(view.GetType(), []);
            _cache[view.GetType()].Push(view);
        }

        _views.Remove(id);
    }
}
