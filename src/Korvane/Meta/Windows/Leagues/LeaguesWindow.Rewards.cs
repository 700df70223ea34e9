/*
 * Shows the daily reward of the league on view and collects it. UpdateRewards redraws it after a
 * turn of the carousel, a change in the collectable rewards or the answer to a collection. It
 * depends on _league, which the window's main part sets.
 */
namespace Korvane.Meta.Windows.Leagues;

// The daily reward.
public sealed partial class LeaguesWindow
{
    /// <summary>
    /// False as well before a league has been picked.
    /// </summary>
    private bool ViewsOwnLeague => _league is not null && _league.Id == UserLeague.LeagueConfigId;

    /// <summary>Only the first item of the reward is shown.</summary>
    private (string? ItemId, int Amount) DailyReward =>
        _league?.DailyReward.FirstOrDefault() is { } first ? (first.Key, first.Value) : default;

    private void OnCollectableRewardChanged(List<string> removeRewards, List<string> addRewards) => UpdateRewards();

    private void UpdateRewards()
    {
        Layout.RewardTexts.SetText(DailyReward.Amount.ToString());

        // The reward is looked up by one shared key, not by league, so without the ownership test
        // it would seem collectable on every league's page.
        var waits = ViewsOwnLeague && UserCollectableRewardsService.Instance.HasCollectableReward(StaticItems.DailyLeagueReward);
        Layout.RewardAvailable.Active = ViewsOwnLeague;
        Layout.RewardUnavailable.Active = !ViewsOwnLeague;
        Layout.RewardAvailableCollectable.Active = waits;
        Layout.CollectButton.Owner.Active = waits;
    }

    /// <summary>
    /// Reads the reward of _league, so OnShow calls it after OnLeagueChange.
    /// </summary>
    private void SubscribeRewardTooltips()
    {
        var item = UserItemsService.Instance.ItemForType(DailyReward.ItemId);
        foreach (var button in Layout.DailyRewardTooltipButtons)
            TooltipsService.Instance.SubscribeItemTooltip(button, item);
    }

    private void OnCollectClick()
    {
        // The flight starts first, so that the plate counts up with it instead of jumping at the answer.
        UiEffectsService.Instance.ReputationCollectComplete(
            Layout.DailyRewardButton.Owner.Position,
            Layout.LeagueItemsPlateLayout.ReputationValueText.Owner.Position,
            DailyReward.Amount);

        NetworkService.Instance.CollectReward(StaticItems.DailyLeagueReward, Answers.BlockUntilAnswer(OnCollected));
    }

    private void OnCollected(INetworkResponse response)
    {
        // The window may have closed before the answer came. The layout is then left alone, but
        // the collection is still reported.
        if (IsOpen)
            UpdateRewards();
        StatisticEvents.LeaguesResourcesCollected(CollectableRewardParameters.Parse(response.DataAsJson).Items);
    }
}
