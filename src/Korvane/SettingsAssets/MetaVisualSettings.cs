/*
 * Plain values, grouped by the window or effect they tune: screen switching, collected items, the
 * carousel, opponent search, building and explosion, tickets, league changes, tooltips and
 * rewards. Nothing here checks or relates them, so a value that is left out is zero, and a zero
 * delay is no wait at all. Only the stopping curve has a default of its own.
 */
using System.Text.Json.Serialization;

namespace Korvane.SettingsAssets;

/// <summary>How the base and its windows move. Delays are in seconds, and a vector is a range from X to Y.</summary>
public sealed class MetaVisualSettings : SettingsAsset
{
    public float SwitchAnimationDelay { get; init; }
    /// <summary>
    /// A squared length, to be compared with a squared distance: a limit of 10 units is stored as
    /// 100.
    /// </summary>
    public float SwitchClickThresholdSqr { get; init; }

    public int CollectEffectCount { get; init; }
    /// <summary>
    /// A range of distances and not an offset on two axes: (50, 80) means from 50 to 80.
    /// </summary>
    public Vector2 CollectEffectDropDistance { get; init; }
    public Vector2 CollectEffectDropDelay { get; init; }
    public Vector2 CollectEffectWaitDelay { get; init; }
    public Vector2 CollectEffectFlyDelay { get; init; }

    public float CarouselSwapDelay { get; init; }
    public float CarouselSwapThreshold { get; init; }

    public float MinSearchingDelayOpponent { get; init; }
    public float DelayBetweenOpponent { get; init; }
    public float DelayStoppingOpponent { get; init; }
    /// <summary>
    /// Not part of the JSON. Until code assigns another curve, it runs straight from (0, 0) to (1,
    /// 1), so half the time gives half the way.
    /// </summary>
    [JsonIgnore] public Curve CurveStoppingOpponent { get; set; } = Curve.Linear((0, 0), (1, 1));
    public float DelayToStartBattle { get; init; }

    public float ConstructDelay { get; init; }
    public float ExplodeSpeed { get; init; }
    public float ExplodeAmplitude { get; init; }
    public float ExplodeFrequency { get; init; }
    public float ExplodeDecay { get; init; }
    public float ExplodeShakeFactor { get; init; }

    public float ExtraTicketShowingDelay { get; init; }
    public float ExtraTicketShowPredictDelay { get; init; }
    public float ExtraTicketProgressDelay { get; init; }
    public float ExtraTicketPauseDelay { get; init; }

    public float LeagueChangePositionStartDelay { get; init; }
    /// <summary>
    /// A scale, unlike the delays around it.
    /// </summary>
    public float LeagueChangePositionScaleValue { get; init; }
    public float LeagueChangePositionScaleInDelay { get; init; }
    public float LeagueChangePositionScrollDelay { get; init; }
    public float LeagueChangePositionFlyDelay { get; init; }
    public float LeagueChangePositionScaleOutDelay { get; init; }

    public float BonusCaseHideDelay { get; init; }

    public float TooltipHorizontalOffset { get; init; }
    public float TooltipVerticalOffset { get; init; }
    public float TooltipBoarderOffset { get; init; }
    public float TooltipShowDelay { get; init; }

    public float RewardShowingDelay { get; init; }
    public float RewardShowProgressDelay { get; init; }
    public float RewardProgressDelay { get; init; }
    public float RewardHideDelay { get; init; }
    public float RewardCollectDelay { get; init; }

    public float RewardScreedOpeningDelay { get; init; }
    public float RewardScreedChangeToFullRewardDelay { get; init; }
    public float RewardScreedShowingFullRewardDelay { get; init; }
    public float RewardScreedPauseToClose { get; init; }
}
