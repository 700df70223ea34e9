namespace Korvane.Server.Rules;

/// <summary>The task slots and the chest that their reputation pays for.</summary>
internal sealed class TaskBoard(Player player)
{
    public const string ChestDrop = "reputation_chest";

    private Dictionary<string, TaskSlot> Slots => player.Account.TaskSlots;

    private GameData Data => player.Data;

    /// <summary>The player's slot, or null while the player's level is outside its range.</summary>
    public TaskSlot? SlotOf(TaskSlotRecord record) =>
        record.Requirements.Contains(player.Level) ? Slots.GetValueOrDefault(record.Id) : null;

    public void CatchUp()
    {
        foreach (var record in Data.TaskSlots.Where(record => record.Requirements.Contains(player.Level)))
        {
            if (SlotOf(record) is not { } slot || NeedsTask(slot))
                Assign(record.Id, Draw(record).Id);
        }
    }

    public void Assign(string slotId, string taskId, int progress = 0)
    {
        Slots.TryAdd(Data.TaskSlots[slotId].Id, new());
        Slots[slotId].TaskId = Data.Tasks[taskId].Id;
        Slots[slotId].Progress = progress;
    }

    public void Count(Counter counter, int amount = 1, IReadOnlyList<string>? helicopterTypes = null, int difficulty = 0)
    {
        foreach (var slot in Data.TaskSlots.Select(SlotOf))
        {
            if (slot?.TaskId is { } taskId
                && Data.Tasks[taskId].Goal is var goal
                && goal.Counter == counter
                && goal.Difficulty <= difficulty
                && (goal.HelicopterType is null || helicopterTypes?.Contains(goal.HelicopterType) == true))
            {
                slot.Progress = Math.Min(goal.Count, slot.Progress + amount);
            }
        }
    }

    public void Complete(string slotId)
    {
        var (slot, task) = Running(slotId);
        Refusal.Unless(slot.Progress >= task.Goal.Count, "The task is not done.");
        player.Wallet.Add(ItemIds.Reputation, task.ReputationAward);
        CoolDown(slotId, slot);
    }

    public void Delete(string slotId) => CoolDown(slotId, Running(slotId).Slot);

    public Bundle OpenChest()
    {
        player.Wallet.Pay(ItemIds.Reputation, Data.Static.ChestCost);
        return player.Wallet.Add(player.Drops.Roll(ChestDrop));
    }

    /// <summary>The slot has cooled down, or an update has taken its task away.</summary>
    private bool NeedsTask(TaskSlot slot) =>
        slot.TaskId is { } taskId ? Data.Tasks.Find(taskId) is null : slot.NextTaskAt <= player.Now;

    private (TaskSlot Slot, TaskRecord Task) Running(string slotId) =>
        SlotOf(Data.TaskSlots.Requested(slotId)) is { TaskId: { } taskId } slot
        ? (slot, Data.Tasks[taskId])
        : throw Refusal.Conflict("The slot holds no task.");

    /// <summary>Each further task of a day takes longer to arrive. The days are the account's own, whatever the date.</summary>
    private void CoolDown(string slotId, TaskSlot slot)
    {
        var record = Data.TaskSlots[slotId];
        var today = (player.Now - player.Account.CreatedAt) / UnixTime.Day;
        var earlier = slot.Day == today ? slot.TasksThatDay : 0;
        slot.NextTaskAt = player.Now.Plus(60 * (record.GenerationTimeMin + earlier * record.GenerationIncrementMin));
        slot.TaskId = null;
        slot.Day = today;
        slot.TasksThatDay = earlier + 1;
    }

    /// <summary>
    /// A slot that stayed empty would make the client ask again and again. So a task that is meant for other levels will do
    /// when no other can be done, and any task of the pool is the last resort.
    /// </summary>
    private TaskRecord Draw(TaskSlotRecord slot)
    {
        var pool = Data.Tasks.Where(task => task.Pool == slot.TaskDropTreeId).ToList();
        var possible = pool.FindAll(task => IsWithinReach(task.Goal) && !Slots.Values.Any(other => other.TaskId == task.Id));
        var suitable = possible.FindAll(task => task.Requirements.Contains(player.Level));
        return player.Dice.Pick(suitable.Count > 0 ? suitable : possible.Count > 0 ? possible : pool);
    }

    /// <summary>Whether the goal can be met at the player's present level.</summary>
    private bool IsWithinReach(TaskGoal goal)
    {
        var account = player.Account;
        return (goal.HelicopterType is null || player.Hangar.OfType(goal.HelicopterType) is not null)
            && goal.Counter switch
            {
                Counter.LeagueRaids or Counter.Stars => account.League is not null,
                Counter.TowersBuilt => player.Base.TowersToBuild(player.Level) >= goal.Count,
                Counter.SlotsUnlocked => player.Base.SlotsToUnlock(player.Level) >= goal.Count,
                Counter.TowersUpgraded => player.Base.TowerUpgrades(player.Level) >= goal.Count,
                Counter.HelicopterUpgrades => account.Helicopters.Any(h => player.Hangar.RecordOf(h).Upgrading is not null),
                Counter.PerksResearched => account.Helicopters.SelectMany(player.Perks.LevelsLeft).Count() >= goal.Count,
                _ => true,
            };
    }
}
