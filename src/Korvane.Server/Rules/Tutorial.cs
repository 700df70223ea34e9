namespace Korvane.Server.Rules;

/// <summary>
/// The ten acts. The client leads the player through each by the ordinary requests and offers no way round a missing
/// item, so every act begins with all that it needs.
/// </summary>
internal sealed class Tutorial(Player player)
{
    private const int FirstBranch = 1;
    private const int FirstSlot = 1;

    private Account Account => player.Account;

    private GameData Data => player.Data;

    public bool IsRunning => Account.CompletedAct < Act.EnterName;

    private Act Current => Account.CompletedAct + 1;

    private bool IsInFlightAct => Current is Act.FirstFlight or Act.SecondFlight or Act.ThirdFlight;

    private string TaskSlotId => Data.TaskSlots.First().Id;

    private TaskRecord FirstTask => Data.Tasks[Data.Tutorial.TaskId];

    public void BeginAct()
    {
        Supply(Current);
        player.CatchUp();
        Account.IsFlightWon = false;
        Account.ActStart = null;
        Account.ActStart = Account.Clone();
    }

    public void NextAct()
    {
        Refusal.Unless(Current < Act.EnterName, "The tutorial has no further act.");
        Account.CompletedAct++;
        BeginAct();
    }

    public void Complete()
    {
        Refusal.Unless(Current == Act.EnterName, "The tutorial is not in its last act.");
        Account.CompletedAct++;
        Account.ActStart = null;
        player.Wallet.TopUp(Data.Tutorial.PartingGift);
    }

    /// <summary>A client that starts anew begins its act again, but a flight that was won is behind the player.</summary>
    public void GoOnAfterFlight()
    {
        if (Account.IsFlightWon)
            NextAct();
    }

    public void ResetAct()
    {
        var start = Account.ActStart ?? throw Refusal.Conflict("The tutorial is over.");
        player.Account = start.Clone();
        Account.ActStart = start;
    }

    /// <summary>Starts the account over and plays it up to the beginning of an act.</summary>
    public void JumpTo(Act act)
    {
        if (act is < Act.FirstFlight or > Act.EnterName)
            throw Refusal.Unknown("tutorial act", act);

        player.Career.StartOver(inTutorial: true);
        PlayUpTo(act);
    }

    /// <summary>Plays all that is left of the tutorial on the player's behalf.</summary>
    public void Skip()
    {
        PlayUpTo(Act.EnterName);
        Complete();
    }

    /// <summary>A flight that times out is flown again, so there is always fuel for one more.</summary>
    public void KeepFuelled()
    {
        if (IsInFlightAct)
            Supply(Current);
    }

    /// <summary>The first flight pays no more experience than its reward card can show, which is one full bar.</summary>
    public Prize Trim(Prize prize, Helicopter flier) =>
        Current is Act.FirstFlight && player.Hangar.RecordOf(flier).Upgrading is { Experience: var bar }
            ? prize with { Experience = Math.Min(prize.Experience, bar) }
            : prize;

    /// <summary>
    /// What the next act needs is won in the flight before it, where the player sees it arrive. All but the first flight are
    /// prepared in a window that forecasts the further rewards, so they pay the least that it shows.
    /// </summary>
    public void RewardFlight()
    {
        Account.IsFlightWon = IsInFlightAct;
        if (Current is Act.FirstFlight or Act.SecondFlight)
            Supply(Current + 1);

        if (Current is not Act.FirstFlight)
        {
            foreach (var (itemId, min, _) in Data.MiddleDifficulty.ExpectedRewards)
                player.Wallet.Add(itemId, min);
        }
    }

    private void Supply(Act act)
    {
        var battle = Data.Acts[act].Battle;
        var meta = Data.Acts[act].Meta;
        var wallet = player.Wallet;
        switch (act)
        {
            case Act.FirstFlight or Act.SecondFlight or Act.ThirdFlight:
                var flier = Account.Helicopters.Count == 0
                    ? GiveFirstHelicopter(battle.HelicopterId)
                    : player.Hangar[battle.HelicopterId];
                wallet.TopUp(new() { [ItemIds.Fuel] = player.Hangar.FuelOf(flier) });
                break;

            case Act.UnlockHelicopter:
                wallet.TopUp(Required(Data.Helicopters[meta.HelicopterId].Construction).Cost.ToBundle());
                break;

            case Act.UpgradeHelicopter:
                var helicopter = player.Hangar[meta.HelicopterId];
                var upgrade = Required(player.Hangar.RecordOf(helicopter).Upgrading);
                helicopter.Experience = Math.Max(helicopter.Experience, upgrade.Experience);
                wallet.TopUp(upgrade.Cost.ToBundle());
                break;

            case Act.UnlockHelicopterAbility:
                var (_, slot) = player.Perks.Find(player.Hangar[meta.HelicopterId], FirstBranch, FirstSlot);
                wallet.TopUp(Required(slot.Level(1)).Cost);
                break;

            case Act.TaskOpen:
                player.Tasks.Assign(TaskSlotId, FirstTask.Id);
                break;

            case Act.CompleteTask:
                player.Tasks.Assign(TaskSlotId, FirstTask.Id, FirstTask.Goal.Count);
                wallet.TopUp(new() { [ItemIds.Reputation] = Data.Static.ChestCost - FirstTask.ReputationAward });
                break;

            case Act.BuildTower:
                var construction = Required(Data.Towers[meta.TowerId].Construction);
                wallet.TopUp(construction.Cost.ToBundle());
                Account.Experience = Math.Max(Account.Experience, Data.PlayerLevels[1].Experience - construction.Experience);
                break;
        }
    }

    private Helicopter GiveFirstHelicopter(string recordId)
    {
        var helicopter = player.Hangar.Add(recordId);
        var (branch, slot) = player.Perks.Find(helicopter, FirstBranch, FirstSlot);
        helicopter.SetPerkLevel(branch, slot, 1);
        return helicopter;
    }

    private void PlayUpTo(Act act)
    {
        while (Current < act)
        {
            Play(Data.Acts[Current]);
            NextAct();
        }
    }

    private void Play(ActRecord act)
    {
        switch (Current)
        {
            case Act.FirstFlight or Act.SecondFlight or Act.ThirdFlight:
                var opponent = player.Opponents.FindBot(act.Battle.BotId).Opponent;
                var raid = player.Raids.Start(new(opponent.Id, act.Battle.HelicopterId, []), inLeague: false);
                var victory = new RaidReport(new(0, BaseDestroyed: true), [new(raid.HelicopterId, 1)], new([], [], []));
                player.Raids.Finish(raid.Id, victory, inLeague: false);
                break;

            case Act.UnlockHelicopter:
                player.Hangar.Build(act.Meta.HelicopterId);
                break;

            case Act.UpgradeHelicopter:
                player.Hangar.Upgrade(act.Meta.HelicopterId);
                break;

            case Act.UnlockHelicopterAbility:
                player.Perks.Research(act.Meta.HelicopterId, FirstBranch, FirstSlot, 1, buyMissing: false);
                break;

            case Act.CompleteTask:
                player.Tasks.Complete(TaskSlotId);
                player.Tasks.OpenChest();
                break;

            case Act.BuildTower:
                var tower = player.Base.BuildTower(act.Meta.SlotId, act.Meta.TowerId);
                player.Base.SpeedUp(tower, ItemIds.Gems);
                player.Base.Complete(tower);
                break;
        }
    }

    private T Required<T>(T? record) where T : class =>
        record ?? throw new InvalidDataException($"The data of the tutorial act {Current} names a step that does not exist.");
}
