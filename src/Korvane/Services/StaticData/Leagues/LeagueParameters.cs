namespace Korvane.Services.StaticData;

public sealed class LeagueParameters(JsonObject json)
{
    // In seconds, in spite of its key.
    private readonly int _contestDuration = json.GetValue<int>("contest_duration_min");
    private readonly List<int> _generatorLevels = json.Member("generator_levels").PlainValues<int>();

    public string Id { get; } = json.Identifier("id");
    public string? PrevLeagueId { get; } = json.GetValue<string>("prev_league_id");
    public string? NextLeagueId { get; } = json.GetValue<string>("next_league_id");

    /// <summary>The path of its <see cref="LeagueVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    public int DowngradePlayersCount { get; } = json.GetValue<int>("downgrade_players_count");
    public int UpgradePlayersCount { get; } = json.GetValue<int>("upgrade_players_count");

    public Dictionary<string, int> DailyReward { get; } = NewCostParameters.Create(json.Nested("daily_reward")).Items
        .Where(item => item is { ItemId.Length: > 0, Cost: >= 1 })
        .ToDictionary(item => item.ItemId, item => item.Cost);

    /// <summary>The drop tree of the reward for entering the league for the first time.</summary>
    public string? DropId { get; } = json.Nested("first_enter_reward").GetValue<string>("drop_id");

    /// <summary>Seconds.</summary>
    public int ContestDuration =>
        _contestDuration > 0 ? _contestDuration : LeaguesService.Instance.LeagueConfigParameters.DefaultContestDuration;

    public static LeagueParameters Parse(JsonObject json) => new(json);

    /// <summary>The levels of the ticket generator that the value lies between; past the last, the next is 0.</summary>
    public (int Previous, int Next) GetGeneratorValue(int value)
    {
        var previous = 0;
        foreach (var level in _generatorLevels)
        {
            if (level > value)
                return (previous, level);

            previous = level;
        }

        return (previous, 0);
    }
}
