/*
 * Keeps the HUD's badges and league timer in line with the services. SubscribeCounters attaches a
 * handler to each service and calls it once for the first value; the handlers ignore what the
 * event passes and read the totals afresh. Gifts and the running timer have no event here and are
 * refreshed by calls to UpdateGiftsCounts and UpdateLeagueTime. OnItemsUpdated also asks the
 * server for the user when a league can be started.
 */
namespace Korvane.Meta.Windows.Hud;

// The badges of the buttons, and the league's timer.
public partial class MetaHudView
{
    /// <summary>
    /// True from the request in OnItemsUpdated until its answer, so that item updates in between
    /// don't send another.
    /// </summary>
    private bool _awaitingUser;

    /// <summary>
    /// Created at first use, as Layout can't be read from a field initialiser; the same goes for
    /// the two below.
    /// </summary>
    private Readout Gifts => field ??= new(Layout.ShopCounterValueText);

    private Readout Tickets => field ??= new(Layout.LeagueCounterValueText);

    private Readout ContestTime => field ??= Readout.TimeLeft(Layout.LeagueTime);

    public bool CheckStartLeagueItemAvailable() => UserItemsService.Instance.AmountOf(LeagueConfig.LeagueStarterItemId) > 0;

    private void SubscribeCounters()
    {
        MailService.Instance.EventMailCreated += MailUpdated;
        MailService.Instance.EventMailUpdated += MailUpdated;
        // Each handler runs once right after it is attached, or the badge would keep the
        // template's look until the first event. The null and the 0 passed here are never read.
        MailUpdated(null);

        var helicopters = PlayerStateService.Instance.UserHelicoptersService;
        helicopters.EventConstructableHelicopterCount += OnUpdateHelicopters;
        helicopters.EventUpgradableHelicopterCount += OnUpdateHelicopters;
        OnUpdateHelicopters(0);

        UserTasksService.Instance.EventTaskNotification += OnTaskNotification;
        OnTaskNotification();

        UserLeagueService.Instance.EventUserLeagueUpdated += OnLeagueUpdated;
        OnLeagueUpdated();

        UserItemsService.Instance.EventUserItemsUpdated += OnItemsUpdated;
        OnItemsUpdated();
    }

    /// <summary>
    /// The counterpart of SubscribeCounters: a handler added there has to be removed here. Current
    /// lets a service that no longer exists be skipped.
    /// </summary>
    private void UnsubscribeCounters()
    {
        MailService.Current?.EventMailCreated -= MailUpdated;
        MailService.Current?.EventMailUpdated -= MailUpdated;
        PlayerStateService.Current?.UserHelicoptersService?.EventConstructableHelicopterCount -= OnUpdateHelicopters;
        PlayerStateService.Current?.UserHelicoptersService?.EventUpgradableHelicopterCount -= OnUpdateHelicopters;
        UserTasksService.Current?.EventTaskNotification -= OnTaskNotification;
        UserLeagueService.Current?.EventUserLeagueUpdated -= OnLeagueUpdated;
        UserItemsService.Current?.EventUserItemsUpdated -= OnItemsUpdated;
    }

    private void MailUpdated(Mail? mail)
    {
        var unread = MailService.Instance.GetUnreadMailCount();
        Layout.MainCounterObject.Active = unread > 0;
        // The text goes through GetValue99String, unlike the hangar and task badges, which print
        // the plain number.
        Layout.MailCounterValueText.Text = UiUtils.GetValue99String(unread);
    }

    private void OnUpdateHelicopters(int count)
    {
        var helicopters = PlayerStateService.Instance.UserHelicoptersService;
        // Two events lead here, each with one count, so the argument can't give the sum. Both are
        // read again: 2 to construct and 1 to upgrade show 3.
        var waiting = helicopters.CountConstructionHelicopters + helicopters.CountUpgradableHelicopters;
        Layout.HangarNotificationObject.Active = waiting > 0;
        Layout.HangarNotificationText.Text = waiting.ToString();
    }

    private void OnTaskNotification()
    {
        var notifications = UserTasksService.Instance.Notifications;
        Layout.TasksNotificationObject.Active = notifications > 0;
        Layout.TasksNotificationText.Text = notifications.ToString();
    }

    private void UpdateGiftsCounts()
    {
        var gifts = UserProductService.Instance.ActiveGifts;
        Layout.ShopCounterObject.Active = gifts > 0;
        Gifts.Show(gifts);
    }

    private void UpdateLeagueTime()
    {
        // While the timer is hidden there is nothing to count down; OnLeagueUpdated turns it on
        // again once a league is running.
        if (!Layout.LeagueTimeObject.Active)
            return;

        ContestTime.Show(UserLeagueService.Instance.LeagueEndsAt - NetworkService.Instance.ServerTime);
        // Checks the end after each tick, so the timer hides itself when the time is up, without
        // waiting for an event.
        OnLeagueUpdated();
    }

    private void OnLeagueUpdated()
    {
        var tickets = UserItemsService.Instance.AmountOf(LeagueConfig.TicketItem);
        Layout.LeagueCounterObject.Active = tickets > 0;
        Tickets.Show(tickets);

        var league = UserLeagueService.Instance;
        var now = NetworkService.Instance.ServerTime;
        // The start counts and the end doesn't: for a league from 10 to 20 the timer is on at 10
        // and 19, and off at 20.
        Layout.LeagueTimeObject.Active = league.LeagueStartedAt <= now && now < league.LeagueEndsAt;
    }

    /// <summary>Asks for the league that the player's starter item has earned.</summary>
    private void OnItemsUpdated()
    {
        // Asks only if no request is under way, no league is available yet and the player holds a
        // starter item.
        if (_awaitingUser || UserLeagueService.Instance.LeagueAvailable() || !CheckStartLeagueItemAvailable())
            return;

        // The answer's own items come here before the callback, and must not ask again.
        _awaitingUser = true;
        NetworkService.Instance.UpdateUser(_ =>
        {
            // Cleared whatever the answer was, so a later change of items may ask again if there
            // is still no league.
            _awaitingUser = false;
            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }
}
