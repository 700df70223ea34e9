/*
 * Builds a tab for each group and glides the strip to the one tapped. ShowTabs reads scroll
 * positions as borders, so the groups must be laid out first, and Cleanup must come before it is
 * called again. A tap lights its tab and locks the tabs and the strip; Update then moves the strip
 * until it arrives and unlocks them.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>The bar of tabs. They follow the strip, except while the strip glides to the one that was tapped.</summary>
public sealed class ShopTabsView(ShopWindow window, ShopLayout layout)
{
    private const float ArrivalDistance = 0.001f;

    private readonly List<ShopTabView> _tabsView = [];
    private bool _moving;
    private float _targetScrollPosition;

    public void ShowTabs()
    {
        var groups = window.GetGroupViews();
        var starts = groups.Select(group => window.GetProductScrollNormalizedPosition(group.GetFirstProduct())).ToList();
        // Starts of 0, 0.4 and 0.7 give the ranges -1 to 0.4, 0.4 to 0.7 and 0.7 to 2.
        for (var i = 0; i < groups.Count; i++)
        {
            // The outer tabs reach past the ends, where a drag can pull the strip.
            var tab = new ShopTabView(groups[i].Name, layout.ProductScroll, layout.TabsRect)
            {
                MinBorder = i == 0 ? starts[i] - 1 : starts[i],
                MaxBorder = i == groups.Count - 1 ? 2 : starts[i + 1],
            };
            tab.Init();
            tab.EventTabClick += OnTabClick;
            _tabsView.Add(tab);
        }

        UiLayouts.RebuildNow(layout.TabsRect);
        // Comes after the rebuild, which needs these components on to place the tabs; Cleanup
        // turns them on again for the next set.
        SetTabsLayoutActive(false);
        // Also ends a glide that a rebuild has interrupted and enables the new tabs' buttons.
        SetMoving(false);
    }

    public void Update(float dt)
    {
        foreach (var tab in _tabsView)
            tab.Update(dt);
        if (!_moving)
            return;

        var position = layout.ProductScroll.HorizontalPosition;
        // On arrival the exact target is written below, so the unlocked tab finds the strip at its
        // border and stays lit.
        if (MathF.Abs(position - _targetScrollPosition) < ArrivalDistance)
            SetMoving(false);
        // At speed 8 and a frame of 0.02 s each step covers 0.16 of what is left: from 0 towards
        // 0.5 it goes to 0.08, then 0.1472.
        layout.ProductScroll.HorizontalPosition =
            _moving ? Maths.Lerp(position, _targetScrollPosition, layout.ScrollSpeedForTab * dt) : _targetScrollPosition;
    }

    public void Cleanup()
    {
        SetTabsLayoutActive(true);
        foreach (var tab in _tabsView)
        {
            tab.Active = false;
            tab.EventTabClick -= OnTabClick;
            tab.Cleanup();
        }

        _tabsView.Clear();
    }

    private void OnTabClick(ShopTabView tabView)
    {
        if (tabView.Active)
            return;

        // The first tab's lower border lies 1 below its start, so a start of 0 gives -1, which is
        // raised to 0.
        _targetScrollPosition = MathF.Max(0, tabView.MinBorder);
        // Lit by hand, because locked tabs do not follow the strip.
        foreach (var tab in _tabsView)
            tab.Active = tab == tabView;
        SetMoving(true);
    }

    private void SetMoving(bool moving)
    {
        _moving = moving;
        layout.LockProductScroll.Active = moving;
        foreach (var tab in _tabsView)
            tab.Locked = moving;
    }

    private void SetTabsLayoutActive(bool active)
    {
        layout.TabsContentSizeFitter.Enabled = active;
        layout.TabsLayoutGroup.Enabled = active;
    }
}
