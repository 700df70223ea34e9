using System.Globalization;

namespace Korvane.Application;

/// <summary>The one object through which the engine drives the game. It owns the overlays and the current scene.</summary>
public sealed partial class GameApplication(UiLayout uiLayout, SoundsLayout soundsLayout, GameSettings gameSettings) : Behaviour
{
    public const string CreateTimeKey = "CreateTime";

    private readonly ErrorContentView _errorContentView = new(uiLayout.ErrorLayout);
    private readonly NewVersionContentView _newVersionContentView = new(uiLayout.NewVersionLayout);
    private readonly NeedReloadContentView _needReloadContentView = new(uiLayout.NeedReloadContentLayout);
    private readonly ConnectionLostErrorContentView _connectionLostErrorContentView = new(uiLayout.ConnectionLostErrorLayout);
    private LoaderOpponentSearchView? _loaderOpponentSearch;
    private int? _onAppPauseTime;

    static GameApplication() => Runtime.OnReset(() => Current = null);

    public static GameApplication Instance => Current ?? throw new InvalidOperationException("The game is not running.");

    /// <summary>The instance, for code that can also run before start-up or after quit.</summary>
    public static GameApplication? Current { get; private set; }

    public static bool HasShowErrorShow => Instance._errorContentView.IsShow;

    public UiLayout UiLayout => uiLayout;

    public SoundsLayout SoundsLayout => soundsLayout;

    public GameSettings GameSettings => gameSettings;

    /// <summary>True until the base has been shown once; a restart does not set it again.</summary>
    public bool FirstMetaEnter { get; set; } = true;

    /// <summary>Set by every resume, for the base scene to synchronise with the server.</summary>
    public bool needReload { get; set; }

    /// <summary>Set by a resume after a long pause, for the base scene to report a new opening.</summary>
    public bool sendAppOpen { get; set; }

    private LoaderOpponentSearchView OpponentSearch =>
        _loaderOpponentSearch ?? throw new InvalidOperationException("The game has not been created.");

    /// <summary>Shows the error overlay; its buttons restart the game.</summary>
    public static void ShowError(string? title, string? errorText) => ShowError(title, errorText, Instance.ReInit);

    public static void ShowError(string? title, string? errorText, Action? callback) =>
        Instance._errorContentView.Show(title, errorText, callback);

    /// <summary>Shows the reconnection loader, which runs the callback after its delay.</summary>
    public static void ShowConnectionError(Action? callback) => Current?.UiLayout.ConnectionErrorLoaderLayout.Show(callback);

    public static void HideConnectionError() => Current?.UiLayout.ConnectionErrorLoaderLayout.Hide();

    /// <summary>Shows the connection-lost overlay, whose button runs the callback.</summary>
    public static void ShowConnectionError(string? errorText, Action? callback) =>
        Instance._connectionLostErrorContentView.Show(errorText, callback);

    public static void ShowNewVersion() => Instance._newVersionContentView.Show();

    public static void ShowNeedReload() => Instance._needReloadContentView.Show(Instance.ReInit);

    public void SendOpenAppEvent()
    {
        if (GameService.Instance.HasInit)
            StatisticEvents.AppOpened();
        StatisticAttributionEvents.TrySendRetentionEvent(GetCreateTime());
    }

    protected override void OnCreated()
    {
        Owner.SurviveSceneChanges();
        SetCurrentCulture(Thread.CurrentThread);
        SoundPlayer.Logging = false;
        if (FindMissingSettings(GameSettings) is { } missing)
        {
            Enabled = false;
            throw new NullReferenceException($"{missing} is null!!!");
        }

        Current = this;
        Screen.StayAwake = true;
        ScaleCanvas();
        Screen.Resized += ScaleCanvas;

        // These publish themselves.
        _ = new LoaderScene(UiLayout.LoaderScene);
        _ = new LoaderRequest(UiLayout.RequestLoader);
        _ = new BlockScreen(UiLayout.BlockScreen);
        _loaderOpponentSearch = new(UiLayout.LoaderOpponentSearchLayout);
        _ = new GameService(UiLayout, SoundsLayout);
    }

    protected override void OnStart()
    {
        needReload = false;
        ConfigService.Instance.NotificationCenter.AddObserver(OnStaticParametersData, ConfigEvents.StaticParameters);

        _errorContentView.Init();
        _connectionLostErrorContentView.Init();
        OpponentSearch.Init();
        _newVersionContentView.Init();
        _needReloadContentView.Init();

        GameService.Instance.Init();
        GameService.Instance.Start();
        LoaderScene.Show();
    }

    protected override void OnUpdate(float dt)
    {
        if (IsRestarting)
            return;

        OpponentSearch.Update(dt);
        GameService.Instance.Update(dt);

        // One that has failed to begin would fail again in every frame, until the player restarts.
        if (_hasSceneBegun)
            CurrentScene?.OnUpdate(dt);
    }

    protected override void OnLateUpdate(float dt)
    {
        Loading.IsUnderWay = UiLayout.LoaderScene.Owner.Active && (HttpTraffic.IsBusy || _switchesEnded != _switchesAsked);
        if (!IsRestarting)
            GameService.Instance.LateUpdate(dt);
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        StatisticService.Instance.OnApplicationFocus(hasFocus);
        GameService.Instance.OnApplicationFocus(hasFocus);
    }

    protected override void OnApplicationPause(bool pauseStatus)
    {
        var now = NetworkService.Instance.ServerTime;
        if (pauseStatus)
        {
            _onAppPauseTime = now;
        }
        else
        {
            needReload = true;
            sendAppOpen = now - _onAppPauseTime >= GameSettings.AppSettings.ReloadTimeOutSec;
            _onAppPauseTime = null;
            StatisticAttributionEvents.TrySendRetentionEvent(GetCreateTime());
        }

        StatisticService.Instance.OnApplicationPause(pauseStatus);
    }

    protected override void OnApplicationQuit()
    {
        Enabled = false;
        StopJobs();
        Screen.Resized -= ScaleCanvas;
        ConfigService.Instance.NotificationCenter.RemoveAllObserver(this);
        LeaveCurrentScene();
        GameService.Instance.TearDown();

        _errorContentView.Destroy();
        _connectionLostErrorContentView.Destroy();
        _loaderOpponentSearch?.Cleanup();
        _newVersionContentView.Cleanup();
        _needReloadContentView.Cleanup();
        Current = null;
    }

    // The settings are read from files, where any of them can be written as null.
    private static string? FindMissingSettings(GameSettings? settings) => settings switch
    {
        null => "GameSettings",
        { AppSettings: null } => "AppSettings",
        { NetworkSettings: null } => "NetworkSettings",
        { FxSurface: null } => "HitSettings",
        { HitIndicatorSettings: null } => "HitIndicatorSettings",
        { ShotSettings: null } => "ShotSettings",
        { TutorialSettings: null } => "TutorialSettings",
        { MetaVisualSettings: null } => "MetaVisualSettings",
        _ => null,
    };

    private static void SetCurrentCulture(Thread thread) =>
        thread.CurrentCulture = thread.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");

    /// <summary>The server time at which this was first asked on the device.</summary>
    private static int GetCreateTime()
    {
        if (!Preferences.Has(CreateTimeKey))
            Preferences.SetInt(CreateTimeKey, NetworkService.Instance.ServerTime);
        return Preferences.GetInt(CreateTimeKey);
    }

    private void ScaleCanvas() => UiUtils.UpdateCanvasScaler(UiLayout.CanvasScaler);

    private void OnStaticParametersData(Notification<ConfigEvents> notification) => LoaderScene.ShowRandomHints();
}
