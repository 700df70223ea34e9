namespace Korvane.Meta.Windows.Shop;

/// <summary>What the shop's slots and windows share in presenting products.</summary>
internal static class ProductLooks
{
    extension(ItemParameters item)
    {
        public string Name => item.VisualParameters?.Name ?? "";

        public int UiOrder => item.VisualParameters?.UiOrder ?? 0;

        public ItemVisualSettings? Icons => item.VisualParameters?.VisualSettings;
    }

    /// <summary>Null for an item that the catalogue does not know.</summary>
    public static ItemParameters? FindItem(string? id) => StaticDataService.Instance.ItemsService.ItemForId(id);

    /// <summary>Shows the frame only for a product that is on sale.</summary>
    public static void ShowSale(UserBaseProduct? product, SceneObject frame, Label label)
    {
        var sale = product?.Visual.RawSaleLabel;
        frame.Active = !string.IsNullOrEmpty(sale);
        if (frame.Active)
            label.Text = LocalizationService.FormattedStringWithKey("code_ui_sale_label", sale);
    }

    public static void ShowAtNativeSize(this Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    public static void ShowCost(this ButtonBuyLayout button, UserPurchaseProduct product)
    {
        if (product.Cost is { } cost)
            button.ShowRequirements(UserItemsService.Instance.ItemForType(cost.Id), cost.Value);
        button.SetActive(true);
    }
}
