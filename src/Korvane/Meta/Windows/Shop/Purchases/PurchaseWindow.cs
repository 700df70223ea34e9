/*
 * Carries the sale of one product from display to answer. A subclass calls Sell, which subscribes
 * to the product and draws it; the buy button then sends the purchase, and the answer leads to the
 * subclass's OnBought or to a failure notice.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>A dialog that sells one product, whose price it keeps coloured by what the player holds.</summary>
public abstract class PurchaseWindow<TLayout> : BoundWindow<TLayout> where TLayout : PurchaseLayout
{
    protected UserPurchaseProduct? PurchaseProduct { get; private set; }

    protected ItemsPlateView ItemsPlate => field ??= new(Layout.ItemsPlateLayout);

    protected override (Button, Action)[] Bindings =>
        [(Layout.CloseBack, OnClose), (Layout.CancelButton, OnClose), (Layout.BuyHardButton.Button, OnBuyHard)];

    protected override bool HidesHud => false;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        ItemsPlate.Init();

        // There is nothing to buy until the opener has named a product.
        Layout.NormalState.Active = false;
        Layout.BuyHardButton.SetActive(false);
    }

    protected override void OnUpdate(float dt) => ItemsPlate.Update(dt);

    protected override void OnCleanup()
    {
        // The product is null if the opener never named one. Otherwise the handler must go, or
        // later updates would draw into a closed window.
        PurchaseProduct?.OnUpdateProduct -= OnUpdateProduct;
        ItemsPlate.Cleanup();
    }

    /// <summary>
    /// Call it once per opening, as it does not drop the subscription to an earlier product.
    /// </summary>
    protected void Sell(UserPurchaseProduct product)
    {
        PurchaseProduct = product;
        product.OnUpdateProduct += OnUpdateProduct;
        OnUpdateProduct(product);
    }

    protected virtual void OnUpdateProduct(UserPurchaseProduct product)
    {
        Layout.BuyHardButton.ShowCost(product);
        Layout.NormalState.Active = true;
    }

    protected abstract void OnBought(UserPurchaseProduct product);

    protected void OnClose()
    {
        // The answer to a purchase can come after the player has closed the window.
        if (IsOpen)
            Close();
    }

    private void OnBuyHard() => PurchaseProduct?.BuyOrOfferLacking(OnBuyComplete);

    private void OnBuyComplete(bool result)
    {
        // Buy raised the loader, so it is hidden for either result.
        LoaderRequest.Hide();
        if (result && PurchaseProduct is { } product)
            OnBought(product);
        else
            ProductPurchases.NotifyOfResult(false);
    }
}
