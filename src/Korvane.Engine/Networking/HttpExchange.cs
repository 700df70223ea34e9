using System.Collections.ObjectModel;
using System.Net;
using System.Text;

namespace Korvane.Engine.Networking;

/// <summary>One HTTP request and its buffered answer. It runs in the background, and a job waits by yielding it.</summary>
public sealed class HttpExchange(HttpMethod method, string url) : IOperation, IDisposable
{
    /// <summary>The status of an exchange that got no answer: refused, unreachable, timed out or aborted.</summary>
    public const int NoStatus = -1;

    /// <summary>The reason to report for an exchange that was given up.</summary>
    public const string TimedOut = "It timed out.";

    private static readonly HttpClient Direct = CreateClient(useProxy: false);
    private static readonly HttpClient Proxied = CreateClient(useProxy: true);
    private static readonly Answer Pending = Failed("It has not ended.");

    private readonly CancellationTokenSource _abort = new();
    private Task<Answer>? _transfer;
    private Answer _answer = Pending;

    public HttpMethod Method => method;
    public string Url => url;
    public OrderedDictionary<string, string> RequestHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);
    public byte[]? Body { get; init; }
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>Turns true between two frames, never within one.</summary>
    public bool IsDone { get; private set; }

    public int StatusCode => _answer.Status;
    public IReadOnlyDictionary<string, string> ResponseHeaders => _answer.Headers;
    public string Text => _answer.Text;
    public bool IsTransportError => IsDone && StatusCode == NoStatus;
    public bool IsHttpError => StatusCode >= 400;
    public bool HasFailed => IsTransportError || IsHttpError;

    internal Task Transfer => _transfer ?? Task.CompletedTask;

    public void Start()
    {
        if (_transfer is not null)
            throw new InvalidOperationException("An exchange is sent once; make a new one to send it again.");

        _abort.CancelAfter(Timeout);
        var token = _abort.Token;
        _transfer = Task.Run(() => TransferAsync(token));
        HttpTraffic.Add(this);
    }

    /// <summary>Aborts an exchange that is still running; its late answer is never seen.</summary>
    public void Dispose()
    {
        if (!IsDone)
        {
            IsDone = true;
            _abort.Cancel();
            HttpTraffic.Remove(this);
        }

        _abort.Dispose();
    }

    internal bool TryDeliver()
    {
        if (_transfer is not { IsCompleted: true })
            return false;

        _answer = _transfer.Result;
        IsDone = true;
        if (_answer.Failure is { } reason)
            HttpTraffic.ReportLoss(url, reason);
        else
            HttpTraffic.ReportAnswer(url);
        return true;
    }

    private static Answer Failed(string reason) => new(NoStatus, ReadOnlyDictionary<string, string>.Empty, "", reason);

    private static HttpClient CreateClient(bool useProxy)
    {
        var handler = new SocketsHttpHandler
        {
            UseProxy = useProxy,
            UseCookies = false,
            AutomaticDecompression = DecompressionMethods.All,
            RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8,
        };
        return new HttpClient(handler) { Timeout = System.Threading.Timeout.InfiniteTimeSpan };
    }

    private async Task<Answer> TransferAsync(CancellationToken abort)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return Failed("This is not an http or https address.");

        try
        {
            using var request = CreateRequest(uri);
            using var response = await (uri.IsLoopback ? Direct : Proxied).SendAsync(request, abort);
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated))
                headers[name] = values.ToString();

            var body = await response.Content.ReadAsByteArrayAsync(abort);
            return new Answer((int)response.StatusCode, headers, Encoding.UTF8.GetString(body).TrimStart('\uFEFF'));
        }
        catch (Exception failure)
        {
            return Failed(failure is OperationCanceledException ? TimedOut : failure.GetBaseException().Message);
        }
    }

    private HttpRequestMessage CreateRequest(Uri uri)
    {
        var request = new HttpRequestMessage(method, uri) { Content = Body is null ? null : new ByteArrayContent(Body) };
        foreach (var (name, value) in RequestHeaders)
        {
            // A line break in a value would smuggle in a header of its own.
            if (value.AsSpan().ContainsAny('\r', '\n'))
                throw new FormatException($"The header {name} holds a line break.");

            // The client takes "Content-Type" only on a content, so a request without a body gets an empty one.
            if (!request.Headers.TryAddWithoutValidation(name, value))
                (request.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        }

        return request;
    }

    /// <param name="Failure">Why there is none.</param>
    private sealed record Answer(int Status, IReadOnlyDictionary<string, string> Headers, string Text, string? Failure = null);
}
