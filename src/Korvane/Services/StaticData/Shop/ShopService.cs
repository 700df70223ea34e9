namespace Korvane.Services.StaticData;

/// <summary>The layout of the store: the section's slots, and the special offers for as long as they are active.</summary>
public sealed class ShopService : CatalogueService
{
    private UserSpecialOffersService? _offers;
    private bool _shopSlotChanged;

    /// <summary>Raised at most once a frame.</summary>
    public event Action<ShopService>? EventShopSlotChanged;

    /// <summary>In display order. A slot of any other group is held but not shown.</summary>
    public List<string> Groups { get; } = [];

    public OrderedDictionary<string, ShopProductParametersBase> ShopProducts { get; } = [];

    /// <summary>The slots of each group that has any, in display order.</summary>
    public Dictionary<string, List<ShopProductParametersBase>> ShopProductsInGroups { get; } = [];

    public void Update(float dt)
    {
        if (_shopSlotChanged)
        {
            _shopSlotChanged = false;
            EventShopSlotChanged?.Invoke(this);
        }
    }

    protected override bool InitImpl()
    {
        _offers = PlayerStateService.Instance.UserSpecialOffersService;
        _offers.EventOfferDeactivated += OnOfferDeactivated;
        _offers.EventOfferActivated += OnOfferActivated;
        return Observe(ConfigEvents.Shop, OnShopData);
    }

    protected override void CleanupImpl()
    {
        Groups.Clear();
        ShopProducts.Clear();
        ShopProductsInGroups.Clear();
    }

    protected override void TearDownImpl()
    {
        base.TearDownImpl();
        _offers?.EventOfferDeactivated -= OnOfferDeactivated;
        _offers?.EventOfferActivated -= OnOfferActivated;
    }

    private void OnShopData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        var json = notification.Data as JsonObject;
        Groups.AddRange(json.Member("groups").PlainValues<string>());
        foreach (var product in json.Records("slots", ShopProductParameters.Parse))
            Add(product);

        // An offer announces itself only once, so those that are running have to be put back.
        foreach (var offer in _offers?.ActiveOffers() ?? [])
            OnOfferActivated(offer);

        _shopSlotChanged = true;
    }

    private void OnOfferActivated(UserSpecialOfferParameters? offer)
    {
        if (offer is { ShowInStore: true } && !ShopProducts.ContainsKey(offer.OfferId))
            Add(ShopOfferProductParameters.Create(offer.OfferId, offer.OfferId, offer.StoreGroup ?? "", offer.StoreSlot));
    }

    private void OnOfferDeactivated(UserSpecialOfferParameters? offer)
    {
        if (offer is null || !ShopProducts.Remove(offer.OfferId, out var product))
            return;

        var group = ShopProductsInGroups[product.Group];
        group.Remove(product);
        if (group.Count == 0)
            ShopProductsInGroups.Remove(product.Group);

        _shopSlotChanged = true;
    }

    private void Add(ShopProductParametersBase product)
    {
        ShopProducts.Add(product.GetId(), product);
        if (!ShopProductsInGroups.TryGetValue(product.Group, out var group))
            ShopProductsInGroups.Add(product.Group, group = []);

        group.Insert(group.FindLastIndex(other => other.Slot <= product.Slot) + 1, product);
        _shopSlotChanged = true;
    }
}
