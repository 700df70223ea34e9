/*
 * Reads a matchmaking answer into a typed candidate; both classes are built from the same JSON
 * object, because the candidate's fields lie at the top of the answer and not in an object of
 * their own.
 */
namespace Korvane.Services.UserData;

/// <summary>The answer of a matchmaking request.</summary>
public sealed class MatchmakerParameters(JsonObject? data)
{
    public MatchCandidateParameters MatchCandidateParameters { get; } = MatchCandidateParameters.Parse(data);

    public static MatchmakerParameters Parse(JsonObject? data) => new(data);
}

/// <summary>The opponent that matchmaking proposes.</summary>
public sealed record MatchCandidateParameters(string? Id, string? NickName, string? Avatar, int Level, int Defence)
{
    public static MatchCandidateParameters Parse(JsonObject? data) => new(
        data.GetValue<string>("id"),
        data.GetValue<string>("nick_name"),
        data.GetValue<string>("avatar_id"),
        data.GetValue<int>("level"),
        data.GetValue<int>("defence"));
}
