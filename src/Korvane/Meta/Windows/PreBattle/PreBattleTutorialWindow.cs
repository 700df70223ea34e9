/*
 * Leads the player through a fixed choice by taking away the ordinary controls and giving back
 * what the current tutorial step needs. NormalState disables the window, removes the click
 * handlers of the cards and then follows the tutorial with RefreshTutorial, which points at a
 * helicopter or at the attack button. The clicks on these pass the step on, and
 * SelectAllHelicopterTutorialStep ends the restriction.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>The second and third flights: only the helicopter that the tutorial asks for can be chosen, and then flown.</summary>
public sealed class PreBattleTutorialWindow : PreBattleWindow
{
    /// <summary>
    /// While this is false, a chosen card loses its handler and passes a tutorial step; afterwards
    /// a click is an ordinary selection.
    /// </summary>
    private bool _freeSelection;

    private static TutorialService Tutorial => TutorialService.Instance;

    /// <summary>Moves the tutorial on and lets the player choose any helicopter.</summary>
    public void SelectAllHelicopterTutorialStep()
    {
        Tutorial.NextStep();
        foreach (var card in Helicopters.Values)
        {
            // Removing first leaves one handler on a card that had one and on a card that had
            // none, so a click does not select twice.
            card.EventHelicopterClick -= SelectHelicopterClick;
            card.EventHelicopterClick += SelectHelicopterClick;
        }

        _freeSelection = true;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Layout.ActiveTasksButton.Owner.Active = false;
        DifficultySelectorView.SetValue(DefaultDifficulty);
    }

    protected override void NormalState()
    {
        base.NormalState();
        UiLayouts.RebuildNow(Layout.Owner);
        SetEnabled(false);
        foreach (var card in Helicopters.Values)
            card.EventHelicopterClick -= SelectHelicopterClick;
        FollowTutorial(RefreshTutorial);
    }

    protected override void SelectHelicopterClick(IHelicopterItem card)
    {
        base.SelectHelicopterClick(card);
        if (_freeSelection)
            return;

        // The handler goes before the step is passed, so that a second click on the same card
        // cannot pass another step.
        card.EventHelicopterClick -= SelectHelicopterClick;
        TutorialPointing.PassStep();
    }

    protected override void OnAttackClick()
    {
        // Disabled before the step is passed, so that a second tap can neither skip a step nor
        // start another search.
        Layout.AttackButton.SetEnabled(false);
        TutorialPointing.PassStep();
        FindOpponent();
    }

    /// <summary>
    /// Unlike the ordinary raid, this sends no consumables and does not store the helicopter as the
    /// player's preferred one.
    /// </summary>
    protected override void FindOpponentImpl(UserHelicopter helicopter) =>
        LoaderOpponentSearchView.ShowLoading(
            DifficultySelectorView.Index, helicopter.Id, exchange: false, consumableItemIdsBySlotId: null, Cost, isLeague: false);

    private void RefreshTutorial()
    {
        switch (Tutorial.CurrentStep)
        {
            case Acts.SecondFlight.SelectHelicopter or Acts.ThirdFlight.SelectHelicopter:
                var helicopterId = Tutorial.GetCurrentParameters()?.Battle?.HelicopterId;
                TutorialPointing.AskForHelicopter(helicopterId, Helicopters.Values, SelectHelicopterClick);
                break;
            case Acts.SecondFlight.PrebattleAttackClick or Acts.ThirdFlight.PrebattleAttackClick:
                Layout.AttackButton.Button.AskForTap();
                break;
        }
    }
}
