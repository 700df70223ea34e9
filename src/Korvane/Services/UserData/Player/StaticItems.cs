/*
 * Holds item and reward ids as constants. UserItemsService finds items by exact, case-sensitive
 * text, so a misspelt id raises no error there: it yields a new item with an amount of 0.
 */
namespace Korvane.Services.UserData;

/// <summary>The ids that the code names directly.</summary>
public static class StaticItems
{
    public const string Fuel = "fuel";
    public const string CurrencySoft = "currency_soft";
    public const string CurrencyHard = "currency_hard";
    public const string BlueprintEquip_01 = "blueprint_equip_01";
    public const string BlueprintEquip_02 = "blueprint_equip_02";
    public const string BlueprintEquip_03 = "blueprint_equip_03";
    public const string Reputation = "reputation";
    public const string Star = "star";

    // Collectable rewards rather than items.
    public const string DailyLeagueReward = "daily_league_reward";
    public const string FirstEnterLeagueReward = "first_enter_league_reward";
    public const string LeagueTransition = "league_transition";
}
