/*
 * Gives a scene's interface its life cycle: the public methods are called from outside, and a
 * subclass fills in the matching abstract ones. Show and Hide share a flag, so OnShow and OnHide
 * take turns however often they are called. The other calls pass straight through.
 */
namespace Korvane.Views;

/// <summary>The interface of a scene, beneath its windows.</summary>
public abstract class HudView
{
    private bool _show;

    /// <summary>The screen's name in analytics.</summary>
    public string StatisticKey => GetType().Name;

    public bool NeedUpdate => _show;

    public int SortingOrder { get; private set; }

    public void Load(UiLayout layout, int sortingOrder)
    {
        // Stored first, so that OnLoad can already read it.
        SortingOrder = sortingOrder;
        OnLoad(layout);
    }

    public void Show()
    {
        if (_show)
            return;

        // Set before OnShow, so NeedUpdate is true within it and a nested Show returns at once.
        _show = true;
        OnShow();
    }

    public void Update(float dt) => OnUpdate(dt);

    public void Hide()
    {
        if (!_show)
            return;

        _show = false;
        OnHide();
    }

    public void Cleanup() => OnCleanup();

    public void Destroy() => OnDestroy();

    protected abstract void OnLoad(UiLayout layout);

    protected abstract void OnShow();

    protected abstract void OnUpdate(float dt);

    protected abstract void OnHide();

    protected abstract void OnCleanup();

    protected abstract void OnDestroy();
}
