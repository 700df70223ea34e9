/*
 * Checks that the client and the server hold the same account by turning each side's view into
 * lines of text and comparing the two sets. One pair of methods covers what the client should
 * already know, the other what it learns only by asking, and the check runs them in that order.
 * Within a pair, the methods must write the same words and values in the same order, or equal
 * accounts would read as different. The comparison steps the game until the sets match or the time
 * to agree is over, so it has to be able to run frames.
 */
using Korvane.Server.Rules;

namespace Korvane.Testing;

// Comparing the two sides. Each describes the account as a list of facts, so that a failure names what differs.
public sealed partial class TestGame
{
    /// <summary>The client's clock can be a second behind the server's, and so can what it counts by itself.</summary>
    private const float SecondsToAgree = 2;

    /// <summary>
    /// Looked up at each use, so the facts come from whatever instance is current at that moment.
    /// </summary>
    private static PlayerStateService Held => PlayerStateService.Instance;

    /// <summary>
    /// Fails unless the client holds the whole account as the server has it. It never asks for a full state, which would
    /// cover up an answer that the client has missed.
    /// </summary>
    public void AssertAgreesWithServer()
    {
        // This goes before any request for news, so the answers to those requests cannot be what
        // makes the possessions agree.
        AssertSame(Possessions, HeldPossessions);

        // The server brings these about by itself and tells of them only when it is asked, so one may have just missed its turn.
        AskForNews();
        // This check waits too, so the second request goes out only after the full time has passed
        // without agreement. The assertion that follows then waits anew, and a real difference
        // therefore takes over four seconds of game time to fail.
        if (Differences(News, HeldNews).Count > 0)
            AskForNews();
        AssertSame(News, HeldNews);
    }

    /// <summary>What the client tells the player that he has: facts that end in their value, such as an amount.</summary>
    public static IEnumerable<string> HeldPossessions()
    {
        var (profile, helicopters) = (Held.UserService, Held.UserHelicoptersService.Helicopters.Values);
        var freeBuilders = BuildersService.Instance.Builders.Count(builder => builder.State == BuilderState.Free);
        // The slots can be reached only through a callback here, so they are gathered first and
        // the locked ones are filtered out below, like the locked blocks and slots and the
        // disabled gifts.
        List<UserConsumablesSlot> consumables = [];
        Held.UserConsumablesService.ForeachSlots((_, slot) => consumables.Add(slot));
        return
        [
            Fact("player", Held.PlayerId, profile.Nick, profile.Avatar, profile.Experience, profile.Level, profile.DefencePower),
            Fact("base", Held.UserLevelService.MapId, freeBuilders),
            Fact("tutorial", TutorialService.Instance.IsTutorial),
            .. StaticDataService.Instance.ItemsService.Items.Keys.Select(id =>
                Fact("item", id, Held.UserItemsService.AmountOf(id))),
            .. from gift in Held.UserProductService.Products.Values.OfType<UserGiftProduct>()
               where !gift.Disabled
               let items = gift.Items.ToDictionary(item => item.Id, item => item.Value)
               select Fact("gift", gift.Id, gift.LatestCollectionAt, Listed(items)),
            .. from block in Held.UserBlocksService.UserBlocks.Values
               where block.State != UserBlockState.locked
               select Fact("block", block.Id, block.FinishTs),
            .. from slot in Held.UserSlotsService.UserSlots.Values
               where slot.State != UserSlotState.locked
               select Fact("slot", slot.Id, slot.FinishTs),
            .. from id in Held.UserTowersService.AllTowerId()
               let tower = Held.UserTowersService.TowerForId(id)
               select Fact("tower", id, tower.TowerId, tower.SlotId, tower.State == UserTowerState.built, tower.FinishTs),
            .. from id in Held.UserBuildingsService.AllBuildingId()
               let building = Held.UserBuildingsService.BuildingForId(id)
               let store = GeneratorBuildingService.Instance.GeneratorForBuildingId(id) as GeneratorBuilding
               select Fact("building", id, building.BuildingId, building.SlotId, building.FinishTs, store?.ItemValue ?? 0),
            .. from helicopter in helicopters
               let figures = helicopter.Parameters
               select Fact("helicopter", helicopter.Id, figures.Experience, figures.Power, figures.Fuel),
            .. from helicopter in helicopters
               from perk in helicopter.PerkTree?.GetAllSlots() ?? []
               where perk.LevelIndex > 0
               select Fact("perk", helicopter.Id, perk.BranchIndex, perk.SlotIndex, perk.LevelIndex),
            .. from helicopter in helicopters
               from chest in helicopter.PerkTree?.Chests ?? []
               where chest.Value.Status == UserPerkChestStatus.Unlocked
               select Fact("chest", helicopter.Id, chest.Key),
            .. consumables.Where(slot => !slot.IsLocked).Select(slot => Fact("consumable", slot.SlotId, slot.ItemId)),
        ];
    }

    /// <summary>
    /// The server's half of the possessions. It writes a missing finish time or tower slot as -1,
    /// so a block without a finish time reads "block 3 -1" and agrees only if the client holds -1
    /// as well. A building's pool must be 0 where the client has no generator for it, since the
    /// client's half writes 0 there.
    /// </summary>
    private static IEnumerable<string> Possessions(Player server)
    {
        var account = server.Account;
        return
        [
            Fact("player", account.Id, account.Name, account.AvatarId, account.Experience, server.Level, server.Base.Defence),
            Fact("base", account.MapId, server.Base.FreeBuilders),
            Fact("tutorial", server.Tutorial.IsRunning),
            .. server.Data.Items.Select(item => Fact("item", item.Id, server.Wallet[item.Id])),
            .. account.Gifts.Select(gift => Fact("gift", gift.Key, gift.Value.CollectedAt, Listed(gift.Value.Items))),
            .. account.Blocks.Select(block => Fact("block", block.Key, block.Value.FinishTs ?? -1)),
            .. account.Slots.Select(slot => Fact("slot", slot.Key, slot.Value.FinishTs ?? -1)),
            .. from tower in account.Towers
               select Fact("tower", tower.Id, tower.RecordId, tower.SlotId ?? -1, tower.IsDone, tower.FinishTs ?? -1),
            .. from building in account.Buildings
               select Fact("building", building.Id, building.RecordId, building.SlotId, building.FinishTs ?? -1, building.Pool),
            .. from helicopter in account.Helicopters
               select Fact(
                   "helicopter", helicopter.RecordId, helicopter.Experience, server.Hangar.PowerOf(helicopter),
                   server.Hangar.FuelOf(helicopter)),
            .. from helicopter in account.Helicopters
               from perk in helicopter.Perks
               where perk.Level > 0
               select Fact("perk", helicopter.RecordId, perk.Branch, perk.Slot, perk.Level),
            .. from helicopter in account.Helicopters
               from chest in server.Perks.ReadyChests(helicopter)
               select Fact("chest", helicopter.RecordId, chest.ChestId),
            .. server.Loadout.OpenSlots.Select(id => Fact("consumable", id, account.Consumables.GetValueOrDefault(id))),
        ];
    }

    /// <summary>
    /// An iterator, so its body runs anew each time the comparison lists the facts, and reads the
    /// account as it is then.
    /// </summary>
    private static IEnumerable<string> News(Player server)
    {
        var account = server.Account;
        // An account without a league yields neither of the two league facts. The pattern lets a
        // null last result through, which then gives a "last season" fact with blank values.
        if (account.League is { Season: var season, LastResult: var last } standing)
        {
            // The client adds a second to each of the league's moments.
            yield return Fact(
                "league", season.LeagueId, season.BucketId, season.Number, season.StartedAt + 1, standing.RestoreAt + 1,
                server.League.GeneratorLevel);
            yield return Fact("last season", last?.LeagueId, last?.Place, last?.Stars, last?.TicketsUsed);
        }

        foreach (var (id, offer) in server.Shop.ActiveOffers)
            yield return Fact("offer", id, offer.EndsAt, Listed(offer.Rewards));
        foreach (var id in account.WaitingRewards.Keys)
            yield return Fact("reward", id);
        // An empty task slot is left out, to match the client's half, which lists only the slots
        // in progress.
        foreach (var (id, slot) in account.TaskSlots.Where(slot => slot.Value.TaskId is not null))
            yield return Fact("task", id, slot.TaskId, slot.Progress);
        foreach (var letter in account.Letters.Where(letter => !letter.Deleted))
            yield return Fact("letter", letter.Id, letter.Read, letter.Favourite, letter.RewardsTaken);
    }

    private static IEnumerable<string> HeldNews()
    {
        // An empty league id counts as having no league, the counterpart of the null league on the
        // server.
        if (Held.UserLeagueService is { LeagueConfigId.Length: > 0, PrevLeagueInfoParameters: var last } league)
        {
            yield return Fact(
                "league", league.LeagueConfigId, league.LeagueBucketId, league.LeagueSeason, league.LeagueStartedAt,
                league.TicketRestoreAt, league.GenerationItemLevel);
            yield return Fact("last season", last?.LeagueConfigId, last?.Place, last?.Stars, last?.TicketUsed);
        }

        // The client is asked about these ids alone, so a reward with another id waiting on the
        // server shows up as a difference.
        string[] rewardIds = [StaticItems.DailyLeagueReward, StaticItems.FirstEnterLeagueReward, StaticItems.LeagueTransition];
        foreach (var offer in Held.UserSpecialOffersService.ActiveOffers())
        {
            // An item may occur only once in an offer, as a repeated id would make ToDictionary
            // throw.
            var rewards = offer.Rewards.ToDictionary(item => item.Id, item => item.Count);
            yield return Fact("offer", offer.OfferId, offer.EndedAt, Listed(rewards));
        }

        foreach (var id in rewardIds.Where(Held.UserCollectableRewardsService.HasCollectableReward))
            yield return Fact("reward", id);
        foreach (var slot in UserTasksService.Instance.TaskSlotsSequence.Where(slot => slot.State == TaskSlotState.IN_PROGRESS))
            yield return Fact("task", slot.Id, slot.UserTask?.Id, slot.UserTask?.CurrentProgress);
        // A letter without a reward gives False as its last value, so the server must not have its
        // rewards marked as taken.
        foreach (var mail in MailService.Instance.Mails.Values.Where(mail => !mail.Deleted))
            yield return Fact("letter", mail.Id, mail.Read, mail.Favourite, mail.Reward is { Consumed: true });
    }

    /// <summary>
    /// Only the text is compared, so the two sides may keep a number in different types: an int 5
    /// and a long 5 both read "5". A null becomes an empty word, though its space stays.
    /// </summary>
    private static string Fact(params object?[] words) => string.Join(' ', words);

    /// <summary>
    /// Sorted, because the two sides may list the same items in different orders. For example, 5 of
    /// "b" and 3 of "a" give "3 a, 5 b" either way.
    /// </summary>
    private static string Listed(IEnumerable<KeyValuePair<string, int>> items) =>
        string.Join(", ", items.Select(item => $"{item.Value} {item.Key}").Order());

    /// <summary>
    /// Sends the requests together and then waits once for the answers to them.
    /// </summary>
    private void AskForNews()
    {
        NetworkService.Instance.Sync(null);
        UserTasksService.Instance.UpdateTasks();
        MailService.Instance.UpdateMail(full: false);
        WaitForAnswers();
    }

    /// <summary>
    /// Takes functions and not finished lists, since the facts have to be read again after every
    /// step.
    /// </summary>
    private void AssertSame(Func<Player, IEnumerable<string>> onServer, Func<IEnumerable<string>> onClient)
    {
        if (Differences(onServer, onClient) is [_, ..] differences)
            throw new PlayException($"The two sides differ.\n{string.Join('\n', differences)}");
    }

    /// <summary>What still differs once the client has had its time to catch up.</summary>
    private List<string> Differences(Func<Player, IEnumerable<string>> onServer, Func<IEnumerable<string>> onClient)
    {
        // The first comparison comes before any step, so sides that already agree cost no time.
        // After the deadline the latest differences are returned, and an empty list means
        // agreement.
        for (var deadline = Frame.Time + SecondsToAgree; ; Step())
        {
            // Both sides are listed in full before the next step, so they are compared at the same
            // moment. Except works on sets, so neither the order of the facts nor a repeated one
            // matters. A changed value appears twice: 5 against 4 gives "server: item x 5" and
            // "client: item x 4".
            List<string> saved = [.. onServer(OnServer)], held = [.. onClient()];
            List<string> differences =
            [
                .. saved.Except(held).Select(fact => $"server: {fact}"),
                .. held.Except(saved).Select(fact => $"client: {fact}"),
            ];
            if (differences.Count == 0 || Frame.Time > deadline)
                return differences;
        }
    }
}
