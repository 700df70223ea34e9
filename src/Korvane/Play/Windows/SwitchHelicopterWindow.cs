/*
 * Makes a card for each helicopter of the battle world that the player owns, previews the selected
 * one, and either launches it or leaves the battle. Init builds the cards and picks a first one;
 * showing starts the preview and listens for item changes, and hiding undoes both. In a league the
 * go button starts the flight directly. Otherwise it goes through Refuel, whose answer only sets
 * _isRefuelled, and a later OnUpdate starts the battle. Buying fuel joins the same path with
 * _exchange set. Both ways out report to the statistics before the window closes.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Play.Windows;

/// <summary>Between two flights of a battle: the player sends in a helicopter that has not flown yet, or leaves.</summary>
public sealed class SwitchHelicopterWindow : BoundWindow<SwitchHelicopterLayout>
{
    private readonly int _helicopterSwitchAnimation = Animator.Hash("hangar");
    private readonly Dictionary<string, HelicopterNormalItemView> _helicopters = [];
    private readonly List<string> _helicoptersSequence = [];
    /// <summary>
    /// The price as the statistics will report it: empty for a league flight, the fuel for an
    /// ordinary one. A purchase offer is handed this same dictionary.
    /// </summary>
    private readonly Dictionary<string, int> _cost = [];
    private ItemsPlateView? _itemsPlateView;
    private HelicopterInfoPlateView? _helicopterInfoPlate;
    private RenderObjectLayout? _renderObject;
    private HelicopterNormalItemView? _helicopter;
    /// <summary>
    /// Sent with the refuel request: true by way of the purchase offer, false from the go button.
    /// </summary>
    private bool _exchange;
    /// <summary>
    /// Carries a successful answer from the network callback to OnUpdate, which uses it once.
    /// </summary>
    private bool _isRefuelled;

    /// <summary>The cards by the type of their helicopter.</summary>
    public IReadOnlyDictionary<string, HelicopterNormalItemView> Helicopters => _helicopters;

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.LeaveButton, OnMeta),
        (Layout.GoButton.Button, OnGoButtonClick),
        (Layout.GoButtonNoPrice, OnGoButtonClick),
        (Layout.BuyButton, OnBuyBattleClick),
        (Layout.InfoButton, OnInfoClick),
    ];

    /// <summary>It hides the HUD itself, since that must come back only for another flight.</summary>
    protected override bool HidesHud => false;

    private static bool IsLeague => BattlesService.Instance.CurrentBattle is PlayBattleLeague;

    private ItemsPlateView ItemsPlate => _itemsPlateView ??= new(Layout.ItemsPlateLayout);

    private HelicopterInfoPlateView InfoPlate => _helicopterInfoPlate ??= new(Layout.HelicopterInfoPlateLayout);

    protected override string GetPrefabPath() => ResourcesList.UiSwitchHelicopterWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        _renderObject = RenderObjectLayout.OfCurrentScene;
        Layout.ActiveTasksNotif.Active = false;
        UserTasksService.Instance.UpdateTasks(_ =>
        {
            // The answer may come after the window has closed, when its layout must be left alone.
            if (IsOpen)
                Layout.RefreshActiveTasks();
        });

        InfoPlate.Init();
        ItemsPlate.Init();
        ShowUserHelicopters();
        // Has to follow the building of the cards, which fills both the sequence and the
        // dictionary it works on.
        RefreshHelicopterSequence();
    }

    protected override void OnShow()
    {
        UserItemsService.Instance.EventUserItemsUpdated += RefreshResources;
        WindowsService.Instance.HideHud();
        base.OnShow();
        ShowPreview();
    }

    protected override void OnUpdate(float dt)
    {
        InfoPlate.Update(dt);
        ItemsPlate.Update(dt);

        // Answers arrive after the battle's frame, and the window must not uncover it before the helicopter is there.
        if (_isRefuelled)
        {
            // Cleared first, so one answer starts one flight. The controls are unlocked before the
            // start because StartBattle returns with the window still open when it finds no
            // entity.
            _isRefuelled = false;
            SetEnabled(true);
            StartBattle();
        }
    }

    protected override void OnHide()
    {
        base.OnHide();
        UserItemsService.Current?.EventUserItemsUpdated -= RefreshResources;
        _renderObject?.Clear();
    }

    protected override void OnCleanup()
    {
        TooltipsService.Current?.UnsubscribeTooltip(Layout.ActiveTasksButton);
        foreach (var card in _helicopters.Values)
        {
            // Used cards were never subscribed; removing an absent handler does nothing.
            card.EventHelicopterClick -= SelectHelicopterClick;
            card.Cleanup();
        }

        _helicopters.Clear();
        _helicoptersSequence.Clear();
        _helicopter = null;
        InfoPlate.Cleanup();
        ItemsPlate.Cleanup();
    }

    private void ShowUserHelicopters()
    {
        var owned = PlayerStateService.Instance.UserHelicoptersService.Helicopters;
        List<HelicopterNormalItemView> selectable = [];
        foreach (var entity in World.Group(GameMatcher.Helicopter))
        {
            if (!owned.TryGetValue(entity.helicopterId.Id, out var helicopter))
                continue;

            // Types must be unique among these helicopters, because a click finds its card again
            // by type.
            var card = _helicopters[helicopter.Type] = new(Layout.HelicopterScroll.Content);
            _helicoptersSequence.Add(helicopter.Type);
            card.Init();
            card.RefreshSwitchHelicopterView(helicopter);
            if (entity.isHelicopterCanSelect)
            {
                card.EventHelicopterClick += SelectHelicopterClick;
                selectable.Add(card);
            }
            else
            {
                card.Used();
            }
        }

        // The selectable card with the lowest visual order comes first. MinBy gives null for an
        // empty list, so when every helicopter has flown nothing is selected.
        if (selectable.MinBy(card => card.VisualOrder) is { } first)
            SelectHelicopter(first);
    }

    private void RefreshHelicopterSequence() => HelicopterCards.Arrange(_helicoptersSequence, _helicopters);

    private void SelectHelicopterClick(IHelicopterItem card)
    {
        // Checked here as well as in SelectHelicopter, so that clicking the selected card again
        // makes no sound.
        if (card != _helicopter)
            SoundsService.PlaySound(SoundsService.SoundsLayout.SelectHelicopter);
        SelectHelicopter(_helicopters[card.Type]);
    }

    private void SelectHelicopter(HelicopterNormalItemView card)
    {
        if (card == _helicopter)
            return;

        _helicopter?.Unselect();
        _helicopter = card;
        card.Select();
        RefreshView();
    }

    private void ShowPreview()
    {
        // Hiding and suspending both clear the render object, so it is set up again before a model
        // is put in.
        _renderObject?.Init();
        RefreshView();
    }

    private void RefreshView()
    {
        if (_helicopter is not null)
        {
            _renderObject?.ShowHelicopterModel(this, _helicopter.VisualKey, _helicopterSwitchAnimation);
            InfoPlate.RefreshHelicopter(_helicopter.Helicopter);
        }

        RefreshResources();
    }

    private void RefreshResources()
    {
        // Attempts beyond the helicopters still selectable could not be used: 3 attempts with 2
        // selectable helicopters show as 2, and a negative count shows as 0.
        var attempts = Math.Clamp(World.Player.attempts.Count, 0, World.Group(GameMatcher.HelicopterCanSelect).Count);
        Layout.AttemptsValue.Text = attempts.ToString();
        ItemsPlate.HideFuel(!IsLeague);
        Layout.GoButtonNoPrice.Owner.Active = IsLeague && attempts > 0;
        // These values stand only while no helicopter is selected; with one selected, the fuel
        // check below decides about the buy button anew.
        Layout.GoButton.Owner.Active = Layout.BuyButton.Owner.Active = !IsLeague && attempts > 0;
        if (_helicopter is null)
            return;

        var cost = _helicopter.Helicopter.Parameters.Fuel;
        var hasFuel = Requirements.CheckItem(StaticItems.Fuel, cost);
        Layout.GoButton.SetCost(cost);
        // At a cost of 10 with only 7 fuel, the go button shows its price but cannot be used and
        // the buy button appears; with 10 fuel it is the other way round.
        Layout.GoButton.SetInteractable(!IsLeague && hasFuel);
        Layout.BuyButton.Owner.Active = !IsLeague && !hasFuel;
    }

    /// <summary>
    /// Locks the go, buy, leave and task buttons while a refuel request is under way.
    /// RefreshResources does not touch the Enabled flags set here, so an item update in between
    /// leaves those locked.
    /// </summary>
    private void SetEnabled(bool value)
    {
        Layout.GoButton.SetEnabled(value);
        Layout.GoButtonNoPrice.Enabled = Layout.BuyButton.Enabled = value;
        Layout.LeaveButton.Enabled = Layout.ActiveTasksButton.Enabled = value;
    }

    private void OnGoButtonClick()
    {
        _exchange = false;
        // Emptied before the league branch, so that a free flight reports no price.
        _cost.Clear();
        if (_helicopter is null)
            return;

        if (IsLeague)
        {
            StartBattle();
            return;
        }

        _cost[StaticItems.Fuel] = _helicopter.Helicopter.Parameters.Fuel;
        Refuel();
    }

    private void OnBuyBattleClick()
    {
        if (_helicopter is null)
            return;

        _exchange = true;
        FuelPurchase.Offer(_helicopter.Helicopter, _cost, Refuel);
    }

    private void Refuel()
    {
        if (_helicopter is null)
            return;

        // The loader and the lock come before the request, so that OnRefuelled undoes them
        // afterwards even if the answer is immediate.
        LoaderRequest.Show();
        SetEnabled(false);
        NetworkService.Instance.RefuelHelicopter(_helicopter.Id, _exchange, OnRefuelled);
    }

    private NetworkRequestErrorProcessingTypes OnRefuelled(INetworkResponse response)
    {
        LoaderRequest.Hide();
        _isRefuelled = response.Error == ErrorType.Ok;
        // A failure unlocks the buttons for another try, if the window is still there. After a
        // success they stay locked until OnUpdate takes over.
        if (IsOpen && !_isRefuelled)
            SetEnabled(true);
        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    }

    private void StartBattle()
    {
        // Without an entity of that id nothing is reported and the window stays open.
        if (World.Game.GetEntityWithHelicopterId(_helicopter?.Id ?? "") is not { } entity)
            return;

        Report(isSwitch: true);
        // Makes it the helicopter of the next flight and takes it out of the selectable group, so
        // its card is marked as used the next time this window is built.
        entity.isHelicopterCurrent = true;
        entity.isHelicopterCanSelect = false;
        WindowsService.Instance.ShowHud();
        Close();
    }

    private void OnMeta()
    {
        // Nothing ends until the question is confirmed; if it is merely dismissed, the preview
        // returns and the choice goes on.
        var question = ConfirmWindow.Ask("code_ui_text_leave_mission");
        SuspendPreviewFor(question);
        question.EventConfirmed += () =>
        {
            World.Player.isFinish = true;
            Report(isSwitch: false);
            Close();
        };
    }

    private void OnInfoClick()
    {
        if (_helicopter is not null)
            SuspendPreviewFor(WindowsService.Instance.ShowWindow<HelicopterInfoWindow>(WindowShowType.Default, _helicopter.Id));
    }

    /// <summary>
    /// Clears the preview while another window is up and restores it when that one hides, unless
    /// this window has closed by then, as it can after a confirmed leave.
    /// </summary>
    private void SuspendPreviewFor(WindowView window)
    {
        _renderObject?.Clear();
        window.OnHideEvent += _ =>
        {
            if (IsOpen)
                ShowPreview();
        };
    }

    private void Report(bool isSwitch)
    {
        if (_helicopter is null)
            return;

        var battle = World.Battle;
        StatisticEvents.HelicopterBattleSwitched(
            World.BattleData, battle.EnemyId, battle.EnemyDefence, battle.Difficulty, battle.BattleType,
            _helicopter.Id, _cost, isSwitch);
    }
}
