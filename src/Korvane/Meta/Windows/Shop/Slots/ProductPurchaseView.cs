/*
 * Shows a pack's first reward and its price in a slot. The price is redrawn when the player's
 * items or the product itself change, through two subscriptions that Init makes and Cleanup must
 * undo.
 */
namespace Korvane.Meta.Windows.Shop;

public sealed class ProductPurchaseLayout : ProductBaseLayout
{
    public required IReadOnlyList<CurrencyLayout> Reward { get; init; }
    public required IReadOnlyList<CurrencyLayout> Price { get; init; }
}

/// <summary>A pack of coins, gems or fuel, bought with one tap.</summary>
public sealed class ProductPurchaseView(ProductPurchaseLayout layout, UserPurchaseProduct product)
    : ProductBaseView<ProductPurchaseLayout>(layout, product)
{
    public override void Init()
    {
        UserItemsService.Instance.EventUserItemsUpdated += OnUpdateUserItems;
        Product.OnUpdateProduct += ProductOnOnUpdateProduct;
        base.Init();
        // Only the first reward is shown, in each reward layout; a product without rewards leaves
        // them untouched.
        if (Product.Rewards?.Items is [var first, ..])
        {
            foreach (var reward in Layout.Reward)
                reward.InitVirtual(ProductLooks.FindItem(first.Id), first.Value);
        }

        OnUpdateUserItems();
    }

    public override void Cleanup()
    {
        UserItemsService.Current?.EventUserItemsUpdated -= OnUpdateUserItems;
        // Until this runs, the product keeps a reference to this view and would go on redrawing
        // the slot after its release.
        Product.OnUpdateProduct -= ProductOnOnUpdateProduct;
    }

    private void ProductOnOnUpdateProduct(UserPurchaseProduct updated) => OnUpdateUserItems();

    private void OnUpdateUserItems() => ShowPrice(Layout.Price);
}
