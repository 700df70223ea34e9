namespace Korvane.Services.Statistics;

/// <summary>The kinds of reminder. A description is the preference key under which the scheduled one's id is kept.</summary>
public enum NotificationType
{
    None,
    [EnumDescription("building_complete_notification")] BuildingCompleteNotification,
    [EnumDescription("fuel_full_notification")] FuelFullNotification,
    [EnumDescription("tasks_notification")] TasksNotification,
    [EnumDescription("league_daily_reward_notification")] LeagueDailyRewardNotification,
    [EnumDescription("league_tickets_notification")] LeagueTicketsNotification,
    [EnumDescription("league_start_notification")] LeagueStartNotification,
    [EnumDescription("hours_16_notification")] Hours16Notification,
    Count,
}
