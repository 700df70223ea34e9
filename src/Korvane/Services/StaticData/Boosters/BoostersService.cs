namespace Korvane.Services.StaticData;

public sealed class BoostersService : CatalogueService
{
    public Dictionary<string, BoosterParameters> Boosters { get; } = [];

    protected override bool InitImpl() => Observe(ConfigEvents.Boosters, OnStaticParametersData);

    protected override void CleanupImpl() => Boosters.Clear();

    private void OnStaticParametersData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        Boosters.AddAll(notification.Records(BoosterParameters.Parse), booster => booster.ItemId);
    }
}

/// <param name="Value">Seconds that one booster takes off a timer.</param>
public sealed record BoosterParameters(string ItemId, int Value)
{
    public static BoosterParameters Parse(JsonObject json) => new(json.Identifier("item_id"), json.GetValue<int>("value"));
}
