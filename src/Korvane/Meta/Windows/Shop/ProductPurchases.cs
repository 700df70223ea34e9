using Korvane.Meta.Windows.Rewards;

namespace Korvane.Meta.Windows.Shop;

/// <summary>The steps of a purchase, wherever its button is.</summary>
internal static class ProductPurchases
{
    /// <summary>Asks the server behind the request loader, which the callback is to hide.</summary>
    public static void Buy(this UserBaseProduct product, Action<bool> onComplete)
    {
        LoaderRequest.Show();
        UserProductService.Instance.BuyProductForId(product.Id, onComplete);
    }

    /// <summary>A player who cannot pay is offered what is lacking instead, and nothing is sent.</summary>
    public static void BuyOrOfferLacking(this UserPurchaseProduct product, Action<bool> onComplete)
    {
        if (product.Cost is not { } cost || UserItemsService.Instance[cost.Id].CheckPrice(cost.Value))
            product.Buy(onComplete);
    }

    /// <summary>Shows what the purchase that has just been answered gave.</summary>
    public static void OpenChest(this UserPurchaseProduct product) =>
        BonusCaseWindow.Open(SkipType.chest_shop).Show(product.Rewards, product.Visual.Visual?.ChestModelPath);

    public static void NotifyOfResult(bool result) =>
        WarningWindow.Tell(result ? "code_ui_text_purchase_successful" : "code_ui_text_purchase_not_successful");
}
