/*
 * Holds the settings common to all leagues, together with the leagues themselves, filed by id. The
 * constructor accepts a null section, which yields no leagues, so an instance can exist before any
 * data has arrived. DefaultContestDuration serves the leagues that give no positive duration of
 * their own.
 */
namespace Korvane.Services.StaticData;

public sealed class LeagueConfigParameters(JsonObject? json)
{
    /// <summary>Seconds.</summary>
    public int DefaultContestDuration { get; } = json.GetValue<int>("default_contest_duration");

    public string? TicketItem { get; } = json.GetValue<string>("ticket_item");

    /// <summary>Holding one of these lets the player into the leagues.</summary>
    public string? LeagueStarterItemId { get; } = json.GetValue<string>("leagues_starter_item");

    public int DefaultTicketsAmount { get; } = json.GetValue<int>("default_tickets_amount");
    public int MaxTicketsAmount { get; } = json.GetValue<int>("max_tickets_amount");

    /// <summary>The item that is gathered towards extra tickets.</summary>
    public string? GeneratorTicketItem { get; } = json.GetValue<string>("generator_ticket_item");

    public float WinMoneyExpCoefficient { get; } = json.GetValue<float>("win_money_exp_coefficient");
    public int RewardStarsDefencePerHelicopter { get; } = json.GetValue<int>("reward_stars_defence_per_helicopter");
    public int RewardStarsForBattle { get; } = json.GetValue<int>("reward_stars_for_battle");

    /// <summary>
    /// A league without an id, or two with the same one, makes the constructor throw, so a section
    /// is taken whole or not at all.
    /// </summary>
    public Dictionary<string, LeagueParameters> Leagues { get; } =
        json.Records("leagues", LeagueParameters.Parse).ToDictionary(league => league.Id);

    public static LeagueConfigParameters Parse(JsonObject? json) => new(json);

    /// <summary>
    /// Empties the leagues only; the plain figures keep their values.
    /// </summary>
    public void Clear() => Leagues.Clear();
}
