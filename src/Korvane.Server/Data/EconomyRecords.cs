/*
 * Holds the shapes of the economy's parameter files: items, exchanges, boosters, generators,
 * player levels, purchases, gifts and drop trees. GameData loads them, mostly into catalogues by
 * id. Values that depend on the player's level derive from Tier and are picked with Tier.For.
 */
using System.Text.Json;

namespace Korvane.Server.Data;

internal sealed record ItemRecord(string Id, ItemVisual Visual)
{
    public IReadOnlyList<ItemTier> Params { get; init; } = [];

    /// <summary>Counts by its presence, whatever its value.</summary>
    public JsonElement CannotExceedLimit { get; init; }

    /// <summary>
    /// An absent key leaves the default JsonElement, whose kind is Undefined. Even a false in the
    /// file therefore caps the item.
    /// </summary>
    public bool IsCapped => CannotExceedLimit.ValueKind != JsonValueKind.Undefined;
}

/// <param name="Name">The key of a text.</param>
internal sealed record ItemVisual(string Name);

internal sealed record ItemTier(int MaxCount) : Tier;

internal sealed record ExchangeRecord(string ItemId, ExchangePrice Price);

internal sealed record ExchangePrice(string ItemId, int Amount = 0)
{
    /// <summary>
    /// A missing, zero or negative Amount gives 1, while 25 stays 25.
    /// </summary>
    public int Rate => Math.Max(1, Amount);
}

/// <param name="Value">The seconds that one booster takes off a timer.</param>
internal sealed record BoosterRecord(string ItemId, int Value);

internal sealed record GeneratorRecord(string BuildingId, string ItemId, IReadOnlyList<GeneratorTier> Params, int AutoCollect = 0)
{
    public bool IsAutomatic => AutoCollect != 0;

    /// <summary>
    /// With tiers for levels 1 to 5 and 6 to 10, level 7 gets the second, and so does level 12, as
    /// the highest. Only an empty Params throws.
    /// </summary>
    public GeneratorTier At(int level) =>
        Tier.For(Params, level) ?? throw new InvalidDataException($"The generator of {BuildingId} has no values.");
}

internal sealed record GeneratorTier(int Period, int Quantity, int Pool = 0) : Tier;

internal sealed record PlayerLevelRecord(int Level, int Experience, LevelRewards? Rewards = null);

internal sealed record LevelRewards(IReadOnlyList<ItemCount> Items);

/// <summary>
/// Its amount is called Count where ItemAmount has Cost, so Bundle.Of does not accept it.
/// </summary>
internal sealed record ItemCount(string Id, int Count);

internal sealed record PurchaseRecord(string Id, ItemAmount Cost, PurchaseRewards Rewards);

internal sealed record PurchaseRewards(PurchaseRewardKind Type = PurchaseRewardKind.Item, string DropId = "")
{
    public IReadOnlyList<ItemAmount> Items { get; init; } = [];
}

internal enum PurchaseRewardKind
{
    Item,
    Drop,
}

internal sealed record GiftRecord(string Id, string DropId, int DelayAfterConsumeSec, int DelayInitialSec = 0);

internal sealed record DropTreeRecord(string Id, DropNode Drop);

/// <param name="Rolls">How many children are drawn by their weights. Without it every child drops.</param>
internal sealed record DropNode(
    string? ItemId = null,
    int Min = 1,
    int Max = 0,
    int? Rolls = null,
    double Weight = 1,
    double Chance = 1)
{
    /// <summary>
    /// Children are nodes themselves, to any depth; an empty list ends a branch.
    /// </summary>
    public IReadOnlyList<DropNode> Nodes { get; init; } = [];
}
