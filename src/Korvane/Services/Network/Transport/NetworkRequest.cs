/*
 * Carries one HTTP call from its creation to its completion handler. The Create methods fill in
 * the verb, body and callbacks; Send then starts a job on the registered CoroutineObject, which
 * must exist by then. SendJob builds a new exchange, waits for it frame by frame and ends in
 * Complete, which records the outcome and calls NetworkManagerAction. That handler, not this
 * class, decides whether RequestAction runs and whether the request is sent again.
 */
using System.Collections;

namespace Korvane.Services.Network;

/// <summary>One request to the game server. Sending it again repeats its id, so the server can tell a resend.</summary>
public sealed class NetworkRequest(string url) : INetworkRequest
{
    private const float TimeoutSeconds = 60;

    /// <summary>
    /// Fixed for the life of the object, so a logically new call needs a new NetworkRequest, while
    /// a retry must reuse this one.
    /// </summary>
    private readonly string _uuid = Guid.NewGuid().ToString();

    /// <summary>The behaviour that runs the send jobs.</summary>
    public static CoroutineObject? CoroutineObject { get; set; }

    /// <summary>
    /// False until a send has completed, and overwritten by each later completion.
    /// </summary>
    public bool IsAnyUnprocessedError { get; private set; }
    public string Url => url;
    public byte[]? RequestData { get; private set; }
    public UriType UriType { get; private set; }
    public HttpMethods HttpMethods { get; private set; }
    public ResultCallback? RequestAction { get; private set; }
    public CompletionHandler? NetworkManagerAction { get; private set; }

    public static NetworkRequest CreateGetRequest(UriType type, string url, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Get, type, url, null, result, manager);

    public static NetworkRequest CreateHeadRequest(
        UriType type, string url, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Head, type, url, null, result, manager);

    public static NetworkRequest CreatePatchRequest(
        UriType type, string url, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Patch, type, url, null, result, manager);

    public static NetworkRequest CreatePostRequest(
        UriType type, string url, byte[] body, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Post, type, url, body, result, manager);

    public static NetworkRequest CreatePutRequest(
        UriType type, string url, byte[] body, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Put, type, url, body, result, manager);

    public static NetworkRequest CreateDeleteRequest(
        UriType type, string url, byte[]? body, ResultCallback? result, CompletionHandler? manager) =>
        Create(HttpMethods.Delete, type, url, body, result, manager);

    public void SetUriType(UriType uriType) => UriType = uriType;

    public void SetHttpMethod(HttpMethods method) => HttpMethods = method;

    public void SetRequestData(byte[]? data) => RequestData = data;

    public void SetRequestAction(ResultCallback? action) => RequestAction = action;

    public void SetNetworkManagerAction(CompletionHandler? action) => NetworkManagerAction = action;

    /// <summary>
    /// May be called repeatedly: each call starts a job with its own exchange and newly built
    /// headers, so a resend after sign-in is authorized afresh. An address with a dot segment is
    /// refused without any exchange being made.
    /// </summary>
    public void Send()
    {
        var host = CoroutineObject ?? throw new InvalidOperationException("No request host is registered.");
        host.StartJob(UrlPath.HasDotSegment(Url) ? Refuse() : SendJob());
    }

    private static NetworkRequest Create(
        HttpMethods method, UriType type, string url, byte[]? body, ResultCallback? result, CompletionHandler? manager) =>
        new(url)
        {
            HttpMethods = method,
            UriType = type,
            RequestData = body,
            RequestAction = result,
            NetworkManagerAction = manager,
        };

    private IEnumerator SendJob()
    {
        // Get and Patch go out without a body even if RequestData is set; the other verbs send
        // what it holds. The exchange is disposed when the job ends, on the timeout path too.
        using var exchange = new HttpExchange(HttpMethods.ToVerb(), Url)
        {
            Body = HttpMethods is HttpMethods.Get or HttpMethods.Patch ? null : RequestData,
            Timeout = TimeSpan.FromSeconds(TimeoutSeconds),
        };
        CreateHttpHeaders(exchange);
        exchange.Start();

        // Adds up frame times as a second limit beside the exchange's own timeout. At 0.5 seconds
        // a frame, 120 passes give exactly 60 and the wait goes on; the 121st gives 60.5 and ends
        // it. An exchange found done on resuming is used even if that frame would have passed the
        // limit.
        for (double elapsed = 0; !exchange.IsDone;)
        {
            elapsed += Frame.DeltaTime;
            if (elapsed > TimeoutSeconds)
            {
                HttpTraffic.ReportLoss(Url, HttpExchange.TimedOut);
                // The exchange has not finished, so the response is built from NoStatus and
                // nothing is read from it.
                ApplyResult(exchange, isTimedOut: true);
                yield break;
            }

            yield return null;
        }

        // The completion handler runs inside this call, while the exchange is still undisposed.
        ApplyResult(exchange, isTimedOut: false);
    }

    // Fails a frame later, as any other request would: callers do not expect their callback before they return.
    private IEnumerator Refuse()
    {
        yield return null;
        Complete(UrlPath.Refusal());
    }

    private void ApplyResult(HttpExchange exchange, bool isTimedOut) =>
        Complete(isTimedOut ? new NetworkResponse(null, HttpExchange.NoStatus, null) : new NetworkResponse(exchange));

    private void Complete(NetworkResponse response)
    {
        // Set before the handler is called, because NetworkService.TakeToken reads it there to
        // tell a grant from a refusal.
        IsAnyUnprocessedError = response.Error != ErrorType.Ok;
        NetworkManagerAction?.Invoke(this, response);
    }

    private void CreateHttpHeaders(HttpExchange exchange)
    {
        var headers = exchange.RequestHeaders;
        headers["Content-Type"] = "application/json";
        headers["User-AppVersion"] = ServerHttp.AppVersion;
        headers["User-Os"] = "android";
        headers["User-OsVersion"] = Device.Info.Description;
        headers["User-RequestUUID"] = _uuid;
        headers["User-Language"] = SystemLanguageToIsoCode.ToCode();

        // This header and the next are left out while no hash is known.
        if (ConfigService.Instance.Hash is { } configHash)
            headers["User-ConfigHash"] = configHash;

        if (LocalizationService.Instance.Hash is { } localizationHash)
            headers["User-LocalizationHash"] = localizationHash;

        // Token requests are Static and routing requests None, so both can go out before any token
        // exists.
        if (UriType == UriType.Api)
            ServerHttp.Authorize(exchange);
    }
}
