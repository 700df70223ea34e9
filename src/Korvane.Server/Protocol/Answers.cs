/*
 * Shapes the results of operations, such as profiles, battles, task slots, league tables and
 * letters, for the client. The methods read domain objects and return anonymous objects, which the
 * API turns into JSON after a route's handler has returned them. Where a JsonObject is used, its
 * keys go out exactly as written here.
 */
using System.Text.Json.Nodes;

namespace Korvane.Server.Protocol;

/// <summary>The parts of answers that are not player state. A few keys are in camel case, as the client reads them.</summary>
internal static class Answers
{
    public static object Reward(Bundle items) => new { Reward = items };

    public static object Profile(Profile profile) => new
    {
        Nick = profile.Name,
        profile.AvatarId,
        profile.Experience,
        AttackPower = profile.Attack,
        DefencePower = profile.Defence,
        profile.Level,
    };

    /// <summary>
    /// Scaling up front cancels the client's division. With rates of 0.5 and 1.0 the scale is 0.75:
    /// a defence of 1001 gives 750.75, is sent as 751, and is shown as about 1001. In a league
    /// match the scale is 1 and the defence goes out unchanged.
    /// </summary>
    public static object Candidate(Match match, StaticParameters rules)
    {
        // Outside the leagues the client divides the defence by the mean of the two rates before it shows it.
        var scale = match.Kind == RaidKind.League ? 1 : (rules.LowDefenceRate + rules.HighDefenceRate) / 2.0;
        var opponent = match.Opponent;
        var defence = (int)Math.Ceiling(opponent.Defence * scale);
        return new { opponent.Id, NickName = opponent.Name, opponent.AvatarId, opponent.Level, Defence = defence };
    }

    public static object Battle(Raid raid, StaticParameters rules) => new
    {
        BattleData = new
        {
            BattleId = raid.Id,
            raid.Match.Base.MapId,
            StartAt = raid.StartedAt,
            ActiveTo = raid.StartedAt.Plus(rules.BattleTtlSec),
            Player = new { SelectedHelicopterId = raid.HelicopterId, raid.Helicopters, ConsumableItems = raid.Consumables },
            Enemy = new { raid.Match.Base.Buildings, raid.Match.Base.Towers },
        },
    };

    /// <summary>
    /// The "Prev" lists hold the values from before the battle, as the verdict recorded them. Each
    /// dictionary is flattened into a list of id and value pairs.
    /// </summary>
    public static object Result(Verdict verdict) => new
    {
        BattleResult = new
        {
            IsWin = Flag(verdict.Won),
            PrevHelicopters = verdict.ExperienceBefore.Select(before =>
                new { HelicopterId = before.Key, Experience = before.Value }),
            PrevItems = verdict.ItemsBefore.Select(before => new { ItemId = before.Key, before.Value }),
            verdict.Stars,
        },
    };

    /// <summary>
    /// The list follows the game data, not the player's slots, so a slot that the player has no
    /// entry for is still sent, as "EMPTY" with a time of 0. An entry without a task is in
    /// "COOLDOWN" and sends its next task time with a null task.
    /// </summary>
    public static object TaskSlots(Player player) => new
    {
        Slots =
            from record in player.Data.TaskSlots
            let slot = player.Tasks.SlotOf(record)
            select new
            {
                SlotId = record.Id,
                State = slot switch
                {
                    null => "EMPTY",
                    { TaskId: null } => "COOLDOWN",
                    _ => "IN_PROGRESS",
                },
                Task = slot?.TaskId is null ? null : new { slot.TaskId, CurrentProgress = slot.Progress },
                NextTaskGenerationTime = slot?.NextTaskAt ?? 0,
            },
    };

    /// <summary>
    /// The place is only the position in league.Table(): the first row gets 1, the second 2, and
    /// equal stars do not share a place. The table must therefore arrive in ranking order.
    /// </summary>
    public static object Bucket(League league) => new
    {
        Bucket = new
        {
            league.Season.LeagueId,
            LeagueSeason = league.Season.Number,
            Players = league.Table().Select((row, index) => new
            {
                PlayerId = row.Profile.Id,
                Profile = new JsonObject { ["name"] = row.Profile.Name, ["leagueDefencePower"] = row.Profile.Defence },
                Place = index + 1,
                row.Stars,
                row.LastPlayAt,
            }),
        },
    };

    /// <summary>
    /// The sequence is lazy: letters are read when the answer is turned into JSON, not when this
    /// method returns.
    /// </summary>
    public static object Messages(IEnumerable<Letter> letters, Account owner) => letters.Select(letter => Message(letter, owner));

    /// <summary>
    /// Only an attack report counts as "REPORT" and names a player as its sender; a season report
    /// is "SYSTEM" like plain text. Rewards come only from a plain text that has some, and they
    /// stay listed after they are taken, with Consumed set to 1.
    /// </summary>
    public static object Message(Letter letter, Account owner) => new
    {
        letter.Id,
        Type = letter.Body is AttackReport ? "REPORT" : "SYSTEM",
        MessageStatisticId = letter.Topic,
        letter.Caption,
        From = letter.Body is AttackReport report ? report.Attacker.Id : "system",
        To = owner.Id,
        letter.CreatedAt,
        letter.ModifiedAt,
        Urgent = 0,
        Read = Flag(letter.Read),
        Deleted = Flag(letter.Deleted),
        Favourite = Flag(letter.Favourite),
        Payload = Payload(letter.Body),
        Rewards = letter.Body is PlainText { Rewards: { } rewards }
            ? new { Consumed = Flag(letter.RewardsTaken), Items = rewards.Select(item => new ItemCount(item.Key, item.Value)) }
            : null,
    };

    /// <summary>
    /// Each kind of letter body needs its own arm, and its Type tells the client how to read the
    /// rest. A new kind without an arm throws here, so listing a mailbox that holds such a letter
    /// fails as a whole.
    /// </summary>
    private static object Payload(LetterBody body) => body switch
    {
        PlainText plain => new { Type = "PLAIN_TEXT", plain.Text },
        AttackReport(var attacker, var shotDown) => new
        {
            Type = "LEAGUE_DEFENCE_RESULT",
            AttackerProfile = new JsonObject
            {
                ["name"] = attacker.Name,
                ["avatarId"] = attacker.AvatarId,
                ["attackPower"] = attacker.Attack,
                ["defencePower"] = attacker.Defence,
                ["level"] = attacker.Level,
            },
            StarsEarned = shotDown,
        },
        SeasonReport(var result, var nextLeagueId, var reward) => new
        {
            Type = "LEAGUE_RESULT",
            result.LeagueId,
            NextLeagueId = nextLeagueId,
            StarsEarned = result.Stars,
            result.Place,
            TicketUsed = result.TicketsUsed,
            Reward = reward,
        },
        _ => throw new ArgumentOutOfRangeException(nameof(body)),
    };

    /// <summary>
    /// These flags go out as the numbers 1 and 0 rather than as JSON booleans.
    /// </summary>
    private static int Flag(bool value) => value ? 1 : 0;
}
