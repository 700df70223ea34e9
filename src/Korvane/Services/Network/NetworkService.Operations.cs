/*
 * Turns calls from the game into HTTP requests to the server's API. A public method chooses the
 * path and puts its arguments into the path, the query or a JSON body; the private verb helpers at
 * the end build the request and pass it to AddRequest. The methods return nothing: the caller's
 * callback and OnRequestComplete travel with the request. Initialize goes through Enqueue instead,
 * and LoadStaticConfig can answer without any request. Text ids pass through Escape before they
 * join a path, while ids in a body go in unchanged.
 */
using static Korvane.Services.Network.UrlPath;

namespace Korvane.Services.Network;

// One method for each thing the client can ask of the game server.
public sealed partial class NetworkService
{
    /// <summary>
    /// Values of the "state" field: a block or slot is sent 1 to start unlocking and 2 to complete
    /// it. Built and InStash are also 1 but belong to buildings and to the "place" of a tower, so
    /// they can't replace one another.
    /// </summary>
    private const int Unlocking = 1;
    private const int Unlocked = 2;
    private const int Built = 1;
    private const int InStash = 1;

    // Start-up and account

    public void Initialize(ResultCallback? callback) =>
        Enqueue(NetworkRequest.CreateGetRequest(UriType.Api, GetUrl("/initialize"), callback, OnRequestComplete));

    /// <summary>With the local switch on, the packaged document is the answer, and it comes before this returns.</summary>
    public void LoadStaticConfig(ResultCallback? callback)
    {
        // The local branch skips AddRequest, and with it OnRequestComplete, so only the caller's
        // callback sees the document.
        if (!_isLocalStaticConfig)
        {
            Get("/config", callback);
            return;
        }

        var document = PackagedDocuments.Load(PackagedDocuments.StaticConfig);
        // The code is 200 even when nothing is packaged, and the text is then null. What the
        // callback returns is ignored here.
        callback?.Invoke(new NetworkResponse(null, 200, document?.ToJsonString()));
    }

    /// <summary>
    /// A HEAD answer carries headers but no body, so this asks about a hash without downloading the
    /// document.
    /// </summary>
    public void CheckStaticConfigSha(string? sha, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreateHeadRequest(
            UriType.Api, GetUrl($"/config?sha_256={Escape(sha)}"), callback, OnRequestComplete));

    public void LoadUserData(ResultCallback? callback) => Get("/players/me", callback);

    /// <summary>
    /// Sends the same request as LoadUserData; only the callback can tell the two apart.
    /// </summary>
    public void UpdateUser(ResultCallback? callback) => Get("/players/me", callback);

    public void Sync(ResultCallback? callback) => Get("/sync", callback);

    public void ChangePlayerNickname(string? nickname, ResultCallback? callback) =>
        Put("/players/me/profile", new() { ["name"] = nickname }, callback);

    /// <summary>
    /// Shares its address with the nickname change. Each sends just its own field, so the other
    /// value is not part of the request.
    /// </summary>
    public void ChangePlayerAvatar(string? avatarId, ResultCallback? callback) =>
        Put("/players/me/profile", new() { ["avatar_id"] = avatarId }, callback);

    public void GetPublicProfile(string? playerId, ResultCallback? callback) =>
        Get($"/players/{Escape(playerId)}/profile", callback);

    // Matchmaking and battles

    public void Matchmaking(string? helicopterId, int difficulty, ResultCallback? callback) =>
        Post(
            "/match-candidate",
            new() { ["selected_helicopter"] = helicopterId, ["selected_difficulty"] = difficulty },
            callback);

    /// <summary>
    /// Uses the ordinary matchmaking address, but names the bot and fixes the difficulty at 0.
    /// </summary>
    public void TutorialMatchmaking(string? helicopterId, string? bot, ResultCallback? callback) =>
        Post(
            "/match-candidate",
            new() { ["use_bot"] = bot, ["selected_helicopter"] = helicopterId, ["selected_difficulty"] = 0 },
            callback);

    public void MatchmakingLeague(string? helicopterId, ResultCallback? callback) =>
        Post("/league/match-candidate", new() { ["selected_helicopter"] = helicopterId }, callback);

    /// <summary>
    /// The fuel flag is sent whether true or false, and blank consumable slots keep their "item_id"
    /// entry.
    /// </summary>
    public void BattlesStart(
        string? enemyId,
        string? selectedHelicopterId,
        bool exchange,
        IReadOnlyDictionary<string, string?>? consumableItemIdsBySlotId,
        ResultCallback? callback)
    {
        var body = new JsonObject
        {
            ["player_id"] = enemyId,
            ["selected_helicopter_id"] = selectedHelicopterId,
            ["buy_fuel_if_not_enough"] = exchange,
            ["consumable_slots"] = ConsumableSlots(consumableItemIdsBySlotId, keepBlankItems: true),
        };
        Post("/battles", body, callback);
    }

    /// <summary>
    /// Differs from BattlesStart in more than the address: there is no fuel flag, and a blank
    /// consumable slot is sent without "item_id".
    /// </summary>
    public void BattlesStartLeague(
        string? enemyId,
        string? selectedHelicopterId,
        IReadOnlyDictionary<string, string?>? consumableItemIdsBySlotId,
        ResultCallback? callback)
    {
        var body = new JsonObject
        {
            ["player_id"] = enemyId,
            ["selected_helicopter_id"] = selectedHelicopterId,
            ["consumable_slots"] = ConsumableSlots(consumableItemIdsBySlotId, keepBlankItems: false),
        };
        Post("/league/battles", body, callback);
    }

    public void BattlesEnd(string? battleId, JsonObject result, ResultCallback? callback) =>
        Post($"/battles/{Escape(battleId)}/results", result, callback);

    public void BattlesEndLeague(string? battleId, JsonObject result, ResultCallback? callback) =>
        Post($"/league/battles/{Escape(battleId)}/results", result, callback);

    // The base

    public void UnlockBlock(int blockId, ResultCallback? callback) => Put($"/blocks/{blockId}", State(Unlocking), callback);

    public void CompleteUnlockingBlock(int blockId, ResultCallback? callback) =>
        Put($"/blocks/{blockId}", State(Unlocked), callback);

    public void SpeedUpBlock(int blockId, string? boosterId, ResultCallback? callback) =>
        SpeedUp($"/blocks/{blockId}", boosterId, callback);

    /// <summary>
    /// Does both steps in one batch, so the caller gets one callback instead of having to chain two
    /// requests.
    /// </summary>
    public void SpeedUpAndCompleteBlock(int blockId, string? boosterId, ResultCallback? callback) =>
        SpeedUpAndComplete($"/blocks/{blockId}", boosterId, State(Unlocked), callback);

    public void UnlockSlot(int slotId, ResultCallback? callback) => Put($"/slots/{slotId}", State(Unlocking), callback);

    public void CompleteUnlockingSlot(int slotId, ResultCallback? callback) => Put($"/slots/{slotId}", State(Unlocked), callback);

    public void SpeedUpSlot(int slotId, string? boosterId, ResultCallback? callback) =>
        SpeedUp($"/slots/{slotId}", boosterId, callback);

    public void SpeedUpAndCompleteSlot(int slotId, string? boosterId, ResultCallback? callback) =>
        SpeedUpAndComplete($"/slots/{slotId}", boosterId, State(Unlocked), callback);

    /// <summary>
    /// The tower id is a text here, while the methods below address a tower by an integer in the
    /// path.
    /// </summary>
    public void CreateTower(int slotId, string? towerId, ResultCallback? callback) =>
        Post("/towers", new() { ["slot_id"] = slotId, ["tower_id"] = towerId }, callback);

    /// <summary>
    /// A tower is completed with an empty object, where blocks, slots and buildings send a state.
    /// </summary>
    public void CompleteBuildingTower(int towerId, ResultCallback? callback) => Put($"/towers/{towerId}", [], callback);

    public void StashTower(int towerId, ResultCallback? callback) =>
        Put($"/towers/{towerId}/stashing", new() { ["place"] = InStash }, callback);

    /// <summary>
    /// Takes back what StashTower put on the same address. The DELETE carries a body because the
    /// tower needs a slot to return to.
    /// </summary>
    public void UnstashTower(int towerId, int slotId, ResultCallback? callback) =>
        Delete($"/towers/{towerId}/stashing", new() { ["slot_id"] = slotId }, callback);

    /// <summary>
    /// Upgrades send no body and no target level; the path alone says what to upgrade.
    /// </summary>
    public void UpgradeTower(int towerId, ResultCallback? callback) => Patch($"/towers/{towerId}", callback);

    public void SpeedUpTower(int towerId, string? boosterId, ResultCallback? callback) =>
        SpeedUp($"/towers/{towerId}", boosterId, callback);

    public void SpeedUpAndCompleteTower(int towerId, string? boosterId, ResultCallback? callback) =>
        SpeedUpAndComplete($"/towers/{towerId}", boosterId, [], callback);

    public void UpgradeBuilding(int buildingId, ResultCallback? callback) => Patch($"/buildings/{buildingId}", callback);

    public void CompleteBuilding(int buildingId, ResultCallback? callback) =>
        Put($"/buildings/{buildingId}", State(Built), callback);

    public void SpeedUpBuilding(int buildingId, string? boosterId, ResultCallback? callback) =>
        SpeedUp($"/buildings/{buildingId}", boosterId, callback);

    public void SpeedUpAndCompleteBuilding(int buildingId, string? boosterId, ResultCallback? callback) =>
        SpeedUpAndComplete($"/buildings/{buildingId}", boosterId, State(Built), callback);

    public void CollectGenerator(int generatorId, ResultCallback? callback) =>
        Post($"/generators/{generatorId}/collecting", [], callback);

    // Helicopters

    public void CreateHelicopter(string? helicopterId, ResultCallback? callback) =>
        Post("/helicopters", new() { ["helicopter_id"] = helicopterId }, callback);

    public void UpgradeHelicopter(string? helicopterId, ResultCallback? callback) =>
        Patch($"/helicopters/{Escape(helicopterId)}", callback);

    public void ActivatePerkHelicopter(
        string? helicopterId, int branchIndex, int slotIndex, int levelIndex, bool exchange, ResultCallback? callback)
    {
        var body = new JsonObject { ["branch_index"] = branchIndex, ["slot_index"] = slotIndex, ["level_index"] = levelIndex };
        // The flag is added only when true, unlike the fuel flag of BattlesStart, which is always
        // present.
        if (exchange)
            body["buy_blueprints_if_not_enough"] = true;

        Post($"/helicopters/{Escape(helicopterId)}/activate-perk", body, callback);
    }

    public void CollectChestPerkHelicopter(string? helicopterId, int chestId, ResultCallback? callback) =>
        Post($"/helicopters/{Escape(helicopterId)}/collect-chest", new() { ["chest_id"] = chestId }, callback);

    /// <summary>
    /// The flag goes into the query, and is spelled out because C# would write a bool as "True" or
    /// "False".
    /// </summary>
    public void RefuelHelicopter(string? helicopterId, bool exchange, ResultCallback? callback) =>
        Post($"/helicopters/{Escape(helicopterId)}/refuel?buy_fuel_if_not_enough={(exchange ? "true" : "false")}", [], callback);

    // Tasks, tutorial, store, rewards, league and consumables

    public void GetTaskSlots(ResultCallback? callback) => Get("/task-slots", callback);

    public void TaskSlotComplete(string? slotId, ResultCallback? callback) =>
        Post($"/task-slots/{Escape(slotId)}/complete", [], callback);

    /// <summary>
    /// The id goes out twice: escaped in the path, and as it is in the body, where JSON does its
    /// own quoting.
    /// </summary>
    public void TaskSlotDelete(string? slotId, ResultCallback? callback) =>
        Delete($"/task-slots/{Escape(slotId)}", new() { ["slot_id"] = slotId }, callback);

    public void CollectReputationChest(ResultCallback? callback) => Post("/players/me/collect-reputation-chest", [], callback);

    public void TutorialResetActRequest(ResultCallback? callback) => Post("/tutorial/reset-current-act", [], callback);

    public void TutorialNextActRequest(ResultCallback? callback) => Post("/tutorial/go-to-next-act", [], callback);

    public void CompleteTutorialRequest(ResultCallback? callback) => Post("/tutorial/complete-tutorial", [], callback);

    public void BuyItem(string? itemId, ResultCallback? callback) =>
        Post($"/purchases/buy-virtual-purchase/{Escape(itemId)}", [], callback);

    public void CollectGift(string? giftId, ResultCallback? callback) =>
        Post("/players/me/collect-gift", new() { ["gift_id"] = giftId }, callback);

    public void CollectReward(string? rewardId, ResultCallback? callback) =>
        Post("/players/me/collect-reward", new() { ["reward_id"] = rewardId }, callback);

    public void LeagueBucket(ResultCallback? callback) => Get("/league/bucket", callback);

    /// <summary>
    /// Calls PostJson directly because the body is an array, which Post does not accept. A null
    /// dictionary sends an empty array.
    /// </summary>
    public void UpdateUserConsumables(IReadOnlyDictionary<string, string?>? itemIdsBySlotId, ResultCallback? callback) =>
        PostJson("/players/me/update-consumable-slots", ConsumableSlots(itemIdsBySlotId, keepBlankItems: false), callback);

    // The developer window

    public void ItemBalanceCheat(CheatModeType mode, string? itemId, int amount, ResultCallback? callback) =>
        Post("/cheat/item-balance", new() { ["mode"] = mode.ToString(), ["item_id"] = itemId, ["amount"] = amount }, callback);

    public void PlayerXpCheat(CheatModeType mode, int amount, ResultCallback? callback) =>
        Post("/cheat/player-xp", new() { ["mode"] = mode.ToString(), ["amount"] = amount }, callback);

    public void HelicoptersXpCheat(CheatModeType mode, int amount, ResultCallback? callback) =>
        Post("/cheat/helicopters-xp", new() { ["mode"] = mode.ToString(), ["amount"] = amount }, callback);

    public void TutorialActCheat(int act, ResultCallback? callback) => Post($"/cheat/tutorial-act/{act}", [], callback);

    /// <summary>
    /// The only DELETE without a body.
    /// </summary>
    public void ResetPlayerState(ResultCallback? callback) => Delete("/players/me", null, callback);

    /// <summary>
    /// Makes a new object for each call. A JsonNode can have only one parent, so a shared one would
    /// throw when a second batch took it in.
    /// </summary>
    private static JsonObject State(int state) => new() { ["state"] = state };

    private static JsonObject Booster(string? boosterId) => new() { ["booster_id"] = boosterId };

    /// <summary>
    /// For slot "1" with a blank item, keepBlankItems gives an entry with both "slot_id" and
    /// "item_id"; without it the entry holds "slot_id" alone. The slot itself is listed either way,
    /// so a blank item never shortens the array.
    /// </summary>
    private static JsonArray ConsumableSlots(IReadOnlyDictionary<string, string?>? itemIdsBySlotId, bool keepBlankItems)
    {
        var slots = new JsonArray();
        foreach (var (slotId, itemId) in itemIdsBySlotId ?? new Dictionary<string, string?>())
        {
            var slot = new JsonObject { ["slot_id"] = slotId };
            if (keepBlankItems || !string.IsNullOrWhiteSpace(itemId))
                slot["item_id"] = itemId;

            slots.Add(slot);
        }

        return slots;
    }

    private void SpeedUp(string path, string? boosterId, ResultCallback? callback) =>
        Post($"{path}/speed-up", Booster(boosterId), callback);

    /// <summary>
    /// The completion object becomes a child of the batch, so callers must pass one that has no
    /// parent yet.
    /// </summary>
    private void SpeedUpAndComplete(string path, string? boosterId, JsonObject completion, ResultCallback? callback)
    {
        // The speed-up stands before the completion. For block 7 the entries are a POST to
        // /blocks/7/speed-up with the booster, then a PUT to /blocks/7 with state 2. These
        // addresses are bare paths; only the batch's own goes through GetUrl.
        JsonArray requests =
        [
            new JsonObject { ["method"] = "POST", ["uri"] = $"{path}/speed-up", ["data"] = Booster(boosterId) },
            new JsonObject { ["method"] = "PUT", ["uri"] = path, ["data"] = completion },
        ];
        Post("/batch", new() { ["requests"] = requests }, callback);
    }

    private void Get(string path, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreateGetRequest(UriType.Api, GetUrl(path), callback, OnRequestComplete));

    private void Patch(string path, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreatePatchRequest(UriType.Api, GetUrl(path), callback, OnRequestComplete));

    private void Post(string path, JsonObject body, ResultCallback? callback) => PostJson(path, body, callback);

    /// <summary>
    /// Takes any JsonNode, so that objects and arrays share one way of being sent.
    /// </summary>
    private void PostJson(string path, JsonNode body, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreatePostRequest(
            UriType.Api, GetUrl(path), ServerHttp.ToBody(body), callback, OnRequestComplete));

    private void Put(string path, JsonObject body, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreatePutRequest(
            UriType.Api, GetUrl(path), ServerHttp.ToBody(body), callback, OnRequestComplete));

    /// <summary>
    /// A null body stays null instead of becoming an empty JSON object.
    /// </summary>
    private void Delete(string path, JsonObject? body, ResultCallback? callback) =>
        AddRequest(NetworkRequest.CreateDeleteRequest(
            UriType.Api, GetUrl(path), body is null ? null : ServerHttp.ToBody(body), callback, OnRequestComplete));
}

/// <summary>How a developer operation changes an amount; sent by name.</summary>
public enum CheatModeType
{
    /// <summary>
    /// The names are sent as they are written here, through ToString, so renaming a member changes
    /// the request.
    /// </summary>
    SET,
    INCREMENT,
    DECREMENT,
    SIZE,
}
