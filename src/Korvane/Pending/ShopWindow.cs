/*
 * Shop window; selecting a product by item type, with or without a drop, has an empty body.
 */
namespace Korvane.Meta.Windows.Shop;

public sealed class ShopWindow : WindowView
{
    public void SelectProductForItem(string itemType, bool withDrop) { }

    protected override string GetPrefabPath() => ResourcesList.UiShopWindow;
}
