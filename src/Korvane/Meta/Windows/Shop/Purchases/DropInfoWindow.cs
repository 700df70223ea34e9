/*
 * Lists a product's possible drops in a table and sells the product. Init hands it to Sell, which
 * draws it at once and again at each product update, and each drawing rebuilds the table from
 * pooled lines. A successful purchase closes this window and opens the chest window with the
 * rewards. A subclass can swap the prefabs and extend ShowProductVisualInfo.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>Tells what a product may hold, sells it, and hands over to the chest window.</summary>
public class DropInfoWindow : PurchaseWindow<DropInfoLayout>
{
    private readonly List<DropInfoWindowTableLineLayout> _additionalItems = [];

    public void Init(UserPurchaseProduct purchaseProduct) => Sell(purchaseProduct);

    protected static string AtLeast(int count) =>
        LocalizationService.FormattedStringWithKey("ui_text_chest_reward_pattern", count);

    protected override string GetPrefabPath() => ResourcesList.UiDropInfoWindow;

    protected virtual string GetUiInfoTableLinePath() => ResourcesList.UiDropInfoTableLine;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        base.OnInit(template, args);
        ItemsPlate.SetEnabled(false);
        ItemsPlate.ActiveButtons(false);
    }

    protected override void OnCleanup()
    {
        base.OnCleanup();
        ReturnLines();
    }

    protected override void OnUpdateProduct(UserPurchaseProduct product)
    {
        base.OnUpdateProduct(product);
        ShowProductVisualInfo(product.Visual);
    }

    protected virtual void ShowProductVisualInfo(UserBaseProduct.VisualParameters visual)
    {
        Layout.Icon.Sprite = visual.Visual?.Icon;
        Layout.Title.Text = visual.Name;
        // Old lines go back first, or a table of 3 drops would have 6 lines after the second
        // update.
        ReturnLines();
        foreach (var drop in visual.VisualInfo?.PossibleDropItems ?? [])
        {
            if (ProductLooks.FindItem(drop.ItemId) is not { } item)
                continue;

            var line = ResourceManager.PoolOf(GetUiInfoTableLinePath()).Take<DropInfoWindowTableLineLayout>(Layout.PossibleItems);
            line.Set(item.Icons?.IconRequirement, item.Name, AtLeast(drop.MinCount));
            _additionalItems.Add(line);
        }

        // Done once, after the last line is in, so the sizes take in all the new texts and icons.
        UiLayouts.RebuildNow(Layout.PossibleItems);
    }

    protected override void OnBought(UserPurchaseProduct product)
    {
        // Does nothing if the player closed the window while waiting; the chest opens either way.
        OnClose();
        product.OpenChest();
        StatisticEvents.ChestOpened(product.Rewards?.Items, product.Rewards?.DropId, nameof(ChestType.shop));
    }

    private void ReturnLines()
    {
        foreach (var line in _additionalItems)
            ResourceManager.Release(line.Owner);
        // ReturnLines runs at both updates and cleanup, so a line kept here would be released
        // twice.
        _additionalItems.Clear();
    }
}
