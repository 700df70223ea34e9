namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the server spells them.</summary>
public enum MailType
{
    NONE,
    SYSTEM,
    REPORT,
    DIALOGUE,
    FAVORITE,
}

/// <summary>One message. A deleted one stays, marked, and readers skip it.</summary>
public sealed class Mail
{
    public Mail(string id, JsonObject data)
    {
        Id = id;
        UpdateData(data);
    }

    public event Action? EventMailUpdated;

    /// <summary>Whether a request about this message is in flight.</summary>
    public bool Locked { get; set; }

    public string Id { get; }

    public MailType Type { get; private set; }

    public string MessageStatisticId { get; private set; } = "";

    public string? Caption { get; private set; }

    public int TimeCreate { get; private set; }

    public int TimeModified { get; private set; }

    public string? FromId { get; private set; }

    public string? ToId { get; private set; }

    public bool Urgent { get; private set; }

    public bool Read { get; private set; }

    public bool Deleted { get; private set; }

    public bool Favourite { get; private set; }

    public MailRewardsParameters? Reward { get; private set; }

    /// <summary>None for a kind of content that the client cannot show.</summary>
    public IPayload? Payload { get; private set; }

    public bool IsUnread => !Read && !Deleted;

    public void UpdateData(JsonObject data)
    {
        Type = data.GetEnum<MailType>("type");
        MessageStatisticId = data.GetValue<string>("message_statistic_id") ?? "";
        Caption = data.GetValue<string>("caption");
        FromId = data.GetValue<string>("from");
        ToId = data.GetValue<string>("to");
        TimeCreate = data.GetValue<int>("created_at");
        TimeModified = data.GetValue<int>("modified_at");
        Urgent = Flag(data, "urgent");
        Read = Flag(data, "read");
        Deleted = Flag(data, "deleted");
        Favourite = Flag(data, "favourite");
        Payload = PayloadFactory.Create(data["payload"] as JsonObject);
        Reward = data.Record("rewards", MailRewardsParameters.Parse) ?? Reward;
        EventMailUpdated?.Invoke();
    }

    /// <summary>Flips the mark ahead of the server's answer.</summary>
    public void ChangeFavoritePredict()
    {
        Favourite = !Favourite;
        EventMailUpdated?.Invoke();
    }

    /// <summary>The flags of mail are integers, and only 1 is true.</summary>
    internal static bool Flag(JsonObject? data, string key) => data.GetValue<int>(key) == 1;
}
