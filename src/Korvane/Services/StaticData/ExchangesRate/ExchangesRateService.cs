namespace Korvane.Services.StaticData;

/// <summary>What a shortfall of an item can be paid with.</summary>
public sealed class ExchangesRateService : CatalogueService
{
    private readonly Dictionary<string, ExchangeItemParameters> _rates = [];

    public ExchangeItemParameters? ExchangeItemParametersForItemId(string? itemId) => _rates.Find(itemId);

    protected override bool InitImpl() => Observe(ConfigEvents.ExchangesRate, OnExchangesRateUpdate);

    protected override void CleanupImpl() => _rates.Clear();

    private void OnExchangesRateUpdate(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        _rates.AddAll(notification.Records(ExchangeItemParameters.Parse), rate => rate.ItemId);
    }
}

public sealed record ExchangeItemParameters(string ItemId, ExchangeItemParameters.Price PriceParameters)
{
    public static ExchangeItemParameters Parse(JsonObject json)
    {
        var price = json.Nested("price");
        return new(json.Identifier("item_id"), new Price(price.Reference("item_id"), price.GetValue<int>("amount")));
    }

    /// <param name="Amount">For fuel, how much one unit of the price buys; for a blueprint, what one costs.</param>
    public readonly record struct Price(string ItemId, int Amount);
}
