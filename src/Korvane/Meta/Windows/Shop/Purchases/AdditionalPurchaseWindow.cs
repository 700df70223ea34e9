/*
 * Finds a pack for a shortage of soft currency and sells it through the base window. OnInit starts
 * in the no-pack state, and Init leaves it only when the item is supported and a pack exists, so
 * each early return keeps that state on screen.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>Offers the pack of coins that covers what the player lacks. Other shortages it can only point out.</summary>
public sealed class AdditionalPurchaseWindow : PurchaseWindow<AdditionalPurchaseLayout>
{
    private const string UnknownAmount = "???";

    public void Init(UserItem? targetItem, int lacking)
    {
        if (targetItem is null)
            return;

        if (targetItem.Type != StaticItems.CurrencySoft)
        {
            Log.Error($"Unsupported item for this window: {targetItem.Type}");
            return;
        }

        var pack = UserProductService.Instance.GetSuitableUserProduct(targetItem.Type, lacking, UserProductTypes.VirtualPurchase);
        if (pack is null)
            return;

        // Sell turns on the normal state and the buy button, so only this one is switched here.
        Layout.NoPackState.Active = false;
        Layout.NeedItemValue.Text = $"<b>{AmountIn(pack, targetItem.Type)?.ToString() ?? UnknownAmount}</b>";
        Layout.NeedItemIcon.ShowRequirementIcon(targetItem);
        Sell(pack);
    }

    protected override string GetPrefabPath() => ResourcesList.UiAdditionalPurchaseWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        base.OnInit(template, args);
        Layout.NoPackState.Active = true;
    }

    protected override void OnBought(UserPurchaseProduct product)
    {
        ProductPurchases.NotifyOfResult(true);
        OnClose();
    }

    /// <summary>
    /// Null when the rewards are of another type or lack the item. If the item is listed as 100 and
    /// then 50, the result is 50, not the sum.
    /// </summary>
    private static int? AmountIn(UserPurchaseProduct pack, string itemId) =>
        pack.Rewards is { Type: UserPurchaseProduct.RewardsParameters.Types.Item } rewards
            ? rewards.Items.FindLast(item => item.Id == itemId)?.Value
            : null;
}
