/*
 * Builds the services in the constructor, then drives them through three separate orders for Init,
 * Cleanup and TearDown, and ticks some of them each frame through Update and LateUpdate. Services
 * find one another through their static Instance, so the order of construction and of each list is
 * part of the behaviour. A new service has to be constructed here and added to the lists, plus
 * Update or LateUpdate if it needs ticking.
 */
using Korvane.Play.Battles;
using Korvane.Play.Views;

namespace Korvane.Services;

/// <summary>The composition root: the only code that constructs, initialises, ticks and ends the top-level services.</summary>
public sealed partial class GameService : Service<GameService>
{
    // Each service publishes itself, and can reach only those constructed before it.
    public GameService(UiLayout uiLayout, SoundsLayout soundsLayout)
    {
        // Takes its settings from GameApplication, whose Instance and GameSettings must therefore
        // exist before this constructor runs.
        _ = new QualityService(GameApplication.Instance.GameSettings.QualitySettings);
        _ = new ViewService();
        _ = new FxService();
        _ = new HighlightService();
        _ = new FogOfWarService();
        _ = new WindowsService(uiLayout);
        _ = new LocalizationService();
        _ = new NetworkService();
        _ = new StatisticService();
        _ = new MailService();
        _ = new BuildersService();
        _ = new AuthenticationService();
        _ = new ConfigService();
        _ = new PlayerStateService();
        _ = new StaticDataService();
        _ = new BattlesService();
        _ = new CommandService();
        _ = new TouchService();
        _ = new SchedulerService();
        _ = new GeneratorBuildingService();
        _ = new LocalNotificationService();
        _ = new AbilityService();
        _ = new EffectService();
        _ = new TooltipsService(uiLayout);
        _ = new TutorialService();
        _ = new UserTasksService();
        _ = new GameSettingsService();
        // GameSettingsService reads the mixer from SoundsService.SoundsLayout in its own Init,
        // which comes long before this service's Init. The layout must therefore be available from
        // construction on.
        _ = new SoundsService(soundsLayout);
        _ = new UiEffectsService(uiLayout);
        _ = new UiNotificationService();
    }

    public bool HasInit => IsInit;

    // The order decides who hears a section of a document first: the observer added last.
    internal static Service[] InitOrder =>
    [
        QualityService.Instance, GameSettingsService.Instance, ViewService.Instance, FxService.Instance,
        HighlightService.Instance, FogOfWarService.Instance, WindowsService.Instance, LocalizationService.Instance,
        NetworkService.Instance, StatisticService.Instance, MailService.Instance, BuildersService.Instance,
        CommandService.Instance, ConfigService.Instance, PlayerStateService.Instance, StaticDataService.Instance,
        BattlesService.Instance, TouchService.Instance, SchedulerService.Instance, GeneratorBuildingService.Instance,
        AuthenticationService.Instance, LocalNotificationService.Instance, AbilityService.Instance, EffectService.Instance,
        TooltipsService.Instance, TutorialService.Instance, UserTasksService.Instance, SoundsService.Instance,
        UiEffectsService.Instance, UiNotificationService.Instance,
    ];

    /// <summary>
    /// Not the reverse of InitOrder. QualityService, initialised first, does go last, but player
    /// state, configuration and network are cleaned up in that order, after the windows. Like the
    /// other two lists, this is a property that builds a new array from the current instances at
    /// each read.
    /// </summary>
    internal static Service[] CleanupOrder =>
    [
        GameSettingsService.Instance, ViewService.Instance, FxService.Instance, HighlightService.Instance,
        FogOfWarService.Instance, LocalizationService.Instance, StaticDataService.Instance, TutorialService.Instance,
        BattlesService.Instance, TouchService.Instance, SchedulerService.Instance, GeneratorBuildingService.Instance,
        StatisticService.Instance, MailService.Instance, BuildersService.Instance, CommandService.Instance,
        AuthenticationService.Instance, WindowsService.Instance, PlayerStateService.Instance, ConfigService.Instance,
        NetworkService.Instance, LocalNotificationService.Instance, AbilityService.Instance, EffectService.Instance,
        TooltipsService.Instance, UserTasksService.Instance, SoundsService.Instance, UiEffectsService.Instance,
        UiNotificationService.Instance, QualityService.Instance,
    ];

    // The window manager stays: the others still take their windows off its queue as they go.
    internal static Service[] TearDownOrder =>
    [
        GameSettingsService.Instance, ViewService.Instance, FxService.Instance, HighlightService.Instance,
        FogOfWarService.Instance, LocalizationService.Instance, BattlesService.Instance, TouchService.Instance,
        GeneratorBuildingService.Instance, SchedulerService.Instance, StaticDataService.Instance, StatisticService.Instance,
        MailService.Instance, BuildersService.Instance, CommandService.Instance, TutorialService.Instance,
        AuthenticationService.Instance, PlayerStateService.Instance, ConfigService.Instance, NetworkService.Instance,
        LocalNotificationService.Instance, AbilityService.Instance, EffectService.Instance, TooltipsService.Instance,
        UserTasksService.Instance, SoundsService.Instance, UiEffectsService.Instance, UiNotificationService.Instance,
        QualityService.Instance,
    ];

    /// <summary>
    /// The ticks run in a fixed order, touch input first. There is no IsInit test here, unlike in
    /// OnApplicationFocus, so the caller must not tick before the services are ready.
    /// </summary>
    public void Update(float dt)
    {
        TouchService.Instance.Update(dt);
        StatisticService.Instance.Update(dt);
        MailService.Instance.Update(dt);
        SchedulerService.Instance.Update(dt);
        BuildersService.Instance.Update(dt);
        WindowsService.Instance.Update(dt);
        ViewService.Instance.Update(dt);
        FxService.Instance.Update(dt);
        TooltipsService.Instance.Update(dt);
        UserTasksService.Instance.Update(dt);
        // This service is in neither the constructor nor the order lists, so its Instance must
        // have been set some other way before the first tick.
        UserLeagueService.Instance.Update(dt);
        StaticDataService.Instance.ShopService.Update(dt);
        PlayerStateService.Instance.Update(dt);
        // Comes last so that it works on the state left by all the ticks above, including windows
        // they opened or closed in this frame.
        WindowsService.Instance.SyncWindowsScheduler();
    }

    public void LateUpdate(float dt)
    {
        UiEffectsService.Instance.Update(dt);
        HighlightService.Instance.Update();
        FogOfWarService.Instance.Update();
    }

    public void OnApplicationFocus(bool hasFocus)
    {
        // A focus change that arrives while IsInit is false is dropped, not kept for later.
        if (IsInit)
            LocalNotificationService.Instance.OnApplicationFocus(hasFocus);
    }

    protected override bool InitImpl()
    {
        // The services' own results are not looked at, so this reports true unless one of them
        // throws, which also leaves those after it uninitialised.
        foreach (var service in InitOrder)
            service.Init();
        return true;
    }

    protected override void CleanupImpl()
    {
        foreach (var service in CleanupOrder)
            service.Cleanup();
    }

    protected override void TearDownImpl()
    {
        // Covers 29 of the 30 services constructed above; WindowsService is the one left out.
        foreach (var service in TearDownOrder)
            service.TearDown();
    }
}
