using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Meta.Windows.Offers;

/// <summary>A bundle on sale for a time. Its arguments are the offer's id and the place it was opened from.</summary>
public abstract class SpecialOfferBaseWindow<TLayout> : BoundWindow<TLayout> where TLayout : SpecialOfferBaseLayout
{
    private string? _fromStatisticKey;

    protected UserSpecialOfferParameters? Offer { get; private set; }

    protected UserPurchaseProduct? Product { get; private set; }

    /// <summary>In the order in which the interface lists items.</summary>
    protected List<RewardItem> Rewards { get; private set; } = [];

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, OnClose), (Layout.BuyHardButton.Button, OnBuyHard)];

    protected override bool HidesHud => false;

    private List<ItemView> RewardItems { get; } = [];

    private Readout TimeLeft => field ??= Readout.TimeLeft(Layout.TimerText);

    protected override void OnInit(SceneObject template, object?[] args)
    {
        Offer = PlayerStateService.Instance.UserSpecialOffersService.OfferForId(args.FirstOrDefault() as string);
        Product = UserProductService.Instance.Products.Find(Offer?.OfferId) as UserPurchaseProduct;
        Rewards = [.. (Offer?.Rewards ?? []).OrderBy(reward => ProductLooks.FindItem(reward.Id)?.UiOrder ?? 0)];
        _fromStatisticKey = args.ElementAtOrDefault(1)?.ToString();

        // The pooled template still shows the last offer's price.
        Layout.BuyHardButton.ShowRequirements(null, 0);
        if (Product is not null)
        {
            Product.OnUpdateProduct += OnUpdateProduct;
            OnUpdateProduct(Product);
        }

        ShowOfferVisual();
        ShowProductVisual();
    }

    protected override void OnShow()
    {
        base.OnShow();
        StatisticEvents.OfferViewed(Offer?.OfferId, _fromStatisticKey);
        UiLayouts.RebuildNow(Layout.DescriptionRect);
    }

    protected override void OnUpdate(float dt)
    {
        UpdateOfferTimer();

        // The purchase itself ends the offer too, and then closes the window when it has the rewards to show.
        if (NetworkService.Instance.ServerTime >= Offer?.EndedAt || Offer is { IsActive: false } && !LoaderRequest.IsShown)
            OnClose();
    }

    protected override void OnCleanup()
    {
        Product?.OnUpdateProduct -= OnUpdateProduct;
        RewardItems.ClearRewardCards();
    }

    /// <summary>Hides the request loader in the end. The window is closed by now if the offer ended meanwhile.</summary>
    protected abstract void OnBuyComplete(bool result);

    protected void OnClose()
    {
        if (!IsOpen)
            return;

        Close();
        StatisticEvents.OfferClosed(Offer?.OfferId);
    }

    protected BonusCaseWindow ShowBoughtRewards()
    {
        var chest = BonusCaseWindow.Open(SkipType.chest_offer);
        chest.Show(Rewards, chestPath: null);
        return chest;
    }

    private void OnUpdateProduct(UserPurchaseProduct product) => Layout.BuyHardButton.ShowCost(product);

    private void ShowOfferVisual()
    {
        UpdateOfferTimer();
        if (Offer?.VisualSettings is { } looks)
            Layout.Background.Sprite = looks.BackgroundWindow;
        Layout.TitleText.Text = Offer?.Title ?? "";
        Layout.DescriptionText.Text = Offer?.Description ?? "";
        ProductLooks.ShowSale(Product, Layout.DicountValueObject, Layout.DicountValueText);
    }

    private void ShowProductVisual()
    {
        foreach (var (id, count) in Rewards)
            RewardItems.AddRewardCard(id, count, Layout.RewardItems);
    }

    private void UpdateOfferTimer()
    {
        if (Offer is null)
            return;

        TimeLeft.Show((int)Offer.TimeToEnd);
        Layout.BuyHardButton.Button.Interactable = Offer.IsActive;
    }

    private void OnBuyHard()
    {
        StatisticEvents.OfferTapped(Offer?.OfferId, _fromStatisticKey);
        Product?.BuyOrOfferLacking(OnBuyComplete);
    }
}
