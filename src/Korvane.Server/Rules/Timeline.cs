namespace Korvane.Server.Rules;

/// <summary>Keeps an account's timers as they were when the clock has been set back since it was saved.</summary>
internal sealed class Timeline(Player player)
{
    /// <summary>A save of the first release does not say when it was made, but it was just before the next delivery.</summary>
    public ClockReading LastSaved => player.Account.LastSaved
        ?? new(player.Production.Generators.Select(generator => generator.Building.PeriodEnd).DefaultIfEmpty().Min(), Lead: 0);

    /// <summary>Brings the account's moments from the clock of the run that saved them to that of this one.</summary>
    public void FollowClock(int lag)
    {
        var saved = LastSaved;
        var seconds = Math.Min(saved.Lag - lag, player.Now - saved.Time);
        if (seconds != 0)
            Move(player.Account, seconds);
    }

    /// <summary>Moves every moment that an account holds.</summary>
    private static void Move(Account account, int seconds)
    {
        account.CreatedAt = Moved(account.CreatedAt);
        account.LastSaved = account.LastSaved is { } saved ? saved with { Time = Moved(saved.Time) } : null;
        account.Raid = account.Raid is { } raid ? raid with { StartedAt = Moved(raid.StartedAt) } : null;
        Replace(account.Gifts, gift => gift with { CollectedAt = Moved(gift.CollectedAt) });
        Replace(account.Offers, offer => offer with { EndsAt = Moved(offer.EndsAt) });
        Replace(account.WaitingRewards, reward => reward with { CreatedAt = Moved(reward.CreatedAt) });

        foreach (var work in account.Blocks.Values.Concat(account.Slots.Values).Concat(account.Towers).Concat(account.Buildings))
            work.FinishTs = work.FinishTs?.Plus(seconds);
        foreach (var building in account.Buildings)
            building.PeriodEnd = Moved(building.PeriodEnd);
        foreach (var slot in account.TaskSlots.Values)
            slot.NextTaskAt = Moved(slot.NextTaskAt);

        foreach (var letter in account.Letters)
        {
            letter.CreatedAt = Moved(letter.CreatedAt);
            letter.ModifiedAt = Moved(letter.ModifiedAt);
            if (letter.Body is SeasonReport report)
                letter.Body = report with { Result = MovedResult(report.Result) };
        }

        if (account.League is { Season: var season } standing)
        {
            standing.Season = season with
            {
                StartedAt = Moved(season.StartedAt),
                EndsAt = Moved(season.EndsAt),
                LastPlayAt = Moved(season.LastPlayAt),
            };
            standing.LastResult = standing.LastResult is { } last ? MovedResult(last) : null;
            standing.RestoreAt = Moved(standing.RestoreAt);
            standing.NextAttackAt = Moved(standing.NextAttackAt);
        }

        if (account.ActStart is { } actStart)
            Move(actStart, seconds);

        int Moved(int moment) => moment.Plus(seconds);

        SeasonResult MovedResult(SeasonResult result) => result with { StartedAt = Moved(result.StartedAt) };
    }

    private static void Replace<T>(Dictionary<string, T> entries, Func<T, T> change)
    {
        foreach (var (id, entry) in entries.ToList())
            entries[id] = change(entry);
    }
}
