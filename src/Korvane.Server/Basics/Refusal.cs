using System.Diagnostics.CodeAnalysis;

namespace Korvane.Server;

/// <summary>Ends a request with an error status. Nothing that the request did before is kept.</summary>
internal sealed class Refusal(int status, string message) : Exception(message)
{
    public int Status { get; } = status;

    public static Refusal Malformed(string message) => new(StatusCodes.Status400BadRequest, message);

    public static Refusal Unauthorized() => new(StatusCodes.Status401Unauthorized, "The access token is missing or not valid.");

    public static Refusal Forbidden(string message) => new(StatusCodes.Status403Forbidden, message);

    public static Refusal WrongClock() =>
        new(StatusCodes.Status503ServiceUnavailable, "The computer's clock must show a date from 1970 to 18 January 2038.");

    public static Refusal Unknown(string kind, object id) => new(StatusCodes.Status404NotFound, $"Unknown {kind}: {id}.");

    /// <summary>Refuses a well-formed request that the state of the account does not allow.</summary>
    public static void Unless([DoesNotReturnIf(false)] bool allowed, string message)
    {
        if (!allowed)
            throw Conflict(message);
    }

    public static Refusal Conflict(string message) => new(StatusCodes.Status409Conflict, message);
}
