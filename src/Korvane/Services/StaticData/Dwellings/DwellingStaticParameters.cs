using Korvane.Services.StaticData.Dwellings;

namespace Korvane.Services.StaticData;

/// <summary>A kind of house: it has no part in the economy, but can be destroyed in battle.</summary>
public sealed class DwellingStaticParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public BuildingHealthParameters? HealthParameters { get; } = json.Record("health", BuildingHealthParameters.Parse);

    public DwellingDamageAfterDeathParameters? DwellingDamageAfterDeathParameters { get; } =
        json.Record("damage_after_death", DwellingDamageAfterDeathParameters.Parse);

    public static DwellingStaticParameters Parse(JsonObject json) => new(json);

    public void Clear() => HealthParameters?.Clear();
}
