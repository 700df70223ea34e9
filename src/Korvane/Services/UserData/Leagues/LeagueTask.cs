using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Services.UserData;

/// <summary>Collects one of the league's waiting rewards, and then shows it.</summary>
public abstract class LeagueTask(string rewardId, int priority, WindowQueueTaskTypes type) : WindowQueueTask(priority, type)
{
    protected sealed override void RunImpl()
    {
        LoaderRequest.Show();
        NetworkService.Instance.CollectReward(rewardId, response =>
        {
            LoaderRequest.Hide();
            if (response.Error == ErrorType.Ok)
                Show(response.DataAsJson);
            else
                Done(false);

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }

    protected abstract void Show(JsonObject answer);
}

/// <summary>The results of the season that has ended.</summary>
public sealed class LeagueTransitionTask(WindowQueueTaskTypes type)
    : LeagueTask(StaticItems.LeagueTransition, priority: 10, type)
{
    public static LeagueTransitionTask Create(WindowQueueTaskTypes type) => new(type);

    protected override void Show(JsonObject answer) =>
        WindowsService.Instance.ShowWindow<LeagueSeasonResultsWindow>(WindowShowType.Default).OnHideEvent += _ => Done(true);
}

/// <summary>The chest for entering a league for the first time. It follows the results that led there.</summary>
public sealed class LeagueRewardTask(WindowQueueTaskTypes type)
    : LeagueTask(StaticItems.FirstEnterLeagueReward, priority: 11, type)
{
    public static LeagueRewardTask Create(WindowQueueTaskTypes type) => new(type);

    protected override void Show(JsonObject answer)
    {
        var window = WindowsService.Instance.ShowWindow<BonusCaseWindow>(WindowShowType.Default);
        window.SetStatisticValues(SkipType.first_enter_league);
        window.Show(CollectableRewardParameters.Parse(answer), ResourcesList.SmallChestPrefab);
        Done(true);
    }
}
