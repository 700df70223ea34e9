namespace Korvane.Play.Windows;

/// <summary>The result of a league raid, whose first reward is its stars.</summary>
public sealed class ResultsLeagueWindow : ResultsBaseWindow
{
    protected override List<(string Id, int Count)> GetItemRewards() =>
        [(StaticItems.Star, ResultParameters.Stars), .. base.GetItemRewards()];
}
