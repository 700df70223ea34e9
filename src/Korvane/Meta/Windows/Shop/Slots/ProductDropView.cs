/*
 * Binds a box of random items to its shop slot. The title is written once, while the prices are
 * written again whenever the player's items change. A tap either buys at once or opens the
 * description window.
 */
namespace Korvane.Meta.Windows.Shop;

public sealed class ProductDropLayout : ProductBaseLayout
{
    public required IReadOnlyList<Label> Title { get; init; }
    public required IReadOnlyList<CurrencyLayout> Price { get; init; }
}

/// <summary>A box of random items. One that describes its contents is bought from that description.</summary>
public sealed class ProductDropView(ProductDropLayout layout, UserPurchaseProduct product)
    : ProductBaseView<ProductDropLayout>(layout, product)
{
    public override void Init()
    {
        base.Init();
        Layout.Title.SetText(Product.Visual.Name);
        UserItemsService.Instance.EventUserItemsUpdated += UpdatePrice;
        UpdatePrice();
    }

    /// <summary>
    /// Current may be null here, and then there is nothing to unsubscribe from.
    /// </summary>
    public override void Cleanup() => UserItemsService.Current?.EventUserItemsUpdated -= UpdatePrice;

    public override void BuyProduct()
    {
        if (Product.Visual.VisualInfo is null)
            base.BuyProduct();
        else
            WindowsService.Instance.ShowWindow<DropInfoWindow>(WindowShowType.Default).Init(Product);
    }

    /// <summary>
    /// The base method is not called: on success the opening of the chest takes the place of its
    /// notice.
    /// </summary>
    protected override void OnBuyProductComplete(bool result)
    {
        LoaderRequest.Hide();
        if (result)
            Product.OpenChest();
        else
            ProductPurchases.NotifyOfResult(false);
    }

    private void UpdatePrice() => ShowPrice(Layout.Price);
}
