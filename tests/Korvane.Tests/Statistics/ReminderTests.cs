using Korvane.Tests.Network;

namespace Korvane.Tests.Statistics;

public sealed class ReminderTests : ConnectionTest
{
    private static IEnumerable<Reminder> Scheduled => Assert.IsType<MemoryReminderCenter>(Device.Reminders).Scheduled.Values;

    [Fact]
    public void An_idle_player_gets_one_reminder_however_often_focus_is_lost_and_none_while_playing()
    {
        Runtime.SetFocus(false);
        Runtime.SetFocus(true);
        Assert.Empty(Scheduled);
        Assert.False(Preferences.Has("hours_16_notification"));

        Runtime.SetFocus(false);

        var reminder = Assert.Single(Scheduled);
        Assert.Equal(LocalizationService.StringWithKey("notification_retention_push_1"), reminder.Text);
        Assert.Equal(Time.GetUtcNow().AddHours(16), reminder.FireTime);
        Assert.True(Preferences.Has("hours_16_notification"));
    }
}
