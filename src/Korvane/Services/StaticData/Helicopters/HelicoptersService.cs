/*
 * Keeps the helicopter catalogue in memory, with two indexes derived from it. When the helicopters
 * section is posted, the handler empties the three tables, files the records by id, indexes the
 * items of their prices and then counts the levels of each type. The event is raised last, so its
 * listeners find the tables complete.
 */
namespace Korvane.Services.StaticData;

public sealed class HelicoptersService : CatalogueService
{
    public event Action? EventStaticDataUpdated;

    /// <summary>One record for each level of each helicopter.</summary>
    public Dictionary<string, HelicopterStaticParameters> Helicopters { get; } = [];

    /// <summary>The number of levels, by helicopter type.</summary>
    public Dictionary<string, int> MaxLevelHelicopters { get; } = [];

    /// <summary>For each item in a construction price, the first record whose price lists it.</summary>
    public Dictionary<string, string> HelicoptersIdByBlueprint { get; } = [];

    protected override bool InitImpl() => Observe(ConfigEvents.Helicopters, OnHelicoptersData);

    protected override void CleanupImpl()
    {
        Helicopters.Clear(helicopter => helicopter.Clear());
        MaxLevelHelicopters.Clear();
        HelicoptersIdByBlueprint.Clear();
    }

    private void OnHelicoptersData(Notification<ConfigEvents> notification)
    {
        // Add throws on an id that is already present, so the tables must be empty before a
        // section is read again.
        CleanupImpl();
        foreach (var helicopter in notification.Records(HelicopterStaticParameters.Parse))
        {
            Helicopters.Add(helicopter.Id, helicopter);
            foreach (var blueprint in helicopter.CostParameters?.Items ?? [])
                HelicoptersIdByBlueprint.TryAdd(blueprint.ItemId, helicopter.Id);
        }

        PresetMaxLevelHelicopters();
        EventStaticDataUpdated?.Invoke();
    }

    private void PresetMaxLevelHelicopters()
    {
        // A type is entered through its record of level 1, and one without such a record gets no
        // entry. Levels 1 to 3 of one type give 3; a second record of level 1 for it would make
        // Add throw.
        foreach (var first in Helicopters.Values.Where(helicopter => helicopter.LevelingParameters?.Level == 1))
        {
            if (first.Type.Length == 0)
                throw new InvalidDataException($"The helicopter {first.Id} has no \"type\".");

            MaxLevelHelicopters.Add(first.Type, Helicopters.Values.Count(helicopter => helicopter.Type == first.Type));
        }
    }
}
