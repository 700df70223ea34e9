/*
 * Runs the HUD of the player's base: it loads the prefab, owns the small views on it and opens
 * windows from its buttons. OnLoad has to come first, because the views are built from Layout,
 * whose getter throws until it is set. OnShow and OnHide bind and unbind the buttons, while the
 * views stay initialised from OnLoad to OnCleanup and so keep their own subscriptions while the
 * HUD is hidden. OnUpdate carries the frame time to them, apart from the builders' view. A derived
 * HUD can replace the tower panel and the attack, hangar and tasks clicks.
 */
using Korvane.DevTools;
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Inbox;
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.Options;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Shop;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Meta.Windows.Hud;

/// <summary>The interface over the player's base.</summary>
public partial class MetaHudView : HudView
{
    public const string PrefabPath = "UIPrefabs/MetaHud/MetaHud";

    private const int CheatClicks = 5;
    private const float MaxCheatClickGap = 0.4f;

    private SceneObject? _root;
    private BuilderUiView? _builders;
    private OffersUiView? _offers;
    private CreateTowerView? _createTowerView;
    private int _cheatClickCount;
    /// <summary>
    /// Holds the seconds since the last cheat click, not a moment in time: OnUpdate adds to it and
    /// OnCheatClick sets it back to zero.
    /// </summary>
    private float _lastCheatClickTime;
    private bool _resized;

    public MetaHudLayout Layout { get => field ?? throw NotLoaded(); set; }

    public CreateTowerView CreateTowerView
    {
        get => _createTowerView ?? throw NotLoaded();
        protected set => _createTowerView = value;
    }

    /// <summary>
    /// Made on first use, because Layout is not there when the HUD object is constructed; OnLoad is
    /// the first to touch it.
    /// </summary>
    public UserInfoView UserInfoView => field ??= new(Layout.UserInfoLayout);
    public ItemsPlateView ItemsPlateView => field ??= new(Layout.ItemsPlateLayout);
    public NotificationExtraTicketsView NotificationExtraTicketsView => field ??= new(Layout.NotificationExtraTicketsLayout);

    private static LeagueConfigParameters LeagueConfig => LeaguesService.Instance.LeagueConfigParameters;

    /// <summary>
    /// Builds a new array with new delegates at each read. OnHide can still unbind what OnShow
    /// bound, because delegates with the same target and method compare equal.
    /// </summary>
    private (Button Button, Action Handler)[] Bindings =>
    [
        (Layout.AttackButton, OnAttackButtonClick),
        (Layout.HangarButton, OnHangarClick),
        (Layout.TasksButton, OnTasksClick),
        (Layout.MailButton, OnMainClick),
        (Layout.LeagueButton, OnLeaguesClick),
        (Layout.SettingsButton, OnSettingsClick),
        (Layout.ShopButton, OnShopClick),
        (Layout.CheatButton, OnCheatClick),
    ];

    private BuilderUiView Builders => _builders ??= new(Layout.BuilderUiLayout);

    private OffersUiView Offers => _offers ??= new(Layout.SpecialOffers);

    /// <summary>Shows how far the extra league ticket has come since the player last saw it, if it has moved at all.</summary>
    public void TryShowNotifierExtraTickets()
    {
        var league = UserLeagueService.Instance;
        var item = UserItemsService.Instance.ItemForType(LeagueConfig.GeneratorTicketItem);
        if (item is null || item.Value == league.GetGeneratorTicketLastAmount())
            return;

        // The view takes the previous and current percentages from the league service here, before
        // the next line resets the last amount there.
        NotificationExtraTicketsView.Show();
        league.ResetGeneratorTicketLastAmount();
    }

    /// <summary>
    /// Also called to move from one slot to another: the main panel is then hidden already, so
    /// ShowMainPanel does nothing and only the tower panel changes.
    /// </summary>
    public void SetTowerMode(SlotView slotView)
    {
        ShowMainPanel(false);
        CreateTowerView.Show(slotView);
    }

    public void HideTowerMode()
    {
        ShowMainPanel(true);
        CreateTowerView.Hide();
    }

    public void ShowConstructBase()
    {
        Layout.VignetteBloodAnimator.Play("Show");
        SetEnable(false);
    }

    public void HideConstructBase()
    {
        Layout.VignetteBloodAnimator.Play("Hide");
        SetEnable(true);
    }

    /// <summary>Leaves the leagues, the offers and the builders as they are.</summary>
    public void SetEnable(bool enable)
    {
        Layout.AttackButton.Enabled = enable;
        Layout.HangarButton.Enabled = enable;
        Layout.TasksButton.Enabled = enable;
        Layout.SettingsButton.Enabled = enable;
        Layout.MailButton.Enabled = enable;
        Layout.ShopButton.Enabled = enable;
        ItemsPlateView.SetEnabled(enable);
        NotificationExtraTicketsView.SetEnabled(enable);
        UserInfoView.SetEnabled(enable);
    }

    protected static void Open<T>(params object?[] args) where T : WindowView, new() =>
        WindowsService.Instance.ShowWindow<T>(WindowShowType.Default, args);

    /// <summary>
    /// Returns the view it has initialised, so that a view can be made, initialised and assigned in
    /// one expression.
    /// </summary>
    protected static T Initialised<T>(T view) where T : IView
    {
        view.Init();
        return view;
    }

    protected override void OnLoad(UiLayout layout)
    {
        _root = Assets.Require<Template>(PrefabPath).Instantiate(layout.WindowsContainer);
        _root.MakeFirstSibling();
        // Everything below reads Layout, so it has to be found before any view is made.
        Layout = _root.FindInChildren<MetaHudLayout>() ?? throw NotLoaded();

        Builders.Init();
        ItemsPlateView.Init();
        UserInfoView.Init();
        Offers.Init();
        NotificationExtraTicketsView.Init();
        CreateCreateTowerView();

        InitHudElementPositions();
        // Paired with the removal in OnCleanup; without that the event would go on holding this
        // view.
        Screen.Resized += OnScreenResized;
    }

    protected override void OnShow()
    {
        Layout.Owner.Active = true;
        foreach (var (button, handler) in Bindings)
            button.Clicked += handler;
        Layout.CheatButton.Owner.Active = false;
        Layout.VersionText.Owner.Active = false;
        SubscribeCounters();
        Layout.VignetteBlood.Active = false;
    }

    protected override void OnUpdate(float dt)
    {
        // Done before the views are updated, so that effects started in this update already have
        // the new places.
        if (_resized)
            InitHudElementPositions();

        _lastCheatClickTime += dt;
        CreateTowerView.Update(dt);
        UserInfoView.Update(dt);
        ItemsPlateView.Update(dt);
        NotificationExtraTicketsView.Update(dt);
        UpdateGiftsCounts();
        UpdateLeagueTime();
        Offers.Update(dt);
    }

    protected override void OnHide()
    {
        Layout.Owner.Active = false;
        foreach (var (button, handler) in Bindings)
            button.Clicked -= handler;
        UnsubscribeCounters();
    }

    protected override void OnCleanup()
    {
        Screen.Resized -= OnScreenResized;
        // Goes through the field, since the property throws when no panel has been made.
        _createTowerView?.Cleanup();
        Builders.Cleanup();
        ItemsPlateView.Cleanup();
        UserInfoView.Cleanup();
        NotificationExtraTicketsView.Cleanup();
        Offers.Cleanup();
    }

    protected override void OnDestroy() => _root?.Destroy();

    /// <summary>
    /// Called once from OnLoad. An override has to set CreateTowerView to an initialised panel,
    /// because OnUpdate reads it and the getter throws on null.
    /// </summary>
    protected virtual void CreateCreateTowerView() => CreateTowerView = Initialised(new CreateTowerView(Layout.TowerPanel));

    protected virtual void OnAttackButtonClick() => Open<PreBattleWindow>();

    protected virtual void OnHangarClick() => Open<HangarWindow>();

    protected virtual void OnTasksClick() => Open<TasksWindow>();

    private static InvalidOperationException NotLoaded() => new("The HUD is not loaded.");

    private static void OnMainClick() => Open<MailWindow>();

    private static void OnLeaguesClick() => Open<LeaguesWindow>();

    private static void OnSettingsClick() => Open<GameSettingsWindow>();

    private static void OnShopClick() => Open<ShopWindow>();

    private void OnCheatClick()
    {
        // The count restarts at 0 when more than 0.4 seconds have passed since the last click, and
        // otherwise goes up by one. After a pause, six quick clicks give 0, 1, 2, 3, 4 and 5, and
        // the sixth opens the window.
        _cheatClickCount = _lastCheatClickTime > MaxCheatClickGap ? 0 : _cheatClickCount + 1;
        _lastCheatClickTime = 0;
        if (_cheatClickCount < CheatClicks)
            return;

        const bool inBattle = false;
        // Without this the next quick click would count 6 and open the window again.
        _cheatClickCount = 0;
        Open<CheatWindow>(inBattle);
    }

    private void ShowMainPanel(bool isShown)
    {
        // Keeps the dissolve and the click guard for real changes, so both tower mode methods can
        // be called repeatedly.
        if (isShown == Layout.MainPanel.Active)
            return;

        Screen.Dissolve(isSceneKept: true);
        UiPointer.IgnoreSecondClick();
        Layout.MainPanel.Active = isShown;
    }

    // A hidden HUD is not laid out, so the places are read in its next update.
    private void OnScreenResized() => _resized = true;

    /// <summary>Tells the flying icons where they land.</summary>
    private void InitHudElementPositions()
    {
        // Cleared by the method itself, so the call from OnLoad and the one after a resize both
        // leave nothing pending.
        _resized = false;
        // The positions below are only right once the layout has been worked out for the current
        // screen size.
        UiLayouts.RebuildNow();

        var effects = UiEffectsService.Instance;
        var plate = Layout.ItemsPlateLayout;
        effects.PlayerAvatarPosition = Layout.UserInfoLayout.AvatarImage.Owner.Position;
        // A plate without a fuel counter sends the fuel icons to the plate itself.
        effects.FuelPosition = (plate.FuelLayout?.Owner ?? plate.Owner).Position;
        effects.SoftCurrencyPosition = plate.CoinsValueText.Owner.Position;
        effects.HardCurrencyPosition = plate.GoldValueText.Owner.Position;
    }
}
