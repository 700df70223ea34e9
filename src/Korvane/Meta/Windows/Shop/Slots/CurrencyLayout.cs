namespace Korvane.Meta.Windows.Shop;

/// <summary>An amount beside its item's icon.</summary>
public sealed class CurrencyLayout : Behaviour
{
    public required Image Icon { get; init; }
    public required Label Value { get; init; }

    /// <summary>Shows the product's price, if it has one.</summary>
    public void Init(UserPurchaseProduct product)
    {
        if (product.Cost is { } cost)
            InitVirtual(ProductLooks.FindItem(cost.Id), cost.Value);
    }

    public void InitVirtual(ItemParameters? itemParameters, int value)
    {
        Icon.Owner.Active = itemParameters is not null;
        if (itemParameters?.Icons is { } icons)
            Icon.Sprite = icons.IconRequirement;
        Value.Text = value.ToString();
    }
}
