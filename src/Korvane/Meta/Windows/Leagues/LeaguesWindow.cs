/*
 * Runs the leagues window around one league on view, _league, which follows the carousel. Turning
 * the carousel or an update of the user's league leads to ShowLeague, which derives State,
 * switches the containers, redraws the reward and requests the table if it is due. The answer
 * fills the table and reports the opening with the player's place. OnUpdate moves the carousel,
 * timers and plate between these events. OnShow subscribes to the services and OnHide undoes it,
 * so the two must stay in step.
 */
using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.PreBattle;

namespace Korvane.Meta.Windows.Leagues;

/// <summary>Browses the leagues, and shows the table, the season's timer and the daily reward of the player's own.</summary>
public sealed partial class LeaguesWindow : BoundWindow<LeaguesLayout>
{
    private readonly RenderObjectLayout? _renderObject = RenderObjectLayout.OfCurrentScene;
    private LeagueParameters? _league;
    /// <summary>
    /// Keeps the opening event to one per showing, though updates and table answers can come
    /// repeatedly.
    /// </summary>
    private bool _openedEventSent;
    /// <summary>
    /// Set by a league update and cleared when a request goes out, so turning the carousel back and
    /// forth does not ask the server again.
    /// </summary>
    private bool _tableIsOutdated;

    public LeagueState State { get; private set; }

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.BackButton, OnBackClick),
        (Layout.CollectButton, OnCollectClick),
        (Layout.DailyRewardButton, OnCollectClick),
        (Layout.PlayButton, OnPlayClick),
    ];

    protected override bool CoversBase => true;

    private static UserLeagueService UserLeague => UserLeagueService.Instance;

    private static int Now => NetworkService.Instance.ServerTime;

    /// <summary>
    /// Created on first use, because the layout and the player's league are needed to build it.
    /// </summary>
    private CarouselView Carousel => field ??= CreateCarousel();

    private LeagueItemsPlateView Plate => field ??= new(Layout.LeagueItemsPlateLayout);

    private LeaguePlayersView Table => field ??= new(Layout.LeaguePlayersLayout);

    private Readout TimeToEnd => field ??= Readout.TimeLeft(Layout.CurrentLeagueTime);

    private Readout TimeToStart => field ??= Readout.TimeLeft(Layout.NotAvailableLeagueTime);

    protected override string GetPrefabPath() => ResourcesList.UiLeaguesWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        Plate.Init();
        Carousel.Init();

        var pass = LeaguesService.Instance.LeagueConfigParameters.LeagueStarterItemId;
        // The text names the level that gives the starter item, without which StateOf closes the
        // player's own league.
        Layout.LeaguePassText.Text = LocalizationService.FormattedStringWithKey(
            "leagues_no_pass", StaticDataService.Instance.PlayerLevelingService.GetLevelThatGives(pass));
    }

    protected override void OnShow()
    {
        _openedEventSent = false;
        _tableIsOutdated = false;
        base.OnShow();
        UserCollectableRewardsService.Instance.EventCollectableRewardsUpdated += OnCollectableRewardChanged;
        UserLeague.EventUserLeagueUpdated += OnLeagueUpdated;

        _renderObject?.Init();
        _renderObject?.ShowModel(this, ResourcesList.SmallChestTaskPrefab);
        Carousel.OnChange = OnLeagueChange;
        // The callback reports later turns; this call loads the league already on view. The table
        // is not yet marked outdated, so no request goes out here.
        OnLeagueChange(Carousel.Index);
        // Marks the table outdated and redraws, which sends the one request of the showing if the
        // league is Active. It needs _league from the call above.
        OnLeagueUpdated();
        SubscribeRewardTooltips();
    }

    protected override void OnUpdate(float dt)
    {
        Carousel.Update(dt);
        UpdateTimers();
        Plate.Update(dt);
    }

    protected override void OnHide()
    {
        base.OnHide();
        _renderObject?.Clear();
        // Current may be null, in which case there is nothing to unsubscribe from.
        UserCollectableRewardsService.Current?.EventCollectableRewardsUpdated -= OnCollectableRewardChanged;
        UserLeagueService.Current?.EventUserLeagueUpdated -= OnLeagueUpdated;
        Carousel.OnChange = null;
        TooltipsService.Current?.UnsubscribeTooltips(Layout.DailyRewardTooltipButtons);
    }

    protected override void OnCleanup()
    {
        Carousel.Cleanup();
        Plate.Cleanup();
        Table.Cleanup();
    }

    private static void OnPlayClick() => WindowsService.Instance.ShowWindow<PreBattleLeagueWindow>(WindowShowType.HidePreview);

    /// <summary>The seconds from the end of the previous season to the start of the coming one; 0 when that is unknown.</summary>
    private static int BreakLength() => UserLeague.PrevLeagueInfoParameters is { } previous
        ? UserLeague.LeagueStartedAt - previous.LeagueStartedAt
            - (LeaguesService.Instance.GetParameters(previous.LeagueConfigId)?.ContestDuration ?? 0)
        : 0;

    private static void ShowTimer(Readout time, Slider progress, int left, int length)
    {
        time.Show(left);
        // The cast keeps the fraction, which integer division would drop. An unknown length of 0
        // gives an empty bar instead of a division by zero.
        progress.Value = length > 0 ? 1 - (float)left / length : 0;
    }

    private void OnBackClick() => Close();

    // A league without a badge is left out and takes no position, since the carousel cannot step over a gap.
    private CarouselView CreateCarousel()
    {
        // Filtering comes before numbering, so the positions run 0, 1, 2 without gaps. The start
        // index is then searched in this filtered list, because positions in the full chain may
        // differ.
        var elements = LeagueChain.Leagues
            .Where(league => league.Visual is not null)
            .Select((league, index) => new CarouselElementData(league.Id, index, league.Visual?.Icon, league.Visual?.TitleKey))
            .ToList();
        return new(Layout.CarouselLayout, elements, elements.FindIndex(element => element.Id == LeagueChain.PlayerLeagueId));
    }

    private void OnLeagueChange(int index)
    {
        // The carousel's item id is the key, since its index counts just the leagues with a badge.
        _league = LeaguesService.Instance.GetParameters(Carousel.ItemId);
        ShowLeague();
    }

    private void OnLeagueUpdated()
    {
        // With another league on view, as after a promotion, the table waits until the player turns to their own.
        _tableIsOutdated = true;
        ShowLeague();
        // Outside Active no table is requested, so no place or stars will come and the event goes
        // out with zeros. For an Active league it waits for ShowTable.
        if (State != LeagueState.Active)
            SendOpenedEvent(rating: 0, stars: 0);
    }

    private void ShowLeague()
    {
        Layout.CompleteLeagueIcon.Sprite = _league?.Visual?.Icon;
        Layout.LeagueNameAvailable.Active = ViewsOwnLeague;
        Layout.LeagueNameUnavailable.Active = !ViewsOwnLeague;
        // Must precede RequestTableIfDue, which reads the State set here.
        UpdateState();
        UpdateRewards();
        RequestTableIfDue();
    }

    private void UpdateState()
    {
        State = LeagueChain.StateOf(_league);
        var offersChest = State is LeagueState.NextReward or LeagueState.NotAvailableToUser;
        // False for a missing league, and for a null or empty DropId.
        var hasChest = _league is { DropId.Length: > 0 };

        Layout.CurrentLeagueContainer.Active = State == LeagueState.Active;
        Layout.LeaguesBack.Active = State != LeagueState.Active;
        Layout.NotAvailableLeagueContainer.Active = State == LeagueState.NotAvailable;
        Layout.CompleteLeagueContainer.Active = State == LeagueState.Complete;
        // NextReward with a DropId shows the chest image and no lock; without one it shows the
        // lock. Next shows the lock in either case.
        Layout.LeagueLockedContainer.Active = State == LeagueState.Next || (offersChest && !hasChest);
        Layout.NextLeagueRewardImage.Owner.Active = offersChest && hasChest;

        Layout.CurrentLeagueProgressContainer.Active = State == LeagueState.Active;
        // NotAvailable also covers the time after a season has run out with no new start known.
        // The start then lies in the past, and a countdown to it would make no sense.
        Layout.NotAvailableLeagueProgressContainer.Active = State == LeagueState.NotAvailable && Now < UserLeague.LeagueStartedAt;
        Layout.CompleteLeagueProgressContainer.Active = State == LeagueState.Complete;
        Layout.NextLeagueProgressContainer.Active = State is LeagueState.Next or LeagueState.NextReward;
        Layout.NotAvailableLeagueToUserContainer.Active = State == LeagueState.NotAvailableToUser;

        Layout.PlayButton.Interactable = State == LeagueState.Active;
        UpdateTimers();
    }

    private void UpdateTimers()
    {
        // Negative once the season has begun. With a start at 1000, a duration of 600 and the time
        // at 1150 it is -150, so 450 seconds are left and the bar stands at 1 - 450/600 = 0.25.
        var untilStart = UserLeague.LeagueStartedAt - Now;
        if (State == LeagueState.Active && _league is { ContestDuration: var duration })
            ShowTimer(TimeToEnd, Layout.CurrentLeagueProgress, untilStart + duration, duration);
        else if (State == LeagueState.NotAvailable)
            ShowTimer(TimeToStart, Layout.NotAvailableLeagueProgress, untilStart, BreakLength());
    }

    private void RequestTableIfDue()
    {
        // Another league on view leaves the flag set, so the request goes out when the player
        // turns to their own.
        if (!_tableIsOutdated || State != LeagueState.Active || _league is not { } league)
            return;

        // Cleared before the answer, so that a redraw in the meantime does not send a second
        // request. The captured league keeps the answer paired with the league it was asked for,
        // even if _league changes.
        _tableIsOutdated = false;
        NetworkService.Instance.LeagueBucket(Answers.BlockUntilAnswer(response =>
        {
            if (IsOpen)
                ShowTable(LeagueDataParameters.Parse(response.DataAsJson), league);
        }));
    }

    private void ShowTable(LeagueDataParameters bucket, LeagueParameters league)
    {
        Table.SetData(bucket, league);
        // A bucket that does not list the player still fills the table, but reports nothing from
        // here. Index 0 is reported as rating 1.
        if (LeaguePlayersView.IndexOfPlayer(bucket) is >= 0 and var index)
            SendOpenedEvent(index + 1, bucket.Players[index].Stars);
    }

    private void SendOpenedEvent(int rating, int stars)
    {
        if (_openedEventSent)
            return;

        _openedEventSent = true;
        StatisticEvents.LeaguesOpened(rating, stars);
    }
}
