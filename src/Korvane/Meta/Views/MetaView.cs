/*
 * Sets up the base scene, runs it each frame and takes it down. Init finds the layout, turns on
 * the fog, then makes the HUD, the objects, the touch handling and the camera, and after that
 * subscribes to the services. Update passes the frame time to the camera, touch and object views,
 * but stops as soon as the server has asked for a new version or a reload. Cleanup undoes the
 * setup, and its Unsubscribe must mirror Subscribe line by line.
 */
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Meta.Views;

/// <summary>Owns everything that the base shows: the HUD, the camera, and a view for each of the player's objects.</summary>
public partial class MetaView : IMetaView, IView
{
    private readonly TouchView _touchView = new();
    private MetaLayout? _metaLayout;
    private bool _isInit;
    /// <summary>
    /// Latches for the two overlays: once set, they hold Update back until Init or Cleanup resets
    /// them.
    /// </summary>
    private bool _needUpdateApplicationFromStore;
    private bool _needReload;

    /// <summary>
    /// Throws before the first Init instead of handing out null.
    /// </summary>
    public MetaLayout MetaLayout => _metaLayout ?? throw NotInitialised();

    public MetaHudView MetaHud { get => field ?? throw NotInitialised(); protected set; }

    public CameraView CameraView { get => field ?? throw NotInitialised(); private set; }

    protected static PlayerStateService Player => PlayerStateService.Instance;

    public virtual void Init()
    {
        _needUpdateApplicationFromStore = false;
        _needReload = false;
        _isInit = true;
        _metaLayout = SceneLoader.Find<MetaLayout>();
        ShowFog();
        // The HUD comes before the objects, because slots, towers and timers are given its
        // TimingContainer when they are constructed.
        CreateMetaHudView();
        CreateObjects();
        CreateTouch();
        CreateCamera();
        // These lambdas cannot be taken off again. They belong to the camera view that
        // CreateCamera has just made, so a new Init starts without them.
        CameraView.EventBeginTouch += () => UpdateHasMoveCamera(true);
        CameraView.EventEndTouch += () => UpdateHasMoveCamera(false);
        Subscribe();

        // Either overlay keeps the league window away. LeagueBattleStart then stays set, so a
        // later Init can still show it.
        if (!CheckNeedUpdateFromStore() && !CheckNeedReload())
            ShowLeagueAfterBattle();
    }

    public void Update(float dt)
    {
        // The checks stop at the first that is true, so no reload is asked for while the new
        // version overlay holds the base.
        if (!_isInit || CheckNeedUpdateFromStore() || CheckNeedReload())
            return;

        CameraView.Update(dt);
        _touchView.Update(dt);
        UpdateObjects(dt);
        if (_isConstruct)
            UpdateConstruct(dt);
        WindowsService.Instance.ShowNextWindow(WindowQueueTaskTypes.ShowInMetaScene);
    }

    public virtual void Cleanup()
    {
        // From here on Update returns at once.
        _isInit = false;
        _needUpdateApplicationFromStore = false;
        _needReload = false;
        FogOfWarService.Instance.Cleanup();
        Log.Guard(CameraView.Cleanup);
        RemoveTouch();
        Log.Guard(RemoveObjects);
        Unsubscribe();
    }

    public void OnLoadingComplete() => MetaHud.TryShowNotifierExtraTickets();

    public MetaHudLayout GetHudLayout() => MetaHud.Layout;

    public void SetTowerModel(SlotView slotView) => MetaHud.SetTowerMode(slotView);

    public virtual void HideTowerMode() => MetaHud.HideTowerMode();

    public void SetCameraPosition(Vector3 position) => CameraView.SetPosition(position, smooth: true);

    /// <summary>
    /// Does nothing before Init, when there is no layout to switch.
    /// </summary>
    internal void SetMusic(bool isPlaying) => _metaLayout?.Music.Active = isPlaying;

    protected virtual void CreateMetaHudView() => MetaHud = WindowsService.Instance.SetHud<MetaHudView>();

    protected virtual void CreateCamera()
    {
        CameraView = new(MetaLayout.CameraLayout, MetaLayout.CameraSettings);
        CameraView.Init();
    }

    protected virtual void PlayerLevelUp()
    {
        StatisticEvents.BaseLevelUp(Player.UserService.Level);
        WindowsService.Instance.ShowWindow<PlayerLevelUpWindow>(WindowShowType.Default);
        UserTasksService.Instance.UpdateTasks(null);
    }

    private static InvalidOperationException NotInitialised() => new("The base has not been set up.");

    private static void ShowFog()
    {
        if (Camera.Main is not { } camera || SceneLoader.Find<FogOfWarLayout>() is not { } fog)
            throw new InvalidOperationException("The base scene needs a camera and a fog of war.");

        FogOfWarService.Instance.SetRenderContext(camera, fog);
        FogOfWarService.Instance.TurnOnFog();
    }

    private static void ShowLeagueAfterBattle()
    {
        var league = Player.UserLeagueService;
        if (league.LeagueBattleStart && league.LeagueAvailable())
            WindowsService.Instance.ShowWindow<LeaguesWindow>(WindowShowType.Default);
        // Cleared even when the league is not available, so the window does not turn up later for
        // an old battle.
        league.LeagueBattleStart = false;
    }

    /// <summary>Shows an overlay the first time that the server asks for it, and is true from then on.</summary>
    private static bool ShowOnce(bool isAsked, ref bool isShown, Action show)
    {
        if (isAsked && !isShown)
        {
            // Set before the call, and kept when the server's request goes away: asked in one
            // frame and not in the next still gives true in both.
            isShown = true;
            show();
        }

        return isShown;
    }

    private bool CheckNeedUpdateFromStore() => ShowOnce(
        NetworkService.Instance.NeedUpdateApplicationFromStore,
        ref _needUpdateApplicationFromStore,
        GameApplication.ShowNewVersion);

    private bool CheckNeedReload() =>
        ShowOnce(NetworkService.Instance.NeedReloadApplication, ref _needReload, GameApplication.ShowNeedReload);

    private void Subscribe()
    {
        // The services are shared and can outlive this view. A handler left on them would go on
        // making views for a base that is gone.
        Player.UserTowersService.EventUserTowerCreated += CreateTower;
        Player.UserTowersService.EventUserTowerRemoved += RemoveTower;
        Player.UserBuildingsService.EventUserBuildingCreated += CreateBuilding;
        Player.UserBuildingsService.EventUserBuildingRemoved += RemoveBuilding;
        GeneratorBuildingService.Instance.EventGeneratorCreated += CreateGenerator;
        GeneratorBuildingService.Instance.EventGeneratorRemoved += RemoveGenerator;
        Player.UserService.EventUserLevelUp += PlayerLevelUp;
    }

    private void Unsubscribe()
    {
        Player.UserTowersService.EventUserTowerCreated -= CreateTower;
        Player.UserTowersService.EventUserTowerRemoved -= RemoveTower;
        Player.UserBuildingsService.EventUserBuildingCreated -= CreateBuilding;
        Player.UserBuildingsService.EventUserBuildingRemoved -= RemoveBuilding;
        GeneratorBuildingService.Instance.EventGeneratorCreated -= CreateGenerator;
        GeneratorBuildingService.Instance.EventGeneratorRemoved -= RemoveGenerator;
        Player.UserService.EventUserLevelUp -= PlayerLevelUp;
    }
}
