namespace Korvane.Views;

/// <summary>What a window that is being shown does to the windows already open.</summary>
public enum WindowShowType
{
    /// <summary>Closes them all.</summary>
    AsMain,

    /// <summary>Hides them until it closes.</summary>
    HidePreview,

    /// <summary>Opens on top of them.</summary>
    Default,
}

/// <summary>
/// One opening of a window. It borrows its object from the template's pool, which hands it out <see cref="AsBuilt"/>.
/// <see cref="OnShow"/> and <see cref="OnHide"/> also run when another window covers or uncovers it, and the latter
/// runs once more if the window is closed while covered.
/// </summary>
public abstract class WindowView
{
    private SceneObject? _layoutObject;

    protected WindowView()
    {
        ViewKey = GetType().FullName ?? "";
        StatisticKey = GetType().Name;
    }

    public event Action<WindowView>? OnShowEvent;

    public event Action<WindowView>? OnHideEvent;

    /// <summary>True while shown.</summary>
    public bool NeedUpdate { get; private set; }

    /// <summary>True until the window is closed for good; a server's answer can arrive later than that.</summary>
    public bool IsOpen => _layoutObject is not null;

    /// <summary>False for a notice, which leaves the pointer to what lies behind it and gives way to the next window.</summary>
    public virtual bool IsModal => true;

    public string ViewKey { get; }

    /// <summary>The screen's name in analytics.</summary>
    public string StatisticKey { get; }

    /// <summary>Only recorded: windows are drawn in the order in which they were opened.</summary>
    public int SortingOrder { get; private set; }

    public WindowShowType WindowShowType { get; private set; }

    public string PrefabKey => GetPrefabPath();

    internal void Init(SceneObject parent, int sortingOrder, WindowShowType showType, object?[] args)
    {
        _layoutObject = ResourceManager.PoolOf(PrefabKey).Take(parent, isActive: false);
        SortingOrder = sortingOrder;
        WindowShowType = showType;
        OnInit(_layoutObject, args);
    }

    internal void Show()
    {
        // A window that closes by itself uncovers those above it too, and they would bind their buttons a second time.
        if (NeedUpdate)
            return;

        SetShown(true);
        OnShow();
        OnShowEvent?.Invoke(this);
    }

    internal void Update(float dt) => OnUpdate(dt);

    internal void Hide()
    {
        SetShown(false);
        Log.Guard(OnHide);
        OnHideEvent?.Invoke(this);
    }

    internal void ClearHideEvent() => OnHideEvent = null;

    internal void Cleanup()
    {
        Log.Guard(OnCleanup);
        ResourceManager.Release(GetLayoutGameObject());
        ResetLayout();
    }

    protected void Close() => WindowsService.Instance.HideWindow(this);

    /// <param name="template">The window's object, still inactive.</param>
    /// <param name="args">What the opener passed to <see cref="WindowsService.ShowWindow"/>.</param>
    protected virtual void OnInit(SceneObject template, object?[] args) { }

    /// <summary>Activates the window's object.</summary>
    protected virtual void OnShow() => GetLayoutGameObject().Active = true;

    protected virtual void OnUpdate(float dt) { }

    /// <summary>Deactivates the window's object.</summary>
    protected virtual void OnHide() => GetLayoutGameObject().Active = false;

    protected virtual void OnCleanup() { }

    protected abstract string GetPrefabPath();

    protected SceneObject GetLayoutGameObject() =>
        _layoutObject ?? throw new InvalidOperationException($"{StatisticKey} is closed.");

    protected virtual void ResetLayout() => _layoutObject = null;

    private void SetShown(bool isShown)
    {
        NeedUpdate = isShown;
        if (!IsModal)
            return;

        Screen.Dissolve();
        UiPointer.IgnoreSecondClick();
    }
}

/// <summary>A window with the layout that its template carries, there from <c>OnInit</c> to <c>OnCleanup</c>.</summary>
public abstract class WindowView<TLayout> : WindowView where TLayout : Behaviour
{
    private TLayout? _layout;

    public TLayout Layout => _layout ??= GetLayoutGameObject().Get<TLayout>();

    protected override void ResetLayout()
    {
        base.ResetLayout();
        _layout = null;
    }
}
