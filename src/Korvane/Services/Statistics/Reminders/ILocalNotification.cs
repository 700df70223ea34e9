namespace Korvane.Services.Statistics;

public interface ILocalNotification
{
    void Init();

    /// <summary>Schedules a reminder that many seconds from now. Returns its id, or -1 when the device refused it.</summary>
    int SendNotification(string text, int timeSec);

    void CancelAllNotifications();
    void CancelNotification(int id);
    void Clear();

    /// <summary>The text of the reminder whose tap opened the game, if one did.</summary>
    string? GetLastNotification();
}
