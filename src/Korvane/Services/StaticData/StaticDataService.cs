/*
 * Creates the catalogues and passes its own life cycle on to them: Init, Cleanup and TearDown each
 * run through one array, in the order of that array. Callers reach a catalogue through its
 * property on the shared Instance, and catalogues use the same route to query each other, as a
 * perk tree does for abilities and helicopter levels.
 */
namespace Korvane.Services.StaticData;

/// <summary>Owns the read-only catalogues that the game-parameter document and the level files are parsed into.</summary>
public sealed class StaticDataService : Service<StaticDataService>
{
    private readonly Service[] _catalogues;

    /// <summary>
    /// Property initialisers run before the constructor's body, so the catalogues exist by the time
    /// the array collects them. A new catalogue needs a property and an entry here; without the
    /// entry it would not be initialised, cleaned up or torn down along with the others.
    /// </summary>
    public StaticDataService() =>
        _catalogues =
        [
            StaticParametersService, MapsService, HelicoptersService, ItemsService, ExchangesRateService, BoostersService,
            TowersService, BuildingsService, DwellingsService, EffectServices, PlayerLevelingService, AbilitiesService,
            GeneratorsService, AvatarService, PerksTreeService, TasksService, TutorialStaticService, DialoguesStaticService,
            VideoStaticService, ShopService, DifficultyService, LeaguesService, ConsumablesService, ItemDropTreesService,
        ];

    public StaticParametersService StaticParametersService { get; } = new();
    public MapsService MapsService { get; } = new();
    public HelicoptersService HelicoptersService { get; } = new();
    public ItemsService ItemsService { get; } = new();
    public ExchangesRateService ExchangesRateService { get; } = new();
    public BoostersService BoostersService { get; } = new();
    public TowersService TowersService { get; } = new();
    public BuildingsService BuildingsService { get; } = new();
    public DwellingsService DwellingsService { get; } = new();
    public EffectServices EffectServices { get; } = new();
    public PlayerLevelingService PlayerLevelingService { get; } = new();
    public AbilitiesService AbilitiesService { get; } = new();
    public GeneratorsService GeneratorsService { get; } = new();
    public AvatarService AvatarService { get; } = new();
    public PerksTreeService PerksTreeService { get; } = new();
    public TasksService TasksService { get; } = new();
    public TutorialStaticService TutorialStaticService { get; } = new();
    public DialoguesStaticService DialoguesStaticService { get; } = new();
    public VideoStaticService VideoStaticService { get; } = new();
    public ShopService ShopService { get; } = new();
    public DifficultyService DifficultyService { get; } = new();
    public LeaguesService LeaguesService { get; } = new();
    public ConsumablesService ConsumablesService { get; } = new();
    public ItemDropTreesService ItemDropTreesService { get; } = new();

    /// <summary>
    /// CleanupImpl leaves this value as it is.
    /// </summary>
    public int MinAppVersion { get; set; }

    protected override bool InitImpl()
    {
        // ShopService subscribes to the player's special offers during its Init, so
        // PlayerStateService must be available before this runs. An exception from one catalogue
        // ends the loop and leaves those after it uninitialised.
        Array.ForEach(_catalogues, catalogue => catalogue.Init());
        return true;
    }

    protected override void CleanupImpl() => Array.ForEach(_catalogues, catalogue => catalogue.Cleanup());

    /// <summary>
    /// Runs in the same order as Init, not in reverse.
    /// </summary>
    protected override void TearDownImpl() => Array.ForEach(_catalogues, catalogue => catalogue.TearDown());
}
