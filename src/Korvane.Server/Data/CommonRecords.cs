namespace Korvane.Server.Data;

internal static class ItemIds
{
    public const string Fuel = "fuel";
    public const string Coins = "currency_soft";
    public const string Gems = "currency_hard";
    public const string Reputation = "reputation";
}

/// <summary>Amounts by item id, in the order in which they were first added.</summary>
internal sealed class Bundle : OrderedDictionary<string, int>
{
    public static Bundle Of(IEnumerable<ItemAmount> items) =>
        new Bundle().With(items.Select(i => KeyValuePair.Create(i.Id, i.Cost)));

    public Bundle With(string itemId, int amount)
    {
        if (amount > 0)
            this[itemId] = this.GetValueOrDefault(itemId) + amount;
        return this;
    }

    public Bundle With(IEnumerable<KeyValuePair<string, int>> items)
    {
        foreach (var (itemId, amount) in items)
            With(itemId, amount);
        return this;
    }
}

internal sealed record ItemAmount(string Id, int Cost);

internal sealed record Price
{
    public IReadOnlyList<ItemAmount> Items { get; init; } = [];

    public Bundle ToBundle() => Bundle.Of(Items);
}

internal sealed record LevelRange(int MinLevelOfPlayer = 0, int MaxLevelOfPlayer = int.MaxValue)
{
    public bool Contains(int level) => MinLevelOfPlayer <= level && level <= MaxLevelOfPlayer;
}

/// <summary>Values that hold for a range of player levels.</summary>
internal abstract record Tier
{
    public LevelRange Requirements { get; init; } = new();

    /// <summary>The tier of a level; a level outside every range gets the highest tier.</summary>
    public static T? For<T>(IEnumerable<T> tiers, int level) where T : Tier
    {
        var sorted = tiers.OrderBy(tier => tier.Requirements.MinLevelOfPlayer).ToList();
        return sorted.Find(tier => tier.Requirements.Contains(level)) ?? sorted.LastOrDefault();
    }
}

/// <summary>A first build, or the step from one level to the next.</summary>
internal sealed record Step(int Time = 0, int Experience = 0, int BuildLimit = 99, string? To = null)
{
    public Price Cost { get; init; } = new();
}

internal sealed record Leveling(int Level = 0, int Power = 0);

internal sealed record Requirements(int PlayerLevel = 0, int HelicopterLevel = 0, int UnlockBlockId = -1, int UnlockSlotId = -1)
{
    public IReadOnlyList<BuildingLevel> Buildings { get; init; } = [];

    public SlotChoice Slot { get; init; } = new([]);
}

internal sealed record BuildingLevel(string Type, int Level);

internal sealed record SlotChoice(IReadOnlyList<SlotKind> Types);

internal enum SlotKind
{
    Normal,
    Extra,
}

/// <summary>One level of a helicopter, tower or building.</summary>
internal sealed record UnitRecord(string Id, string Type, Leveling Leveling)
{
    public Requirements Requirements { get; init; } = new();

    public Step? Construction { get; init; }

    public Step? Upgrading { get; init; }

    public int FuelPerBattle { get; init; }
}
