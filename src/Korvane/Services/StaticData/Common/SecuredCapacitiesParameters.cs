/*
 * Turns a JSON array into a list of item ids, each paired with a capacity.
 */
namespace Korvane.Services.StaticData;

public sealed record SecuredCapacityParameters(string ItemId, int Capacity)
{
    public static SecuredCapacityParameters Parse(JsonObject json) =>
        new(json.Reference("item_id"), json.GetValue<int>("capacity"));
}

public sealed class SecuredCapacitiesParameters(JsonArray json)
{
    /// <summary>
    /// Built once from the array; the list itself can be changed by whoever holds this object.
    /// </summary>
    public List<SecuredCapacityParameters> SecuredCapacities { get; } = [.. json.Records(SecuredCapacityParameters.Parse)];

    public static SecuredCapacitiesParameters Parse(JsonArray json) => new(json);
}
