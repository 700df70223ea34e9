/*
 * Ties a player's building to its model, its spinner, its bubble and the timer of its slot. The
 * constructor looks up the slot's view, so the slot views must exist by then. Init subscribes to
 * the building and takes the model from a pool; Cleanup undoes both, and in between Update drives
 * the spinner and the bubble. OnClick tries finishing, then collecting, then a window, and stops
 * at the first that applies.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Production;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Meta.Views;

/// <summary>One of the player's buildings. A tap finishes its construction, collects what it made, or opens its window.</summary>
public sealed class BuildingView : IView<BuildingLayout?>
{
    private const float RoofHeight = 8;
    private const string MineType = "mine";

    private readonly SceneObject _container;
    private readonly WaitingView _waitingView;
    private readonly TimingView? _timingView;
    private readonly BuildingVisualSettings? _buildingVisualSettings;
    private readonly BuildingBubbleView _buildingBubbleView;

    public BuildingView(UserBuildingParameters userBuilding, IMetaView metaView)
    {
        var bubbles = metaView.GetHudLayout().TimingContainer;
        UserBuilding = userBuilding;
        SlotView = metaView.SlotViews[userBuilding.SlotId];
        _container = metaView.MetaLayout.BuildingsContainer;
        _buildingVisualSettings = VisualSettingsOf(userBuilding);
        _waitingView = new(bubbles, userBuilding);
        _timingView = metaView.GetTimingView(SlotView.UserSlot);
        _buildingBubbleView = new(bubbles, userBuilding.Position);
    }

    public UserBuildingParameters UserBuilding { get; }

    public BuildingLayout? Layout { get; private set; }

    public SlotView? SlotView { get; private set; }

    private static SoundsLayout Sounds => SoundsService.SoundsLayout;

    private BuildingParameters? Parameters => StaticDataService.Instance.BuildingsService.Buildings.Find(UserBuilding.BuildingId);

    public void Init()
    {
        _waitingView.Init();
        _buildingBubbleView.Init();
        _buildingBubbleView.UpdateVisualState(false);
        if (Parameters is { } parameters)
            _buildingBubbleView.UpdateName(parameters.VisualParameters?.Name);

        UserBuilding.EventUserBuildingUpdated += OnUserBuildingUpdated;
        CreateLayout();
        UserBuilding.EventTimingChanged += TimingChanged;
        // Called once by hand, so that a timing already running shows without waiting for the next
        // event.
        TimingChanged();
    }

    public void Cleanup()
    {
        UserBuilding.EventUserBuildingUpdated -= OnUserBuildingUpdated;
        UserBuilding.EventTimingChanged -= TimingChanged;
        DestroyLayout();
        _waitingView.Cleanup();
        _buildingBubbleView.Cleanup();
    }

    public void Update(float dt)
    {
        _waitingView.Update(dt);
        _buildingBubbleView.Update(dt);
    }

    public IGenerator? GetGenerator() => GeneratorBuildingService.Instance.GeneratorForBuildingId(UserBuilding.Id);

    public Vector3 GetPositionForGenerator() => UserBuilding.Position + Vector3.Up * RoofHeight;

    public void UpdateHasMoveCamera(bool hasMoveCamera) =>
        _buildingBubbleView.UpdateVisualState(hasMoveCamera && UserBuilding.State == UserTowerState.built);

    public void OnClick()
    {
        if (UserBuilding.Locked || _timingView is { AnimationPlay: true })
            return;
        // When TryFinish returns false the tap falls through: the state is not built, so no
        // generator is looked up and the window opens instead.
        if (UserBuilding.State == UserTowerState.building && UserBuilding.TryFinish(() => UserBuilding.Complete(null)))
            return;

        var generator = UserBuilding.State == UserTowerState.built ? GetGenerator() : null;
        // A locked generator swallows the tap, and not even the window opens.
        if (generator is { Locked: true })
            return;

        if (generator?.CanCollect() == true)
            Collect(generator);
        else
            ShowWindow();
    }

    internal static BuildingVisualSettings? VisualSettingsOf(UserBuildingParameters building) =>
        ResourceManager.FindSettings<BuildingVisualSettings>(building.GetStaticData().VisualParameters?.VisualKey);

    private static void PlayBuildingClickSound() => SoundsService.PlaySound(Sounds.BuildingClick);

    private void Collect(IGenerator generator)
    {
        var value = generator.GetCollectedValue();
        // Collect is not reached on the generator here, so it keeps what it holds and the player
        // only gets the warning.
        if (value <= 0)
        {
            SoundsService.PlaySound(Sounds.WarningSound);
            var text = LocalizationService.StringWithKey("code_ui_soft_currency_full");
            UiEffectsService.Instance.ShowTooltipText(GetPositionForGenerator(), text);
            return;
        }

        if (UserBuilding.BuildingType == MineType)
            StatisticEvents.OilDerrickSoftCollected(generator.ItemType, generator.ItemValue);
        SoundsService.PlaySound(Sounds.GeneratorCollect);
        UiEffectsService.Instance.SoftCollectComplete(UserBuilding.Position, value);
        // Comes last, so that the statistics and the effect above use the amounts from before
        // collecting.
        generator.Collect(null);
    }

    private void ShowWindow()
    {
        PlayBuildingClickSound();
        var windows = WindowsService.Instance;
        // Without parameters, or with an action that has no case here, the tap makes only the
        // click sound.
        switch (Parameters?.Action)
        {
            case BuildingAction.ShowMine:
                windows.ShowWindow<BuildingSoftProductionWindow>(WindowShowType.Default, this);
                break;
            case BuildingAction.ShowMain:
                windows.ShowWindow<TasksWindow>(WindowShowType.Default);
                break;
            case BuildingAction.ShowHangar:
                windows.ShowWindow<HangarWindow>(WindowShowType.Default);
                break;
            case BuildingAction.ShowWorkshop:
                windows.ShowWindow<BuildingFuelProductionWindow>(WindowShowType.Default, this);
                break;
        }
    }

    private void CreateLayout()
    {
        // Makes the method harmless to repeat, which OnUserBuildingUpdated relies on: an update
        // creates a missing model but leaves an existing one where it stands. Without visual
        // settings there is no model, and the slot stays visible.
        if (Layout is not null || _buildingVisualSettings is null)
            return;

        Layout = ResourceManager.PoolOf(_buildingVisualSettings.BuildingPrefabKey).Take<BuildingLayout>(_container);
        // TouchView reads this id from the model that was hit. A pooled model may still carry the
        // id of an earlier building, so it is set on each take.
        Layout.BuildingId = UserBuilding.Id;
        (Layout.Owner.Position, Layout.Owner.EulerAngles) = (UserBuilding.Position, UserBuilding.Rotation);
        // Also switches the scaffold off, which a pooled model may have kept from
        // SetConstruct(true).
        Layout.SetDestroyed(false);
        SlotView?.HideSlot();
    }

    private void DestroyLayout()
    {
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
        SlotView = null;
        // Cleanup of the waiting view only unsubscribes, so its spinner has to be given back here.
        _waitingView.DestroyLayout();
    }

    /// <summary>
    /// The timer is handed OnClick, so it can run the same steps as a tap on the model.
    /// </summary>
    private void TimingChanged() => _timingView?.Refresh(UserBuilding, UserBuilding.Position, OnClick);

    private void OnUserBuildingUpdated() => CreateLayout();
}
