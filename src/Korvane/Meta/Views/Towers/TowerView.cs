/*
 * Shows one tower: its model, its name bubble, and its work on the timer of the slot under it.
 * Each update of the tower runs UpdateLayout, which takes the model from its pool on the map,
 * gives it back in the stash, and shows or hides it by state. OnUserTowerUpdated adds the growth
 * when a model comes into sight. The slot's view and timer must exist first, so MetaView creates
 * slots before towers.
 */
using Korvane.Meta.Windows.Towers;

namespace Korvane.Meta.Views;

/// <summary>One of the player's towers. It has a model while it is on the map, shown while no work is being done on it.</summary>
public sealed class TowerView(UserTowerParameters userTower, IMetaView metaView) : IView<TowerLayout?>
{
    public const string IdleAnimState = "meta_idle";

    private readonly WaitingView _waitingView = new(metaView.GetHudLayout().TimingContainer, userTower);
    private readonly TowerBubbleView _towerBubbleView = new(metaView.GetHudLayout().TimingContainer, userTower.Position);
    /// <summary>
    /// Null when there are no settings for the tower; Layout then stays null, and the code that
    /// uses it allows for that.
    /// </summary>
    private readonly TowerVisualSettings? _towerVisualSettings =
        ResourceManager.FindSettings<TowerVisualSettings>(userTower.GetStaticData().VisualParameters?.VisualKey);

    private AnimationLayout? _animationLayout;
    private Tween? _growth;

    public event ObjectClick? EventTimingClick;

    public UserTowerParameters UserTower => userTower;

    public TowerLayout? Layout { get; private set; }

    /// <summary>None while the tower is in the stash.</summary>
    public SlotView? SlotView { get; private set; }

    // Not through SlotView: a tower that leaves the stash reports its timer before its new place.
    private TimingView? TimingView =>
        metaView.SlotViews.TryGetValue(userTower.SlotId, out var slot) ? metaView.GetTimingView(slot.UserSlot) : null;

    public void Init()
    {
        _towerBubbleView.Init();
        // The name stays hidden until the player holds the map.
        _towerBubbleView.UpdateVisualState(false);
        if (StaticDataService.Instance.TowersService.Towers.Find(userTower.TowerId) is { } parameters)
        {
            _towerBubbleView.UpdateName(parameters.VisualParameters?.Name);
            _towerBubbleView.UpdateLevel(parameters.LevelingParameters?.Level ?? 1);
        }

        _waitingView.Init();
        userTower.EventUserTowerUpdated += OnUserTowerUpdated;
        // Called directly and not through OnUserTowerUpdated, so towers do not grow while the base
        // loads.
        UpdateLayout();
        userTower.EventTimingChanged += TimingChanged;
        TimingChanged();
    }

    public void Cleanup()
    {
        userTower.EventUserTowerUpdated -= OnUserTowerUpdated;
        userTower.EventTimingChanged -= TimingChanged;
        // Comes before _waitingView.Cleanup, as it also calls _waitingView.DestroyLayout.
        DestroyLayout();
        _waitingView.Cleanup();
        _towerBubbleView.Cleanup();
    }

    public void Update(float dt)
    {
        _waitingView.Update(dt);
        _towerBubbleView.Update(dt);
    }

    /// <summary>
    /// With no SlotView the comparison is null against built, which is false, so a tower in the
    /// stash shows no name.
    /// </summary>
    public void UpdateHasMoveCamera(bool hasMoveCamera) => _towerBubbleView.UpdateVisualState(
        hasMoveCamera && userTower.Place == UserTowerPlace.inMap && SlotView?.UserSlot.State == UserSlotState.built);

    /// <param name="callback">Runs once the server has accepted that the tap finished the work on the tower.</param>
    public void OnClick(Action? callback)
    {
        if (userTower.Locked || TimingView is { AnimationPlay: true })
            return;

        // Work that TryFinish finishes gives the effect and no window. If it returns false, the
        // state is still not none, so the info window opens.
        if (userTower.State == UserTowerState.building && userTower.TryFinish(() => userTower.Complete(OnAnswer), OnAnswer))
            UiEffectsService.Instance.TowerUpgradeComplete(userTower.Id, userTower.Position);
        else if (userTower.State != UserTowerState.none)
            ShowTowerInfoWindow();

        void OnAnswer(bool success, int towerId)
        {
            if (success)
                callback?.Invoke();
        }
    }

    private static void PlayTowerClickSound() => SoundsService.PlaySound(SoundsService.SoundsLayout.TowerClick);

    private void ShowTowerInfoWindow()
    {
        PlayTowerClickSound();
        WindowsService.Instance.ShowWindow<TowerInfoWindow>(WindowShowType.Default).ShowExistTower(this);
    }

    private void UpdateLayout()
    {
        // Any other place leaves the model as it is.
        if (userTower.Place == UserTowerPlace.inStash)
        {
            DestroyLayout();
        }
        else if (userTower.Place == UserTowerPlace.inMap)
        {
            _towerBubbleView.SetPosition(userTower.Position);
            CreteLayout();
        }

        // Built shows the model and building hides it; none leaves it as it was.
        if (userTower.State != UserTowerState.none)
            Layout?.Owner.Active = userTower.State == UserTowerState.built;

        // From a random moment, so that the towers do not sweep in step.
        _animationLayout?.Animation?.Play(IdleAnimState, Rng.Value);
    }

    private void CreteLayout()
    {
        if (Layout is not null)
            return;

        // Set before the settings are tested, so a tower without a model still knows its slot and
        // can show its name.
        SlotView = metaView.SlotViews.GetValueOrDefault(userTower.SlotId);
        if (_towerVisualSettings is null)
            return;

        var pool = ResourceManager.PoolOf(_towerVisualSettings.TowerPrefabKey);
        Layout = pool.Take<TowerLayout>(metaView.MetaLayout.TowersContainer);
        Layout.TowerId = userTower.Id;
        (Layout.Owner.Position, Layout.Owner.EulerAngles) = (userTower.Position, userTower.Rotation);
        Layout.SetDestroyed(false);
        _animationLayout = Layout.AnimationLayout ?? Layout.Owner.Find<AnimationLayout>();
    }

    private void DestroyLayout()
    {
        // Brings the model to full size before the pool can hand it out again.
        _growth?.Complete();
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
        _animationLayout = null;
        SlotView = null;
        _waitingView.DestroyLayout();
    }

    private void TimingChanged()
    {
        // Off the map the slot's timer is not this tower's to refresh.
        if (userTower.Place == UserTowerPlace.inMap)
            TimingView?.Refresh(userTower, userTower.Position, OnTimingClick);
    }

    private void OnUserTowerUpdated()
    {
        // Read before UpdateLayout changes it. A tower going from building to built was hidden and
        // is now shown, so it grows; one that stays built does not.
        var wasSeen = Layout is { Owner.Active: true };
        UpdateLayout();
        if (!wasSeen && Layout is { Owner.Active: true })
            _growth = Layout.Owner.Grow();
    }

    private void OnTimingClick() => EventTimingClick?.Invoke(userTower.Id, true);
}
