/*
 * Mirrors the player's generators from the Generators section, keyed by generator id. A
 * notification removes, then updates or adds, and Add chooses the kind of generator from the
 * static record. That record is found through the player's building, so UserBuildingsService has
 * to know the building before an entry for its generator arrives.
 */
using Korvane.Meta.Views;

namespace Korvane.Services.UserData;

/// <summary>The generators of the player's buildings.</summary>
public sealed class GeneratorBuildingService : Service<GeneratorBuildingService>
{
    private readonly OrderedDictionary<int, IGenerator> _generators = [];

    /// <summary>The base answers with the view that it makes for the new generator.</summary>
    public event Func<IGenerator, GeneratorView?>? EventGeneratorCreated;

    /// <summary>Raised while the generator still runs.</summary>
    public event Action<int>? EventGeneratorRemoved;

    public IReadOnlyList<int> AllGenerationsId() => _generators.Keys;

    public IGenerator? GeneratorForId(int generatorId) => _generators.GetValueOrDefault(generatorId);

    public IGenerator? GeneratorForBuildingId(int buildingId) =>
        _generators.Values.FirstOrDefault(generator => generator.BuildingId == buildingId);

    /// <summary>
    /// If several generators make the item, the one added first wins; without a match the result is
    /// null.
    /// </summary>
    public IGenerator? GeneratorForItemType(string? itemType) =>
        _generators.Values.FirstOrDefault(generator => generator.ItemType == itemType);

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.Generators, UpdateGenerator);

    /// <summary>
    /// Each generator needs its Cleanup: an AutoGeneratorBuilding listens to UserItemsService,
    /// which would otherwise keep it alive and go on calling it.
    /// </summary>
    protected override void CleanupImpl() => _generators.Clear(generator => generator.Cleanup());

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void UpdateGenerator(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        section.Removed<int>().ForEach(Remove);
        foreach (var entry in section.Upserted())
        {
            var id = entry.GetValue<int>("generator_id");
            if (GeneratorForId(id) is { } generator)
                generator.UpdateData(entry);
            else
                Add(id, entry);
        }
    }

    private void Remove(int id)
    {
        // An id that is not known is ignored, and no event is raised for it.
        if (GeneratorForId(id) is not { } generator)
            return;

        EventGeneratorRemoved?.Invoke(id);
        generator.Cleanup();
        _generators.Remove(id);
    }

    private void Add(int id, JsonObject entry)
    {
        // The entry names the player's own building, while the static record goes by that
        // building's BuildingId, hence two lookups. If no record is found, nothing is stored, so a
        // later entry with the same generator id comes here and tries again.
        var building = PlayerStateService.Instance.UserBuildingsService.BuildingForId(entry.GetValue<int>("building_id"));
        if (StaticDataService.Instance.GeneratorsService.GeneratorForBuildingId(building?.BuildingId) is not { } record)
        {
            Log.Error($"The generator {id} belongs to no building that produces anything.");
            return;
        }

        // With AutoCollect the output goes straight into the player's items; otherwise it gathers
        // in a store that must be collected.
        IGenerator generator = record.AutoCollect
            ? new AutoGeneratorBuilding(id, record, entry)
            : new GeneratorBuilding(id, record, entry);
        _generators.Add(id, generator);
        // Raised after the generator is stored, so that a handler can look it up. The view that
        // the handler returns is not used here.
        EventGeneratorCreated?.Invoke(generator);
    }
}
