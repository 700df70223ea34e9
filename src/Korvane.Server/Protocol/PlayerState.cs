/*
 * Builds the full state document of a player, which the API compares with what the client was last
 * told in order to send only the difference. Of collects the sections from the account's stored
 * data and from the player's services, such as the base, shop, production and loadout. The helpers
 * below turn stored objects into entries and derive the state words from finish flags and missing
 * records. Nothing here changes the player.
 */
using System.Text.Json.Nodes;

namespace Korvane.Server.Protocol;

/// <summary>The whole account in the words of the client, with every section that lists things as a plain array.</summary>
internal static class PlayerState
{
    /// <summary>
    /// The sections are lazy queries until Json.Node runs them, so the returned object is a
    /// snapshot that later changes to the player do not reach.
    /// </summary>
    public static JsonObject Of(Player player)
    {
        var account = player.Account;
        var home = player.Base;
        // Blocks and slots are listed from the base's full layout and then matched with the
        // account's records. One that the account has no record for is therefore still sent, with
        // a null record that reads as "locked". Items likewise follow the game data. Towers,
        // buildings and helicopters appear only if the account has them. A generator has no id of
        // its own, so its building's id fills both fields, and LeagueInfo is null while the
        // account has no league standing.
        return Json.Node(new
        {
            PlayerId = account.Id,
            account.CreatedAt,
            CompletedTutorialAct = (int)account.CompletedAct,
            Player = new { account.Name, account.AvatarId, account.Experience, player.Level, DefencePower = home.Defence },
            Items = Items(player),
            Gifts = account.Gifts.Select(gift =>
                new { Id = gift.Key, LatestCollectionAt = gift.Value.CollectedAt, gift.Value.Items }),
            SpecialOffers = player.Shop.ActiveOffers.Select(active =>
                new { active.Id, active.Offer.Rewards, active.Offer.CreatedAt, EndedAt = active.Offer.EndsAt }),
            Helicopters = account.Helicopters.Select(helicopter => Helicopter(player, helicopter)),
            account.MapId,
            Blocks = home.AllBlocks.Select(block => Block(block.Id, account.Blocks.GetValueOrDefault(block.Id))),
            Slots = home.AllSlots.Select(slot => Slot(slot.Id, account.Slots.GetValueOrDefault(slot.Id), home.On(slot.Id))),
            Towers = account.Towers.Select(tower => new
            {
                tower.Id,
                TowerId = tower.RecordId,
                tower.SlotId,
                Place = tower.SlotId is null ? "inStash" : "inMap",
                State = StateOf(tower),
                tower.FinishTs,
            }),
            Buildings = account.Buildings.Select(building => new
            {
                building.Id,
                BuildingId = building.RecordId,
                building.SlotId,
                State = StateOf(building),
                building.FinishTs,
            }),
            Generators = player.Production.Generators.Select(generator => new
            {
                GeneratorId = generator.Building.Id,
                BuildingId = generator.Building.Id,
                ItemValue = generator.Building.Pool,
                FinishTs = generator.Building.PeriodEnd,
            }),
            LeagueInfo = account.League is { } standing ? League(player, standing) : null,
            CollectableRewards = account.WaitingRewards.Select(reward => new JsonObject
            {
                ["collectableRewardId"] = reward.Key,
                ["createdAt"] = reward.Value.CreatedAt,
                ["rewards"] = Json.Node(reward.Value.Items),
            }),
            ConsumableSlots = player.Loadout.OpenSlots.Select(id =>
                new ConsumableChoice(id, account.Consumables.GetValueOrDefault(id))),
        }).AsObject();
    }

    /// <summary>
    /// The client adds to an automatically produced item by itself. Stamping the item with its period makes it count as
    /// changed even when spending has brought it back to the amount that was sent last.
    /// </summary>
    private static IEnumerable<object> Items(Player player) =>
        from item in player.Data.Items
        let producer = player.Production.Generators.FirstOrDefault(g => g.Record.IsAutomatic && g.Record.ItemId == item.Id)
        select new { ItemId = item.Id, Value = player.Wallet[item.Id], NextDeliveryAt = producer.Building?.PeriodEnd };

    /// <summary>
    /// A block without a record is "locked" and has no finish time; one with an unfinished record
    /// is "unlocking"; a finished one is "unlock". That last word differs from the "unlocked" of
    /// slots, so the two switches cannot share their strings.
    /// </summary>
    private static object Block(int id, Timed? plot) => new
    {
        BlockId = id,
        State = plot switch
        {
            null => "locked",
            { IsDone: false } => "unlocking",
            _ => "unlock",
        },
        plot?.FinishTs,
    };

    /// <summary>
    /// An occupant decides before the plot does. A finished slot with a tower under construction
    /// reads "building", and it reads "unlocked" only when nothing stands on it. With the arms in
    /// another order, the plot's state would hide the structure. FinishTs still belongs to the
    /// plot; the structure's own time is in the Towers or Buildings section.
    /// </summary>
    private static object Slot(int id, Timed? plot, Structure? occupant) => new
    {
        SlotId = id,
        State = (plot, occupant) switch
        {
            (_, not null) => StateOf(occupant),
            (null, _) => "locked",
            ({ IsDone: false }, _) => "unlocking",
            _ => "unlocked",
        },
        plot?.FinishTs,
    };

    /// <summary>
    /// Towers, buildings and occupied slots share this rule, so one structure reads the same in
    /// each section that mentions it.
    /// </summary>
    private static string StateOf(Structure structure) => structure.IsDone ? "built" : "building";

    /// <summary>
    /// The power is computed by the hangar on each call, not copied from the helicopter's record. A
    /// helicopter without a perk tree sends null for it.
    /// </summary>
    private static object Helicopter(Player player, Helicopter helicopter) => new
    {
        HelicopterId = helicopter.RecordId,
        helicopter.Experience,
        Power = player.Hangar.PowerOf(helicopter),
        PerkTree = player.Perks.TreeOf(helicopter) is { } tree ? PerkTree(player.Perks, helicopter, tree) : null,
    };

    /// <summary>
    /// Only open slots and ready chests are listed, so a slot enters the state when it opens and a
    /// chest when it is ready. The level comes from the helicopter, while the branches come from
    /// the tree's record.
    /// </summary>
    private static object PerkTree(Perks perks, Helicopter helicopter, PerkTreeRecord tree) => new
    {
        tree.PerkTreeId,
        Branches = tree.Branches.Select(branch => new
        {
            branch.BranchIndex,
            Slots = perks.OpenSlots(helicopter, branch).Select(slot =>
                new { slot.SlotIndex, Level = helicopter.PerkLevel(branch, slot) }),
        }),
        AvailableChests = perks.ReadyChests(helicopter).Select(chest => chest.ChestId),
        Mastery = perks.IsMastered(helicopter),
    };

    /// <summary>
    /// Several fields are filled from one value: RestoreAt serves both tickets and rewards, and
    /// Visited serves both lists of leagues. Whoever splits one of them in Standing must choose a
    /// source for each field. PrevLeagueInfo stays null until the standing has a last result.
    /// </summary>
    private static object League(Player player, Standing standing) => new
    {
        LeagueConfigId = standing.Season.LeagueId,
        LeagueBucketId = standing.Season.BucketId,
        LeagueSeason = standing.Season.Number,
        LeagueStartedAt = standing.Season.StartedAt,
        TicketRestoreAt = standing.RestoreAt,
        RewardRestoreAt = standing.RestoreAt,
        LeagueGenerationItemLevel = player.League.GeneratorLevel,

        // Despite the name, the leagues window looks for league ids in this list.
        PrevLeagueBucketIds = standing.Visited,
        PlayerLeagues = standing.Visited,
        PrevLeagueInfo = standing.LastResult is { } last ? Season(last) : null,
    };

    /// <summary>
    /// The league id goes out as LeagueConfigId, the same key that the current league uses above.
    /// </summary>
    private static object Season(SeasonResult result) => new
    {
        LeagueConfigId = result.LeagueId,
        result.Place,
        result.Stars,
        TicketUsed = result.TicketsUsed,
        LeagueStartedAt = result.StartedAt,
    };
}
