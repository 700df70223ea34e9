namespace Korvane.Server.Rules;

/// <summary>Seasons against made-up rivals, with their tickets, stars and rewards.</summary>
internal sealed class League(Player player)
{
    public const string DailyReward = "daily_league_reward";
    public const string FirstEnterReward = "first_enter_league_reward";
    public const string TransitionReward = "league_transition";

    private const int MostReportsAtOnce = 5;
    private const int MostShotDown = 3;

    private GameData Data => player.Data;

    private LeaguesRecord Rules => Data.LeagueRules;

    private Standing Standing => player.Account.League ?? throw Refusal.Conflict("The player is in no league.");

    public Season Season => Standing.Season;

    private LeagueRecord Current => Data.Leagues[Season.LeagueId];

    /// <summary>Counted from the lowest league, 0.</summary>
    public int Rank => RankOf(Current);

    /// <summary>How many extra tickets the generator has given since the last restore.</summary>
    public int GeneratorLevel =>
        Current.GeneratorLevels.Count(level => 0 < level && level <= player.Wallet[Rules.GeneratorTicketItem]);

    public void CatchUp()
    {
        if (player.Account.League is null)
        {
            if (player.Wallet[Rules.LeaguesStarterItem] == 0)
                return;

            Join(Data.Leagues.Last(league => string.IsNullOrEmpty(league.PrevLeagueId)).Id);
        }

        SufferAttacks();

        // The client reads each league time as one second later, so nothing here happens before that second has passed.
        if (player.Now > Season.EndsAt)
            RollOver();
        if (player.Now > Standing.RestoreAt)
            Restore();
    }

    public void Join(string leagueId)
    {
        player.Wallet.TopUp(new() { [Rules.LeaguesStarterItem] = 1 });
        player.Account.League = new() { Season = NewSeason(Data.Leagues[leagueId], 1, player.Now - 1) };
        Enter();
    }

    /// <summary>The bucket from the first place down. The player wins a tie.</summary>
    public List<TableRow> Table()
    {
        var season = Season;
        var progress = Math.Clamp((double)(player.Now - season.StartedAt) / (season.EndsAt - season.StartedAt), 0, 1);
        var rivals = season.Rivals.Select(rival => new TableRow(
            player.Opponents.Meet(rival.Profile).Opponent,
            (int)(rival.FinalStars * progress),
            Math.Min(player.Now, season.EndsAt)));
        var own = new TableRow(player.Career.Profile, season.Stars, season.LastPlayAt);
        return [.. rivals.Prepend(own).OrderByDescending(row => row.Stars)];
    }

    public void SpendTicket()
    {
        player.Wallet.Pay(Rules.TicketItem, 1);
        Season.TicketsUsed++;
        Season.LastPlayAt = player.Now;
    }

    /// <summary>Adds and returns the stars of a won raid. Each lost helicopter hands some to the defender.</summary>
    public int Score(int helicoptersLost)
    {
        var stars = Math.Max(1, Rules.RewardStarsForBattle - helicoptersLost * Rules.RewardStarsDefencePerHelicopter);
        Season.Stars += stars;
        return stars;
    }

    /// <summary>Ordinary wins fill the generator, and each level that it reaches gives a ticket.</summary>
    public void FeedTicketGenerator(int amount)
    {
        if (player.Account.League is null)
            return;

        var wallet = player.Wallet;
        var levelBefore = GeneratorLevel;
        var room = Current.GeneratorLevels.DefaultIfEmpty().Max() - wallet[Rules.GeneratorTicketItem];
        wallet[Rules.GeneratorTicketItem] += Math.Max(0, Math.Min(amount, room));
        wallet.Add(Rules.TicketItem, GeneratorLevel - levelBefore);
    }

    private int DurationOf(LeagueRecord league) =>
        league.ContestDurationMin > 0 ? league.ContestDurationMin : Rules.DefaultContestDuration;

    private int RankOf(LeagueRecord league) =>
        string.IsNullOrEmpty(league.PrevLeagueId) ? 0 : 1 + RankOf(Data.Leagues[league.PrevLeagueId]);

    private Season NewSeason(LeagueRecord league, int number, int startedAt)
    {
        var seasons = Data.Seasons;
        var duration = DurationOf(league);
        var restores = Math.Ceiling((double)duration / seasons.RestorePeriodSec);
        var best = restores * Rules.DefaultTicketsAmount * Rules.RewardStarsForBattle * seasons.BestRivalShare[RankOf(league)];

        var bucketId = player.Dice.NewId();
        List<Rival> rivals = [];
        foreach (var profile in player.Opponents.MakeRivals(seasons.BucketSize - 1, RankOf(league)))
        {
            // Squaring the roll leaves a few keen rivals at the top and many idle ones below.
            rivals.Add(new(profile, 1 + (int)(best * Math.Pow(player.Dice.Fraction(), 2))));
        }

        return new(league.Id, number, bucketId, startedAt, startedAt.Plus(duration), rivals);
    }

    private void Enter()
    {
        Standing.NextAttackAt = player.Now.Plus(AttackPause());
        Restore();
        if (!Standing.Visited.Contains(Season.LeagueId))
        {
            Standing.Visited.Add(Season.LeagueId);
            if (Current.FirstEnterReward?.DropId is { Length: > 0 } dropId)
                player.Drops.Leave(FirstEnterReward, player.Drops.Roll(dropId));
        }
    }

    private void Restore()
    {
        // The last restore falls on the season's end. That is also what makes the client ask for the next season.
        var period = Data.Seasons.RestorePeriodSec;
        var periods = (player.Now - 1 - Season.StartedAt) / period + 1;
        Standing.RestoreAt = Math.Min(Season.EndsAt, Season.StartedAt.Plus((long)periods * period));

        player.Wallet.TopUp(new() { [Rules.TicketItem] = Rules.DefaultTicketsAmount });
        player.Wallet[Rules.GeneratorTicketItem] = 0;
        player.Account.WaitingRewards.Remove(DailyReward);
        player.Drops.Leave(DailyReward, Current.DailyReward);
    }

    /// <summary>Settles the season that the player took part in. Those that passed since then are skipped.</summary>
    private void RollOver()
    {
        var ended = Season;
        var league = Current;
        var rewards = Data.Seasons;
        var table = Table();
        var place = 1 + table.FindIndex(row => row.Profile.Id == player.Account.Id);
        var (nextId, reward) = league switch
        {
            { NextLeagueId: { Length: > 0 } above } when place <= league.UpgradePlayersCount => (above, rewards.PromotionReward),
            { NextLeagueId: null or "" } when place == 1 => (league.Id, rewards.ChampionReward),
            { PrevLeagueId: { Length: > 0 } below } when place > table.Count - league.DowngradePlayersCount =>
                (below, rewards.RelegationReward),
            _ => (league.Id, rewards.StayReward),
        };

        var result = new SeasonResult(league.Id, ended.StartedAt, place, ended.Stars, ended.TicketsUsed);
        Standing.LastResult = result;
        player.Drops.Leave(TransitionReward, reward);
        player.Mail.Report("season_result", new SeasonReport(result, nextId, reward), ended.EndsAt);

        var next = Data.Leagues[nextId];
        var skipped = (player.Now - 1 - ended.EndsAt) / DurationOf(next);
        Standing.Season = NewSeason(next, ended.Number + 1 + skipped, ended.EndsAt + skipped * DurationOf(next));
        Enter();
    }

    /// <summary>Rivals raid the player's base now and then. A strong defence shoots them down and earns stars.</summary>
    private void SufferAttacks()
    {
        var until = Math.Min(player.Now, Season.EndsAt);
        for (var reports = 0; reports < MostReportsAtOnce && Standing.NextAttackAt <= until; reports++)
        {
            var attacker = player.Opponents.Meet(player.Dice.Pick(Season.Rivals).Profile).Opponent;
            var odds = (double)player.Base.Defence / Math.Max(1, player.Base.Defence + attacker.Defence);
            var shotDown = 0;
            while (shotDown < MostShotDown && player.Dice.Fraction() < odds)
                shotDown++;
            Season.Stars += shotDown * Rules.RewardStarsDefencePerHelicopter;
            player.Mail.Report("defence_result", new AttackReport(attacker, shotDown), Standing.NextAttackAt);
            Standing.NextAttackAt = Standing.NextAttackAt.Plus(AttackPause());
        }

        if (Standing.NextAttackAt <= player.Now)
            Standing.NextAttackAt = player.Now.Plus(AttackPause());
    }

    private int AttackPause() => player.Dice.Between(Data.Seasons.AttackPeriodSec / 2, Data.Seasons.AttackPeriodSec * 3 / 2);
}

internal sealed record TableRow(Profile Profile, int Stars, int LastPlayAt);
