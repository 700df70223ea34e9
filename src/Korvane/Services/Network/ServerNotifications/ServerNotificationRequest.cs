/*
 * Fetches the list of notifications and deletes single ones, each as a job on a shared runner.
 * ServerNotificationService sets the runner and both addresses before the first call and clears
 * them at teardown. The static methods choose verb and address, and Send starts SendJob, which
 * wraps the finished exchange in a NetworkResponse for the callback.
 */
using System.Collections;

namespace Korvane.Services.Network;

/// <summary>The two requests of the notification channel. They go straight to the server, outside the queue.</summary>
public sealed class ServerNotificationRequest
{
    private static CoroutineServerNotification? _coroutine;
    private static string? _getAllEventRequestUri;
    private static string? _removeEventRequestUri;

    private readonly HttpMethods _method;
    private readonly string? _url;

    static ServerNotificationRequest() =>
        Runtime.OnReset(() =>
        {
            _coroutine = null;
            _getAllEventRequestUri = null;
            _removeEventRequestUri = null;
        });

    private ServerNotificationRequest(HttpMethods method, string? url)
    {
        _method = method;
        _url = url;
    }

    /// <summary>Replaces the runner; requests running on the old one are dropped.</summary>
    public static void SetCoroutine(CoroutineServerNotification? runner)
    {
        _coroutine?.StopJobs();
        _coroutine = runner;
    }

    public static void SetGetAllEventRequestUri(string? uri) => _getAllEventRequestUri = uri;

    /// <param name="uri">An address with "{0}" in place of the notification's id.</param>
    public static void SetRemoveEventRequestUri(string? uri) => _removeEventRequestUri = uri;

    /// <summary>
    /// Success needs both an Ok result and a body, so an Ok answer without data reports false.
    /// </summary>
    public static ServerNotificationRequest SendGetAllNotificationRequest(Action<bool, JsonNode?> callback) =>
        new ServerNotificationRequest(HttpMethods.Get, _getAllEventRequestUri)
            .Send(response => callback(response is { Error: ErrorType.Ok, Data: not null }, response.Data));

    /// <summary>
    /// The id is escaped before it enters the path. A negative code means that no answer came, so
    /// it fails the range check just as 404 does.
    /// </summary>
    public static ServerNotificationRequest SendReadNotificationRequest(string notificationId, Action<bool> callback) =>
        new ServerNotificationRequest(HttpMethods.Delete, _removeEventRequestUri?.Replace("{0}", UrlPath.Escape(notificationId)))
            .Send(response => callback(response.HttpCode is >= 0 and < 400));

    private ServerNotificationRequest Send(Action<NetworkResponse> done)
    {
        // Without an address or a runner nothing is sent and the callback never runs.
        if (_url is not null)
            _coroutine?.StartJob(SendJob(_url, done));

        return this;
    }

    private IEnumerator SendJob(string url, Action<NetworkResponse> done)
    {
        if (UrlPath.HasDotSegment(url))
        {
            // Waits a frame, so that the callback does not run before the caller has returned.
            yield return null;
            done(UrlPath.Refusal());
            yield break;
        }

        using var exchange = ServerHttp.Start(_method, url);
        yield return exchange;
        done(new NetworkResponse(exchange));
    }
}

/// <summary>Only runs the jobs of <see cref="ServerNotificationRequest"/>.</summary>
public sealed class CoroutineServerNotification : Behaviour;
