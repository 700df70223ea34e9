using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Korvane.Tests.Network;

public sealed record Received(string Verb, string Path, IReadOnlyDictionary<string, string> Headers, string Body)
{
    // A property would be read, and throw, whenever a failing test prints the request.
    public JsonObject ToJson() => Assert.IsType<JsonObject>(JsonNode.Parse(Body));
}

/// <summary>A bare HTTP server on loopback that records what it gets and can answer as no sound server would.</summary>
public sealed class ScriptedServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentQueue<Received> _received = new();
    private readonly ConcurrentQueue<byte[]> _answers = new();

    public ScriptedServer()
    {
        _listener.Start();
        Url = $"http://{_listener.LocalEndpoint}";
        _ = Task.Run(ServeAsync);
    }

    public string Url { get; }
    public IReadOnlyList<Received> Requests => [.. _received];
    public Received Last => Requests[^1];
    public IEnumerable<string> Paths => _received.Select(request => request.Path);

    /// <summary>An address at which every connection is refused.</summary>
    public static string DeadUrl()
    {
        using var server = new ScriptedServer();
        return server.Url;
    }

    /// <summary>Queues the answer to one request. With none queued, a request gets an empty success.</summary>
    public void Answer(int status, string body = "", params string[] headers) => _answers.Enqueue(Compose(status, body, headers));

    /// <summary>Lets the next requests end in a connection that breaks in the middle of the answer.</summary>
    public void BreakOff(int times = 1)
    {
        for (var i = 0; i < times; i++)
            _answers.Enqueue(Compose(200, "{}", [])[..^1]);
    }

    public void Dispose() => _listener.Dispose();

    private static byte[] Compose(int status, string body, string[] headers)
    {
        string[] head = [$"HTTP/1.1 {status} X", "Connection: close", $"Content-Length: {Encoding.UTF8.GetByteCount(body)}"];
        return Encoding.UTF8.GetBytes(string.Join("\r\n", [.. head, .. headers, "", body]));
    }

    private static async Task<Received> ReadAsync(Stream stream)
    {
        // One character for each byte, so that the body's length can be counted.
        using var reader = new StreamReader(stream, Encoding.Latin1, leaveOpen: true);
        var start = (await reader.ReadLineAsync() ?? "").Split(' ');
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        while ((await reader.ReadLineAsync())?.Split(':', 2, StringSplitOptions.TrimEntries) is [var name, var value])
            headers[name] = value;

        var body = new char[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
        if (body.Length > 0)
            await reader.ReadBlockAsync(body);

        return new Received(start[0], start[1], headers, Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(body)));
    }

    // Ends with an exception when the listener is disposed.
    private async Task ServeAsync()
    {
        while (true)
        {
            using var client = await _listener.AcceptTcpClientAsync();
            var stream = client.GetStream();
            _received.Enqueue(await ReadAsync(stream));
            await stream.WriteAsync(_answers.TryDequeue(out var answer) ? answer : Compose(200, "", []));
        }
    }
}
