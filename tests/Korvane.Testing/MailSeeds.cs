/*
 * Fills a player's mailbox with sample letters through extension methods on Player.
 * SendEveryKindOfLetter sends a season report, an attack report and a note, and SendSeasonReport
 * can also be called alone with other leagues.
 */
using Korvane.Server.Accounts;
using Korvane.Server.Rules;

namespace Korvane.Testing;

internal static class MailSeeds
{
    public const string Gift = "Welcome to the islands";
    public const string Attack = "Your base was attacked";
    public const string Season = "Season results";
    public const string Note = "Weather report";

    private const int Hour = 3600;

    /// <summary>Adds a note and the league's two reports to the gift that every account starts with.</summary>
    public static void SendEveryKindOfLetter(this Player player)
    {
        player.CatchUp();
        // Times are in seconds. The season report is 30 hours old and the attack report one hour,
        // so the two differ in age.
        player.SendSeasonReport("bronze", "silver", player.Now - 30 * Hour);
        var attacker = new Profile("rival", "NightHawk", "ace", Level: 7, Experience: 0, Attack: 1840, Defence: 950);
        player.Mail.Report("defence_result", new AttackReport(attacker, ShotDown: 2), player.Now - Hour);
        player.Mail.Send(Note, "Clear skies over the atoll, with a light wind from the east.\n\nA fine day for flying.");
    }

    public static void SendSeasonReport(this Player player, string leagueId, string nextLeagueId, int time, int place = 4)
    {
        // Apart from the league and the place, the result is fixed. The promotion reward goes into
        // the report whatever the two leagues are, so a caller who passes a lower next league gets
        // it as well.
        var result = new SeasonResult(leagueId, StartedAt: 0, place, Stars: 23, TicketsUsed: 5);
        player.Mail.Report("season_result", new SeasonReport(result, nextLeagueId, player.Data.Seasons.PromotionReward), time);
    }
}
