/*
 * Keeps the league ids, season and battle flag that other code sets, such as PlayBattleLeague when
 * a start is answered. Its times read zero, its static parameter null, and Update does nothing.
 */
namespace Korvane.Services.UserData;

public sealed class UserLeagueService : Service<UserLeagueService>
{
    public string? LeagueConfigId { get; set; }
    public int LeagueSeason { get; set; }
    public string? LeagueBucketId { get; set; }
    public int GetNextLeagueDailyRewardTime() => 0;
    public int GetLeagueTicketsRestoreTime() => 0;
    public int GetNextLeagueStartTime() => 0;

    public void Update(float dt) { }

    public bool LeagueBattleStart { get; set; }
    public int TicketRestoreAt => 0;
    public int LeagueStartedAt => 0;
    public LeagueParameters? GetLeagueStaticParameter() => null;
}
