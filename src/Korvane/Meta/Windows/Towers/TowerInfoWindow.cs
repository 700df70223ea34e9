/*
 * Shows one tower or tower type and turns the player's choice into a request. Each Show…Tower
 * operation goes through Begin, which stores the slot and the static data and sets the lock and
 * stash marks, and then fills the blocks that suit the tower's state. The click handlers work from
 * that stored state, so one of these operations has to come first. Building, upgrading, stashing
 * and unstashing pass a Reporting callback, which uses nothing of the window, as the window is
 * closed without waiting for the answer.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.SpeedUp;

namespace Korvane.Meta.Windows.Towers;

/// <summary>
/// Where a tower is built, upgraded, finished, stashed and put back. Show it, then call one of the four <c>Show…Tower</c>
/// operations. An action closes it without waiting for the server.
/// </summary>
public class TowerInfoWindow : BoundWindow<TowerInfoLayout>
{
    private readonly RenderObjectLayout? _renderObject = RenderObjectLayout.OfCurrentScene;
    private TowerSpecificationView? _towerSpecificationView;
    private TowerBuildView? _towerBuildView;
    private TowerUpgradingView? _towerUpgradingView;
    /// <summary>
    /// The model asked for last. OnShow puts it back on the stage when the window is shown again;
    /// before the first Show…Tower call it is null.
    /// </summary>
    private string? _visualKey;

    /// <summary>
    /// Made on first use, like the three views below, because a field initializer cannot read
    /// Layout.
    /// </summary>
    public ItemsPlateView ItemsPlateView => field ??= new(Layout.ItemsPlateLayout);

    public SlotView? SlotView { get; private set; }

    /// <summary>Null for a type that is not built yet.</summary>
    public UserTowerParameters? UserTower { get; private set; }

    public TowerParameters TowerStaticData
    {
        // Reading this before Begin has run is a mistake of the caller, so it throws instead of
        // returning null.
        get => field ?? throw new InvalidOperationException("The window was given no tower.");
        private set;
    }

    /// <summary>
    /// The last three buttons belong to the three states of the upgrading view, of which one is out
    /// at a time. OnBuildClick and OnUpgradeClick are virtual, so an override is what gets bound.
    /// </summary>
    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, Close),
        (Layout.CloseBack, Close),
        (Layout.TowerStashLayout.ToStashButton, OnToStashClick),
        (Layout.UnstashButton, OnUnstashClick),
        (Layout.TowerBuildLayout.BuildButton.Button, OnBuildClick),
        (Layout.TowerBuildLayout.UpgradeButtom.Button, OnUpgradeClick),
        (Layout.TowerUpgradingLayout.CompleteState.Button, OnCompleteClick),
        (Layout.TowerUpgradingLayout.SpeedUpState.Button, OnSpeedUpClick),
        (Layout.TowerUpgradingLayout.SpeedUpFreeState.Button, OnSpeedUpFreeClick),
    ];

    private static UserTowersService Towers => PlayerStateService.Instance.UserTowersService;

    private TowerSpecificationView SpecificationView => _towerSpecificationView ??= new(Layout.TowerSpecificationLayout);

    private TowerBuildView BuildView => _towerBuildView ??= new(Layout.TowerBuildLayout);

    private TowerUpgradingView UpgradingView => _towerUpgradingView ??= new(Layout.TowerUpgradingLayout);

    public void ShowExistTower(TowerView towerView)
    {
        var tower = UserTower = towerView.UserTower;
        var current = tower.GetStaticData();
        Begin(towerView.SlotView, current);
        Layout.TowerStashLayout.ShowToStash(tower.State == UserTowerState.built);
        switch (tower.State)
        {
            case UserTowerState.building:
                // A tower under construction is described by its previous level, while
                // TowerStaticData holds the current data.
                ShowLevel(tower.GetPrevStaticData());
                UpgradingView.Show(tower);
                break;
            case UserTowerState.built when tower.GetNextStaticData() is { } next:
                SpecificationView.ShowExistTower(current, next);
                BuildView.ShowUpgrade(current, next);
                ShowTowerModel(current.VisualParameters?.VisualKey);
                break;
            // Reached only when there is no next level, so the tower is at its maximum.
            case UserTowerState.built:
                ShowLevel(current);
                BuildView.ShowUpgradeMax();
                break;
        }
    }

    public void ShowNewTower(SlotView slotView, string towerId)
    {
        var tower = StaticDataService.Instance.TowersService.Towers[towerId];
        Begin(slotView, tower);
        ShowLevel(tower);
        Layout.TowerStashLayout.ShowInStash(Towers.TowersInStash(tower.Type));
        BuildView.ShowBuild(tower);
    }

    public void ShowUnavailableTower(SlotView slotView, string towerId)
    {
        var tower = StaticDataService.Instance.TowersService.Towers[towerId];
        Begin(slotView, tower, isLocked: true);
        SpecificationView.ShowUnavailableTower(tower);
        // For a type the player's level does not allow yet, this ends at the required level and
        // brings out no button.
        BuildView.ShowBuild(tower);
        ShowTowerModel(tower.VisualParameters?.VisualKey);
        Layout.TowerStashLayout.Hide();
    }

    public void ShowStashTower(SlotView slotView, UserTowerParameters userTower)
    {
        UserTower = userTower;
        Begin(slotView, userTower.GetStaticData(), isStashed: true);
        ShowLevel(userTower.GetStaticData());
        // The build and upgrading views get no call here, so their parts stay hidden and putting
        // the tower back is the action on offer.
        Layout.TowerStashLayout.ShowStashed();
    }

    /// <summary>
    /// Does nothing when the current HUD is of another kind.
    /// </summary>
    protected static void HideHudTowerMode() => (WindowsService.Instance.GetHud() as MetaHudView)?.HideTowerMode();

    protected override string GetPrefabPath() => ResourcesList.UiTowerInfoWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // Making these two hides every button and state of theirs; a Show…Tower brings out the ones it needs.
        BuildView.Init();
        UpgradingView.Init();
        ItemsPlateView.Init();
    }

    protected override void OnShow()
    {
        _renderObject?.Init();
        ShowTowerModel(_visualKey);
        base.OnShow();
    }

    protected override void OnUpdate(float dt)
    {
        // Does nothing until a tower under construction has been shown. The build view is left out
        // because its Update is empty.
        UpgradingView.Update(dt);
        ItemsPlateView.Update(dt);
    }

    protected override void OnCleanup()
    {
        _renderObject?.Clear();
        // Needed to end the subscription to the player's items that Init began.
        BuildView.Cleanup();
        ItemsPlateView.Cleanup();
    }

    protected virtual void OnBuildClick()
    {
        // If the price check fails, no request is sent and the window stays open.
        if (!Layout.TowerBuildLayout.BuildButton.CheckPrice())
            return;

        CreateTower(Reporting(StatisticEvents.TowerBuildStarted));
        HideHudTowerMode();
        Close();
    }

    protected virtual void OnUpgradeClick()
    {
        if (!Layout.TowerBuildLayout.UpgradeButtom.CheckPrice())
            return;

        UserTower?.Upgrade(Reporting(StatisticEvents.TowerBuildStarted));
        Close();
    }

    /// <summary>
    /// Without a slot nothing is sent, and the callback never runs.
    /// </summary>
    protected void CreateTower(Action<bool, int> callback) => SlotView?.UserSlot.CreateTower(TowerStaticData.Id, callback);

    /// <summary>A request's callback that tells analytics of the tower in a successful answer.</summary>
    private static Action<bool, int> Reporting(Action<UserTowerParameters> report) => (succeeded, towerId) =>
    {
        // The answer gives only an id, and a successful one is still looked up, so nothing is
        // reported for a tower that is not found.
        if (succeeded && Towers.TowerForId(towerId) is { } tower)
            report(tower);
    };

    private void Begin(SlotView? slotView, TowerParameters tower, bool isLocked = false, bool isStashed = false)
    {
        SlotView = slotView;
        TowerStaticData = tower;
        // Both marks and the tint are set either way, so nothing of a tower shown earlier remains.
        Layout.UnstashButton.Owner.Active = isStashed;
        Layout.LockTowerImage.Owner.Active = isLocked;
        Layout.TowerImage.Color = isLocked ? Layout.UnavailableColor : Color.White;
    }

    private void ShowLevel(TowerParameters tower)
    {
        SpecificationView.ShowStaticTower(tower);
        ShowTowerModel(tower.VisualParameters?.VisualKey);
    }

    private void ShowTowerModel(string? visualKey)
    {
        // Kept even when no model can be drawn now. The image comes out only if the stage reports
        // success; a missing stage counts as failure.
        _visualKey = visualKey;
        if (_renderObject?.ShowTowerModel(this, visualKey) == true)
            Layout.TowerImage.Owner.Active = true;
    }

    private void OnToStashClick()
    {
        ConfirmWindow.Ask("code_ui_text_move_to_stash", showType: WindowShowType.HidePreview).EventConfirmed += OnStashConfirmed;

        // Being covered by the dialog has brought the HUD back.
        WindowsService.Instance.HideHud();
    }

    private void OnStashConfirmed()
    {
        SoundsService.PlaySound(SoundsService.SoundsLayout.TowerMoveToStash);
        UserTower?.StashTower(Reporting(StatisticEvents.TowerStashed));
        Close();
    }

    private void OnUnstashClick()
    {
        // The tower goes back to the slot that the window was opened for. Without one, the window
        // only leaves tower mode and closes.
        if (SlotView is not null)
            UserTower?.UnstashTower(SlotView.UserSlot, Reporting(StatisticEvents.TowerUnstashed));
        HideHudTowerMode();
        Close();
    }

    private void OnCompleteClick()
    {
        UserTower?.Complete();
        Close();
    }

    /// <summary>
    /// Does not close this window: the choice is made in SpeedUpWindow, which receives the tower as
    /// its argument.
    /// </summary>
    private void OnSpeedUpClick() => WindowsService.Instance.ShowWindow<SpeedUpWindow>(WindowShowType.HidePreview, UserTower);

    private void OnSpeedUpFreeClick()
    {
        if (UserTower is { } tower)
        {
            // The price is 0 because this button belongs to the state in which the timing is free.
            tower.SpeedUpAndComplete(StaticItems.CurrencyHard, 0);
            // The effect plays at the slot's place on screen if the slot has a layout, and
            // otherwise at the tower's own position.
            UiEffectsService.Instance.TowerUpgradeComplete(tower.Id, SlotView?.Layout?.Owner.Position ?? tower.Position);
        }

        Close();
    }
}
