/*
 * Draws a special offer in a store slot: name, sale badge, price, countdown and a few reward
 * icons. The offer is looked up by the product's id, and it supplies the countdown and the window
 * that a tap opens. Reward icons are created on demand and reused afterwards.
 */
using Korvane.Meta.Windows.Offers;

namespace Korvane.Meta.Windows.Shop;

/// <summary>A special offer on show in the store. A tap opens the offer's own window.</summary>
public sealed class ProductOfferView(ProductOfferLayout layout, UserPurchaseProduct product)
    : ProductBaseView<ProductOfferLayout>(layout, product)
{
    private const int MostRewardIcons = 4;

    private Readout TimeLeft => field ??= Readout.TimeLeft(Layout.timeLabel);

    /// <summary>
    /// Looked up anew on each read, and null when no offer has that id; callers read it once and
    /// test it.
    /// </summary>
    private UserSpecialOfferParameters? Offer => PlayerStateService.Instance.UserSpecialOffersService.OfferForId(Product.Id);

    public override void Init()
    {
        base.Init();
        Layout.label.Text = Product.Visual.Name;
        ProductLooks.ShowSale(Product, Layout.saleFrame, Layout.saleLabel);
        ShowTimeLeft();
        ShowRewardIcons();
        ShowPrice(Layout.currencyIcon, Layout.currencyCount);
    }

    public override void Update(float dt) => ShowTimeLeft();

    public override void BuyProduct()
    {
        if (Offer is { } offer)
            SpecialOfferFactory.Show(offer.OfferId, WindowsService.Instance.TopModal?.StatisticKey);
    }

    public override bool CheckItem(string itemId, bool checkDrop) => false;

    private void ShowTimeLeft()
    {
        var offer = Offer;
        Layout.timeFrame.Active = offer is { IsActive: true };
        if (offer is { IsActive: true })
            TimeLeft.Show((int)offer.TimeToEnd);
    }

    private void ShowRewardIcons()
    {
        var items = RewardIds().Select(ProductLooks.FindItem).OfType<ItemParameters>().OrderBy(item => item.UiOrder).ToList();
        var frame = Layout.additionalFrame;
        // Six rewards and one icon left in the pooled frame add three icons, up to the limit of
        // four. The loop below hides icons beyond the number of rewards.
        while (frame.Children.Count < Math.Min(items.Count, MostRewardIcons))
            Layout.itemPrefab.Instantiate(frame);

        foreach (var (index, child) in frame.Children.Index())
        {
            child.Active = index < items.Count;
            var icons = items.ElementAtOrDefault(index)?.Icons;
            child.Get<ProductOfferRewardItemLayout>().itemIcon.ShowAtNativeSize(icons?.IconStoreReward ?? icons?.IconRequirement);
        }
    }

    /// <summary>
    /// Item rewards win over the described drops. The guaranteed drop goes first, though UiOrder
    /// then decides the order, and ids without a known item are dropped.
    /// </summary>
    private IEnumerable<string?> RewardIds() => Product switch
    {
        { Rewards: { Type: UserPurchaseProduct.RewardsParameters.Types.Item } rewards } => rewards.Items.Select(item => item.Id),
        { Visual.VisualInfo: { } info } => info.PossibleDropItems.Prepend(info.GuaranteedDropItem).Select(drop => drop.ItemId),
        _ => [],
    };
}
