/*
 * Follows the links between leagues and derives from them how a league stands to the player. Both
 * directions share Walk, which looks up one neighbour after another in LeaguesService. Nothing is
 * cached, so a result reflects the configuration, user data and server time at the moment of the
 * call.
 */
namespace Korvane.Meta.Windows.Leagues;

/// <summary>The leagues from the lowest to the highest, and the player's place among them.</summary>
public static class LeagueChain
{
    /// <summary>
    /// The start is the last configured league without a PrevLeagueId; the rest follow by
    /// NextLeagueId, whatever their order in the configuration.
    /// </summary>
    public static IEnumerable<LeagueParameters> Leagues =>
        Upwards(Config.Leagues.Values.LastOrDefault(league => string.IsNullOrEmpty(league.PrevLeagueId)));

    /// <summary>A player without a league counts as being in the lowest.</summary>
    public static string? PlayerLeagueId =>
        UserLeagueService.Instance.LeagueConfigId is { Length: > 0 } id ? id : Leagues.FirstOrDefault()?.Id;

    private static LeagueConfigParameters Config => LeaguesService.Instance.LeagueConfigParameters;

    public static LeagueState StateOf(LeagueParameters? league)
    {
        if (league is null)
            return LeagueState.NotAvailableToUser;

        var own = LeaguesService.Instance.GetParameters(PlayerLeagueId);
        if (league.Id == own?.Id)
            return StateOfOwn(league);

        if (Downwards(own).Any(below => below.Id == league.Id))
            return LeagueState.Complete;

        // Upwards yields the player's own league too, but that case has already returned above.
        if (Upwards(own).Any(above => above.Id == league.Id))
            return UserLeagueService.Instance.PrevLeagueBucketIds.Contains(league.Id) ? LeagueState.Next : LeagueState.NextReward;

        return LeagueState.NotAvailableToUser;
    }

    private static LeagueState StateOfOwn(LeagueParameters league)
    {
        if (UserItemsService.Instance.AmountOf(Config.LeagueStarterItemId) < 1)
            return LeagueState.NotAvailableToUser;

        // Both ends count: with a start at 1000 and a duration of 100, 1000 and 1100 are Active,
        // while 999 and 1101 are NotAvailable.
        var elapsed = NetworkService.Instance.ServerTime - UserLeagueService.Instance.LeagueStartedAt;
        return 0 <= elapsed && elapsed <= league.ContestDuration ? LeagueState.Active : LeagueState.NotAvailable;
    }

    private static IEnumerable<LeagueParameters> Upwards(LeagueParameters? from) => Walk(from, league => league.NextLeagueId);

    private static IEnumerable<LeagueParameters> Downwards(LeagueParameters? from) => Walk(from, league => league.PrevLeagueId);

    /// <summary>
    /// Lazy, so Any stops at the first match. The links must not form a ring, or a full walk would
    /// not end.
    /// </summary>
    private static IEnumerable<LeagueParameters> Walk(LeagueParameters? from, Func<LeagueParameters, string?> link)
    {
        for (var league = from; league is not null; league = LeaguesService.Instance.GetParameters(link(league)))
            yield return league;
    }
}
