namespace Korvane.Services.UserData;

/// <summary>What the shop sells and gives away. The windows check prices beforehand, and the server takes them.</summary>
public sealed class UserProductService : Service<UserProductService>
{
    /// <summary>Raised when a section of the game parameters has rebuilt products.</summary>
    public event Action<UserProductService>? OnUpdateProducts;

    /// <summary>Purchases and gifts share one space of ids.</summary>
    public Dictionary<string, UserBaseProduct> Products { get; } = [];

    /// <summary>Whether a purchase or a collection is in flight. There is only ever one.</summary>
    public bool ProcessBuy { get; private set; }

    /// <summary>How many of the gifts that the shop shows can be collected now.</summary>
    public int ActiveGifts
    {
        get
        {
            var count = 0;
            foreach (var (id, product) in Products)
            {
                if (product is UserGiftProduct { Disabled: false, HasComplete: true } && Shop.ShopProducts.ContainsKey(id))
                    count++;
            }

            return count;
        }
    }

    private static ShopService Shop => StaticDataService.Instance.ShopService;

    /// <summary>The items that an answer lists for a product of that type.</summary>
    public static List<(string Id, int Count)> GetRewards(UserProductTypes type, JsonObject answer)
    {
        try
        {
            IEnumerable<JsonNode?> lists = type switch
            {
                UserProductTypes.VirtualPurchase => [answer["reward"]],
                UserProductTypes.Gift => (answer["player_state"]?["gifts"]).Objects().Select(gift => gift["items"]),
                _ => [],
            };
            return [.. lists.SelectMany(ProductItemParameters.ParseCounts).Select(item => (item.Id, item.Value))];
        }
        catch (Exception)
        {
            Log.Error("GetRewards has error!");
            return [];
        }
    }

    /// <summary>Buys a product or collects a gift. A failure is the caller's to show.</summary>
    public void BuyProductForId(string? id, Action<bool>? callback)
    {
        var product = Products.Find(id);
        if (ProcessBuy || product is null || product.GetProductType() == UserProductTypes.Unknown)
        {
            callback?.Invoke(false);
            return;
        }

        ProcessBuy = true;
        var type = product.GetProductType();
        if (type == UserProductTypes.Gift)
            NetworkService.Instance.CollectGift(id, OnAnswer);
        else
            NetworkService.Instance.BuyItem(id, OnAnswer);

        NetworkRequestErrorProcessingTypes OnAnswer(INetworkResponse response)
        {
            // A purchase that seems to have failed may have been made. The player must see that before buying again.
            NetworkService.Instance.ReloadIfInDoubt(response, () => Finish(response));
            return NetworkRequestErrorProcessingTypes.ErrorProcessed;
        }

        void Finish(INetworkResponse response)
        {
            var success = response.Error == ErrorType.Ok;
            if (success && Products.Find(id) is UserPurchaseProduct purchase)
                purchase.Rewards?.UpdateItems(response.DataAsJson);

            callback?.Invoke(success);
            ProcessBuy = false;
            if (success)
                SendStatistic(type, response.DataAsJson, product.Id);
        }
    }

    /// <summary>The smallest pack in the shop that covers what is lacking, or else the largest.</summary>
    public UserPurchaseProduct? GetSuitableUserProduct(string? itemId, int lacking, UserProductTypes productType)
    {
        var packs = (
            from slot in Shop.ShopProducts.Values
            let product = Products.Find(slot.GetPurchaseId()) as UserPurchaseProduct
            where product is not null && product.GetProductType() == productType
            let reward = product.Rewards?.Items.Find(item => item.Id == itemId)
            where reward is not null
            orderby reward.Value
            select (Product: product, Amount: reward.Value)).ToList();

        return packs.FirstOrDefault(pack => pack.Amount >= lacking, packs.LastOrDefault()).Product;
    }

    public void SendStatistic(UserProductTypes type, JsonObject? answer, string productId)
    {
        if (answer is null)
            return;

        switch (type, Products.Find(productId))
        {
            case (UserProductTypes.VirtualPurchase, UserPurchaseProduct { Cost: { } cost, Rewards: { } rewards }):
                StatisticEvents.ShopItemPurchased(GetRewards(type, answer), [(cost.Id, cost.Value)], rewards.DropId);
                break;
            case (UserProductTypes.VirtualPurchase, UserPurchaseProduct):
                Log.Error("SendStatistic has error!");
                break;
            case (UserProductTypes.Gift, UserGiftProduct gift):
                StatisticEvents.ShopGiftCollected(GetRewards(type, answer), gift.DropId);
                break;
        }
    }

    protected override bool InitImpl() =>
        SectionHubs.Observe(ConfigEvents.Purchases, OnPurchasesData)
        && SectionHubs.Observe(ConfigEvents.Gifts, OnGiftsData)
        && SectionHubs.Observe(PlayerStateEvents.PlayerGifts, OnPlayerGifts);

    protected override void CleanupImpl()
    {
        // A restart discards the queued requests, so their answers will not clear the flag.
        ProcessBuy = false;
        Products.Clear(product => product.Cleanup());
    }

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void OnPurchasesData(Notification<ConfigEvents> notification) =>
        BuildProducts(notification, json => new UserPurchaseProduct(json));

    private void OnGiftsData(Notification<ConfigEvents> notification) =>
        BuildProducts(notification, json => new UserGiftProduct(json));

    private void BuildProducts(Notification<ConfigEvents> notification, Func<JsonObject, UserBaseProduct> build)
    {
        if (notification.Data is not JsonArray section)
            return;

        foreach (var json in section.Objects())
        {
            if (json.GetValue<string>("id") is not { } id)
                continue;

            // The former record goes first, because it unloads the same assets that the new one loads.
            var former = Products.Find(id);
            former?.Cleanup();
            Products[id] = build(json);
            if ((Products[id], former) is (UserGiftProduct gift, UserGiftProduct formerGift))
                gift.Succeed(formerGift);
        }

        OnUpdateProducts?.Invoke(this);
    }

    private void OnPlayerGifts(Notification<PlayerStateEvents> notification)
    {
        foreach (var entry in (notification.Data as JsonNode).Objects())
            (Products.Find(entry.GetValue<string>("id")) as UserGiftProduct)?.UpdateGift(entry);
    }
}
