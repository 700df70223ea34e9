namespace Korvane.Resources;

public static partial class ResourceManager
{
    /// <summary>The inactive instances of one template.</summary>
    public sealed class GameObjectPool
    {
        private const string RootGameObjectName = "[Pool]";

        private static SceneObject? _rootTransform;

        private readonly Template? _template;
        private readonly string _key;
        private readonly List<Resource> _gos = [];
        private readonly Action<Resource> _onDestroy;

        static GameObjectPool() => Runtime.OnReset(() => _rootTransform = null);

        public GameObjectPool(Template? template, string key, int count = 1)
        {
            _template = template;
            _key = key;
            _onDestroy = OnDestroy;
            CreateRootIfNeed();
            FillIfNeed(count);
        }

        /// <summary>The number of instances waiting.</summary>
        public int Count => _gos.Count;

        /// <summary>The newest waiting instance as its last user left it, or else a new one; null without a template.</summary>
        public SceneObject? Pop(bool isActive = true)
        {
            if (_gos.Count == 0)
                return _template is null ? null : Instantiate(isActive, null).Owner;

            var instance = TakeNewest();
            if (isActive)
                instance.Active = true;
            return instance;
        }

        /// <summary>Pops an instance that must exist, makes it <see cref="AsBuilt"/> and puts it last under a parent.</summary>
        public SceneObject Take(SceneObject? parent, bool isActive = true)
        {
            var instance = Pop(isActive: false) ?? throw new InvalidOperationException($"The pool \"{_key}\" has no template.");
            instance.Get<Resource>().AsBuilt.Restore();
            instance.SetParent(parent);
            instance.Active = isActive;
            return instance;
        }

        /// <summary>Takes an instance and returns its layout.</summary>
        public T Take<T>(SceneObject? parent, bool isActive = true) where T : class => Take(parent, isActive).Get<T>();

        /// <summary>Ignores an instance that another pool made, one that is destroyed and one that already waits.</summary>
        public void Push(SceneObject? instance)
        {
            if (!instance.Exists() || instance.Find<Resource>() is not { OnDestroyCallback: null } marker || marker.Key != _key)
                return;

            marker.OnDestroyCallback = _onDestroy;
            instance.Active = false;
            instance.SetParent(CreateRootIfNeed());
            _gos.Add(marker);
        }

        public void Clear()
        {
            while (_gos.Count > 0)
                TakeNewest().Destroy();
        }

        /// <summary>A pool that holds fewer than <paramref name="count"/> gains that many, not just the difference.</summary>
        public void FillIfNeed(int count)
        {
            if (_template is null || _gos.Count >= count)
                return;

            for (var i = 0; i < count; i++)
                Push(Instantiate(isActive: false, CreateRootIfNeed()).Owner);
        }

        public Resource Instantiate(bool isActive, SceneObject? parent)
        {
            var template = _template ?? throw new InvalidOperationException($"The pool \"{_key}\" has no template.");
            var instance = template.Instantiate(parent, isActive);
            return instance.Add(new Resource(_key, new(instance)));
        }

        private static SceneObject CreateRootIfNeed()
        {
            if (!_rootTransform.Exists())
            {
                _rootTransform = new(RootGameObjectName);
                _rootTransform.SurviveSceneChanges();
            }

            return _rootTransform;
        }

        private SceneObject TakeNewest()
        {
            var marker = _gos[^1];
            _gos.RemoveAt(_gos.Count - 1);
            marker.OnDestroyCallback = null;
            return marker.Owner;
        }

        private void OnDestroy(Resource marker) => _gos.Remove(marker);
    }
}
