/*
 * Shows the outcome of the current battle and ends that battle when the player moves on. Init
 * prepares the reward view; showing hides the HUD, switches the victory or defeat parts and, after
 * a win, fills the rewards from the result's records of earlier items and helicopters. The
 * continue button and the end of the reward animation both lead to OnContinueClick. Subclasses
 * change the item list through GetItemRewards and the way out through OnContinueClick.
 */
using Korvane.Play.Battles;

namespace Korvane.Play.Windows;

/// <summary>The server's verdict on the current battle and, after a victory, its rewards. Leaving it ends the battle.</summary>
public class ResultsBaseWindow : BoundWindow<ResultsBaseLayout>
{
    private RewardScreenView? _rewardScreenView;

    /// <summary>
    /// Kept from the first read on, so the window holds to one result even if the current battle
    /// changes. That first read throws when there is no battle or no result.
    /// </summary>
    protected BattleResultParameters ResultParameters => field ??= BattlesService.Instance.CurrentBattle?.BattleResultParameters
        ?? throw new InvalidOperationException("The battle has no result yet.");

    protected override (Button, Action)[] Bindings => [(Layout.ContinueButton, OnContinueClick)];

    protected override bool HidesHud => false;

    private RewardScreenView RewardScreen => _rewardScreenView ??= new(Layout.RewardScreenLayout);

    protected override string GetPrefabPath() => ResourcesList.UiResultsWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        RewardScreen.Init();
        RewardScreen.InitRenderObject();
    }

    protected override void OnShow()
    {
        // The method is virtual, so the end of the animation also runs a subclass's override.
        RewardScreen.OnCompleteAnimation = OnContinueClick;
        base.OnShow();

        // It would tell of the lost hull behind the verdict. The raid is over, so it does not come back.
        WindowsService.Instance.HideHud();

        var win = ResultParameters.IsWin;
        ShowResultView(win);
        if (win)
            ShowRewards();
        (win ? Layout.SoundsVictory : Layout.SoundsDefeat)?.Active = true;
    }

    protected override void OnUpdate(float dt) => RewardScreen.Update(dt);

    /// <summary>
    /// Activation is what makes the sounds play, so both are switched off here and the next show
    /// can play one again.
    /// </summary>
    protected override void OnHide()
    {
        Layout.SoundsVictory?.Active = false;
        Layout.SoundsDefeat?.Active = false;
        base.OnHide();
    }

    protected override void OnCleanup()
    {
        RewardScreen.OnCompleteAnimation = null;
        RewardScreen.Cleanup();
    }

    /// <summary>What the player has more of than before the battle. Fuel and tickets paid for it, and are left out.</summary>
    protected virtual List<(string Id, int Count)> GetItemRewards() =>
    [
        .. from before in ResultParameters.PrevItems.Values
           where before.Id != StaticItems.Fuel && before.Id != LeaguesService.Instance.LeagueConfigParameters.TicketItem
           select (before.Id, before.Gain),
    ];

    protected virtual void OnContinueClick()
    {
        Close();
        BattlesService.Instance.CurrentBattle?.GameEnd();
    }

    private void ShowResultView(bool win)
    {
        foreach (var part in Layout.VictoryResult)
            part.Active = win;
        foreach (var part in Layout.DefeatResult)
            part.Active = !win;
        var helicopters = PlayerStateService.Instance.UserHelicoptersService.Helicopters.Values;
        Layout.LevelAdvice.Active = helicopters.Any(helicopter => helicopter.HasNextLevel);
        // A helicopter without a perk tree has nothing to research: the null result is not equal
        // to true.
        Layout.PerkAdvice.Active = helicopters.Any(
            helicopter => helicopter.PerkTree?.GetAllSlots().Exists(slot => !slot.IsMaxLevel) == true);
        Layout.RewardScreenLayout.Owner.Active = win;
        Layout.ContinueButton.Interactable = !win;
    }

    private void ShowRewards()
    {
        RewardScreen.SetStatisticValues(SkipType.battle);
        RewardScreen.Show(GetItemRewards(), GetHelicopters());
    }

    /// <summary>
    /// A helicopter the player no longer owns is left out, since there is no present state to set
    /// beside the earlier one.
    /// </summary>
    private List<(UserHelicopter, ResultHelicopterParameters)> GetHelicopters() =>
    [
        .. from before in ResultParameters.PrevHelicopters.Values
           let helicopter = PlayerStateService.Instance.UserHelicoptersService.Helicopters.GetValueOrDefault(before.Id)
           where helicopter is not null
           select (helicopter, before),
    ];
}
