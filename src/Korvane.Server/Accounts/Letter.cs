/*
 * Defines the mail kept in an account's Letters: a Letter carries its state flags and one
 * LetterBody, whose concrete record decides what the letter tells and whether it can bring a
 * Bundle.
 */
using System.Text.Json.Serialization;

namespace Korvane.Server.Accounts;

internal sealed class Letter
{
    public required string Id { get; init; }

    /// <summary>What kind of letter it is, for analytics.</summary>
    public required string Topic { get; init; }

    public required string Caption { get; init; }
    public required LetterBody Body { get; set; }
    public required int CreatedAt { get; set; }
    public required int ModifiedAt { get; set; }

    public bool Read { get; set; }
    public bool Deleted { get; set; }
    public bool Favourite { get; set; }
    public bool RewardsTaken { get; set; }
}

/// <summary>
/// The names are saved as the body's $type, so renaming one makes older letters unreadable, and a
/// new body must be listed here or writing it throws.
/// </summary>
[JsonDerivedType(typeof(PlainText), "text")]
[JsonDerivedType(typeof(AttackReport), "attack")]
[JsonDerivedType(typeof(SeasonReport), "season")]
internal abstract record LetterBody;

internal sealed record PlainText(string Text, Bundle? Rewards = null) : LetterBody;

internal sealed record AttackReport(Profile Attacker, int ShotDown) : LetterBody;

/// <param name="Reward">Unknown in older letters.</param>
internal sealed record SeasonReport(SeasonResult Result, string NextLeagueId, Bundle? Reward = null) : LetterBody;
