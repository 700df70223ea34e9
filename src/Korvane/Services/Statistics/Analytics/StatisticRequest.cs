using System.Collections;

namespace Korvane.Services.Statistics;

/// <summary>One batch on its way. After a failure the same bytes go again, a few times, before it is given up.</summary>
public sealed class StatisticRequest(string url)
{
    private const int NoResend = -1;

    private int _resendCount;
    private int _resendTime = NoResend;

    /// <summary>The behaviour that runs the send jobs.</summary>
    public static CoroutineObject? CoroutineObject { get; set; }

    public string Url => url;
    public byte[]? RequestData { get; private set; }

    /// <summary>Called once, when the batch has arrived or has been given up.</summary>
    public Action<StatisticRequest, ErrorType>? RequestAction { get; private set; }

    public static StatisticRequest CreateRequest(
        string url, byte[] requestData, Action<StatisticRequest, ErrorType> requestAction)
    {
        var request = new StatisticRequest(url);
        request.SetRequestData(requestData);
        request.SetRequestAction(requestAction);
        return request;
    }

    public void SetRequestData(byte[] requestData) => RequestData = requestData;

    public void SetRequestAction(Action<StatisticRequest, ErrorType> requestAction) => RequestAction = requestAction;

    public void Send() => CoroutineObject?.StartJob(SendJob());

    public void Update(float dt)
    {
        if (_resendTime == NoResend || NetworkService.Instance.ServerTime < _resendTime)
            return;

        _resendTime = NoResend;
        Send();
    }

    private IEnumerator SendJob()
    {
        using var exchange = ServerHttp.Start(HttpMethods.Post, Url, RequestData);
        yield return exchange;

        var settings = GameApplication.Instance.GameSettings.NetworkSettings;
        if (exchange.HasFailed && _resendCount < settings.StatisticResendNumber)
        {
            _resendCount++;
            _resendTime = TimeUtils.After(NetworkService.Instance.ServerTime, settings.StatisticResendPeriod);
        }
        else
        {
            RequestAction?.Invoke(this, exchange.HasFailed ? ErrorType.Unknown : ErrorType.Ok);
        }
    }
}
