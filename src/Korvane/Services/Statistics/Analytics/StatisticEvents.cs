/*
 * Turns happenings in the game into named analytics events. The public methods pass a name and,
 * where there is data, a fill delegate to Queue, which builds the properties, wraps them in a
 * GameEvent and gives it to StatisticService, where it waits in memory for the next batch. The
 * delegates run at once, inside Queue's try block, so player state, static data and league
 * settings are read as they stand at the moment of the call. Small private helpers at the end of
 * the class supply the values that several events share or that need a calculation.
 */
using Korvane.Play.Battles;

namespace Korvane.Services.Statistics;

/// <summary>
/// One method for each analytics event. The names, the keys and their order are the contract with the endpoint.
/// An event that cannot be built is dropped without a word, and its caller goes on.
/// </summary>
public static class StatisticEvents
{
    // Offers and shop

    public static void OfferViewed(string? offerId, string? lastScreen) =>
        Queue("Offer Viewed", data => data.Add("offer_id", offerId).Add("from", lastScreen));

    public static void OfferTapped(string? offerId, string? lastScreen) =>
        Queue("Offer Tapped", data => data.Add("offer_id", offerId).Add("from", lastScreen));

    public static void OfferClosed(string? offerId) => Queue("Offer Closed", data => data.Add("offer_id", offerId));

    public static void ShopOpened(string? lastScreen) => Queue("Shop Opened", data => data.Add("from", lastScreen));

    public static void ShopClosed() => Queue("Shop Closed");

    public static void ShopGiftCollected(IEnumerable<(string, int)> rewards, string? dropId) =>
        Queue("Shop Gift Collected", data => data.AddCollected(rewards).Add("drop_tree_id", dropId));

    /// <summary>
    /// The price goes through the same helper as the speed-up costs, so a change to the keys that
    /// AddSpeedUpDataCost writes also changes this event.
    /// </summary>
    public static void ShopItemPurchased(IEnumerable<(string, int)> rewards, IEnumerable<(string, int)> costs, string? dropId) =>
        Queue("Shop Item Purchased", data => data.AddSpeedUpDataCost(costs).AddCollected(rewards).Add("drop_tree_id", dropId));

    // The base

    public static void BlockUnlockStarted(UserBlock userBlock) => Queue("Block Unlock Started", data => data
        .Add("block_id", userBlock.Id)
        .FillSpendResources(userBlock.GetStaticData().ItemCost?.Items)
        .Add("time", userBlock.GetStaticData().UnlockingTime));

    /// <summary>
    /// Shares block_id with Block Unlock Started, so a start and its end can be matched. Whether it
    /// was sped up, the time left and the costs come from the caller; costs may be null.
    /// </summary>
    public static void BlockUnlockCompleted(
        UserBlock userBlock, bool isSpeedUp, IEnumerable<(string, int)>? costs, float timeLeft) =>
        Queue("Block Unlock Completed", data => data
            .Add("block_id", userBlock.Id)
            .Add("speed_up", isSpeedUp)
            .AddTimeLeft(timeLeft)
            .AddSpeedUpDataCost(costs));

    /// <summary>
    /// The block id is a parameter here, while the completed event reads it from the slot's static
    /// data. Both must name the same block, or the start and the end of one unlock will not match.
    /// </summary>
    public static void BlockSlotUnlockStarted(UserSlot userSlot, int blockId) => Queue("Block Slot Unlock Started", data => data
        .Add("block_id", blockId)
        .FillSpendResources(userSlot.GetStaticData().ItemCost?.Items)
        .Add("time", userSlot.GetStaticData().UnlockingTime)
        .Add("block_slot_id", userSlot.Id));

    public static void BlockSlotUnlockCompleted(
        UserSlot userSlot, bool isSpeedUp, IEnumerable<(string, int)>? costs, float timeLeft) =>
        Queue("Block Slot Unlock Completed", data => data
            .Add("block_id", userSlot.GetStaticData().BlockId)
            .Add("speed_up", isSpeedUp)
            .Add("block_slot_id", userSlot.Id)
            .AddTimeLeft(timeLeft)
            .AddSpeedUpDataCost(costs));

    /// <summary>
    /// The three speed-up methods share one event name. Only the id key tells them apart: block_id,
    /// block_slot_id or tower_id, the last with the tower's level beside it.
    /// </summary>
    public static void BlockSpeedUp(int blockId, IEnumerable<(string, int)>? costs) =>
        Queue("Speed Up", data => data.Add("block_id", blockId).AddSpeedUpDataCost(costs));

    public static void SlotSpeedUp(int slotId, IEnumerable<(string, int)>? costs) =>
        Queue("Speed Up", data => data.Add("block_slot_id", slotId).AddSpeedUpDataCost(costs));

    public static void TowerSpeedUp(string? towerId, int level, IEnumerable<(string, int)>? costs) =>
        Queue("Speed Up", data => data.Add("tower_id", towerId).Add("tower_level", level).AddSpeedUpDataCost(costs));

    /// <summary>
    /// The price and time come from one of two places. A record with ConstructionParameters is a
    /// new build and uses its own; otherwise the record before it supplies UpgradingParameters, so
    /// a tower now at level 3 reports what the level 2 record asks for the upgrade.
    /// </summary>
    public static void TowerBuildStarted(UserTowerParameters userTowerParameters) => Queue("Tower Build Started", data =>
    {
        data.AddPlace(userTowerParameters);

        // The tower already has its new level, and the price of reaching a level is in the record before it.
        if (userTowerParameters.GetStaticData().ConstructionParameters is { } construction)
            data.FillSpendResources(construction.CostParameters?.Items).Add("time", construction.Time);
        else if (userTowerParameters.GetPrevStaticData().UpgradingParameters is { } upgrade)
            data.FillSpendResources(upgrade.CostParameters.Items).Add("time", upgrade.Time);

        // Runs whichever branch was taken. If neither record has parameters, the event still goes
        // out with the place and the tower, but without a price or a time.
        data.AddTower(userTowerParameters);
    });

    public static void TowerBuildCompleted(
        UserTowerParameters userTowerParameters, bool speedUp, IEnumerable<(string, int)>? costs, float timeLeft) =>
        Queue("Tower Build Completed", data => data
            .AddPlace(userTowerParameters)
            .Add("speed_up", speedUp)
            .AddTower(userTowerParameters)
            .AddTimeLeft(timeLeft)
            .AddSpeedUpDataCost(costs));

    public static void TowerStashed(UserTowerParameters userTowerParameters) =>
        Queue("Tower Stashed", data => data.AddPlace(userTowerParameters).AddTower(userTowerParameters));

    public static void TowerUnstashed(UserTowerParameters userTowerParameters) =>
        Queue("Tower Unstashed", data => data.AddPlace(userTowerParameters).AddTower(userTowerParameters));

    /// <summary>
    /// Wraps the single pair in a list, so that one collected item is written by the same helper as
    /// a whole set of rewards.
    /// </summary>
    public static void OilDerrickSoftCollected(string type, int value) =>
        Queue("Oil Derrick Soft Collected", data => data.AddCollected([(type, value)]));

    public static void BaseLevelUp(int level) => Queue("Base Level Up", data => data.Add("base_level", level));

    // Helicopters, abilities and battles

    public static void HelicopterUnlocked(string helicopterId) => Queue("Helicopter Unlocked", data => data
        .Add("helicopter_id", helicopterId)
        .FillSpendResources(Helicopter(helicopterId).CostParameters?.Items));

    /// <summary>
    /// The level is read from the static record under this id, not from the player's state, so the
    /// id must be that of the record whose level is to be reported. A record without
    /// LevelingParameters gives null.
    /// </summary>
    public static void HelicopterUpgraded(string helicopterId, IEnumerable<ItemCost> cost) =>
        Queue("Helicopter Upgraded", data => data
            .Add("helicopter_id", helicopterId)
            .Add("helicopter_level", Helicopter(helicopterId).LevelingParameters?.Level)
            .FillSpendResources(cost));

    /// <summary>
    /// A slot with no current ability passes null as the ability id. The helicopter level comes
    /// from the static record, and the base level is the player's at the moment of the call.
    /// </summary>
    public static void AbilityLevelUp(UserHelicopterPerkSlot helicopterPerkSlot, IEnumerable<(string, int)>? costs) =>
        Queue("Ability Level Up", data => data
            .Add("ability_id", helicopterPerkSlot.CurrentAbility?.AbilityId)
            .Add("helicopter_level", Helicopter(helicopterPerkSlot.HelicopterId).LevelingParameters?.Level)
            .Add("helicopter_id", helicopterPerkSlot.HelicopterId)
            .Add("base_level", PlayerStateService.Instance.UserService.Level)
            .AddSpeedUpDataCost(costs));

    /// <summary>
    /// The level is the caller's here, unlike in Ability Level Up, where it is looked up in the
    /// static record.
    /// </summary>
    public static void AbilityUsed(
        string? abilityId, string? helicopterId, int helicopterLevel, string? battleId, BattleType battleType) =>
        Queue("Ability Used", data => data
            .Add("ability_id", abilityId)
            .Add("helicopter_level", helicopterLevel)
            .Add("helicopter_id", helicopterId)
            .Add("battle_id", battleId)
            .Add("battle_type", battleType.ToString()));

    /// <summary>
    /// The helicopter is the one selected in the player parameters, or null without them. The other
    /// two battle events take the id from the caller, as the helicopter may have been switched
    /// since the start.
    /// </summary>
    public static void BattleStarted(
        BattleParameters battleParameters,
        string? enemyId,
        int enemyDefence,
        int difficulty,
        BattleType battleType,
        IReadOnlyDictionary<string, int> cost,
        int fuelSupply) =>
        Queue("Battle Started", data => data
            .AddBattle(battleParameters, enemyId, battleParameters.PlayerParameters?.SelectedHelicopterId, difficulty)
            .Add("defence_power", enemyDefence)
            .Add("battle_type", battleType.ToString())
            .AddLeague()
            .FillSpendResources(cost)
            .Add("fuel_supply", fuelSupply));

    /// <summary>
    /// The cast drops the fraction of the efficiency, so 87.9 is sent as 87. The rewards are what
    /// was gained of each item, not the new totals. The stars come from the battle result as they
    /// are, while the defence stars are worked out from the number of helicopter switches.
    /// </summary>
    public static void BattleEnded(
        BattleParameters battleParameters,
        string? enemyId,
        float efficiency,
        BattleResultParameters battleResultParameters,
        int difficulty,
        BattleType battleType,
        int helicopterSwitchCount,
        string? helicopterId) =>
        Queue("Battle Ended", data => data
            .AddBattle(battleParameters, enemyId, helicopterId, difficulty)
            .AddCollected(Gains(battleResultParameters))
            .Add("efficient_rate", (int)efficiency)
            .Add("battle_result", battleResultParameters.IsWin ? "win" : "defeat")
            .Add("battle_type", battleType.ToString())
            .AddLeague()
            .Add("league_stars", battleResultParameters.Stars)
            .Add("league_defence_stars", DefenceStars(helicopterSwitchCount)));

    /// <summary>
    /// Reports both ways of giving up the current helicopter. The battle_result key, which holds
    /// "win" or "defeat" in Battle Ended, holds "switch" or "leave" here.
    /// </summary>
    public static void HelicopterBattleSwitched(
        BattleParameters battleParameters,
        string? enemyId,
        int enemyDefence,
        int difficulty,
        BattleType battleType,
        string? helicopterId,
        IReadOnlyDictionary<string, int> cost,
        bool isSwitch) =>
        Queue("Helicopter Battle Switched", data => data
            .AddBattle(battleParameters, enemyId, helicopterId, difficulty)
            .Add("defence_power", enemyDefence)
            .Add("battle_type", battleType.ToString())
            .AddLeague()
            .FillSpendResources(cost)
            .Add("battle_result", isSwitch ? "switch" : "leave"));

    // Chests and rewards. "Case Opened" and "Chest Opened" look swapped, but this is how the endpoint knows them.

    public static void ChestOpened(IEnumerable<RewardItem>? rewards, string? dropTreeId, string chestType)
    {
        // Null rewards queue nothing, while an empty list still queues an event. The copy matters
        // because the ids and the counts are read in two separate passes: both must see the same
        // items in the same order, even if the source is a lazy query.
        if (rewards?.ToList() is { } items)
            ChestOpened(items.Select(item => item.Id), items.Select(item => item.Count), dropTreeId, chestType);
    }

    public static void ChestOpened(IEnumerable<ProductItemParameters>? rewards, string? dropTreeId, string chestType)
    {
        // Works like the overload for RewardItem, but takes the amount from Value instead of
        // Count.
        if (rewards?.ToList() is { } items)
            ChestOpened(items.Select(item => item.Id), items.Select(item => item.Value), dropTreeId, chestType);
    }

    /// <summary>
    /// The two sequences are paired by position, and Zip stops at the shorter one: three ids with
    /// two counts give two pairs, and the third id is left out. Callers must keep both in the same
    /// order.
    /// </summary>
    public static void ChestOpened(
        IEnumerable<string> resourcesType, IEnumerable<int> resourcesCount, string? dropTreeId, string chestType) =>
        Queue("Case Opened", data => data
            .AddCollected(resourcesType.Zip(resourcesCount))
            .Add("drop_tree_id", dropTreeId)
            .Add("chest_type", chestType));

    public static void CaseOpened(CollectableRewardParameters rewards, string? dropTreeId) =>
        Queue("Chest Opened", data => data.AddCollected(rewards.Items).Add("drop_tree_id", dropTreeId));

    /// <summary>
    /// This overload sends the chest id as the chest type and no drop tree id. It shares its event
    /// name with CaseOpened, not with the other ChestOpened overloads, so choosing an overload also
    /// chooses the event.
    /// </summary>
    public static void ChestOpened(string chestId, IEnumerable<RewardItem> rewardItems) => Queue("Chest Opened", data => data
        .AddCollected(rewardItems.Select(item => (item.Id, item.Count)))
        .Add("chest_type", chestId));

    public static void RewardSkipped(string type) => Queue("Reward Skipped", data => data.Add("reward_type", type));

    // Tasks, mail and leagues

    public static void TaskDone(string? taskId, int reputation, int reputationCurrent) => Queue("Task Done", data => data
        .Add("task_id", taskId)
        .Add("reputation_points", reputation)
        .Add("reputation_current", reputationCurrent));

    public static void TaskDeleted(string? taskId, int reputationCurrent) =>
        Queue("Task Deleted", data => data.Add("task_id", taskId).Add("reputation_current", reputationCurrent));

    /// <summary>
    /// Mail rewards name their item ItemId, so they are turned into the pairs of id and count that
    /// AddCollected takes.
    /// </summary>
    public static void MailResourcesCollected(string? mailId, string? messageStatisticId, MailRewardsParameters rewards) =>
        Queue("Mail Resources Collected", data => data
            .AddCollected(rewards.Items.Select(item => (item.ItemId, item.Count)))
            .Add("mail_id", mailId)
            .Add("message_statistic_id", messageStatisticId));

    /// <summary>
    /// Rating and stars are the caller's, but the reputation is read from the player's items at the
    /// moment of the call, unlike in the task events, where the caller passes it.
    /// </summary>
    public static void LeaguesOpened(int rating, int stars) => Queue("Leagues Opened", data => data
        .AddLeague()
        .Add("league_rating", rating)
        .Add("reputation_current", Amount(StaticItems.Reputation))
        .Add("league_stars_current", stars));

    public static void LeaguesResourcesCollected(IReadOnlyDictionary<string, int> rewards) =>
        Queue("Leagues Resources Collected", data => data.AddLeague().AddCollected(rewards));

    public static void LeaguesFirstRewardCollected(string? dropTreeId, IReadOnlyDictionary<string, int> rewards) =>
        Queue("Leagues First Reward Collected", data => data.AddLeague().Add("drop_tree_id", dropTreeId).AddCollected(rewards));

    public static void LeaguesResultOpened(int starsCount, int rating, int ticketSpends) =>
        Queue("Leagues Result Opened", data => data
            .AddLeague()
            .Add("league_stars_current", starsCount)
            .Add("league_rating", rating)
            .Add("league_ticket_spend", ticketSpends));

    // Tutorial and application

    public static void TutorialStarted() => Queue("Tutorial Started");

    public static void TutorialStepPassed(string? stepName) =>
        Queue("Tutorial Step Passed", data => data.Add("tutorial_step_name", stepName));

    public static void TutorialEnded()
    {
        Queue("Tutorial Passed");
        // Sends at once instead of waiting for the next period or pause. The step above must come
        // first, so that the end of the tutorial is in this batch, together with whatever else was
        // waiting. Without a current service nothing is sent.
        StatisticService.Current?.SendStatistic();
    }

    public static void AppOpened()
    {
        // An opening is reported only once the game service exists and has finished its
        // initialisation; a call before that is ignored and not made up for later.
        if (GameService.Current is not { HasInit: true })
            return;

        Queue("App Opened", data =>
        {
            // A reminder that opened the game gives its text as well; without one the opening
            // counts as direct and push_text is left out.
            if (LocalNotificationService.Instance.GetLastNotification() is { } reminder)
                data.Add("app_opened_from", "text_push").Add("push_text", reminder);
            else
                data.Add("app_opened_from", "direct");
        });
    }

    /// <summary>
    /// The common path of the events. The fill delegate runs here and not in the caller, so a
    /// failed lookup in static data or a null on the way ends in the catch below. New events should
    /// do their lookups inside the delegate to get the same protection.
    /// </summary>
    private static void Queue(string name, Action<EventProperties>? fill = null)
    {
        try
        {
            var data = new EventProperties();
            fill?.Invoke(data);
            // The event is added last, so a delegate that fails halfway leaves no partial event
            // behind. An event without a delegate carries null instead of an empty object.
            StatisticService.Instance.AddEvent(new GameEvent(name, fill is null ? null : data.Json));
        }
        catch (Exception)
        {
            // A lost event is better than a broken purchase or battle.
        }
    }

    /// <summary>
    /// Writes the four keys that the battle events have in common, in the same order for each. The
    /// helicopter is a parameter because the events get it from different places.
    /// </summary>
    private static EventProperties AddBattle(
        this EventProperties data, BattleParameters battle, string? enemyId, string? helicopterId, int difficulty) =>
        data.Add("battle_id", battle.BattleId)
            .Add("enemy_id", enemyId)
            .Add("helicopter_id", helicopterId)
            .Add("difficulty", difficulty);

    /// <summary>
    /// Called from inside the fill delegates, so a lookup that throws costs only the event.
    /// </summary>
    private static HelicopterStaticParameters Helicopter(string helicopterId) =>
        StaticDataService.Instance.HelicoptersService.Helicopters[helicopterId];

    private static int Amount(string itemId) => UserItemsService.Instance.AmountOf(itemId);

    /// <summary>
    /// Takes the gain of each item out of the battle result and leaves its other values behind.
    /// </summary>
    private static IEnumerable<(string, int)> Gains(BattleResultParameters result) =>
        result.PrevItems.Select(item => (item.Key, item.Value.Gain));

    /// <summary>
    /// Each helicopter switch takes a fixed number of stars off the reward for a battle, and the
    /// result stops at zero. With a reward of 3 and 1 star per helicopter, two switches leave 1,
    /// and four give 0 instead of -1.
    /// </summary>
    private static int DefenceStars(int helicopterSwitchCount)
    {
        var league = LeaguesService.Instance.LeagueConfigParameters;
        return Math.Max(0, league.RewardStarsForBattle - league.RewardStarsDefencePerHelicopter * helicopterSwitchCount);
    }
}

/// <summary>Where a chest came from; sent by name.</summary>
public enum ChestType
{
    /// <summary>
    /// As the member's name is the reported value, renaming one changes the data, while reordering
    /// them does not.
    /// </summary>
    shop,
    task,
}

/// <summary>Which reward reveal was skipped; sent by name.</summary>
public enum SkipType
{
    none,
    case_drop_tree,
    chest_shop,
    chest_offer,
    chest_task,
    battle,
    first_enter_league,
}
