/*
 * Sends requests to a running server over HTTP and reads its JSON answers. SignIn stores the
 * access token that Send adds to later requests, and Ok is Send with a check for status 200.
 * JsonPaths walks an answer step by step: Find gives null where a step is missing, while At
 * throws, and Number, Text, List, Entry and Item all rest on At.
 */
using System.Text;
using System.Text.Json;

namespace Korvane.Server.Tests;

internal sealed record Answer(int Status, JsonNode? Body, DateTimeOffset? Date);

/// <summary>Speaks to a server as the game does.</summary>
internal sealed class Client(string url) : IDisposable
{
    /// <summary>
    /// A proxy set up on the machine is passed by, so that requests go straight to the server under
    /// test.
    /// </summary>
    private readonly HttpClient _http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// It can be changed, so that one client can go on with a server in another process.
    /// </summary>
    public string Url { get; set; } = url;

    public string? Token { get; set; }

    public void SignIn(string deviceId) =>
        Token = Ok("POST /tokens", new { type = "basic", device_id = deviceId }).Text("access_token");

    /// <param name="request">The method and the path, such as "GET /sync".</param>
    /// <param name="body">Bytes as they are, anything else as JSON.</param>
    public Answer Send(string request, object? body = null, params (string Name, string Value)[] headers)
    {
        // A blank inside the path would cut off the rest, as only the first two words are used.
        var words = request.Split(' ');
        using var message = new HttpRequestMessage(new(words[0]), Url + words[1]);
        // Null sends no content at all, whereas an empty object sends "{}".
        if (body is not null)
            message.Content = new ByteArrayContent(body as byte[] ?? JsonSerializer.SerializeToUtf8Bytes(body));
        if (Token is not null)
            message.Headers.Authorization = new("Bearer", Token);
        foreach (var (name, value) in headers)
            message.Headers.Add(name, value);

        using var response = _http.Send(message);
        using var reader = new StreamReader(response.Content.ReadAsStream(), Encoding.UTF8);
        var text = reader.ReadToEnd();
        return new((int)response.StatusCode, text.Length > 0 ? JsonNode.Parse(text) : null, response.Headers.Date);
    }

    public JsonNode Ok(string request, object? body = null, params (string Name, string Value)[] headers)
    {
        var answer = Send(request, body, headers);
        Assert.True(answer.Status == 200, $"{request}: {answer.Status} {answer.Body}");
        return answer.Body ?? new JsonObject();
    }

    public void Dispose() => _http.Dispose();
}

/// <summary>Reads an answer by paths such as "player_state.towers.upset.0.id". A missing step fails the test.</summary>
internal static class JsonPaths
{
    /// <summary>
    /// Once a step gives null, the rest stay null. An index past the end also gives null, but a
    /// step into an array that is not a number throws.
    /// </summary>
    public static JsonNode? Find(this JsonNode node, string path) => path.Split('.').Aggregate(
        (JsonNode?)node, (parent, step) => parent is JsonArray list ? list.ElementAtOrDefault(int.Parse(step)) : parent?[step]);

    public static JsonNode At(this JsonNode node, string path) =>
        node.Find(path) ?? throw new KeyNotFoundException($"No {path} in {node.ToJsonString()}");

    public static int Number(this JsonNode node, string path) => (int)node.At(path);

    public static string Text(this JsonNode node, string path) => node.At(path).GetValue<string>();

    /// <summary>
    /// JSON nulls are dropped, so the list can be shorter than the array.
    /// </summary>
    public static List<JsonNode> List(this JsonNode node, string path) => [.. node.At(path).AsArray().OfType<JsonNode>()];

    public static IEnumerable<JsonNode> Leaves(this JsonNode? node) => node switch
    {
        JsonObject properties => properties.SelectMany(property => Leaves(property.Value)),
        JsonArray items => items.SelectMany(Leaves),
        _ => node is null ? [] : [node],
    };

    /// <summary>The one entry of a list that has the given value under a key.</summary>
    public static JsonNode Entry(this JsonNode node, string path, string key, object value) =>
        Assert.Single(node.List(path), entry => $"{entry[key]}" == $"{value}");

    public static int Item(this JsonNode answer, string itemId) =>
        answer.Entry("player_state.items", "item_id", itemId).Number("value");
}
