/*
 * Keeps the device's reminders in step with the player's timers. Each change of focus first
 * cancels what was scheduled; when focus is lost, one method for each kind of reminder then asks a
 * game service for the seconds left and schedules a localised text. The id of a scheduled reminder
 * is kept in the preferences under the description of its NotificationType, so that it can be
 * cancelled even after a restart. The device itself is reached through ILocalNotification.
 */
using static Korvane.Services.Statistics.NotificationType;

namespace Korvane.Services.Statistics;

/// <summary>Schedules reminders of the player's timers when the game loses focus, and cancels them when it is back.</summary>
public sealed class LocalNotificationService : Service<LocalNotificationService>
{
    private const int SixteenHours = 16 * 3600;

    private readonly ILocalNotification _localNotification = new AndroidLocalNotification();

    public string? GetLastNotification() => _localNotification.GetLastNotification();

    public void OnApplicationFocus(bool hasFocus)
    {
        // Runs on losing focus too, so that two losses in a row do not leave the same reminders
        // scheduled twice.
        CancelAllNotifications();
        if (hasFocus)
            return;

        SendBuildingCompleteNotification();
        SendFuelFullNotification();
        SendTasksNotification();
        SendLeagueDailyRewardNotification();
        SendLeagueTicketsNotification();
        SendLeagueStartNotification();
        Send16HoursNotification();
    }

    public void CancelAllNotifications()
    {
        // None and Count only mark the ends and have no description to serve as a key. A new kind
        // must stand between them to be cancelled here.
        for (var type = None + 1; type < Count; type++)
        {
            var key = type.GetDescription();
            if (Preferences.Has(key))
            {
                _localNotification.CancelNotification(Preferences.GetInt(key));
                // The stored id is used up once its reminder is cancelled; a key left behind would
                // have the same id cancelled again next time.
                Preferences.Delete(key);
            }
        }

        // Also covers reminders whose ids are not in the preferences.
        _localNotification.CancelAllNotifications();
    }

    public void SendNotification(NotificationType type, string text, int timeSec)
    {
        var id = _localNotification.SendNotification(text, timeSec);
        // A refused reminder has no id to cancel later, so nothing is stored for it.
        if (id != IReminderCenter.Refused)
            Preferences.SetInt(type.GetDescription(), id);
    }

    /// <summary>One reminder for all building work, when the last of it is done.</summary>
    public void SendBuildingCompleteNotification()
    {
        var account = PlayerStateService.Instance;
        var construction =
            Math.Max(account.UserTowersService.GetMaxConstructionTime(), account.UserBuildingsService.GetMaxConstructionTime());
        var unlocking = Math.Max(account.UserBlocksService.GetMaxUnlockingTime(), account.UserSlotsService.GetMaxUnlockingTime());
        // The longest of the four times wins: with 300 seconds of construction and 900 of
        // unlocking, the reminder comes after 900. With no work under way the time is not above
        // zero, and none is sent.
        SendIfAhead(BuildingCompleteNotification, "notification_construction_completed", Math.Max(construction, unlocking));
    }

    public void SendFuelFullNotification()
    {
        if (GeneratorBuildingService.Instance.GeneratorForItemType(StaticItems.Fuel) is { } generator)
            SendIfAhead(FuelFullNotification, "notification_fuel_full", generator.GetTimeLeft());
    }

    public void SendTasksNotification()
    {
        // Here the flag decides, not the number of seconds, so this goes straight to Send and not
        // through SendIfAhead.
        if (UserTasksService.Instance.GetTimeToLastTaskUnlock() is (true, var seconds))
            Send(TasksNotification, "notification_tasks_completed", seconds);
    }

    public void SendLeagueDailyRewardNotification() => SendIfAhead(
        LeagueDailyRewardNotification,
        "notification_league_daily_reward_available",
        UserLeagueService.Instance.GetNextLeagueDailyRewardTime());

    public void SendLeagueTicketsNotification() => SendIfAhead(
        LeagueTicketsNotification,
        "notification_league_tickets_restore",
        UserLeagueService.Instance.GetLeagueTicketsRestoreTime());

    public void SendLeagueStartNotification() =>
        SendIfAhead(LeagueStartNotification, "notification_league_start", UserLeagueService.Instance.GetNextLeagueStartTime());

    /// <summary>
    /// Depends on no timer, so it is scheduled at every loss of focus and counts its 57600 seconds
    /// from then.
    /// </summary>
    public void Send16HoursNotification() => Send(Hours16Notification, "notification_retention_push_1", SixteenHours);

    protected override bool InitImpl()
    {
        _localNotification.Init();
        // The ids in the preferences outlast the process, so reminders left by an earlier run are
        // cancelled as soon as the game is running again.
        CancelAllNotifications();
        return true;
    }

    protected override void CleanupImpl() => _localNotification.Clear();

    private void SendIfAhead(NotificationType type, string textKey, int seconds)
    {
        // Zero or less means the moment has passed or there is nothing to wait for, so no reminder
        // is due.
        if (seconds > 0)
            Send(type, textKey, seconds);
    }

    private void Send(NotificationType type, string textKey, int seconds) =>
        SendNotification(type, LocalizationService.StringWithKey(textKey), seconds);
}
