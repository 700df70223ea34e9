using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;

namespace Korvane.Tests.Endurance;

public enum Fault
{
    None,

    // The server never hears of the request.
    DropRequest,
    Unauthorized,
    Busy,

    // The server has done its work.
    DropAnswer,
    CutAnswer,
    Delay,
    DelayPastTimeOut,
    ServerError,
    Noise,
    HalfJson,

    /// <summary>A success whose body is JSON, but says nothing.</summary>
    Hollow,
}

/// <param name="Operation">Such as "POST /towers".</param>
/// <param name="Status">The server's own; null if the request never reached it.</param>
internal sealed record Passage(string Operation, Fault Fault, int? Status);

/// <summary>Stands on loopback between the game and its server, and spoils the exchanges that it is told to.</summary>
internal sealed class FaultyProxy : IDisposable
{
    private readonly HttpClient _client = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(30) };
    private readonly ConcurrentDictionary<string, double> _delayedUntil = [];
    private readonly WebApplication _listener;
    private readonly Random _noise = new(1);
    private string _serverUrl = "";

    public FaultyProxy()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, port: 0));
        _listener = builder.Build();
        _listener.Run(RelayAsync);
        _listener.StartAsync().Wait();
    }

    /// <summary>Picks the fault for an operation.</summary>
    public Func<string, Fault> Choose { get; set; } = _ => Fault.None;

    /// <summary>Each exchange is here before the game learns how it went.</summary>
    public ConcurrentQueue<Passage> Passages { get; } = [];

    /// <summary>Puts the proxy before a server, for a game that is about to start.</summary>
    /// <returns>The proxy's address.</returns>
    public string LeadTo(string serverUrl)
    {
        _serverUrl = serverUrl;
        _delayedUntil.Clear();

        // A game in lockstep stands still while an answer is on the wire, so delays are served in its own time.
        HttpTraffic.Hold(exchange => Frame.Time < _delayedUntil.GetValueOrDefault(exchange.Url));
        return _listener.Urls.Single();
    }

    public void Dispose()
    {
        _listener.DisposeAsync().AsTask().Wait();
        _client.Dispose();
    }

    private static async Task SendAsync(HttpResponse response, int status, byte[] body)
    {
        (response.StatusCode, response.ContentLength) = (status, body.Length);
        await response.Body.WriteAsync(body);
    }

    private async Task RelayAsync(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var operation = $"{request.Method} {request.Path}";
        var fault = Choose(operation);
        using var answer = fault is Fault.DropRequest or Fault.Unauthorized or Fault.Busy ? null : await ForwardAsync(request);
        var body = answer is null ? [] : await answer.Content.ReadAsByteArrayAsync();
        var status = (int?)answer?.StatusCode;

        response.Headers.Date = answer?.Headers.Date?.ToString("R");
        _delayedUntil[request.GetEncodedUrl()] = fault switch
        {
            Fault.Delay => Frame.Time + 8,
            Fault.DelayPastTimeOut => Frame.Time + 62,
            _ => 0,
        };
        Passages.Enqueue(new(operation, fault, status));

        switch (fault)
        {
            case Fault.DropRequest or Fault.DropAnswer:
                context.Abort();
                break;
            case Fault.CutAnswer:
                response.ContentLength = body.Length;
                await response.Body.WriteAsync(body.AsMemory(0, body.Length / 2));
                break;
            default:
                var (spoiltStatus, spoiltBody) = Spoil(fault, status ?? 0, body);
                await SendAsync(response, spoiltStatus, spoiltBody);
                break;
        }
    }

    private (int Status, byte[] Body) Spoil(Fault fault, int status, byte[] body) => fault switch
    {
        Fault.Unauthorized => (401, []),
        Fault.Busy => (503, Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("<p>Service Unavailable</p>\n", 200)))),
        Fault.ServerError => (500, Encoding.UTF8.GetBytes("""{"message": "Out of order."}""")),
        Fault.Noise => (200, [.. Enumerable.Range(0, 3_000).Select(_ => (byte)_noise.Next(256))]),
        Fault.HalfJson => (200, body[..(body.Length / 2)]),
        Fault.Hollow => (200, Encoding.UTF8.GetBytes("{}")),
        _ => (status, body),
    };

    // The host header goes along, so the routing document names the proxy.
    private async Task<HttpResponseMessage> ForwardAsync(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        using var copy = new HttpRequestMessage(new(request.Method), _serverUrl + request.GetEncodedPathAndQuery())
        {
            Content = new ByteArrayContent(body.ToArray()),
        };
        foreach (var (name, values) in request.Headers)
            copy.Headers.TryAddWithoutValidation(name, values.ToString());
        return await _client.SendAsync(copy);
    }
}
