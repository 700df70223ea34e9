namespace Korvane.Services.Statistics;

/// <summary>Reports, once each, that the player was here on the first day and came back on certain later ones.</summary>
public static class StatisticAttributionEvents
{
    /// <summary>The preference that holds how many seconds after the first run the last event was sent.</summary>
    public const string RetentionLastSendTime = "RetentionLastSendTime";

    private const int SecondsPerDay = 86400;
    private const int NeverSent = -1;

    private static readonly int[] RetentionDays = [0, 1, 3, 7];

    /// <param name="createTime">The server time of the first run on this device.</param>
    public static void TrySendRetentionEvent(int createTime)
    {
        var lastSend = Preferences.GetInt(RetentionLastSendTime, NeverSent);
        var elapsed = NetworkService.Instance.ServerTime - createTime;
        foreach (var day in RetentionDays.Where(day => CheckDay(day, elapsed, lastSend)))
        {
            RetentionEvent($"rd{day}");
            Preferences.SetInt(RetentionLastSendTime, elapsed);
        }
    }

    /// <summary>Whether it is that day after the first run, and nothing has been sent on it yet.</summary>
    public static bool CheckDay(int daysCount, int deltaTime, int lastTime)
    {
        var start = daysCount * SecondsPerDay;
        return start > lastTime && deltaTime >= start && deltaTime < start + SecondsPerDay;
    }

    public static void RetentionEvent(string name)
    {
        try
        {
            SendEvent(name, new Dictionary<string, string>());
        }
        catch (Exception)
        {
            // The day counts as reported all the same.
        }
    }

    public static void SendEvent(string name, IReadOnlyDictionary<string, string> data) => Device.Attribution.Record(name, data);
}
