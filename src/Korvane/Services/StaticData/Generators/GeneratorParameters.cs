namespace Korvane.Services.StaticData;

/// <summary>What a building produces.</summary>
public sealed class GeneratorParameters(JsonObject json)
{
    public string BuildingId { get; } = json.Identifier("building_id");
    public string ItemId { get; } = json.Reference("item_id");

    /// <summary>Whether the product goes straight to the player rather than into the building's store.</summary>
    public bool AutoCollect { get; } = json.GetValue<int>("auto_collect") != 0;

    public List<GeneratorValue> Values { get; } = json.Records("params", GeneratorValue.Parse).SortedByLevel();

    public static GeneratorParameters Parse(JsonObject json) => new(json);

    public GeneratorValue GetValueForPlayerLevel(int level) =>
        Values.ForLevel(level) ?? throw new InvalidDataException($"The generator of {BuildingId} has no \"params\".");
}

/// <param name="Pool">The capacity of the building's store.</param>
/// <param name="Border">The amount from which the store can be collected.</param>
/// <param name="Period">Seconds in which <paramref name="Quantity"/> is produced.</param>
public sealed record GeneratorValue(int Pool, float Border, int Period, int Quantity, PlayerLevelRequirements? Requirements)
    : IPlayerLevelValue
{
    public static GeneratorValue Parse(JsonObject json)
    {
        var pool = json.GetValue<int>("pool");
        return new(pool, json.GetValue<float>("border") * pool, json.GetValue<int>("period"), json.GetValue<int>("quantity"),
            json.Record("requirements", PlayerLevelRequirements.Parse));
    }
}
