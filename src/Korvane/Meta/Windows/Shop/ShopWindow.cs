namespace Korvane.Meta.Windows.Shop;

/// <summary>The store's catalogue as one strip of slots, in groups that the tabs above it name.</summary>
public sealed class ShopWindow : BoundWindow<ShopLayout>
{
    private readonly List<ProductGroupView> _groupViews = [];
    private ShopTabsView? _shopTabsView;

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, OnBackClick)];

    protected override bool CoversBase => true;

    private static ShopService Store => StaticDataService.Instance.ShopService;

    private ItemsPlateView ItemsPlate => field ??= new(Layout.ItemsPlateLayout);

    private ShopTabsView Tabs => _shopTabsView ??= new(this, Layout);

    /// <summary>Only those that have a slot to show.</summary>
    public IReadOnlyList<ProductGroupView> GetGroupViews() => _groupViews;

    /// <summary>Highlights only the slots that give an item, and scrolls to the first of them.</summary>
    /// <param name="itemId">The item wanted.</param>
    /// <param name="checkDrop">Whether a chance of the item counts too.</param>
    public void SelectProductForItem(string itemId, bool checkDrop)
    {
        ProductView? first = null;
        foreach (var slot in _groupViews.SelectMany(group => group.GetProducts()))
        {
            var isWanted = slot.CheckItem(itemId, checkDrop);
            slot.Select(isWanted);
            if (isWanted)
                first ??= slot;
        }

        if (first is not null)
            UpdateProductScroll(first);
    }

    public void UpdateProductScroll(ProductView view)
    {
        UiLayouts.RebuildNow();
        Layout.ProductScroll.HorizontalPosition = GetProductScrollNormalizedPosition(view);
    }

    /// <summary>The position, from 0 to 1, that brings a slot's column as near to the left edge as it can come.</summary>
    public float GetProductScrollNormalizedPosition(ProductView view)
    {
        var column = view.GetParent();
        return Layout.ProductScroll.PositionAt(column.LocalPosition.X - column.Size.X / 2 - Layout.ProductsLayoutGroup.Spacing);
    }

    protected override string GetPrefabPath() => ResourcesList.UiShopWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        ItemsPlate.Init();
        ItemsPlate.ActiveButtons(false);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Store.EventShopSlotChanged += OnShopSlotChanged;
        UserProductService.Instance.OnUpdateProducts += OnUpdateProducts;

        RebuildShop();
        Layout.ProductScroll.HorizontalPosition = 0;

        var windows = WindowsService.Instance;
        StatisticEvents.ShopOpened(windows.GetPrevWindow()?.StatisticKey ?? windows.GetHud()?.StatisticKey);
    }

    protected override void OnUpdate(float dt)
    {
        foreach (var group in _groupViews)
            group.Update(dt);
        ItemsPlate.Update(dt);
        Tabs.Update(dt);
    }

    protected override void OnHide()
    {
        Store.EventShopSlotChanged -= OnShopSlotChanged;
        UserProductService.Instance.OnUpdateProducts -= OnUpdateProducts;
        base.OnHide();
        CleanupStrip();
        StatisticEvents.ShopClosed();
    }

    protected override void OnCleanup()
    {
        ItemsPlate.Cleanup();
        Tabs.Cleanup();
    }

    private void OnBackClick() => Close();

    private void OnShopSlotChanged(ShopService store) => RebuildShop();

    private void OnUpdateProducts(UserProductService products) => RebuildStrip();

    private void RebuildShop()
    {
        RebuildStrip();

        // The tabs measure where their groups lie.
        UiLayouts.RebuildNow();
        Tabs.Cleanup();
        Tabs.ShowTabs();
    }

    private void RebuildStrip()
    {
        CleanupStrip();
        foreach (var name in Store.Groups)
        {
            if (!Store.ShopProductsInGroups.TryGetValue(name, out var entries))
                continue;

            var group = new ProductGroupView(name, Layout.ProductsLayoutGroup);
            group.Place(entries);
            if (group.Active)
                _groupViews.Add(group);
        }
    }

    private void CleanupStrip()
    {
        foreach (var group in _groupViews)
            group.Cleanup();
        _groupViews.Clear();
    }
}
