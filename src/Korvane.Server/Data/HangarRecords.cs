/*
 * Holds the shapes of the parameter files on perks, abilities, effects and consumables. A perk
 * tree nests branches, slots and levels, and its levels, chests and bonus point to abilities and
 * drops by id.
 */
namespace Korvane.Server.Data;

internal sealed record PerkTreeRecord(
    string PerkTreeId,
    IReadOnlyList<string> HelicopterTypes,
    IReadOnlyList<PerkBranch> Branches)
{
    public IReadOnlyList<PerkChest> Chests { get; init; } = [];

    public MasteryBonus? ExtraBonus { get; init; }
}

internal sealed record PerkBranch(int BranchIndex, IReadOnlyList<PerkSlot> Slots);

internal sealed record PerkSlot(int SlotIndex, IReadOnlyList<PerkLevel> Levels)
{
    public Requirements Requirements { get; init; } = new();

    /// <summary>
    /// Searches by LevelIndex, not by position: with levels 1 to 3, index 3 finds the last and 0
    /// gives null.
    /// </summary>
    public PerkLevel? Level(int index) => Levels.FirstOrDefault(level => level.LevelIndex == index);
}

internal sealed record PerkLevel(int LevelIndex, string AbilityId)
{
    public Bundle Cost { get; init; } = [];
}

internal sealed record PerkChest(int ChestId, Requirements Requirements, string DropId);

internal sealed record MasteryBonus(string AbilityId);

internal sealed record AbilityRecord(string Id, string? ActivationType = null)
{
    public IReadOnlyList<string> Effects { get; init; } = [];
}

/// <summary>
/// Triggers is untyped, so JSON of any form is accepted; null means that the effect has none.
/// </summary>
internal sealed record EffectRecord(string Id, string? StateEffect = null, EffectAmount? Value = null, object? Triggers = null);

internal sealed record EffectAmount(float Value = 0);

internal sealed record ConsumablesRecord(IReadOnlyList<ConsumableSlotRecord> Slots, IReadOnlyList<ConsumableRecord> Items);

internal sealed record ConsumableSlotRecord(string SlotId)
{
    public Requirements Requirements { get; init; } = new();
}

internal sealed record ConsumableRecord(string ItemId, string GroupId);
