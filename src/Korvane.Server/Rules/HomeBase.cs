/*
 * Runs the map: unlocking sectors and pads, placing and upgrading towers and buildings, and the
 * timers on that work. A plot missing from the account's dictionaries is locked; one that is
 * present is either under work or done. Paid work is checked and charged, then given a finish
 * time. SpeedUp can bring that time forward, but the work ends only when Complete is called, which
 * also grants a structure's experience and counts tasks. Blocks, slots and towers under work share
 * a limited number of builders.
 */
namespace Korvane.Server.Rules;

/// <summary>The player's blocks, slots, towers and buildings, and the builders' work on them.</summary>
internal sealed class HomeBase(Player player)
{
    private Account Account => player.Account;

    private GameData Data => player.Data;

    public IEnumerable<BlockRecord> AllBlocks => Data.Blocks.Where(block => block.MapId == Account.MapId);

    public IEnumerable<SlotRecord> AllSlots => Data.Slots.Where(slot => slot.MapId == Account.MapId);

    public IEnumerable<SlotRecord> EmptySlots =>
        AllSlots.Where(slot => IsUnlocked(Account.Slots, slot.Id) && On(slot.Id) is null);

    /// <summary>
    /// Stashed towers do not count. A tower under work counts with the power of the level it is
    /// being raised to, because its record is set when work starts.
    /// </summary>
    public int Defence =>
        Account.Towers.Where(tower => tower.SlotId is not null).Sum(t => Data.Towers[t.RecordId].Leveling.Power);

    /// <summary>Buildings are upgraded without a builder.</summary>
    public int FreeBuilders => Data.Static.MaxConcurrentBuildings
        - Account.Blocks.Values.Concat(Account.Slots.Values).Concat(Account.Towers).Count(work => !work.IsDone);

    /// <summary>Whether nothing is left to unlock, build or upgrade at any level. No window upgrades buildings.</summary>
    public bool IsFinished =>
        SlotsToUnlock(Data.PlayerLevels.Count) + TowersToBuild(Data.PlayerLevels.Count) == 0
        && Account.Towers.All(tower => Data.Towers[tower.RecordId].Upgrading is null);

    /// <summary>One gem for each started minute, or nothing shortly before the end.</summary>
    public static int FinishNowPrice(int secondsLeft, int freeBorder) => secondsLeft < freeBorder ? 0 : (secondsLeft + 59) / 60;

    /// <summary>
    /// The id is checked against the map first, so an unknown sector and a locked one are refused
    /// differently.
    /// </summary>
    public Timed Block(int id) => Plot(Account.Blocks, OwnBlock(id).Id, "sector");

    public Timed Slot(int id) => Plot(Account.Slots, OwnSlot(id).Id, "pad");

    public Tower Tower(int id) => Account.Towers.Find(tower => tower.Id == id) ?? throw Refusal.Unknown("tower", id);

    public Building Building(int id) =>
        Account.Buildings.Find(building => building.Id == id) ?? throw Refusal.Unknown("building", id);

    public Structure? On(int slotId) =>
        Account.Towers.Find(tower => tower.SlotId == slotId) ?? (Structure?)Account.Buildings.Find(b => b.SlotId == slotId);

    /// <summary>
    /// Counts towers at any level, stashed ones included, so stashing a tower makes no room under
    /// the build limit.
    /// </summary>
    public int CountOf(string towerType) => Account.Towers.Count(tower => Data.Towers[tower.RecordId].Type == towerType);

    /// <summary>How many more slots can be unlocked without passing a player level.</summary>
    public int SlotsToUnlock(int level) => SlotsOpenAt(level).Count(slot => !Account.Slots.ContainsKey(slot.Id));

    /// <summary>How many more towers can be built without passing a player level.</summary>
    public int TowersToBuild(int level)
    {
        // Slots still locked count as free here, as long as the level would allow unlocking them.
        var free = SlotsOpenAt(level).Where(slot => On(slot.Id) is null).ToList();
        var freeBefore = free.Count;

        // The choosiest towers are placed first, so that no other takes the only slots that fit them.
        foreach (var tower in Data.Towers
            .Where(tower => tower.Requirements.PlayerLevel <= level)
            .OrderBy(tower => tower.Requirements.Slot.Types.Count))
        {
            // Records reached only by upgrading have no construction step, so their limit is 0 and
            // Take gets zero or less, which takes nothing.
            var allowed = (tower.Construction?.BuildLimit ?? 0) - CountOf(tower.Type);
            // With a limit of 3 and one owned, up to two fitting slots leave the list, and later
            // types choose from the rest.
            free = [.. free.Except(free.Where(slot => slot.Takes(tower)).Take(allowed))];
        }

        // The slots used up equal the towers placed: 5 free before and 2 after means 3.
        return freeBefore - free.Count;
    }

    /// <summary>How many more tower upgrades can be made without passing a player level.</summary>
    public int TowerUpgrades(int level) => Account.Towers.Select(tower => Data.Towers[tower.RecordId]).Sum(own =>
        Data.Towers.Count(record =>
            record.Type == own.Type && record.Leveling.Level > own.Leveling.Level && record.Requirements.PlayerLevel <= level));

    /// <summary>Gives all this finished and for nothing.</summary>
    public void Furnish(
        IEnumerable<int> blocks,
        IEnumerable<int> slots,
        IEnumerable<Placement> buildings,
        IEnumerable<Placement> towers)
    {
        // The ids must belong to the account's map, or OwnBlock and OwnSlot refuse. A fresh entry
        // has no finish time, and no builder, cost or experience is involved.
        foreach (var id in blocks)
            Account.Blocks[OwnBlock(id).Id] = new();
        foreach (var id in slots)
            Account.Slots[OwnSlot(id).Id] = new();
        foreach (var (recordId, slotId) in buildings)
        {
            var building = new Building { Id = Account.NextId(), RecordId = Data.Buildings[recordId].Id, SlotId = slotId };
            Account.Buildings.Add(building);
            player.Production.Start(building);
        }

        foreach (var (recordId, slotId) in towers)
            Account.Towers.Add(new() { Id = Account.NextId(), RecordId = Data.Towers[recordId].Id, SlotId = slotId });
    }

    public void UnlockBlock(int id)
    {
        var terms = OwnBlock(id).Terms;
        Unlock(Account.Blocks, id, terms, terms.Requirements.UnlockBlockId);
    }

    public void UnlockSlot(int id)
    {
        var slot = OwnSlot(id);
        // A pad needs its sector done, besides the pad before it that Unlock checks.
        Refusal.Unless(IsUnlocked(Account.Blocks, slot.BlockId), "The pad's sector is locked.");
        Unlock(Account.Slots, id, slot.Terms, slot.Terms.Requirements.UnlockSlotId);
    }

    public Tower BuildTower(int slotId, string recordId)
    {
        var record = Data.Towers.Requested(recordId);
        var step = record.Construction ?? throw Refusal.Conflict($"{recordId} is reached by upgrading.");
        RequirePlaceFor(record, slotId);
        // Only building is limited; an upgrade replaces a tower of the same type and skips this
        // check.
        var owned = CountOf(record.Type);
        Refusal.Unless(owned < step.BuildLimit, $"No more than {step.BuildLimit} towers of this type can be built.");
        return StartTower(record, step, slotId);
    }

    /// <summary>
    /// The upgraded tower is a new entry with a new id in the same slot, so callers must go on with
    /// the returned tower.
    /// </summary>
    public Tower UpgradeTower(int id)
    {
        var tower = Tower(id);
        var slotId = tower.SlotId ?? throw Refusal.Conflict("The tower is in the stash.");
        var (step, next) = NextLevel(tower, Data.Towers);
        Account.Towers.Remove(tower);
        return StartTower(next, step, slotId);
    }

    public void UpgradeBuilding(int id)
    {
        var building = Building(id);
        var (step, next) = NextLevel(building, Data.Buildings);
        // Requirements are checked while the building still has its old level. No builder is asked
        // for.
        Charge(next.Requirements, step.Cost);
        var upgraded = new Building
        {
            Id = Account.NextId(),
            RecordId = next.Id,
            SlotId = building.SlotId,
            Experience = step.Experience,
            FinishTs = player.Now.Plus(step.Time),
            Pool = building.Pool,
        };
        // The replacement keeps the list position and the pool but has a new id; production is
        // started only once it is in the list.
        Account.Buildings[Account.Buildings.IndexOf(building)] = upgraded;
        player.Production.Start(upgraded);
    }

    public void Stash(int id)
    {
        var tower = Tower(id);
        // Work in progress stays on the map, which is why Unstash checks only the place and no
        // timer.
        Refusal.Unless(tower is { SlotId: not null, IsDone: true }, "Only a finished tower on the map can be stashed.");
        tower.SlotId = null;
    }

    public void Unstash(int id, int slotId)
    {
        var tower = Tower(id);
        Refusal.Unless(tower.SlotId is null, "The tower is not in the stash.");
        RequirePlaceFor(Data.Towers[tower.RecordId], slotId);
        tower.SlotId = slotId;
    }

    /// <summary>A booster takes its seconds off the timer; gems take all that is left.</summary>
    public void SpeedUp(Timed work, string itemId)
    {
        // Refuses when no timer is set, and is 0 once the time has passed.
        var left = SecondsLeft(work);
        if (itemId == ItemIds.Gems)
        {
            // At or above the free border, 60 seconds cost one gem and 61 cost two.
            player.Wallet.Pay(itemId, FinishNowPrice(left, Data.Static.FinishNowFreeBorder));
            work.FinishTs -= left;
        }
        else
        {
            var seconds = Data.Boosters.Requested(itemId).Value;
            // An expired timer uses up no booster.
            player.Wallet.Pay(itemId, left > 0 ? 1 : 0);
            // The cut is capped, so a 300-second booster on 90 seconds left moves the finish to
            // now and no earlier. Complete must still be called.
            work.FinishTs -= Math.Min(seconds, left);
        }
    }

    public void Complete(Timed work)
    {
        // Clearing the time below makes a second call fail here, so experience and tasks are
        // counted once.
        Refusal.Unless(SecondsLeft(work) == 0, "The timer is still running.");
        work.FinishTs = null;
        // Plots bring no experience. For structures this can also raise the player level and pay
        // its rewards.
        if (work is Structure structure)
            player.Career.SetExperience(Account.Experience + structure.Experience);
        // A record without a construction step can only have come from an upgrade. Plots carry no
        // kind of their own, so slots are recognised by lookup; blocks and buildings count for no
        // task.
        if (work is Tower tower)
            player.Tasks.Count(Data.Towers[tower.RecordId].Construction is null ? Counter.TowersUpgraded : Counter.TowersBuilt);
        else if (Account.Slots.ContainsValue(work))
            player.Tasks.Count(Counter.SlotsUnlocked);
    }

    /// <summary>
    /// A missing plot and one still under work both count as locked.
    /// </summary>
    private static bool IsUnlocked(Dictionary<int, Timed> plots, int id) => plots.GetValueOrDefault(id) is { IsDone: true };

    private static Timed Plot(Dictionary<int, Timed> plots, int id, string kind) =>
        plots.GetValueOrDefault(id) ?? throw Refusal.Conflict($"The {kind} is locked.");

    private static (Step Step, UnitRecord Next) NextLevel(Structure structure, Catalogue<string, UnitRecord> records)
    {
        Refusal.Unless(structure.IsDone, "The work on it is not complete.");
        return records[structure.RecordId].Upgrading is { To: { } next } step
            ? (step, records[next])
            : throw Refusal.Conflict("It is at its highest level.");
    }

    private BlockRecord OwnBlock(int id) =>
        AllBlocks.FirstOrDefault(block => block.Id == id) ?? throw Refusal.Unknown("block", id);

    private SlotRecord OwnSlot(int id) => AllSlots.FirstOrDefault(slot => slot.Id == id) ?? throw Refusal.Unknown("slot", id);

    /// <summary>
    /// A slot is open only when the level suffices for both the slot and its block.
    /// </summary>
    private IEnumerable<SlotRecord> SlotsOpenAt(int level) => AllSlots.Where(slot =>
        slot.Terms.Requirements.PlayerLevel <= level && Data.Blocks[slot.BlockId].Terms.Requirements.PlayerLevel <= level);

    private int SecondsLeft(Timed work) =>
        Math.Max(0, (work.FinishTs ?? throw Refusal.Conflict("No timer is running.")) - player.Now);

    private void Unlock(Dictionary<int, Timed> plots, int id, UnlockTerms terms, int requiredId)
    {
        Refusal.Unless(!plots.ContainsKey(id), "It is not locked.");
        // A required id of -1 means that nothing has to come first.
        Refusal.Unless(requiredId == -1 || IsUnlocked(plots, requiredId), "The one before it must be unlocked first.");
        RequireBuilder();
        // Charged after the other checks and before the plot is added, so a refusal leaves the
        // plot locked.
        Charge(terms.Requirements, terms.Cost);
        plots[id] = new() { FinishTs = player.Now.Plus(terms.UnlockingTime) };
    }

    /// <summary>
    /// The new record applies at once, while its experience is only stored for Complete to grant.
    /// </summary>
    private Tower StartTower(UnitRecord record, Step step, int slotId)
    {
        RequireBuilder();
        Charge(record.Requirements, step.Cost);
        var tower = new Tower
        {
            Id = Account.NextId(),
            RecordId = record.Id,
            SlotId = slotId,
            Experience = step.Experience,
            FinishTs = player.Now.Plus(step.Time),
        };
        Account.Towers.Add(tower);
        return tower;
    }

    private void RequirePlaceFor(UnitRecord tower, int slotId)
    {
        // Slots of another map are refused as unknown before the pad's state is looked at.
        var slot = OwnSlot(slotId);
        Refusal.Unless(EmptySlots.Contains(slot), "The pad is locked or taken.");
        Refusal.Unless(slot.Takes(tower), "The tower does not fit this kind of pad.");
    }

    private void RequireBuilder() => Refusal.Unless(FreeBuilders > 0, "Every builder is busy.");

    private void Charge(Requirements requirements, Price price)
    {
        // Checked before paying, so an unmet requirement costs nothing.
        Refusal.Unless(player.Career.Meets(requirements), "A higher player or building level is required.");
        player.Wallet.Pay(price.ToBundle());
    }
}
