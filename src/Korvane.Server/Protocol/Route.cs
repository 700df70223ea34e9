using System.Globalization;
using System.Text.Json;

namespace Korvane.Server.Protocol;

/// <summary>One operation on an account. A pattern's "{}" stands for any one path segment.</summary>
/// <param name="Handle">Returns the operation's own part of the answer, if it has one.</param>
internal sealed record Route(string Method, string Pattern, Func<Call, object?> Handle, Envelope Envelope = Envelope.Changes)
{
    private readonly string[] _segments = Pattern.Split('/');

    /// <summary>The kind of JSON value that a body, where there is one, must be.</summary>
    public JsonValueKind BodyKind { get; init; } = JsonValueKind.Object;

    public static Route Command(string method, string pattern, Action<Call> act, Envelope envelope = Envelope.Changes) =>
        new(method, pattern, call =>
        {
            act(call);
            return null;
        }, envelope);

    /// <summary>The segment in the place of "{}", empty for a pattern without one; null when the path does not fit.</summary>
    public string? Match(string[] path)
    {
        if (path.Length != _segments.Length || _segments.Where((segment, i) => segment != "{}" && segment != path[i]).Any())
            return null;

        return Array.IndexOf(_segments, "{}") is >= 0 and var index ? path[index] : "";
    }
}

/// <summary>What an answer carries besides the operation's own part.</summary>
internal enum Envelope
{
    /// <summary>Nothing. Changes of the state wait for the next answer that carries any.</summary>
    None,

    Changes,

    FullState,

    /// <summary>The full state with the parameters and texts, from which the client builds its services anew.</summary>
    Everything,
}

/// <summary>One request as its route sees it.</summary>
/// <param name="Id">The path segment in the place of the pattern's "{}".</param>
internal sealed record Call(Player Player, string Id, IQueryCollection Query, RequestBody Content)
{
    public int Number => int.TryParse(Id, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw Refusal.Malformed($"Not a number: {Id}.");

    public T Body<T>() => Content.As<T>();

    public T? Parameter<T>(string name) where T : struct, IParsable<T>
    {
        if (!Query.TryGetValue(name, out var text))
            return null;

        return T.TryParse(text, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Refusal.Malformed($"Bad value of {name}.");
    }
}
