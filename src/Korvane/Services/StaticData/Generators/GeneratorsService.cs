/*
 * Finds what a building produces. The result holds values for several ranges of player level, from
 * which GetValueForPlayerLevel picks one.
 */
namespace Korvane.Services.StaticData;

public sealed class GeneratorsService : CatalogueService
{
    private readonly Dictionary<string, GeneratorParameters> _generators = [];

    /// <param name="id">The id of one level of a building, not its type.</param>
    public GeneratorParameters? GeneratorForBuildingId(string? id) => _generators.Find(id);

    protected override bool InitImpl() => Observe(ConfigEvents.Generators, OnGeneratorData);

    protected override void CleanupImpl() => _generators.Clear();

    private void OnGeneratorData(Notification<ConfigEvents> notification)
    {
        // Without this, a building whose generator was dropped from the section would go on
        // producing by the old record.
        CleanupImpl();
        _generators.AddAll(notification.Records(GeneratorParameters.Parse), generator => generator.BuildingId);
    }
}
