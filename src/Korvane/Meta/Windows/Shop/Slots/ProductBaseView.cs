namespace Korvane.Meta.Windows.Shop;

/// <summary>Fills the slot of one kind of product, and answers a tap on it.</summary>
public abstract class ProductBaseView : IView
{
    public abstract void Init();

    public virtual void Cleanup() { }

    public virtual void Update(float dt) { }

    public abstract void BuyProduct();

    /// <summary>Whether the product gives the item or, with <paramref name="checkDrop"/>, may give it.</summary>
    public virtual bool CheckItem(string itemId, bool checkDrop) => false;
}

/// <summary>The slot of a product that has a price.</summary>
public abstract class ProductBaseView<TLayout>(TLayout layout, UserPurchaseProduct product) : ProductBaseView
    where TLayout : ProductBaseLayout
{
    protected TLayout Layout => layout;

    protected UserPurchaseProduct Product => product;

    public override void Init() => layout.Icon.SetSprite(product.Visual.Visual?.Icon);

    public override void BuyProduct() => product.BuyOrOfferLacking(OnBuyProductComplete);

    public override bool CheckItem(string itemId, bool checkDrop) =>
        product.CheckItemInList(itemId) || (checkDrop && product.CheckItemInDrop(itemId));

    protected virtual void OnBuyProductComplete(bool result)
    {
        LoaderRequest.Hide();
        ProductPurchases.NotifyOfResult(result);
    }

    protected void ShowPrice(IEnumerable<CurrencyLayout> prices)
    {
        foreach (var price in prices)
            price.Init(product);
    }

    protected void ShowPrice(IEnumerable<Image> icons, IEnumerable<Label> counts)
    {
        counts.SetText((product.Cost?.Value ?? 0).ToString());
        var currency = ProductLooks.FindItem(product.Cost?.Id)?.Icons?.IconRequirement;
        foreach (var icon in icons)
        {
            icon.Sprite = currency;
            icon.Owner.Active = currency is not null;
        }
    }
}
