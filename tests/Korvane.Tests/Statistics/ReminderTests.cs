/*
 * Takes the focus from the game and looks at what the reminder center then holds. Losing focus
 * plans the reminders from the timers that are running, and regaining it withdraws them. The
 * timers count in the server's seconds but reminders fire by the device's clock, so the tests
 * compare delays from now.
 */
using Korvane.Tests.Network;

namespace Korvane.Tests.Statistics;

public sealed class ReminderTests : ConnectionTest
{
    /// <summary>
    /// Read afresh at each use, so it shows the state after the latest change of focus.
    /// </summary>
    private static IEnumerable<Reminder> Scheduled => Assert.IsType<MemoryReminderCenter>(Device.Reminders).Scheduled.Values;

    [Fact]
    public void An_idle_player_gets_one_reminder_however_often_focus_is_lost_and_none_while_playing()
    {
        // Coming back must clear both the planned reminder and its mark in the preferences, or the
        // next loss of focus would find one already there.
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

    [Fact]
    public void Each_running_timer_gets_a_reminder_and_all_building_work_shares_the_latest()
    {
        // The device's clock is years off the server's, which must shift nothing.
        Network.ServerTime = 1000;
        // With the server at 1000, the block's 1900 gives the one reminder for building work, 900
        // seconds from now, and the tower's 1300 gives none. The refinery is finished and adds
        // nothing. The three league times come one second after the stored moment: 1499 becomes
        // 500, not 499.
        ReceiveAccount("""
            {'player': {'level': 4}, 'map_id': 1,
             'blocks': [{'block_id': 2, 'state': 'unlocking', 'finish_ts': 1900}],
             'towers': {'upset': [{'id': 1, 'tower_id': 'sentry_1', 'slot_id': 105, 'state': 'building', 'finish_ts': 1300}]},
             'buildings': {'upset': [{'id': 2, 'building_id': 'refinery_1', 'slot_id': 104, 'state': 'built'}]},
             'generators': {'upset': [{'generator_id': 3, 'building_id': 2, 'finish_ts': 1010}]},
             'league_info': {'league_config_id': 'bronze',
                             'reward_restore_at': 1499, 'ticket_restore_at': 1599, 'league_started_at': 1699}}
            """);
        // The answer has to lie ready before the tasks are asked for, and Settle lets it arrive
        // before focus is lost.
        Server.Answer(200, """{"slots": [{"slot_id": "slot_1", "state": "COOLDOWN", "next_task_generation_time": 1095}]}""");
        UserTasksService.Instance.UpdateTasks();
        Settle();

        Runtime.SetFocus(false);

        (string Key, int? Delay)[] expected =
        [
            ("notification_construction_completed", 900),
            ("notification_fuel_full", GeneratorBuildingService.Instance.GeneratorForId(3)?.GetTimeLeft()),
            ("notification_tasks_completed", 95),
            ("notification_league_daily_reward_available", 500),
            ("notification_league_tickets_restore", 600),
            ("notification_league_start", 700),
            ("notification_retention_push_1", 57600),
        ];
        // The order of the reminders counts too. The last row, 57600 seconds, is the 16 hours of
        // the reminder for idle players.
        Assert.Equal(
            expected.Select(row => (LocalizationService.StringWithKey(row.Key), row.Delay)),
            Scheduled.Select(reminder => (reminder.Text, (int?)(reminder.FireTime - Time.GetUtcNow()).TotalSeconds)));
    }
}
