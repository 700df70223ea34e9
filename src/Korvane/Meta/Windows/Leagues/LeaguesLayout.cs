/*
 * Holds the controls that LeaguesWindow fills and switches. Several groups of containers share a
 * place in the window, and LeaguesWindow.UpdateState picks among them by the LeagueState of the
 * league on view. The rest is driven by the reward code, the timers and the nested views for
 * carousel, plate and table.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Leagues;

public sealed class LeaguesLayout : Behaviour
{
    public required Button BackButton { get; init; }
    public required LeagueItemsPlateLayout LeagueItemsPlateLayout { get; init; }
    public required CarouselLayout CarouselLayout { get; init; }
    /// <summary>
    /// On for the player's own league, while its counterpart below is on for the others.
    /// </summary>
    public required SceneObject LeagueNameAvailable { get; init; }
    public required SceneObject LeagueNameUnavailable { get; init; }

    /// <summary>
    /// They all receive the same amount.
    /// </summary>
    public required IReadOnlyList<Label> RewardTexts { get; init; }
    public required SceneObject RewardAvailable { get; init; }
    public required SceneObject RewardAvailableCollectable { get; init; }
    public required SceneObject RewardUnavailable { get; init; }

    /// <summary>
    /// Shown for both Next and NextReward.
    /// </summary>
    public required SceneObject NextLeagueProgressContainer { get; init; }
    public required SceneObject CurrentLeagueProgressContainer { get; init; }
    public required SceneObject CompleteLeagueProgressContainer { get; init; }
    /// <summary>
    /// Needs a start that is still ahead, besides the NotAvailable state.
    /// </summary>
    public required SceneObject NotAvailableLeagueProgressContainer { get; init; }
    public required SceneObject NotAvailableLeagueToUserContainer { get; init; }
    public required Label LeaguePassText { get; init; }
    public required Label CurrentLeagueTime { get; init; }
    /// <summary>
    /// Fills from 0 to 1 as the season runs out.
    /// </summary>
    public required Slider CurrentLeagueProgress { get; init; }
    public required Label NotAvailableLeagueTime { get; init; }
    public required Slider NotAvailableLeagueProgress { get; init; }

    public required Button PlayButton { get; init; }
    public required Button CollectButton { get; init; }

    /// <summary>Collects as well, so it belongs inside <see cref="RewardAvailableCollectable"/>.</summary>
    public required Button DailyRewardButton { get; init; }

    /// <summary>
    /// Their tooltips are attached when the window shows and removed when it hides.
    /// </summary>
    public required IReadOnlyList<Button> DailyRewardTooltipButtons { get; init; }

    public required LeaguePlayersLayout LeaguePlayersLayout { get; init; }

    /// <summary>Stands in for the table, behind whatever is shown in its place.</summary>
    public required SceneObject LeaguesBack { get; init; }

    public required SceneObject CurrentLeagueContainer { get; init; }
    public required SceneObject CompleteLeagueContainer { get; init; }
    public required Image CompleteLeagueIcon { get; init; }
    public required SceneObject NotAvailableLeagueContainer { get; init; }
    /// <summary>
    /// Shown for Next, and in place of the chest image when the league has no DropId.
    /// </summary>
    public required SceneObject LeagueLockedContainer { get; init; }
    public required TargetImage NextLeagueRewardImage { get; init; }
}
