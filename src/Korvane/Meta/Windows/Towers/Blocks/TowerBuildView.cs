/*
 * Decides what the player sees where a tower can be built or upgraded. ShowBuild and ShowUpgrade
 * first ask Unlocks whether the level requirement is met, then let Offer bring out the button with
 * its price, and finally add the tower count or the build time. A check that fails puts its own
 * reason on show and ends the chain. Between Init and Cleanup the view listens for changes to the
 * player's items, so that the prices stay up to date.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Towers;

public sealed class TowerBuildLayout : Behaviour
{
    public required ButtonBuyLayout BuildButton { get; init; }
    public required ButtonBuyLayout UpgradeButtom { get; init; }
    public required SceneObject TimeObject { get; init; }
    public required Label TimeValue { get; init; }
    public required SceneObject BuildTowersLimitProgressObject { get; init; }
    public required Label BuildTowersLimitProgressValue { get; init; }
    public required SceneObject BuildTowersLimitMaxObject { get; init; }
    public required Label BuildTowersLimitMaxValue { get; init; }
    public required SceneObject BuildersLimitObject { get; init; }
    public required Label BuildersLimitValue { get; init; }
    public required SceneObject LevelRequiredObject { get; init; }
    public required Label LevelRequiredLevel { get; init; }
    public required SceneObject MaxLevelObject { get; init; }
}

/// <summary>The build or upgrade button with its price, or the reason why there is none to press.</summary>
public sealed class TowerBuildView : IView<TowerBuildLayout>
{
    public TowerBuildView(TowerBuildLayout layout)
    {
        Layout = layout;
        SceneObject[] parts =
        [
            layout.BuildTowersLimitProgressObject, layout.BuildTowersLimitMaxObject, layout.BuildersLimitObject,
            layout.BuildButton.Owner, layout.UpgradeButtom.Owner, layout.TimeObject,
            layout.LevelRequiredObject, layout.MaxLevelObject,
        ];
        // The Show methods only switch parts on, and nothing but this constructor switches them
        // off. A view therefore starts with no part showing.
        foreach (var part in parts)
            part.Active = false;
        layout.BuildButton.Button.Interactable = layout.UpgradeButtom.Button.Interactable = true;
    }

    public TowerBuildLayout Layout { get; }

    public void Init() => UserItemsService.Instance.EventUserItemsUpdated += UserItemsUpdated;

    public void Update(float dt) { }

    /// <summary>
    /// Balances Init. Without it the service's event would keep this view alive and go on
    /// refreshing its buttons.
    /// </summary>
    public void Cleanup() => UserItemsService.Current?.EventUserItemsUpdated -= UserItemsUpdated;

    public void ShowBuild(TowerParameters tower)
    {
        if (!Unlocks(tower))
            return;

        var owned = PlayerStateService.Instance.UserTowersService.TowersForType(tower.Type).Count;
        var limit = tower.ConstructionParameters?.BuildLimit ?? 0;
        // With a limit of 3, two owned towers bring out the button and the progress line, and
        // three bring out the maximum line alone. Missing construction parameters count as a limit
        // of 0, so no button is offered.
        if (owned >= limit)
            ShowLine(Layout.BuildTowersLimitMaxObject, Layout.BuildTowersLimitMaxValue, Counts.OutOf(owned, limit));
        else if (Offer(Layout.BuildButton, tower.ConstructionParameters?.CostParameters))
            ShowLine(Layout.BuildTowersLimitProgressObject, Layout.BuildTowersLimitProgressValue, Counts.OutOf(owned, limit));
    }

    public void ShowUpgrade(TowerParameters current, TowerParameters next)
    {
        // The requirement is that of the next level, while price and time come from the current
        // one. The order matters, since each call also changes the display: a missing level must
        // stop the chain before a button appears.
        if (Unlocks(next) && current.UpgradingParameters is { } upgrade && Offer(Layout.UpgradeButtom, upgrade.CostParameters))
            ShowBuildTime(upgrade.Time);
    }

    public void ShowUpgradeMax() => Layout.Owner.Active = Layout.MaxLevelObject.Active = true;

    /// <summary>
    /// Switches on only its own line; the block around it must already be out, as it is after
    /// Unlocks.
    /// </summary>
    public void ShowBuildersLimit() => ShowLine(Layout.BuildersLimitObject, Layout.BuildersLimitValue, Counts.BusyBuilders);

    public void ShowLevelRequired(int level) => ShowLine(Layout.LevelRequiredObject, Layout.LevelRequiredLevel, level.ToString());

    public void ShowBuildTime(int seconds) =>
        ShowLine(Layout.TimeObject, Layout.TimeValue, UiUtils.GetTimeLeftString(seconds, withZeroNumbers: true));

    private static void ShowLine(SceneObject line, Label value, string text)
    {
        line.Active = true;
        value.Text = text;
    }

    /// <summary>Brings the block out. False, with the level required on show, when the player may not have that level.</summary>
    private bool Unlocks(TowerParameters tower)
    {
        Layout.Owner.Active = true;
        // A tower without requirements passes, and so does one for which CheckRequirements returns
        // null.
        if (tower.RequirementParameters is not { } requirements || Requirements.CheckRequirements(requirements) is null)
            return true;

        ShowLevelRequired(requirements.PlayerLevel);
        return false;
    }

    /// <summary>Shows a button with its price. False, with the button disabled, when no builder is free.</summary>
    private bool Offer(ButtonBuyLayout button, CostParameters? price)
    {
        var hasBuilder = BuildersService.Instance.CanBuild();
        button.SetActive(true);
        button.ShowRequirements(price);
        // Only a free builder counts here. The price is checked on the click, by OnBuildClick and
        // OnUpgradeClick of TowerInfoWindow.
        button.Button.Interactable = hasBuilder;
        if (!hasBuilder)
            ShowBuildersLimit();
        return hasBuilder;
    }

    private void UserItemsUpdated()
    {
        // Both are refreshed, since the view keeps no record of which button is on show.
        Layout.BuildButton.RefreshRequirements();
        Layout.UpgradeButtom.RefreshRequirements();
    }
}
