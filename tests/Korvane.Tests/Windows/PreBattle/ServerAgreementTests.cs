/*
 * Compares the server's rules with the game's own calculations, case by case. The single test
 * starts a game at the base, because the client's side is read from service singletons, and then
 * passes the server's player to a list of row producers. A producer yields rows that pair a server
 * value with the client value for the same case, under a text that names the case. The producers
 * share that one player, and the two about missing goods really spend from its wallet, so the
 * subjects run one after another, and a payment is worked out from what the wallet holds at that
 * moment.
 */
using Korvane.Content.Interface;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Server.Data;
using Korvane.Server.Rules;

namespace Korvane.Tests.Windows;

/// <summary>The server shares no code with the game, yet must charge and pay exactly what the windows show.</summary>
public sealed class ServerAgreementTests
{
    /// <summary>
    /// Largest shortfall tried for fuel and for each kind of blueprint; the loops run from 1 up to
    /// and including it.
    /// </summary>
    private const int MostLacking = 60;

    private static StaticDataService Catalogues => StaticDataService.Instance;

    [Fact]
    public void Both_sides_work_out_the_same_prices_and_rewards_from_all_the_data()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var player = game.OnServer;
        Func<Player, IEnumerable<Row>>[] subjects =
            [Rewards, FinishingNow, Flights, MissingFuel, MissingBlueprints, Units, Perks, Grounds, Purchases];

        // Assert.All goes on after a failing subject, so one run reports the disagreements of them
        // all.
        Assert.All(subjects, subject =>
        {
            // The producers are lazy and some of them pay when enumerated, so the rows are taken
            // once into a list and not walked twice.
            var rows = subject(player).ToList();
            // Without this a subject whose data failed to load would pass with nothing compared.
            Assert.NotEmpty(rows);
            // Only differing rows are left, so a failure prints their descriptions. Equals works
            // on boxed values here: both sides must have the same type, an int never equals a
            // float, and two nulls agree.
            Assert.Empty(rows.FindAll(row => !Equals(row.Server, row.Client)));
        });
    }

    /// <summary>
    /// Crosses player levels, helicopters and difficulties, once with factor 1 and once with the
    /// league factor, which each side takes from its own configuration. The server's result is
    /// copied into the client's RewardForecast so that Equals compares like with like.
    /// </summary>
    private static IEnumerable<Row> Rewards(Player player) =>
        from level in Enumerable.Range(1, player.Data.PlayerLevels.Count)
        from helicopter in player.Data.Helicopters
        from difficulty in DifficultyService.Instance.Difficulty.Values
        let inLeague = LeaguesService.Instance.LeagueConfigParameters.WinMoneyExpCoefficient
        from factor in new (float Server, float Client)[] { (1, 1), (player.Data.LeagueRules.WinMoneyExpCoefficient, inLeague) }
        let paid = Forecast.Of(
            player.Data.Static, player.Data.Difficulties[difficulty.Difficulty], level, helicopter.Leveling.Power, factor.Server)
        let power = Catalogues.HelicoptersService.Helicopters[helicopter.Id].LevelingParameters?.Power ?? 0
        select new Row(
            $"{helicopter.Id} at level {level}, difficulty {difficulty.Difficulty}, factor {factor.Server}",
            new RewardForecast(paid.Coins, paid.Experience),
            RewardForecast.Of(difficulty, level, power, factor.Client));

    /// <summary>
    /// Covers 0 to 172799 seconds, as the range takes a count and so stops one second short of two
    /// days.
    /// </summary>
    private static IEnumerable<Row> FinishingNow(Player player) =>
        from seconds in Enumerable.Range(0, (int)TimeSpan.FromDays(2).TotalSeconds)
        select new Row(
            $"{seconds} s left",
            HomeBase.FinishNowPrice(seconds, player.Data.Static.FinishNowFreeBorder),
            Utils.GetFinishNowCost(seconds));

    private static IEnumerable<Row> Flights(Player player) =>
        from helicopter in player.Account.Helicopters
        let values = PlayerStateService.Instance.UserHelicoptersService.Helicopters[helicopter.RecordId].Parameters
        select new Row(
            $"fuel and power of {helicopter.RecordId} with its perks",
            (player.Hangar.FuelOf(helicopter), player.Hangar.PowerOf(helicopter)),
            (values.Fuel, values.Power));

    /// <summary>
    /// Asks for the fuel held plus the shortfall, so exactly that much is missing whatever earlier
    /// rows left in the wallet. Holding 40 and lacking 3 means a price of 43.
    /// </summary>
    private static IEnumerable<Row> MissingFuel(Player player) =>
        from lacking in Enumerable.Range(1, MostLacking)
        let rate = Catalogues.ExchangesRateService.ExchangeItemParametersForItemId(StaticItems.Fuel)?.PriceParameters.Amount ?? 0
        select new Row(
            $"{lacking} fuel",
            GemsTaken(player, wallet => wallet.PayFuel(wallet[StaticItems.Fuel] + lacking, buyMissing: true)),
            FuelPurchase.PriceOf(lacking, rate));

    private static IEnumerable<Row> MissingBlueprints(Player player)
    {
        // A real button works out the client's price; it is reused for every item and amount.
        Kit.BuyButton(null, Tone.Go, out var button);
        // Fuel is left out because it is paid through another wallet method and has its own
        // subject.
        foreach (var itemId in player.Data.Exchanges.Select(exchange => exchange.ItemId).Except([StaticItems.Fuel]))
        {
            for (var lacking = 1; lacking <= MostLacking; lacking++)
            {
                // Each side adds the shortfall to its own count of the item, so the comparison
                // holds even when payments have changed the server's wallet alone.
                button.ShowRequirements(UserItemsService.Instance[itemId], UserItemsService.Instance.AmountOf(itemId) + lacking);
                var price = new Bundle { [itemId] = player.Wallet[itemId] + lacking };
                var taken = GemsTaken(player, wallet => wallet.PayBlueprints(price, buyMissing: true));
                // A button that offers no exchange gives null, which never equals the server's
                // number and so shows up as a difference.
                yield return new($"{lacking} {itemId}", taken, button.GetItemToExchange()?.Cost);
            }
        }
    }

    /// <summary>
    /// Goes through the server's records and looks up the client's entry by the same id. A step
    /// that neither side has, such as the upgrade of a last level, counts as agreement.
    /// </summary>
    private static IEnumerable<Row> Units(Player player)
    {
        foreach (var record in player.Data.Helicopters)
        {
            var shown = Catalogues.HelicoptersService.Helicopters[record.Id];
            yield return Priced($"building {record.Id}", record.Construction?.Cost, shown.CostParameters);
            yield return Priced($"upgrading {record.Id}", record.Upgrading?.Cost, shown.UpgradingParameters?.CostParameters);
            yield return new($"experience of {record.Id}", record.Upgrading?.Experience, shown.UpgradingParameters?.Experience);
            yield return new($"fuel of {record.Id}", record.FuelPerBattle, shown.FuelPerBattle);
        }

        foreach (var record in player.Data.Towers)
        {
            var shown = Catalogues.TowersService.Towers[record.Id];
            yield return Priced($"building {record.Id}", record.Construction?.Cost, shown.ConstructionParameters?.CostParameters);
            yield return Priced($"upgrading {record.Id}", record.Upgrading?.Cost, shown.UpgradingParameters?.CostParameters);
        }

        foreach (var record in player.Data.Buildings)
        {
            var shown = Catalogues.BuildingsService.Buildings[record.Id];
            yield return Priced($"upgrading {record.Id}", record.Upgrading?.Cost, shown.UpgradingParameters?.CostParameters);
        }
    }

    /// <summary>
    /// Branches and slots are matched by their index, not by position. A missing branch throws in
    /// First, while a missing slot or level gives an empty price that differs from any real one.
    /// </summary>
    private static IEnumerable<Row> Perks(Player player) =>
        from tree in player.Data.PerkTrees
        from branch in tree.Branches
        from slot in branch.Slots
        from level in slot.Levels
        let shown = Catalogues.PerksTreeService.GetPerkTreeForHelicopterType(tree.HelicopterTypes[0])
            ?.Branches.First(candidate => candidate.Index == branch.BranchIndex)
            .GetSlotForIndex(slot.SlotIndex)?.GetLevelParametersForLevelIndex(level.LevelIndex)
        select new Row($"researching {level.AbilityId}", Listed(level.Cost), Listed(shown?.Cost.Items));

    private static IEnumerable<Row> Grounds(Player player) =>
    [
        .. player.Base.AllBlocks.Select(block =>
            Priced($"block {block.Id}", block.Terms.Cost, Catalogues.MapsService.BlockParametersForBlockId(block.Id)?.ItemCost)),
        .. player.Base.AllSlots.Select(slot =>
            Priced($"slot {slot.Id}", slot.Terms.Cost, Catalogues.MapsService.SlotParametersForSlotId(slot.Id)?.ItemCost)),
    ];

    /// <summary>
    /// A product that is absent or of another type leaves just a space as the client's text, which
    /// cannot match a cost with an id.
    /// </summary>
    private static IEnumerable<Row> Purchases(Player player) =>
        from purchase in player.Data.Purchases
        let shown = (UserProductService.Instance.Products.GetValueOrDefault(purchase.Id) as UserPurchaseProduct)?.Cost
        select new Row($"buying {purchase.Id}", $"{purchase.Cost.Cost} {purchase.Cost.Id}", $"{shown?.Value} {shown?.Id}");

    /// <summary>
    /// Fills the gems to the maximum, runs the payment and returns the drop, so a payment that
    /// takes 3 gems gives 3. The wallet stays as the payment left it until the next call refills
    /// the gems.
    /// </summary>
    private static int GemsTaken(Player player, Action<Wallet> pay)
    {
        var before = player.Wallet[StaticItems.CurrencyHard] = Wallet.MaxAmount;
        pay(player.Wallet);
        return before - player.Wallet[StaticItems.CurrencyHard];
    }

    /// <summary>
    /// Turns both price types into the same text, since the server's and the client's classes could
    /// never be equal themselves.
    /// </summary>
    private static Row Priced(string what, Price? server, CostParameters? client) =>
        new(what, Listed(server?.ToBundle()), Listed(client?.Items));

    private static string Listed(Bundle? price) => Listed(price?.Select(item => new ItemCost(item.Key, item.Value)));

    /// <summary>
    /// Null, an empty list and a list of zero amounts all become the same empty text, so a free
    /// item agrees with one that has no price. The order of the items does count.
    /// </summary>
    private static string Listed(IEnumerable<ItemCost>? price) => string.Join(", ", price?.Where(item => item.Cost > 0) ?? []);

    private sealed record Row(string What, object? Server, object? Client);
}
