/*
 * Takes a pooled slot for a product, chooses the view that fits both the slot's layout and the
 * product's type, and forwards updates, taps and item queries to it. Init must come first, because
 * it sets the layout that Select and Cleanup rely on. Cleanup ends the view, then gives the slot
 * back.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>A slot of the shop. It takes the template for its product's kind, and leaves the rest to that kind's view.</summary>
public sealed class ProductView : IView<ProductBaseLayout>
{
    private readonly UserBaseProduct _product;
    private readonly UiObject _parent;
    private readonly bool _showPrice;
    private readonly bool _enable;
    private readonly ProductVisualType _visualKey;
    private ProductBaseView? _view;

    private ProductView(UserBaseProduct product, UiObject parent, bool showPrice, bool enable)
    {
        _product = product;
        _parent = parent;
        _showPrice = showPrice;
        _enable = enable;
        // The visual type picks the prefab, so a product without one is refused here and not later
        // in Init.
        _visualKey = product.Visual.Visual?.VisualType
            ?? throw new ArgumentException($"{product.Id} has no looks.", nameof(product));
    }

    public ProductBaseLayout Layout
    {
        get => field ?? throw new InvalidOperationException("The slot is not initialised.");
        private set;
    }

    public static ProductView Create(UserBaseProduct baseProduct, UiObject parent, bool showPrice, bool enable) =>
        new(baseProduct, parent, showPrice, enable);

    public UserBaseProduct GetProduct() => _product;

    /// <summary>The column that the slot stands in.</summary>
    public UiObject GetParent() => _parent;

    public void Init()
    {
        Create();
        // Comes after Create, which assigns the layout that holds the button.
        Layout.Button.Clicked += BuyProduct;
    }

    public void Update(float dt) => _view?.Update(dt);

    public void Cleanup()
    {
        // The view goes first, while its slot is still its own; the release comes last because the
        // pool may then lend the slot to another product.
        _view?.Cleanup();
        Layout.Button.Clicked -= BuyProduct;
        ResourceManager.Release(Layout.Owner);
    }

    public void BuyProduct() => _view?.BuyProduct();

    public bool CheckItem(string itemId, bool checkDrop) => _view?.CheckItem(itemId, checkDrop) ?? false;

    public void Select(bool value)
    {
        foreach (var picture in Layout.Icon)
            picture.IsLayerEnabled = value;
    }

    private void Create()
    {
        var slot = (UiObject)ResourceManager.PoolOf(ResourcesList.ProductPrefabs[_visualKey]).Take(_parent);
        // The column takes the width of its slot and keeps its own height.
        _parent.SizeDelta = _parent.SizeDelta with { X = slot.SizeDelta.X };
        Layout = slot.Get<ProductBaseLayout>();
        Layout.Button.Enabled = _enable;
        foreach (var price in Layout.PriceContainer)
            price.Active = _showPrice;

        FillSlot();
        // A pooled slot may come back with its highlight still on.
        Select(false);
    }

    // A product that does not suit its template leaves the slot as it is.
    private void FillSlot()
    {
        // Both halves must match: a gift layout with a purchase product gives null, and then taps
        // and updates do nothing and CheckItem answers false.
        _view = (Layout, _product) switch
        {
            (ProductGiftLayout layout, UserGiftProduct gift) => new ProductGiftView(layout, gift),
            (ProductDropLayout layout, UserPurchaseProduct drop) => new ProductDropView(layout, drop),
            (ProductChestLayout layout, UserPurchaseProduct chest) => new ProductChestView(layout, chest),
            (ProductPurchaseLayout layout, UserPurchaseProduct pack) => new ProductPurchaseView(layout, pack),
            (ProductOfferLayout layout, UserPurchaseProduct offer) => new ProductOfferView(layout, offer),
            _ => null,
        };
        _view?.Init();
    }
}
