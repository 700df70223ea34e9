/*
 * Mirrors the server's section of the player's helicopters and counts which can be upgraded or
 * built. Each section passes through UpdateHelicopters, which removes, then updates or creates,
 * then spreads the mastery bonuses over all helicopters and refreshes the counts. Prices for
 * building are kept by helicopter type, filled once from the catalogue, and checked again whenever
 * the player's items change. CleanupImpl empties this data, and TearDownImpl leaves the events.
 */
namespace Korvane.Services.UserData;

/// <summary>The player's helicopters, and how many the hangar could upgrade or build right now.</summary>
public sealed class UserHelicoptersService : Service
{
    // By helicopter type; the types that the player owns are taken out.
    private readonly Dictionary<string, ConstructionHelicopterModel> _constructionHelicopterModels = [];
    /// <summary>
    /// Stops the prices from being filled again. Otherwise a change of items would bring back the
    /// types that the player owns, as only UpdateHelicopters takes them out.
    /// </summary>
    private bool _hasConstructableInit;

    /// <summary>Raised before the helicopter's abilities have been applied to its parameters.</summary>
    public event Action<UserHelicopter>? EventUserHelicopterCreated;

    public event Action<string>? EventUserHelicopterRemoved;

    public event Action<int>? EventUpgradableHelicopterCount;

    public event Action<int>? EventConstructableHelicopterCount;

    public OrderedDictionary<string, UserHelicopter> Helicopters { get; } = [];

    /// <summary>One ability for each mastered helicopter. Every helicopter has them all, repeats included.</summary>
    public List<string> ExtraBonusAbilities { get; } = [];

    public int CountUpgradableHelicopters { get; private set; }

    public int CountConstructionHelicopters { get; private set; }

    private static Dictionary<string, HelicopterStaticParameters> Catalogue =>
        StaticDataService.Instance.HelicoptersService.Helicopters;

    private static IEnumerable<string?> VisualPaths => Catalogue.Values.Select(record => record.VisualParameters?.VisualKey);

    /// <summary>
    /// Also false for a type that the player owns, because its price is no longer in the
    /// dictionary.
    /// </summary>
    public bool CanConstructHelicopterForType(string? type) => _constructionHelicopterModels.Find(type)?.CanConstruction ?? false;

    public void PreloadVisualSettings() => VisualAssets.PreloadModels<HelicopterVisualSettings>(VisualPaths);

    public void UnloadVisualSettings() => VisualAssets.UnloadModels<HelicopterVisualSettings>(VisualPaths);

    protected override bool InitImpl()
    {
        UserItemsService.Instance.EventUserItemsUpdated += InstanceOnEventUserItemsUpdated;
        InstanceOnEventUserItemsUpdated();
        return SectionHubs.Observe(PlayerStateEvents.PlayerHelicopters, UpdateHelicopters);
    }

    protected override void CleanupImpl()
    {
        // Cleanup takes each helicopter off the catalogue's events, which would otherwise keep it
        // alive and updating after it has left the dictionary.
        Helicopters.Clear(helicopter => helicopter.Cleanup());
        _hasConstructableInit = false;
        _constructionHelicopterModels.Clear();
    }

    protected override void TearDownImpl()
    {
        UserItemsService.Current?.EventUserItemsUpdated -= InstanceOnEventUserItemsUpdated;
        SectionHubs.Leave(this);
    }

    private void UpdateHelicopters(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        // Removals go first, so that when a level-up sends the old id and the new one together,
        // the old helicopter is gone before the new one is announced.
        section.Removed<string>().ForEach(Remove);
        foreach (var entry in section.Upserted())
        {
            if (entry.GetValue<string>("helicopter_id") is { } id)
                Upsert(id, entry);
        }

        // The list must be complete before any helicopter applies it, since one mastered tree
        // gives its bonus to all of them.
        RefreshExtraBonusAbilities();
        RefreshAvailableAbilities();
        // Has to run before the owned types are taken out, or filling the prices would put them
        // back.
        UpdateCreatableHelicopters();
        foreach (var helicopter in Helicopters.Values)
            _constructionHelicopterModels.Remove(helicopter.Type);

        CountUpgradableHelicopters = Helicopters.Values.Count(helicopter => helicopter.CanUpgrade());
        EventUpgradableHelicopterCount?.Invoke(CountUpgradableHelicopters);
        // Counts again now that the owned types are gone, and raises the event with the result.
        InstanceOnEventUserItemsUpdated();
    }

    private void Remove(string id)
    {
        if (!Helicopters.TryGetValue(id, out var helicopter))
            return;

        helicopter.Cleanup();
        // Raised while the helicopter is still in Helicopters but already cleaned up, so its perk
        // tree has no slots left for a listener to read.
        EventUserHelicopterRemoved?.Invoke(id);
        Helicopters.Remove(id);
    }

    private void Upsert(string id, JsonObject entry)
    {
        if (Helicopters.TryGetValue(id, out var helicopter))
        {
            helicopter.UpdateData(entry);
        }
        else if (Catalogue.ContainsKey(id))
        {
            helicopter = new UserHelicopter(entry, id);
            // Added before the event is raised, so a listener can already find it by id.
            Helicopters.Add(id, helicopter);
            EventUserHelicopterCreated?.Invoke(helicopter);
        }
        else
        {
            Log.Error($"Unknown helicopter {id}");
        }
    }

    private void RefreshExtraBonusAbilities()
    {
        ExtraBonusAbilities.Clear();
        foreach (var helicopter in Helicopters.Values)
        {
            if (helicopter.PerkTree is { ExtraBonus: true } tree && tree.GetStaticData().ExtraBonus is { } bonus)
                ExtraBonusAbilities.Add(bonus.AbilityId);
        }
    }

    private void RefreshAvailableAbilities()
    {
        foreach (var helicopter in Helicopters.Values)
            helicopter.RefreshAvailableAbilities(ExtraBonusAbilities);
    }

    private void UpdateCreatableHelicopters()
    {
        if (_hasConstructableInit)
            return;

        foreach (var record in Catalogue.Values)
        {
            // A record without a price cannot be built, so its type gets no model from it.
            if (record.CostParameters is not { } price)
                continue;

            var model = new ConstructionHelicopterModel();
            price.Items.ForEach(item => model.AddItemToConstruction(item.ItemId, item.Cost));
            // Several records can share a type, one for each level; the first priced one met sets
            // the price and later ones are ignored.
            _constructionHelicopterModels.TryAdd(record.Type, model);
        }

        // Stays false while the catalogue yields no prices, so the next call tries again.
        _hasConstructableInit = _constructionHelicopterModels.Count > 0;
    }

    private void InstanceOnEventUserItemsUpdated()
    {
        UpdateCreatableHelicopters();
        foreach (var model in _constructionHelicopterModels.Values)
            model.UpdateConstructionStatus();

        CountConstructionHelicopters = _constructionHelicopterModels.Values.Count(model => model.CanConstruction);
        EventConstructableHelicopterCount?.Invoke(CountConstructionHelicopters);
    }

    /// <summary>The price of a helicopter that the player does not own yet.</summary>
    private sealed class ConstructionHelicopterModel
    {
        private readonly Dictionary<string, int> _items = [];

        public bool CanConstruction { get; private set; }

        /// <summary>
        /// An item listed twice needs the larger amount, not the sum: 50 and then 80 asks for 80.
        /// </summary>
        public void AddItemToConstruction(string itemId, int count) =>
            _items[itemId] = Math.Max(count, _items.GetValueOrDefault(itemId));

        /// <summary>
        /// Every item must be held in full. A price with no items counts as met, because All is
        /// true for an empty collection.
        /// </summary>
        public void UpdateConstructionStatus() =>
            CanConstruction = _items.All(item => UserItemsService.Instance.AmountOf(item.Key) >= item.Value);
    }
}
