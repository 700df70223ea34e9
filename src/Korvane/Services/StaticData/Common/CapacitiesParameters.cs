namespace Korvane.Services.StaticData;

public sealed record CapacityParameters(string ItemId, float SecuredShare)
{
    public static CapacityParameters Parse(JsonObject json) =>
        new(json.Reference("item_id"), json.GetValue<float>("secured_share"));
}

public sealed class CapacitiesParameters(JsonArray json)
{
    public List<CapacityParameters> Capacities { get; } = [.. json.Records(CapacityParameters.Parse)];

    public static CapacitiesParameters Parse(JsonArray json) => new(json);
}
