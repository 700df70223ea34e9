/*
 * Describes maps and raidable bases, both as their files spell them and as the rules use them.
 * GameData.ReadMaps follows LevelList to each LevelFile and joins its blocks and slots with their
 * UnlockTerms into BlockRecord and SlotRecord. A BotFile is reduced to a BaseLayout through its
 * Base property.
 */
using System.Text.Json.Serialization;

namespace Korvane.Server.Data;

/// <summary>What it takes to unlock a block or a slot.</summary>
internal sealed record UnlockTerms(int BlockId = 0, int SlotId = 0, int UnlockingTime = 0, SlotKind Type = SlotKind.Normal)
{
    public Requirements Requirements { get; init; } = new();

    public Price Cost { get; init; } = new();
}

/// <summary>
/// One shape serves two files: GameData takes only Blocks from the block file and only Slots from
/// the slot file.
/// </summary>
internal sealed record UnlockTermsGroup
{
    public IReadOnlyList<UnlockTerms> Blocks { get; init; } = [];

    public IReadOnlyList<UnlockTerms> Slots { get; init; } = [];
}

internal sealed record BlockRecord(int Id, int MapId, UnlockTerms Terms);

internal sealed record SlotRecord(int Id, int BlockId, int MapId, UnlockTerms Terms)
{
    /// <summary>
    /// A tower that lists only Extra does not fit a Normal slot, and one that lists no types fits
    /// none.
    /// </summary>
    public bool Takes(UnitRecord tower) => tower.Requirements.Slot.Types.Contains(Terms.Type);
}

internal sealed record LevelList([property: JsonPropertyName("Levels")] IReadOnlyList<string> Levels);

internal sealed record LevelFile(int Id, LevelFile.Map Level)
{
    public sealed record Map(IReadOnlyList<Block> Blocks);

    public sealed record Block(int Id, IReadOnlyList<Slot>? Slots = null);

    public sealed record Slot(int Id);
}

/// <summary>A base that can be raided.</summary>
internal sealed record BaseLayout(int MapId, IReadOnlyList<Placement> Buildings, IReadOnlyList<Placement> Towers);

internal sealed record Placement(string Id, int SlotId);

internal sealed record BotRecord(string Id, BaseLayout Base);

internal sealed record BotFile(BotFile.Content Template)
{
    public BaseLayout Base => new(Template.MapId, Template.Buildings.Placements, Template.Towers.Placements);

    public sealed record Content(int MapId, Section Buildings, Section Towers);

    public sealed record Section(IReadOnlyList<Entry> Upset)
    {
        /// <summary>
        /// A building's entry has a BuildingId and keeps it; a tower's has none and falls through
        /// to TowerId. The list is built anew at each call.
        /// </summary>
        public IReadOnlyList<Placement> Placements => [.. Upset.Select(e => new Placement(e.BuildingId ?? e.TowerId, e.SlotId))];
    }

    public sealed record Entry(int SlotId, string? BuildingId = null, string TowerId = "");
}
