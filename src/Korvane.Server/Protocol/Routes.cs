/*
 * Holds the table of operations and the handlers behind it. The API calls Find to match a method
 * and path to a route and its id, then Run to check the body's kind and call the handler with a
 * Call, which gives access to the player, id, query and body. Handlers mostly delegate to the
 * player's services and return either their own part of the answer or nothing. State changes are
 * not reported by handlers: the route's Envelope tells the API what to add. A batch goes through
 * the same Find and Run for each of its steps.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using static Korvane.Server.Protocol.Route;

namespace Korvane.Server.Protocol;

/// <summary>Every operation of a signed-in player.</summary>
internal static class Routes
{
    private const string Get = "GET";
    private const string Head = "HEAD";
    private const string Post = "POST";
    private const string Put = "PUT";
    private const string Patch = "PATCH";
    private const string Delete = "DELETE";

    private const string BatchPath = "/batch";
    private const int MostStepsInBatch = 16;

    /// <summary>
    /// Find takes the first route that fits, so a literal pattern that overlaps one with "{}" for
    /// the same method must come earlier in this list.
    /// </summary>
    public static readonly IReadOnlyList<Route> All =
        [.. Session(), .. Battles(), .. Base(), .. Helicopters(), .. Economy(), .. Mail(), .. Tutorial(), .. Cheats()];

    public static (Route Route, string Id) Find(string method, string path)
    {
        // "/towers/7" splits into "", "towers" and "7", as the patterns do. "/towers/7/" has a
        // fourth, empty segment and matches nothing. Methods are compared with case.
        var segments = path.Split('/');
        foreach (var route in All)
        {
            if (route.Method == method && route.Match(segments) is { } id)
                return (route, id);
        }

        throw Refusal.Unknown("operation", $"{method} {path}");
    }

    public static object? Run(Route route, Call call)
    {
        // Checking here covers single requests and batch steps alike, before a handler has changed
        // anything.
        call.Content.RequireAbsentOr(route.BodyKind);
        return route.Handle(call);
    }

    /// <summary>
    /// "/sync" does nothing itself; it lets the client fetch pending changes through the envelope.
    /// "/events" reads its body only so that a malformed one is refused.
    /// </summary>
    private static Route[] Session() =>
    [
        Command(Get, "/initialize", call => call.Player.Tutorial.GoOnAfterFlight(), Envelope.Everything),
        new(Get, "/players/me", _ => null, Envelope.FullState),
        new(Get, "/sync", _ => null),
        new(Get, "/config", call => JsonNode.Parse(call.Player.Data.Config.Text), Envelope.None),
        Command(Head, "/config", CheckConfigHash, Envelope.None),
        Command(Put, "/players/me/profile", ChangeProfile),
        new(Get, "/players/{}/profile", call => Answers.Profile(call.Player.Career.ProfileOf(call.Id))),
        Command(Post, BatchPath, RunBatch),

        // Nobody reads the analytics of a local game, and each event repeats the access token, so none is kept.
        Command(Post, "/events", call => call.Body<EventsRequest>(), Envelope.None),
    ];

    /// <summary>
    /// League and ordinary battles share their handlers and differ in the inLeague flag. The
    /// consumable slots are the one operation whose body is a list; without the BodyKind set here,
    /// Run would refuse the array.
    /// </summary>
    private static Route[] Battles() =>
    [
        new(Post, "/match-candidate", call => FindOpponent(call, inLeague: false)),
        new(Post, "/league/match-candidate", call => FindOpponent(call, inLeague: true)),
        new(Post, "/battles", call => StartRaid(call, inLeague: false)),
        new(Post, "/league/battles", call => StartRaid(call, inLeague: true)),
        new(Post, "/battles/{}/results", call => FinishRaid(call, inLeague: false)),
        new(Post, "/league/battles/{}/results", call => FinishRaid(call, inLeague: true)),
        new(Get, "/league/bucket", call => Answers.Bucket(call.Player.League), Envelope.None),
        Command(Post, "/players/me/update-consumable-slots", call => call.Player.Loadout.Choose(call.Body<ConsumableChoice[]>()))
            with { BodyKind = JsonValueKind.Array },
    ];

    /// <summary>
    /// These ids are numbers, so "/towers/abc" is refused as malformed when the handler reads
    /// call.Number. For towers and buildings PUT completes work and PATCH starts an upgrade.
    /// Blocks, slots, towers and buildings share SpeedUp and differ only in the lookup that they
    /// pass to it.
    /// </summary>
    private static Route[] Base() =>
    [
        Command(Put, "/blocks/{}", call => ChangePlot(call, call.Player.Base.UnlockBlock, call.Player.Base.Block)),
        Command(Post, "/blocks/{}/speed-up", call => SpeedUp(call, call.Player.Base.Block)),
        Command(Put, "/slots/{}", call => ChangePlot(call, call.Player.Base.UnlockSlot, call.Player.Base.Slot)),
        Command(Post, "/slots/{}/speed-up", call => SpeedUp(call, call.Player.Base.Slot)),

        Command(Post, "/towers", BuildTower),
        Command(Put, "/towers/{}", call => call.Player.Base.Complete(call.Player.Base.Tower(call.Number))),
        Command(Patch, "/towers/{}", call => call.Player.Base.UpgradeTower(call.Number)),
        Command(Post, "/towers/{}/speed-up", call => SpeedUp(call, call.Player.Base.Tower)),
        Command(Put, "/towers/{}/stashing", StashTower),
        Command(Delete, "/towers/{}/stashing", call => call.Player.Base.Unstash(call.Number, call.Body<UnstashRequest>().SlotId)),

        Command(Put, "/buildings/{}", CompleteBuilding),
        Command(Patch, "/buildings/{}", call => call.Player.Base.UpgradeBuilding(call.Number)),
        Command(Post, "/buildings/{}/speed-up", call => SpeedUp(call, call.Player.Base.Building)),
        Command(Post, "/generators/{}/collecting", call => call.Player.Production.Collect(call.Number)),
    ];

    /// <summary>
    /// Helicopter ids are strings and go to the services as they came. The refuel flag is read from
    /// the query: absent means false, and a value that is not a boolean is refused. A batch step
    /// has an empty query, so there it is false.
    /// </summary>
    private static Route[] Helicopters() =>
    [
        Command(Post, "/helicopters", call => call.Player.Hangar.Build(call.Body<HelicopterRequest>().HelicopterId)),
        Command(Patch, "/helicopters/{}", call => call.Player.Hangar.Upgrade(call.Id)),
        Command(Post, "/helicopters/{}/activate-perk", ResearchPerk),
        new(Post, "/helicopters/{}/collect-chest", call =>
            Answers.Reward(call.Player.Perks.OpenChest(call.Id, call.Body<ChestRequest>().ChestId))),
        Command(Post, "/helicopters/{}/refuel", call =>
            call.Player.Raids.Refuel(call.Id, call.Parameter<bool>("buy_fuel_if_not_enough") ?? false)),
    ];

    /// <summary>
    /// Those that return a reward name what was received, while the new balances travel separately
    /// in the state update.
    /// </summary>
    private static Route[] Economy() =>
    [
        new(Get, "/task-slots", call => Answers.TaskSlots(call.Player)),
        Command(Post, "/task-slots/{}/complete", call => call.Player.Tasks.Complete(call.Id)),
        Command(Delete, "/task-slots/{}", call => call.Player.Tasks.Delete(call.Id)),
        new(Post, "/players/me/collect-reputation-chest", call =>
            new { Reward = call.Player.Tasks.OpenChest(), DropId = TaskBoard.ChestDrop }),
        new(Post, "/purchases/buy-virtual-purchase/{}", call => Answers.Reward(call.Player.Shop.Buy(call.Id))),
        new(Post, "/players/me/collect-gift", call =>
            Answers.Reward(call.Player.Shop.CollectGift(call.Body<GiftRequest>().GiftId))),
        new(Post, "/players/me/collect-reward", call =>
            Answers.Reward(call.Player.Drops.Collect(call.Body<RewardRequest>().RewardId))),
    ];

    /// <summary>
    /// The state document has no section for letters, so these answers return the letters
    /// themselves. Their Envelope.None also keeps them out of batches. Without "since" the mailbox
    /// gets null as the limit.
    /// </summary>
    private static Route[] Mail() =>
    [
        new(Get, "/messages", call =>
            Answers.Messages(call.Player.Mail.List(call.Parameter<long>("since")), call.Player.Account), Envelope.None),
        new(Patch, "/messages", MarkLetters, Envelope.None),
        new(Post, "/messages/{}/consume-rewards", call =>
            Answers.Message(call.Player.Mail.TakeRewards(call.Id), call.Player.Account), Envelope.None),
    ];

    /// <summary>
    /// The last two send only changes and can be steps of a batch; the reset cannot, because a
    /// batch has no way to deliver its larger envelope.
    /// </summary>
    private static Route[] Tutorial() =>
    [
        // Before this the client empties its products and offers, which only a "config" part brings back.
        Command(Post, "/tutorial/reset-current-act", call => call.Player.Tutorial.ResetAct(), Envelope.Everything),
        Command(Post, "/tutorial/go-to-next-act", call => call.Player.Tutorial.NextAct()),
        Command(Post, "/tutorial/complete-tutorial", call => call.Player.Tutorial.Complete()),
    ];

    /// <summary>
    /// The balance and experience operations share CheatRequest.ApplyTo, so "SET", "INCREMENT" and
    /// "DECREMENT" and the limits work alike for them.
    /// </summary>
    private static Route[] Cheats() =>
    [
        Command(Post, "/cheat/item-balance", ChangeBalance),
        Command(Post, "/cheat/player-xp", call =>
            call.Player.Career.SetExperience(call.Body<CheatRequest>().ApplyTo(call.Player.Account.Experience))),
        Command(Post, "/cheat/helicopters-xp", ChangeHelicopterExperience),

        // The client restarts after these two. Until then it may be in a battle with helicopters that are gone.
        Command(Post, "/cheat/tutorial-act/{}", call => call.Player.Tutorial.JumpTo((Act)call.Number), Envelope.None),
        Command(Delete, "/players/me", call => call.Player.Career.StartOver(call.Player.StartsInTutorial), Envelope.None),
    ];

    /// <summary>
    /// The outcome is carried by the status alone: success when the hashes agree, a refusal when
    /// they differ or the parameter is absent.
    /// </summary>
    private static void CheckConfigHash(Call call) =>
        Refusal.Unless(call.Query["sha_256"] == call.Player.Data.Config.Hash, "The game parameters have another hash.");

    /// <summary>
    /// A null means that this part stays as it is, so a body may change the name, the avatar or
    /// both. An empty object is refused because it would change nothing.
    /// </summary>
    private static void ChangeProfile(Call call)
    {
        var (name, avatarId) = call.Body<ProfileRequest>();
        if (name is null && avatarId is null)
            throw Refusal.Malformed("Neither a name nor an avatar is given.");
        if (name is not null)
            call.Player.Career.Rename(name);
        if (avatarId is not null)
            call.Player.Career.ChooseAvatar(avatarId);
    }

    private static void RunBatch(Call call)
    {
        // The limits are inclusive: 1 and 16 steps pass, 0 and 17 are refused.
        var steps = call.Body<BatchRequest>().Requests;
        if (steps.Count is 0 or > MostStepsInBatch)
            throw Refusal.Malformed($"A batch holds 1 to {MostStepsInBatch} requests.");

        foreach (var step in steps)
        {
            // Steps run in order on the same player, so a later one sees what an earlier one did.
            // The Uri is matched as it stands, without splitting off a query.
            var (route, id) = Find(step.Method, step.Uri);
            // The batch answers with the changes of the state, so only routes with that same
            // envelope fit in it. Leaving out the batch route itself prevents nesting, which would
            // get round the limit on steps.
            if (route is not { Envelope: Envelope.Changes, Pattern: not BatchPath })
                throw Refusal.Malformed($"{step.Uri} cannot be part of a batch.");

            // The handler's own result is dropped. A purchase made in a batch shows up in the
            // state update but not as a Reward.
            Run(route, new(call.Player, id, QueryCollection.Empty, new(step.Data)));
        }
    }

    private static object FindOpponent(Call call, bool inLeague)
    {
        var (helicopterId, difficulty, botId) = call.Body<MatchRequest>();
        var player = call.Player;
        // The value is discarded: the selected helicopter is looked up, but it has no part in the
        // choice of an opponent below.
        _ = player.Hangar[helicopterId];
        // The league decides first and ignores both the difficulty and the bot. Outside it a given
        // bot id wins, and the difficulty counts only without one.
        var match = inLeague ? player.Opponents.FindRival()
            : botId is null ? player.Opponents.Find(difficulty)
            : player.Opponents.FindBot(botId);
        return Answers.Candidate(match, player.Data.Static);
    }

    /// <summary>
    /// The static parameters go along because the answer derives the end of the battle from its
    /// start and BattleTtlSec.
    /// </summary>
    private static object StartRaid(Call call, bool inLeague) =>
        Answers.Battle(call.Player.Raids.Start(call.Body<RaidOrder>(), inLeague), call.Player.Data.Static);

    private static object FinishRaid(Call call, bool inLeague) =>
        Answers.Result(call.Player.Raids.Finish(call.Id, call.Body<RaidReport>(), inLeague));

    /// <summary>
    /// Blocks and slots share this through the two delegates. PUT "/blocks/3" with state 1 calls
    /// UnlockBlock(3); with state 2 it looks up block 3 and completes it. The lookup runs only for
    /// state 2.
    /// </summary>
    private static void ChangePlot(Call call, Action<int> unlock, Func<int, Timed> find)
    {
        switch (call.Body<StateRequest>().State)
        {
            case 1:
                unlock(call.Number);
                break;
            case 2:
                call.Player.Base.Complete(find(call.Number));
                break;
            default:
                throw Refusal.Malformed("The state must be 1, to start unlocking, or 2, to complete it.");
        }
    }

    /// <summary>
    /// The lookup may return any Timed, which lets methods that find towers or buildings be passed
    /// as well. It runs before the body is read, so a failed lookup is reported ahead of a
    /// malformed body.
    /// </summary>
    private static void SpeedUp(Call call, Func<int, Timed> find) =>
        call.Player.Base.SpeedUp(find(call.Number), call.Body<SpeedUpRequest>().BoosterId);

    private static void BuildTower(Call call)
    {
        var (slotId, towerId) = call.Body<TowerRequest>();
        call.Player.Base.BuildTower(slotId, towerId);
    }

    private static void StashTower(Call call)
    {
        // This route only puts towers into the stash; taking one out is the DELETE on the same
        // path.
        if (call.Body<StashRequest>().Place != 1)
            throw Refusal.Malformed("The place must be 1, the stash.");

        call.Player.Base.Stash(call.Number);
    }

    private static void CompleteBuilding(Call call)
    {
        // Here 1 means finished, unlike in ChangePlot, where 1 starts the work and 2 finishes it.
        if (call.Body<StateRequest>().State != 1)
            throw Refusal.Malformed("The state must be 1, built.");

        call.Player.Base.Complete(call.Player.Base.Building(call.Number));
    }

    private static void ResearchPerk(Call call)
    {
        // The record is taken apart by position and the first three values are all int. Reordering
        // them in PerkRequest would still compile but would research the wrong perk.
        var (branch, slot, level, buyMissing) = call.Body<PerkRequest>();
        call.Player.Perks.Research(call.Id, branch, slot, level, buyMissing);
    }

    private static object MarkLetters(Call call)
    {
        var (ids, read, delete, favourite) = call.Body<MailRequest>();
        // The answer holds the letters that Mark returns, in the same form as the list of
        // messages.
        return Answers.Messages(call.Player.Mail.Mark(ids, Flag(read), Flag(delete), Flag(favourite)), call.Player.Account);

        // An absent flag stays null and so remains distinct from 0, which becomes false. Any
        // number but 0 and 1 is refused.
        static bool? Flag(int? value) => value switch
        {
            null => null,
            0 or 1 => value == 1,
            _ => throw Refusal.Malformed("A flag must be 0 or 1."),
        };
    }

    private static void ChangeBalance(Call call)
    {
        var cheat = call.Body<CheatRequest>();
        var item = call.Player.Data.Items.Requested(cheat.ItemId);
        // The new balance is computed from the current one: 100 with "DECREMENT" and 30 becomes
        // 70. The id comes from the item record that was found, not from the request.
        call.Player.Wallet[item.Id] = cheat.ApplyTo(call.Player.Wallet[item.Id]);
    }

    private static void ChangeHelicopterExperience(Call call)
    {
        var cheat = call.Body<CheatRequest>();
        // The change is applied to each helicopter's own experience: "INCREMENT" with 50 takes 100
        // and 200 to 150 and 250, while "SET" makes them equal.
        foreach (var helicopter in call.Player.Account.Helicopters)
            call.Player.Hangar.SetExperience(helicopter, cheat.ApplyTo(helicopter.Experience));
    }
}
