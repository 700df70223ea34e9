namespace Korvane.Services.Network;

/// <summary>Keeps the server's list of attack notices. It polls only when asked, and the game does not construct it.</summary>
public sealed class ServerNotificationService : Service<ServerNotificationService>
{
    private const int PollPeriodSeconds = 120;

    private readonly OrderedDictionary<string, ServerNotification> _notifications = [];
    private readonly CoroutineServerNotification _coroutine;
    private long _lastUpdateTime;

    public ServerNotificationService()
    {
        var host = new SceneObject(nameof(ServerNotificationService));
        host.SurviveSceneChanges();
        _coroutine = host.Add(new CoroutineServerNotification());

        ServerNotificationRequest.SetCoroutine(_coroutine);
        ServerNotificationRequest.SetGetAllEventRequestUri(NetworkService.Instance.GetUrl("/notifications"));
        ServerNotificationRequest.SetRemoveEventRequestUri(NetworkService.Instance.GetUrl("/notifications/{0}"));
    }

    public event Action<IReadOnlyDictionary<string, ServerNotification>>? EventOnNotificationChange;

    /// <summary>Polls when the last poll is old enough; otherwise reports the list as it is.</summary>
    public void UpdateNotifications()
    {
        var now = NetworkService.Instance.ServerTime;
        if (now - _lastUpdateTime < PollPeriodSeconds)
        {
            EventOnNotificationChange?.Invoke(_notifications);
            return;
        }

        _lastUpdateTime = now;
        ServerNotificationRequest.SendGetAllNotificationRequest((isSuccess, answer) =>
        {
            if (isSuccess)
                ParseNotifications(answer);
        });
    }

    /// <summary>The notice goes here whatever the server says; if it is still there, the next poll brings it back.</summary>
    public void ReadNotification(string id) => ServerNotificationRequest.SendReadNotificationRequest(id, _ =>
    {
        if (_notifications.Remove(id))
            EventOnNotificationChange?.Invoke(_notifications);
    });

    public void ParseNotifications(JsonNode? dataToken)
    {
        _notifications.Clear();
        foreach (var notification in (dataToken as JsonArray ?? []).OfType<JsonObject>().Select(ServerNotification.Parse))
            _notifications.Add(notification.Id ?? throw new FormatException("A notification has no id."), notification);

        EventOnNotificationChange?.Invoke(_notifications);
    }

    protected override void CleanupImpl() => _notifications.Clear();

    protected override void TearDownImpl()
    {
        ServerNotificationRequest.SetCoroutine(null);
        ServerNotificationRequest.SetGetAllEventRequestUri(null);
        ServerNotificationRequest.SetRemoveEventRequestUri(null);
        _coroutine.Owner.Destroy();
    }
}
