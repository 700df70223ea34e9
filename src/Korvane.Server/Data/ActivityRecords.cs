/*
 * Holds the shapes of the parameter files on difficulties, tasks, leagues, the tutorial, avatars
 * and offers, and of the static parameters. GameData reads them once at the start and indexes most
 * lists by id in a Catalogue. A default value marks a key that a file may leave out.
 */
namespace Korvane.Server.Data;

internal sealed record StaticParameters(
    int FinishNowFreeBorder,
    int MaxConcurrentBuildings,
    int ChestCost,
    int BattleTtlSec,
    int LowDefenceRate,
    int HighDefenceRate,
    int BaseSoftCurrencyRewardForWin,
    float SoftCurrencyLevelMultiplier,
    int BaseHelicopterExperienceRewardForWin,
    float HelicopterExperienceLevelMultiplier,
    int BaseTargetHelicopterPower,
    float TargetHelicopterPowerPerLevelMult);

internal sealed record DifficultyRecord(
    int Difficulty,
    float WinRewardCoefficient,
    int EfficiencyPenalty = 0,
    int LeagueGeneratorAmount = 0)
{
    public IReadOnlyList<ExpectedReward> ExpectedRewards { get; init; } = [];
}

internal sealed record ExpectedReward(string ItemId, int Min, int Max);

internal sealed record TasksRecord(IReadOnlyList<TaskSlotRecord> TaskSlots, IReadOnlyList<TaskRecord> Tasks);

/// <summary>
/// As a Tier it carries a range of player levels. GameData also keeps the slots by Id, so two slots
/// with one Id stop the start.
/// </summary>
internal sealed record TaskSlotRecord(
    string Id,
    string TaskDropTreeId,
    int GenerationTimeMin,
    int GenerationIncrementMin = 0) : Tier;

/// <param name="Pool">The slots whose drop tree has this name draw the task.</param>
internal sealed record TaskRecord(string Id, string Pool, int ReputationAward, TaskGoal Goal) : Tier;

/// <param name="Difficulty">The lowest difficulty that counts.</param>
internal sealed record TaskGoal(Counter Counter, int Count, string? HelicopterType = null, int Difficulty = 0);

internal enum Counter
{
    Raids,
    Wins,
    LeagueRaids,
    Flights,
    AbilitiesUsed,
    TowersDestroyed,
    DwellingsDestroyed,
    TowersBuilt,
    TowersUpgraded,
    SlotsUnlocked,
    PerksResearched,
    HelicopterUpgrades,
    Stars,
}

/// <summary>
/// GameData keeps this whole record as LeagueRules and indexes the same LeagueRecord objects by id
/// as Leagues.
/// </summary>
internal sealed record LeaguesRecord(
    int DefaultContestDuration,
    string TicketItem,
    string LeaguesStarterItem,
    int DefaultTicketsAmount,
    string GeneratorTicketItem,
    float WinMoneyExpCoefficient,
    int RewardStarsDefencePerHelicopter,
    int RewardStarsForBattle,
    IReadOnlyList<LeagueRecord> Leagues);

/// <param name="ContestDurationMin">In seconds, despite its name.</param>
internal sealed record LeagueRecord(
    string Id,
    string? PrevLeagueId = null,
    string? NextLeagueId = null,
    int ContestDurationMin = 0,
    int UpgradePlayersCount = 0,
    int DowngradePlayersCount = 0,
    FirstEnterReward? FirstEnterReward = null)
{
    /// <summary>
    /// Bundle.With changes the bundle it is called on, so add this to a new Bundle and never add to
    /// it: the record is shared.
    /// </summary>
    public Bundle DailyReward { get; init; } = [];

    public IReadOnlyList<int> GeneratorLevels { get; init; } = [];
}

internal sealed record FirstEnterReward(string? DropId = null);

/// <summary>
/// GameData casts the number to Act unchecked, so 3 means Act.SecondFlight. Inserting or moving a
/// member of Act would shift what the data refers to.
/// </summary>
internal sealed record ActRecord(int TutorialActId)
{
    public ActTargets Battle { get; init; } = new();

    public ActTargets Meta { get; init; } = new();
}

internal sealed record ActTargets(string BotId = "", string HelicopterId = "", string TowerId = "", int SlotId = 0);

internal sealed record NamedRecord(string Id);

internal sealed record OffersRecord(IReadOnlyList<NamedRecord> Offers);
