/*
 * Works out which perks and chests a helicopter may have, and carries out research and chest
 * opening. The tree is fixed game data chosen by the helicopter's type, while progress, meaning
 * perk levels and opened chests, is kept on the helicopter itself. Research and OpenChest rely on
 * the same queries that list what is open or ready, so a change to OpenSlots or ReadyChests also
 * changes what a request may do.
 */
namespace Korvane.Server.Rules;

/// <summary>The perk trees of the helicopters, with their chests and mastery.</summary>
internal sealed class Perks(Player player)
{
    public PerkTreeRecord? TreeOf(Helicopter helicopter)
    {
        var type = player.Hangar.RecordOf(helicopter).Type;
        return player.Data.PerkTrees.FirstOrDefault(tree => tree.HelicopterTypes.Contains(type));
    }

    /// <summary>The slots whose level the helicopter has reached and whose predecessor is researched.</summary>
    public IEnumerable<PerkSlot> OpenSlots(Helicopter helicopter, PerkBranch branch)
    {
        // The walk must follow SlotIndex because it stops at the first gap. With perk levels 2, 0,
        // 0 and a sufficient helicopter level, it yields the first two slots: the researched one
        // and the next to research.
        foreach (var slot in branch.Slots.OrderBy(slot => slot.SlotIndex))
        {
            if (!HasLevel(helicopter, slot.Requirements))
                yield break;

            yield return slot;
            if (helicopter.PerkLevel(branch, slot) == 0)
                yield break;
        }
    }

    public IEnumerable<PerkChest> ReadyChests(Helicopter helicopter) => (TreeOf(helicopter)?.Chests ?? [])
        .Where(chest => HasLevel(helicopter, chest.Requirements) && !helicopter.OpenedChests.Contains(chest.ChestId));

    /// <summary>At the highest level, with every perk at its highest.</summary>
    public bool IsMastered(Helicopter helicopter) =>
        player.Hangar.RecordOf(helicopter).Upgrading is null && !LevelsLeft(helicopter).Any();

    /// <summary>What is not researched yet, whether or not the helicopter has the level for it.</summary>
    public IEnumerable<PerkLevel> LevelsLeft(Helicopter helicopter) =>
        from perk in SlotsOf(helicopter)
        from level in perk.Slot.Levels
        where level.LevelIndex > helicopter.PerkLevel(perk.Branch, perk.Slot)
        select level;

    /// <summary>
    /// A type without a tree yields nothing here, so for such a helicopter IsMastered depends on
    /// its upgrades alone.
    /// </summary>
    public IEnumerable<(PerkBranch Branch, PerkSlot Slot)> SlotsOf(Helicopter helicopter) =>
        from branch in TreeOf(helicopter)?.Branches ?? []
        from slot in branch.Slots
        select (branch, slot);

    /// <summary>Its own perks, and the bonus of every mastered helicopter in the hangar.</summary>
    public IEnumerable<AbilityRecord> AbilitiesOf(Helicopter helicopter)
    {
        var own = SlotsOf(helicopter).Select(perk => perk.Slot.Level(helicopter.PerkLevel(perk.Branch, perk.Slot))?.AbilityId);
        var bonuses = player.Account.Helicopters.Where(IsMastered).Select(master => TreeOf(master)?.ExtraBonus?.AbilityId);
        // OfType drops the nulls left by missing levels, trees and bonuses. Repeated ids stay: two
        // mastered helicopters that share a tree bring its bonus twice.
        return own.Concat(bonuses).OfType<string>().Select(id => player.Data.Abilities[id]);
    }

    /// <summary>
    /// Without a match, FirstOrDefault gives a pair of nulls, which the pattern rejects.
    /// </summary>
    public (PerkBranch Branch, PerkSlot Slot) Find(Helicopter helicopter, int branchIndex, int slotIndex) =>
        SlotsOf(helicopter).FirstOrDefault(perk => perk.Branch.BranchIndex == branchIndex && perk.Slot.SlotIndex == slotIndex)
            is ({ } branch, { } slot)
            ? (branch, slot)
            : throw Refusal.Unknown("perk", $"branch {branchIndex}, slot {slotIndex}");

    public void Research(string helicopterId, int branchIndex, int slotIndex, int levelIndex, bool buyMissing)
    {
        var helicopter = player.Hangar[helicopterId];
        var (branch, slot) = Find(helicopter, branchIndex, slotIndex);
        var level = slot.Level(levelIndex) ?? throw Refusal.Unknown("perk level", levelIndex);
        Refusal.Unless(OpenSlots(helicopter, branch).Contains(slot), "The perk is locked.");
        // OpenSlots also includes slots already researched, so this test keeps levels in sequence:
        // from level 2 only 3 is accepted. Both tests precede the payment, so a refused request
        // costs nothing.
        Refusal.Unless(levelIndex == helicopter.PerkLevel(branch, slot) + 1, "That is not the perk's next level.");
        player.Wallet.PayBlueprints(level.Cost, buyMissing);
        helicopter.SetPerkLevel(branch, slot, levelIndex);
        player.Tasks.Count(Counter.PerksResearched, helicopterTypes: [player.Hangar.RecordOf(helicopter).Type]);
    }

    public Bundle OpenChest(string helicopterId, int chestId)
    {
        var helicopter = player.Hangar[helicopterId];
        // A chest that is unknown, above the helicopter's level or already opened gets the same
        // refusal.
        var chest = ReadyChests(helicopter).FirstOrDefault(chest => chest.ChestId == chestId)
            ?? throw Refusal.Conflict($"Chest {chestId} cannot be collected.");
        helicopter.OpenedChests.Add(chestId);
        return player.Wallet.Add(player.Drops.Roll(chest.DropId));
    }

    private bool HasLevel(Helicopter helicopter, Requirements requirements) =>
        player.Hangar.RecordOf(helicopter).Leveling.Level >= requirements.HelicopterLevel;
}
