using Korvane.Play.Windows;

namespace Korvane.Testing;

// Taking what a raid or a chest gave.
public sealed partial class TestGame
{
    /// <summary>Waits for the reveal of a victory or a chest to start, and skips to its list.</summary>
    public RewardScreenLayout SkipToAllRewards()
    {
        WaitUntil(() => All<RewardScreenLayout>().Exists(screen => screen.NextButton.IsRunning));
        var reveal = Find<RewardScreenLayout>();
        if (reveal.SkipButton.IsRunning)
            Tap(reveal.SkipButton);
        return reveal;
    }

    /// <summary>Goes through the reveal of a victory or a chest, which closes its window.</summary>
    /// <returns>How many items it listed.</returns>
    public int CollectRewards()
    {
        var reveal = SkipToAllRewards();
        var listed = reveal.AllRewardsContainer.FindAllInChildren<ItemLayout>(includeInactive: false).Count;
        Tap(reveal.NextButton);
        WaitUntil(() => !reveal.IsRunning, Patience);
        return listed;
    }

    /// <summary>Leaves a raid's result, won or lost, for the base.</summary>
    public void LeaveResults()
    {
        var results = WaitForWindow<ResultsBaseWindow>();
        if (RaidResult is { IsWin: true })
            CollectRewards();
        else
            Tap(results.Layout.ContinueButton);
        WaitForBase();
    }
}
