/*
 * Turns the server's answer about a league bucket into typed records, one for the bucket and one
 * for each player row in it.
 */
namespace Korvane.Services.UserData;

/// <summary>The table of the player's bucket.</summary>
public sealed record LeagueDataParameters(string? LeagueId, int LeagueSeason, List<LeaguePlayerParameters> Players)
{
    public static LeagueDataParameters Parse(JsonObject? answer)
    {
        var bucket = answer?["bucket"] as JsonObject;
        return new(
            bucket.GetValue<string>("league_id"),
            bucket.GetValue<int>("league_season"),
            [.. bucket.Records("players", LeaguePlayerParameters.Parse)]);
    }

    /// <summary>
    /// Empties the list in place, so a holder of the same list sees it empty too; LeagueId and
    /// LeagueSeason stay.
    /// </summary>
    public void Cleanup() => Players.Clear();
}

public sealed record LeaguePlayerParameters(
    string? Id, string? NickName, int LeagueDefencePower, int Place, int Stars, int LatPlayAt)
{
    public static LeaguePlayerParameters Parse(JsonObject json)
    {
        // Without a profile NickName is null, while a profile without a name gives "".
        var profile = json["profile"] as JsonObject;
        return new(
            json.GetValue<string>("player_id"),
            profile is null ? null : profile.GetValue<string>("name") ?? "",
            profile.GetValue<int>("leagueDefencePower"),
            json.GetValue<int>("place"),
            json.GetValue<int>("stars"),
            json.GetValue<int>("last_play_at"));
    }
}
