/*
 * Runs a raid that is paid for with league tickets, by giving the flow of PreBattleBaseWindow a
 * ticket price, the rewards of the default difficulty and the league flag. OnInit looks the ticket
 * item up once, and from then until OnCleanup each update of that item refreshes the attack
 * button. A play click goes straight to OnAttackClick, and FindOpponentImpl fills Cost and opens
 * the opponent search.
 */
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>The league raid: it costs a ticket, and has no difficulty to choose.</summary>
public sealed class PreBattleLeagueWindow : PreBattleBaseWindow
{
    private const int TicketsPerRaid = 1;

    /// <summary>
    /// While this is null, the price is shown against a balance of 0 and the search receives an
    /// empty Cost.
    /// </summary>
    private UserItem? _leagueTicketItem;

    public new PreBattleLeagueLayout Layout => (PreBattleLeagueLayout)base.Layout;

    private static LeagueConfigParameters Config => LeaguesService.Instance.LeagueConfigParameters;

    private LeagueItemsPlateView ItemsPlate => field ??= new(Layout.LeagueItemsPlateLayout);

    private RewardsView Rewards => field ??= new(Layout.RewardsLayout, withMore: false);

    protected override string GetPrefabPath() => ResourcesList.UiPrebattleLeagueWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        ItemsPlate.Init();
        _leagueTicketItem = UserItemsService.Instance.ItemForType(Config.TicketItem);
        _leagueTicketItem?.EventUserItemUpdated += RefreshAttackButton;
        // The league, the ticket and the plate are set up before base.OnInit, so whatever the base
        // refreshes there already finds them.
        ShowLeague();
        Rewards.Init();
        base.OnInit(template, args);
    }

    protected override void OnUpdate(float dt)
    {
        base.OnUpdate(dt);
        ItemsPlate.Update(dt);
    }

    protected override void OnCleanup()
    {
        base.OnCleanup();
        Rewards.Cleanup();
        ItemsPlate.Cleanup();
        // The item belongs to a service and not to this window, so a handler left on it would go
        // on refreshing a closed window.
        _leagueTicketItem?.EventUserItemUpdated -= RefreshAttackButton;
    }

    protected override void SetEnabled(bool value)
    {
        base.SetEnabled(value);
        ItemsPlate.SetEnabled(value);
    }

    protected override void RefreshAttackButton()
    {
        if (Helicopter?.Helicopter is { } helicopter)
            ShowPrice(helicopter, TicketsPerRaid, _leagueTicketItem?.Value ?? 0);
    }

    protected override void UpdateRewards()
    {
        if (Helicopter?.Helicopter is { } helicopter)
            Rewards.Setup(DefaultDifficulty, helicopter, Config.WinMoneyExpCoefficient);
    }

    protected override void OnPlayBattleClick() => OnAttackClick();

    /// <summary>Tickets are not for sale, so the offer is an ordinary raid.</summary>
    protected override void OnBuyClick() => ConfirmWindow.Ask("ui_text_no_leagues_passes").EventConfirmed += static () =>
    {
        WindowsService.Instance.CloseToHud();
        WindowsService.Instance.ShowWindow<PreBattleWindow>(WindowShowType.HidePreview);
    };

    protected override void FindOpponentImpl(UserHelicopter helicopter)
    {
        Preferences.SetString(SelectedHelicopterKey, helicopter.Type);
        // Cost outlives a single attempt, so it is emptied first; with a ticket item it then holds
        // exactly one entry, of 1.
        Cost.Clear();
        if (_leagueTicketItem is { } ticket)
            Cost[ticket.Type] = TicketsPerRaid;
        LoaderOpponentSearchView.ShowLoading(
            difficulty: 0, helicopter.Id, exchange: false, ConsumablesSlots.GetItemIdsBySlotId(), Cost, isLeague: true);
    }

    private void ShowLeague()
    {
        // Without a league, or without its icon or title, the layout keeps the picture and text
        // that it already has.
        var league = UserLeagueService.Instance.GetLeagueStaticParameter();
        Layout.LeagueIcon.Sprite = league?.Visual?.Icon ?? Layout.LeagueIcon.Sprite;
        Layout.LeagueName.Text = league?.Title ?? Layout.LeagueName.Text;
    }
}
