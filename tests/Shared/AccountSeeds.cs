using Korvane.Server;
using Korvane.Server.Rules;

namespace Korvane.Testing;

/// <summary>Accounts that tests start from, for <c>server.Accounts.Edit(deviceId, ...)</c>.</summary>
internal static class AccountSeeds
{
    public const int RichLevel = 15;

    private const int RichHelicopterLevel = 6;
    private const int VeteranHelicopterLevel = 9;
    private const int EmptySlots = 2;

    /// <summary>
    /// Far into the game with room to go on: every block and slot, towers on all but two, every helicopter with its open
    /// perks researched, plenty of every item and a league. No window opens by itself.
    /// </summary>
    public static void MakeRich(this Player player)
    {
        player.Career.ReachLevel(RichLevel);
        FillBase(player);
        FillHangar(player, RichHelicopterLevel, perkLevel: 1);
        FillWallet(player);
        player.CatchUp();
        player.SilencePopups();
    }

    /// <summary>Rich, and with helicopters as strong as honest play makes them by then, for raids that have to be won.</summary>
    public static void MakeVeteran(this Player player)
    {
        player.MakeRich();
        FillHangar(player, VeteranHelicopterLevel, perkLevel: 3);
    }

    /// <summary>The starting base with a higher level, and the coins, gems and boosters to build on it.</summary>
    public static void MakeBuilder(this Player player, int level)
    {
        player.Career.ReachLevel(level);
        player.Wallet["currency_soft"] = 3_000;
        player.Wallet["currency_hard"] = 100;
        player.Wallet["fuel"] = 80;
        player.Wallet["booster_5m"] = 3;
        player.Wallet["booster_15m"] = 1;
        player.Wallet["booster_1h"] = 0;
        player.CatchUp();
        player.SilencePopups();
    }

    /// <summary>Ends the special offers for good and drops the first-entry chest; either would cover the base.</summary>
    public static void SilencePopups(this Player player)
    {
        foreach (var id in player.Data.OfferIds)
            player.Account.Offers[id] = new(player.Now, player.Now.Plus(100_000_000), [], Bought: true);
        player.Account.WaitingRewards.Remove(League.FirstEnterReward);
    }

    private static void FillBase(Player player)
    {
        var home = player.Base;
        home.Furnish(home.AllBlocks.Select(block => block.Id), home.AllSlots.Select(slot => slot.Id), [], []);
        foreach (var slot in home.EmptySlots.Skip(EmptySlots).ToList())
        {
            var rarest = player.Data.Towers
                .Where(tower => tower.Leveling.Level == 3 && slot.Takes(tower))
                .OrderBy(tower => ShareOfLimit(player, tower.Type))
                .First();
            home.Furnish([], [], [], [new(rarest.Id, slot.Id)]);
        }
    }

    /// <summary>How much of its build limit a type would take up with one more tower.</summary>
    private static float ShareOfLimit(Player player, string type)
    {
        var owned = player.Account.Towers.Count(own => player.Data.Towers[own.RecordId].Type == type);
        var limit = player.Data.Towers.Where(tower => tower.Type == type).Max(tower => tower.Construction?.BuildLimit ?? 0);
        return (owned + 1f) / limit;
    }

    private static void FillHangar(Player player, int level, int perkLevel)
    {
        player.Account.Helicopters.Clear();
        foreach (var record in player.Data.Helicopters.Where(record => record.Leveling.Level == level))
        {
            var helicopter = player.Hangar.Add(record.Id);
            foreach (var branch in player.Perks.TreeOf(helicopter)?.Branches ?? [])
            {
                foreach (var slot in player.Perks.OpenSlots(helicopter, branch))
                    helicopter.SetPerkLevel(branch, slot, perkLevel);
            }
        }
    }

    /// <summary>Half of each maximum, so that rewards still fit.</summary>
    private static void FillWallet(Player player)
    {
        var (wallet, leagues) = (player.Wallet, player.Data.LeagueRules);
        string[] leagueItems = [leagues.LeaguesStarterItem, leagues.TicketItem, leagues.GeneratorTicketItem, "star"];
        foreach (var id in player.Data.Items.Select(item => item.Id).Except(leagueItems))
        {
            var plenty = id switch
            {
                "currency_soft" => 500_000,
                "currency_hard" => 5_000,
                _ => 200,
            };
            wallet[id] = Math.Min(plenty, (wallet[id] + wallet.RoomFor(id)) / 2);
        }
    }
}
