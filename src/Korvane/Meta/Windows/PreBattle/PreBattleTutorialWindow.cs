using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.OpponentSearch;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>The second and third flights: only the helicopter that the tutorial asks for can be chosen, and then flown.</summary>
public sealed class PreBattleTutorialWindow : PreBattleWindow
{
    private bool _freeSelection;

    private static TutorialService Tutorial => TutorialService.Instance;

    /// <summary>Moves the tutorial on and lets the player choose any helicopter.</summary>
    public void SelectAllHelicopterTutorialStep()
    {
        Tutorial.NextStep();
        foreach (var card in Helicopters.Values)
            Allow(card);
        _freeSelection = true;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Layout.ActiveTasksButton.Owner.Active = false;
        DifficultySelectorView.SetValue(DefaultDifficulty);
    }

    protected override void OnHide()
    {
        base.OnHide();
        TutorialService.Current?.EventTutorialUpdated -= RefreshTutorial;
    }

    protected override void NormalState()
    {
        base.NormalState();
        UiLayouts.RebuildNow(Layout.Owner);
        SetEnabled(false);
        foreach (var card in Helicopters.Values)
            card.EventHelicopterClick -= SelectHelicopterClick;
        Tutorial.EventTutorialUpdated += RefreshTutorial;
        RefreshTutorial();
    }

    protected override void SelectHelicopterClick(IHelicopterItem card)
    {
        base.SelectHelicopterClick(card);
        if (_freeSelection)
            return;

        card.EventHelicopterClick -= SelectHelicopterClick;
        card.GetGameObject().Get<TutorialComponent>().Hide();
        Tutorial.NextStep();
    }

    protected override void OnAttackClick()
    {
        Layout.AttackButton.SetEnabled(false);
        Layout.AttackButton.Owner.Get<TutorialComponent>().Hide();
        Tutorial.NextStep();
        FindOpponent();
    }

    protected override void FindOpponentImpl(UserHelicopter helicopter) =>
        LoaderOpponentSearchView.ShowLoading(
            DifficultySelectorView.Index, helicopter.Id, exchange: false, consumableItemIdsBySlotId: null, Cost, isLeague: false);

    private void RefreshTutorial()
    {
        switch (Tutorial.CurrentStep)
        {
            case Acts.SecondFlight.SelectHelicopter or Acts.ThirdFlight.SelectHelicopter:
                AskForHelicopter(Tutorial.GetCurrentParameters()?.Battle?.HelicopterId);
                break;
            case Acts.SecondFlight.PrebattleAttackClick or Acts.ThirdFlight.PrebattleAttackClick:
                Layout.AttackButton.SetEnabled(true);
                Layout.AttackButton.Owner.Get<TutorialComponent>().Show(TutorialCursorType.Arrow);
                break;
        }
    }

    private void AskForHelicopter(string? helicopterId)
    {
        if (Helicopter?.Id == helicopterId)
        {
            Tutorial.NextStep();
            return;
        }

        foreach (var card in Helicopters.Values.Where(card => card.Id == helicopterId))
        {
            card.GetGameObject().Get<TutorialComponent>().Show(TutorialCursorType.Arrow);
            Allow(card);
        }
    }

    private void Allow(HelicopterNormalItemView card)
    {
        card.EventHelicopterClick -= SelectHelicopterClick;
        card.EventHelicopterClick += SelectHelicopterClick;
    }
}
