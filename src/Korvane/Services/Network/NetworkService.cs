using System.Globalization;

namespace Korvane.Services.Network;

/// <summary>The one connection to the game server: it sends requests one at a time and keeps the server's clock.</summary>
public sealed partial class NetworkService : Service<NetworkService>
{
    private const int MaxReconnections = 5;

    private readonly Queue<INetworkRequest> _requests = new(10);
    private readonly bool _isLocalStaticConfig = Settings.LocalStaticConfig;
    private int _serverTime;
    private int _clientTime;
    private int _headSentAt;
    private int _reconnectionCount;

    public event Action<JsonObject>? OnUpdateLocalizationEvent;
    public event Action<JsonObject>? OnUpdateConfigEvent;
    public event Action<JsonObject>? OnUpdatePlayerStateEvent;

    public string ServerUrl { get; set; } = Settings.GameServerUrl;
    public string StatisticServerUrl { get; set; } = Settings.StatisticServerUrl;
    public string RSAPublicKey { get; } = Settings.RSAPublicKey;
    public bool NeedReloadApplication { get; set; }
    public bool NeedUpdateApplicationFromStore { get; set; }

    /// <summary>Unix seconds: the last time the server named, plus what has passed here since.</summary>
    public int ServerTime
    {
        get => _serverTime + (ClientTime - _clientTime);
        set
        {
            _serverTime = value;
            _clientTime = ClientTime;
        }
    }

    public long ServerTimeWithMilliseconds => ServerTime * 1000L;

    private static NetworkSettings Settings => GameApplication.Instance.GameSettings.NetworkSettings;

    // Universal time, so that a change of zone or daylight saving moves no timer.
    private static int ClientTime => (int)Clock.UtcNow.ToUnixTimeSeconds();

    public string GetUrl(string path) => ServerUrl + path;

    /// <summary>Asks the content host which game server to use. A failure keeps the present one and shows nothing.</summary>
    public void GetServerUrl(Action callback)
    {
        if (string.IsNullOrWhiteSpace(Settings.CdnUrl))
        {
            callback();
            return;
        }

        var url = $"{Settings.CdnUrl}/routing/v{ServerHttp.AppVersion}.json";
        Enqueue(NetworkRequest.CreateGetRequest(UriType.None, url, OnRouting, OnRequestComplete));

        NetworkRequestErrorProcessingTypes OnRouting(INetworkResponse response)
        {
            if (response.Error == ErrorType.Ok && response.DataAsJson["server"] is JsonValue server)
                ServerUrl = server.ToString();

            callback();
            return NetworkRequestErrorProcessingTypes.ErrorProcessed;
        }
    }

    /// <summary>During a restart the request is dropped: there would be no catalogues to read its answer with.</summary>
    public void AddRequest(INetworkRequest? request)
    {
        if (request is not null && !GameApplication.Instance.IsRestarting)
            Enqueue(request);
    }

    /// <summary>
    /// For whoever claims a request's failure. Unless the server refused, it may have acted, and it tells of a change only
    /// once. So the account is then loaded anew, by a request that holds the queue until it succeeds.
    /// </summary>
    /// <param name="then">Runs when the account is beyond doubt, which may be at once.</param>
    public void ReloadIfInDoubt(INetworkResponse response, Action? then = null)
    {
        if (response.Error is ErrorType.Ok or ErrorType.Client or ErrorType.Authentication)
        {
            then?.Invoke();
            return;
        }

        LoadUserData(reload =>
        {
            if (reload.Error == ErrorType.Ok)
                then?.Invoke();
            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }

    /// <summary>Sends the head of the queue, for the first time or again.</summary>
    public void NextRequest()
    {
        if (!_requests.TryPeek(out var head))
            return;

        _headSentAt = ClientTime;
        head.Send();
    }

    public bool CheckRequest(INetworkRequest request) => _requests.Contains(request);

    public void OnRequestComplete(INetworkRequest request, INetworkResponse response)
    {
        if (!CheckRequest(request))
        {
            Discard(request);
            return;
        }

        if (_reconnectionCount > 0 && response.Error != ErrorType.Network)
            StopReconnecting();

        NeedReloadApplication |= response.ServerApplicationStatus == NetworkResponseApplicationStatuses.reload;
        NeedUpdateApplicationFromStore |=
            response.ServerApplicationStatus == NetworkResponseApplicationStatuses.needUpdateFromStore;

        NetworkRequestErrorProcessingTypes? result;
        try
        {
            if (response.Error == ErrorType.Ok)
                Apply(response);

            result = request.RequestAction?.Invoke(response);
        }
        catch (Exception error)
        {
            ShowFault(request, error);
            return;
        }

        if (response.Error != ErrorType.Ok && result != NetworkRequestErrorProcessingTypes.ErrorProcessed)
        {
            ProcessingErrors(request, response, isTokenRequest: false);
        }
        else if (CheckRequest(request))
        {
            // Only now: what the callback queued has waited behind this request, and goes out once.
            _requests.Dequeue();
            NextRequest();
        }
    }

    public void ProcessingResponseData(JsonObject data)
    {
        if (data["localization"] is JsonObject localization)
            OnUpdateLocalizationEvent?.Invoke(localization);

        if (data["config"] is JsonObject config)
            OnUpdateConfigEvent?.Invoke(config);

        if (data["player_state"] is JsonObject playerState)
            OnUpdatePlayerStateEvent?.Invoke(playerState);
    }

    public void ProcessingErrors(INetworkRequest? request, INetworkResponse? response, bool isTokenRequest)
    {
        if (response is null)
        {
            GameApplication.ShowError("500", "Network response is null!");
            return;
        }

        var code = response.HttpCode.ToString(CultureInfo.InvariantCulture);
        switch (response.Error)
        {
            case ErrorType.Authentication:
                GameApplication.ShowError(
                    "Ошибка авторизации", "Не получилось авторизоваться", () => SignInAgain(isTokenRequest));
                break;
            case ErrorType.Network when !isTokenRequest:
                Reconnection(NextRequest);
                break;
            case ErrorType.Network when request is not null:
                Reconnection(request.Send);
                break;
            case ErrorType.Network:
                GameApplication.ShowError(code, "Token response is null!");
                break;
            default:
                GameApplication.ShowError(code, response.ErrorMsg ?? NetworkResponse.UnknownErrorMsg);
                break;
        }
    }

    /// <summary>Runs the action after a delay; after five such tries in a row, when the player asks for it.</summary>
    public void Reconnection(Action action)
    {
        if (++_reconnectionCount > MaxReconnections)
        {
            StopReconnecting();
            GameApplication.ShowConnectionError("Disconnection", action);
        }
        else
        {
            GameApplication.ShowConnectionError(action);
        }

        Log.Warning("Reconnection!");
    }

    protected override bool InitImpl()
    {
        ClearApplicationStatus();
        RestoreToken();
        return true;
    }

    protected override void CleanupImpl()
    {
        ClearApplicationStatus();
        _requests.Clear();
        _tokenRequest = null;
        StopReconnecting();
    }

    private static void Discard(INetworkRequest request) => Log.Error($"Discard request {request.Url}");

    private static void SignInAgain(bool isTokenRequest)
    {
        if (isTokenRequest)
            AuthenticationService.Instance.RepeatAuthentication();
        else
            AuthenticationService.Instance.Authentication(resend: true, callback: null);
    }

    // Half an answer has been applied, so nothing more is sent until the restart has fetched everything anew.
    private static void ShowFault(INetworkRequest request, Exception error)
    {
        Log.Exception(new InvalidDataException($"The answer to {request.Url} could not be applied.", error));
        GameApplication.ShowError(LocalizationService.StringWithKey("answer_fault_title"), error.Message);
    }

    private void Enqueue(INetworkRequest request)
    {
        _requests.Enqueue(request);
        if (_requests.Count == 1)
            NextRequest();
    }

    private void StopReconnecting()
    {
        _reconnectionCount = 0;
        GameApplication.HideConnectionError();
    }

    private void ClearApplicationStatus() => NeedReloadApplication = NeedUpdateApplicationFromStore = false;

    private void Apply(INetworkResponse response)
    {
        // The date may be as old as the request, which can have waited out a pause. Within that span the clock is kept.
        if (response.ServerTime is > 0 and var date)
            ServerTime = Math.Max(date, Math.Min(ServerTime, TimeUtils.After(date, ClientTime - _headSentAt)));

        ProcessingResponseData(response.DataAsJson);
    }
}
