/*
 * Holds the outcome of the last contest as UserLeagueService reads it from the player state.
 */
namespace Korvane.Services.UserData;

/// <summary>The player's result in the previous contest. When it started plays no part in equality.</summary>
public sealed record PrevLeagueInfoParameters(string? LeagueConfigId, int Place, int Stars, int TicketUsed, int LeagueStartedAt)
{
    public static PrevLeagueInfoParameters Parse(JsonObject json) => new(
        json.GetValue<string>("league_config_id"),
        json.GetValue<int>("place"),
        json.GetValue<int>("stars"),
        json.GetValue<int>("ticket_used"),
        json.GetValue<int>("league_started_at"));

    /// <summary>
    /// UserLeagueService replaces its stored result only when this is false, so data differing in
    /// LeagueStartedAt alone leaves the old instance in place.
    /// </summary>
    public bool Equals(PrevLeagueInfoParameters? other) =>
        other is not null
        && (LeagueConfigId, Place, Stars, TicketUsed) == (other.LeagueConfigId, other.Place, other.Stars, other.TicketUsed);

    /// <summary>
    /// Must combine the same four values as Equals, or equal results could hash differently.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(LeagueConfigId, Place, Stars, TicketUsed);
}
