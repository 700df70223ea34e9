namespace Korvane.Engine;

/// <summary>A node of the scene graph: a place in the hierarchy, a pose and the behaviours attached to it.</summary>
public partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Behaviour> _behaviours = [];
    private Scene? _rootOf;

    // An object that a template is still building is not live: it is in no scene and gets no callbacks.
    private bool _live;

    public SceneObject(string name = "")
    {
        AssetLibrary.AssertNotPreparing();
        Name = name;
        if (!Template.IsBuilding)
            GoLive();
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A number from <see cref="Layers"/>; children do not inherit it.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>Walk it by index in per-frame code: its enumerator allocates.</summary>
    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Behaviour> Behaviours => _behaviours;

    /// <summary>The object's own switch; see <see cref="IsActiveInHierarchy"/>.</summary>
    public bool Active
    {
        get;
        set
        {
            field = value;
            RefreshActivity();
        }
    } = true;

    public bool IsActiveInHierarchy { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The place among the parent's children; a value past the end means last.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;

            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    public void MakeFirstSibling() => SiblingIndex = 0;

    /// <summary>Moves the object under a parent, as its last child, keeping its local place unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent || IsDestroyed)
            return;
        if (parent is not null && (parent.IsDestroyed || parent.IsWithin(this)))
            throw new InvalidOperationException($"{this} cannot be put under {parent}.");

        var (position, rotation, scale) = keepWorldPlace ? (Position, Rotation, WorldScale) : default;
        var scene = Root._rootOf;
        Detach();
        Parent = parent;
        parent?._children.Add(this);
        if (parent is null && _live)
            MoveTo(scene ?? SceneLoader.ActiveScene);

        InvalidatePose();
        OnParentChanged();
        if (keepWorldPlace)
            PlaceInWorld(position, rotation, scale);
        parent?.OnChildrenChanged();

        var wasLive = _live;
        if (parent is { _live: true } && !_live)
            GoLive();
        RefreshActivity();
        for (var i = 0; wasLive && i < _behaviours.Count; i++)
            _behaviours[i].Call(static behaviour => behaviour.OnParentChanged());
    }

    /// <summary>Whether this is the given object or one of its descendants.</summary>
    public bool IsWithin(SceneObject ancestor) => this == ancestor || Parent?.IsWithin(ancestor) == true;

    /// <summary>Keeps the object's whole tree alive when scenes are unloaded.</summary>
    public void SurviveSceneChanges() => Root.MoveTo(SceneLoader.Persistent);

    public T Add<T>() where T : Behaviour, new() => Add(new T());

    public T Add<T>(T behaviour) where T : Behaviour
    {
        behaviour.Attach(this);
        _behaviours.Add(behaviour);
        OnBehavioursChanged();
        if (_live)
        {
            behaviour.Create();
            behaviour.Refresh();
        }

        return behaviour;
    }

    /// <summary>The behaviour of a kind that the object must have.</summary>
    public T Get<T>() where T : class => Find<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}.");

    public T? Find<T>() where T : class
    {
        foreach (var behaviour in _behaviours)
        {
            if (behaviour is T found)
                return found;
        }

        return null;
    }

    /// <summary>Looks on the object itself, then upwards.</summary>
    public T? FindInParents<T>() where T : class => Find<T>() ?? Parent?.FindInParents<T>();

    /// <summary>Looks on the object itself, then depth first through its descendants.</summary>
    public T? FindInChildren<T>(bool includeInactive = true) where T : class
    {
        var found = Find<T>();
        for (var i = 0; found is null && i < _children.Count; i++)
        {
            if (includeInactive || _children[i].Active)
                found = _children[i].FindInChildren<T>(includeInactive);
        }

        return found;
    }

    public List<T> FindAllInChildren<T>(bool includeInactive = true) where T : class
    {
        List<T> found = [];
        foreach (var node in Tree(includeInactive))
        {
            foreach (var behaviour in node._behaviours)
            {
                if (behaviour is T wanted)
                    found.Add(wanted);
            }
        }

        return found;
    }

    /// <summary>The first object of that name in this tree.</summary>
    public SceneObject? FindNamed(string name) => Tree().FirstOrDefault(node => node.Name == name);

    /// <summary>The object and its descendants, depth first.</summary>
    public IEnumerable<SceneObject> Tree(bool includeInactive = true)
    {
        Stack<SceneObject> waiting = new([this]);
        while (waiting.TryPop(out var node))
        {
            yield return node;
            for (var i = node._children.Count - 1; i >= 0; i--)
            {
                if (includeInactive || node._children[i].Active)
                    waiting.Push(node._children[i]);
            }
        }
    }

    /// <summary>Destroys the object and its descendants at once; a second call does nothing.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        IsDestroyed = true;
        RefreshActivity();
        foreach (var behaviour in _behaviours.ToArray())
            behaviour.Destroy();
        DestroyChildren();
        Detach();
    }

    public void DestroyChildren()
    {
        foreach (var child in _children.ToArray())
            child.Destroy();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    /// <summary>A child came, went, moved among its siblings or was switched on or off.</summary>
    private protected virtual void OnChildrenChanged() { }

    private protected virtual void OnParentChanged() { }

    private protected virtual void OnBehavioursChanged() { }

    internal void Forget(Behaviour behaviour)
    {
        // A destroyed object keeps its behaviours, so that late callers can still ask them whether they are destroyed.
        if (!IsDestroyed && _behaviours.Remove(behaviour))
            OnBehavioursChanged();
    }

    internal void MoveTo(Scene scene)
    {
        _rootOf?.Remove(this);
        _rootOf = scene;
        scene.Add(this);
    }

    internal void GoLive()
    {
        if (Parent is null && _rootOf is null)
            MoveTo(SceneLoader.ActiveScene);

        MarkLive();
        CreateBehaviours();
        RefreshActivity();
    }

    private void MarkLive()
    {
        _live = true;
        foreach (var child in _children)
            child.MarkLive();
    }

    // Callbacks may add children and behaviours, so these walks go by index.
    private void CreateBehaviours()
    {
        for (var i = 0; i < _behaviours.Count; i++)
            _behaviours[i].Create();
        for (var i = 0; i < _children.Count; i++)
            _children[i].CreateBehaviours();
    }

    private void RefreshActivity()
    {
        var active = _live && Active && !IsDestroyed && Parent is not { IsActiveInHierarchy: false };
        if (active == IsActiveInHierarchy)
            return;

        IsActiveInHierarchy = active;
        for (var i = 0; i < _behaviours.Count; i++)
        {
            if (!active)
                _behaviours[i].StopJobs();
            _behaviours[i].Refresh();
        }

        for (var i = 0; i < _children.Count; i++)
            _children[i].RefreshActivity();
        Parent?.OnChildrenChanged();
    }

    private void Detach()
    {
        _rootOf?.Remove(this);
        _rootOf = null;
        Parent?._children.Remove(this);
        Parent?.OnChildrenChanged();
        Parent = null;
    }
}
