/*
 * Takes a raid from the proposed opponent to the paid-out result. Opponents leaves a proposal in
 * Account.Match; Start charges for it, clears it and puts a Raid in Account.Raid, with the prize
 * already fixed. Finish needs that open raid: it checks the client's report, decides the win, pays
 * the rewards, counts for the tasks and then closes the raid. Each start therefore needs a new
 * proposal, and each battle can be finished once.
 */
namespace Korvane.Server.Rules;

/// <summary>Starts battles and judges their results. The battle itself runs in the client.</summary>
internal sealed class Raids(Player player)
{
    /// <summary>
    /// Caps those reported totals for which the match itself offers no limit.
    /// </summary>
    private const int MostEventsInOneRaid = 500;

    private Account Account => player.Account;

    private GameData Data => player.Data;

    /// <summary>A battle that is still open is given up, because a time-out reports nothing.</summary>
    public Raid Start(RaidOrder order, bool inLeague)
    {
        var helicopter = player.Hangar[order.SelectedHelicopterId];
        // The proposal must name this opponent and be of the same kind as the request, because the
        // kind decides below between a ticket and fuel.
        if (Account.Match is not { } match || match.Opponent.Id != order.PlayerId || inLeague != (match.Kind == RaidKind.League))
            throw Refusal.Unknown("opponent", order.PlayerId);

        if (inLeague)
            player.League.SpendTicket();
        else
            player.Wallet.PayFuel(player.Hangar.FuelOf(helicopter), order.BuyFuelIfNotEnough);

        // The choice has to be stored before Spend, further down, uses up what is on board.
        player.Loadout.Choose(order.ConsumableSlots);
        player.Tutorial.KeepFuelled();

        var difficulty = Data.Difficulties[match.Difficulty];
        var factor = inLeague ? Data.LeagueRules.WinMoneyExpCoefficient : 1;
        // The prize follows from the player's level and the helicopter's power at the start, so
        // later changes to either leave it alone.
        var prize = Forecast.Of(Data.Static, difficulty, player.Level, player.Hangar.PowerOf(helicopter), factor);
        Account.Match = null;
        // Opponents reads this to look for the next base on another island.
        Account.RaidedMapId = match.Base.MapId;
        // The raid lists all helicopters owned now, not just the selected one, so that Flown
        // accepts those sent in later through Refuel.
        return Account.Raid = new(
            $"battle-{Account.NextId()}",
            match,
            player.Now,
            helicopter.RecordId,
            [.. Account.Helicopters.Select(owned => owned.RecordId)],
            player.Loadout.Spend(),
            player.Tutorial.Trim(prize, helicopter));
    }

    /// <summary>Pays for sending a further helicopter into the open battle.</summary>
    public void Refuel(string helicopterId, bool buyMissing)
    {
        var helicopter = player.Hangar[helicopterId];
        // A league raid was paid for with its ticket, so it is refused here, as is a missing raid.
        Refusal.Unless(Account.Raid is { Match.Kind: not RaidKind.League }, "No raid that costs fuel is open.");
        player.Wallet.PayFuel(player.Hangar.FuelOf(helicopter), buyMissing);
    }

    public Verdict Finish(string battleId, RaidReport report, bool inLeague)
    {
        if (Account.Raid is not { } raid || raid.Id != battleId || inLeague != (raid.Match.Kind == RaidKind.League))
            throw Refusal.Unknown("battle", battleId);

        // This comes first because it may throw, and nothing has been changed yet.
        var flown = Flown(raid, report);
        // These are copies of the values before any reward. The verdict compares against them at
        // the end, so they have to be taken before Score and Reward run.
        var itemsBefore = new Dictionary<string, int>(Account.Items);
        var experienceBefore = Account.Helicopters.ToDictionary(helicopter => helicopter.RecordId, h => h.Experience);

        var won = IsWin(raid, report);
        // A helicopter with no structure left counts as lost and lowers the stars. Score also adds
        // them to the season, so it must run just once for a win.
        var stars = won && inLeague ? player.League.Score(report.Helicopters.Count(helicopter => helicopter.Structure <= 0)) : 0;
        if (won)
            Reward(raid, flown);
        CountForTasks(raid, report, flown, won, stars);
        Account.Raid = null;

        // An item that the player did not have before is listed with an earlier value of 0.
        return new(
            won,
            stars,
            Account.Items.Keys
                .Where(id => Account.Items[id] != itemsBefore.GetValueOrDefault(id))
                .ToDictionary(id => id, id => itemsBefore.GetValueOrDefault(id)),
            experienceBefore.Where(before => player.Hangar[before.Key].Experience != before.Value).ToDictionary());
    }

    private List<Helicopter> Flown(Raid raid, RaidReport report)
    {
        var ids = report.Helicopters.Select(helicopter => helicopter.Id).ToList();
        // Intersect returns distinct ids, so one comparison finds both faults: a list of a, a
        // gives 1 against 2, and so does a, x when x was not in the raid.
        if (ids.Intersect(raid.Helicopters).Count() != ids.Count)
            throw Refusal.Malformed("A helicopter is listed twice or was not in this battle.");

        return ids.ConvertAll(id => player.Hangar[id]);
    }

    /// <summary>A raid is won by destroying the base, or by scoring and bringing the last helicopter home.</summary>
    private bool IsWin(Raid raid, RaidReport report)
    {
        // The client adds the penalty of the difficulty that it flew at, which in a league is the first.
        var penalty = Data.Difficulties[raid.Match.Kind == RaidKind.League ? 0 : raid.Match.Difficulty].EfficiencyPenalty;
        // Efficiency must exceed the penalty: at a penalty of 10, 10 is no win but 11 is. The list
        // pattern looks at the last helicopter only and fails on an empty list. A destroyed base
        // wins even if every helicopter was lost.
        return report.Result.BaseDestroyed
            || (report.Result.Efficiency > penalty && report.Helicopters is [.., { Structure: > 0 }]);
    }

    private void Reward(Raid raid, List<Helicopter> flown)
    {
        player.Wallet.Fill(ItemIds.Coins, raid.Prize.Coins);
        // Each helicopter gets the full experience, not a share: a prize of 100 gives three of
        // them 100 each.
        foreach (var helicopter in flown)
            player.Hangar.SetExperience(helicopter, helicopter.Experience + raid.Prize.Experience);

        // League wins match neither branch: besides coins and experience they bring stars, which
        // Finish has already scored.
        if (raid.Match.Kind == RaidKind.Ordinary)
        {
            var difficulty = Data.Difficulties[raid.Match.Difficulty];
            Bundle rewards = [];
            foreach (var (itemId, min, max) in difficulty.ExpectedRewards)
                rewards.With(itemId, player.Dice.Between(min, max));

            player.Wallet.Add(player.Drops.Useful(rewards));
            player.League.FeedTicketGenerator(difficulty.LeagueGeneratorAmount);
        }
        else if (raid.Match.Kind == RaidKind.Tutorial)
        {
            player.Tutorial.RewardFlight();
        }
    }

    /// <summary>
    /// Runs for lost raids too. Flights are counted per helicopter, each under its own type, and
    /// the rest once per raid under all types: two helicopters make two flights but one raid.
    /// </summary>
    private void CountForTasks(Raid raid, RaidReport report, List<Helicopter> flown, bool won, int stars)
    {
        var types = flown.ConvertAll(helicopter => player.Hangar.RecordOf(helicopter).Type);
        var difficulty = raid.Match.Difficulty;
        foreach (var type in types)
            player.Tasks.Count(Counter.Flights, 1, [type], difficulty);
        Count(Counter.Raids, 1);
        Count(Counter.Wins, won ? 1 : 0);
        Count(Counter.LeagueRaids, raid.Match.Kind == RaidKind.League ? 1 : 0);
        Count(Counter.Stars, stars);
        // No more towers count than the base had: 30 reported against 12 gives 12.
        Count(Counter.TowersDestroyed, Total(report.Statistic.TowersDestroyed, raid.Match.Base.Towers.Count));
        Count(Counter.DwellingsDestroyed, Total(report.Statistic.DwellingsDestroyed, MostEventsInOneRaid));
        Count(Counter.AbilitiesUsed, Total(report.Statistic.AbilitiesUsed, MostEventsInOneRaid));

        void Count(Counter counter, int amount) => player.Tasks.Count(counter, amount, types, difficulty);

        // The sum is made in long, so large uint counts do not overflow before the limit brings
        // the total back into the range of int.
        static int Total(Dictionary<string, uint> counts, int most) => (int)Math.Min(most, counts.Values.Sum(count => count));
    }
}

internal sealed record RaidOrder(
    string PlayerId,
    string SelectedHelicopterId,
    IReadOnlyList<ConsumableChoice> ConsumableSlots,
    bool BuyFuelIfNotEnough = false);

/// <summary>
/// The order of Helicopters matters, since the last entry can decide the win.
/// </summary>
internal sealed record RaidReport(
    RaidReport.Outcome Result,
    IReadOnlyList<RaidReport.Flight> Helicopters,
    RaidReport.Tally Statistic)
{
    public sealed record Outcome(int Efficiency, bool BaseDestroyed);

    public sealed record Flight(string Id, int Structure);

    /// <summary>
    /// Only the sums of the values are used; the keys play no part in the counting.
    /// </summary>
    public sealed record Tally(
        Dictionary<string, uint> AbilitiesUsed,
        Dictionary<string, uint> TowersDestroyed,
        Dictionary<string, uint> DwellingsDestroyed);
}

/// <summary>The outcome of a raid, with the earlier values of just those items and helicopters that it changed.</summary>
internal sealed record Verdict(
    bool Won,
    int Stars,
    Dictionary<string, int> ItemsBefore,
    Dictionary<string, int> ExperienceBefore);
