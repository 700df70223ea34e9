using System.Globalization;

namespace Korvane.Services.Statistics;

/// <summary>Writes the properties of one event, in the order of the calls.</summary>
internal sealed class EventProperties
{
    private const int SlotIdsPerBlock = 1000;

    public JsonObject Json { get; } = [];

    public EventProperties Add(string key, JsonNode? value)
    {
        Json.Add(key, value);
        return this;
    }

    /// <summary>Always written with a fraction, which is how the endpoint tells it from a duration in whole seconds.</summary>
    public EventProperties AddTimeLeft(float seconds) =>
        Add("time", JsonNode.Parse((seconds > 0 ? seconds : 0).ToString("0.0######", CultureInfo.InvariantCulture)));

    /// <summary>Adds nothing without a list; an empty list gives empty arrays.</summary>
    public EventProperties AddSpeedUpDataCost(IEnumerable<(string, int)>? costs) =>
        costs is null ? this : AddAmounts("spend", costs);

    public EventProperties FillSpendResources(IEnumerable<ItemCost>? costs) =>
        AddAmounts("spend", (costs ?? []).Select(cost => (cost.ItemId, cost.Cost)));

    public EventProperties FillSpendResources(IReadOnlyDictionary<string, int> costs) => AddAmounts("spend", Pairs(costs));

    public EventProperties AddCollected(IEnumerable<(string, int)> rewards) => AddAmounts("collect", rewards);

    public EventProperties AddCollected(IReadOnlyDictionary<string, int> rewards) => AddAmounts("collect", Pairs(rewards));

    public EventProperties AddLeague()
    {
        var league = UserLeagueService.Instance;
        return Add("league_id", league.LeagueConfigId)
            .Add("league_season", league.LeagueSeason)
            .Add("league_bucket", league.LeagueBucketId);
    }

    public EventProperties AddPlace(UserTowerParameters tower) =>
        Add("block_id", BlockOf(tower.SlotId)).Add("block_slot_id", tower.SlotId);

    public EventProperties AddTower(UserTowerParameters tower) =>
        Add("tower_id", tower.TowerId).Add("tower_level", tower.GetStaticData().LevelingParameters?.Level);

    // Not every map numbers its slots with their block's id in the thousands, so the map is asked first.
    private static int BlockOf(int slotId) =>
        StaticDataService.Instance.MapsService.SlotParametersForSlotId(slotId)?.BlockId
        ?? slotId / SlotIdsPerBlock * SlotIdsPerBlock;

    private static IEnumerable<(string, int)> Pairs(IReadOnlyDictionary<string, int> amounts) =>
        amounts.Select(amount => (amount.Key, amount.Value));

    private EventProperties AddAmounts(string prefix, IEnumerable<(string ItemId, int Count)> amounts)
    {
        JsonArray types = [], counts = [];
        foreach (var (itemId, count) in amounts)
        {
            types.Add((JsonNode?)itemId);
            counts.Add((JsonNode)count);
        }

        return Add($"{prefix}_resources_type", types).Add($"{prefix}_resources_count", counts);
    }
}
