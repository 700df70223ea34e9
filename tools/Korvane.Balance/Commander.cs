namespace Korvane.Balance;

/// <summary>
/// A career of two half-hours a day on Normal, played through the server's rules. The commander collects all that is free,
/// takes the cheapest step that it can pay for, raids while it has tickets or fuel, and spends no gems or boosters.
/// </summary>
internal sealed class Commander
{
    private const int Days = 60;
    private const int VisitsInDay = 2;
    private const int SecondsInVisit = 30 * 60;
    private const int IdleSeconds = 60;
    private const int RaidSeconds = 33;
    private const double SecondsPerEnemy = 3.6;
    private const int FirstVisit = 1_900_000_000;

    private readonly Dictionary<int, Player> _arrivals = [];
    private Player _player;

    public Commander(GameData data, ulong seed) =>
        _player = new(Career.Begin(data, new(seed), FirstVisit, inTutorial: false), data, FirstVisit)
        {
            StartsInTutorial = false,
        };

    /// <summary>The type of helicopter that it flies and equips once it has one. Until then that is its newest.</summary>
    public string? Favourite { get; init; }

    /// <summary>From this player level on it leaves its base as it is.</summary>
    public int StopsBuildingAt { get; init; } = int.MaxValue;

    /// <summary>Decides the raids in the top league. Without it they count as won, like all others.</summary>
    public DiamondRaids? DiamondRaids { get; init; }

    /// <summary>The coins that raids brought before the base was finished, and how many of them did not fit the store.</summary>
    public (int Won, int Spilt) Coins { get; private set; }

    public List<SeasonResult> DiamondSeasons { get; } = [];

    public List<Outcome> RaidsInDiamond { get; } = [];

    /// <summary>The player level at which each type of helicopter joined the hangar.</summary>
    public Dictionary<string, int> BuiltAt { get; } = [];

    /// <summary>What its towers have given so far.</summary>
    public int Experience => Account.Experience;

    public bool HasEmptyPads => _player.Base.AllSlots.Any(slot => _player.Base.On(slot.Id) is null);

    private Account Account => _player.Account;

    private GameData Data => _player.Data;

    private Helicopter Preferred => _player.Hangar.OfType(Favourite ?? "") ?? Account.Helicopters[^1];

    /// <summary>The account as it was before the first raid at a player level.</summary>
    public Player ArrivalAt(int level) =>
        _arrivals.GetValueOrDefault(level) ?? throw new InvalidOperationException($"A career did not reach level {level}.");

    /// <summary>The time between the visits does not count.</summary>
    public double MinutesTo(int level)
    {
        var (visits, inVisit) = Math.DivRem(ArrivalAt(level).Now - FirstVisit, UnixTime.Day / VisitsInDay);
        return (visits * SecondsInVisit + inVisit) / 60.0;
    }

    /// <param name="lastLevel">The career is cut short at the end of the visit that reaches this level.</param>
    public async Task<Commander> Play(int lastLevel = int.MaxValue)
    {
        for (var visit = 0; visit < Days * VisitsInDay && !_arrivals.ContainsKey(lastLevel); visit++)
        {
            var start = FirstVisit + visit * UnixTime.Day / VisitsInDay;
            WaitUntil(start);
            while (_player.Now < start + SecondsInVisit)
            {
                Collect();
                Invest();
                if (!_arrivals.ContainsKey(_player.Level))
                    _arrivals[_player.Level] = At(Account.Clone(), _player.Now);
                if (!await Raid())
                    WaitUntil(_player.Now + IdleSeconds);
            }

            // A task that its way of playing does not advance would block its slot for good.
            foreach (var (id, _) in Account.TaskSlots.Where(slot => slot.Value is { TaskId: not null, Progress: 0 }))
                _player.Tasks.Delete(id);
        }

        return this;
    }

    public static Task<Commander[]> PlayAll(IEnumerable<Commander> careers, int lastLevel = int.MaxValue) =>
        Task.WhenAll(careers.Select(career => Task.Run(() => career.Play(lastLevel))));

    /// <summary>Every deed here is refused before it has changed anything, so there is nothing to take back.</summary>
    private static bool Try(Action deed)
    {
        try
        {
            deed();
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    private Player At(Account account, int now) => new(account, Data, now) { StartsInTutorial = false };

    private bool IsDiamond(string leagueId) => string.IsNullOrEmpty(Data.Leagues[leagueId].NextLeagueId);

    private bool CanPay(Bundle price) => price.All(item => _player.Wallet[item.Key] >= item.Value);

    private void WaitUntil(int now)
    {
        _player = At(Account, Math.Max(now, _player.Now));
        _player.CatchUp();
        if (Account.League?.LastResult is { } result && IsDiamond(result.LeagueId) && !DiamondSeasons.Contains(result))
            DiamondSeasons.Add(result);
    }

    private void Collect()
    {
        FinishWork();
        foreach (var (building, _) in _player.Production.Generators.Where(generator => !generator.Record.IsAutomatic))
            _player.Production.Collect(building.Id);
        foreach (var gift in Data.Gifts.Where(IsReady))
            _player.Shop.CollectGift(gift.Id);
        foreach (var id in Account.WaitingRewards.Keys.ToList())
            _player.Drops.Collect(id);
        foreach (var letter in Account.Letters.Where(HoldsRewards))
            _player.Mail.TakeRewards(letter.Id);
        foreach (var (id, _) in Account.TaskSlots.Where(slot => IsDone(slot.Value)))
            _player.Tasks.Complete(id);
        while (_player.Wallet[ItemIds.Reputation] >= Data.Static.ChestCost)
            _player.Tasks.OpenChest();
        foreach (var helicopter in Account.Helicopters)
        {
            foreach (var chest in _player.Perks.ReadyChests(helicopter))
                _player.Perks.OpenChest(helicopter.RecordId, chest.ChestId);
        }

        bool IsReady(GiftRecord gift) => _player.Now > Account.Gifts[gift.Id].CollectedAt + gift.DelayAfterConsumeSec;

        static bool HoldsRewards(Letter letter) => letter is { Body: PlainText { Rewards: not null }, RewardsTaken: false };

        bool IsDone(TaskSlot slot) => slot.TaskId is { } id && slot.Progress >= Data.Tasks[id].Goal.Count;
    }

    /// <summary>The last minute of a timer is free.</summary>
    private void FinishWork()
    {
        Timed[] works = [.. Account.Blocks.Values, .. Account.Slots.Values, .. Account.Towers, .. Account.Buildings];
        foreach (var work in works.Where(work => work.FinishTs - _player.Now < Data.Static.FinishNowFreeBorder))
        {
            _player.Base.SpeedUp(work, ItemIds.Gems);
            _player.Base.Complete(work);
        }
    }

    private void Invest()
    {
        while (HangarSteps().Concat(_player.Level < StopsBuildingAt ? BaseSteps() : [])
            .Where(step => CanPay(step.Price) && _player.Career.Meets(step.Requirements))
            .OrderBy(step => step.Price.Values.Sum())
            .Any(step => Try(step.Take)))
        {
            FinishWork();
            _player.CatchUp();
        }

        foreach (var helicopter in Account.Helicopters)
            BuiltAt.TryAdd(_player.Hangar.RecordOf(helicopter).Type, _player.Level);
    }

    private IEnumerable<Purchase> HangarSteps()
    {
        var hangar = _player.Hangar;
        foreach (var record in Data.Helicopters)
        {
            if (record.Construction is { } step && hangar.OfType(record.Type) is null)
                yield return new(step.Cost.ToBundle(), new(), () => hangar.Build(record.Id));
        }

        foreach (var helicopter in Account.Helicopters)
        {
            if (hangar.RecordOf(helicopter).Upgrading is { } step && helicopter.Experience >= step.Experience)
                yield return new(step.Cost.ToBundle(), new(), () => hangar.Upgrade(helicopter.RecordId));
        }

        // Blueprints go to the spares only while the preferred helicopter has no use for them.
        var perks = PerksOf(Preferred).ToList();
        foreach (var perk in perks.Count > 0 ? perks : Account.Helicopters.SelectMany(PerksOf))
            yield return perk;
    }

    private IEnumerable<Purchase> PerksOf(Helicopter helicopter) =>
        from branch in _player.Perks.TreeOf(helicopter)?.Branches ?? []
        from slot in _player.Perks.OpenSlots(helicopter, branch)
        let next = slot.Level(helicopter.PerkLevel(branch, slot) + 1)
        where next is not null
        select new Purchase(next.Cost, new(), () =>
            _player.Perks.Research(helicopter.RecordId, branch.BranchIndex, slot.SlotIndex, next.LevelIndex, buyMissing: false));

    private IEnumerable<Purchase> BaseSteps()
    {
        var home = _player.Base;
        if (home.FreeBuilders == 0)
            yield break;

        foreach (var (id, _, terms) in home.AllBlocks.Where(block => !Account.Blocks.ContainsKey(block.Id)))
            yield return new(terms.Cost.ToBundle(), terms.Requirements, () => home.UnlockBlock(id));
        foreach (var (id, _, _, terms) in home.AllSlots.Where(slot => !Account.Slots.ContainsKey(slot.Id)))
            yield return new(terms.Cost.ToBundle(), terms.Requirements, () => home.UnlockSlot(id));
        foreach (var slot in home.EmptySlots)
        {
            foreach (var record in Data.Towers.Where(slot.Takes))
            {
                if (record.Construction is { } step && home.CountOf(record.Type) < step.BuildLimit)
                    yield return new(step.Cost.ToBundle(), record.Requirements, () => home.BuildTower(slot.Id, record.Id));
            }
        }

        foreach (var tower in Account.Towers.Where(tower => tower.IsDone))
        {
            if (Data.Towers[tower.RecordId].Upgrading is { To: { } to } step)
                yield return new(step.Cost.ToBundle(), Data.Towers[to].Requirements, () => home.UpgradeTower(tower.Id));
        }
    }

    /// <summary>Spends a ticket if it has one, for which it sends its strongest helicopter, and else fuel.</summary>
    private async Task<bool> Raid()
    {
        var inLeague = Account.League is not null && _player.Wallet[Data.LeagueRules.TicketItem] > 0;
        var inDiamond = inLeague && IsDiamond(_player.League.Season.LeagueId);
        var first = inDiamond ? Account.Helicopters.MaxBy(_player.Hangar.PowerOf)! : Preferred;
        if (!inLeague && _player.Wallet[ItemIds.Fuel] < _player.Hangar.FuelOf(first))
            return false;

        var match = inLeague ? _player.Opponents.FindRival() : _player.Opponents.Find(Data.MiddleDifficulty.Difficulty);
        var raid = _player.Raids.Start(new(match.Opponent.Id, first.RecordId, []), inLeague);
        var outcome = new Outcome(Won: true, Sent: 1, Lost: 0, Hull: 1);
        if (inDiamond && DiamondRaids is not null)
            RaidsInDiamond.Add(outcome = await DiamondRaids.Fly(_player, first, match));

        var seconds = RaidSeconds + SecondsPerEnemy * (match.Base.Towers.Count + match.Base.Buildings.Count);
        WaitUntil(_player.Now + (int)seconds);
        if (outcome.Won && !_player.Base.IsFinished)
        {
            var spilt = Math.Max(0, raid.Prize.Coins - _player.Wallet.RoomFor(ItemIds.Coins));
            Coins = (Coins.Won + raid.Prize.Coins, Coins.Spilt + spilt);
        }

        var flights = Sortie.FlyingOrder(_player, first).Take(outcome.Sent)
            .Select((helicopter, turn) => new RaidReport.Flight(helicopter.RecordId, Structure: turn < outcome.Lost ? 0 : 1));
        var tally = new RaidReport.Tally(
            AbilitiesUsed: new() { ["any"] = (uint)(seconds / Sortie.OrdinarySkill.AbilityPause) },
            TowersDestroyed: new() { ["any"] = (uint)(outcome.Won ? match.Base.Towers.Count : 0) },
            DwellingsDestroyed: []);
        _player.Raids.Finish(raid.Id, new(new(0, BaseDestroyed: outcome.Won), [.. flights], tally), inLeague);
        return true;
    }

    private sealed record Purchase(Bundle Price, Requirements Requirements, Action Take);
}
