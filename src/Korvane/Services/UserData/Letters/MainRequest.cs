/*
 * Runs the HTTP calls of MailService as jobs on one shared static host. A Create method fills in
 * the request, Send starts the job, and the handler receives the request along with the response,
 * so that the service can drop it from its list. The job only schedules a resend; the owner must
 * keep calling Update for it to go out. SetJobHost has to come before Send, because without a host
 * nothing is sent and no handler runs.
 */
using System.Collections;

namespace Korvane.Services.UserData;

public delegate void MailRequestHandler(MainRequest request, NetworkResponse response);

/// <summary>One request of the mail channel. It goes out at once, beside the queue, and a failure opens no overlay.</summary>
public sealed class MainRequest(string url)
{
    private const int NoResend = -1;

    private static MailJobHost? _jobHost;

    private bool _resending;
    private int _resendCount;
    /// <summary>
    /// The server time from which Update may send again, or NoResend while no resend is pending.
    /// </summary>
    private int _resendTime = NoResend;

    static MainRequest() => Runtime.OnReset(() => _jobHost = null);

    public string Url => url;

    public byte[]? RequestData { get; private set; }

    public HttpMethods HttpMethods { get; private set; }

    public MailRequestHandler? RequestAction { get; private set; }

    /// <summary>Replaces the host; requests running on the old one are dropped.</summary>
    public static void SetJobHost(MailJobHost? host)
    {
        _jobHost?.StopJobs();
        _jobHost = host;
    }

    public static MainRequest CreateGetRequest(string url, MailRequestHandler? handler, bool resending) =>
        Create(HttpMethods.Get, url, null, handler, resending);

    public static MainRequest CreatePostRequest(string url, byte[] requestData, MailRequestHandler? handler, bool resending) =>
        Create(HttpMethods.Post, url, requestData, handler, resending);

    public static MainRequest CreatePatchRequest(string url, byte[] requestData, MailRequestHandler? handler, bool resending) =>
        Create(HttpMethods.Patch, url, requestData, handler, resending);

    public void SetRequestData(byte[]? requestData) => RequestData = requestData;

    public void SetHttpMethod(HttpMethods method) => HttpMethods = method;

    public void SetRequestAction(MailRequestHandler? handler) => RequestAction = handler;

    /// <summary>A resending request tries again a few times, and its handler hears only of the last attempt.</summary>
    public void SetResending(bool resending) => _resending = resending;

    public void Send() => _jobHost?.StartJob(SendNetworkRequest());

    public void Update(float dt)
    {
        if (_resendTime == NoResend || NetworkService.Instance.ServerTime < _resendTime)
            return;

        // Cleared before sending, or the next Update would send the same request again.
        _resendTime = NoResend;
        Send();
    }

    private static MainRequest Create(
        HttpMethods method, string url, byte[]? body, MailRequestHandler? handler, bool resending) =>
        new(url) { HttpMethods = method, RequestData = body, RequestAction = handler, _resending = resending };

    private IEnumerator SendNetworkRequest()
    {
        if (UrlPath.HasDotSegment(Url))
        {
            // Yields once first, so the handler runs on a later step of the job, as it does after
            // a real exchange.
            yield return null;
            RequestAction?.Invoke(this, UrlPath.Refusal());
            yield break;
        }

        using var exchange = ServerHttp.Start(HttpMethods, Url, RequestData);
        yield return exchange;

        var response = new NetworkResponse(exchange);
        var settings = GameApplication.Instance.GameSettings.NetworkSettings;
        // A code below 0 or from 400 up is a failure. With MailResendNumber at 2, failures raise
        // _resendCount from 0 to 1 to 2, and the third failed attempt goes to the handler.
        if (_resending && response.HttpCode is < 0 or >= 400 && _resendCount < settings.MailResendNumber)
        {
            _resendCount++;
            _resendTime = TimeUtils.After(NetworkService.Instance.ServerTime, settings.MailResendPeriod);
        }
        else
        {
            RequestAction?.Invoke(this, response);
        }
    }
}

/// <summary>Only runs the jobs of <see cref="MainRequest"/>.</summary>
public sealed class MailJobHost : Behaviour;
