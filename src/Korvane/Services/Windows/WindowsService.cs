namespace Korvane.Services;

/// <summary>What the interface draws over the scene: its HUD, the stack of windows and the tutorial's pointer.</summary>
public sealed partial class WindowsService(UiLayout layout) : Service<WindowsService>
{
    private const int HudOrder = 1;
    private const int FirstOrder = 100;

    private readonly List<WindowView> _windows = [];
    private readonly List<WindowView> _updating = [];
    private readonly TutorialCursorView _tutorialCursor = new(layout);
    private HudView? _hud;
    private int _order;

    /// <summary>Includes the windows that another one hides.</summary>
    public int WindowsCount => _windows.Count;

    /// <summary>The window that the player is in, whatever notice lies over it; null while they are in the scene.</summary>
    public WindowView? TopModal => _windows.FindLast(static window => window.IsModal);

    public WindowView? GetCurrentWindow() => _windows is [.., var top] ? top : null;

    public WindowView? GetPrevWindow() => _windows is [.., var beneath, _] ? beneath : null;

    public T ShowWindow<T>(WindowShowType showType, params object?[] args) where T : WindowView, new()
    {
        var window = new T();

        // A missing template is refused here, before the open windows are touched.
        ResourceManager.PoolOf(window.PrefabKey);
        if (GetCurrentWindow() is { IsModal: false } notice)
            HideWindow(notice);

        if (showType == WindowShowType.AsMain)
            _order -= Close([.. _windows]);
        else if (showType == WindowShowType.HidePreview)
            ForEachUncovered(covered => covered.Hide());

        _windows.Add(window);
        window.Init(layout.WindowsContainer, ++_order, showType, args);
        if (window.IsOpen)
            window.Show();
        return window;
    }

    /// <summary>Closes a window for good.</summary>
    public void HideWindow(WindowView window)
    {
        if (!_windows.Remove(window))
        {
            Log.Warning($"{window.StatisticKey} is not open.");
            return;
        }

        _order--;
        window.Hide();
        window.Cleanup();
        if (window.WindowShowType == WindowShowType.HidePreview)
            ForEachUncovered(uncovered => uncovered.Show());
    }

    /// <summary>Closes what lies over the last open window of a kind; null when there is none.</summary>
    public T? ReturnTo<T>() where T : WindowView
    {
        var window = _windows.OfType<T>().LastOrDefault();
        while (window is not null && GetCurrentWindow() is { } top && top != window)
            HideWindow(top);
        return window;
    }

    public void CloseToHud()
    {
        DestroyAllWindow();
        ShowHud();
    }

    /// <summary>Closes every window without telling those who wait for it to close.</summary>
    public void DestroyAllWindow()
    {
        foreach (var window in _windows)
            window.ClearHideEvent();
        Close(TopDown());
    }

    public T SetHud<T>() where T : HudView, new()
    {
        DestroyHud();
        var hud = new T();
        _hud = hud;
        hud.Load(layout, HudOrder);
        hud.Show();
        return hud;
    }

    public HudView? GetHud() => _hud;

    public void ShowHud() => _hud?.Show();

    public void HideHud() => _hud?.Hide();

    public void DestroyHud()
    {
        if (_hud is not { } hud)
            return;

        Log.Guard(hud.Hide);
        Log.Guard(hud.Cleanup);
        Log.Guard(hud.Destroy);
        _hud = null;
    }

    public void ShowTutorialCursor(SceneObject target, TutorialCursorType type, bool world = false) =>
        _tutorialCursor.ShowTutorialCursor(target, type, world);

    public void HideTutorialCursor() => _tutorialCursor.HideTutorialCursor();

    public void Update(float dt)
    {
        // An update may open or close any window, so the walk is over a copy.
        _updating.Clear();
        _updating.AddRange(_windows);
        for (var i = _updating.Count - 1; i >= 0; i--)
        {
            if (_updating[i].NeedUpdate)
                _updating[i].Update(dt);
        }

        if (_hud is { NeedUpdate: true })
            _hud.Update(dt);
        _tutorialCursor.Update(dt);
    }

    protected override bool InitImpl()
    {
        _order = FirstOrder;
        return true;
    }

    protected override void CleanupImpl()
    {
        HideTutorialCursor();
        DestroyHud();
        DestroyAllWindow();
        CleanupQueue();
    }

    private WindowView[] TopDown() => [.. Enumerable.Reverse(_windows)];

    /// <summary>Closes those that are still open when their turn comes, and returns how many that was.</summary>
    private int Close(WindowView[] windows)
    {
        var closed = 0;
        foreach (var window in windows.Where(window => window.IsOpen))
        {
            window.Hide();
            if (!window.IsOpen)
                continue;

            window.Cleanup();
            closed++;
        }

        _windows.RemoveAll(windows.Contains);
        return closed;
    }

    /// <summary>From the top down to the nearest window that hides those beneath it, that one included.</summary>
    private void ForEachUncovered(Action<WindowView> action)
    {
        foreach (var window in TopDown().Where(window => window.IsOpen))
        {
            action(window);
            if (window.WindowShowType == WindowShowType.HidePreview)
                break;
        }
    }
}
