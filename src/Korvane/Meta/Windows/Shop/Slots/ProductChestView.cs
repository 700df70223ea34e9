namespace Korvane.Meta.Windows.Shop;

public sealed class ProductChestLayout : ProductBaseLayout
{
    public required Label slotName { get; init; }
    public required Image guaranteedItemIcon { get; init; }
    public required Label guaranteedItemText { get; init; }
    public required Label guaranteedItemCount { get; init; }

    /// <summary>One for each possible drop.</summary>
    public required IReadOnlyList<Image> additionalSlots { get; init; }

    public required IReadOnlyList<Image> currencyIcon { get; init; }
    public required IReadOnlyList<Label> currencyCount { get; init; }

    /// <summary>Laid out anew once the slot is filled.</summary>
    public required IReadOnlyList<UiObject> Layouts { get; init; }
}

/// <summary>A chest with a summary of its contents. It is bought from its information window.</summary>
public sealed class ProductChestView(ProductChestLayout layout, UserPurchaseProduct product)
    : ProductBaseView<ProductChestLayout>(layout, product)
{
    public override void Init()
    {
        base.Init();
        Layout.slotName.Text = Product.Visual.Name;
        ShowPrice(Layout.currencyIcon, Layout.currencyCount);
        ShowContents(Product.Visual.VisualInfo);
        foreach (var part in Layout.Layouts)
            UiLayouts.RebuildNow(part);
    }

    public override void BuyProduct() =>
        WindowsService.Instance.ShowWindow<ChestInfoWindow>(WindowShowType.Default).Init(Product);

    // Everything is written even without a description, since the pooled slot last showed another chest.
    private void ShowContents(UserBaseProduct.VisualInfo? contents)
    {
        var guaranteed = ProductLooks.FindItem(contents?.GuaranteedDropItem.ItemId);
        Layout.guaranteedItemIcon.Sprite = guaranteed?.Icons?.IconRequirement;
        Layout.guaranteedItemText.Text = guaranteed?.Name ?? "";
        Layout.guaranteedItemCount.Text = guaranteed is null ? "" : $"{contents?.GuaranteedDropItem.MinCount}";

        foreach (var (index, slot) in Layout.additionalSlots.Index())
        {
            var drop = contents?.PossibleDropItems.ElementAtOrDefault(index);
            slot.Owner.Active = drop is not null;
            slot.ShowAtNativeSize(ProductLooks.FindItem(drop?.ItemId)?.Icons?.IconRequirement);
        }
    }
}
