using System.Globalization;
using System.Text;

namespace Korvane.Services.Network;

/// <summary>What the queue shares with the channels that run beside it: mail, analytics and server notifications.</summary>
public static class ServerHttp
{
    public static string AppVersion =>
        GameApplication.Instance.GameSettings.AppSettings.AppVersion.ToString(CultureInfo.InvariantCulture);

    /// <summary>Starts a request outside the queue, with the short set of headers that those channels send.</summary>
    public static HttpExchange Start(HttpMethods method, string url, byte[]? body = null)
    {
        var exchange = new HttpExchange(method.ToVerb(), url) { Body = body, Timeout = TimeSpan.FromSeconds(60) };
        exchange.RequestHeaders["Content-Type"] = "application/json";
        exchange.RequestHeaders["App-Version"] = AppVersion;
        Authorize(exchange);
        exchange.Start();
        return exchange;
    }

    public static byte[] ToBody(JsonNode json) => Encoding.UTF8.GetBytes(json.ToJsonString());

    internal static void Authorize(HttpExchange exchange)
    {
        if (NetworkService.Instance.AccessToken is { Length: > 0 } bearer)
            exchange.RequestHeaders["Authorization"] = bearer;
    }

    internal static HttpMethod ToVerb(this HttpMethods method) => method switch
    {
        HttpMethods.Get => HttpMethod.Get,
        HttpMethods.Post => HttpMethod.Post,
        HttpMethods.Put => HttpMethod.Put,
        HttpMethods.Patch => HttpMethod.Patch,
        HttpMethods.Head => HttpMethod.Head,
        HttpMethods.Delete => HttpMethod.Delete,
        _ => throw new ArgumentOutOfRangeException(nameof(method)),
    };
}
