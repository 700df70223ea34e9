namespace Korvane.Server.Accounts;

/// <summary>The player's place in the leagues.</summary>
internal sealed class Standing
{
    public required Season Season { get; set; }
    public SeasonResult? LastResult { get; set; }

    /// <summary>Every league that the player has been in.</summary>
    public List<string> Visited { get; init; } = [];

    /// <summary>When the tickets and the daily reward come back.</summary>
    public int RestoreAt { get; set; }

    public int NextAttackAt { get; set; }
}

internal sealed record Season(
    string LeagueId,
    int Number,
    string BucketId,
    int StartedAt,
    int EndsAt,
    IReadOnlyList<Rival> Rivals)
{
    public int Stars { get; set; }
    public int TicketsUsed { get; set; }
    public int LastPlayAt { get; set; }
}

/// <param name="FinalStars">What the rival will have earned when the season ends.</param>
internal sealed record Rival(Profile Profile, int FinalStars);

internal sealed record SeasonResult(string LeagueId, int StartedAt, int Place, int Stars, int TicketsUsed);
