namespace Korvane.Services.UserData;

/// <summary>A free product that comes back after each collection. It is hidden until the player state names it.</summary>
public sealed class UserGiftProduct : UserBaseProduct
{
    public UserGiftProduct(JsonObject json) : base(json)
    {
        InitDelay = json.GetValue<int>("delay_initial_sec");
        DelayAfterConsume = json.GetValue<int>("delay_after_consume_sec");
        DropId = json.GetValue<string>("drop_id");
        Disable();
    }

    public event Action<UserGiftProduct>? OnUpdateProduct;

    /// <summary>Seconds.</summary>
    public int InitDelay { get; }

    /// <summary>Seconds.</summary>
    public int DelayAfterConsume { get; }

    public string? DropId { get; }

    /// <summary>What the next collection gives.</summary>
    public List<ProductItemParameters> Items { get; } = [];

    public int LatestCollectionAt { get; set; }

    public int TimeToComplete => DelayAfterConsume + LatestCollectionAt - NetworkService.Instance.ServerTime;

    /// <summary>Unlike a construction, a gift is not ready at 0 but a second later.</summary>
    public bool HasComplete => TimeToComplete < 0;

    public override UserProductTypes GetProductType() => UserProductTypes.Gift;

    public void UpdateGift(JsonObject entry)
    {
        Disabled = false;
        ReadyToPay = true;
        LatestCollectionAt = entry.GetValue<int>("latest_collection_at");
        Items.Clear();
        Items.AddRange(ProductItemParameters.ParseCounts(entry["items"]));
        OnUpdateProduct?.Invoke(this);
    }

    /// <summary>Takes over what the player state gave the record that this one replaces.</summary>
    internal void Succeed(UserGiftProduct former)
    {
        Disabled = former.Disabled;
        ReadyToPay = former.ReadyToPay;
        LatestCollectionAt = former.LatestCollectionAt;
        Items.AddRange(former.Items);
    }
}
