namespace Korvane.Server.Data;

/// <summary>What an account owns before the first act of the tutorial.</summary>
internal sealed record StartingAccount(
    string AvatarId,
    int MapId,
    IReadOnlyList<int> Blocks,
    IReadOnlyList<int> Slots,
    IReadOnlyList<Placement> Buildings,
    IReadOnlyList<Placement> Towers,
    Bundle Items);

/// <param name="Layouts">The bots whose maps, buildings and tower slots the opponents borrow.</param>
/// <param name="Difficulties">One entry for each difficulty, from 0.</param>
/// <param name="Leagues">One entry for each league, from the lowest.</param>
internal sealed record OpponentRules(
    IReadOnlyList<string> Layouts,
    IReadOnlyList<OpponentScale> Difficulties,
    IReadOnlyList<OpponentScale> Leagues,
    IReadOnlyList<string> Names);

/// <param name="Towers">The number of towers at level 1.</param>
/// <param name="LevelOffset">The opponent's level, relative to the player's.</param>
/// <param name="LeastLevel">The opponent's least level, whatever the player's.</param>
internal sealed record OpponentScale(int Towers, double TowersPerLevel, int LevelOffset = 0, int LeastLevel = 1);

/// <param name="RestorePeriodSec">How often the tickets and the daily reward come back.</param>
/// <param name="BestRivalShare">For each league from the lowest: the best rival's share of the stars on offer.</param>
/// <param name="ChampionReward">For the first place in the top league.</param>
internal sealed record SeasonRules(
    int BucketSize,
    int RestorePeriodSec,
    int AttackPeriodSec,
    IReadOnlyList<double> BestRivalShare,
    Bundle ChampionReward,
    Bundle PromotionReward,
    Bundle StayReward,
    Bundle RelegationReward);

internal sealed record OfferSchedule(string Id, int PlayerLevel, int DurationSec, int PauseSec);

/// <summary>A letter for each player who reaches a level. Its texts are "{Id}_caption" and "{Id}_text".</summary>
internal sealed record LetterRecord(string Id, int PlayerLevel, Bundle? Rewards = null);

/// <param name="TaskId">The task that the third flight completes.</param>
/// <param name="PartingGift">The least that an account holds when the tutorial ends.</param>
internal sealed record TutorialRules(string TaskId, Bundle PartingGift);
