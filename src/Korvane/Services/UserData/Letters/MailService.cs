namespace Korvane.Services.UserData;

/// <summary>Polls for messages and sends the player's actions on them. A failed request shows nothing.</summary>
public sealed class MailService : Service<MailService>
{
    private const string MessagesPath = "/messages";

    /// <summary>As the start of a poll: ask for every message.</summary>
    private const long Everything = -1;

    private readonly List<MainRequest> _requests = [];
    private bool _updating;
    private int _updatePeriod;
    private long _lastUpdateTime;

    // Where the next poll starts. It falls back behind the last one when a poll fails, so that no message is missed.
    private long _pollSince = Everything;

    public MailService()
    {
        var host = new SceneObject(nameof(MailService));
        host.SurviveSceneChanges();
        MainRequest.SetJobHost(host.Add<MailJobHost>());
    }

    public event Action<Mail>? EventMailCreated;

    public event Action<Mail>? EventMailUpdated;

    public Dictionary<string, Mail> Mails { get; } = [];

    public Dictionary<MailType, Mails> MailByType { get; } = new()
    {
        [MailType.SYSTEM] = new(MailType.SYSTEM),
        [MailType.REPORT] = new(MailType.REPORT),
    };

    public static string GetUrl(string requestUrl) => NetworkService.Instance.GetUrl(requestUrl);

    public int GetUnreadMailCount() => Mails.Values.Count(mail => mail.IsUnread);

    public void Update(float dt)
    {
        for (var i = 0; i < _requests.Count; i++)
            _requests[i].Update(dt);

        // A server elsewhere may correct the time backwards, and then nothing has changed "since" the last poll.
        var elapsed = NetworkService.Instance.ServerTime - _lastUpdateTime;
        if (_updating && Math.Abs(elapsed) >= _updatePeriod)
            UpdateMail(full: elapsed < 0);
    }

    /// <summary>Polls for all messages, or for those that have changed since the last poll.</summary>
    public void UpdateMail(bool full)
    {
        var since = full ? Everything : _pollSince;
        var url = GetUrl(since == Everything ? MessagesPath : $"{MessagesPath}?since={since}");
        _pollSince = _lastUpdateTime = NetworkService.Instance.ServerTime;
        Send(MainRequest.CreateGetRequest(url, OnPolled, resending: false));

        void OnPolled(MainRequest request, NetworkResponse response)
        {
            if (response.Error != ErrorType.Ok)
                _pollSince = Math.Min(_pollSince, since);
            OnUpdateMailsRequest(request, response);
        }
    }

    /// <summary>Merges one message. A known one stays in its box, and a new one that has no box is passed over.</summary>
    public void UpdateMail(JsonObject message)
    {
        if (message.GetValue<string>("id") is not { } id)
            return;

        if (Mails.TryGetValue(id, out var mail))
        {
            mail.UpdateData(message);
            EventMailUpdated?.Invoke(mail);
        }
        else if (MailByType.TryGetValue(message.GetEnum<MailType>("type"), out var box))
        {
            mail = new Mail(id, message);
            Mails.Add(id, mail);
            box.AddMail(mail);
            EventMailCreated?.Invoke(mail);
        }
    }

    public void ReadMail(Mail mail)
    {
        mail.Locked = true;
        ReadMail([mail], _ => mail.Locked = false);
    }

    public void ReadMail(IReadOnlyList<Mail> mails, Action<INetworkResponse>? callback) =>
        SetFlag(mails, "read", true, afterMerge: callback);

    public void DeleteMail(Mail mail)
    {
        mail.Locked = true;
        DeleteMail([mail], _ => mail.Locked = false);
    }

    public void DeleteMail(IReadOnlyList<Mail> mails, Action<INetworkResponse>? callback) =>
        SetFlag(mails, "delete", true, afterMerge: callback);

    /// <summary>Flips the mark at once. A failure does not flip it back.</summary>
    public void FavouriteMail(Mail mail, Action<INetworkResponse>? callback)
    {
        mail.Locked = true;
        mail.ChangeFavoritePredict();
        SetFlag([mail], "favourite", mail.Favourite, beforeMerge: callback, afterMerge: _ => mail.Locked = false);
    }

    /// <param name="mails">Only messages whose mark differs from the wanted one: each is flipped at once.</param>
    public void FavouriteMail(IReadOnlyList<Mail> mails, bool favorite, Action<INetworkResponse>? callback)
    {
        foreach (var mail in mails)
            mail.ChangeFavoritePredict();
        SetFlag(mails, "favourite", favorite, afterMerge: callback);
    }

    /// <param name="callback">Runs on a failure too, and before the message and the player's items are updated.</param>
    public void ConsumeRewardsMail(Mail mail, Action<INetworkResponse>? callback)
    {
        mail.Locked = true;
        var url = GetUrl($"{MessagesPath}/{UrlPath.Escape(mail.Id)}/consume-rewards");
        Send(MainRequest.CreatePostRequest(url, ServerHttp.ToBody(new JsonObject()), OnConsumed, resending: false));

        void OnConsumed(MainRequest request, NetworkResponse response)
        {
            callback?.Invoke(response);
            if (response.Error == ErrorType.Ok)
            {
                UpdateMail(response.DataAsJson);

                // The answers of this channel carry no player state.
                NetworkService.Instance.LoadUserData(null);
            }
            else
            {
                // Whether the answer was lost or a refusal, the reward may have been handed over already.
                NetworkService.Instance.ReloadIfInDoubt(response, () => UpdateMail(full: false));
            }

            mail.Locked = false;
            _requests.Remove(request);
        }
    }

    protected override bool InitImpl() => SectionHubs.Observe(ConfigEvents.StaticParameters, OnStaticParametersData);

    protected override void CleanupImpl()
    {
        _requests.Clear();
        Mails.Clear();
        foreach (var box in MailByType.Values)
            box.Mail.Clear();
    }

    protected override void TearDownImpl()
    {
        SectionHubs.Leave(this);
        MainRequest.SetJobHost(null);
    }

    private void OnStaticParametersData(Notification<ConfigEvents> notification)
    {
        UpdateMail(full: true);
        _updating = true;
        _updatePeriod = StaticDataService.Instance.StaticParametersService.MailTimePeriod;
    }

    private void SetFlag(
        IReadOnlyList<Mail> mails,
        string flag,
        bool value,
        Action<INetworkResponse>? beforeMerge = null,
        Action<INetworkResponse>? afterMerge = null)
    {
        var body = new JsonObject { ["ids"] = new JsonArray([.. mails.Select(mail => mail.Id)]), [flag] = value ? 1 : 0 };
        Send(MainRequest.CreatePatchRequest(GetUrl(MessagesPath), ServerHttp.ToBody(body), OnPatched, resending: false));

        void OnPatched(MainRequest request, NetworkResponse response)
        {
            beforeMerge?.Invoke(response);
            OnUpdateMailsRequest(request, response);
            afterMerge?.Invoke(response);
        }
    }

    private void Send(MainRequest request)
    {
        _requests.Add(request);
        request.Send();
    }

    private void OnUpdateMailsRequest(MainRequest request, NetworkResponse response)
    {
        if (response.Error == ErrorType.Ok)
        {
            foreach (var message in response.Data.Objects())
                UpdateMail(message);
        }

        _requests.Remove(request);
    }
}
