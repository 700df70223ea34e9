namespace Korvane.Services.Statistics;

/// <summary>Gives the game's reminders their channel and look, and hands them to the device.</summary>
public sealed class AndroidLocalNotification : ILocalNotification
{
    public string ChannelId { get; } = "korvane_channel";

    public void Init() =>
        Device.Reminders.RegisterChannel(new(ChannelId, "Korvane Channel", "Generic notifications", ReminderImportance.High));

    public int SendNotification(string text, int timeSec) =>
        Device.Reminders.Schedule(new Reminder(ChannelId, "Korvane", text, Clock.LocalNow.AddSeconds(timeSec))
        {
            SmallIcon = "icon_small",
            LargeIcon = "icon_large",
            Accent = Color.Bytes(16, 148, 2),
        });

    public void CancelAllNotifications() => Device.Reminders.CancelAll();

    public void CancelNotification(int id) => Device.Reminders.Cancel(id);

    /// <summary>Nothing to forget: scheduled reminders outlast a restart of the game.</summary>
    public void Clear() { }

    public string? GetLastNotification() => Device.Reminders.OpenedFrom?.Text;
}
