using System.Text;
using System.Text.Json;

namespace Korvane.Services.Statistics;

/// <summary>Collects usage events in memory and sends them in one batch: periodically, and at every pause.</summary>
public sealed class StatisticService : Service<StatisticService>
{
    public const string ProjectName = "Korvane";
    public const string EventsPath = "/events";

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private readonly List<GameEvent> _gameEvents = [];
    private readonly List<StatisticRequest> _requests = [];
    private TaskPeriod? _task;

    public StatisticService()
    {
        var revision = Utils.LoadVersion();
        AppVersion = revision.GetValue<string>("version");
        BuildVersion = revision.GetValue<string>("version_code");
        RevisionVersion = revision.GetValue<string>("revision");
    }

    public IDeviceInfo DeviceInfo { get; } = DeviceInfoStrategy.Create();
    public string? AppVersion { get; }
    public string? BuildVersion { get; }
    public string? RevisionVersion { get; }

    /// <summary>Null until the static parameters have come.</summary>
    public string? Ip { get; private set; }

    public static string GetUrl(string requestUrl) => NetworkService.Instance.StatisticServerUrl + requestUrl;

    public void AddEvent(GameEvent gameEvent) => _gameEvents.Add(gameEvent);

    /// <param name="count">The periods that have passed, as the periodic task reports them; one batch covers them all.</param>
    public void SendStatistic(int count = 0)
    {
        if (_gameEvents.Count == 0)
            return;

        try
        {
            var body = new JsonObject
            {
                ["ts_sent"] = NetworkService.Instance.ServerTimeWithMilliseconds,
                ["events"] = new JsonArray([.. _gameEvents.Select(gameEvent => gameEvent.ToEnvelope(this))]),
            };
            _gameEvents.Clear();
            SendRequest(body);
        }
        catch (Exception)
        {
            // Analytics never disturb the game. Events whose envelopes could not be built wait for the next batch.
        }
    }

    public void ForceSendStatistic() => SendStatistic();

    public void Update(float dt)
    {
        foreach (var request in _requests)
            request.Update(dt);
    }

    public void OnApplicationPause(bool pauseStatus)
    {
        if (pauseStatus)
            SendStatistic();
    }

    /// <summary>Focus alone sends nothing: behind another window the game is not paused.</summary>
    public void OnApplicationFocus(bool hasFocus) { }

    protected override bool InitImpl()
    {
        ConfigService.Instance.NotificationCenter.AddObserver(OnStaticParametersData, ConfigEvents.StaticParameters);
        return true;
    }

    protected override void CleanupImpl()
    {
        // At quit the scheduler is gone by the second clean-up; by then there is no task.
        if (_task is not null)
            SchedulerService.Instance.StopTask(_task);

        _task = null;
    }

    protected override void TearDownImpl()
    {
        _gameEvents.Clear();
        _requests.Clear();
        ConfigService.Instance.NotificationCenter.RemoveAllObserver(this);
    }

    private void OnStaticParametersData(Notification<ConfigEvents> notification)
    {
        Ip = Utils.GetIp();
        var period = StaticDataService.Instance.StaticParametersService.StatisticTimePeriod;
        if (_task is not null)
        {
            _task.RefreshPeriod(period);
            return;
        }

        _task = new TaskPeriod(period, NetworkService.Instance.ServerTime, SendStatistic);
        SchedulerService.Instance.NewTask(_task);
    }

    private void SendRequest(JsonObject body)
    {
        var bytes = Encoding.UTF8.GetBytes(body.ToJsonString(Indented));
        var request = StatisticRequest.CreateRequest(GetUrl(EventsPath), bytes, SendStatisticResponse);
        _requests.Add(request);
        request.Send();
    }

    private void SendStatisticResponse(StatisticRequest request, ErrorType result) => _requests.Remove(request);
}
