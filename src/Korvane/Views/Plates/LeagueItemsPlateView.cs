/*
 * Shows two user items and keeps them current in two different ways. A ticket change is written
 * straight to its label and bar, whereas a reputation change goes through the predicting updater,
 * which hands back the number to display. Update drives that updater every frame and recomputes
 * the countdown from server time. Init must run before Cleanup, since it looks up the items whose
 * events Cleanup leaves.
 */
namespace Korvane.Views;

/// <summary>The player's league tickets, with the time until they are restored, and reputation.</summary>
public sealed class LeagueItemsPlateView(LeagueItemsPlateLayout layout) : IView<LeagueItemsPlateLayout>
{
    private readonly PredictValueUpdater _predictReputationUpdater =
        new(UiEvents.PredictReputation, UiEvents.PredictReputationProgress);

    private UserItem? _leagueTicketItem;
    private UserItem? _reputationItem;

    public LeagueItemsPlateLayout Layout => layout;

    private static LeagueConfigParameters Config => LeaguesService.Instance.LeagueConfigParameters;

    /// <summary>
    /// Never below zero: a restore time of 100 at server time 130 gives 0, not -30.
    /// </summary>
    private static int SecondsToRestore =>
        Math.Max(0, UserLeagueService.Instance.TicketRestoreAt - NetworkService.Instance.ServerTime);

    /// <summary>
    /// Built on first use and then kept. The formatter ignores the number handed to Show and works
    /// the seconds out again from server time.
    /// </summary>
    private Readout RestoreTime => field ??= new(layout.LeagueTicketsTimeText, _ => GetTicketRestoreTime());

    public void Init()
    {
        _predictReputationUpdater.Init();
        // Set before ReputationItemUpdated below hands over the first value, so that the updater
        // already has somewhere to report it.
        _predictReputationUpdater.OnUpdateValue = OnUpdateReputation;

        _leagueTicketItem = UserItemsService.Instance.ItemForType(Config.TicketItem);
        _leagueTicketItem?.EventUserItemUpdated += LeagueTicketItemUpdated;
        LeagueTicketItemUpdated();

        _reputationItem = UserItemsService.Instance.ItemForType(StaticItems.Reputation);
        _reputationItem?.EventUserItemUpdated += ReputationItemUpdated;
        ReputationItemUpdated();

        SubscribeTooltip();
    }

    public void Update(float dt)
    {
        _predictReputationUpdater.Update(dt);

        var league = UserLeagueService.Instance;
        var now = NetworkService.Instance.ServerTime;
        var restoreAt = league.TicketRestoreAt;
        var start = league.LeagueStartedAt;
        if (now <= restoreAt)
            RestoreTime.Show(SecondsToRestore);
        // The countdown is visible only during a league and only if the tickets return before its
        // end. With a start of 100, a restore at 400 and an end at 500 it shows from 100 to 400
        // inclusive; with an end at 400 it stays hidden.
        layout.LeagueTicketsTimer.Active = start <= now && now <= restoreAt && restoreAt < league.LeagueEndsAt;
    }

    public void Cleanup()
    {
        _leagueTicketItem?.EventUserItemUpdated -= LeagueTicketItemUpdated;
        _reputationItem?.EventUserItemUpdated -= ReputationItemUpdated;
        _predictReputationUpdater.Cleanup();
        TooltipsService.Current?.UnsubscribeTooltips(layout.LeagueTicketsButton, layout.ReputationButton);
    }

    /// <summary>Does nothing: this plate's buttons only show tooltips.</summary>
    public void SetEnabled(bool value) { }

    public string GetTicketRestoreTime() => UiUtils.GetTimeLeftString(SecondsToRestore, withZeroNumbers: true);

    private void SubscribeTooltip()
    {
        TooltipsService.Instance.SubscribeItemTooltip(layout.LeagueTicketsButton, _leagueTicketItem);
        TooltipsService.Instance.SubscribeItemTooltip(layout.ReputationButton, _reputationItem);
    }

    private void LeagueTicketItemUpdated()
    {
        // A missing item counts as zero tickets. The cast keeps the division from being an integer
        // one: 3 of 5 fills 0.6 of the bar, 7 of 5 is held at 1, and a maximum of 0 leaves it
        // empty.
        var (tickets, most) = (_leagueTicketItem?.Value ?? 0, Config.MaxTicketsAmount);
        layout.LeagueTicketsValueText.Text = UiUtils.GetValueString(tickets);
        layout.LeagueTicketsSlider.Value = most > 0 ? Maths.Clamp01((float)tickets / most) : 0;
        RestoreTime.Show(SecondsToRestore);
    }

    private void ReputationItemUpdated() => _predictReputationUpdater.UpdateRealValue(_reputationItem?.Value ?? 0);

    /// <summary>
    /// The label follows the updater's value, cut to a whole number, while the bar compares the
    /// amount really held, so the two need not agree during a prediction. Without an item the
    /// comparison is false and the bar is empty.
    /// </summary>
    private void OnUpdateReputation(float value)
    {
        layout.ReputationValueText.Text = UiUtils.GetValueString((int)value);

        // The bar tells only whether a chest can be had: it is empty or full.
        var chestCost = StaticDataService.Instance.StaticParametersService.TaskChestCost;
        layout.ReputationSlider?.Value = chestCost > 0 && _reputationItem?.Value >= chestCost ? 1 : 0;
    }
}
