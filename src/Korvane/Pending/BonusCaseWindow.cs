/*
 * Reward window that takes rewards with an optional chest path; Show and SetStatisticValues have
 * empty bodies.
 */
namespace Korvane.Meta.Windows.Rewards;

public class BonusCaseWindow : WindowView
{
    public void SetStatisticValues(SkipType statisticSkipValue) { }

    public void Show(CollectableRewardParameters rewards, string? chestPath) { }

    protected override string GetPrefabPath() => ResourcesList.UiBonusCaseWindow;
}
