namespace Korvane.Server.Accounts;

/// <summary>Something that a builder works on. The work ends only when the player completes it.</summary>
internal class Timed
{
    /// <summary>When the work can be completed; null once it is.</summary>
    public int? FinishTs { get; set; }

    public bool IsDone => FinishTs is null;
}

/// <summary>One level of a tower or building. An upgrade replaces it with a new one under a new id.</summary>
internal abstract class Structure : Timed
{
    public required int Id { get; init; }
    public required string RecordId { get; init; }

    /// <summary>What the player earns by completing it.</summary>
    public int Experience { get; init; }
}

internal sealed class Tower : Structure
{
    /// <summary>Null while it is in the stash.</summary>
    public int? SlotId { get; set; }
}

internal sealed class Building : Structure
{
    public required int SlotId { get; init; }

    /// <summary>What its generator has made and the player has not collected.</summary>
    public int Pool { get; set; }

    /// <summary>When its generator delivers next.</summary>
    public int PeriodEnd { get; set; }
}

internal sealed class Helicopter
{
    public required string RecordId { get; set; }

    /// <summary>Counts towards the next level only.</summary>
    public int Experience { get; set; }

    public List<Perk> Perks { get; init; } = [];
    public List<int> OpenedChests { get; init; } = [];

    public int PerkLevel(PerkBranch branch, PerkSlot slot) =>
        Perks.Find(perk => (perk.Branch, perk.Slot) == (branch.BranchIndex, slot.SlotIndex))?.Level ?? 0;

    public void SetPerkLevel(PerkBranch branch, PerkSlot slot, int level)
    {
        Perks.RemoveAll(perk => (perk.Branch, perk.Slot) == (branch.BranchIndex, slot.SlotIndex));
        Perks.Add(new(branch.BranchIndex, slot.SlotIndex, level));
    }
}

internal sealed record Perk(int Branch, int Slot, int Level);

/// <param name="Items">What the next collection gives.</param>
internal sealed record Gift(int CollectedAt, Bundle Items);

/// <summary>The latest showing of a special offer.</summary>
/// <param name="CreatedAt">Tells one showing from the next, so it stays the same when the clock is corrected.</param>
internal sealed record Offer(int CreatedAt, int EndsAt, Bundle Rewards, bool Bought = false);

internal sealed record WaitingReward(int CreatedAt, Bundle Items);

internal sealed class TaskSlot
{
    /// <summary>Null while the slot cools down.</summary>
    public string? TaskId { get; set; }

    public int Progress { get; set; }
    public int NextTaskAt { get; set; }

    /// <summary>The day, counted from 1970, for which <see cref="TasksThatDay"/> counts.</summary>
    public int Day { get; set; }

    public int TasksThatDay { get; set; }
}
